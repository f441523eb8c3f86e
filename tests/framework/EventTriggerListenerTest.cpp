/*
 * Checks what a click or a swipe on a button sets off when it goes through EventTriggerListener.
 * Two buttons from one template raise the same counter, so a test sees how many clicks got through
 * but not which button they came from. Because clicks that follow too closely are dropped, tests
 * that need a second one step a tenth of a second first.
 */
#include <SDL_mixer.h>

#include "engine/content/Template.h"
#include "engine/ui/Button.h"
#include "framework/EventTriggerListener.h"
#include "framework/SlideEventTrigger.h"
#include "framework/TimeScale.h"
#include "PanelFixture.h"

namespace {

class EventTriggerListenerTest : public PanelFixture {
protected:
    EventTriggerListenerTest() {
        Template::define("buttons", R"(<object size="100% 100%">
            <object name="one" use="UI/Parts/Button" at="-200 0"/><object name="two" use="UI/Parts/Button" at="200 0"/></object>)");
        Template("buttons").create(UIManager::mParent());
        bind("one", [this] { ++clicks; });
        bind("two", [this] { ++clicks; });
    }
    // A handler set later takes the place of the earlier one; tests use this to swap the counting
    // handler of a button for their own.
    static void bind(const char* button, Action<> action) {
        EventTriggerListener::Get(*World::find(button)).SetEventHandle(EnumTouchEventType::OnClick, action);
    }
    int clicks = 0;
};

TEST_F(EventTriggerListenerTest, ASecondPressWithinATenthOfASecondIsLost) {
    Hand::click("one");
    Hand::click("two");
    // The lock is shared by the buttons: the click on the second one is lost although only the
    // first was pressed before.
    EXPECT_EQ(clicks, 1);
    // The wait must also run out while the game's time stands still.
    TimeScale::SetPause(true);
    stepSeconds(0.1f);
    Hand::click("two");
    TimeScale::SetPause(false);
    EXPECT_EQ(clicks, 2);
}

// What it does may be another button's work, too.
TEST_F(EventTriggerListenerTest, APressIsHeardOnce) {
    bind("one", [] { SoundManager::self->playPress(SoundManager::self->N_Start); });
    for (int press = 0; press < 2; ++press) {
        // Mix_Playing(-1) counts the channels that play, so sounds left from before must stop
        // first. The handler asks for the press sound itself, and still only one channel may play.
        Mix_HaltChannel(-1);
        Hand::click("one");
        EXPECT_EQ(Mix_Playing(-1), 1);
        stepSeconds(0.1f);
    }
}

TEST_F(EventTriggerListenerTest, AFailingHandlerDoesNotBlockTheOthers) {
    bind("one", [] { throw std::runtime_error("a fault on purpose"); });
    Hand::click("one");
    stepSeconds(0.1f);
    Hand::click("two");
    // The count comes from the second button alone, since the throwing handler has replaced the
    // counting one.
    EXPECT_EQ(clicks, 1);
}

TEST_F(EventTriggerListenerTest, ADeadButtonDoesNothing) {
    World::find("one")->get<Button>()->interactable = false;
    Hand::click("one");
    EXPECT_EQ(clicks, 0);
}

TEST_F(EventTriggerListenerTest, ASwipeIsOneStepHoweverFastOrFarItGoes) {
    int place = 0;
    World::find("one")->add<SlideEventTrigger>().setMoveAction([&] { ++place; }, [&] { --place; }, {});
    vec2 from = Hand::placeOf(*World::find("one"));
    struct {
        float way;  // pixels; at this size 4 are 3 panel units
        // The last number is the place reached so far, not the steps of one swipe. 60 pixels are
        // 45 units and too short, 70 are 52.5 and enough; 400 pixels still move by one, and the
        // way back takes one off.
        int frames, stepsTo;
    } swipes[] = {{60, 5, 0}, {70, 1, 1}, {70, 30, 2}, {400, 5, 3}, {-400, 60, 2}};
    for (auto& [way, frames, stepsTo] : swipes) {
        Hand::drag(from, from + vec2(way, 0), frames);
        EXPECT_EQ(place, stepsTo) << way << " in " << frames;
    }
}

}  // namespace
