/*
 * Plays level 17 to check both fates of the ship that is attacked there: once rescued it flies
 * off, and once its health is gone the defeat panel opens. The fixture's constructor enters the
 * level before each test body runs, and ship() reads the live LevelManger, so it may only be
 * called while that level is loaded.
 */
#include "combat/Strike.h"
#include "level/camera/CameraManager.h"
#include "level/SpaceShip.h"
#include "LevelRun.h"

// The ship that waits in 4-3.
class Guard : public LevelRun {
protected:
    Guard() {
        DataManager::Instance->savePassChapterI = 16;
        enterLevel(17);
    }
    static SpaceShip& ship() { return *LevelManger::Instance->spaceShip; }
};

TEST_F(Guard, ship_guarded) {
    playUntil("the fight", 40, [] {
        Keys::press("D");
        followStory();  // there are switches on the way
        return LevelManger::Instance->isInAttackRoom && !LevelManger::Instance->LevelEnemys.empty();
    });
    Keys::release("D");
    float before = ship().curHp;
    Player& hero = *Player::Instance;
    playUntil("a blow on the ship", 60, [&] {
        hero.curHp = hero.HP;  // he only watches
        return ship().curHp < before;
    });
    picture("ship");
    for (int hit = 0; hit < 2; ++hit)
        ship().ReceiveAttack(Strike::plain(0.3f * ship().HP));
    playUntil("its rescue", 60, [&] {
        hero.curHp = hero.HP;
        LevelManger::Instance->BossKillAllEnemy();
        return GameManager::gamestate == GameState::Win;
    });
    run(0.6f);
    picture("ship_leaves");
    EXPECT_TRUE(ship().animator->state().is("Fly"));
    leaveResult();
}

TEST_F(Guard, a_lost_ship_loses_the_level) {
    Player::Instance->object().setPosition(ship().object().position() - vec3(0, 0, 4));
    CameraManager::Instance->standBeside(ship().object());
    ship().ReceiveAttack(Strike::plain(0.3f * ship().HP));
    // The effects come on in steps: the first blow of 0.3 lights index 0 alone, the second, 0.6 in
    // total, lights index 1.
    EXPECT_TRUE(ship().hurtEffects[0]->active());
    EXPECT_FALSE(ship().hurtEffects[1]->active());
    ship().ReceiveAttack(Strike::plain(0.3f * ship().HP));
    EXPECT_TRUE(ship().hurtEffects[1]->active());
    run(0.5f);
    picture("ship_damaged");
    // Full HP is more than the two earlier blows left.
    ship().ReceiveAttack(Strike::plain(ship().HP));
    EXPECT_TRUE(ship().isDead);
    picture("ship_lost");
    waitFor(EnumUIType::PanelFailure_New);
}
