#pragma once
#include "enemies/Enemy.h"

// What a boss knows of its present life, besides what each enemy does.
struct BossLife {
    bool isCanHurt = true;
    float curHurtTime = 0;
    bool comeOver = false;  // it shows its own hit points in the level's panel, and leads the camera

    int index = -1;                      // the pattern in use, of the first partternCount
    int HpIndex = 0;                     // next of hpPercents
    bool isChangePattern = false;        // its behaviours show the change as soon as they can
    int attackNum = 0, beAttackNum = 0;  // attacks and hits taken in this pattern
    bool isTriger = false;               // it has reeled in this pattern

    bool isCanCheckQte = true;  // no cooldown runs
    bool isNoticeToUI = false;  // a QTE is offered
    float curQteCd = 0;         // seconds

    bool isAnger = false, isWeak = false;
    double endAngerTm = 0, endWeakTm = 0;  // game time
    int angerHpIndex = 0;                  // next of angerHpLevels
    // Kinds may do without each of these.
    bool isCanCheckQteHp = true, isCanCheckAngerHp = true, isCanCheckWeakTm = true;

    bool isCatchPlayer = false;  // it caught the hero in this skill: its next attack follows up

    int waitingPattern = -1;     // comes after its attack or skill; -1: none
    int stillHurtNum = 0;        // what the hits of a burst took
    double stillEnterTime = -1;  // game time of the last of them; -1: no burst
};

// A boss: an enemy that changes between fighting patterns as it is hurt, gets angry and then weak, and offers
// the hero a QTE at some of its hit points. It never flinches. Kinds add what they alone can do.
class Boss : public Enemy, public BossLife {
public:
    // One way to fight: its own weapons, look, controller, attacks and skills.
    struct BossPattern {
        std::vector<Ref<Object>> curWeapon;
        const AnimatorController* controll = nullptr;  // none: as before
        Material curSkinMaterial;
        std::vector<Ref<NormalSkill>> attacks;
        std::vector<CommonSkill> skills;
        bool canSpecial = false;  // it ends after so many attacks or hits taken, and may have a special hurt
        int attackNum = 0, hurtNum = 0;
        bool isSpecialHurt = false;  // heavy damage makes the boss reel
        Ref<Object> hpChangeSkill;   // the skill shown while the boss changes into the next pattern
        FIELDS(curWeapon, controll, curSkinMaterial, attacks, skills, canSpecial, attackNum, hurtNum,
               isSpecialHurt, hpChangeSkill)
    };

    // ================================================================ set by designers

    std::vector<BossPattern> listBossPattern;
    std::vector<float> hpPercents;  // shares of its hit points at which the pattern changes, falling
    int partternCount = 0;  // how many patterns it uses. The room that releases it says, but for Ombrekk
    float checkCd = 0.9f;   // seconds between two hits that still count as one burst
    float reduceHpPercent = 0.13f;     // share of its hit points that a burst must take to make it reel
    float qteCd = 12;                  // seconds from a QTE to the next offer
    std::vector<float> angerHpLevels;  // shares of its hit points at which it gets angry, falling
    float angerTm = 10, weakTmAfterAnger = 10;  // how long it is angry, and weak after that, in seconds
    float SetHurtTime = 10;                     // length of the time in which some can be hurt, in seconds
    FIELDS(listBossPattern, hpPercents, partternCount, checkCd, reduceHpPercent, qteCd, angerHpLevels,
           angerTm, weakTmAfterAnger, SetHurtTime)
    Ref<Renderer> curRoleMesh;  // takes each pattern's look
    Ref<Object> catchPoint;     // where it holds the hero
    Ref<Object> angerEffect;    // shown while it is angry
    OPTIONAL_FIELDS(curRoleMesh, catchPoint, angerEffect)

    // ================================================================ patterns and moods

    const BossPattern* curBossPattern() const;  // none before its first
    // While it attacks or uses a skill, the change waits for its end. isInit: it is shown.
    void ChangePattern(int index, bool isInit);
    void ChangeToOtherPattern();  // by chance
    void takeWaitingPattern();    // its attack or skill is over
    void SetWeak();
    void CheckHpToSetAnger();
    void CheckHpToSetQte();
    void SetCatchPlayer() { isCatchPlayer = true; }
    bool isInQte() const { return isInQteA || isQteRun; }

    // ================================================================ where bosses differ

    void InitData() override;
    void SubOnDisable() override;
    void frame() override;
    void SubUpdate() override;

    bool GetIsCanReceive(AttackParam& attackParam) override;
    void GetDefense(AttackParam& attackParam) override;
    void SetRealHurt(AttackParam& attackParam) override;
    bool GetIsCanShowHurt(AttackParam& attackParam) override;
    void ShowBlood() override {}  // the level's panel shows it
    bool GetIsCanSetHurtAnimation(AttackParam& attackParam) override;
    void GetHurtAnimation(AttackParam& attackParam) override;

    void ChoseNextAttack() override;
    void ChoseNextSkill() override;
    bool SetAttack() override;
    bool SetSkill() override;
    bool GetIsCanBeAdsorption() override;
    void SetQteOver() override;
    void SetBossPos() override;
    bool hasWall() const override { return true; }

    // --- where its kinds differ
    virtual void SubInit() {}    // last step of being enabled
    virtual void UpdateSub() {}  // first step of its own frame

protected:
    bool isUntouchable() const override;
    virtual bool isBusy() const;  // only its death interrupts it
    void takePatterns(const EnemyClass& enemyClass) override;
    void showHp() const;
    // From its entrance until it is gone, the camera stands at this place in its rig.
    void leadCamera(const vec3& place);

private:
    size_t patternsInUse() const {
        return std::min(size_t(std::max(partternCount, 0)), listBossPattern.size());
    }
    void takeBurst();
    bool isQteOpen() const;
    void startQte();
    void showLook();
    void showWeapons(bool isShown) const;
    void takeStrikes(const BossPattern& pattern);
};
