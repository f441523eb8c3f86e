/*
 * Plays the desert level, number 10, from start to win or crash through simulated keys, and
 * measures sled, hero and camera on the way. The Ride fixture brings the level to the moment the
 * sled may move, gives the hero a huge life and notes the obstacles of the road sorted by z. Tests
 * either call drive() in each step, which reads that list and holds or releases keys, or place the
 * sled with moveTo() and press the keys themselves. The list is filled once, so it holds only for
 * the road that the fixture loaded.
 */
#include "battle_ui/Damage.h"
#include "config/ConstData.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Group.h"
#include "level/camera/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/road/Vehicle.h"
#include "LevelRun.h"
#include "pets/Pet.h"

// The ride through the desert.
class Ride : public LevelRun {
protected:
    Ride() {
        DataManager::Instance->savePassChapterI = 9;
        startLevel(10);
        // followStory() runs in each step of the wait, so story screens are dealt with on the way;
        // the ride counts as begun only when none is left, the hero stands and the sled may move.
        playUntil("the start", 30, [] {
            return !followStory() && Player::Instance &&
                   Player::Instance->stateType == PlayerStateType::Stand && Vehicle::Instance &&
                   Vehicle::Instance->isCanMove;
        });
        Player& hero = *Player::Instance;
        hero.HP = hero.curHp = 1e6;
        // The kinds are string literals, so the views kept in the list stay valid. A part whose
        // name starts with none of the four is ignored.
        for (Object* part : World::find("road")->children())
            for (std::string_view kind : {"low", "high", "bridge", "leap"})
                if (part->name().starts_with(kind)) ahead.emplace_back(part->position().z, kind);
        std::ranges::sort(ahead);
    }
    // Jumps onto bridges and over low saws, and ducks under high ones.
    void drive() {
        Keys::press("J");
        const float z = Player::Instance->object().position().z;
        // A part stays the next one until he is more than 1 past it: with a high saw at 100 he
        // ducks from just after 96 until 101.
        auto next = std::ranges::find_if(ahead, [z](auto& part) { return part.first > z - 1; });
        // With nothing left ahead the distance is 1000, which lies outside all windows below, so
        // both keys are released.
        const float way = next == ahead.end() ? 1000 : next->first - z;
        const bool isHigh = next != ahead.end() && next->second == "high";
        (isHigh && way < 4 ? Keys::press : Keys::release)("S");
        const bool isLeap = next != ahead.end() && next->second == "leap";
        // A leap needs the earlier press, 8 to 9 before it. For a low saw or a bridge at 100, W is
        // held between 96.5 and 98 and then released, so the next obstacle gets a fresh press.
        const bool jumps = isLeap ? way > 8 && way < 9 : !isHigh && way > 2 && way < 3.5f;
        (jumps ? Keys::press : Keys::release)("W");
    }
    // Sled and view go on from there.
    static void moveTo(float z) {
        // Both are shifted by the same vector along z, so the view keeps its distance to the sled.
        // The hero himself is not moved here.
        const vec3 way(0, 0, z - Vehicle::Instance->object().position().z);
        for (Object* part : {&Vehicle::Instance->object(), &*CameraManager::Instance->ShootTypeTarget})
            part->setPosition(part->position() + way);
        run(0.05f);  // he stands on it again
    }
    std::vector<std::pair<float, std::string_view>> ahead;  // what is in the way, and where
};

TEST_F(Ride, ride_won) {
    const float health = Player::Instance->curHp;
    std::set<PlayerStateType> seen;
    // Each starts at the value that lets a test pass if nothing worse is measured: 0 for the
    // largest gaps, 1 for the smallest alpha.
    float nextPicture = 3, tm = 0, fromRoad = 0, fromSeat = 0, faintest = 1;
    const Vehicle& sled = *Vehicle::Instance;
    const Group& button = *World::find("btnAttack")->getUpward<Group>();
    // The pet has to be his before key 1 can call it; the list checked below shows that it came.
    DataManager::Instance->_savePets[0].isHave = true;
    pressKey("1");
    ASSERT_FALSE(GameSceneManager::Instance->listGamePet.empty());
    playUntil("the end of the road", 150, [&] {
        drive();
        // Over hills, too, the wagons lie on the road, and his pet sits on the first one
        for (const Ref<Object>& seat : sled.seats) {
            // The ray starts 2 above the seat and is 5 long, so it finds road down to 3 below the
            // seat.
            const RayHit road =
                Physics::ray(seat->position() + vec3(0, 2, 0), {0, -1, 0}, 5, ConstData::GroundLayerMask);
            // Above a chasm there is no hit, and while the sled is out of control it need not
            // follow the road, so neither case counts.
            if (road && !sled.isDiscontrol)
                fromRoad = std::max(fromRoad, std::abs(seat->position().y - sled.height - road.point.y));
        }
        for (const Ref<Pet>& pet : GameSceneManager::Instance->listGamePet)
            fromSeat = std::max(fromSeat, std::abs(pet->object().position().y - sled.seats[0]->position().y));
        if (sled.isDiscontrol) faintest = std::min(faintest, button.alpha);
        seen.insert(Player::Instance->stateType);
        // The time advances even when no pictures are wanted. They are due after 3, 7, 11 seconds
        // and so on, and the name takes the whole seconds, as in ride03.
        if ((tm += Time::gameStep()) > nextPicture && Pictures::wanted()) {
            nextPicture += 4;
            picture(fmt::format("ride{:02}", int(tm)));
        }
        // A defeat ends the wait as well, so the state has to be compared with Win afterwards.
        return GameManager::gamestate != GameState::GameRun;
    });
    using enum PlayerStateType;
    EXPECT_EQ(GameManager::gamestate, GameState::Win);
    for (PlayerStateType pose : {Stand, Shoot, Down, DownShoot, RaceRun, RunShoot, Jump, JumpShoot})
        EXPECT_TRUE(seen.contains(pose)) << enumName(pose);
    EXPECT_LT(fromRoad, 0.1f);
    EXPECT_LT(fromSeat, 0.1f);
    EXPECT_EQ(faintest, 1) << "over a chasm it covers nothing";
    // Shots take next to nothing of so much life, but after one right before a saw he may jump too late.
    constexpr float saw = 0.06f;
    // The fixture gave him 1000000, so he must keep more than 940000 - 20000 = 920000.
    EXPECT_GT(Player::Instance->curHp, health * (1 - saw) - 20000);
}

TEST_F(Ride, a_hit_only_delays_a_jump) {
    const Player& hero = *Player::Instance;
    // The key goes down and up within a single frame while he is hurt. A jump after that can only
    // come from a press that was remembered.
    Player::Instance->ReceiveAttack(Strike::plain(1));
    Keys::press("W");
    Frame::step();
    Keys::release("W");
    EXPECT_EQ(hero.stateType, PlayerStateType::Hurt);
    playUntil("the jump", 0.5f, [&] { return hero.stateType == PlayerStateType::Jump; });
}

TEST_F(Ride, nobody_dodges_a_saw_by_luck) {
    Player& hero = *Player::Instance;
    // Even with the highest rate of dodging the saw must cost him more than 5 percent of his life.
    // No key is pressed, so he rides straight into it.
    hero.DodgeRate = 1;
    const Object& saw = *World::find("low0");
    playUntil("the saw", 30, [&] { return hero.object().position().z > saw.position().z + 1; });
    EXPECT_LT(hero.curHp, hero.HP * 0.95f);
}

// As a leap throws one that was steered to the right.
TEST_F(Ride, a_sled_thrown_out_of_the_picture_comes_back) {
    Object& sled = Vehicle::Instance->object();
    // Going by the checks below, CheckIsOutOfCamera is true while the sled is in view, in spite of
    // its name.
    auto isInPicture = [&] { return CameraManager::Instance->CheckIsOutOfCamera(sled); };
    sled.setPosition(sled.position() + vec3(0, 0, 15));
    run(0.1f);
    EXPECT_FALSE(isInPicture());
    run(4);
    EXPECT_TRUE(isInPicture());
}

TEST_F(Ride, two_jumps_from_a_bridge_end_in_the_picture) {
    moveTo(World::find("bridge0")->position().z + 3);
    const Player& hero = *Player::Instance;
    // moveTo() leaves the hero behind, so he is put on the sled's new place by hand.
    Player::Instance->object().setPosition(Vehicle::Instance->getPlayerPoint());
    playUntil("the bridge", 1, [&] { return hero.stateType == PlayerStateType::RaceRun; });
    for (int jump = 0; jump < 2; ++jump) {
        pressKey("W");
        // The second press comes 0.2 seconds after the first, while he is still in the air.
        run(0.2f);
    }
    playUntil("the second jump", 1, [&] { return hero.jumpCount == 2; });
    float highest = 0;
    // Follows the top of his head until jumpCount is back at 0, that is, until he has landed.
    // Screen y grows upwards here, so the largest value is the highest point.
    playUntil("the ground", 2, [&] {
        const vec3 head = hero.object().position() + vec3(0, hero.characterControllerHeight, 0);
        highest = std::max(highest, Camera::main()->toScreen(head).y);
        return hero.jumpCount == 0;
    });
    EXPECT_LE(highest, float(Screen::size().y));
}

// The sled rolls back meanwhile, and gives a run-up: first to his partner, then to the one who is revived.
TEST_F(Ride, who_gets_up_right_before_a_gap_can_still_jump) {
    const Vehicle& sled = *Vehicle::Instance;
    DataManager::Instance->curPlayerArray[1] = 1;
    auto nextPart = ahead.begin();
    for (bool isRevived : {false, true}) {
        SCOPED_TRACE(isRevived);
        // The search goes on behind the leap of the round before, so each round has its own gap
        // and the road needs two of them.
        const auto leap =
            std::ranges::find(nextPart, ahead.end(), "leap", &std::pair<float, std::string_view>::second);
        nextPart = leap + 1;
        // Only 3 before the gap, much nearer than the 8 to 9 at which drive() jumps.
        moveTo(leap->first - 3);
        // Keeps the fallen hero for comparison, since Instance changes to the partner.
        const Ref<Player> lost = Player::Instance;
        Player::Instance->curHp = 0;
        // In the first round the partner takes over. In the second nobody is left to replace him,
        // so the offer to revive appears.
        if (isRevived) {
            playUntil("the offer to get up", 10, [] { return UIManager::panelGame->tfRevive->active(); });
            UIManager::panelGame->OnClickRevive();
        } else {
            playUntil("his partner", 1, [&] { return Player::Instance != lost; });
        }
        playUntil("his feet", 3, [] { return Player::Instance->stateType == PlayerStateType::Stand; });
        constexpr float reaction = 0.3f;
        run(reaction);
        Keys::press("W");
        run(3);
        Keys::release("W");
        // A crash stops the test here, as the second round needs a sled that still runs.
        ASSERT_FALSE(sled.isWillDead);
        EXPECT_GT(sled.object().position().z, leap->first + 9);
    }
}

// He never jumps, nor shoots: who is left behind dies without a number.
TEST_F(Ride, ride_lost) {
    bool isNumberShown = false;
    playUntil("the crash", 60, [&] {
        // Looked up in every step, because a number might be gone again by the time of the crash.
        isNumberShown |= !World::all<Damage>().empty();
        return Vehicle::Instance->isWillDead;
    });
    EXPECT_GT(LevelManger::Instance->curLevelEnemyKillCnt, 0);
    EXPECT_FALSE(isNumberShown);
    run(0.3f);
    picture("crash");
    waitFor(EnumUIType::PanelFailure_New);
    EXPECT_EQ(GameManager::gamestate, GameState::Failed);

    // He tries again, and knows the story.
    playUntil("the offer after a defeat", 10, [] { return isOpen(EnumUIType::PanelGift); });
    followStory();
    leaveResult();
    // Forgets the stories of the first start, so that the check at the end sees those of the
    // second alone.
    followed.clear();
    startLevel(10);
    playUntil("the second start", 30, [] {
        return !followStory() && Player::Instance && Player::Instance->stateType == PlayerStateType::Stand;
    });
    EXPECT_THAT(followed,
                testing::Not(testing::AnyOf(testing::Contains("opening"), testing::Contains("dialog"))));
}
