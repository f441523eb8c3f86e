/*
 * Checks whom an effect volume strikes, when, how often, and what ends it. volume() builds one,
 * lets the test set its fields and starts it at once in the hero's name; start can be called again
 * to reuse it or to give it another owner. Nothing is struck before step runs, so a test can still
 * replace or destroy the owner until then.
 */
#include "combat/EffectCollider.h"

#include "CombatFixture.h"

namespace {

class EffectColliderTest : public CombatFixture {
protected:
    EffectColliderTest() {
        point->AttackArgument = 1;
        special->specialTypeRate = 1;
    }
    // A volume around the origin, 4 long.
    EffectCollider& volume(std::function<void(EffectCollider&)> set = {}) {
        Object& object = World::createInactive("volume");
        object.setLayer(Layers::number("Triggle"));
        auto& box = object.add<BoxCollider>();
        box.isTrigger = true;
        // Along z it reaches from -2 to 2: enemies at 1, 1.2 and -1 are inside, those at 5 or 9
        // aren't.
        box.size = {2, 4, 4};
        auto& made = object.add<EffectCollider>();
        made.isPenetrateTarget = true;
        if (set) set(made);
        start(made);
        return made;
    }
    void start(EffectCollider& volume, Ref<RoleBase> owner = {}) {
        // Activation comes first, then SetInit; the same two calls make a spent volume begin anew.
        volume.object().setActive(true);
        volume.SetInit(owner ? owner : Ref<RoleBase>(hero), {}, point, special);
    }
    AnimaPointPtr point = std::make_shared<AnimaPoint>();
    std::shared_ptr<SpecialAttack> special = std::make_shared<SpecialAttack>();
};

}  // namespace

TEST_F(EffectColliderTest, StrikesOnceAVisitAndAgainWhenReused) {
    auto enemy = enemyAt(1);
    EffectCollider& volume = this->volume();
    step(5);
    ASSERT_EQ(enemy->hits.size(), 1u);
    EXPECT_NEAR(enemy->hits[0].damage, 100, 5);
    EXPECT_EQ(enemy->specials[0], special);
    step(60);
    EXPECT_FALSE(volume.object().active());  // its time is over

    start(volume);
    step(5);
    EXPECT_EQ(enemy->hits.size(), 2u);
}

TEST_F(EffectColliderTest, OneThatDoesNotPenetrateStrikesOneOnly) {
    auto first = enemyAt(1), second = enemyAt(1.2f);
    EffectCollider& volume = this->volume([](auto& v) { v.isPenetrateTarget = false; });
    step(2);
    // Both enemies are inside and it doesn't matter which one is struck, so their hits are summed.
    EXPECT_EQ(first->hits.size() + second->hits.size(), 1u);
    EXPECT_FALSE(volume.object().active());
}

TEST_F(EffectColliderTest, LoopStrikesAllInsideAtEachBeat) {
    auto first = enemyAt(1), second = enemyAt(-1), outside = enemyAt(9);
    volume([](auto& v) {
        v.attackMode = EffectCollider::AttackMode::Loop;
        v.attackCd = 0.5f;
        v.autoDestroyDelayTime = 10;
    });
    step(75);  // a little more than two beats
    // One at the start, then one at 0.5 and one at 1 second.
    EXPECT_EQ(first->hits.size(), 3u);
    EXPECT_EQ(second->hits.size(), 3u);
    EXPECT_TRUE(outside->hits.empty());
}

TEST_F(EffectColliderTest, WaitsItsDelayInGameTime) {
    auto enemy = enemyAt(1);
    volume([](auto& v) { v.triggerDelayTime = 0.3f; });
    Time::setPaused(true);
    step(60);
    Time::setPaused(false);
    // The 60 paused frames don't count towards the 0.3 seconds. After 15 frames of game time it
    // still waits, after 21 it has struck.
    step(15);
    EXPECT_TRUE(enemy->hits.empty());
    step(6);
    EXPECT_EQ(enemy->hits.size(), 1u);
}

TEST_F(EffectColliderTest, FlyingVolumeStopsOnTheGround) {
    Object& ground = World::createInactive("ground");
    ground.setLayer(Layers::number("ground"));
    ground.setPosition({0, 0, 8});
    ground.add<BoxCollider>();
    ground.setActive(true);
    EffectCollider& volume = this->volume([](auto& v) {
        v.speed = 10;
        v.autoDestroyDelayTime = 10;
        v.sceneAffectMode = EffectCollider::SceneAffectMode::Stay;
    });
    step(120);
    // Half its length is 2, so at 5.5 its front is at 7.5, just short of the block's middle at 8.
    // Without the stop it would fly on at speed 10.
    EXPECT_NEAR(volume.object().position().z, 5.5f, 0.3f);
}

TEST_F(EffectColliderTest, EnemyVolumeStrikesTheHeroUntilItsOwnerIsGone) {
    auto enemy = enemyAt(5);
    enemy->AttackBase = 30;
    auto ofEnemy = [](auto& v) { v.selfType = SelfType::Enemy; };
    // volume() has already started it for the hero; this second start puts the enemy in his place
    // before anything is struck.
    start(volume(ofEnemy), enemy);
    step(2);
    ASSERT_EQ(hero->hits.size(), 1u);
    EXPECT_EQ(hero->hits[0].damage, 30);
    EXPECT_EQ(hero->hits[0].curRole, enemy);

    start(volume(ofEnemy), enemy);
    // The owner is gone before the first step, so the second volume adds no hit.
    enemy->object().destroy();
    step(2);
    EXPECT_EQ(hero->hits.size(), 1u);
}

TEST_F(EffectColliderTest, HeroVolumeOutlivesTheHero) {
    auto enemy = enemyAt(1);
    volume();
    // volume() made him the owner. With him gone before the first step, the enemy isn't struck.
    hero->object().destroy();
    step(2);
    EXPECT_TRUE(enemy->hits.empty());
}
