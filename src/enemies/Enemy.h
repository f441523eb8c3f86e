#pragma once
#include "combat/RoleBase.h"
#include "data/BuffEffect.h"
#include "enemies/EnemyLife.h"
#include "enemies/EnemyType.h"
#include "engine/draw/Renderer.h"

namespace engine {
struct RayHit;
}
struct Monster_Data;

// Every monster, elite and boss: what they all share. A kind replaces the hooks at which it differs, and has
// one pair of files; the state behaviours of its animator controller decide what it does next. The sources
// part by subject: Enemy.cpp (its life and its frame), EnemyMovement.cpp, EnemyDecisions.cpp, EnemyHits.cpp,
// EnemyDebuffs.cpp, EnemyDeath.cpp, EnemyCommands.cpp (what others impose on it).
class Enemy : public RoleBase, public EnemyLife {
public:
    using StateType = EnemyStateType;

    // A body part whose whole look changes.
    struct SkinAbout {
        Ref<Renderer> bodyskinnes;
        Ref<Object> frozenSkinnes;  // ice over it
        Material normalMaterial;
        Material skillMaterial;  // while a skill is announced
        FIELDS(bodyskinnes, frozenSkinnes, normalMaterial, skillMaterial)
    };

    // ================================================================ set by designers

    EnemyType enemyType = EnemyType::LandCloseEnemy;  // its row in the tables
    bool isElite = false;
    int Priority = 0;  // of two that are as near, the hero grabs the one that has more

    // --- speeds, in units a second. Each life draws one between the bounds
    float minRunSpeed = 3, maxRunSpeed = 5;
    float minWalkSpeed = 1.5f, maxWalkSpeed = 2.5f;
    float jumpSpeedZ = 0;  // along the level, of a jump
    float drag = 0;        // what a push loses, in units a second
    float Bounce = 0;      // share of a push that the edge of the view throws back

    // --- how it keeps its distance
    float mutexDistance = 0;  // nearer than this is too near
    // It walks at its target from the larger distance on until it is within the smaller, then strolls.
    float maxSearchTargetDistance = 0, minSearchTargetDistance = 0;
    float minMoveSelectCd = 0, maxMoveSelectCd = 0;  // seconds between two choices of the way it strolls
    float backRate = 0.2f;                           // chance to step back after an action, or when too near
    float minBackStateTime = 2, maxBackStateTime = 4;  // how long, in seconds: drawn for each life
    float behindLane = 0;     // so far behind the hero's lanes it stands: large ones would hide him
    float halfLength = 0.5f;  // of its body along the road, as it is drawn: its controller is slimmer
    float searchRadius = 3;   // one that waits in a pose wakes when the hero is so near

    // --- how it fights
    float attackCD = 0;                                        // seconds from one attack to the next
    float defenseRate = 0;                                     // chance to block a hit
    float provocativeRate = 0, provocativeRateAfterSkill = 0;  // chances to taunt
    float provocativeCD = 10;                                  // seconds from one taunt to the next
    float fearTm = 5;                                          // how long it is afraid, in seconds
    std::vector<Ref<NormalSkill>> hurtSkills;  // blows that its hurt clips deal, by their number
    std::vector<BuffEffect> BuffEffects;       // what each debuff does to it
    vec3 adjustBuffPos{0};                     // where their effects show, from its middle

    // --- how it dies
    float deadStayTm = 3;              // seconds it may go on without hit points, unless it is a boss
    std::vector<int> normalDeadIs{0};  // clips to choose from
    int flyDeadI = -1;                 // clip of one that is flung away; -1: as above
    Template deadEffect, frozenDeadEffect;

    // --- sounds
    SoundClip comeAC, provokeAC, hurtAC, deadAC, moveAC;

    // --- a boss's QTE, in units and shares of its hit points
    std::vector<float> qteHpLevels;  // each offers one
    vec3 qtePosWithPlayer{0};        // where it is held, as the hero sees it
    float qteDownHeight = 5;         // how high above its old place it comes back
    vec3 bossPosAdjust{0};           // where it is put for the QTE, as the hero sees it

    FIELDS(enemyType, isElite, Priority, minRunSpeed, maxRunSpeed, minWalkSpeed, maxWalkSpeed, jumpSpeedZ,
           drag, Bounce, mutexDistance, maxSearchTargetDistance, minSearchTargetDistance, minMoveSelectCd,
           maxMoveSelectCd, backRate, minBackStateTime, maxBackStateTime, behindLane, halfLength,
           searchRadius, attackCD, defenseRate, provocativeRate, provocativeRateAfterSkill, provocativeCD,
           fearTm, BuffEffects, adjustBuffPos, deadStayTm, normalDeadIs, flyDeadI, deadEffect,
           frozenDeadEffect, comeAC, provokeAC, hurtAC, deadAC, moveAC, qteHpLevels, qtePosWithPlayer,
           qteDownHeight, bossPosAdjust, skinAbout, groundPoint, seen, animatorTF, head, SpawnParentTF,
           hurtEffectPoints)

    // --- places on it
    Ref<Object> groundPoint;                    // between its feet
    Ref<Object> seen;                           // holds its body and the places below
    Ref<Object> animatorTF;                     // its middle: drops and effects come from here
    Ref<Object> head;                           // its hit points show above
    Ref<Object> SpawnParentTF;                  // holds the effects of its debuffs
    std::vector<Ref<Object>> hurtEffectPoints;  // where hits flash
    std::vector<SkinAbout> skinAbout;

    // --- parts that not every kind has
    std::vector<Ref<Object>> catchPoints;   // where it holds the hero
    std::vector<Ref<Object>> effectInBody;  // hidden when it goes
    Ref<Object> jumpEffect, adsorptionEffect, dizzinessEffect, deadStertEffect, qteDownEffect;
    Ref<Object> EliteEffect;    // the ring on the ground around a super elite
    Ref<Object> cameraShark;    // shown when the edge of the view throws it back
    Ref<Object> blockCollider;  // keeps the hero from passing through it
    Ref<Object> comeCamera, qteCamera;
    Ref<Animator> comeCameraAnimator;
    Ref<Object> specialAttackCameraGoTf, specialAttackCameraBackTf;
    OPTIONAL_FIELDS(hurtSkills, catchPoints, effectInBody, jumpEffect, adsorptionEffect, dizzinessEffect,
                    deadStertEffect, qteDownEffect, EliteEffect, cameraShark, blockCollider, comeCamera,
                    qteCamera, comeCameraAnimator, specialAttackCameraGoTf, specialAttackCameraBackTf)

    // ================================================================ longer than a life

    std::vector<StateType> allTypes;  // those that its animator controller has
    Ref<Object> parentTF;             // its parent when it woke
    vec3 oriScale{1};                 // its scale, drag and gravity then
    float oriDrag = 0, oriGravity = 0;
    std::map<AttackBuff, RoleBaseDebuff> curEnemyDeBuff;  // those at work. They end with its life
    RoleBaseType afterHurtType = RoleBaseType::Player;    // who made it flinch last

    // ================================================================ life

    void wake() override;
    void enable() override;
    void frame() override;
    void disable() override;

    // The only way its state changes. A state that it can't take now is refused.
    void ChangeState(StateType stateType);
    CALLABLE(ChangeState)
    bool CheckIsHaveState(StateType stateType) const;
    void ReadConfigData();  // its row of the monster table, for its kind and level

    // ================================================================ movement

    // All speeds in units a second; each call is one frame's movement.
    void MoveAlong(const vec3& direction, float speed);  // any way, whatever it faces
    void DomoveY(float speed);
    void DoJump();
    void LookTarget();
    void Rotate(const vec3& direction);
    virtual void Rotate(const quat& rotation);
    void SetRotationToTarget();               // only when it looks away from one that is not near
    bool IsLookRight() const;                 // faces +z
    bool judgeAttackDirect() const;           // its target is in front of it
    bool isAhead(const Object& thing) const;  // its blows get there
    void Mirror(bool isLeft);
    void SetMirrorNormal();
    bool hovers() const { return gravity <= 0; }              // all its life: its place is its middle
    bool GetIsOnTrack() const;                                // stands on its lane
    bool IsOnSameBoard(const Ref<GroundBoard>& board) const;  // also while either is not known
    // Looks up the next platform on the way to that one, and the path there: targetBoard and targetPath.
    void FindNextBoard(const Ref<GroundBoard>& board);
    bool SetFindSpring(const Ref<GroundBoard>& board);  // heads for the spring on that path, if there is one
    vec3 GetPoint(const vec3& position) const;          // the ground there
    RayHit findWall(const vec3& direction, float reach) const;  // at the height of its shins
    void playMoveAudio();
    bool GetIsCanBeKicked() const;
    // Whether it is further than this from the door to its left, or to its right.
    bool JudgeIsCanBeKicked(bool isLeft, float distance) const;

    // ================================================================ decisions

    bool AttackCDjudge();
    bool SkillCDjudge() const;
    bool CheckProvocative();  // taunts, perhaps
    bool ProvocativeAfterSkill();
    void SetTarget(Ref<RoleBase> role);

    // ================================================================ hits

    bool HasDebuff(AttackBuff kind) const { return curEnemyDeBuff.contains(kind); }
    bool IsFrozen() const { return HasDebuff(AttackBuff::AttackIce); }
    void RemoveBuff(AttackBuff kind);
    float GetDamageValue(AttackParam& attackParam) const;  // of a hit that takes a share; also stored in it
    void Flash();
    void BoundRebound();      // the edge of the view throws it back
    void CleanSkillEffect();  // its normal look, and nothing left of its skill
    void HideAllObjInRole();
    void SetBodyMaterial(bool isSkill);
    void SetHurtAC();

    // ================================================================ what others impose on it

    void SetQte(bool isStart);
    void SetQteB();
    void SetAnimatorSpeedAdd(float speed, bool isAdd);
    void SetCamera();
    void SetBossComeCamera();
    // Sucks it toward a target, and lets it go. With isShowEffect it goes on by itself at the end.
    void SetAdsorption(bool isStart, Ref<Object> target, bool isShowEffect = false);
    void SetTriggerAdsorption(bool isStart, const vec3& force, bool isPet);
    void SetCharacterController(bool isEnable);
    void SetAttract(Ref<Object> hole, bool attract, float holeR, float attractR);
    void SetControlledCurve(const Curve& curve) { controledCurve = curve; }

    // ================================================================ where kinds differ

    // --- of all fighters
    float GetDamage(float AttackArgument, float Value, bool isCritical) override;
    bool isNameWithCurStateStype() override;
    void AddForce(vec3 dir) override;
    void SetObjInRole(Ref<Object> objInRoles) override;
    void QteMove(bool isMoveToSky) override;
    using RoleBase::ReceiveAttack;
    void ReceiveAttack(AttackParam attackParam, SpecialAttackPtr specialAttack) override;
    void DoForceMove() override { ForceMove(); }
    void ConstSpeedMove() override;
    void SetColor(const Color& color) override;
    void SetInterrupt(float interruptTm, bool isStart) override;
    static constexpr float untilReleased = 100000;  // seconds of a stop that whoever began it ends
    vec3 seenAt() const override { return seen ? seen->position() : object().position(); }

    // --- life
    virtual void SetIgnoreCd(bool isIgnore);  // bosses and elites never do
    virtual void ResetData();                 // forgets the last life
    virtual void InitData() {}                // last step of being enabled
    virtual void SubOnDisable() {}            // and of being disabled
    // What it does between two actions. Most walk; others keep a nest, a post, a shield or their place in a
    // squad, hide, or stay in the air. The states that all kinds share end in this one.
    virtual StateType usualState() const { return StateType::Move; }
    virtual void HaveToChange() { ChangeState(usualState()); }
    virtual void CheckOutOfRoom();  // whoever got lost comes back, or is beaten
    virtual void SubUpdate() {}     // last step of its frame

    // --- movement
    virtual bool isGiant() const { return false; }     // fills the room behind the lane: nothing moves it
    virtual bool neverTurns() const { return false; }  // and strikes to all sides
    virtual bool runsAway() const { return false; }    // and never strikes
    virtual void Down();                               // gravity
    virtual void ForceMove();                          // a push that fades
    // Along its facing. With isSetSpeed debuffs slow it.
    virtual void DoMove(float speed, bool isSetSpeed = true);
    virtual void ChoseNextAttack();
    virtual void ChoseNextSkill();
    virtual void IsColliderWall();

    // --- a hit, in the order of its steps. They may change the hit
    virtual bool GetIsHurtSpecial(AttackParam& attackParam) { return false; }
    virtual void HurtSpecial(AttackParam& attackParam) {}  // instead of all that follows
    virtual bool GetIsCanReceive(AttackParam& attackParam);
    virtual bool AttackToSet(AttackParam& attackParam) { return true; }
    virtual void GetDefense(AttackParam& attackParam);
    virtual void SetRealHurt(AttackParam& attackParam);
    virtual bool GetIsCanShowHurt(AttackParam& attackParam) { return true; }
    virtual void HpReduceToSet(AttackParam& attackParam) {}
    virtual void setDebuff(AttackParam& attackParam);
    virtual void SetBoundce(AttackParam& attackParam) { isBoundced = attackParam.isbounded; }
    virtual bool GetIsCanFlash(int hurtNum);
    virtual bool GetIsCanShowBloodAndAnimation() { return !isAdsorptionState; }
    virtual void ShowBlood();
    virtual bool GetIsCanSetHurtAnimation(AttackParam& attackParam);
    virtual void SetDefenseAnimation();
    void tellBlocked() const;  // the word over it
    virtual void GetHurtAnimation(AttackParam& attackParam);
    virtual void SetHurtAnimation(AttackParam& attackParam);

    // --- decisions
    virtual void SetBack();    // what it does after an action
    virtual bool SetAttack();  // begins an attack, or a skill, if it may
    virtual bool SetSkill();
    // After it was placed: its level, strength and entrance.
    virtual void SpawnInit(const EnemyClass& enemyClass);

    // --- what others impose on it
    virtual bool GetIsCanBeCommand() { return false; }
    virtual bool GetIsCanBeAdsorption();
    virtual bool GetIsCanBeGrab();
    virtual void SetQteOver() {}
    virtual bool GetIsCanBeCorrect();  // may be moved out of another
    virtual void SetBossPos() {}
    virtual void SetProvokeWhenDead(bool isDead) {}  // the hero went down, or got up again
    virtual void SetAwayWhenBite(bool isBite);
    virtual void SetEnemyFear();
    virtual void SetEnemyProvocative();
    virtual void SetComeAnimation();
    void SetBlock(bool isBlock);
    // Whether it stops a hero whose blows or leaps would carry him past.
    virtual bool hasWall() const { return isSuperElite; }
    virtual void SetDeadEffect();  // its death is over: what it leaves, and it goes

protected:
    // Lets go of what the present state holds: victims, a place in a squad, bent rules. Called once whenever
    // a state ends, however that comes; `next` is None when the enemy vanishes.
    virtual void leaveState(StateType next);
    virtual bool isUntouchable() const;  // no hit reaches it in its present state
    virtual bool isAtRest() const;  // without hit points it may die now: it doesn't reel, and nobody holds it
    virtual float strikeAngle()
        const;  // so far from its facing, in degrees, its target may be when it strikes
    // Which of its attacks and skills comes next; it has some.
    virtual int drawAttack() const;
    virtual int drawSkill() const;
    // A boss's fighting patterns, before its entrance.
    virtual void takePatterns(const EnemyClass& enemyClass) {}
    virtual void payForHit(const AttackParam& hit) {}
    virtual void leaveSpoils();  // its last gift, before it goes

    // --- for the hooks of kinds
    bool isTargetWithin(float radius) const;  // in reach of a strike
    bool isHoldable() const;                  // awake and alive, on its target's platform
    bool isListening() const;                 // awake, alive and free to react
    vec3 feet() const;
    void move(const vec3& way);
    void findStates();  // allTypes, of the controller in use
    void showNormalColor();
    void dropCoins() const;
    void dropItem(const Template& item) const;
    void play(const std::string& state);
    void tellAnimator(std::string_view parameter, double value);

private:
    // --- life
    void takeLevels(const EnemyClass& enemyClass);
    void dieWhenDue();
    void placeEliteEffect();
    void countAchievements() const;

    // --- states
    bool mayChangeTo(StateType next) const;
    bool enterState(StateType stateType);
    bool enterDead();
    int drawDeadClip() const;
    static int clipOf(HurtType hurtType);

    // --- movement
    float slowed(float speed) const;
    void findGround();
    void findBoard();
    void findDistance();

    // --- decisions
    bool taunt(float chance);
    void updateTimers();
    void turnToShip();

    // --- hits
    void countDeath();
    void react(AttackParam& hit);
    void yieldToPet(AttackParam& hit);
    void showHitEffect(const AttackParam& hit);
    void showDamage(const AttackParam& hit) const;
    void hideBlood();

    // --- debuffs
    void beginDebuff(const BuffEffect& effect);
    void updateDebuffs();
    void tick(AttackBuff kind);
    void endDizziness();
    void freeze();
    void thaw();
    void showIce(bool isShown);

    // --- commands
    void letGo(const AttackParam& hit);
    void endHold();
    void stayInQte();
};
