/*
 * Lets witness components write down the pointer events they get and compares the order with what
 * is expected, for clicks, drags, several fingers and overlapping images. Witnesses are created
 * from the text of each scene, so they share one list, calls, which taken() hands over and
 * empties. Events wait for the next frame: a finger that goes down and up between two frames is
 * heard over two of them. The last tests ask for hits and keys directly, without witnesses.
 */
#include "engine/ui/Pointer.h"

#include "engine/core/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "InterfaceTest.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<std::string> calls;

// Writes down the events it gets.
class PointerWitness : public PointerTarget {
public:
    bool passes = false;
    FIELDS(passes)
    void pointerEnter(Pointer& p) override { note("enter", p); }
    void pointerExit(Pointer& p) override { note("exit", p); }
    void pointerDown(Pointer& p) override { note("down", p); }
    void pointerUp(Pointer& p) override { note("up", p); }
    void pointerClick(Pointer& p) override { note("click", p); }

protected:
    void note(const std::string& call, Pointer& pointer) {
        calls.push_back(object().name() + "." + call);
        // Passing sends the event on to the next taker above; otherwise it ends here.
        if (passes) pointer.pass();
    }
};
COMPONENT(PointerWitness, PointerTarget)

class DragWitness : public PointerTarget {
public:
    vec2 movement{0};
    void dragBegin(Pointer&) override { calls.push_back(object().name() + ".begin"); }
    void drag(Pointer& pointer) override {
        calls.push_back(object().name() + ".drag");
        // Adds up the steps so that a test can see whether any part of the way was lost.
        movement += pointer.movement;
    }
    void dragEnd(Pointer&) override { calls.push_back(object().name() + ".end"); }
    void drop(Pointer& pointer) override { calls.push_back(object().name() + ".drop"); }
};
COMPONENT(DragWitness, PointerTarget)

class PointerTest : public InterfaceTest {
protected:
    void SetUp() override {
        InterfaceTest::SetUp();
        // The list outlives a test, so what the last one left behind must go.
        calls.clear();
    }
    static std::vector<std::string> taken() { return std::exchange(calls, {}); }
};

TEST_F(PointerTest, EventsReachTheNearestTakerAboveTheTopmostHit) {
    show(R"(<object name="panel" size="400 400"><Image/><PointerWitness/>
        <object name="button" size="100 100"><Image/><PointerWitness/>
          <object name="label" size="100 100"><Image/></object></object>
        <object name="cover" size="100 100" at="100 0"><Image/></object></object>)");
    Hand::click("label");
    // The label takes no events, so its parent gets them. Enter and exit reach both objects around
    // the finger, while down, up and click stop at the button.
    EXPECT_THAT(taken(), ElementsAre("button.enter", "panel.enter", "button.down", "button.up",
                                     "button.click", "button.exit", "panel.exit"));
    find<PointerWitness>("button")->passes = true;
    Hand::press(Hand::placeOf(*World::find("label")));
    // Only the press goes on to the panel: enter is told once to each in any case.
    EXPECT_THAT(taken(), ElementsAre("button.enter", "panel.enter", "button.down", "panel.down"));
    // Let go elsewhere: the button hears it, but nobody is clicked.
    Hand::move(Hand::placeOf(*World::find("cover")));
    Hand::release();
    // The cover is a child of the panel, so the finger leaves just the button. The up goes to the
    // button that took the press; the panel hears none, though the press was passed to it.
    EXPECT_THAT(taken(), ElementsAre("button.exit", "button.up", "panel.exit"));
}

TEST_F(PointerTest, APressThatBecomesADragIsNoClick) {
    show(R"(<object name="list" size="400 400"><DragWitness/>
        <object name="button" size="100 100"><Image/><PointerWitness/></object></object>)");
    vec2 place = Hand::placeOf(*World::find("button"));
    // 5 pixels are too few for a drag, so this is still a click.
    Hand::drag(place, place + vec2(5, 0));  // a finger that trembles
    EXPECT_THAT(taken(),
                ElementsAre("button.enter", "button.down", "button.up", "button.click", "button.exit"));
    Hand::drag(place, place + vec2(60, 0), 3);
    // The button gets its up as the drag begins, and no click. The finger goes 60 pixels, or 30
    // units, and stays over the button, which is why the exit comes last. The drop is told before
    // the end.
    EXPECT_THAT(taken(), ElementsAre("button.enter", "button.down", "button.up", "list.begin", "list.drag",
                                     "list.drag", "list.drag", "list.drop", "list.end", "button.exit"));
    // The drag reports the whole way, with the part that was needed to tell it from a click.
    EXPECT_EQ(find<DragWitness>("list")->movement, vec2(60, 0));
}

TEST_F(PointerTest, EveryFingerIsItsOwnAndNoTapIsLost) {
    show(R"(<object name="left" size="100 100" at="-200 0"><PointerWitness/></object>)");
    show(R"(<object name="right" size="100 100" at="200 0"><PointerWitness/></object>)");
    vec2 left = Hand::placeOf(*World::find("left")), right = Hand::placeOf(*World::find("right"));
    Fingers::press(1, left);
    Fingers::press(2, right);
    Fingers::release(2, right);  // all before the next frame
    Frame::step();
    // The second finger is already up, but its release waits a frame so that the press is seen
    // first.
    EXPECT_THAT(taken(), ElementsAre("left.enter", "left.down", "right.enter", "right.down"));
    Frame::step();
    EXPECT_THAT(taken(), ElementsAre("right.up", "right.click", "right.exit"));
    Input::setEnabled(false);  // ends the press without a click
    Frame::step();
    Hand::press(right);
    // The right one hears nothing of the new press, as input is off.
    EXPECT_THAT(taken(), ElementsAre("left.up", "left.exit"));
}

TEST_F(PointerTest, HitsFollowTheOrderOfDrawing) {
    show(R"(<object name="low" size="100 100"><Image/></object>)");
    show(R"(<object name="flat" size="100 100" scale="1 1 0"><Image/></object>)");
    show(R"(<object name="window" size="100 100"><Canvas sortingOrder="2"/><Image/>
        <object name="cut" size="50 50"><Mask/><object name="inside" size="200 200"><Image/></object></object></object>)");
    show(R"(<object name="later" size="100 100"><Image/></object>)");
    show(R"(<object name="ghost" size="100 100"><Group touchable="false"/><Image/></object>)");
    auto names = [](vec2 place) {
        std::vector<Ref<Object>> hits;
        Canvas::findHits(place, hits);
        std::vector<std::string> names;
        for (auto& hit : hits)
            names.push_back(hit->name());
        return names;
    };
    // The window's higher order puts it above what was shown after it. The flat one is hit in
    // spite of a depth of 0, and the ghost is left out because its group can't be touched.
    EXPECT_THAT(names({960, 540}), ElementsAre("inside", "window", "later", "flat", "low"));
    // 80 pixels are 40 units, past the mask's edge at 25 but still inside the window's 50.
    EXPECT_THAT(names({960 + 80, 540}), ElementsAre("window", "later", "flat", "low"));
    EXPECT_THAT(names({10, 10}), IsEmpty());
}

TEST_F(PointerTest, KeysChangeOnceAFrame) {
    Keys::press("Space");
    Keys::release("Space");
    Frame::step();
    // Both changes came within one frame, yet the key counts as held for this frame and as
    // released in the next.
    EXPECT_TRUE(Keys::pressed("Space") && Keys::held("Space"));
    Frame::step();
    EXPECT_TRUE(Keys::released("Space") && !Keys::held("Space") && !Keys::pressed("Space"));
    Frame::step();
    EXPECT_FALSE(Keys::released("Space"));
}

}  // namespace
