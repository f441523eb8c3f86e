/*
 * Lays out texts in a given style and room and reads the letters back: where lines break, which
 * letters a colour tag tints and where alignment puts them. Places have y growing upwards, so a
 * later line has a smaller y. Nothing is drawn.
 */
#include <gmock/gmock.h>

#include "engine/draw/Text.h"

namespace engine {
namespace {

// The lines that a text breaks into, read back from where its letters stand.
std::vector<std::string> linesOf(const Text& text) {
    std::vector<std::string> lines;
    // Higher than any letter here, so the first letter opens a line; otherwise lines.back() would
    // be called on an empty vector.
    float y = 1e9f;
    for (const Text::Letter& letter : text.letters()) {
        if (letter.at.y < y) lines.emplace_back();
        y = letter.at.y;
        if (letter.code < 0x80)
            lines.back() += char(letter.code);
        else
            lines.back() += "#";
    }
    return lines;
}

TEST(TextTest, BreaksLines) {
    // Chinese letters (# below) are as wide as the size: 20 units here.
    const struct {
        const char* text;
        float width;
        // At 65 three letters of 20 fit, as a fourth needs 80. At 61 the comma would open the
        // second line, so the letter before it moves down as well, which gives 2, 3 and 2. A
        // letter wider than its room still gets a line.
        std::vector<std::string> lines;
    } cases[] = {
        {"one two three", 1000, {"one two three"}},
        {"one two three", 90, {"one two ", "three"}},
        {"获得三个金币", 65, {"###", "###"}},
        {"获得三，个金币", 61, {"##", "###", "##"}},  // no line starts with a comma
        {"extraordinarily", 60, {"extrao", "rdinar", "ily"}},
        {"a\n\nb", 1000, {"a\n", "\n", "b"}},
        {"获", 5, {"#"}},
    };
    for (const auto& one : cases) {
        Text text;
        text.set(one.text, {.size = 20}, {one.width, 0});
        EXPECT_EQ(linesOf(text), one.lines) << one.text;
        EXPECT_EQ(text.lines(), int(one.lines.size()));
    }
}

TEST(TextTest, TagsColourAndTakeNoRoom) {
    Text plain, tagged;
    TextStyle style{.size = 20, .wraps = false};
    plain.set("get 5 gold", style, {0, 0});
    tagged.set("get <color=#FF0000>5</color> gold", style, {0, 0});
    EXPECT_EQ(plain.size(), tagged.size());
    ASSERT_EQ(tagged.letters().size(), 10u);
    EXPECT_TRUE(tagged.letters()[4].tinted);
    EXPECT_EQ(tagged.letters()[4].tint, (Color{1, 0, 0, 1}));
    EXPECT_FALSE(tagged.letters()[5].tinted);

    // What is no colour tag stays for all to see.
    tagged.set("a < b <color=fog> </color>", style, {0, 0});
    // 6 letters before the tag, 11 of the tag itself, a space and 8 of the closing tag.
    EXPECT_EQ(tagged.letters().size(), 26u);
}

TEST(TextTest, AlignsInItsRoom) {
    Text text;
    vec2 room{200, 100};
    text.set("获得", {.size = 20, .align = {1, 0.5f}}, room);
    // Two letters of 20 end at the right edge: 200 - 40 = 160.
    EXPECT_FLOAT_EQ(text.letterAt(0).x, 160);
    EXPECT_FLOAT_EQ(text.letterAt(2).x, 200) << "the end, for the mark of an input field";
    float middle = text.letterAt(0).y;
    text.set("获得", {.size = 20, .align = {0, 1}}, room);
    EXPECT_FLOAT_EQ(text.letterAt(0).x, 0);
    EXPECT_FLOAT_EQ(text.letterAt(0).y - middle, (room.y - text.size().y) / 2);
}

}  // namespace
}  // namespace engine
