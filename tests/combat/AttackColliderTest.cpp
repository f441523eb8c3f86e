/*
 * Checks that an attack volume hung on the hero strikes the enemies inside its box, and that it
 * places itself when it is switched on. volume() returns it inactive, so that a test can set its
 * fields first; setActive(true) then begins the attack, and the dummies keep the hits.
 */
#include "combat/AttackCollider.h"

#include "CombatFixture.h"

namespace {

class AttackColliderTest : public CombatFixture {
protected:
    AttackCollider& volume() {
        Object& object = World::createInactive("volume", hero->object());
        object.setLayer(Layers::number("Triggle"));
        auto& box = object.add<BoxCollider>();
        box.isTrigger = true;
        // Reaches 2 to each side of the hero, so enemies at 1 and -1 are both inside.
        box.size = {4, 4, 4};
        auto& made = object.add<AttackCollider>();
        made.damagePoint->AttackArgument = 1;
        made.damagePoint->force = {0, 3, 5};
        return made;
    }
    Ref<Dummy<Enemy>> foeAt(float z) {
        auto enemy = enemyAt(z);
        static_cast<Object&>(enemy->object()).setTag("Enemy");
        return enemy;
    }
};

}  // namespace

TEST_F(AttackColliderTest, StrikesOnceOrAgainAndAgainUntilItsTimeIsOver) {
    auto near = foeAt(1), behind = foeAt(-1);
    AttackCollider& once = volume();
    once.object().setActive(true);
    step(40);
    ASSERT_EQ(near->hits.size(), 1u);
    EXPECT_EQ(near->hits[0].damage, 100);
    EXPECT_EQ(near->hits[0].force, vec3(0, 3, 5));
    once.object().setActive(false);
    near->hits.clear();
    behind->hits.clear();

    // The pause is the volume's: two enemies share its strikes.
    AttackCollider& often = volume();
    often.BeStillAttack = true;
    often.StillAttackIntervalTime = 0.2f;
    often.StillSecondTime = 1;
    often.object().setActive(true);
    step(120);
    size_t all = near->hits.size() + behind->hits.size();
    // One second with 0.2 between strikes makes about 5 for both enemies together; one more or
    // less is allowed for.
    EXPECT_GE(all, 4u);
    EXPECT_LE(all, 6u);
}

TEST_F(AttackColliderTest, BeginsAheadOfHimWhicheverWayHeLooks) {
    AttackCollider& ahead = volume();
    ahead.bePositionOnPlayer = true;
    ahead.disPosition = {0, 1, 2};
    for (float way : {1.f, -1.f}) {
        static_cast<Object&>(hero->object()).setRotation(lookRotation({0, 0, way}));
        // The place is checked without any step, so it must be taken on activation, from the way
        // he looks at that moment. He is therefore turned first, and the volume is switched off
        // after each round.
        ahead.object().setActive(true);
        EXPECT_NEAR(glm::distance(ahead.object().position(), vec3(0, 1, 2 * way)), 0, 1e-4f);
        ahead.object().setActive(false);
    }
}
