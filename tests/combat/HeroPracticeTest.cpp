#include <gmock/gmock.h>

#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "engine/content/Scenes.h"
#include "engine/core/Random.h"
#include "engine/Frame.h"
#include "engine/input/Keys.h"
#include "level/LevelManger.h"

namespace {

// One who tries the practice scene with the keyboard, and everything that happened to his hero.
class Practising {
public:
    explicit Practising(unsigned seed) {
        Scenes::reset();
        World::reset();
        Time::reset();
        Random::seed(seed);
        Scenes::load("Practice");
        comesTo([] { return bool(Player::Instance); });
    }
    ~Practising() {
        Keys::reset();
        Scenes::reset();
        World::reset();
    }

    std::vector<std::string> diary;  // a line a frame

    Player& hero() const { return *Player::Instance; }
    float z() const { return hero().object().position().z; }
    float y() const { return hero().object().position().y; }
    static float enemiesHp() {
        float sum = 0;
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            sum += enemy->curHp;
        return sum;
    }

    void frames(int count) {
        for (int i = 0; i < count; ++i) {
            Frame::step();
            if (!Player::Instance) continue;
            diary.push_back(fmt::format("{} {} {} {} {}", hero().animator->state().name, z(), y(),
                                        hero().curHp, enemiesHp()));
        }
    }
    void press(const char* key) {
        Keys::press(key);
        frames(1);
        Keys::release(key);
    }
    // False when it doesn't come to that in time.
    template <class Test>
    bool comesTo(Test test, int mostSeconds = 5) {
        for (int i = 0; i < mostSeconds * 60 && !test(); ++i)
            frames(1);
        return test();
    }
    bool comesTo(PlayerStateType state, int mostSeconds = 5) {
        return comesTo([&] { return hero().stateType == state; }, mostSeconds);
    }
};

}  // namespace

TEST(HeroPractice, KeysLeadThroughAWholeFight) {
    using enum PlayerStateType;
    auto play = [](unsigned seed) {
        Practising player(seed);
        Player& hero = player.hero();
        EXPECT_EQ(hero.stateType, ComeIn);
        EXPECT_TRUE(player.comesTo([&] { return hero.animator->state().is("Move"); }));

        Keys::press("D");
        player.frames(2);  // he answers in the first one, and has moved after the second
        EXPECT_GT(player.z(), 0);
        player.press("W");
        EXPECT_TRUE(player.comesTo([&] { return player.y() > 1.5f; }, 1));
        EXPECT_TRUE(player.comesTo(Move));
        EXPECT_TRUE(player.comesTo([&] { return player.z() > 4; }));
        Keys::release("D");

        float whole = player.enemiesHp();
        bool isWhole = player.comesTo([&] {
            if (Time::frame() % 6 == 0) player.press("J");
            return hero.CurAttack == 3;
        });
        EXPECT_TRUE(isWhole);
        EXPECT_TRUE(player.comesTo(Move));
        float left = player.enemiesHp();
        EXPECT_LT(left, whole);
        player.press("K");
        EXPECT_EQ(hero.stateType, Skill);
        EXPECT_TRUE(player.comesTo([&] { return player.enemiesHp() < left; }, 1));
        EXPECT_TRUE(player.comesTo(Move));

        // He only stands there: they strike until he falls, and he gets up again.
        EXPECT_TRUE(player.comesTo(Hurt, 10));
        EXPECT_LT(hero.curHp, hero.HP);
        EXPECT_TRUE(player.comesTo(Dead, 60));
        EXPECT_TRUE(player.comesTo(Relive));
        EXPECT_EQ(hero.curHp, hero.HP);
        EXPECT_TRUE(player.comesTo(Move));
        return std::move(player.diary);
    };
    auto diary = play(7);
    EXPECT_EQ(play(7), diary);  // the same every time
    EXPECT_NE(play(8), diary);
}

TEST(HeroPractice, NoPressIsLostAfterABlow) {
    Practising player(7);
    Player& hero = player.hero();
    player.comesTo(PlayerStateType::Move);
    for (int wait = 10; wait < 32; ++wait) {
        hero.object().setPosition({0, 0, -30});  // away from everybody
        player.comesTo(PlayerStateType::Move);
        player.frames(60);
        player.press("J");
        player.frames(wait);
        player.press("J");
        EXPECT_TRUE(player.comesTo([&] { return hero.CurAttack == 1; }, 1)) << wait << " frames later";
    }
}

TEST(HeroPractice, ALandingHardlyStopsARun) {
    Practising player(7);
    Player& hero = player.hero();
    player.comesTo(PlayerStateType::Move);
    hero.object().setPosition({0, 0, -30});
    Keys::press("D");
    player.frames(20);
    player.press("W");
    int still = 0;
    for (int i = 0; i < 90; ++i) {
        float before = player.z();
        player.frames(1);
        still += player.z() - before < 0.01f;
    }
    EXPECT_EQ(hero.stateType, PlayerStateType::Move);
    EXPECT_LE(still, 3);
}
