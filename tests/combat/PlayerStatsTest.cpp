/*
 * The fixture writes its own rows into the config tables and points the save at them, so that the
 * expected stats can be worked out by hand. A test then changes the save, the level or the chosen
 * mode and calls SetInit(false), which computes the hero's stats anew. The last two tests follow
 * the numbers of skills into the AnimaPoint that a strike reads.
 */
#include "combat/RoleSpawn.h"
#include "combat/Strike.h"
#include "HeroFixture.h"

namespace {

class PlayerStatsTest : public HeroFixture {
protected:
    // Rows with round numbers, at a level that no content has.
    static constexpr int row = 99;
    // Tables and save must agree: the saved level, the weapon's level and the holy item's level
    // are all set to the same row, and weapon 1 is marked as owned.
    PlayerStatsTest() {
        ConfigData& tables = ConfigData::Instance();
        Hero_Data own;
        own.baselife = 1000;
        own.baseatk = 100;
        own.basecritRate = 0.1f;
        own.basecritDamage = 0.5f;
        own.dodgeBonus = 3;
        own.moveSpeed = 5;
        tables.roleConfigData.inner(0).add(row, own);
        Equip_Data weapon;
        weapon.lifeAdd = 30;
        weapon.atkAdd = 7;
        weapon.critDamageAdd = 0.2f;
        tables.equipConfigData.inner(1).inner(1).add(row, weapon);
        HallowData holy;
        holy.atkAddPercent = 0.5f;
        tables.hallowConfigData.inner(0).add(row, holy);
        using enum ProptyType;
        // The first two entries are meant to count and give 5 + 3 = 8 percent of crit rate. The
        // third would add 50 and show at once if it counted too.
        data->listAllStarPropty = {
            {0, 1, 1, ROLE_PROPETRY03, 5}, {0, 2, 2, ROLE_PROPETRY03, 3}, {0, 3, 9, ROLE_PROPETRY03, 50}};
        SavePlayer& saved = data->_savePlayers[0];
        saved.level = row;
        saved.stageI = 2;
        saved.weaponI = 1;
        saved.saveWeapons[1].weaponLevel = row;
        saved.saveWeapons[1].isHave = true;
        data->_saveHallows[0] = {true, false, row};
    }
};

}  // namespace

TEST_F(PlayerStatsTest, ComeFromTablesAndSave) {
    hero->SetInit(false);
    // Base life, attack and dodge are doubled, but the weapon's 30 and 7 are added afterwards, and
    // crit rate and move speed are not doubled. The factor is not the stage: the trial below has
    // stage 5 and ends at 2030 as well.
    EXPECT_FLOAT_EQ(hero->HP, 2 * 1000 + 30);
    EXPECT_EQ(hero->curHp, hero->HP);
    EXPECT_FLOAT_EQ(hero->AttackBase, 2 * 100 * 1.5f + 7);  // holy items don't raise the weapon's part
    EXPECT_FLOAT_EQ(hero->CritRate, 0.1f + 0.08f);          // two stars
    EXPECT_FLOAT_EQ(hero->CritDamage, 0.5f * 1.2f);
    EXPECT_FLOAT_EQ(hero->DodgeBonus, 6);
    EXPECT_EQ(hero->moveSpeed, 5);
}

TEST_F(PlayerStatsTest, WeaponCountsOnlyWhenOwned) {
    data->_savePlayers[0].saveWeapons[1].isHave = false;
    hero->SetInit(false);
    // Without the weapon's 7 there remains 2 * 100 * 1.5 = 300.
    EXPECT_FLOAT_EQ(hero->AttackBase, 300);
}

TEST_F(PlayerStatsTest, SomeLevelsMultiplyAll) {
    level->levelInfors.resize(1);
    level->levelInfors[0].isStrongPlayer = true;
    level->levelInfors[0].strongMultiple = 2;
    data->selectChapterI = 0;
    hero->SetInit(false);
    // Twice the usual 307, the weapon's part included; the move speed is left out of the
    // multiplying.
    EXPECT_FLOAT_EQ(hero->AttackBase, 614);
    EXPECT_EQ(hero->moveSpeed, 5);

    level->levelBossInfors.resize(1);  // that level is still the one chosen last
    // The mode decides which list is asked: the boss entry has no multiplier set, so the strong
    // chapter level at the same index must not count.
    data->selectChapterMode = BossDungeon;
    hero->SetInit(false);
    EXPECT_FLOAT_EQ(hero->AttackBase, 307);
}

TEST_F(PlayerStatsTest, TrialLendsAnotherHero) {
    level->isUseAppointRole = true;
    level->AppointRolePropertys = {0, row, 5, 1, row, 1};
    // With the save lowered to level 1, the 2030 below has to come from the lent numbers.
    data->_savePlayers[0].level = 1;
    hero->SetInit(false);
    EXPECT_EQ(hero->roleStageI, 5);
    EXPECT_FLOAT_EQ(hero->HP, 2030);
}

TEST_F(PlayerStatsTest, ASkinMakesOneSkillStronger) {
    // Indexed by skin, then skill: skin 1 raises skill 0 by a tenth, skin 2 raises skill 1 by 15
    // percent.
    const float expected[][2] = {{1, 1}, {1.1f, 1}, {1, 1.15f}};  // as the skins' page says
    for (int skill : {0, 1}) {
        hero->skills[size_t(skill)].MidSkill->skillTypeId = SkillType(int(SkillType::KeldranSkill0) + skill);
        float plain = 0;
        for (int skin : {0, 1, 2}) {
            data->_savePlayers[0].curSkinI = skin;
            AnimaPoint point;
            Strike::readSkillDamage(point, SelfType::Player, hero, skill);
            // Skin 0 has to come first in the loop, since its value is the measure for the other
            // two.
            if (skin == 0) plain = point.AttackArgument;
            // A plain value of 0 would satisfy every product below and prove nothing.
            EXPECT_GT(plain, 0);
            EXPECT_FLOAT_EQ(point.AttackArgument, plain * expected[skin][skill]);
        }
    }
}

// For events of scenes: each step of a skill gets its own pair of numbers.
TEST_F(PlayerStatsTest, StrikesTakeTheirNumbersFromTheTable) {
    SkillDamdge damage;
    // Semicolons part the steps: step 0 gets 1.5 and 20, step 1 has an empty place and step 3 lies
    // past the end, so both stay at 0.
    damage.damagePointAmount = "1.5,20;;2,30";
    constexpr int skillId = 999999;
    ConfigData::Instance().skillDamageConfigData.inner(skillId).add(1, damage);

    NormalSkill& skill = *hero->skills[0].MidSkill;
    skill.skillTypeId = SkillType(skillId);
    std::vector<AnimaPointPtr> points;
    for (int step = 0; step < 4; ++step) {
        auto& spawn = World::create("step").add<RoleSpawn>();
        points.push_back(std::make_shared<AnimaPoint>());
        // The spawn and the test share the point, so what SetSkillAttackData writes through the
        // step can be read here.
        spawn.SetInit(hero, nullptr, points.back(), nullptr);
        skill.SkillSteps.push_back({0, false, 1, spawn.object()});
    }
    hero->SetSkillAttackData();
    std::vector<float> values;
    for (auto& point : points)
        values.push_back(point->Value);
    EXPECT_THAT(values, testing::ElementsAre(20, 0, 30, 0));
    EXPECT_EQ(points[2]->AttackArgument, 2);
}
