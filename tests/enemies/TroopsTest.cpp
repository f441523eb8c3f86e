#include "../level/LevelRun.h"
#include "enemies/Dog.h"
#include "enemies/troops/DefenseEnemy.h"
#include "engine/core/Random.h"
#include "level/CameraManager.h"
#include "level/GameSceneManager.h"
#include "pets/Pet.h"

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
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (Ref<DefenseEnemy> bearer = enemy->object().get<DefenseEnemy>(); bearer && bearer->defenseObj)
                if (bearer->curDefenseLife < float(bearer->shieldValue))
                    shown.insert("Olverast's shield struck");
        float hero = Player::Instance->object().position().z;
        int before = 0, behind = 0;
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (enemy->enemyType == EnemyType::Vintrel && enemy->curStateType == EnemyStateType::Skill)
                ++(enemy->object().position().z > hero ? before : behind);
        if (before == 2 && behind == 2) shown.insert("Vintrel on both sides");
        shown.insert(fmt::format("hero {}", enumName(Player::Instance->stateType)));
    }

    using Acts = std::vector<std::string>;

    // Until the room is open again. He only looks on until they have shown the first, and spares the leaders
    // until they have shown the others, too.
    void clearRoom(const std::string& name, const Acts& unprovoked, const Acts& provoked = {}) {
        LevelManger& level = *LevelManger::Instance;
        playUntil(name, 30, [&] {
            fighter.play();
            return level.isInAttackRoom && !level.LevelEnemys.empty();
        });
        if (HasFatalFailure()) return;
        playUntil(name + "'s end", 240, [&] {
            Player::Instance->curHp = Player::Instance->HP;
            look();
            bool isQuiet = !areShown(unprovoked), isPatient = isQuiet || !areShown(provoked);
            for (auto& enemy : level.LevelEnemys)
                if (isPatient && enemy->HP > 400)
                    enemy->curHp = std::max(enemy->curHp, 0.1f * enemy->HP + 340);
            if (isQuiet || (isPatient && isAboutToAct()))
                fighter.rest();
            else
                fighter.play();
            return !level.isInAttackRoom;
        });
        EXPECT_TRUE(areShown(unprovoked) && areShown(provoked))
            << name << " showed only " << fmt::format("{}", fmt::join(shown, ", "));
    }

    bool areShown(const Acts& acts) {
        bool areAll = true;
        for (const std::string& act : acts) {
            if (!shown.contains(act))
                areAll = false;
            else if (Pictures::wanted() && taken.insert(act).second)
                run(0.35f), picture(act);
        }
        return areAll;
    }

    static bool isAboutToAct() {
        return std::ranges::any_of(LevelManger::Instance->LevelEnemys, [](auto& enemy) {
            using enum EnemyStateType;
            return enemy->curStateType == Call || enemy->curStateType == MoveToPlayer ||
                   enemy->curStateType == Explosion;
        });
    }

    Fighter fighter;
    std::set<std::string> taken;  // pictures
};

TEST_F(TroopRun, all_troops) {
    clearRoom("bomber",
              {"Holvaren Call", "Holvaren Attack", "EnemyNew_01 Come", "EnemyNew_01 Attack", "hero Hurt"},
              {"Holvaren MoveToPlayer", "Holvaren Explosion"});
    clearRoom("guard", {"EnemyNew_02 Attack", "EnemyNew_02 Skill"});
    fighter.prey = EnemyType::Spider;
    clearRoom("spiders",
              {"Spider FindTarget", "Spider Spawn", "Spider Call", "SmallSpider Come",
               "SmallSpider Explosion", "EnemyNew_02 Patrol"},
              {"EnemyNew_02 MoveToAttack", "Spider Attack", "Spider Skill"});
    clearRoom("dogs",
              {"Tyrvane Attack", "Tyrvane Skill", "Tyrvane FindTarget", "Tyrvane Bite", "hero BeBitten"});
    clearRoom("hidden dog",
              {"Sablethorn SneakWalk", "Sablethorn Attack", "hero Adsorption", "Sablethorn Bite"});
    fighter.prey = EnemyType::Olverast;
    clearRoom("shield bearer",
              {"Olverast FindTarget", "Olverast DefenseState", "Olverast Attack", "Tamberic Attack"},
              {"Olverast's shield struck", "Olverast Hurt"});
    clearRoom("burrowers", {"Vintrel DownWalk", "Vintrel on both sides", "Vintrel Attack"});
}

// What a bite ends with, whoever ends it: he is free, nobody asks for taps any more, and the camera follows
// him.
TEST_F(TroopRun, dog_bite) {
    Player& hero = *Player::Instance;
    hero.object().setPosition(hero.object().position() + vec3(0, 0, 9));  // before the first room
    Ref<Dog> dog =
        Template("Prefab/Enemies/RedDog").createAt(hero.object().position() + vec3(0, 0, 5))->get<Dog>();
    EnemyClass leader;
    leader.isElite = true;
    dog->SpawnInit(leader);
    auto lives = [&] {
        hero.curHp = hero.HP;
        dog->curHp = dog->HP;
    };
    auto isBitten = [&](const char* name, EnemyStateType end, float seconds, auto act) {
        playUntil("a bite", 60, [&] {
            lives();
            fighter.rest();
            return dog->curStateType == EnemyStateType::Bite;
        });
        if (HasFatalFailure()) return;
        run(0.1f);
        EXPECT_EQ(hero.stateType, PlayerStateType::BeBitten);
        EXPECT_TRUE(World::find("objStruggleTip"));
        int frames = 0;
        playUntil(name, seconds, [&] {
            if (++frames == 25) picture(fmt::format("bite {}", name));
            lives();
            act();
            return dog->curStateType != EnemyStateType::Bite;
        });
        EXPECT_EQ(enumName(dog->curStateType), enumName(end)) << name;
        run(0.25f);
        picture(fmt::format("end {}", name));
        playUntil("his freedom", 2, [&] { return hero.stateType != PlayerStateType::BeBitten; });
        EXPECT_FALSE(World::find("objStruggleTip"));
    };
    using enum EnemyStateType;
    isBitten("by taps", BiteHurt, 5, [&] { fighter.strike(); });
    isBitten("in time", BiteOver, 9, [&] { fighter.rest(); });
    isBitten("by his pet", Hurt, 6, [&] {
        if (GameSceneManager::Instance->listGamePet.empty()) GameSceneManager::Instance->InstatiatePet(0);
    });

    Keys::press("D");
    run(1);
    float apart = std::abs(CameraManager::Instance->object().position().z - hero.object().position().z);
    EXPECT_LT(apart, 6);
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
        if (Player::Instance) Player::Instance->curHp = Player::Instance->HP;
        fighter.play();
        return GameManager::gamestate == GameState::Win;
    });
    fmt::print("level {}: {:.0f} s\n", GetParam(), LevelManger::Instance->curLevelUsedTm);
}
INSTANTIATE_TEST_SUITE_P(Levels, TroopLevel, testing::Values(2, 6, 7, 8, 21),
                         testing::PrintToStringParamName());
