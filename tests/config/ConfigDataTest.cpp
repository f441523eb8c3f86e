/*
 * Runs the config loader on a private copy of the tables, after overwriting some of them with
 * faulty content. The fixture moves the resource root to the copy and back. A test must spoil its
 * table before the first call of ConfigData::Instance(), because that call does the reading.
 * Faults in a row or a drop are expected in the log, while a table that can't be used at all must
 * throw Fatal.
 */
#include "config/ConfigData.h"

#include <gmock/gmock.h>

#include <fstream>

#include "engine/content/Resources.h"
#include "engine/core/Fatal.h"

namespace {

// A copy of the game's tables that the test may spoil.
class ConfigDataTest : public testing::Test {
protected:
    ConfigDataTest() : whole_(Resources::root()) {
        // Clears what a run that broke off may have left under the same process id.
        std::filesystem::remove_all(copy_);
        std::filesystem::create_directories(copy_);
        std::filesystem::copy(whole_ / "ConfigData", copy_ / "ConfigData");
        std::filesystem::copy(whole_ / "Layers.xml", copy_ / "Layers.xml");  // read once in a program's life
        Resources::setRoot(copy_);
    }
    ~ConfigDataTest() override {
        // The root goes back first, so it never points at a deleted folder.
        Resources::setRoot(whole_);
        std::filesystem::remove_all(copy_);
    }
    std::filesystem::path table(const char* name) {
        return copy_ / "ConfigData" / (std::string(name) + ".xml");
    }

private:
    std::filesystem::path whole_;
    // The process id keeps test programs that run at the same time out of each other's folders.
    std::filesystem::path copy_ =
        std::filesystem::temp_directory_path() / fmt::format("config-test-{}", getpid());
};

TEST_F(ConfigDataTest, ABadRowIsNamedAndAllOthersCount) {
    // Row 0/1 has an unreadable life but keeps its attack of 7, and the later element with the
    // same key doesn't replace it. In row 0/2 the spelling BaseLife is not taken for baselife,
    // which stays 0.
    std::ofstream(table("Hero_Data")) << R"(<any>
        <row id="0" level="1" baselife="much" baseatk="7"/>
        <!-- between rows -->
        <other id="0" level="1" baseatk="8"/>
        <row id="0" level="2" baseatk="9" BaseLife="5"/>
    </any>)";
    std::ofstream(table("AchievementData")) << R"(<AchievementDatas>
        <AchievementData ID="5" Type="5" TargetValue="5,10"/>
        <Draft ID="6" Type="6"/>
    </AchievementDatas>)";
    std::string said;
    Action<Log::Level, const std::string&> listener(
        [&](Log::Level, const std::string& line) { said += line; });
    // Listens before the tables are read, and is taken off afterwards because it writes into a
    // local string.
    Log::written().add(listener);
    ConfigData& config = ConfigData::Instance();
    Log::written().remove(listener);

    EXPECT_THAT(said, testing::HasSubstr("Hero_Data"));
    EXPECT_THAT(said, testing::HasSubstr("baselife"));
    EXPECT_EQ(config.roleConfigData[0][1].baseatk, 7) << "the first row of a key counts";
    EXPECT_EQ(config.roleConfigData[0][2].baselife, 0) << "attributes are named exactly";
    EXPECT_GT(config.enemyConfigdata.size(), 0u) << "later tables are read all the same";
    // Asking for a key that no row has throws instead of making an empty row.
    EXPECT_THROW(config.roleConfigData[0][3], std::out_of_range);
    EXPECT_EQ(config.achieveConfigData[5].Type, AchievementType::COIN_COST);
    EXPECT_THAT(config.achieveConfigData[5].TargetValue, testing::ElementsAre(5, 10));
    EXPECT_EQ(config.achieveConfigData.size(), 1u) << "achievements are named so";
}

// Each drop has its place on the screens, whatever stands before it.
TEST_F(ConfigDataTest, ABadDropIsNamedAndLosesOnlyItself) {
    // Five places: a whole drop, one with a number too many, one with too few, another whole one,
    // and the empty place after the last semicolon.
    std::ofstream(table("StageProduce_Data")) << R"(<any>
        <row id="0" level="1" produces="2,Gold,5,5,1; 5,Dust,1,1,1,1; 6,Crystal,2; 81,Fragment,3,3,1;"/>
    </any>)";
    std::vector<std::string> said;
    Action<Log::Level, const std::string&> listener(
        [&](Log::Level, const std::string& line) { said.push_back(line); });
    Log::written().add(listener);
    const std::vector<ItemList> drops = ConfigData::Instance().levelProduceConfigData[0][1].produces;
    Log::written().remove(listener);

    std::vector<int> whole;
    // A drop that isn't whole shows as 0 here, so the list proves that 81 keeps the fourth place.
    for (const ItemList& drop : drops)
        whole.push_back(drop.isWhole() ? drop.id : 0);
    EXPECT_THAT(whole, testing::ElementsAre(2, 0, 0, 81, 0));
    // Two messages for three zeros: the empty place at the end is no fault. The first message also
    // names the file and the row's line, 2.
    EXPECT_THAT(said,
                testing::ElementsAre(testing::AllOf(testing::HasSubstr("StageProduce_Data.xml:2"),
                                                    testing::HasSubstr("5,Dust"), testing::HasSubstr(";")),
                                     testing::HasSubstr("6,Crystal")));
}

// Else the saved levels would count as faults, and be lowered for good.
TEST_F(ConfigDataTest, AMissingDamagedOrEmptyTableStopsTheStart) {
    auto cause = [] {
        // Drops the tables read before, so that Instance() reads the spoilt one anew.
        World::reset();
        try {
            ConfigData::Instance();
        } catch (const Fatal& fatal) {
            return fatal.message;
        }
        // An empty answer means that the start went through, and fails each check below.
        return std::string();
    };
    // Breaks off within the third line, which the message has to name.
    std::ofstream(table("Pet_Data")) << "<rows>\n<row id=\"0\"/>\n<row id=";
    EXPECT_THAT(cause(), testing::HasSubstr("Pet_Data.xml:3"));
    // Well-formed but without rows, which must stop the start just as a damaged file does.
    std::ofstream(table("Pet_Data")) << "<rows/>";
    EXPECT_THAT(cause(), testing::HasSubstr("Pet_Data.xml"));
    std::filesystem::remove(table("Pet_Data"));
    EXPECT_THAT(cause(), testing::HasSubstr("Pet_Data.xml"));
}

}  // namespace
