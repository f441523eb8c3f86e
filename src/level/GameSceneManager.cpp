#include "level/GameSceneManager.h"

#include "combat/Player.h"
#include "pets/Pet.h"

COMPONENT(GameSceneManager, Component)

Ref<GameSceneManager> GameSceneManager::Instance;

void GameSceneManager::wake() {
    Instance = this;
}

Ref<Pet> GameSceneManager::getFollowPet(int num) const {
    for (auto& pet : listGamePet)
        if (pet && int(pet->petType) == num) return pet;
    return {};
}

void GameSceneManager::setFatalSkill() {
    Player::Instance->SetFatalSkill();
}
