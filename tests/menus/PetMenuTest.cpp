/*
 * Raises pets in their hub and in the panel shown after a lost level, and follows the ways from
 * the pet hub to gear, levels and heroes. Tests set the exact amount of an item with have, press a
 * button, and compare what was spent with the pet's level and stars. The steps of a test build on
 * each other, so their order matters. The store is free, so a shortage can be filled from the
 * panel that offers the missing goods.
 */
#include "../GameRun.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/UIRole.h"
#include "pets/PetRow.h"

using Id = ItemIdEnum;

// The pet hub with its upgrade view, and the panel that raises pets after a lost level.
class PetMenu : public GameRun {
protected:
    PetMenu() {
        startInMainMenu();
        data = DataManager::Instance;
        data->isStoreFree = true;
        enterHub();
    }
    void openHub() {
        click("btnPet");
        waitFor(EnumUIType::PanelSelectPet);
        run(0.5f);
        UIManager::CloseUI(EnumUIType::PanelGift);  // a pack for newcomers
        run(1);
    }
    static bool isShown(std::string_view name) { return bool(World::find(name)); }
    // Two changes of pet need a pause between them.
    static void press(std::string_view button) {
        run(0.7f);
        click(button);
    }
    // A reference into the saved pets, so the tests can write through it. It belongs to the
    // DataManager the fixture took at its start.
    PetProperty& pet(int i) { return data->_savePets.at(size_t(i)); }

    Ref<DataManager> data;
};

TEST_F(PetMenu, pet_grows) {
    openHub();
    picture("hub");
    press("pet3");
    run(1);
    picture("hub_locked");

    // Composed, with one fragment too few at first
    click("btnLevelUp");
    run(1);
    picture("to_get");
    const int fragment = DataManager::GetFragmentId(3), needed = petRow(3).creatCostFragment;
    const int powerBefore = DataManager::fighterPower[0];
    // One fragment short and without crystals to swap, the press can only open the offer, and the
    // pet must stay locked.
    have(fragment, needed - 1);
    have(Id::ZandShuiJing, 0);
    click("btnCompuse");
    EXPECT_TRUE(isOpen(EnumUIType::PanelTanChu));
    EXPECT_FALSE(pet(3).isHave);
    EXPECT_EQ(DataManager::fighterPower[0], powerBefore) << "only looking at it changes nothing";
    pressBack();
    have(fragment, needed);
    click("btnCompuse");
    EXPECT_TRUE(pet(3).isHave);
    EXPECT_EQ(count(fragment), 0);
    EXPECT_EQ(pet(3).petStageI, petRow(3).stars);
    run(1);
    picture("upgrade");

    // A level for gold. A second press at once doesn't count
    have(Id::JinBi, 100000);
    // A composed pet starts at level 1. The second press follows without a pause and must be
    // ignored, so it ends at level 2 and pays only the price of level 1.
    click("btnLevelUp");
    Hand::click("btnLevelUp");
    EXPECT_EQ(pet(3).petLevel, 2);
    EXPECT_EQ(count(Id::JinBi), 100000 - petRow(3, 1).costCoin);

    // Fed as far as its stars reach
    run(2);
    click("btnLevelUp2");
    // More food than the pet can eat: its level is bounded by ten for each star, so three stars
    // reach level 30. What is left proves that feeding stopped there, and a further press must not
    // eat any of it.
    have(Id::PetAddHighExp, 100);
    click("food2");
    picture("food");
    click("btnAll");
    EXPECT_GE(pet(3).petLevel, pet(3).petStageI * 10);
    const int left = count(Id::PetAddHighExp);
    EXPECT_GT(left, 0);
    click("btnUse");
    EXPECT_EQ(count(Id::PetAddHighExp), left);
    pressBack();
    EXPECT_TRUE(isOpen(EnumUIType::PanelSelectPet));

    const int stars = pet(3).petStageI;
    // The fragment ids of the pets follow each other, so adding 3 gives that of pet 3.
    have(Id::Pet01_SuiPian + 3, data->GetPetCostUpNumStart(petRow(3)));
    click("tabStars");
    picture("stars");
    click("obj_BtnUpStar");
    EXPECT_EQ(pet(3).petStageI, stars + 1);
    EXPECT_EQ(count(Id::Pet01_SuiPian + 3), 0);
    run(1.3f);
    picture("new_star");
    click("btnSure");
    run(0.6f);
    picture("star_lit");

    click("obj_fight");
    EXPECT_GE(data->GetcurPetFightIndex(3), 0);
    click("skill");
    run(0.3f);
    picture("skill");
    click("btnClose");
    pressBack();
    run(1);
    picture("hub_raised");

    // A tap brings the big form, which goes by itself
    Ref<UIRole> model = SelectManager::self->currentPet();
    click("stage");
    // The big form is looked at while it stands; two more seconds are enough for it to change
    // back.
    run(1.2f);
    picture("big");
    EXPECT_TRUE(isShown("Big"));
    EXPECT_FALSE(isShown("Small"));
    run(2);
    EXPECT_TRUE(isShown("Small"));
    EXPECT_FALSE(isShown("Big"));

    startProgram();
    waitFor(EnumUIType::PanelMain);
    // The program was started again, so the pet is read from the new DataManager and shows what
    // was really saved.
    const PetProperty& kept = DataManager::Instance->_savePets[3];
    EXPECT_TRUE(kept.isHave);
    EXPECT_EQ(kept.petStageI, stars + 1);
    EXPECT_GE(DataManager::Instance->GetcurPetFightIndex(3), 0);
}

TEST_F(PetMenu, leads_to_the_second_road_and_to_gear) {
    openHub();
    // Ten pets form a ring: back from 0 leads to 9, and on from there to 0.
    press("btnBefore");
    EXPECT_EQ(data->curPetI, 9);
    press("btnNext");
    EXPECT_EQ(data->curPetI, 0);
    press("pet7");
    click("btnWeapon");
    waitFor(EnumUIType::PanelWeapon);
    EXPECT_EQ(data->lastSelectPet, 0) << "one that isn't owned doesn't stay";
    pressBack();
    waitFor(EnumUIType::PanelSelectPet);
    run(0.6f);
    click("btnHoly");
    waitFor(EnumUIType::PanelHoly);
    pressBack();
    waitFor(EnumUIType::PanelSelectPet);
    run(0.6f);
    click("btnPlay");
    waitFor(EnumUIType::PanelSelectChapter_New);
    UIManager::CloseUI(EnumUIType::PanelSelectChapter_New);

    // What an award asks for lies beyond the hero hub.
    UIManager::OpenUI(EnumUIType::PanelSelectPet);
    run(1);
    click("btnAchievement");
    click("obj_Btn");
    waitFor(EnumUIType::PanelSelectMap);
    UIManager::CloseUI(EnumUIType::PanelSelectMap);

    UIManager::OpenUI(EnumUIType::PanelSelectPet);
    run(1);
    pressBack();
    waitFor(EnumUIType::PanelSelectZandor);
    run(0.1f);
    // The heroes come in from the left. After a tenth of a second they must still be short of the
    // stage, and half a second later exactly on it.
    const float stage = SelectManager::self->object().position().x;
    EXPECT_LT(SelectManager::self->allRole->position().x, stage) << "the heroes don't glide in";
    run(0.5f);
    EXPECT_FLOAT_EQ(SelectManager::self->allRole->position().x, stage);
    EXPECT_TRUE(SelectManager::self->current()->object().activeInWorld());
    picture("heroes_again");
}

TEST_F(PetMenu, after_a_lost_level_every_fifth_step_brings_a_star) {
    pet(0).isHave = true;
    // Stars follow the level as level / 5 + 1: level 4 has one, 5 has two, and 20 has five. The
    // step from 3 to 4 costs gold, but the one to 5 asks for fragments.
    pet(0).petLevel = 3;
    UIManager::CloseUI(EnumUIType::PanelSelectZandor);
    UIManager::OpenUI(EnumUIType::PanelPetUpdate2);
    run(0.5f);
    picture("after_defeat");
    have(Id::JinBi, 100000);
    press("btnLevelUp");
    EXPECT_EQ(pet(0).petLevel, 4);
    EXPECT_EQ(pet(0).petStageI, 1);
    picture("raised_after_defeat");
    have(DataManager::GetFragmentId(0), 1);
    // One fragment of ten is there, and nine crystals make up the rest, so the price reads 10/10.
    // The swap itself doesn't raise the pet; that takes one more press.
    have(Id::ZandShuiJing, 9);
    run(1);
    click("btnLevelUp");
    click("btnBuyCoin");  // crystals become the fragments that were missing
    run(0.3f);
    picture("advance");
    EXPECT_EQ(World::find("btnLevelUp")->descendant("price")->get<Label>()->text, "10/10");
    press("btnLevelUp");
    EXPECT_EQ(pet(0).petLevel, 5);
    EXPECT_EQ(pet(0).petStageI, 2);
    EXPECT_EQ(count(DataManager::GetFragmentId(0)), 0);
    closeNews();
    press("btnLevelMax");
    EXPECT_EQ(pet(0).petLevel, 20);
    EXPECT_EQ(pet(0).petStageI, 5);
    closeNews();
    EXPECT_TRUE(isShown("btnMax"));

    // Left of pet 0 is pet 9. Its price is above 899 diamonds, so the first press buys nothing,
    // and filling the gap completes the purchase without pressing btnBuy again.
    click("selectLeft");
    EXPECT_EQ(textOf("name"), data->GetText(petRow(9).name));
    have(Id::ZuanShi, 899);
    press("btnBuy");
    EXPECT_FALSE(pet(9).isHave);
    click("btnBuyCoin");  // the missing diamonds, and the purchase goes on
    run(0.3f);
    EXPECT_TRUE(pet(9).isHave);
    picture("bought");
}
