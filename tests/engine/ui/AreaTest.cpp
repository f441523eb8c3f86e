/*
 * Shows small trees of objects on the canvas and checks the sizes and places their areas get from
 * anchors, percentages, rows and grids. Sizes and offsets set by code count at once, while the
 * root canvas, rows and grids are laid out in Frame::step(), so those tests step before they look.
 * Local positions are measured from the middle of the parent.
 */
#include "engine/ui/Area.h"

#include "engine/ui/Layout.h"
#include "InterfaceTest.h"

using namespace engine;

namespace {

class AreaTest : public InterfaceTest {};

TEST_F(AreaTest, ContentPlacesByAnchorAndSize) {
    struct {
        const char* attributes;
        // Without a pivot the anchor serves as one: at the top left the corner is 16 in and 540 -
        // 16 - 60 = 464 up. With a centred pivot the middle lies at (910, 490), so the corner is
        // (860, 440).
        vec2 corner, size;  // from the lower left of the screen
    } cases[] = {
        {"size='200 60'", {380, 240}, {200, 60}},
        {"size='200 60' anchor='top left' at='16 -16'", {16, 464}, {200, 60}},
        {"size='100%-32 40' anchor='top'", {16, 500}, {928, 40}},
        {"size='50% 100%' anchor='right'", {480, 0}, {480, 540}},
        {"size='100 100' anchor='1 1' pivot='center' at='-50 -50'", {860, 440}, {100, 100}},
    };
    for (auto& example : cases) {
        SCOPED_TRACE(example.attributes);
        Ref<Object> object = show(fmt::format("<object name='a' {}/>", example.attributes));
        const Area& area = Area::of(*object);
        EXPECT_EQ(area.size(), example.size);
        // The screen has two pixels to a panel unit.
        vec2 middle = Canvas::toScreen(area.centre(), *object) / 2.f;
        EXPECT_NEAR(glm::distance(middle, example.corner + example.size * 0.5f), 0, 0.01f);
    }
}

TEST_F(AreaTest, KeepsItsOffsetWhenTheParentGrowsOrChanges) {
    Ref<Object> box = show(R"(<object name="box" size="200 100">
        <object name="badge" anchor="top right" at="-8 -8" size="20 20"/>
        <object name="fill" size="100% 100%"/></object>)");
    Area &badge = Area::of(*box->child("badge")), &fill = Area::of(*box->child("fill"));
    Area::of(*box).setSize({400, 100});
    EXPECT_EQ(badge.offset(), vec2(-8, -8));
    // Half the new width less the offset: 200 - 8 = 192.
    EXPECT_EQ(badge.object().localPosition().x, 192);
    EXPECT_EQ(fill.size(), vec2(400, 100));

    badge.object().setLocalPosition({0, 0, 5});
    // Moving the object rewrites its offset, measured from the corner at (200, 50). Setting the
    // offset below moves it back and leaves the depth of 5 alone.
    EXPECT_EQ(badge.offset(), vec2(-200, -50));
    badge.setOffset({-8, -8});
    EXPECT_EQ(badge.object().localPosition(), vec3(192, 42, 5));

    Ref<Object> other = show("<object name='other' size='100 100' at='100 0'/>");
    // Keep::Local holds on to the offset under the new parent, Keep::World to the place in the
    // world.
    badge.object().setParent(other, Keep::Local);
    EXPECT_EQ(badge.offset(), vec2(-8, -8));
    vec3 place = badge.object().position();
    badge.object().setParent(box, Keep::World);
    EXPECT_NEAR(glm::distance(badge.object().position(), place), 0, 1e-4f);
}

TEST_F(AreaTest, RootCanvasFollowsTheScreen) {
    // The smaller of width / 960 and height / 540 is the scale: 2 for the first screen, and 1024 /
    // 960 for the second, which leaves 768 / 1.0667 = 720 units of height.
    for (auto [pixels, units] : {std::pair(glm::ivec2(2400, 1080), vec2(1200, 540)),
                                 std::pair(glm::ivec2(1024, 768), vec2(960, 720))}) {
        Screen::resize(pixels);
        Frame::step();
        EXPECT_NEAR(glm::distance(Area::of(*canvas).size(), units), 0, 0.01f);
    }
    EXPECT_EQ(canvas->position(), vec3(0, 500, 0));
}

TEST_F(AreaTest, RowsAndGridsPlaceActiveChildren) {
    Ref<Object> row =
        show(R"(<object name="row" size="300 50"><Row spacing="10" start="0.5" padding="20 0 0 0"/>
        <object name="a" size="40 20"/><object name="hidden" active="false" size="99 20"/><object name="b" size="60 20"/>
        </object>)");
    Frame::step();
    // 20 of padding, 110 taken: 170 are left, half of them before the first.
    EXPECT_EQ(row->child("a")->localPosition(), vec3(-150 + 20 + 85 + 20, 0, 0));
    // Half of a, the spacing and half of b: 20 + 10 + 30. The hidden child takes neither room nor
    // spacing.
    EXPECT_EQ(row->child("b")->localPosition().x - row->child("a")->localPosition().x, 60);

    Ref<Object> grid =
        show(R"(<object name="grid" size="230 10"><Grid cell="50 40" spacing="10 10" fits="true"/>
        <object name="0"/><object name="1"/><object name="2"/><object name="3"/><object name="4"/></object>)");
    Frame::step();
    // Four cells and three gaps fill the 230, so the fifth child starts a second row, and the
    // height grows from 10 to 2 * 40 + 10.
    EXPECT_EQ(Area::of(*grid).size(), vec2(230, 90));
    EXPECT_EQ(vec2(grid->child("4")->localPosition()), vec2(-115 + 25, -45 + 20));
}

}  // namespace
