#pragma once
#include "enemies/Enemy.h"

class RemoteEnemy;

// A shield bearer. After its first blow, or when a cannon calls it, it plants a wall before itself: get
// behind it, or break it.
class DefenseEnemy : public Enemy {
public:
    float canSetDefenseCD = 30;            // seconds from the end of a shield until it may be called
    float setDefenseFromWallDistance = 5;  // by itself it needs so much room before it
    SoundClip showAC, hideAC;              // the shield stands; it breaks
    FIELDS(canSetDefenseCD, setDefenseFromWallDistance, showAC, hideAC)

    Ref<Object> defenseEffect;  // shown while it is ready behind its shield
    OPTIONAL_FIELDS(defenseEffect)

    // --- of its present life
    Ref<Object> defenseObj;                        // the shield that stands, or none
    float curDefenseLife = 0, curDefenseTime = 0;  // what is left of it, in hit points and seconds
    bool isEnterDefenseState = false;              // it raises one that doesn't stand yet
    bool isFirstBeAttack = true;                   // no blow has made it raise one yet
    bool isCanSetDefense = false;                  // it may be called,
    float curCanSetDefenseCD = 0;                  // after so many seconds
    bool isBeCommand = false;                      // it is on its way
    Ref<RemoteEnemy> remoteEnemy;                  // to this cannon

    void raiseShield(float seconds);
    void plantShield(const Template& shield,
                     const vec3& place);  // as it looks. Without a template it gives up
    void OverDefense();
    bool JudgeCanSetDefense() const;  // it has room
    bool JudgeAttackShield() const;   // the shield stands between it and its target

    void SetBeCommand(RemoteEnemy& caller);
    void SetOverCommand();

    void InitData() override;
    void SubUpdate() override;
    StateType usualState() const override {
        return isDefenseState ? StateType::DefenseState
               : isBeCommand  ? StateType::FindTarget
                              : StateType::Move;
    }

    // --- hits and commands
    bool GetIsHurtSpecial(AttackParam& hit) override;
    void HurtSpecial(AttackParam& hit) override;
    void GetDefense(AttackParam& hit) override;
    void SetRealHurt(AttackParam& hit) override;
    bool GetIsCanSetHurtAnimation(AttackParam& hit) override;
    void SetHurtAnimation(AttackParam& hit) override;
    bool GetIsCanBeCommand() override;
    bool GetIsCanBeAdsorption() override { return !isDefenseState && Enemy::GetIsCanBeAdsorption(); }
    void SetAwayWhenBite(bool isBite) override;

protected:
    void leaveState(StateType next) override;

private:
    void retreat();
    void dropShield();
};
