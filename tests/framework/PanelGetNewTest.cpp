/*
 * Checks the panel that presents new things: how long it stays, how it queues what is handed to
 * it, and that it reports back once. Opening it while it is open gives the same panel, so the
 * tests call open() both to add something and to look at it. The back key leads from one thing to
 * the next, and after the last the panel closes.
 */
#include "engine/animation/Animator.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/TimeScale.h"
#include "menus/front/Item.h"
#include "PanelFixture.h"

namespace {

class PanelGetNewTest : public PanelFixture {
protected:
    static Ref<PanelGetNew> open() { return UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew); }
    // Gives the counts as the player reads them, for each Item in the world, in the order in which
    // World lists them.
    static std::vector<std::string> countsShown() {
        std::vector<std::string> counts;
        for (auto& item : World::all<Item>())
            counts.push_back(item->textNum->text);
        return counts;
    }
    Action<> seen = [this] { ++timesSeen; };
    int timesSeen = 0;
};

TEST_F(PanelGetNewTest, ClosesByItselfAlsoInAPause) {
    TimeScale::SetPause(true);
    for (int kind : {DisplayItem::Hero, DisplayItem::Weapon}) {  // without its index there is none to see
        timesSeen = 0;
        open()->Init(kind, seen);
        // The panel closes four seconds after it opened: it still stands at 3.9 s and is gone at
        // 4.1. These seconds are counted in frames, as the game's own time is stopped.
        stepSeconds(3.9f);
        EXPECT_TRUE(isOpen(EnumUIType::PanelGetNew));
        stepSeconds(0.2f);
        EXPECT_FALSE(isOpen(EnumUIType::PanelGetNew));
        EXPECT_EQ(timesSeen, 1);
    }
    TimeScale::SetPause(false);
}

TEST_F(PanelGetNewTest, ShowsAHeroOnGuardOrAtEase) {
    open()->Init(DisplayItem::Hero);
    stepSeconds(1);
    Ref<DisplayItem> display = open()->object().getBelow<DisplayItem>(true);
    // The panel starts the hero in another pose; half a second leaves the animator time to change
    // over.
    display->SetRoleIdle();
    stepSeconds(0.5f);
    EXPECT_TRUE(display->object().getBelow<Animator>(true)->state().is("OnlyIdle"));
}

TEST_F(PanelGetNewTest, ShowsOneThingAfterTheOther) {
    // It counts before it throws, so the test can tell that it was called and that its fault did
    // not stop the queue.
    Action<> failing = [this] {
        seen();
        throw std::runtime_error("a fault on purpose");
    };
    open()->Init(DisplayItem::Hero, failing, 1, 2);
    open()->InitGetNewObj({{ItemIdEnum::Ruskel, 60}, {ItemIdEnum::JinBi, 500}, {ItemIdEnum::ZuanShi, 7}});
    open()->InitGetNewObj({{ItemIdEnum::ZuanShi, 20}});
    // The two lists wait behind the hero, so no item is on show yet, only his effect.
    EXPECT_THAT(countsShown(), testing::IsEmpty());
    EXPECT_TRUE(open()->objEffect[1]->active());

    pressBack();
    EXPECT_EQ(timesSeen, 1);
    // The 60 of the first entry come up as ×1, while the other counts are shown as given.
    EXPECT_THAT(countsShown(), testing::ElementsAre("×1", "×500", "×7"));
    EXPECT_FALSE(open()->objEffect[1]->active());

    pressBack();
    EXPECT_THAT(countsShown(), testing::ElementsAre("×20"));

    pressBack();
    EXPECT_FALSE(isOpen(EnumUIType::PanelGetNew));
    EXPECT_TRUE(isOpen(EnumUIType::PanelHaoPing)) << "there was a new hero among them";
    // This is longer than the four seconds after which the panel closes by itself; a timer left
    // over from the hero would call the action a second time.
    stepSeconds(5);
    EXPECT_EQ(timesSeen, 1);
}

}  // namespace
