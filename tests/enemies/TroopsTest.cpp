#include "../level/LevelRun.h"
#include "engine/core/Random.h"

// The road of troops: the hero fights in each room until its family has shown what only it can do.
class TroopRun : public LevelRun {
protected:
    TroopRun() {
        endProgram();
        Random::seed(5);
        Scenes::load("PracticeTroops");
        playUntil("the hero", 5,
                  [] { return Player::Instance && Player::Instance->stateType == PlayerStateType::Move; });
    }

    // What each kind did until now, as "Holvaren Call", and what the hero went through.
    std::set<std::string> shown;

    void look() {
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            shown.insert(fmt::format("{} {}", enumName(enemy->enemyType), enumName(enemy->curStateType)));
        shown.insert(fmt::format("hero {}", enumName(Player::Instance->stateType)));
    }

    // Until the room is open again. The hero takes his time until they have shown all that.
    void clearRoom(const std::string& name, const std::vector<std::string>& wanted) {
        LevelManger& level = *LevelManger::Instance;
        playUntil(name, 30, [&] {
            fighter.play();
            return level.isInAttackRoom && !level.LevelEnemys.empty();
        });
        if (HasFatalFailure()) {
            fmt::print("DEBUG z {} state {} room {} enemies {} move {}\n",
                       Player::Instance->object().position().z, enumName(Player::Instance->stateType),
                       level.isInAttackRoom, level.LevelEnemys.size(), Player::Instance->beMove);
            for (auto& e : level.LevelEnemys)
                fmt::print("  {} {} hp {} z {} y {}\n", e->object().name(), enumName(e->curStateType),
                           e->curHp, e->object().position().z, e->object().position().y);
            return;
        }
        std::set<std::string> seen;
        playUntil(name + "'s end", 180, [&] {
            Player::Instance->curHp = Player::Instance->HP;
            look();
            bool isAllShown = true;
            for (const std::string& act : wanted) {
                if (!shown.contains(act))
                    isAllShown = false;
                else if (Pictures::wanted() && seen.insert(act).second)
                    run(0.35f), picture(act);
            }
            for (auto& enemy : level.LevelEnemys)  // the leaders last that long
                if (!isAllShown && enemy->HP > 400)
                    enemy->curHp = std::max(enemy->curHp, 0.1f * enemy->HP + 340);
            if (isAllShown || (!isAboutToAct() && int(Time::game()) % 8 < 3))
                fighter.play();
            else
                fighter.rest();
            return !level.isInAttackRoom;
        });
        for (const std::string& act : wanted)
            EXPECT_TRUE(shown.contains(act)) << name << " didn't show " << act;
        if (HasFailure()) fmt::print("{}: {}\n", name, fmt::join(shown, ", "));
    }

    static bool isAboutToAct() {
        return std::ranges::any_of(LevelManger::Instance->LevelEnemys, [](auto& enemy) {
            using enum EnemyStateType;
            return enemy->curStateType == Call || enemy->curStateType == MoveToPlayer ||
                   enemy->curStateType == Explosion;
        });
    }

    Fighter fighter;
};

TEST_F(TroopRun, all_troops) {
    clearRoom("bomber", {"Holvaren Call", "Holvaren Attack", "EnemyNew_01 Come", "EnemyNew_01 Attack",
                         "Holvaren MoveToPlayer", "Holvaren Explosion", "hero Hurt"});
    clearRoom("guard", {"EnemyNew_02 Attack", "EnemyNew_02 Skill"});
    fighter.prey = EnemyType::Spider;
    clearRoom("spiders", {"Spider FindTarget", "Spider Spawn", "Spider Call", "SmallSpider Come",
                          "SmallSpider Explosion", "EnemyNew_02 Patrol", "EnemyNew_02 MoveToAttack",
                          "Spider Attack", "Spider Skill"});
}

// The levels in which they are first met, fought through by a hero who is as strong as he should be there.
class TroopLevel : public LevelRun, public testing::WithParamInterface<int> {};

TEST_P(TroopLevel, is_won_by_fighting) {
    DataManager::Instance->savePassChapterI = GetParam() - 1;
    enterLevel(GetParam());
    ASSERT_FALSE(HasFailure());
    Player::Instance->AttackBase *= 6;
    Fighter fighter;
    playUntil("victory", 400, [&] {
        if (isOpen(EnumUIType::GameBoxPanel)) leaveBox();
        if (Player::Instance) Player::Instance->curHp = Player::Instance->HP;
        fighter.play();
        return GameManager::gamestate == GameState::Win;
    });
    fmt::print("level {}: {:.0f} s\n", GetParam(), LevelManger::Instance->curLevelUsedTm);
}
INSTANTIATE_TEST_SUITE_P(Levels, TroopLevel, testing::Values(6, 7), testing::PrintToStringParamName());
