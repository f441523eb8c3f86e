#pragma once
#include "combat/PetType.h"
#include "combat/RoleSpawn.h"
#include "combat/SelfType.h"
#include "engine/physics/Collider.h"

class TeamRole;

// A volume that strikes what it touches: a blade's arc, a blast, a shock wave that flies. Its box, on the
// same object, is the shape. A volume from the pool is used again: SetInit starts it anew.
class EffectCollider : public RoleSpawn {
public:
    enum class AttackMode {
        Once = 0,     // all in reach, when its animation calls OnceAttack
        Loop = 1,     // all inside, every attackCd seconds
        Collider = 2  // each one that enters
    };
    enum class SceneAffectMode { Null = 0, Destroy = 1, Stay = 2 };  // what it does on touching the ground

    // --- who strikes
    SelfType selfType = SelfType::Player;
    PetType petType = PetType::Brukka;  // the companion pet, on the pets' side
    bool IsSkill = false;               // the table gives the damage, for the skill in slot CurSkillId
    int CurSkillId = 0;
    bool isAllAttack = false;  // the table doesn't, in spite of IsSkill

    // --- when, in seconds from its start
    AttackMode attackMode = AttackMode::Collider;
    float attackCd = 0.5f;
    float triggerDelayTime = 0;
    bool isAutoStopTrigger = false;
    float autoStopTriggerTime = 0;
    bool isAutoDestroy = true;
    float autoDestroyDelayTime = 1;
    bool isPenetrateTarget = false;  // goes on after a hit
    SceneAffectMode sceneAffectMode = SceneAffectMode::Null;

    // --- flight
    float speed = 0;            // units a second, forward
    bool isHorizontal = false;  // an enemy's volume doesn't turn toward the target

    // --- what is seen and heard
    SoundClip bornAC;
    Template hitBiontEffectObj;  // at each victim
    Template destroyEffectObj;   // where it ends

    FIELDS(selfType, petType, IsSkill, CurSkillId, isAllAttack, attackMode, attackCd, triggerDelayTime,
           isAutoStopTrigger, autoStopTriggerTime, isAutoDestroy, autoDestroyDelayTime, isPenetrateTarget,
           sceneAffectMode, speed, isHorizontal, bornAC, hitBiontEffectObj, destroyEffectObj)

    void OnceAttack();
    void SetSpeed();  // it stops where it is
    CALLABLE(OnceAttack, SetSpeed)

    void frame() override;
    void contactEnter(const Contact& contact) override;
    void contactStay(const Contact& contact) override;

protected:
    void SubInit() override;

private:
    void turnToTarget();
    void switchTrigger();
    void touchGround();
    void touch(Object& object);
    bool strike(Object& object);
    void strikeEnemy(RoleBase& enemy);
    void strikeTeam(RoleBase& victim);
    Ref<TeamRole> striker() const;
    int targetLayer() const;
    void end();

    float curSpeed = 0;
    double destroyTime = 0;  // game time at which it ends
    double beatTime = -1e9;  // game time of the last strike of a Loop
};
