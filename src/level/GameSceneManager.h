#pragma once
#include "framework/Game.h"

class Pet;
class Player;
struct AppointRoleProperty;

// The scene of a level: its places, its opening, its heroes and companion pets.
class GameSceneManager : public Component {
public:
    static Ref<GameSceneManager> Instance;

    // ================================================================ set by designers

    // What a scene shows for one of its levels. Several may share a building.
    struct SceneBuilding {
        int levelId = 0;
        Ref<Object> building;
        Ref<Object> BitthPoint;            // where the hero appears, and how he faces
        Ref<Object> cinemaMgr;             // the opening: inactive, with a CinemaMgr and a CinemaGameStart
        Ref<Object> cinemaMgrInGame;       // a cutscene that an enemy's entrance begins, or none
        std::vector<Ref<Object>> DoorTFs;  // left and right end of the level
        FIELDS(levelId, building, BitthPoint, cinemaMgr, cinemaMgrInGame, DoorTFs)
    };
    std::vector<SceneBuilding> sceneBuildings;
    std::vector<Ref<Object>> listReBirthPos;  // where a hero who fell into a pit comes back
    bool isStayhurt = false;  // a pit hurts on and on: hits don't stop a walking hero, and there is no roll
    // Developers only: show the building of this level whatever was chosen.
    bool isTest = false;
    int levelId = 0;
    bool isShiYongFelqua = false;  // its levels are a trial of that hero
    FIELDS(sceneBuildings, listReBirthPos, isStayhurt, isTest, levelId, isShiYongFelqua)

    // The way to a player's first pet.
    Ref<Object> guidePetDoor, guidePetPeiYangCao;
    OPTIONAL_FIELDS(guidePetDoor, guidePetPeiYangCao)

    // --- of the level that is played
    Ref<Object> playerBitthPoint, cinemaMgr, cinemaMgrInGame;
    std::vector<Ref<Object>> DoorTFs;

    // ================================================================ its start

    void GameStart();               // the opening, once; at its end come the hero and the level's panel
    void InitPlayer();              // the player's hero enters
    void InstatiateRole(int hero);  // or another one

    // ================================================================ the team

    Ref<Player> nowPlayer;       // the main hero
    Ref<Player> nowPet;          // his partner, once he has been in the level
    bool CurIsUsePlayer = true;  // the main hero is in control

    // The one of the two who is not in control; none until he has been in the level.
    static Ref<Player> otherHero();
    static bool isOtherHeroAlive();  // also one who hasn't been in it yet
    static bool hasPartner();        // never beside a hero on trial
    // Gives control to the other one. False when the hero can't leave now.
    bool ChangePlayerOrPet();
    bool isMustRecoverToPet = false;  // a finisher or QTE took control from the partner, who gets it back
    void SetQte();                    // for events of scenes: the partner leaves the QTE to the main hero

    // Another hero in place of the present one, for the rest of the level. What is saved of heroes and team
    // stays as it is; LevelManger puts curPlayerI back.
    void ChangePlayer(const AppointRoleProperty& lent);
    bool GetIsCanTemUse(int playerI) const;  // such a trial may be offered
    int OriPyrellLevel = 1;                  // whose level the result screens put back

    void setFatalSkill();  // the controlled hero's finisher begins
    vec3 GetNearRebirthPos() const;

    // --- companion pets
    std::vector<Ref<Pet>> listGamePet;  // active or not
    Ref<Object> curPet;                 // called last
    void InstatiatePet(int num);        // calls that of a team place, 0 to 2
    bool checkIsFollowPet(int num) const;
    Ref<Pet> getFollowPet(int petId) const;
    Ref<Pet> getFollowPet() const;  // the present one
    bool teachPetSkill = false;     // the lesson on pets is due

    CALLABLE(SetQte)

    void wake() override;
    void enable() override;

private:
    void SetSceneBuildings();
    Ref<Player> createHero(int hero, const vec3& place) const;
    bool isPartnerOfTeam() const;
    void createPartner(const vec3& place);

    bool isStartGame = false;               // the opening has begun
    int partnerHero = -1, partnerPet = -1;  // the team as it was when nowPet was created
};
