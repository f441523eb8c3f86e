/*
 * Builds attack steps and bullets from small templates, gives them to the hero or an enemy and
 * looks at the hits that the other side has recorded. Steps shown below a fighter take him from
 * their place in the world, while bullets and kicks are told their fighter through SetInit.
 * Positions along z decide who is in reach.
 */
#include "CombatFixture.h"
#include "framework/ResourcePool.h"

namespace {

class RangedAttackTest : public CombatFixture {
protected:
    // Shows a step with this content below the fighter.
    void strike(RoleBase& fighter, const std::string& attack) {
        // Created as a child of the fighter, whose position and facing the attack then uses.
        Template::define("step", "<object>" + attack + "</object>").create(fighter.object());
    }
};

}  // namespace

TEST_F(RangedAttackTest, HeroStrikesAllInReachOnce) {
    // With a reach of 5 and the hero looking towards positive z, only the first should be struck:
    // the others are behind him, too far off, or in reach but Controlled.
    auto near = enemyAt(2), behind = enemyAt(-2), far = enemyAt(9), held = enemyAt(3);
    held->curStateType = Enemy::StateType::Controlled;
    strike(
        *hero,
        R"(<DistanceAttack><damagePoint damageR="5" AttackArgument="1" isSkill="true"/></DistanceAttack>)");
    // Several steps run, yet the enemy in reach must have a single hit.
    step(3);
    ASSERT_EQ(near->hits.size(), 1u);
    EXPECT_TRUE(near->hits[0].isSkill);
    EXPECT_TRUE(behind->hits.empty());
    EXPECT_TRUE(far->hits.empty());
    EXPECT_TRUE(held->hits.empty());
}

TEST_F(RangedAttackTest, EnemyStrikesWithinReachOnEitherSide) {
    struct Case {
        float z, y;
        bool facesHero;
        size_t hits;
    };
    // Reach is tested along z and in height: -9 and a drop of 8 both exceed 5. The last case is
    // near enough but looks away.
    for (auto [z, y, facesHero, hits] : {Case{2, 0, true, 1}, Case{-2, 0, true, 1}, Case{-9, 0, true, 0},
                                         Case{2, -8, true, 0}, Case{2, 0, false, 0}}) {
        hero->hits.clear();
        auto enemy = enemyAt(z, y);
        // The hero stands at 0, so -z points from the enemy to him on either side.
        enemy->object().setRotation(lookRotation({0, 0, facesHero ? -z : z}));
        strike(*enemy, R"(<DistanceAttack selfType="Enemy"><damagePoint damageR="5"/></DistanceAttack>)");
        EXPECT_EQ(hero->hits.size(), hits) << z << " " << y;
        // Holds for the misses too: the target is set whether or not the blow lands.
        EXPECT_EQ(enemy->target, hero);
    }
}

TEST_F(RangedAttackTest, BulletFliesOnWithoutItsHero) {
    auto enemy = enemyAt(4);
    Object& bullet =
        *Template::define("bullet", R"(<object at="0 1 0"><FlyBullet0 moveSpeed="30"/></object>)").create();
    auto point = std::make_shared<AnimaPoint>();
    point->Value = 12;
    point->force = {0, 0, 5};
    bullet.get<RoleSpawn>()->SetInit(hero, {}, point, {});
    // Destroyed before the bullet has flown, so damage and force must come from what SetInit
    // handed over, and the hit names no fighter.
    hero->object().destroy();
    step(20);
    ASSERT_EQ(enemy->hits.size(), 1u);
    EXPECT_EQ(enemy->hits[0].damage, 12);
    EXPECT_EQ(enemy->hits[0].force, vec3(0, 0, 5));
    EXPECT_FALSE(enemy->hits[0].curRole);
}

TEST_F(RangedAttackTest, AnEnemysBulletStrikesTheHeroOnly) {
    auto shooter = enemyAt(8), between = enemyAt(4);
    // Starts at 7 and is turned by 180 degrees, so it passes the enemy at 4 on its way to the hero
    // at 0.
    Object& bullet = *Template::define("shot", R"(<object at="0 1 7" rotate="0 180 0"><FlyBullet0
        selfType="Enemy" moveSpeed="20"/></object>)")
                          .create();
    auto stun = std::make_shared<SpecialAttack>();
    // A rate of 1 keeps chance out of the result.
    stun->specialTypeRate = 1;
    stun->type = SpecialType::Stun;
    bullet.get<RoleSpawn>()->SetInit(shooter, hero, std::make_shared<AnimaPoint>(), stun);
    step(40);
    EXPECT_TRUE(between->hits.empty());
    ASSERT_EQ(hero->hits.size(), 1u);
    EXPECT_EQ(hero->hits[0].curRole, shooter);
    EXPECT_EQ(hero->specials[0], stun);
}

TEST_F(RangedAttackTest, KickStrikesTheChosenEnemy) {
    auto enemy = enemyAt(4);
    Ref<RoleSpawn> kick = Template::define("kick", "<object><KickAttack/></object>").create<RoleSpawn>();
    auto point = std::make_shared<AnimaPoint>();
    kick->SetInit(hero, {}, point, {});
    // An enemy standing in front is not enough; without a chosen target the first SetInit strikes
    // nobody.
    EXPECT_TRUE(enemy->hits.empty());
    hero->kickTarget = enemy;
    enemy->isKickTarget = true;
    // The kick lands within SetInit itself, with no step run, and uses up the mark on the enemy.
    kick->SetInit(hero, {}, point, {});
    EXPECT_EQ(enemy->hits.size(), 1u);
    EXPECT_FALSE(enemy->isKickTarget);
}
