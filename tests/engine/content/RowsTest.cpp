/*
 * Reads a table of rows from an XML file and checks that a bad value costs just its own field. The
 * test writes the file into a temporary folder, points the resource root there and collects the
 * log. It then compares the rows, in which refused fields keep their defaults, with the messages,
 * which name file, line and field.
 */
#include "engine/content/Rows.h"

#include "engine/content/Resources.h"
#include "engine/core/Log.h"

using namespace engine;

namespace {

// Content may give a kind by name or by number. 4 is Stone, while 3 belongs to no kind and is
// refused.
enum class Kind { Coin, Stone = 4 };
struct Price {
    int id = 0;
    float amount = 0;
    FIELDS(id, amount)
};
struct Row {
    // The default is not 0, so a refused id can be told from one read as 0.
    int id = -1;
    std::string name;
    float rate = 0.5f;
    Kind kind = Kind::Coin;
    std::vector<int> counts;
    std::vector<Price> prices;
    FIELDS(id, name, rate, kind, counts, prices)
};

}  // namespace

TEST(Rows, BadValuesAreNamedAndTheRestIsRead) {
    auto folder = std::filesystem::temp_directory_path() / fmt::format("rows_test_{}", getpid());
    std::filesystem::create_directories(folder / "Tables");
    std::ofstream(folder / "Tables/Things.xml") << R"(<?xml version="1.0"?>
<Things>
    <!-- a remark -->
    <Thing id="1" name="a &amp; b" rate="0.25" unknown="x" counts="1, 2,3" prices="1,2.5; 3,4"/>
    <Thing rate="1,5" id="2" kind="Stone"/>
    <Thing id="99999999999" kind="4" counts=""/>
    <Thing kind="3"/>
</Things>)";
    auto before = Resources::root();
    Resources::setRoot(folder);
    std::vector<std::string> messages;
    Action<Log::Level, const std::string&> listener(
        [&](Log::Level, const std::string& message) { messages.push_back(message); });
    Log::written().add(listener);

    auto rows = readRows<Row>("Tables/Things");
    EXPECT_TRUE(readRows<Row>("Tables/None").empty());

    // Listener and root are taken back before the first ASSERT, since a failing one leaves the
    // test at once.
    Log::written().remove(listener);
    Resources::setRoot(before);
    std::filesystem::remove_all(folder);

    ASSERT_EQ(rows.size(), 4u);
    EXPECT_EQ(rows[0].name, "a & b");
    EXPECT_EQ(rows[0].rate, 0.25f);
    EXPECT_EQ(rows[0].counts, (std::vector{1, 2, 3}));
    ASSERT_EQ(rows[0].prices.size(), 2u);
    EXPECT_EQ(rows[0].prices[1].amount, 4);
    EXPECT_EQ(rows[1].id, 2);
    EXPECT_EQ(rows[1].rate, 0.5f);  // its default
    EXPECT_EQ(rows[1].kind, Kind::Stone);
    EXPECT_EQ(rows[2].id, -1);
    EXPECT_EQ(rows[2].kind, Kind::Stone);
    EXPECT_EQ(rows[3].kind, Kind::Coin);
    // The unknown attribute and the empty list bring no message. The four are the decimal comma,
    // the id too big for an int, the kind 3 and the missing file.
    ASSERT_EQ(messages.size(), 4u);
    EXPECT_THAT(messages[0], testing::HasSubstr("Tables/Things.xml:5: rate"));
    EXPECT_THAT(messages[1], testing::HasSubstr("Tables/Things.xml:6: id"));
    EXPECT_THAT(messages[2], testing::HasSubstr("Tables/Things.xml:7: kind"));
    EXPECT_THAT(messages[3], testing::HasSubstr("Tables/None"));
}
