/*
 * Checks that a Delay shows its content once its time has passed, and that hiding the window in
 * between starts the wait from zero. Time passes here only by stepping frames.
 */
#include <gtest/gtest.h>

#include "engine/content/Template.h"
#include "engine/Frame.h"
#include "framework/Game.h"

TEST(Delay, ShowsItsObjectLaterUnlessThatWasHiddenMeanwhile) {
    Template late =
        Template::define("late", R"(<object><Delay delayTime="0.5"/><object name="content"/></object>)");
    Ref<Object> window = late.create();
    auto isShownAfter = [&](float seconds) {
        for (int left = int(seconds / Time::frameLength); left > 0; --left)
            Frame::step();
        return window->child("content")->activeInWorld();
    };
    EXPECT_FALSE(isShownAfter(0.4f));
    EXPECT_TRUE(isShownAfter(0.2f));

    for (bool isOn : {false, true})
        window->setActive(isOn);
    EXPECT_FALSE(isShownAfter(0.2f));
    window->setActive(false);
    EXPECT_FALSE(isShownAfter(1));
    window->setActive(true);
    // The 0.2 s waited before the hiding do not count: with them this would make 0.6 s, past the
    // delay of 0.5.
    EXPECT_FALSE(isShownAfter(0.4f));
    EXPECT_TRUE(isShownAfter(0.2f));
}
