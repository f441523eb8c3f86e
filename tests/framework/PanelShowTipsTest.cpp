/*
 * Checks the short messages that rise and fade: that they come one by one, keep their distance and
 * go away, also in a pause. ShowWordTips on the panel only takes a word in; the toast appears in a
 * later frame, so each test steps before it counts. The last test covers the other kind of tip,
 * which UIStart hangs on a button.
 */
#include "framework/ShowWordTips.h"

#include "framework/TimeScale.h"
#include "PanelFixture.h"

namespace {

class PanelShowTipsTest : public PanelFixture {
protected:
    static size_t shown() { return World::all<ShowWordTips>().size(); }
};

TEST_F(PanelShowTipsTest, ToastsComeOneAfterTheOtherAndGo) {
    Ref<PanelShowTips> toasts = data->panelShowTips;
    for (const char* word : {"a", "b", "c"})
        toasts->ShowWordTips(word);
    step();
    // The three words came in the same frame, but only the first is shown at once; the others
    // follow within about a quarter of a second each.
    EXPECT_EQ(shown(), 1u);
    stepSeconds(0.25f);
    EXPECT_EQ(shown(), 2u);
    stepSeconds(0.2f);
    EXPECT_EQ(shown(), 3u);
    stepSeconds(2.2f);  // a rise, a fade and a rest
    EXPECT_EQ(shown(), 0u);
    EXPECT_FALSE(toasts->object().active());

    // The panel has switched itself off after its last toast, and a new word must wake it.
    toasts->ShowWordTips("d");
    step();
    EXPECT_EQ(shown(), 1u);
    toasts->HideAll();
    EXPECT_EQ(shown(), 0u);
}

TEST_F(PanelShowTipsTest, InAPauseTheyDoNotBlockOneAnother) {
    TimeScale::SetPause(true);
    for (const char* word : {"a", "b"})
        data->panelShowTips->ShowWordTips(word);
    // Two seconds are enough for both toasts to end, although the game's time stands still. If
    // they waited for the pause to end, "c" would not be the only one left.
    stepSeconds(2);
    data->panelShowTips->ShowWordTips("c");
    step();
    TimeScale::SetPause(false);
    ASSERT_EQ(shown(), 1u);
    EXPECT_EQ(World::all<ShowWordTips>()[0]->wordTip->text, "c");
}

TEST_F(PanelShowTipsTest, TheyDoNotCoverOneAnother) {
    for (const char* word : {"a", "b", "c"})
        data->panelShowTips->ShowWordTips(word);
    // The toasts move at different times, so the gap is checked in each frame and not just at the
    // end. Sorting the heights makes it enough to compare neighbours; with fewer than two toasts
    // there is nothing to compare.
    for (int frame = 0; frame < 70; ++frame) {
        step();
        std::vector<float> heights;
        for (auto& toast : World::all<ShowWordTips>())
            heights.push_back(toast->object().localPosition().y);
        std::ranges::sort(heights);
        for (size_t i = 1; i < heights.size(); ++i)
            ASSERT_GE(heights[i] - heights[i - 1], 46) << "in frame " << frame;
    }
}

TEST_F(PanelShowTipsTest, ATipAfterAnUpgradeHidesByItself) {
    Object& button = World::create("button", UIManager::mParent());
    UIStart::instance->WaitTips(button, 1);
    // The tip becomes a child of the button and is only switched off after its second, so it can
    // still be asked for below.
    ASSERT_EQ(button.children().size(), 1u);
    EXPECT_TRUE(button.children()[0]->active());
    stepSeconds(1.1f);
    EXPECT_FALSE(button.children()[0]->active());
}

}  // namespace
