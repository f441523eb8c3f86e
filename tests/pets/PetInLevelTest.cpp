/*
 * Plays level 3 with a hero and three pets in one long run, whose parts build on each other. The
 * fixture writes the save data before the level loads and waits until the hero can move. The test
 * then calls the pets by key, walks to the first room and lets them fight there, and at last
 * follows the first pet as he leaves, comes back and dies.
 */
#include "../GameRun.h"
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "pets/Pet.h"

class PetRun : public GameRun {
protected:
    // A player with three pets, one of them on trial, stands in a level.
    PetRun() {
        constexpr int level = 3;
        startInMainMenu();
        DataManager& data = *DataManager::Instance;
        // The levels before this one count as passed: 2 for level 3.
        data.savePassChapterI = level - 1;
        data.curPetArray = {0, 4, 6};
        for (int pet : data.curPetArray) {
            // Pet 4 has a place but isn't owned, which makes it the one on trial.
            data._savePets[size_t(pet)].isHave = pet != 4;
            data._savePets[size_t(pet)].petLevel = 10;
        }
        data.curPetI = 0;
        UIManager::CloseUIAll();
        Scenes::load("Data");
        run(0.1f);
        data.selectChapterMode = NormalMode;
        data.selectChapterI = level;
        LevelManger::Instance->loadGameLevel(level);
        playUntil("the hero's entrance", 20, [] {
            // The hero may not exist yet while the level loads, so the pointer is tested before it
            // is read.
            return isOpen(EnumUIType::GamePanel) && Player::Instance &&
                   Player::Instance->stateType == PlayerStateType::Move && Player::Instance->beMove;
        });
    }
    static void press(std::string_view key) {
        // A frame passes with the key down and another with it up, so that the next press is seen
        // as a new one.
        Keys::press(key);
        Frame::step();
        Keys::release(key);
        Frame::step();
    }
    static Ref<Pet> pet() {
        auto& pets = GameSceneManager::Instance->listGamePet;
        // The list may be empty before the first call. An empty reference then lets the test fail
        // at its check instead of reading past the end.
        return pets.empty() ? Ref<Pet>() : pets[0];
    }
    static float apart() {
        return std::abs(pet()->object().position().z - Player::Instance->object().position().z);
    }
};

TEST_F(PetRun, pet_in_level) {
    press("1");
    ASSERT_TRUE(pet());
    EXPECT_EQ(pet()->stateType, PlayerStateType::ComeIn);
    playUntil("Brukka's entrance", 3, [] { return pet()->stateType == PlayerStateType::Move; });
    press("2");
    press("3");
    run(1.5f);
    picture("pets_came");

    // He keeps up, through the door into the room
    Keys::press("D");
    playUntil("a room", 30, [] { return LevelManger::Instance->isInAttackRoom; });
    Keys::release("D");
    EXPECT_LT(apart(), 10);

    // The hero only stands there: whoever is hurt was struck by the pet, or by what he calls
    LevelManger& level = *LevelManger::Instance;
    // Both are taken before the fight, as only what changes from here on can come from the pet's
    // blows.
    float gauge = level.CurDodgeRate;
    int kills = level.curLevelEnemyKillCnt;
    playUntil("a kill", 40, [&] {
        // He doesn't defend himself, so he is refilled at each check to outlast the wait.
        Player::Instance->curHp = Player::Instance->HP;
        return level.curLevelEnemyKillCnt > kills;
    });
    picture("pets_fight");
    EXPECT_GT(level.CurDodgeRate, gauge);

    // His time is over; called again, he is as he was
    playUntil("his leaving", 60, [] {
        Player::Instance->curHp = Player::Instance->HP;
        return !pet()->object().active();
    });
    float hp = pet()->curHp;
    EXPECT_GT(hp, 0);
    UIManager::panelGame->RefreshSkillCd();
    press("1");
    EXPECT_TRUE(pet()->object().active());
    EXPECT_EQ(pet()->curHp, hp);
    // The second call used his old entry; a new pet would have made it four.
    EXPECT_EQ(GameSceneManager::Instance->listGamePet.size(), 3);

    // One that dies stays away
    pet()->curHp = 0;
    playUntil("his death", 5, [] { return !pet()->object().active(); });
    UIManager::panelGame->RefreshSkillCd();
    // The same key brought him back before, when he had hit points left.
    press("1");
    EXPECT_FALSE(pet()->object().active());
}
