/*
 * Draws one frame of overlapping images, a mask, a nested canvas and a mesh, then reads single
 * pixels to see which of them lies on top. The scene is drawn a second time without the window, to
 * show the model that it covered.
 */
#include "engine/ui/Canvas.h"

#include "engine/draw/Mesh.h"
#include "InterfaceTest.h"

using namespace engine;

namespace {

// The same order and the same cuts as fingers meet, and models between canvases.
TEST_F(InterfaceTest, ThePictureFollowsTheTree) {
    // At this size one panel unit is one pixel, so the places below can be read off the sizes in
    // the text.
    ASSERT_TRUE(Screen::open({"test", {960, 540}, true}));
    Ref<Object> camera = Template::define("camera", R"(<object at="0 500 -100">
        <Camera orthographic="true" clear="Color" background="#000000"/></object>)")
                             .create();
    show(R"(<object>
        <object name="red" size="300 100"><Image color="#FF0000"/>
            <object name="cut" size="100 100" anchor="left"><Mask/>
                <object name="green" size="200 50" anchor="left"><Image color="#00FF00"/></object></object></object>
        <object name="window" size="60 100" at="100 0"><Canvas sortingOrder="2"/><Image color="#0000FF"/></object>
        <object name="model" at="120 0 0" scale="20"><Mesh lit="false" ink="0" color="#FFFFFF" sortingOrder="1"/></object>
        <object name="hidden" active="false" size="900 500"><Image/></object></object>)");
    Frame::step(Frame::Picture::Draw);
    std::vector<uint8_t> pixels = Screen::pixels();
    auto at = [&](int x, int y) {  // from the middle, up
        // Rows run from the top, four bytes to a pixel: (-100, 10) is row 260, column 380.
        const uint8_t* pixel = &pixels[size_t((270 - y) * 960 + 480 + x) * 4];
        return fmt::format("{:02X}{:02X}{:02X}", pixel[0], pixel[1], pixel[2]);
    };
    EXPECT_EQ(at(-100, 10), "00FF00");
    EXPECT_EQ(at(-100, 40), "FF0000");  // above the green one
    // The mask ends at x = -50, though the green image would reach to 50.
    EXPECT_EQ(at(-40, 10), "FF0000");   // past the mask's edge
    EXPECT_EQ(at(112, 0), "0000FF");    // the window covers the model
    // The background shows, as the hidden image of 900 by 500 is not drawn.
    EXPECT_EQ(at(-200, 0), "000000");
    World::find("window")->setActive(false);
    Frame::step(Frame::Picture::Draw);
    // The lambda holds the vector by reference, so it reads the new picture from here on.
    pixels = Screen::pixels();
    EXPECT_EQ(at(120, 0), "FFFFFF");
}

}  // namespace
