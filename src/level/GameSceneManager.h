#pragma once
#include "framework/Game.h"

class Pet;
class Player;

// The fight's scene: its heroes and companion pets.
class GameSceneManager : public Component {
public:
    static Ref<GameSceneManager> Instance;

    Ref<Player> nowPlayer, nowPet;      // the hero and the second one of the team, or none
    std::vector<Ref<Pet>> listGamePet;  // companion pets, active or not
    bool isMustRecoverToPet = false;  // a finisher or QTE took control from the second hero, who gets it back
    bool isStayhurt = false;          // hits don't stop a walking hero, and there is no roll
    FIELDS(isStayhurt)

    Ref<Object> cinemaMgrInGame;  // the cutscene that a boss's entrance may begin, or none

    // The companion pet of this number, or none.
    Ref<Pet> getFollowPet(int num) const;
    // Calls the pet of a team place. There are none yet.
    void InstatiatePet(int num) {}
    // The controlled hero's finisher begins.
    void setFatalSkill();

    void wake() override;
};
