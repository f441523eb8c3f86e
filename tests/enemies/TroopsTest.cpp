#include "../level/LevelRun.h"
#include "engine/core/Random.h"

// The road of troops: the hero fights in each room until its family has shown what only it can do.
class TroopRun : public LevelRun {
protected:
    TroopRun() {
        endProgram();
        Random::seed(5);
        Scenes::load("PracticeTroops");
        playUntil("the hero", 5, [] {
            return Player::Instance && Player::Instance->stateType == PlayerStateType::Move;
        });
    }

    // What each kind did until now, as "Holvaren Call", and what the hero went through.
    std::set<std::string> shown;

    void look() {
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            shown.insert(fmt::format("{} {}", enumName(enemy->enemyType), enumName(enemy->curStateType)));
        shown.insert(fmt::format("hero {}", enumName(Player::Instance->stateType)));
    }

    // Until the room is open again. Nobody but `weak` ones die before they have shown all that.
    void clearRoom(const std::string& name, const std::vector<std::string>& wanted) {
        LevelManger& level = *LevelManger::Instance;
        playUntil(name, 30, [&] {
            fighter.play();
            return level.isInAttackRoom && !level.LevelEnemys.empty();
        });
        auto isLeft = [&](auto& act) { return !shown.contains(act); };
        std::set<std::string> seen;
        playUntil(name + "'s end", 180, [&] {
            Player& hero = *Player::Instance;
            hero.curHp = hero.HP;
            look();
            for (const std::string& act : wanted)  // a picture of each, half a second later
                if (!isLeft(act) && seen.insert(act).second) run(0.4f), picture(act);
            bool isAllShown = std::ranges::none_of(wanted, isLeft);
            if (isAllShown || !watches())
                fighter.play();
            else
                fighter.rest();
            return !level.isInAttackRoom;
        });
        for (const std::string& act : wanted)
            EXPECT_TRUE(shown.contains(act)) << name << " didn't show " << act;
    }

    // Nobody who is about to burst or to rest gets disturbed.
    static bool watches() {
        return std::ranges::any_of(LevelManger::Instance->LevelEnemys, [](auto& enemy) {
            using enum EnemyStateType;
            return enemy->curStateType == MoveToPlayer || enemy->curStateType == Explosion;
        });
    }

    Fighter fighter;
};

TEST_F(TroopRun, all_troops) {
    clearRoom("bomber", {"Holvaren Call", "Holvaren Attack", "EnemyNew_01 Come", "EnemyNew_01 Attack",
                         "Holvaren MoveToPlayer", "Holvaren Explosion", "EnemyNew_01 Dead", "hero Hurt"});
}
