#pragma once
#include "combat/RollTimes.h"
#include "combat/TeamRole.h"

class DynamicBuilding;

// The hero. A level holds at most two, the main hero and his partner; `Instance` is the one under control.
// What he shares with companion pets stands in TeamRole. Player.cpp has his life and his frame, the other
// sources part by subject: PlayerStats.cpp, PlayerHits.cpp (hits, rolls and revives), PlayerActions.cpp and
// PlayerPartner.cpp.
class Player : public TeamRole {
public:
    static Ref<Player> Instance;

    // ================================================================ who he is

    PetType petType = PetType::Brukka;  // the pet that brings him in, as a partner

    int RoleID = 0;  // index among the saved heroes
    int roleStageI = 1;
    int weaponID = 0, weaponLv = 1, weaponStageI = 1;
    float KillRate = 0;  // chance, 0 to 1, that a weak enemy makes the finisher ready early
    int GetRoleID() const { return RoleID; }

    // Reads who he is and what he can do from the save and the tables, and starts him afresh.
    void SetInit(bool isRelive);
    void SetWeapon();  // shows the one in his hand

    // ================================================================ the roll, in seconds of real time

    bool isStartRoll = false;  // one runs
    float RollWudiTime = 0;    // for how long
    float hurtTime = 0;        // how long a roll still counters the last hit

    static RollTimes rollTimes();  // as the open panel has them
    void startRoll(bool dodgesAtOnce = false);
    bool Rolling();  // slow motion, in which he can't be hit. Always true
    void CloseRoll();

    // ================================================================ actions

    // Skill buttons 0 to 2, pet buttons from 3 on. False when he can't.
    bool SetSkill(int skill);
    int getPetSkillId(int id) const;  // button 2 stands for the skill made for the present pet
    void SetPetSkill();               // a skill with the big pet that belongs to it
    void SetRelive(bool isRelive);    // his dead partner with him
    void SetAddHp(int hpAdd);
    void SetAddCoin(int num);  // he picks up a coin worth so much gold

    // --- kicks from enemy to enemy
    Ref<Enemy> kickTarget;
    int minKickNum = 5;  // the chain ends after so many on a target that lives
    int curKickNum = 0;
    void GetLeastHpEnemy();  // chooses the weakest that he can reach, and turns his back to it
    void goToKickTarget();   // out of sight for a moment, he kicks it next

    // ================================================================ his partner: PlayerPartner.cpp

    bool isCanChangePlayer() const;  // he may give control to him, or back
    void SetCheckChangePlayer();     // gives it, if he is weak
    void ChangeAllEffect();          // hides his effects, as he leaves

    // ================================================================ the finisher

    static constexpr int starsForFinisher = 3;
    std::vector<KOSkill> KOSkills;  // by kind; the first one is used
    KOSkill curKOSkill;
    bool useFatalOnRate = false;                                // ready early, by luck,
    float curFatalOnRateShowTime = 0, FatalOnRateShowTime = 3;  // for so many seconds,
    float UseFatalOnEnemyHpRate = 0;  // with an enemy in sight below this share of its hit points
    std::vector<Ref<DynamicBuilding>> dynamicBuildings;  // near him: a finisher breaks them

    bool BeCanUseFatalSkill() const;
    void SetFatalSkill();
    void SetInitFatalSkill();    // neither ready by gauge nor by luck
    void CheckUseFatalOnRate();  // each frame, where luck counts
    void SetDynamicBuilding(Ref<DynamicBuilding> db);
    void DestroyDynamicBuilding(Ref<DynamicBuilding> db);

    // ================================================================ other things of his template

    ShootSkills shootSkills;
    std::vector<Ref<Object>> catchLightingTfs;
    std::vector<Ref<Object>> PetTF;  // where the pets of the team appear
    SoundClip WinAudioClip;
    Template CoinAddEffect;
    Ref<Object> obj_DownEffect;  // platform tiles show it

    FIELDS(petType, minKickNum, KOSkills, FatalOnRateShowTime, UseFatalOnEnemyHpRate, PetTF)
    OPTIONAL_FIELDS(shootSkills, catchLightingTfs, WinAudioClip, CoinAddEffect, obj_DownEffect)
    CALLABLE(SetInitFatalSkill, CheckUseFatalOnRate)

    void wake() override;
    void enable() override;
    void firstFrame() override;
    void frame() override;
    void disable() override;
    bool CheckCanReceiveAttack() const override;

protected:
    bool BeDodgeAttack() override;
    void hitLanded(float loss) override;
    void playHurt() override;
    void leaveFor(PlayerStateType next) override;

private:
    // --- steps of his frame
    void countRoll();
    void showRollLeft(float left) const;
    void giveWay();

    // --- parts of SetInit
    void readIdentity(bool isRelive);
    void ReadData();
    void SetHallowDataAdd();
    void SetWeaponDataAdd();
    void SetStoneDataAdd();

    void reliveAlone(bool isRelive);
    static void showNumber(const Template& kind, int number);
};
