#pragma once
#include "combat/TeamRole.h"

// The hero. A level holds at most two, the main hero and his partner; `Instance` is the one under control.
// What he shares with companion pets stands in TeamRole. Player.cpp has his life and his frame, the other
// sources part by subject: PlayerStats.cpp, PlayerHits.cpp (hits, rolls and revives), PlayerActions.cpp and
// PlayerPartner.cpp.
class Player : public TeamRole {
public:
    static Ref<Player> Instance;

    // ================================================================ who he is

    PetType petType = PetType::Brukka;  // the pet that brings him in, as a partner

    void SetInit(bool isRelive) override;
    int petId() const override;
    void SetPetDataAdd();  // a tenth of what each owned pet has makes him stronger
    // Gives what strikes in his skills the numbers that the table has for their levels.
    void SetSkillAttackData();
    bool BeAttackBuff(float attackBuffRate) const;  // draws whether a debuff comes about

    // ================================================================ actions

    // Skill buttons 0 to 2, pet buttons from 3 on. False when he can't.
    bool SetSkill(int skill) override;
    bool startRoll(bool dodgesAtOnce = false);  // false when he can't
    void SetRelive(bool isRelive);              // his dead partner with him
    void SetAddHp(int hpAdd);

    // --- kicks from enemy to enemy
    int minKickNum = 5;  // the chain ends after so many on a target that lives
    int curKickNum = 0;
    void goToKickTarget();  // out of sight for a moment, he kicks it next

    // ================================================================ his partner: PlayerPartner.cpp

    bool isCanChangePlayer() const;  // he may give control to him, or back
    void SetCheckChangePlayer();     // gives it, if he is weak

    // ================================================================ the finisher

    static constexpr int starsForFinisher = 3;
    std::vector<KOSkill> KOSkills;  // by kind; the first one is used
    KOSkill curKOSkill;

    // ================================================================ other things of his template

    ShootSkills shootSkills;
    std::vector<Ref<Object>> catchLightingTfs;
    std::vector<Ref<Object>> PetTF;  // where the pets of the team appear
    SoundClip WinAudioClip;
    Ref<Object> obj_DownEffect;  // platform tiles show it

    FIELDS(petType, minKickNum, KOSkills, PetTF)
    OPTIONAL_FIELDS(shootSkills, catchLightingTfs, WinAudioClip, obj_DownEffect)
    CALLABLE(SetCheckChangePlayer, SetPetDataAdd, SetSkillAttackData)

    void wake() override;
    void enable() override;
    void firstFrame() override;
    void frame() override;
    void disable() override;
    bool CheckCanReceiveAttack() const override;

protected:
    void hitLanded(float loss) override;
    void playHurt() override;
    Ref<TeamRole> petInQte() const override;
    void goInAir(PlayerStateType type) override { SetAnimation(type); }
    void leaveFor(PlayerStateType next) override;

private:
    void giveWay();
    void faceHeldWay();

    // --- parts of SetInit
    void readIdentity(bool isRelive) override;
    void ReadData() override;
    void SetHallowDataAdd();
    void SetWeaponDataAdd();
    void SetStoneDataAdd();

    static void showNumber(const Template& kind, int number);
};
