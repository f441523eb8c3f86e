#pragma once
#include "combat/AttackParam.h"
#include "combat/CommonSkill.h"
#include "combat/SpecialAttack.h"
#include "engine/animation/Animator.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "framework/Game.h"

class GroundBoard;

// Every fighter: heroes, pets, enemies, the guarded ship and the models that menus show. Attacks, skills and
// level scripts act on any of them through the operations below, which each kind replaces as it needs.
class RoleBase : public Component {
public:
    // --- who it is. Set by its template
    RoleBaseType roleBaseType = RoleBaseType::Player;
    RoleBaseProptyType roleProptyType = RoleBaseProptyType::石头;
    int level = -1;  // -1: not known yet

    // --- hit points
    float HP = 0;     // the most it can have
    float curHp = 0;  // those left
    bool isDead = false;
    bool isInvincible = false;  // heroes and pets refuse hits

    // --- attacks and skills, and the one that runs or ran last of each
    std::vector<Ref<NormalSkill>> attacks;  // on the ground
    std::vector<Ref<NormalSkill>> Jumpattacks;
    std::vector<CommonSkill> skills;
    int CurAttack = 0, CurJumpAttack = 0, CurSkill = 0;
    Ref<Object> effectParent;                     // holds what its skills make; none: the scene does
    HurtType CurHurtType = HurtType::NormalHurt;  // of the hit that is played
    int buffLevel = 0;                            // strength of the debuffs that its hits carry

    // --- movement, in units and seconds
    float gravity = 50;
    bool isGravity = false;
    float jumpSpeed = 0;              // enemies' jumps
    vec3 CurMoveClimbSpeed{0};        // on a wall
    float attractSpeedRate = 0;       // pull of a hole or wind, with its direction; 0: none
    Ref<GroundBoard> curGroundBoard;  // the platform tile it stands on, or none
    Ref<CharacterController> moveControl;
    // Its shape in the world, as it was when the fighter woke.
    vec3 characterControllerCenter{0};
    float characterControllerRadius = 0, characterControllerHeight = 0;

    // --- looks
    Ref<Animator> animator;
    // What the animator played when the fighter's frame began: the fighter copies it, and its skills follow
    // the copy.
    AnimatorState animaInfo;
    std::vector<Ref<Object>> bodyObjs;  // pieces of the model
    Ref<Object> shadowTf;

    // --- place before a QTE lifted it out of the scene
    vec3 pointBeforeQte{0};
    quat rotationBeforeQte{1, 0, 0, 0};

    FIELDS(roleBaseType, roleProptyType, level, HP, curHp, gravity, jumpSpeed, skills)
    OPTIONAL_FIELDS(attacks, Jumpattacks, moveControl, animator, bodyObjs, shadowTf)

    // A debuff at work.
    struct RoleBaseDebuff {
        AttackBuff ab = AttackBuff::None;
        float DebuffTm = 0;            // seconds it still lasts
        Ref<Object> DebuffTFObj;       // its effect on the fighter, or none
        double ReducingTm = 0;         // game time of its last tick
        float ReducingIntervalTm = 0;  // seconds between two ticks
        float ReducingValue = 0;       // damage of a tick
        float SlowDownSpeedValue = 0;  // share of the speed that is lost

        // Begins, or starts over, with the strength of that level.
        void begin(const BuffEffect& effect, int atLevel);
        // Whether a tick is due. The next one is counted from then.
        bool takeTick();
    };

    // Finds the controller and the animator where content names none. Classes that override it call it first.
    void wake() override;

    // ---------------------------------------------------------------- what each kind does its own way

    // Attack value of a hit, and whether the next one is critical.
    virtual float GetDamage(float AttackArgument, float Value, bool isCritical) { return 0; }
    virtual bool GetDamageIsCritical() { return false; }
    // Whether the animator has reached the state that the fighter is in: skills wait for it.
    virtual bool isNameWithCurStateStype() { return true; }
    // A push: y is the new speed upward, z the new push along the level.
    virtual void AddForce(vec3 dir) {}
    // The pet that it is, or that fights with it; -1: none. Blows on the pets' side have its stats.
    virtual int petId() const { return -1; }
    // Tells of an object that a skill placed on the fighter.
    virtual void SetObjInRole(Ref<Object> objInRoles) {}
    // Lifts it out of the scene for a QTE, and puts it back.
    virtual void QteMove(bool isMoveToSky) {}
    // Takes a hit. The hit is the victim's own copy. A class that replaces one of the two also says
    // `using RoleBase::ReceiveAttack;`.
    virtual void ReceiveAttack(AttackParam attackParam) { ReceiveAttack(std::move(attackParam), nullptr); }
    virtual void ReceiveAttack(AttackParam attackParam, SpecialAttackPtr specialAttack) {}
    // One frame of movement by a push that fades, and by one that doesn't.
    virtual void DoForceMove() {}
    virtual void ConstSpeedMove() {}
    // Ends all ground attacks and skills that run, and puts back what they changed.
    virtual void SkillReduction();
    virtual void SetColor(const Color& color) {}
    // A hit-stop: the animator stands for that many seconds.
    virtual void SetInterrupt(float interruptTm, bool isStart) {}
    // Some are seen beside where they stand. All that shows at a fighter shows here.
    virtual vec3 seenAt() const { return object().position(); }

    // ---------------------------------------------------------------- the same for all

    void SetBody(bool isShow);
    void AddHp(float rate);  // a share of HP
    // The hit's damage against this fighter's property: the winner's counts 1.2 times, the loser's 0.8 times.
    static float GetPropryTypeDamage(const AttackParam& par, RoleBaseProptyType curRole);
    // The share of its speed that slowness leaves a fighter with these debuffs.
    static float slowDown(const std::map<AttackBuff, RoleBaseDebuff>& debuffs);
    // The way of a push in this frame. It loses `drag` units a second each second, and ends when it is weak.
    static float fadePush(float& speed, float drag);
    // The nearest solid that fighters can stand on.
    static engine::RayHit solidFrom(const vec3& place, const vec3& direction, float reach);
    // Puts the shadow on the ground below a point.
    void SetShadow(const vec3& point);
};
