/*
 * Takes each of ten pets through its attacks, its skill and its big form in the practice scene,
 * and two of them through the calls that the hero makes himself. The fixture loads the scene,
 * chooses the pet by the test's parameter and calls it with a key. Its helpers then play until the
 * pet reaches a state or somebody is struck, and refill hit points as they wait, so that the fight
 * can go on for as long as a test needs.
 */
#include "../GameRun.h"
#include "combat/Player.h"
#include "combat/PlayerManager.h"
#include "enemies/Enemy.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Mesh.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "pets/Pet.h"
#include "pets/PetSkill.h"

namespace {

// In the practice scene, with one pet and a hero who only watches. Nobody there can die.
class AllPets : public GameRun, public testing::WithParamInterface<int> {
protected:
    AllPets() {
        // Seeded before the scene loads, so that chance falls out alike in each run.
        Random::seed(7);
        Scenes::load("Practice");
        playUntil("the hero", 5,
                  [] { return Player::Instance && Player::Instance->stateType == PlayerStateType::Move; });
        Player::Instance->object().setPosition({0, 0, 5});  // enemies stand ahead
        DataManager& data = *DataManager::Instance;
        // The pet takes the first of three places, the one that key 1 calls; the other two stay
        // empty.
        data.curPetArray = {GetParam(), -1, -1};
        data.curPetI = GetParam();
        data._savePets[size_t(GetParam())].isHave = true;
        Keys::press("1");
        Frame::step();
        Keys::release("1");
        // One frame has been played since the key went down, so the pet must be listed by then;
        // at() throws if it isn't.
        pet = GameSceneManager::Instance->listGamePet.at(0);
        playUntil("its entrance", 3, [&] { return pet->stateType == PlayerStateType::Move; });
    }

    // Plays until somebody loses hit points.
    void untilStruck(std::string_view by) {
        float loss = 0;
        playUntil(by, 20, [&] {
            constexpr float endless = 1e6f;
            Player::Instance->curHp = Player::Instance->HP;
            pet->curHp = pet->HP;
            for (auto& enemy : LevelManger::Instance->LevelEnemys) {
                // Only an enemy that was already raised to a million counts, since its loss is
                // then known: one left at 999900 adds 100. An enemy met for the first time is just
                // raised here, and counts from the next check on.
                if (enemy->HP == endless) loss += endless - enemy->curHp;
                enemy->curHp = enemy->HP = endless;
            }
            return loss > 0;
        });
    }
    void untilIn(PlayerStateType state, int skill = 0) {
        playUntil(fmt::format("{} {}", enumName(state), skill), 40, [&] {
            pet->curHp = pet->HP;
            // The number matters in the Skill state alone, so the default of 0 does no harm when
            // waiting for another state.
            return pet->stateType == state && (state != PlayerStateType::Skill || pet->CurSkill == skill);
        });
    }
    bool isSeen() const { return pet->object().getBelow<Figure>()->visible; }
    std::string name(std::string_view moment) const { return fmt::format("pet{}_{}", GetParam(), moment); }

    Ref<Pet> pet;
};

}  // namespace

TEST_P(AllPets, LandTheirAttacksTheirSkillAndTheirBigFormsBlow) {
    picture(name("stands"));
    untilIn(PlayerStateType::Attack);
    untilStruck("a blow");
    picture(name("strikes"));
    playUntil("the last blow of its combo", 20, [&] {
        pet->curHp = pet->HP;
        // CurAttack counts from 0: with three attacks, the wait ends at 2.
        return pet->stateType == PlayerStateType::Attack && pet->CurAttack + 1 == int(pet->attacks.size());
    });

    untilIn(PlayerStateType::Skill, 0);
    run(0.3f);
    picture(name("skill"));
    // This pet's skill shows in a shield on the hero, so lost hit points would be the wrong sign
    // to wait for.
    if (PetType(GetParam()) == PetType::Grovath)
        playUntil("the hero's shield", 1, [] { return bool(Player::Instance->petShield); });
    else
        untilStruck("its skill");

    Player::Instance->ChangeRotation(false);  // the big form strikes where enemies are, not where he looks
    untilIn(PlayerStateType::Skill, 1);
    run(0.5f);
    Ref<PetSkill> big = World::find<PetSkill>();
    ASSERT_TRUE(big);
    EXPECT_EQ(int(big->petType), GetParam());
    EXPECT_FALSE(isSeen()) << "it is big or small";
    picture(name("big"));
    // Both points are compared as they appear on the screen, through the main camera, and not in
    // the world.
    const auto seenAt = [](const Object& part) { return vec2(Camera::main()->toScreen(part.position())); };
    constexpr float near = 3;  // pixels
    EXPECT_LT(glm::distance(seenAt(big->animator->object()), seenAt(*big->shadowTf)), near)
        << "it doesn't stand on its shadow";
    untilStruck("the big form");
    // The pet is put back to Move while its big form may still be out, and then asked for a skill,
    // which it must refuse. If the form has already gone, SetSkill isn't called at all and the
    // expectation holds.
    pet->SetAnimation(PlayerStateType::Move);
    EXPECT_FALSE(big->object().active() && pet->SetSkill(2)) << "only one of them is seen at a time";
    // Wraps around, so pet 9 is paired with pet 0.
    const int next = (GetParam() + 1) % 10;
    Ref<PetSkill> other = PlayerManager::Instance->SetWithPetSkill(next, 0, PetDir::SameDirWithPlayer, false);
    EXPECT_GT(std::abs(other->object().position().z - big->object().position().z), 3)
        << "they stand in each other";
    playUntil("the end of the big form", 3, [&] { return !big->object().active(); });
    untilIn(PlayerStateType::Move);
    // It gets a tenth of a second only: the small pet has to show again as soon as it moves on.
    playUntil("its return", 0.1f, [&] { return isSeen(); });

    if (GetParam() != 0) return;
    // Whoever strikes the hero strikes also the pet beside him.
    playUntil("its death", 60, [&] {
        Player::Instance->curHp = Player::Instance->HP;
        // With at most 1 hit point the next blow of 1 or more kills it. The minimum also leaves a
        // value of 0 as it is, where refilling would undo the death.
        pet->curHp = std::min(pet->curHp, 1.f);
        // Until it dies, a pet that has left is called again, and it is put on the hero's place at
        // each check so that a blow at him meets both.
        if (!pet->beDead()) {
            if (!pet->object().active()) GameSceneManager::Instance->InstatiatePet(0);
            pet->object().setPosition(Player::Instance->object().position());
        }
        return !pet->object().active();
    });
    // Calling a dead pet must not bring it back.
    GameSceneManager::Instance->InstatiatePet(0);
    EXPECT_FALSE(pet->object().active());
}

// A suite of its own, so that its test runs for the two pets named below and not for all ten.
class HeroWithPet : public AllPets {};

TEST_P(HeroWithPet, CallsItsBigFormWithHisFinisherAndGrovathsWithHisThirdSkill) {
    auto bigFormComes = [&] {
        playUntil("the big form", 2, [] {
            Player::Instance->curHp = Player::Instance->HP;
            return bool(World::find<PetSkill>());
        });
        // The form must still be there after this time, not just flash up.
        run(0.7f);
        Ref<PetSkill> big = World::find<PetSkill>();
        ASSERT_TRUE(big);
        EXPECT_EQ(int(big->petType), GetParam());
    };
    // First waits until no big form is left and the hero is free, so that a form found later can
    // only come from this press.
    auto press = [&](std::string_view key) {
        playUntil("no big form", 20, [&] {
            pet->object().setActive(false);  // the hero calls it alone
            Player::Instance->curHp = Player::Instance->HP;
            return !World::find<PetSkill>() && Player::Instance->stateType == PlayerStateType::Move;
        });
        playUntil("his skill", 5, [&] {
            // Goes down at frame 8, up at 12, down again at 16, so a press that comes to nothing
            // is followed by a fresh one.
            if (Time::frame() % 8 == 0) Keys::press(key);
            if (Time::frame() % 8 == 4) Keys::release(key);
            return Player::Instance->stateType != PlayerStateType::Move;
        });
        // The wait may end while the key is down.
        Keys::release(key);
    };
    LevelManger::Instance->CurDodgeRate = LevelManger::Instance->MaxDodgeNum;
    press("U");
    // From then on no pet's own call takes the big form away
    playUntil("its small form", 2, [] { return PlayerManager::isPetSkillOut(); });
    // The small form comes first; the big one isn't there yet.
    EXPECT_FALSE(World::find<PetSkill>());
    run(0.1f);
    picture(name("grows"));
    bigFormComes();
    picture(name("finisher"));
    if (PetType(GetParam()) != PetType::Grovath) return;
    press("I");
    playUntil("the hero's shield", 1, [] { return bool(Player::Instance->petShield); });
    bigFormComes();
    picture(name("third_skill"));
}

INSTANTIATE_TEST_SUITE_P(Pets, HeroWithPet, testing::Values(int(PetType::Grovath), int(PetType::Kestrune)),
                         testing::PrintToStringParamName());
INSTANTIATE_TEST_SUITE_P(Pets, AllPets, testing::Range(0, 10), testing::PrintToStringParamName());
