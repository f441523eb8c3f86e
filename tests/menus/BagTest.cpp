/*
 * Fills the bag with known amounts and checks what its pages show and where the button of a chosen
 * thing leads. The Bag fixture enters the hub, open() brings up the panel from there, and choose()
 * and counts() work on the places of the page that shows. The test alternates between bag and
 * target panels, so each part relies on where the one before ended.
 */
#include "../GameRun.h"
#include "menus/heroes/PanelSelectZandor.h"

using Id = ItemIdEnum;

class Bag : public GameRun {
protected:
    Bag() {
        startInMainMenu();
        enterHub();
    }
    static void open() {
        run(0.3f);
        click("btnBag");
        waitFor(EnumUIType::PanelBag);
        run(0.3f);
    }
    static Object& places() { return *World::find("places")->descendant("content"); }
    // The counts on them.
    static std::vector<std::string> counts() {
        std::vector<std::string> shown;
        // Empty places stay in the list but have their number switched off, so they are skipped.
        for (Object* place : places().children())
            if (place->activeInWorld() && place->child("text")->active())
                shown.push_back(place->getBelow<Label>()->text);
        return shown;
    }
    static void choose(size_t place) {
        // The index counts all places of the page from 0, empty ones too, and at() throws beyond
        // the last.
        run(0.15f);
        Hand::click(*places().children().at(place));
    }
};

TEST_F(Bag, leads_to_where_a_thing_is_used) {
    for (auto [item, number] : {std::pair(Id::XingZhiChen, 12),
                                {Id::Kejishi, 3},
                                {Id::HuoZhiShi, 2},
                                {Id::Role_SuiPian, 45},
                                {Id::AttackStone01, 7}}) {
        // Uses up whatever he has first, so that the bag then holds exactly the given number.
        Payment::UseItem(item, count(item), item);
        Payment::AddItem(item, number);
    }
    open();
    picture("bag");
    EXPECT_THAT(counts(), testing::ElementsAre("×12", "×3", "×2", "×45", "×7"));
    click("tab2");
    EXPECT_THAT(counts(), testing::ElementsAre("×45"));
    run(0.2f);
    picture("bag_fragments");
    click("btn_go");
    EXPECT_TRUE(UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor)->isUpdate);

    // Nothing tells of a place that is empty
    run(0.6f);
    click("btnBack");
    // Spends all 45 fragments, which leaves the second page without a single thing.
    Payment::UseItem(Id::Role_SuiPian, 45, Id::Role_SuiPian);
    open();
    click("tab2");
    EXPECT_THAT(counts(), testing::IsEmpty());
    choose(0);
    EXPECT_FALSE(World::find("obj_Explain"));
    run(0.2f);
    picture("bag_empty");
    pressBack();
    EXPECT_TRUE(isOpen(EnumUIType::PanelBag));

    // One without a use of its own leads back only. The button of the page that shows changes nothing.
    click("tab1");
    // Place 2 holds the third item, shown as ×2. Clicking the open page's tab again must keep it
    // chosen, or the button would have nothing to act on.
    choose(2);
    click("tab1");
    click("btn_go");
    EXPECT_FALSE(isOpen(EnumUIType::PanelBag));
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectZandor));
    open();
    // Place 1 is the item shown as ×3, which does have a use and leads to the weapons.
    choose(1);
    click("btn_go");
    waitFor(EnumUIType::PanelWeapon);
    run(0.3f);
    picture("bag_to_stones");
    EXPECT_TRUE(World::find("obj_Slot")) << "the page of stones";
}
