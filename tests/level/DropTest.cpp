/*
 * Lets drops burst near or far from the hero and checks after some time what he has gained. A drop
 * that is taken or expires becomes inactive instead of being destroyed, so the same object can be
 * activated and burst again.
 */
#include "level/drops/Drop.h"

#include "../combat/HeroFixture.h"

class Drops : public HeroFixture {
protected:
    Ref<Drop> drop(const char* name, float z) {
        Ref<Object> object = Template(name).createAt({0, 1, z});
        object->get<Drop>()->Explode();
        return object->get<Drop>();
    }
    // Through many frames: nothing may count twice.
    int coinsAfter(float time) {
        seconds(time);
        return data->coinsGetInGame;
    }
};

TEST_F(Drops, ACoinIsTakenOnceAfterItsHang) {
    data->coinsGetInGame = 0;
    Ref<Drop> coin = drop("Prefab/Drops/Coin", 0);
    // Until WaitForMoveTm is over, the coin can't be taken, though it lies right at the hero.
    EXPECT_EQ(coinsAfter(coin->WaitForMoveTm - 0.1f), 0);
    EXPECT_EQ(coinsAfter(3), 1);
    EXPECT_FALSE(coin->object().active());

    // From the pool, it does all that again.
    coin->object().setActive(true);
    coin->Explode();
    EXPECT_EQ(coinsAfter(3), 2);
}

TEST_F(Drops, ACoinThatNobodyComesForIsGoneAfterFiveSeconds) {
    data->coinsGetInGame = 0;
    Ref<Drop> coin = drop("Prefab/Drops/Coin", 15);
    // Too far away to be taken, it is still there 4.5 s after its hang and gone a second later,
    // without counting.
    seconds(coin->WaitForMoveTm + 4.5f);
    EXPECT_TRUE(coin->object().active());
    EXPECT_EQ(coinsAfter(1), 0);
    EXPECT_FALSE(coin->object().active());
}

TEST_F(Drops, AnOrbFindsTheHeroAndHealsByHisLevel) {
    hero->curHp = 10;
    hero->level = 2;
    drop("Prefab/Drops/Orb", 12);
    seconds(4);
    EXPECT_FLOAT_EQ(hero->curHp, 50);
}

TEST_F(Drops, WhoHasWonGetsTheBoxThatLiesOutOfHisReach) {
    for (GameState state : {GameState::GameRun, GameState::Win}) {
        GameManager::gamestate = state;
        Ref<Drop> box = drop("Prefab/Drops/Box", 10);
        seconds(3);
        // At a distance of 10, the box comes to him only in the state Win.
        EXPECT_EQ(!box->object().active(), state == GameState::Win);
        seconds(4);
    }
}

TEST_F(Drops, HealingOnTheRoadIsUsedUp) {
    hero->HP = 1000;
    hero->curHp = 10;
    Ref<Object> heal = Template("Level/Heal").createAt({0, 0, 5});
    seconds(0.5f);
    EXPECT_FLOAT_EQ(hero->curHp, 10);
    hero->object().setTag("Player");
    hero->object().setPosition({0, 0.1f, 5});
    seconds(0.5f);
    // Raising HP to 1000 leaves room for the whole 200.
    EXPECT_FLOAT_EQ(hero->curHp, 210);
    // The reference turns false because the object is destroyed, not merely switched off.
    EXPECT_FALSE(heal);
}
