/*
 * Checks how a blow is put together before it lands: damage, push, buff and property, taken from
 * an AnimaPoint and the fighter who strikes. Most tests call Strike's static functions directly
 * and run no frames. An attacker with a plain damage formula stands in for real stats, while tests
 * of the team's blows use the fixture's hero.
 */
#include "combat/Strike.h"

#include "CombatFixture.h"

namespace {

struct Attacker : RoleBase {
    // Simple enough to work out by hand: argument 1.5 and value 20 give 170, and a critical hit
    // doubles that to 340.
    float GetDamage(float argument, float value, bool critical) override {
        return (100 * argument + value) * (critical ? 2 : 1);
    }
    bool GetDamageIsCritical() override { return critical; }
    bool critical = false;
};

class StrikeTest : public CombatFixture {
protected:
    Attacker& attacker = World::create("attacker").add<Attacker>();
};

}  // namespace

TEST_F(StrikeTest, PointPushesAlongTheFacing) {
    struct Case {
        const char* what;
        float yaw;
        bool isBound;
        vec3 force;
    };
    // The sideways 7 of the force is dropped, the 3 upwards stays, and the 5 takes the sign of the
    // facing. A bound point uses boundForce instead, unchanged even when the fighter looks left.
    for (const Case& c :
         {Case{"looks right", 0, false, {0, 3, 5}}, Case{"looks left", 180, false, {0, 3, -5}},
          Case{"turned to a camera: to the right", 170, false, {0, 3, 5}},
          Case{"knocks up: as set", 180, true, {1, 9, 2}}}) {
        SCOPED_TRACE(c.what);
        // Looking left is built from a direction, the other turns from angles; a yaw of 170 still
        // has to count as looking right.
        attacker.object().setRotation(c.yaw == 180 ? lookRotation({0, 0, -1}) : fromAngles({0, c.yaw, 0}));
        AnimaPoint point;
        point.force = {7, 3, 5};
        point.boundForce = {1, 9, 2};
        point.isBound = c.isBound;
        EXPECT_EQ(Strike::of(attacker, point).force, c.force);
    }
}

TEST_F(StrikeTest, PointTakesDamageAndIdentityFromTheAttacker) {
    attacker.roleBaseType = RoleBaseType::Boss;
    attacker.buffLevel = 4;
    attacker.critical = true;
    AnimaPoint point;
    point.AttackArgument = 1.5f;
    point.Value = 20;
    point.attackbuff = AttackBuff::AttackIce;
    AttackParam hit = Strike::of(attacker, point);
    EXPECT_EQ(hit.damage, 340);
    EXPECT_TRUE(hit.isCrit);
    EXPECT_EQ(hit.curRole, &attacker);
    EXPECT_EQ(hit.roleType, RoleBaseType::Boss);
    EXPECT_EQ(hit.buffLevel, 4);
    // The point names a buff but its rate has not been set, so none is passed on; a rate of 1
    // passes it on for certain.
    EXPECT_EQ(hit.attackbuff, AttackBuff::None);
    point.attackBuffRate = 1;
    EXPECT_EQ(Strike::of(attacker, point).attackbuff, AttackBuff::AttackIce);
}

TEST_F(StrikeTest, HeroHitsVaryByATwentieth) {
    auto enemy = enemyAt(2);
    AnimaPoint point;
    point.AttackArgument = 1;
    float least = 1000, most = 0;
    // The damage varies around 100 by chance. Two hundred draws are enough to come near both ends,
    // so the checks catch a spread that is too narrow as well as one that is too wide.
    for (int i = 0; i < 200; ++i) {
        float damage = Strike::ofTeam(*hero, *enemy, point).damage;
        least = std::min(least, damage);
        most = std::max(most, damage);
    }
    EXPECT_GE(least, 95);
    EXPECT_LT(least, 97);
    EXPECT_LE(most, 105);
    EXPECT_GT(most, 103);
}

TEST_F(StrikeTest, VictimBehindIsPushedAway) {
    AnimaPoint point;
    point.force = {0, 0, 5};
    auto behind = enemyAt(-2);
    // By default the push follows the hero's facing, so one who stands behind him is pushed
    // towards him. With isForceAround the sign follows the victim's side: -5 behind, still 5 in
    // front.
    EXPECT_EQ(Strike::push(*hero, *behind, point).z, 5);
    point.isForceAround = true;
    EXPECT_EQ(Strike::push(*hero, *behind, point).z, -5);
    EXPECT_EQ(Strike::push(*hero, *enemyAt(2), point).z, 5);
}

TEST_F(StrikeTest, PropertiesBeatOneAnother) {
    using enum RoleBaseProptyType;
    struct Case {
        RoleBaseProptyType attacker, defender;
        float damage;
    };
    // Rock, scissors, paper: the winner's blow gains a fifth, the loser's loses a fifth. Equal
    // properties leave the damage at 100, and so does the value 3.
    for (auto [attacker, defender, damage] :
         {Case{石头, 剪刀, 120}, Case{剪刀, 布, 120}, Case{布, 石头, 120}, Case{剪刀, 石头, 80},
          Case{石头, 石头, 100}, Case{RoleBaseProptyType(3), 石头, 100}}) {
        AttackParam hit;
        hit.damage = 100;
        hit.curProptyType = attacker;
        EXPECT_FLOAT_EQ(RoleBase::GetPropryTypeDamage(hit, defender), damage)
            << int(attacker) << " on " << int(defender);
    }
    // Blows carry their fighter's, on either side.
    hero->roleProptyType = attacker.roleProptyType = 布;
    EXPECT_EQ(Strike::ofTeam(*hero, *enemyAt(2), {}).curProptyType, 布);
    EXPECT_EQ(Strike::of(attacker, {}).curProptyType, 布);
}

TEST_F(StrikeTest, TableTextGivesThePairOfANode) {
    struct Case {
        const char* text;
        int node;
        std::optional<vec2> pair;
    };
    // Semicolons part the nodes, commas the two numbers. A text with a single pair serves node 1
    // as well, but with two pairs node 2 gets nothing. Half a pair counts as none, so "120,30;150"
    // has no answer for node 1.
    for (const Case& c :
         {Case{"120,30;150,40", 1, vec2(150, 40)}, Case{"120,30;150,40", 2, {}},
          Case{"120,30", 1, vec2(120, 30)}, Case{"120", 0, {}}, Case{"", 0, {}}, Case{"120,30;150", 1, {}}})
        EXPECT_EQ(Strike::damagePair(c.text, c.node), c.pair) << c.text << " at " << c.node;
}
