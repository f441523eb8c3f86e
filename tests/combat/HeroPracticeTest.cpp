/*
 * Plays scenes with pressed keys and counted frames, and checks what becomes of each press:
 * whether it acts at once, waits for the end of the present action or is dropped. Each test builds
 * its own Practising from a seed, and the panel, level and hero it uses are reached after that.
 * Most control goes through comesTo, which lets the game run until a state or condition is met and
 * returns false if that does not happen within its limit. Many tests first wait for Move and put
 * the hero at z = -30, away from the enemies, so that blows from others don't disturb the timing.
 * The last test is for pictures and is skipped unless they are wanted.
 */
#include "../Pictures.h"
#include "battle_ui/GamePanel.h"
#include "data/DataManager.h"
#include "enemies/troops/Dog.h"
#include "framework/start/GameManager.h"
#include "level/GameSceneManager.h"
#include "Practising.h"

TEST(HeroPractice, KeysLeadThroughAWholeFight) {
    using enum PlayerStateType;
    // Plays one whole fight and returns its diary, so that runs with equal and different seeds can
    // be compared.
    auto play = [](unsigned seed) {
        Practising player(seed);
        Player& hero = player.hero();
        EXPECT_EQ(hero.stateType, ComeIn);
        EXPECT_TRUE(player.comesTo([&] { return hero.animator->state().is("Move"); }));

        Keys::press("D");
        player.frames(2);  // he answers in the first one, and has moved after the second
        EXPECT_GT(player.z(), 0);
        // D is still held, so the jump goes forward and the run carries on after it until he is
        // past z = 4.
        player.press("W");
        EXPECT_TRUE(player.comesTo([&] { return player.y() > 1.5f; }, 1));
        EXPECT_TRUE(player.comesTo(Move));
        EXPECT_TRUE(player.comesTo([&] { return player.z() > 4; }));
        Keys::release("D");

        float whole = player.enemiesHp();
        bool isWhole = player.comesTo([&] {
            // A tap on every sixth frame keeps the blows coming until CurAttack reaches 3.
            if (Time::frame() % 6 == 0) player.press("J");
            return hero.CurAttack == 3;
        });
        EXPECT_TRUE(isWhole);
        EXPECT_TRUE(player.comesTo(Move));
        // Taken anew after the blows, so that the next loss can be put down to the skill alone.
        float left = player.enemiesHp();
        EXPECT_LT(left, whole);
        player.press("K");
        EXPECT_EQ(hero.stateType, Skill);
        EXPECT_TRUE(player.comesTo([&] { return player.enemiesHp() < left; }, 1));
        EXPECT_TRUE(player.comesTo(Move));

        // He only stands there: they strike until his partner takes over, then until nobody is left; and both
        // get up again.
        EXPECT_TRUE(player.comesTo(Hurt, 10));
        EXPECT_LT(hero.curHp, hero.HP);
        EXPECT_TRUE(player.comesTo([] { return LevelManger::Instance->CurIsUsePet; }, 60));
        EXPECT_GT(hero.curHp, 0);
        EXPECT_EQ(GameManager::gamestate, GameState::GameRun);
        EXPECT_TRUE(player.comesTo(Relive, 90));
        // Asks for the hero again, since the reference above was bound before the partner took
        // over.
        EXPECT_EQ(player.hero().curHp, player.hero().HP);
        EXPECT_TRUE(player.comesTo(Move));
        // A member of a local is not moved by a plain return, so without std::move the diary would
        // be copied.
        return std::move(player.diary);
    };
    auto diary = play(7);
    EXPECT_EQ(play(7), diary);  // the same every time
    // Guards the check above: a diary that stayed empty or took no notice of the seed would pass
    // that one too.
    EXPECT_NE(play(8), diary);
}

TEST(HeroPractice, NoPressIsLostAfterABlow) {
    Practising player(7);
    Player& hero = player.hero();
    player.comesTo(PlayerStateType::Move);
    // Tries each gap from 10 to 31 frames between two presses, so the second one falls into
    // different moments of the first blow and its end. Each time it has to lead to CurAttack 1,
    // the blow after the first.
    for (int wait = 10; wait < 32; ++wait) {
        hero.object().setPosition({0, 0, -30});  // away from everybody
        player.comesTo(PlayerStateType::Move);
        // Time for the round before to run out, so that the next J begins with the first blow
        // again.
        player.frames(60);
        player.press("J");
        player.frames(wait);
        player.press("J");
        EXPECT_TRUE(player.comesTo([&] { return hero.CurAttack == 1; }, 1)) << wait << " frames later";
    }
}

TEST(HeroPractice, FinisherAndPartnerComeAsSoonAsABlowIsOver) {
    using enum PlayerStateType;
    Practising player(7);
    player.comesTo(Move);
    player.hero().object().setPosition({0, 0, -30});
    player.frames(60);
    // The finisher is made ready by hand: the rate is filled and its lock is taken away.
    LevelManger::Instance->CurDodgeRate = 100;
    UIManager::panelGame->obj_QteLock->setActive(false);
    Keys::press("J");  // held: the combo would go on
    player.frames(5);
    player.press("U");
    // The press does not cut the blow off. The finisher follows when the blow is over, and comes
    // before the next one that the held J asks for.
    EXPECT_EQ(player.hero().stateType, Attack);
    EXPECT_TRUE(player.comesTo(FatalSkill, 1));
    Keys::release("J");
    player.comesTo(Move);

    player.press("K");
    player.press("Q");
    // The change to the partner waits in the same way: right after Q it has not happened, though
    // the skill is only just under way.
    EXPECT_FALSE(LevelManger::Instance->CurIsUsePet);
    EXPECT_TRUE(player.comesTo([] { return LevelManger::Instance->CurIsUsePet; }, 2));
}

// Alone, with nothing on cooldown, and free to act.
static void rest(Practising& player) {
    using enum PlayerStateType;
    player.comesTo(Move);
    player.hero().object().setPosition({0, 0, -30});
    // An earlier round may have left him turned to the left, and some checks rely on his looking
    // right.
    player.hero().ChangeRotation(true);
    player.frames(100);
    // Comes last, so that skills used before or during the wait have no cooldown left when the
    // next press comes.
    UIManager::panelGame->RefreshSkillCd();
}

TEST(HeroPractice, WhatIsPressedTooSoonComesAsSoonAsHeCan) {
    using enum PlayerStateType;
    Practising player(7);
    Player& hero = player.hero();
    // One row is played as act, a wait of so many frames, then the keys with one frame after each.
    // For K, 25 and L this means that L is pressed 25 frames into the first skill, and the second
    // skill has to follow without another press.
    struct Case {
        const char* act;
        int frames;  // later comes
        std::vector<const char*> keys;
        std::function<bool()> isDone;
    };
    // CurSkill counts from 0: K brings skill 0 and L brings skill 1.
    auto usesSecond = [&] { return hero.stateType == Skill && hero.CurSkill == 1; };
    auto rolls = [&] { return hero.stateType == RushAttack; };
    // The rows mix actions on purpose. In the one with J followed by J and W, the jump still has
    // to come although a blow was asked for before it.
    for (const Case& one : std::vector<Case>{
             {"K", 25, {"L"}, usesSecond},
             {"K", 25, {"L", "J", "J"}, usesSecond},  // strikes push out nothing
             {"W", 20, {"L"}, usesSecond},
             {"Space", 10, {"W"}, [&] { return hero.stateType == Jump; }},
             {"J", 5, {"J", "W"}, [&] { return hero.stateType == Jump; }},
             {"L", 5, {"K"}, [&] { return hero.stateType == Skill && hero.CurSkill == 0; }},
         }) {
        rest(player);
        player.press(one.act);
        player.frames(one.frames);
        for (const char* key : one.keys) {
            player.press(key);
            player.frames(1);
        }
        EXPECT_TRUE(player.comesTo(one.isDone, 2)) << one.act << " " << one.keys.back();
    }

    // Skills wait beside others, a roll comes before them.
    rest(player);
    // All three are asked for in a row. The roll comes first although it was pressed last, and it
    // must not wipe out the L that is still waiting.
    player.press("K");
    player.press("L");
    player.press("Space");
    EXPECT_TRUE(player.comesTo(rolls, 2));
    EXPECT_TRUE(player.comesTo(usesSecond, 2));

    // A skill whose number is 1 comes. So does a roll in the last moment of its cooldown; before, it was one
    // press too many.
    rest(player);
    player.press("L");
    player.frames(120);
    // A reference, so that the wait below sees the text change; a copy would keep the number it
    // had here.
    const std::string& seconds = UIManager::panelGame->skillButtons.at(1)->textSkillCD->text;
    ASSERT_TRUE(player.comesTo([&] { return seconds == "1"; }, 30));
    player.press("L");
    EXPECT_TRUE(player.comesTo(usesSecond, 3));
    // With 0.4 left on the cooldown the press is kept and the roll follows; with 1 left it is
    // dropped. The wait outlasts both, so a roll that was merely late would be noticed.
    for (bool isLate : {false, true}) {
        rest(player);
        UIManager::panelGame->curRollTime = isLate ? 0.4f : 1;
        player.press("Space");
        EXPECT_EQ(player.comesTo(rolls, 2), isLate);
    }

    // Buttons count like keys; a pause makes him begin anew.
    for (bool isPaused : {false, true}) {
        rest(player);
        player.press("K");
        player.frames(25);
        // Index 1 is the skill of L, so the button asks for the same thing as the key in the rows
        // above.
        UIManager::panelGame->OnClickSkill(1);
        if (isPaused) {
            UIManager::panelGame->PauseGame();
            player.frames(5);
            UIManager::panelGame->OnClickPauseContinue();
        }
        // Both rounds differ only in the pause, so a missing skill in the second one means that
        // the waiting press was forgotten there.
        EXPECT_EQ(player.comesTo(usesSecond, 1), !isPaused);
    }

    // Only a roll that begins takes its time; and whatever is pressed while he gets up counts.
    rest(player);
    hero.SetRelive(true);
    player.press("Space");
    // The press is accepted while he can't roll yet. The cooldown must still be 0 here, or the
    // roll that follows would be refused by its own press.
    EXPECT_EQ(UIManager::panelGame->curRollTime, 0);
    EXPECT_TRUE(player.comesTo(rolls, 2));
}

TEST(HeroPractice, AJumpTooManyIsNoLeapFromWhereHeLands) {
    using enum PlayerStateType;
    Practising player(7);
    rest(player);
    // Three presses, 9 frames apart, are one more than he can use in the air.
    for (int press = 0; press < 3; ++press) {
        player.press("W");
        player.frames(9);
    }
    EXPECT_TRUE(player.comesTo(Move, 2));
    // A jump kept from the third press would begin in these frames, just after the landing.
    player.frames(5);
    EXPECT_EQ(player.hero().stateType, Move);
}

TEST(HeroPractice, AHeldStrikeGoesOnAfterAPause) {
    Practising player(7);
    rest(player);
    Keys::press("J");
    player.frames(5);
    UIManager::panelGame->PauseGame();
    player.frames(5);
    UIManager::panelGame->OnClickPauseContinue();
    // Unlike a press that was waiting, a key that is still down counts after the pause: the blows
    // go on up to CurAttack 3 without a new press.
    EXPECT_TRUE(player.comesTo([&] { return player.hero().CurAttack == 3; }, 2));
}

TEST(HeroPractice, ADirectionCountsAfterABlow) {
    using enum PlayerStateType;
    Practising player(7);
    Player& hero = player.hero();
    rest(player);
    for (const char* key : {"J", "J", "J", "D"}) {  // the last one ends the blows that he was asked for
        player.press(key);
        player.frames(1);
    }
    EXPECT_TRUE(player.comesTo(Move, 1));
    EXPECT_EQ(hero.CurAttack, 0);

    rest(player);
    player.press("J");
    player.press("A");
    // The blow keeps its direction. The turn comes only once it is over, and then in Move, not as
    // part of another blow.
    EXPECT_TRUE(hero.isLookRight);
    EXPECT_TRUE(player.comesTo([&] { return !hero.isLookRight; }, 1));
    EXPECT_EQ(hero.stateType, Move);

    rest(player);
    player.press("J");
    // Here A is down at the moment the skill begins, so he turns at once and the skill goes to the
    // left.
    Keys::press("A");
    player.press("K");
    Keys::release("A");
    EXPECT_EQ(hero.stateType, Skill);
    EXPECT_FALSE(hero.isLookRight);
    player.comesTo(Move);

    // After a skill, too, however long that takes, and also when it turns him there and back itself
    for (const char* name : {"Keldran0", "AnYingFelqua0"}) {
        // From here on the hero is replaced, so the code asks player.hero() each time and no
        // longer uses the reference from above.
        player.hero().object().destroy();
        Template(fmt::format("Heroes/{}", name)).createAt(vec3(0));
        rest(player);
        player.press("L");
        player.press("A");
        EXPECT_TRUE(player.comesTo(Move));
        // Strikes as soon as he is free: the A pressed during the skill has to have turned him
        // before this blow picks its direction.
        player.press("J");
        EXPECT_TRUE(player.comesTo(Attack, 1));
        EXPECT_FALSE(player.hero().isLookRight) << name;
    }
}

// It ends behind him. The direction in which he ran there is done with.
TEST(HeroPractice, AKickLeavesTheHeroFacingWhomHeKicked) {
    using enum PlayerStateType;
    Practising player(7);
    player.comesTo(Move);
    player.hero().object().destroy();
    Template("Heroes/Felqua0").createAt({0, 0, 2});
    player.comesTo(Move);
    player.frames(30);
    // D is held before and into the kick, so there is a direction to the right that could be
    // wrongly applied after it.
    Keys::press("D");
    player.frames(20);
    player.press("I");
    player.frames(20);
    Keys::release("D");
    EXPECT_TRUE(player.comesTo(Move));
    EXPECT_FALSE(player.hero().isLookRight);
    // A remembered D might turn him a few frames late, so the direction is checked a second time.
    player.frames(8);
    EXPECT_FALSE(player.hero().isLookRight);
}

TEST(HeroPractice, ALandingHardlyStopsARun) {
    Practising player(7);
    Player& hero = player.hero();
    player.comesTo(PlayerStateType::Move);
    hero.object().setPosition({0, 0, -30});
    Keys::press("D");
    // A run-up, so that the frames in which he gets going are not counted as standing still.
    player.frames(20);
    player.press("W");
    int still = 0;
    for (int i = 0; i < 90; ++i) {
        float before = player.z();
        player.frames(1);
        // Adds 1 for each frame in which he gains less than 0.01. The 90 frames cover the jump,
        // the landing and the run after it, and no more than 3 of them may be that slow.
        still += player.z() - before < 0.01f;
    }
    EXPECT_EQ(hero.stateType, PlayerStateType::Move);
    EXPECT_LE(still, 3);
}

// Whatever he presses and whoever seizes him, he is soon free to act again.
TEST(HeroPractice, NobodyHangsWhateverIsPressed) {
    // J stands here three times, so about 3 of 13 presses are strikes.
    constexpr std::string_view keys[] = {"A", "D", "J", "J", "J", "W", "K", "L", "I", "U", "Q", "1", "Space"};
    for (unsigned seed : {3u, 4u}) {
        Practising player(seed);
        player.comesTo(PlayerStateType::Move);
        // The keys are drawn from a generator with the same seed as the fight, so a failure can be
        // played again from the seed in its message.
        SideRandom random{seed};
        // Gives a whole number from 0 to most - 1, as long as next stays below 1; the index into
        // keys depends on that.
        auto below = [&](size_t most) { return size_t(random.next() * float(most)); };
        for (int bout = 0; bout < 6; ++bout) {
            // Even bouts are played at z = 0, odd ones at 34.
            player.hero().object().setPosition({0, 0, bout % 2 ? 34 : 0});  // where others wait
            LevelManger::Instance->CurDodgeRate = 100;
            for (int press = 0; press < 120; ++press) {
                std::string_view key = keys[below(std::size(keys))];
                Keys::press(key);
                player.frames(1 + int(below(9)));
                // About half of the keys stay down, so that later presses overlap with held ones.
                if (below(2)) Keys::release(key);
            }
            // All keys have to be up before the check, or a held J or D would go on driving him.
            for (std::string_view key : keys)
                Keys::release(key);
            // Move alone is not enough: he can be in that state without being allowed to move, so
            // beMove is asked as well.
            EXPECT_TRUE(player.comesTo(
                [&] { return player.hero().stateType == PlayerStateType::Move && player.hero().beMove; }, 15))
                << "seed " << seed << ", bout " << bout << ", state " << int(player.hero().stateType)
                << ", held by " << int(player.hero().curSpecialType);
        }
    }
}

// Two short presses spend energy, a long one and two to both sides don't.
TEST(HeroPractice, ADoubleTapTakesEnergy) {
    Practising player(7);
    player.comesTo([&] { return player.hero().animator->state().is("Move"); });
    player.hero().object().setPosition({0, 0, -30});
    auto energy = [&] { return UIManager::panelGame->imgEnergyBar->value; };
    // Holds the key for the given frames and leaves 4 frames after it, short enough for two taps
    // to count as a pair.
    auto tap = [&](const char* key, int held) {
        Keys::press(key);
        player.frames(held);
        Keys::release(key);
        player.frames(4);
    };
    float full = energy();
    // None of these may pair up: the first D is held too long for the second, and the A is on the
    // other side.
    tap("D", 30);
    tap("D", 4);
    tap("A", 4);
    // Parts the taps before from those after, so that the last two D stand alone as the pair that
    // costs energy.
    player.frames(60);
    EXPECT_EQ(energy(), full);
    tap("D", 4);
    tap("D", 4);
    EXPECT_LT(energy(), full);
}

// Its own camera, the dark, slow time, and a hero who is too quick to be seen.
TEST(HeroPractice, AFinisherThatIsCutShortLeavesNothing) {
    constexpr int quickest = 2;
    Practising player(7);
    player.comesTo(PlayerStateType::Move);
    // Has to be set before the hero is made below, so that he comes with the stars his finisher
    // needs.
    DataManager::Instance->_savePlayers[quickest].stageI = Player::starsForFinisher;
    auto isShown = [](const char* name) { return bool(World::find(name)); };
    // Cuts the finisher at four moments. At 10 and 30 frames its lens is there, at 60 and 95 it is
    // gone already, so the cleaning up is tried in both situations.
    for (int frames : {10, 30, 60, 95}) {
        player.hero().object().destroy();
        DataManager::Instance->curPlayerI = quickest;
        GameSceneManager::Instance->InstatiateRole(quickest);
        player.comesTo(PlayerStateType::Move);
        LevelManger::Instance->CurDodgeRate = 100;
        player.hero().SetFatalSkill();
        player.frames(frames);
        EXPECT_EQ(player.hero().stateType, PlayerStateType::FatalSkill);
        EXPECT_EQ(isShown("lens"), frames == 10 || frames == 30);
        // Forces him out of the finisher from outside, so its usual end is not reached; the 40
        // frames leave time to put things back.
        player.hero().SetAnimation(PlayerStateType::Move);
        player.frames(40);
        EXPECT_TRUE(isShown("Main Camera")) << frames;
        EXPECT_FALSE(isShown("lens") || isShown("BlackCamera")) << frames;
        EXPECT_TRUE(player.hero().bodyObjs[0]->active()) << frames;
        EXPECT_EQ(Time::scale(), 1) << frames;
    }
}

TEST(HeroPractice, ABossWhoComesDuringAFinisherIsSeenWithoutControls) {
    Practising player(7);
    player.comesTo(PlayerStateType::Move);
    LevelManger::Instance->CurDodgeRate = 100;
    player.hero().SetFatalSkill();
    // The boss has to appear while the finisher still runs, because both of them hide the
    // controls.
    player.frames(60);
    Ref<Enemy> boss = Template("Prefab/Bosses/HolvarenBoss").createAt({0, 0, 8})->get<Enemy>();
    boss->SpawnInit({});
    EXPECT_TRUE(player.comesTo(PlayerStateType::Move));
    player.frames(2);
    const Ref<Object> controls = UIManager::panelGame->AllUI.front();
    EXPECT_TRUE(boss->comeCamera->active());
    // The finisher has ended, but the boss's camera is still on, so its end must not bring the
    // controls back. They return when that camera goes off.
    EXPECT_FALSE(controls->active());
    EXPECT_TRUE(player.comesTo([&] { return !boss->comeCamera->active(); }));
    EXPECT_TRUE(controls->active());
}

// What each hero's third skill looks like, what seizes him, and his half of a boss's end: for their pictures.
TEST(HeroPractice, ThirdSkillsAndGrabsInPictures) {
    if (!Pictures::wanted()) GTEST_SKIP() << "only for pictures";
    Practising player(7);
    player.comesTo(PlayerStateType::Move);
    // Lets the given frames pass before each picture and numbers them from 0: 9 pictures 12 frames
    // apart cover 108 frames.
    auto shoot = [&](const std::string& name, int pictures, int frames) {
        for (int shot = 0; shot < pictures; ++shot) {
            player.frames(frames);
            picture(fmt::format("{}_{}", name, shot));
        }
    };
    auto clear = [&](float z) {
        // Goes through a copy, so the loop holds even if switching an enemy off changes the list.
        for (auto& enemy : std::vector(LevelManger::Instance->LevelEnemys))
            enemy->object().setActive(false);
        player.hero().object().setPosition({0, 0, z});
        player.frames(30);
    };
    const char* names[] = {"Keldran", "Morwick", "Felqua", "AnYingFelqua", "GoldKeldran"};
    for (int hero = 0; hero < 5; ++hero) {
        // Number and stars are set before the hero is made, as he is built from them.
        DataManager::Instance->curPlayerI = hero;
        DataManager::Instance->_savePlayers[size_t(hero)].stageI = 3;
        clear(-30);
        player.hero().object().destroy();
        GameSceneManager::Instance->InstatiateRole(hero);
        player.comesTo(PlayerStateType::Move);
        clear(7);
        player.frames(200);
        // Keeps blows from breaking into the skill while its pictures are taken.
        player.hero().isInvincible = true;
        player.hero().wuDiTime = 100;
        UIManager::panelGame->RefreshSkillCd();
        player.comesTo(PlayerStateType::Move);
        player.hero().ChangeRotation(true);
        player.press("I");
        shoot(fmt::format("third_{}", names[hero]), 9, 12);
        player.comesTo(PlayerStateType::Move);
        LevelManger::Instance->CurDodgeRate = 100;
        player.frames(60);
        // Only the hero with index 1, Morwick, has his finisher pictured as well.
        if (hero != 1) continue;
        player.press("U");
        player.frames(60);
        shoot("finisher_Morwick", 4, 8);
        player.comesTo(PlayerStateType::Move);
    }

    struct Grab {
        const char* name;
        float z;
        std::function<bool()> comes;
    };
    for (auto& [name, z, comes] : std::vector<Grab>{
             {"stun", 24, [&] { return player.hero().stateType == PlayerStateType::Stun; }},
             {"freeze", 36, [&] { return player.hero().curSpecialType == SpecialType::Ice; }},
             {"pull", 44, [&] { return player.hero().stateType == PlayerStateType::WindAttract; }}}) {
        clear(z);
        // Takes back the protection from above. The huge hit points let him outlast the wait, and
        // a DodgeRate of 0 keeps him from dodging the grab.
        player.hero().wuDiTime = 0;
        player.hero().curHp = player.hero().HP = 1e6f;
        player.hero().DodgeRate = 0;
        EXPECT_TRUE(player.comesTo(comes, 60)) << name;
        shoot(fmt::format("grab_{}", name), 4, 12);
        player.comesTo(PlayerStateType::Move);
    }

    clear(-30);
    player.frames(600);  // the camera has a long way
    Object& dog = World::createInactive("dog");
    // Switched off, so the dog does nothing by itself and only serves as the object that the
    // attack below names.
    dog.add<Dog>().setEnabled(false);
    auto bite = std::make_shared<SpecialAttack>();
    bite->type = SpecialType::BeBitten;
    bite->continueTm = 3;
    bite->maxClickNum = 99;
    bite->specialObj = dog;
    dog.setPosition(player.hero().object().position());
    dog.setActive(true);
    player.hero().ReceiveAttack(AttackParam(), bite);
    shoot("grab_bite", 4, 7);
    player.comesTo(PlayerStateType::Move);

    // An ordinary enemy, enlarged and given 3500 hit points, plays the boss. At -27 he stands 3
    // before the hero at -30, which matches qtePosWithPlayer.
    Ref<Enemy> boss = Template("Prefab/Enemies/EnemyMelee").createAt({0, 0, -27})->get<Enemy>();
    boss->object().setLocalScale(vec3(2.4f));
    boss->HP = boss->curHp = 3500;
    boss->qtePosWithPlayer = {0, 0, 3};
    GamePanel& panel = *UIManager::panelGame;
    panel.BossAlarm();
    shoot("boss_alarm", 3, 20);
    panel.BossName(EnemyType::Quellox, 0.3f, 2);
    shoot("boss_name", 3, 25);
    player.frames(120);
    for (float left : {3500.f, 2600.f, 900.f, 120.f}) {
        // The value is given on each of 20 frames, so the bar has time to settle before its
        // picture.
        for (int i = 0; i < 20; ++i) {
            panel.UpdateMonsterHp(true, left, 3500, EnemyType::Quellox);
            player.frames(1);
        }
        picture(fmt::format("boss_bar_{}", int(left)));
    }
    panel.UpdateMonsterHp(false, 0, 3500, EnemyType::Quellox);
    // The boss has to be named before the start, as the scene is played with him.
    player.hero().SetQTEBoss(boss);
    player.hero().SetQTEStart(true);
    shoot("qte", 8, 14);
    player.hero().SetQTEStart(false);
    // Starts right after the scene is ended, so that the 84 frames show the way back.
    shoot("qte_end", 6, 14);
}
