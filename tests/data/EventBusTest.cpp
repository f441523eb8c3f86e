/*
 * Checks that the event bus stays in order while its handlers change it or fail. Each handler made
 * by listener() writes its name into heard and then runs an extra action; raise() clears the list,
 * sends one event and returns who heard it, in order.
 */
#include <gmock/gmock.h>

#include "data/LGameEventDispatcher.h"

using testing::ElementsAre;

namespace {

class EventBusTest : public testing::Test {
protected:
    // The listeners are shared by the whole program and hold a pointer to this test, so they must
    // go with it.
    ~EventBusTest() override { LGameEventDispatcher::clear(); }

    static void add(const OnEvent& handler) {
        LGameEventDispatcher::addListener(LItemUpgradeEvent::EVENT_TAG, handler);
    }
    static void remove(const OnEvent& handler) {
        LGameEventDispatcher::removeListener(LItemUpgradeEvent::EVENT_TAG, handler);
    }
    // Who heard an event.
    std::vector<std::string> raise() {
        heard.clear();
        LGameEventDispatcher::dispatcherEvent(LItemUpgradeEvent(1));
        return heard;
    }
    OnEvent listener(
        std::string name, std::function<void()> then = [] {}) {
        return [=, this](const LGameEvent&) {
            // The name is noted before the action, so a handler that throws still shows up.
            heard.push_back(name);
            then();
        };
    }
    std::vector<std::string> heard;
};

TEST_F(EventBusTest, HandlersMayComeAndGoWhileAnEventRuns) {
    // Declared before it is assigned, because its own action refers to it in order to remove it.
    OnEvent late = listener("late"), leaving;
    leaving = listener("leaving", [&] {
        remove(leaving);
        add(late);
    });
    add(leaving);
    add(listener("last"));
    // The removal must not make the bus skip "last", and "late" joins only from the next event on.
    EXPECT_THAT(raise(), ElementsAre("leaving", "last"));
    EXPECT_THAT(raise(), ElementsAre("last", "late"));
}

TEST_F(EventBusTest, AFailingHandlerHarmsNobody) {
    add(listener("failing", [] { throw std::runtime_error("on purpose"); }));
    add(listener("other"));
    EXPECT_THAT(raise(), ElementsAre("failing", "other"));
    // The bus must still take new handlers after one has thrown, and the failing one stays
    // registered.
    add(listener("new"));
    EXPECT_THAT(raise(), ElementsAre("failing", "other", "new"));
}

TEST_F(EventBusTest, TheSameHandlerHearsAnEventOnce) {
    OnEvent handler = listener("one");
    add(handler);
    add(handler);
    EXPECT_THAT(raise(), ElementsAre("one"));
}

}  // namespace
