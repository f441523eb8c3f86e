/*
 * Loads one small sheet of sprites for the whole suite, then draws single sprites and reads their
 * pixels to see what a sprite takes from its base and what it replaces. Sprites are found under
 * the sheet's name and their own, as in Test/red. The tests share that one load, so a change to
 * the sheet can touch several of them.
 */
#include <gmock/gmock.h>

#include "engine/draw/SpriteLibrary.h"

namespace engine {
namespace {

struct SpriteTest : testing::Test {
    static void SetUpTestSuite() {
        SpriteLibrary::load(XmlFile("Sprites/Test.xml", R"(<sprites>
            <sprite name="tile" size="20 10" color="#0000FF">
                <cut width="20" height="10" cut="4" fill="{color}"/>
            </sprite>
            <sprite name="red" base="tile" color="#FF0000"/>
            <sprite name="dotted" base="tile"><rect x="8" y="3" width="4" height="4" fill="#FFFFFF"/></sprite>
            <sprite name="lettered" base="tile"><text x="10" y="5" size="10" fill="#FFFFFF">国</text></sprite>
            <sprite name="circle" base="circle"/>
        </sprites>)"));
    }
    // The colour at a place in panel units from the upper left corner, as RRGGBBAA.
    static uint32_t pixel(const char* name, float x, float y) {
        const Sprite* sprite = Sprite::find(name);
        // A missing sprite gives 0, the same as a wholly clear pixel, so a test that expects 0
        // needs another check that the sprite exists.
        if (!sprite) return 0;
        SpriteLibrary::Picture picture = SpriteLibrary::draw(*sprite, 4, 1000);
        // The picture includes the overhang, so the place first moves right and down by it. With
        // no overhang and a scale of 4, (0.5, 0.5) becomes pixel (2, 2).
        glm::ivec2 at((vec2(x, y) + vec2(sprite->overhang().x, sprite->overhang().w)) * picture.scale);
        const uint8_t* p = &picture.pixels[size_t(at.y * picture.size.x + at.x) * 4];
        return uint32_t(p[0]) << 24 | uint32_t(p[1]) << 16 | uint32_t(p[2]) << 8 | p[3];
    }
};

TEST_F(SpriteTest, BuildsOnAnother) {
    EXPECT_EQ(Sprite::find("Test/red")->size(), vec2(20, 10));
    EXPECT_EQ(pixel("Test/tile", 10, 5), 0x0000FFFFu);
    EXPECT_EQ(pixel("Test/red", 10, 5), 0xFF0000FFu);
    EXPECT_EQ(pixel("Test/red", 0.5f, 0.5f), 0u) << "the upper left corner is cut";
    EXPECT_EQ(pixel("Test/red", 19.5f, 0.5f), 0xFF0000FFu);
    EXPECT_EQ(pixel("Test/dotted", 10, 5), 0xFFFFFFFFu) << "own shapes over those of the base";
}

TEST_F(SpriteTest, HoldsLetters) {
    SpriteLibrary::Picture with = SpriteLibrary::draw(*Sprite::find("Test/lettered"), 4, 1000);
    SpriteLibrary::Picture without = SpriteLibrary::draw(*Sprite::find("Test/tile"), 4, 1000);
    EXPECT_NE(with.pixels, without.pixels);
}

TEST_F(SpriteTest, MistakesAreErrorsAndNoMore) {
    EXPECT_EQ(Sprite::find("Test/none"), nullptr);
    EXPECT_THROW(FieldReader<const Sprite*>::read("Test/none"), FieldError);
    // Its base is its own name: loading must get through that and still keep the sprite.
    EXPECT_NE(Sprite::find("Test/circle"), nullptr) << "built on itself";
}

}  // namespace
}  // namespace engine
