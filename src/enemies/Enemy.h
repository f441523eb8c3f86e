#pragma once
#include "combat/RoleBase.h"
#include "enemies/EnemyType.h"

struct Monster_Data;

// Every monster, elite and boss.
class Enemy : public RoleBase {
public:
    // What it does, in the order of the controllers' parameter "StateI".
    enum class StateType {
        None,
        Come,
        Move,
        Back,
        Controlled,
        Dead,
        Hurt,
        Jump,
        Attack,
        Skill,
        WakeUp,
        Defense,
        Provoke,
        DefenseState,
        Down,
        DownWalk,
        DownUp,
        Fly,
        Adsorption,
        FindTarget,
        Call,
        MoveToPlayer,
        Explosion,
        Idle,
        QteNormalA,
        QteNormalB,
        QteNormalC,
        FlyDown,
        FlyAttack,
        SkillToSkill,
        ComeIdle,
        ComeProvoke,
        QTECWakeup,
        BackJump,
        HurtDown,
        Provocative,
        Fear,
        Escape,
        Formation,
        ToFormation,
        ClimbStart,
        Climb,
        ClimbOver,
        IdleBottom,
        IdleAbove,
        MoveBottom,
        HurtBottom,
        BackBottom,
        Spread,
        Spawn,
        Patrol,
        MoveToAttack,
        Bite,
        BiteOver,
        BiteHurt,
        SneakStart,
        SneakWalk,
        SneakBack,
        Guide,
        MoveToSpring,
        MoveToTrack,
        Dizziness,
        DizzinessOver,
        Catch,
        StartSwallow,
        Swallow,
        EndSwallow,
        Anger,
        Holdout,
        Follow,
        DownDizziness,
        DownDizzinessOver,
        Weak,
        SwallowHurt,
        GoAway,
        HpChange,
        BossSpecialHurt
    };

    EnemyType enemyType = EnemyType::LandCloseEnemy;
    float drag = 20;        // what a push loses, in units a second
    float hurtTime = 0.4f;  // how long a hit stops it, in seconds
    float deadTime = 1;     // how long it lies there
    FIELDS(enemyType, drag, hurtTime, deadTime)

    StateType curStateType = StateType::None;
    int AttackBase = 0;                // from the table, like its hit points
    Ref<RoleBase> target;              // whom it fights
    vec3 attackPoint{0};               // where its target was when its attack began: volumes aim there
    float skillRadius = 0;             // reach of the skill in use
    float DistanceToPlayer = 0;        // along the level, from its target to itself
    std::vector<Ref<Object>> doorTFs;  // the two doors of its room
    bool isGround = false;
    float curSpeedY = 0, curSpeedZ = 0;  // speed upward, and that of a push along the level
    bool isBorned = false;               // its entrance is over
    bool isNoHp = false;                 // dying
    bool isKickTarget = false;           // the hero chose it for a kick
    int catchedType = 0;                 // how it is held

    void enable() override;
    void frame() override;
    void disable() override;

    using RoleBase::ReceiveAttack;
    float GetDamage(float AttackArgument, float Value, bool isCritical) override;
    void AddForce(vec3 dir) override;
    void ReceiveAttack(AttackParam attackParam, SpecialAttackPtr specialAttack) override;
    void DoForceMove() override;
    void SetInterrupt(float interruptTm, bool isStart) override;

    // Its hit points and attack, from the table's row of its kind and level.
    void ReadConfigData();
    bool IsLookRight() const;        // faces +z
    bool judgeAttackDirect() const;  // its target is in front of it
    bool GetIsCanBeKicked() const;
    // Whether it is further than this from the door to its left, or to its right.
    bool JudgeIsCanBeKicked(bool isLeft, float distance) const;
    void ChangeStateOut(StateType stateType);

    // --- what the level tells every enemy
    virtual void SetTarget(Ref<RoleBase> role) { target = role; }
    virtual void SetIgnoreCd(bool isIgnore) {}
    virtual void SetProvokeWhenDead(bool isDead) {}
    virtual void SetBlock(bool isBlock) {}

private:
    void fall();
    float lostTo(const AttackParam& hit) const;
    void showNumber(const AttackParam& hit, float lost) const;

    double stateEnd = 0;      // game time at which being hit, or dead, is over
    double interruptEnd = 0;  // and a hit-stop
};
