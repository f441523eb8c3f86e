/*
 * Puts a hero on short roads made of template parts and checks what their mechanisms do to him, to
 * enemies and to the camera. A test loads its road first, then takes references from singletons
 * such as Player::Instance and LevelManger::Instance, and moves the hero by setPosition or by keys
 * that stay down until released. The conditions given to playUntil are asked again and again, and
 * many also act: they steer, refill hit points or answer a switch. A change of heroes replaces
 * Player::Instance, so a reference taken before it still means the earlier hero.
 */
#include "combat/PlayerManager.h"
#include "enemies/EnemyClass.h"
#include "engine/draw/Nearer.h"
#include "level/camera/CameraManager.h"
#include "level/road/DynamicBuilding.h"
#include "level/road/LevelTriggers.h"
#include "level/road/Organ.h"
#include "level/road/PathBase.h"
#include "level/road/Vehicle.h"
#include "LevelRun.h"
#include "pets/PetSkill.h"

// The road with one of each mechanism, from its start to its end.
TEST_F(RoadRun, all_mechanisms) {
    practise("PracticeWorld");
    // One Fighter serves the whole road, as he remembers which half of the pad he holds. A new one
    // at each look would press again without letting go of the old half.
    Fighter fighter;
    // Views are enough, as the names put in are string literals and outlive the pairs that carry
    // them.
    std::set<std::string_view> shown;
    float lastZ = 0;
    playUntil("the end of the road", 200, [&] {
        fighter.play();
        const Player& hero = *Player::Instance;
        // The ride also changes what the jump below aims at: before it the sled, from 3.6 away,
        // during it the leap, from 10 away. With the sled at 50, W is held while he is between
        // 46.4 and 50, and released elsewhere.
        const bool isRide = LevelManger::Instance->curGameMode == GameMode::FlyShoot;
        // Enemies met during the ride count as the sled's part, not as a fight at the bunker or
        // the terrace.
        const bool isFight = !LevelManger::Instance->LevelEnemys.empty() && !isRide;
        const bool isAtTerrace = hero.object().position().z > World::find("terrace")->position().z;
        // What carries him may be the named object itself or a direct child of it, so both names
        // are compared.
        auto isAboard = [&](const char* platform) {
            return hero.movePlaneTF &&
                   (hero.movePlaneTF->name() == platform || hero.movePlaneTF->parent()->name() == platform);
        };
        // Onto the sled, and onto the bridge over its gap
        const float toLeap = World::find(isRide ? "leap" : "sled")->position().z - hero.object().position().z;
        (toLeap > 0 && toLeap < (isRide ? 10 : 3.6f) ? Keys::press : Keys::release)("W");
        // The insertion succeeds only the first time a name is due, so each mechanism gets one
        // picture at most. It stands before the question whether pictures are wanted; the other
        // way round, the set would stay empty in a run without pictures.
        for (auto [name, isNow] :
             {std::pair("pit", hero.object().position().y < -3),
              std::pair("push", hero.stateType == PlayerStateType::Sokoban),
              std::pair("climb", hero.stateType == PlayerStateType::ClimbWall),
              std::pair("cliff", hero.stateType == PlayerStateType::Plot),
              std::pair("fly", hero.stateType == PlayerStateType::RollLoop && hero.object().position().y > 3),
              std::pair("lever", hero.stateType == PlayerStateType::OpenDoor),
              std::pair("ferry", isAboard("ferryman")), std::pair("lift", isAboard("block")),
              std::pair("film", bool(World::find("film"))), std::pair("bunker", isFight && !isAtTerrace),
              std::pair("terrace", isFight && isAtTerrace), std::pair("sled", isRide)})
            if (isNow && shown.insert(name).second && Pictures::wanted()) run(0.25f), picture(name);
        // Measured from look to look, not from the furthest place reached: from 40 he may drop
        // back to 38.5, but 37.9 fails. Afterwards lastZ follows him back, so one setback is
        // reported once.
        EXPECT_GT(hero.object().position().z, lastZ - 2) << "something put him back";
        lastZ = hero.object().position().z;
        return lastZ > World::find("end")->position().z + 2;
    });
    // A set gives its names in alphabetical order, however he met them, so this list must be
    // alphabetical too. A mechanism added to the pairs above has to be added here as well.
    EXPECT_THAT(shown, testing::ElementsAre("bunker", "cliff", "climb", "ferry", "film", "fly", "lever",
                                            "lift", "pit", "push", "sled", "terrace"))
        << "up to " << lastZ;
    // What the ride and the platforms changed must be undone at the end: the mode, the platform
    // that carries him and his gravity.
    EXPECT_EQ(LevelManger::Instance->curGameMode, GameMode::Attack);
    EXPECT_FALSE(Player::Instance->movePlaneTF);
    EXPECT_TRUE(Player::Instance->isGravity);
}

// He goes through to the right, back to the left and to the right again. The door has to open on
// each passage and be shut once he is well past it.
TEST_F(RoadRun, a_two_way_door_shuts_behind_him_and_opens_again_from_either_side) {
    practiseOn(R"(<object name="twoWay" use="Level/Doors/TwoWayDoor"/>)");
    const OrganDoor& door = *World::find("twoWayDoor")->get<OrganDoor>();
    const float place = door.object().position().z;
    const Object& hero = Player::Instance->object();
    for (auto [key, side] : {std::pair("D", 1), std::pair("A", -1), std::pair("D", 1)}) {
        // Remembers that the door was open at some look, because at the end of the passage it is
        // expected to be shut again.
        bool wasOpen = false;
        Keys::press(key);
        playUntil("the other side", 12, [&] {
            if (World::find("OrganRect")) followStory();
            wasOpen |= door.isOpen;
            // The side turns the distance positive in both directions. With the door at 30 he is
            // through to the right beyond 37.5, and to the left below 22.5, where -1 * (22.4 - 30)
            // gives 7.6.
            return side * (hero.position().z - place) > 7.5f;
        });
        Keys::release(key);
        EXPECT_TRUE(wasOpen);
        EXPECT_FALSE(door.isOpen) << "to the side " << side;
    }
}

// A room of this kind with three enemies, who appear before the hero.
static std::string roomOfThree(const char* kind, const std::string& more = "") {
    // The doubled braces come out of the formatting as single ones, so the template receives
    // {EnemyMelee|EnemyMelee|EnemyMelee}. The two plain pairs take the kind of room and the extra
    // parts, which lie beside the spawner.
    return fmt::format(R"(<object name="room" use="Level/{}">{}<part name="spawner"><EnemyCreat>
            <EnemyWaves creatDelayTm="0.3"><Enemys Obj="Prefab/Enemies/{{EnemyMelee|EnemyMelee|EnemyMelee}}"
                spawnPointType="WithPlayer" CreatPositionOfView="0.7" NextTime="0.2"/></EnemyWaves>
        </EnemyCreat></part></object>)",
                       kind, more);
}

// The hero is put on the slab and later on the ground of the room. Both times the first enemy must
// come to stand on the same board as he does.
TEST_F(RoadRun, enemies_follow_onto_a_platform_and_down_again) {
    practiseOn(roomOfThree("Terrace"));
    const Ref<Object> room = World::find("room"), slab = room->child("platform1")->child("deck");
    Player& hero = *Player::Instance;
    hero.object().setPosition(slab->position());
    auto& enemies = LevelManger::Instance->LevelEnemys;
    auto isWithHim = [&] {
        // Refilled at each look, so that the enemies' blows can't bring him down while the test
        // waits for them to follow.
        hero.curHp = hero.HP;
        return !enemies.empty() && enemies[0]->curGroundBoard == hero.curGroundBoard && enemies[0]->isGround;
    };
    playUntil("an enemy up there", 20, isWithHim);
    EXPECT_GT(enemies.at(0)->object().position().y, 2);
    hero.object().setPosition(room->position() + vec3(0, 0.1f, 24));
    // Time for him to land. Before that, both could still have the slab as their board, and the
    // next condition would hold at once.
    run(0.2f);
    playUntil("the same one down here", 20, isWithHim);
    EXPECT_LT(enemies.at(0)->object().position().y, 0.5f);
}

// The spring works once: there is no way back over its gap.
TEST_F(RoadRun, who_falls_behind_a_spring_comes_back_beyond_it) {
    practiseOn(R"(<object name="way" use="Level/Way"/><object name="spring" use="Level/Gaps/Spring"/>)");
    Object& hero = Player::Instance->object();
    const vec3 landing = World::find("landing")->position();
    hero.setPosition(World::find("pad")->position());
    // Gravity alone doesn't tell that he has landed, since he still has it when he is put on the
    // pad. His place must be near the landing as well.
    playUntil("the landing", 5,
              [&] { return Player::Instance->isGravity && hero.position().z > landing.z - 1; });
    run(1.5f);
    const CameraManager& camera = *CameraManager::Instance;
    // A sixth of the view to either side makes the middle third: with a view of 12 and the camera
    // at 100, he must be between 98 and 102.
    EXPECT_LT(std::abs(camera.object().position().z - hero.position().z), camera.GetCameraView() / 6)
        << "he has left the middle third of the picture";
    // One below and five short of the landing, he is in the gap that the spring has already
    // carried him over. He must return at the landing, not on the near side.
    hero.setPosition(landing - vec3(0, 1, 5));
    run(1.5f);
    EXPECT_NEAR(hero.position().z, landing.z, 0.5f);
    EXPECT_NEAR(hero.position().y, 0, 0.1f);
}

// The key goes down while the spring's path still carries him. The press must be lost, not kept
// until he has ground under his feet.
TEST_F(RoadRun, a_jump_pressed_on_the_way_of_a_spring_is_no_leap_from_where_he_lands) {
    practiseOn(R"(<object name="way" use="Level/Way"/><object name="spring" use="Level/Gaps/Spring"/>)");
    Player& hero = *Player::Instance;
    hero.object().setPosition(World::find("pad")->position());
    // pathTF is set as long as he is on the path, so it marks both the start and the end of the
    // flight.
    playUntil("the flight", 1, [&] { return bool(hero.pathTF); });
    run(1.2f);
    pressKey("W");
    playUntil("the landing", 2, [&] { return !hero.pathTF; });
    // A jump kept from the flight would begin in this moment and take him out of the Move state.
    run(0.1f);
    EXPECT_EQ(hero.stateType, PlayerStateType::Move);
}

// Without points to follow, the pad must leave his state and his gravity as they were.
TEST_F(RoadRun, a_spring_that_leads_nowhere_throws_nobody) {
    practiseOn(R"(<object name="way" use="Level/Way"/><object name="spring" use="Level/Gaps/Spring"/>)");
    // The points have to go before he touches the pad, as the touch starts the flight.
    World::find("pad")->getUpward<PathBase>()->pathPointTFs.clear();
    Player::Instance->object().setPosition(World::find("pad")->position());
    run(0.5f);
    EXPECT_EQ(Player::Instance->stateType, PlayerStateType::Move);
    EXPECT_TRUE(Player::Instance->isGravity);
}

// He is put 0.7 short of the gate's middle, so the goal has to count before he reaches that
// middle.
TEST_F(RoadRun, who_stands_in_the_light_of_the_gate_has_reached_the_goal) {
    practiseOn(R"(<object name="way" use="Level/Way"/>)");
    constexpr float beforeItsMiddle = 0.7f;
    const vec3 gate = World::find("gate")->position();
    Player::Instance->object().setPosition(gate - vec3(0, 0, beforeItsMiddle));
    run(0.1f);
    EXPECT_TRUE(LevelManger::Instance->IsRechiveGoal);
}

// D stays down through the first climb, the fall and the second climb, so he must start again by
// himself. Then he goes down with A and climbs a third time.
TEST_F(RoadRun, who_falls_from_a_cliff_climbs_it_again) {
    practiseOn(R"(<object name="cliff" use="Level/Heights/Cliff"/>)");
    Player& hero = *Player::Instance;
    Keys::press("D");
    playUntil("his climb", 5,
              [&] { return hero.stateType == PlayerStateType::Plot && hero.object().position().y > 1; });
    // One point of damage hardly hurts him; it is the kind of hurt that has to break off the
    // climb.
    hero.ReceiveAttack(Strike::plain(1, HurtType::FlyHurt));
    playUntil("his fall", 5, [&] { return hero.isGround && hero.object().position().y < 0.1f; });
    // Height alone would also hold in the air, so he must stand on the ground there, too.
    playUntil("the top", 10, [&] { return hero.object().position().y > 2.3f && hero.isGround; });
    Keys::release("D");
    Keys::press("A");
    playUntil("the way back", 5, [&] { return hero.isGround && hero.object().position().y < 0.1f; });
    Keys::release("A");
    Keys::press("D");
    playUntil("the top again", 10, [&] { return hero.object().position().y > 2.3f && hero.isGround; });
}

// Both ways of arriving must lead to the ride: walking up to the sled and jumping at it.
TEST_F(RoadRun, who_comes_to_a_sled_is_aboard) {
    for (bool isJumping : {false, true}) {
        // Loaded anew for each way, since the first ride has used up the road and changed the game
        // mode.
        practise("PracticeWorld");
        for (const char* passed : {"pad", "bunker", "terrace"})  // they act as soon as he is past them
            World::find(passed)->setActive(false);
        Object& hero = Player::Instance->object();
        hero.setPosition(World::find("sled")->position() - vec3(0, 0.4f, 7));
        Keys::press("D");
        playUntil("the ride", 10, [&] {
            // From 3.6 before the sled on, W is down for 6 frames and up for 6, so every 12 frames
            // bring a new press. Held down, it would be a single one. Past the sled the way is
            // negative, and the jumping goes on.
            const float way = World::find("sled")->position().z - hero.position().z;
            // Twice, as high as he can
            (isJumping && way < 3.6f && Time::frame() % 12 < 6 ? Keys::press : Keys::release)("W");
            return LevelManger::Instance->curGameMode == GameMode::FlyShoot;
        });
        // The mode may change before he stands on the sled, so this is awaited separately.
        playUntil("its start", 2, [] { return Player::Instance->isOnVehicle; });
        Keys::release("D");
    }
}

// It drives on without him, and falls at the end of the road.
TEST_F(RoadRun, a_sled_stops_only_who_stands_on_it) {
    practiseOn(
        R"(<object name="sled" use="Level/Ride/Sled" at="0 0.45 5"/><object name="way" use="Level/Way"/>
                  <object name="off" use="Level/Ride/End"/>)");
    // Clicks at each look until Player::Instance is another hero, so it doesn't matter whether the
    // first click is accepted. The reference to the earlier hero is needed for the comparison.
    auto change = [] {
        const Ref<Player> before = Player::Instance;
        playUntil("the other hero", 15, [&] {
            UIManager::panelGame->OnClickSwitchRole();
            return Player::Instance != before;
        });
    };
    Object& sled = *World::find("sled");
    Player::Instance->object().setPosition(sled.position());
    playUntil("the ride", 2, [] { return Player::Instance->isOnVehicle; });
    // The hero is changed in the middle of the ride, so the sled loses the one who stood on it.
    change();
    playUntil("its end", 20, [] { return LevelManger::Instance->curGameMode == GameMode::Attack; });
    change();
    const float roadEnd = World::find("right")->position().z + 20;
    playUntil("the end of the road", 20, [&] { return sled.position().z > roadEnd; });
    run(1);
    // The sled is past the end of the road by now. Its fall must not count as a death, nor hold
    // back a hero who isn't aboard.
    EXPECT_FALSE(Vehicle::Instance->isWillDead);
    EXPECT_TRUE(Player::Instance->beMove);
}

// Two houses stand 20 apart, and the hero is put 2 before one of them. The other is then 18 or 22
// away and must survive the same call.
TEST_F(RoadRun, buildings_break_near_the_hero_only) {
    practiseOn(R"(<object name="way" use="Level/Way" length="40"/>
                  <object name="house{0..1}" use="Level/Buildings/House" at="-1.9 0 {-30|-10}"/>)");
    run(2.2f);
    Player& hero = *Player::Instance;
    ASSERT_EQ(hero.dynamicBuildings.size(), 2u);
    // A reference of its own keeps the house at hand after it has left the hero's list, for the
    // look at its effect in the end.
    const Ref<DynamicBuilding> near = hero.dynamicBuildings.front();
    hero.object().setPosition({hero.object().position().x, 0, near->object().position().z - 2});
    run(1);
    picture("house");
    // The loop goes over a copy, because a house that breaks leaves hero.dynamicBuildings, which
    // would spoil an iteration over the list itself.
    for (auto& building : std::vector(hero.dynamicBuildings))  // as a finisher does
        building->DestoryBuilding(6);
    EXPECT_EQ(hero.dynamicBuildings.size(), 1u);
    run(0.5f);
    picture("house_breaks");
    run(1);
    EXPECT_TRUE(near->effect->active());
}

// The same level is entered twice as a beginner, first without a pet and then with one. Only the
// first time may the egg stay active.
TEST_F(LevelRun, an_egg_shows_itself_only_to_a_beginner_without_a_pet) {
    DataManager::Instance->savePassChapterI = 0;
    for (bool hasPet : {false, true}) {
        // Set before the level is entered and the egg created, so that both find the saved state
        // as it should be.
        DataManager::Instance->_savePets[0].isHave = hasPet;
        enterLevel(1);
        const vec3 beside = Player::Instance->object().position() + vec3(0, 0, 2);
        const Ref<Object> egg = Template("Level/Egg").createAt(beside);
        run(0.3f);
        EXPECT_EQ(egg->active(), !hasPet);
        picture(hasPet ? "no_egg" : "egg");
    }
}

// Who is struck moves again, the others wait for the last lamp. Then the bell rests before it rings anew.
TEST_F(RoadRun, a_bell_freezes_all_enemies) {
    practiseOn(roomOfThree("Room", R"(<object name="bell" use="Level/Bell" at="0 0 20"/>)"));
    Player& hero = *Player::Instance;
    // Keeps his own lane and the ground, and takes only the place along the road from the bell.
    // From there a jump reaches it.
    const vec3 below{hero.object().position().x, 0, World::find("bell")->position().z};
    hero.object().setPosition(below);
    auto& enemies = LevelManger::Instance->LevelEnemys;
    // An enemy counts as frozen when its animator is off.
    auto frozen = [&] {
        return std::ranges::count_if(enemies, [](auto& enemy) { return !enemy->animator->enabled(); });
    };
    // Passes the time in steps of 0.1 and refills his hit points after each, about 40 times for
    // wait(4), since freed enemies go on striking him.
    auto wait = [&](float seconds) {
        for (float left = seconds; left > 0; left -= 0.1f)
            run(0.1f), hero.curHp = hero.HP;
    };
    // He may have been thrown or pushed away meanwhile, so he first has to be on his feet and is
    // then put back below the bell. W is released at the end, or the next ring would bring no new
    // press.
    auto ring = [&] {
        playUntil("his feet", 10, [&] { return hero.stateType == PlayerStateType::Move && hero.isGround; });
        hero.object().setPosition(below);
        Keys::press("W");
        run(0.5f);
        Keys::release("W");
    };
    // All three must have finished coming in, because the count after the ring is compared with
    // the whole list.
    playUntil("enemies", 10, [&] {
        return enemies.size() == 3 &&
               std::ranges::all_of(enemies, [](auto& enemy) { return enemy->isBorned; });
    });
    ring();
    picture("bell");
    EXPECT_EQ(frozen(), int(enemies.size()));
    // A blow of one point wakes the struck enemy without felling it, so the size of the list stays
    // the same and one fewer is frozen.
    enemies.front()->ReceiveAttack(Strike::plain(1, HurtType::NormalHurt));
    run(0.2f);
    EXPECT_EQ(frozen(), int(enemies.size()) - 1);
    wait(4);
    EXPECT_EQ(frozen(), 0);
    // The bell still rests after its first peal, so this second ring must freeze nobody.
    ring();
    EXPECT_EQ(frozen(), 0);
    wait(12);
    ring();
    EXPECT_GT(frozen(), 0);
}

// The first enemy already fights when the bell sounds, while the last is still coming in. Each has
// to freeze, but not before it can be struck.
TEST_F(RoadRun, a_bell_freezes_who_still_comes_in_as_soon_as_he_can_be_struck) {
    practiseOn(roomOfThree("Room", R"(<object name="bell" use="Level/Bell" at="0 0 20"/>)"));
    Player::Instance->object().setPosition(World::find("bell")->position());
    auto& enemies = LevelManger::Instance->LevelEnemys;
    playUntil("one who fights and one who comes", 10,
              [&] { return enemies.size() > 1 && enemies[0]->isBorned; });
    // Makes sure of the premise: if the last one had already come in, the rest would show nothing
    // about latecomers.
    ASSERT_FALSE(enemies.back()->isBorned);
    enemies[0]->ChangeState(EnemyStateType::Defense);  // blows pass through him, too
    // Switched on directly instead of by a jump, so that the peal falls into the short time before
    // the last enemy has come in.
    World::find("bell")->child("peal")->setActive(true);
    // The wait also checks a rule at each look: whoever can't be struck must still have his
    // animator running. It ends when all three have appeared and are frozen.
    playUntil("all of them frozen", 5, [&] {
        bool isAll = enemies.size() == 3;
        for (const Ref<Enemy>& enemy : enemies) {
            AttackParam blow;
            EXPECT_TRUE(enemy->GetIsCanReceive(blow) || enemy->animator->enabled());
            isAll &= !enemy->animator->enabled();
        }
        return isAll;
    });

    // Who falls may come again as another one.
    const Ref<Enemy> fallen = enemies[0];
    fallen->ReceiveAttack(Strike::plain(1e7f, HurtType::NormalHurt));
    playUntil("his end", 5, [&] { return !fallen->object().active(); });
    // The same object rises as a new enemy. It has to freeze anew, although the bell has dealt
    // with it once before.
    fallen->object().setActive(true);
    fallen->SpawnInit(EnemyClass());
    playUntil("the next one frozen", 5, [&] { return !fallen->animator->enabled(); });
}

// First the hero stands on a slab until it gives way and he returns beyond the gap. Then an enemy
// is put into the pit of a room and must perish there.
TEST_F(RoadRun, old_slabs_drop_who_stands_on_them_and_pits_keep_enemies) {
    practiseOn(R"(<object name="slabs" use="Level/Gaps/Crumble"/><object name="way" use="Level/Way"/>)" +
               roomOfThree("PitRoom"));
    Player& hero = *Player::Instance;
    const Ref<Object> pit = World::find("slabs"), room = World::find("room");
    hero.object().setPosition(pit->child("slab1")->position() + vec3(0, 0.1f, 0));
    auto height = [&] { return hero.object().position().y; };
    playUntil("his fall", 4, [&] { return height() < -2; });
    playUntil("his return", 4, [&] { return hero.isGround && height() > -0.5f; });
    EXPECT_GT(hero.object().position().z, pit->child("beyond")->position().z);
    // Read with its failure text, true is the answer wanted for a hero who is in the picture,
    // whatever the name suggests.
    EXPECT_TRUE(CameraManager::Instance->CheckIsOutOfCamera(hero.object())) << "he is back out of sight";

    auto& enemies = LevelManger::Instance->LevelEnemys;
    hero.object().setPosition(room->position() + vec3(0, 0.1f, 15));
    playUntil("enemies", 10, [&] { return !enemies.empty() && enemies[0]->isBorned; });
    const Ref<Enemy> enemy = enemies.at(0);
    enemy->object().setPosition(room->child("pit")->position() + vec3(0, 0.5f, 2));
    // The enemy may have been removed by then, which leaves the reference empty. That is asked
    // first, before the hit points are read.
    playUntil("its end", 4, [&] { return !enemy || enemy->curHp <= 0; });
}

// A big form called from just before the edge must stand over the hole at road height. Then the
// hero himself falls in and must stay visible.
TEST_F(RoadRun, a_pit_hides_neither_who_falls_in_nor_a_big_form_that_is_called_over_it) {
    practiseOn(R"(<object name="way" use="Level/Way"/><object name="pit" use="Level/Gaps/Pit" length="4"/>)");
    Player& hero = *Player::Instance;
    const float edge = World::find("pit")->position().z, lane = hero.object().position().x;
    hero.object().setPosition({lane, 0.1f, edge - 0.8f});
    const Ref<PetSkill> big =
        PlayerManager::Instance->SetWithPetSkill(0, 0, PetDir::SameDirWithPlayer, false);
    run(1);
    EXPECT_GT(big->object().position().z, edge + 1);
    EXPECT_NEAR(big->object().position().y, 0, 0.1f);

    // Half a unit past the edge there is no ground below him, so he falls without a step.
    hero.object().setPosition({lane, 0.1f, edge + 0.5f});
    playUntil("his fall", 1, [&] { return hero.object().position().y < -3; });
    run(0.1f);
    EXPECT_GT(hero.object().get<Nearer>()->by, 0) << "its wall hides him";
    run(0.3f);
    // The camera may follow him down, but not below road height, or the road would cover the view.
    EXPECT_GT(CameraManager::Instance->object().position().y, 0) << "the road is overhead";
}

// Hero and enemy are put on opposite shores, at 17 and 31 from the start of the room, and then the
// other way round.
TEST_F(RoadRun, enemies_leap_over_a_pit_to_either_shore) {
    practiseOn(roomOfThree("PitRoom"));
    const vec3 room = World::find("room")->position();
    Player& hero = *Player::Instance;
    auto& enemies = LevelManger::Instance->LevelEnemys;
    hero.object().setPosition(room + vec3(0, 0.1f, 15));
    playUntil("enemies", 10, [&] { return !enemies.empty() && enemies[0]->isBorned; });
    const Ref<Enemy> enemy = enemies[0];
    for (auto [from, to] : {std::pair(17.f, 31.f), std::pair(31.f, 17.f)}) {
        enemy->object().setPosition(room + vec3(0, 0.1f, from));
        hero.object().setPosition(room + vec3(0, 0.1f, to));
        playUntil("its leap", 15, [&] {
            hero.curHp = hero.HP;
            // Within 5 of the hero means 26 to 36 on the first way and 12 to 22 on the second. The
            // ranges don't meet, so an enemy on its old shore can't pass, and one still in the air
            // doesn't count.
            return enemy->isGround && std::abs(enemy->object().position().z - room.z - to) < 5;
        });
    }
}

TEST_F(RoadRun, who_stands_on_a_lift_rides_on_it) {
    practiseOn(roomOfThree("ElevatorRoom"));
    const Ref<Object> deck = World::find("liftDeck");
    auto& enemies = LevelManger::Instance->LevelEnemys;
    Player::Instance->object().setPosition(deck->position() + vec3(0, 0.1f, 0));
    playUntil("enemies", 10, [&] { return !enemies.empty() && enemies[0]->isGround; });
    const float before = deck->position().y;
    enemies[0]->SetInterrupt(100, true);
    run(5);
    // The rise is checked first: on a deck that hasn't moved, the enemy would be at the right
    // height without having ridden.
    EXPECT_GT(deck->position().y, before + 2);
    EXPECT_NEAR(enemies[0]->object().position().y, deck->position().y, 0.1f);
}

// The player changes heroes while the switch asks.
TEST_F(RoadRun, the_one_who_stands_at_a_switch_works_it) {
    practiseOn(R"(<object name="way" use="Level/Way"/><object name="door" use="Level/Doors/SwitchDoor"/>)");
    Keys::press("D");
    playUntil("the question", 10, [] { return bool(World::find("OrganRect")); });
    Keys::release("D");
    const Ref<Player> before = Player::Instance;
    UIManager::panelGame->OnClickSwitchRole();
    // The rest makes sense only if another hero has really come, so the test stops here otherwise.
    ASSERT_NE(Player::Instance, before);
    run(0.3f);
    playUntil("the open door", 15, [] {
        // Touches the question whenever it is on the screen, so it is answered also if it comes up
        // anew for the second hero.
        followStory();
        return World::all<OrganDoor>().at(0)->isOpen;
    });
}

// A blow during the pull must put the lever back to Close and let the question return. The second
// pull then opens the door.
TEST_F(RoadRun, who_is_struck_at_a_lever_can_pull_it_again) {
    practiseOn(R"(<object name="way" use="Level/Way"/><object name="door" use="Level/Doors/SwitchDoor"/>)");
    const Organ& lever = *World::all<Organ>().at(0);
    auto isLever = [&](const char* state) { return lever.organAnimas.at(0)->state().is(state); };
    auto pull = [] {
        playUntil("the question", 10, [] { return bool(World::find("OrganRect")); });
        followStory();
    };
    Keys::press("D");
    pull();
    Keys::release("D");
    playUntil("his pull", 2, [&] { return isLever("Open"); });
    // It must strike while the lever is still in its Open state, hence the wait just before.
    Player::Instance->ReceiveAttack(Strike::plain(1, HurtType::NormalHurt));
    run(0.1f);
    EXPECT_TRUE(isLever("Close"));
    // D is up by now, so the question has to come again where he stands, without a step from him.
    pull();
    playUntil("the open door", 3, [] { return World::all<OrganDoor>().at(0)->isOpen; });
}

// Any key of the fight pulls it. One press too many neither lets go of it nor leads on before he has seen
// what it works.
TEST_F(RoadRun, who_presses_too_often_at_a_lever_pulls_it) {
    // D is the key that walks as well, so with it a surplus press could lead him away from the
    // lever.
    for (const char* key : {"Space", "J", "D"}) {
        practiseOn(R"(<object name="way" use="Level/Way"/><object name="way1" use="Level/Way" length="30">
            <object name="ice" use="Level/Dangers/IceField" at="0 0 20"/>
            <object name="lever" use="Level/Lever" works="ice" type="IceOrgan" films="true" at="0 0 2"/></object>)");
        Keys::press("D");
        playUntil("the question", 10, [] { return bool(World::find("OrganRect")); });
        Keys::release("D");
        const float place = Player::Instance->object().position().z;
        // Each look presses for 0.05 and lets go for 0.15, about five presses a second, so many
        // more reach the lever than it needs.
        playUntil("the end of the ice", 5, [key] {
            Keys::press(key);
            run(0.05f);
            Keys::release(key);
            run(0.15f);
            return !World::all<DamageOrgan>().at(0)->isZoneShow;
        });
        EXPECT_NEAR(Player::Instance->object().position().z, place, 0.3f) << key;
    }
}

// Nobody sees the enemies then; afterwards all are back, also when another hero has come.
TEST_F(RoadRun, enemies_hide_in_the_dark) {
    practiseOn(roomOfThree("Room"));
    Player::Instance->object().setPosition(World::find("room")->position() + vec3(0, 0.1f, 15));
    auto& enemies = LevelManger::Instance->LevelEnemys;
    playUntil("enemies", 10, [&] { return enemies.size() == 3; });
    // Asks whether the body is active in the world, which also fails when something above it is
    // switched off.
    auto seen = [&] {
        return std::ranges::count_if(
            enemies, [](auto& enemy) { return enemy->object().descendant("Body")->activeInWorld(); });
    };
    // Created inactive so that the delay is set before the component starts; it is activated last.
    Object& dark = World::createInactive("dark");
    dark.add<SetEnemysVisible>().delay = 1;
    dark.setActive(true);
    run(0.3f);
    EXPECT_EQ(seen(), 0);
    picture("dark");
    // The change of heroes falls into the dark, and the enemies must still all come back when it
    // ends.
    UIManager::panelGame->OnClickSwitchRole();
    dark.destroy();
    run(1);
    EXPECT_EQ(seen(), int(enemies.size()));
}

// It began without the menus: there are none to go back to.
TEST_F(RoadRun, who_leaves_a_practice_road_ends_the_program) {
    practise("PracticeTroops");
    const std::string scene = Scenes::current();
    UIManager::OpenUI(EnumUIType::GameBoxPanel);  // as a super elite's box does
    click("btnVideo");
    // The box has to be done with before the way back is asked for, as it lies over the level.
    playUntil("what was in the box", 10, [] { return !isOpen(EnumUIType::GameBoxPanel); });
    LevelManger::Instance->StartGoBackCapter();
    // Long enough for a loading screen or another scene to show, if the way back led to one.
    run(2);
    EXPECT_EQ(Scenes::current(), scene);
    EXPECT_FALSE(isOpen(EnumUIType::PanelLoading) || isOpen(EnumUIType::PanelSelectZandor));
}
