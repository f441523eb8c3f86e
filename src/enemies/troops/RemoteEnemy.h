#pragma once
#include "enemies/Enemy.h"

class DefenseEnemy;

// How cannons gather to a column.
struct RemoteData {
    float formationCD = 10;    // seconds from its end until they may gather again
    bool isStartTeam = false;  // they come as a column. Set with each cannon's entry
    FIELDS(formationCD)
};

// A cannon. It shoots from afar, and calls a shield bearer between the hero and itself. Up to three stand on
// one another: the lowest walks and shoots, bigger the taller they are; the others ride on it.
class RemoteEnemy : public Enemy {
public:
    RemoteData remoteData;  // of the column that it founds
    std::vector<float>
        formationYs;               // how high each place of the column is above its ground, the lowest first
    std::vector<float> spawnPosY;  // how far above the ground one that comes as a column begins,
    std::vector<float> spawnTm;    // and after how many seconds
    FIELDS(remoteData, formationYs, spawnPosY, spawnTm)
    Ref<Object> remoteParent;          // holds those who ride on it
    Ref<NormalSkill> bottomHurtSkill;  // a blow that it deals when it is hit below others, or none
    OPTIONAL_FIELDS(remoteParent, bottomHurtSkill)

    // --- of its present life
    Ref<DefenseEnemy> defenseEnemy;  // the shield bearer that it called, or none
    float curCheckDefenseCD = 0;     // seconds until it looks for another
    vec3 spawnScale{1};              // its size

    // --- its column
    bool isStartTeam = false;          // it waits for its place in one
    bool isRegisterSelf = false;       // it has asked the manager to take it,
    bool isRegisterResult = false;     // which did
    double nextRegisterTm = 0;         // game time at which it asks again
    Ref<RemoteEnemy> formationTarget;  // whom it runs to: they will stand on one another
    int index = 0;                     // its place, 0 the lowest
    float landingY = 0;                // where that is when it falls onto it
    bool isCanShow = false;            // it is hidden until showTm, in game time
    double showTm = 0;
    bool isClimbing = false;     // on its way up, or down onto its place
    bool isReachTarget = false;  // it is there
    bool isFormation = false;    // it belongs to the column
    bool isIdleBottom = false;   // the lowest waits for the others
    bool isFirstShot = false;    // that of the column: no blow breaks it off

    int riders() const;
    bool IsCanFormation() const;
    void RegisterToMgr();
    void SetBorn(const vec3& position, int index);  // on the ground below its place
    void ShowDown();                                // it falls
    void FormationPre(RemoteEnemy& target, int index);
    void standBelow();             // it has got to the lowest place,
    void mount();                  // or to one above
    void SetRemoteParent();        // it goes where the lowest goes
    void OverToFormation();        // the one that it waits for doesn't come
    void ReturnPool(int exceptI);  // out of the column. Who had the place exceptI has something else to do
    void choseAnew();              // its blows, for the column's height
    void dismiss();                // there is no manager any more

    void SetOverCommond();  // its shield bearer is no longer its own

    void InitData() override;
    void SubOnDisable() override;
    void SubUpdate() override;
    void SpawnInit(const EnemyClass& enemyClass) override;
    void SetComeAnimation() override;
    StateType usualState() const override;
    void SetBack() override;
    bool SetAttack() override;
    bool SetSkill() override;

    bool GetIsCanReceive(AttackParam& hit) override;
    void GetDefense(AttackParam& hit) override;
    void SetRealHurt(AttackParam& hit) override;
    void setDebuff(AttackParam& hit) override;
    bool GetIsCanSetHurtAnimation(AttackParam& hit) override;
    void SetHurtAnimation(AttackParam& hit) override;

    bool GetIsCanBeAdsorption() override;
    bool GetIsCanBeGrab() override;
    void SetProvokeWhenDead(bool isDead) override;
    void SetAwayWhenBite(bool isBite) override;
    void SetEnemyFear() override;
    void SetEnemyProvocative() override;

protected:
    void leaveState(StateType next) override;
    int drawAttack() const override { return drawForHeight(attacks.size()); }
    int drawSkill() const override { return drawForHeight(skills.size()); }

private:
    int drawForHeight(size_t count) const;
    bool isRider() const { return isFormation && index > 0; }
    bool isBound() const { return isFormation || isClimbing || isIdleBottom; }
    bool mayStrike(float radius) const;
    void walkOn();
    void breakAway();
    void callShieldBearer();
};
