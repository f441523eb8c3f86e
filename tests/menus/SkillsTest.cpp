/*
 * Raises skills in the hero hub and after a lost level, and checks levels, star dust, the shown
 * damage and the window that announces new power. Most tests set the hero's level and the star
 * dust directly, press the buttons of the skill view and read the result from the saved player
 * data. One goes into a practice level instead and compares the strength of strikes between skins.
 * The helpers at the top read the same DataManager that the menus change, so their answers are
 * current after each press.
 */
#include "../level/LevelRun.h"
#include "config/ConfigData.h"
#include "engine/ui/Format.h"
#include "framework/TimeScale.h"
#include "menus/heroes/SkillDamage.h"

using Id = ItemIdEnum;

class Skills : public LevelRun {
protected:
    // Asks for the manager at each call instead of keeping it, so the helpers stay right after a
    // test has started the program again.
    static DataManager& data() { return *DataManager::Instance; }
    static int level(int skill) { return data()._savePlayers[0].saveSkills[size_t(skill)].skillLevel; }
    // The row is the level from which the skill is raised: costOf(0, 1) is the price of going from
    // level 1 to 2.
    static int costOf(int skill, int level) {
        return ConfigData::Instance().skillUpConfigData[skill][level].costStarDust;
    }
    static void heroLevel(int level) {
        data().saveRoleLevel = level;
        data().SetSaveData();
    }
    // Out of a fight that nobody can win.
    static void lose() {
        // With 2 as the last level passed, level 3 is the next one to play.
        data().savePassChapterI = 2;
        enterLevel(3);
        // A failed ASSERT leaves only the function it stands in. Without this check the lines
        // below would use a player who may not be there, and callers have to ask HasFailure() for
        // the same reason.
        if (HasFailure()) return;
        Player::Instance->curHp = 0;
        playUntil("defeat", 25, [] { return isOpen(EnumUIType::PanelFailure_New); });
        run(1);
        // A gift can open by itself after a defeat and would lie over the result.
        UIManager::CloseUI(EnumUIType::PanelGift);
    }
};

TEST_F(Skills, gain_levels_for_star_dust) {
    enterHub();
    click("btnSkill");
    waitFor(EnumUIType::PanelSkill_New);
    run(0.3f);

    // Never above the hero's own level
    have(Id::XingZhiChen, 100);
    // There is star dust enough to try, but the skill has already reached the hero's level.
    // Neither the paid button nor the other one may get past that limit, and nothing is spent.
    for (const char* button : {"obj_UpSKill", "obj_video"}) {
        click(button);
        EXPECT_EQ(textOf("wordTip"), "Level up your hero first");
    }
    EXPECT_EQ(level(0), 1);
    EXPECT_EQ(count(Id::XingZhiChen), 100);

    heroLevel(10);
    have(Id::XingZhiChen, 0);
    click("slot0");
    picture("skills");
    click("obj_UpSKill");
    ASSERT_TRUE(isOpen(EnumUIType::PanelTanChu));
    EXPECT_EQ(textOf("textContent"), format(data().GetText("Insufficient_prompt2"), costOf(0, 1)));
    UIManager::CloseUI(EnumUIType::PanelTanChu);

    Payment::AddItem(Id::XingZhiChen, costOf(0, 1));
    // The preview is read before the raise, because afterwards it already speaks of the following
    // level. It has to become the new damage text word for word.
    std::string next = textOf("txt_NextSkill"), before = textOf("txt_Damage");
    click("obj_UpSKill");
    EXPECT_EQ(level(0), 2);
    EXPECT_EQ(count(Id::XingZhiChen), 0);
    EXPECT_EQ(textOf("txt_Damage"), next);
    EXPECT_NE(textOf("txt_Damage"), before);
    // Turning to another hero at once must hold back the power window for the raise just made. It
    // may appear only when the first hero is in view again.
    click("btnRight");
    run(1.5f);
    EXPECT_FALSE(isOpen(EnumUIType::PanelPower)) << "it isn't this hero's power that has changed";
    click("btnLeft");
    run(1);
    EXPECT_EQ(textOf("digits"), std::to_string(DataManager::fighterPower[0]));
    picture("skills_raised");
    TimeScale::SetPause(true);
    run(1);
    EXPECT_FALSE(isOpen(EnumUIType::PanelPower)) << "it lies over whatever pauses the game";
    TimeScale::SetPause(false);
    click("slot1");
    // The star dust was used up above, so this button raises the skill without any.
    click("obj_video");
    EXPECT_EQ(level(1), 2);

    // Shares that add up to a whole number show that number
    EXPECT_THAT(damageLine({.damagePointAmount = "1.41,204;1.41,204;1.88,272",
                            .isDamage = 1,
                            .percentDamageMultiple = 1,
                            .constDamageMultiple = 1}),
                testing::HasSubstr("470%"));

    // The highest level
    data()._savePlayers[0].saveSkills[2].skillLevel = 20;
    // The hero is one level above the skill, so his level isn't what stands in the way: the
    // buttons are gone because 20 is the highest level.
    heroLevel(21);
    click("slot2");
    EXPECT_FALSE(World::find("obj_UpSKill") || World::find("obj_video"));
    picture("skills_max");

    // A hero to buy has no buttons
    click("btnRight");
    picture("skills_locked");
    EXPECT_FALSE(World::find("obj_UpSKill") || World::find("obj_Max"));
    click("btnLeft");

    // Stars are to be had in the upgrade view
    click("slot4");  // he can always dodge
    EXPECT_FALSE(World::find("obj_UpLevel") || World::find("slot4")->child("locked")->active());
    click("slot3");
    picture("skills_ability");
    click("obj_UpLevel");
    run(1.5f);
    EXPECT_TRUE(World::find("tabStars"));
    picture("skills_to_stars");

    startProgram();
    waitFor(EnumUIType::PanelMain);
    EXPECT_EQ(level(0), 2);
    EXPECT_EQ(level(1), 2);
}

TEST_F(Skills, show_what_they_add_until_another_window_or_screen_opens) {
    enterHub();
    heroLevel(10);
    click("btnSkill");
    waitFor(EnumUIType::PanelSkill_New);
    for (const char* next : {"obj_UpSKill", "btnBack"}) {  // the first one says that star dust is missing
        // Pays for exactly one raise. In the first round the next press then lacks star dust and
        // opens its message, in the second the cost is read again for the higher level.
        have(Id::XingZhiChen, costOf(0, level(0)));
        click("obj_UpSKill");
        playUntil("his new power", 2, [] { return isOpen(EnumUIType::PanelPower); });
        click(next);
        EXPECT_FALSE(isOpen(EnumUIType::PanelPower)) << next;
        UIManager::CloseUI(EnumUIType::PanelTanChu);
    }
}

TEST_F(Skills, strike_as_hard_as_the_worn_skin_promises) {
    practise("Practice");
    // The skin is set at each call, so the two calls in one comparison may run in either order.
    auto strength = [](int skin, int slot) {
        data()._savePlayers[0].curSkinI = skin;
        AnimaPoint point;
        Strike::readSkillDamage(point, SelfType::Player, Player::Instance, slot);
        return point.AttackArgument;
    };
    for (const Skin_Data& skin : data().GetSkinDataByRoleID(0))
        for (int slot = 0; slot < 3; ++slot)
            EXPECT_FLOAT_EQ(strength(skin.skinIndex, slot),
                            strength(0, slot) * (slot == skin.skillId ? 1 + skin.addSkillNum : 1))
                << skin.name << " " << slot;
}

// The first menu that has something left.
TEST_F(Skills, are_raised_after_a_lost_level_when_all_else_is_at_its_best) {
    // The button leads to the first menu with something to improve, in the order hero, pets,
    // weapons, relics, skills. Each block below brings one of them to its best so that the next
    // press goes one menu further.
    lose();
    ASSERT_FALSE(HasFailure());
    auto getStronger = [](EnumUIType menu) {
        click("btnStrength");
        waitFor(menu);
        run(0.3f);
        picture(fmt::format("stronger_{}", enumName(menu)));
    };
    auto goBack = [] {
        pressBack();
        run(1.2f);
        EXPECT_TRUE(World::find("btnStrength"));
    };
    getStronger(EnumUIType::PanelZandorUpdate2);
    have(ItemIdEnum::Role_SuiPian, 20);
    click("tabStars");
    click("btnUpStar");
    click("btnSure");
    goBack();
    EXPECT_TRUE(World::find("roleArrays0")->child("stars1")->active()) << "his card lacks the new star";
    heroLevel(25);
    getStronger(EnumUIType::PanelPetUpdate2);
    goBack();
    for (PetProperty& pet : data()._savePets)
        pet.isHave = true, pet.petLevel = 20;
    getStronger(EnumUIType::PanelWeapon);
    goBack();
    for (WeaponProperty& weapon : data()._savePlayers[0].saveWeapons)
        weapon.isHave = true, weapon.weaponLevel = 10;
    getStronger(EnumUIType::PanelHoly);
    goBack();
    for (HallowProperty& relic : data()._saveHallows)
        relic.isHave = true, relic.hallowLevel = 10;

    have(Id::XingZhiChen, costOf(1, 1));
    getStronger(EnumUIType::PanelSkill_New);
    click("slot1");
    click("obj_UpSKill");
    EXPECT_EQ(level(1), 2);
    // The star dust paid for one raise only. Here a short tip says so, where the hub opens a
    // window.
    click("obj_UpSKill");
    EXPECT_EQ(textOf("wordTip"), "Not enough Star Dust");
    EXPECT_FALSE(isOpen(EnumUIType::PanelTanChu));
    click("btnLeft");
    pressBack();
    run(1.2f);
    EXPECT_FALSE(isOpen(EnumUIType::PanelSkill_New) || isOpen(EnumUIType::PanelSelectZandor));
    EXPECT_EQ(data().curPlayerI, 0) << "another hero was only looked at";
    picture("defeat_again");
    leaveResult();
}
