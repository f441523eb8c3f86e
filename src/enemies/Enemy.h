#pragma once
#include "combat/RoleBase.h"
#include "data/DesignRecords.h"
#include "enemies/EnemyClass.h"
#include "enemies/EnemyStateType.h"
#include "enemies/EnemyType.h"
#include "engine/animation/Tween.h"
#include "engine/draw/Renderer.h"

class BiontHp;
class EnemySpringPath;
struct Monster_Data;

// Every monster, elite and boss: what they all share. A kind replaces the hooks at which it differs, and has
// one pair of files; the state behaviours of its animator controller decide what it does next. The sources
// part by subject: Enemy.cpp (its life and its frame), EnemyMovement.cpp, EnemyDecisions.cpp, EnemyHits.cpp,
// EnemyDebuffs.cpp, EnemyDeath.cpp, EnemyCommands.cpp (what others impose on it).
class Enemy : public RoleBase {
public:
    using StateType = EnemyStateType;
    enum class MoveMode { Stop = 0, Left = 1, Right = 2 };  // left is toward lower z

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
    float searchRadius = 3;  // one that waits in a pose wakes when the hero is so near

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

    FIELDS(enemyType, isElite, minRunSpeed, maxRunSpeed, minWalkSpeed, maxWalkSpeed, jumpSpeedZ, drag, Bounce,
           mutexDistance, maxSearchTargetDistance, minSearchTargetDistance, minMoveSelectCd, maxMoveSelectCd,
           backRate, minBackStateTime, maxBackStateTime, searchRadius, attackCD, defenseRate, provocativeRate,
           provocativeRateAfterSkill, provocativeCD, fearTm, BuffEffects, adjustBuffPos, deadStayTm,
           normalDeadIs, flyDeadI, deadEffect, frozenDeadEffect, comeAC, provokeAC, hurtAC, deadAC, moveAC,
           qteHpLevels, qtePosWithPlayer, qteDownHeight, bossPosAdjust, skinAbout, groundPoint, animatorTF,
           head, SpawnParentTF, hurtEffectPoints)

    // --- places on it
    Ref<Object> groundPoint;                    // between its feet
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

    // ================================================================ of this life

    StateType curStateType = StateType::None;
    std::vector<StateType> allTypes;  // those that its animator controller has
    Ref<Object> parentTF;             // its parent when it woke
    vec3 oriScale{1};                 // its scale, drag and gravity then
    float oriDrag = 0, oriGravity = 0;

    // --- from the tables and its room
    int AttackBase = 0;
    int dropAmount = 0;  // coins
    int shieldValue = 0;
    bool isReadConfig = false;  // it is set up: SpawnInit ran
    bool isSuperElite = false;
    float attackAdd = 1;  // factor on its damage
    EnemyComeAnimation enemyComeAnimation = EnemyComeAnimation::ComeAnimation;
    IdleType curIdleType = IdleType::Idle0;
    vec3 targetPos{0};                 // where one of the ride heads for
    std::vector<Ref<Object>> doorTFs;  // the two doors of its room, the lower z first
    float trackX = 0;                  // the lane it fights on

    // --- its target
    Ref<RoleBase> target;
    Ref<RoleBase> spaceShip;     // the ship that the level guards, or none
    float DistanceToPlayer = 0;  // along the level, from its target to itself. As old as its last frame
    vec3 attackPoint{0};         // where its target was when its attack began: volumes aim there

    // --- entrance
    bool isBorned = false;       // its entrance is over
    bool isOnTrack = false;      // it has reached its lane
    bool isMoveToTrack = false;  // it is on its way there
    bool isComeIdle = false;     // it waits in its pose
    bool isNeedProvoke = false;  // it taunts once it is there

    // --- walking. Speeds in units a second, times in seconds
    MoveMode moveMode = MoveMode::Stop;
    float runSpeed = 0, walkSpeed = 0, moveSpeed = 0;
    float backStateTime = 0;       // how long it steps back
    float backTime = 0;            // and how long the next time: set with the change to Back
    float curMoveSelectCd = 0;     // until it may choose another way to stroll
    bool isSearforPlayer = false;  // it walks at its target
    bool isRetreat = false;        // it steps back from one that is too near

    // --- motion
    float curSpeedY = 0, curSpeedZ = 0;  // speed upward, and that of a push along the level
    vec3 nextPosition{0};                // where the push brings it in the next frame
    bool isGround = false;
    bool isCollideWall = false;
    Ref<Object> colliderTF;  // that wall

    // --- attacks and skills
    float attackRadius = 0, skillRadius = 0;                        // reach of those chosen next
    float curAttackCD = 0, curSkillCD = 0, curProvocativeTime = 0;  // seconds until it may
    bool isIgnoreCd = false;                 // it attacks without pause, and uses no skills
    bool isOverPreSkill = false;             // the skill has been announced and runs
    bool isNeedSetMaterial = false;          // it wears its skill's look
    std::vector<Ref<Object>> objInRoleList;  // what its skill placed on it

    // --- hits
    bool isNoHp = false;                                // it has none left and is about to die
    double deadTm = 0;                                  // game time at which it does
    int hurtNum = 0;                                    // what the last hit took
    bool isDefense = false;                             // it blocked that hit
    bool isBoundced = false;                            // the edge of the view throws it back
    int curHurtI = 0;                                   // number of its hurt clip
    bool isDefenseState = false;                        // it stands behind its shield
    bool isKilledByFatal = false;                       // by a finisher
    RoleBaseType afterHurtType = RoleBaseType::Player;  // who made it flinch last
    std::map<AttackBuff, RoleBaseDebuff> curEnemyDeBuff;
    bool isNormalDizzinessOver = false;  // it gets up from being dizzy with a clip of its own
    Ref<BiontHp> myHp;                   // its hit points over its head, or none

    // --- what others do to it
    bool isKickTarget = false;                        // the hero chose it for a kick
    int catchedType = 0;                              // how it is held
    Curve controledCurve;                             // speed of its clip meanwhile
    bool isFear = false, isEscape = false;            // it is afraid; it runs from the hero
    double fearEndTm = 0;                             // game time
    bool isPlayerDead = false, isPlayerBite = false;  // the hero is down, or bitten by another
    bool isAdsorptionState = false;                   // it is sucked in
    Ref<Object> adsorptionTF;                         // toward this
    bool isShowAdsorptionEffect = false;
    bool isAttract = false;                   // a black hole holds it
    Ref<Object> blackHole;                    // the middle of that
    float holeRadius = 0, attractRadius = 0;  // where it falls in, and from where on it is drawn
    bool isStopAnimator = false;              // a hit-stop
    double endInterruptTm = 0;                // game time of its end

    // --- jumps to other platforms
    bool isGuiding = false;  // it flies along a path
    Ref<Object> pathTF;      // that path
    Tween moveTween;
    Ref<GroundBoard> targetBoard;  // where it wants to go next, and how
    Ref<EnemySpringPath> targetPath;

    // --- QTE
    int hpIndex = 0;           // next of qteHpLevels
    bool isCanSetQte = false;  // the hero may start one
    bool isQteRun = false;     // it is lifted out of the scene
    bool isQteOver = false;
    bool isInQteA = false;        // its first stage plays
    bool isBeAttakInQte = false;  // it is held at qtePos
    vec3 qtePos{0};
    bool isCanQteAUp = false, isCanBossDown = false;  // the hero's clips let it rise, and fall
    float specialStateSpeed = 1;                      // speed of its clips meanwhile

    // ================================================================ life

    void wake() override;
    void enable() override;
    void frame() override;
    void disable() override;

    // The only way its state changes. A state that it can't take now is refused.
    void ChangeState(StateType stateType);
    bool CheckIsHaveState(StateType stateType) const;
    void ReadConfigData();  // its row of the monster table, for its kind and level

    // ================================================================ movement

    // All speeds in units a second; each call is one frame's movement.
    void DomoveY(float speed);
    void DoJump();
    void LookTarget();
    void Rotate(const vec3& direction);
    void Rotate(const quat& rotation);
    void SetRotationToTarget();      // only when it looks away from one that is not near
    bool IsLookRight() const;        // faces +z
    bool judgeAttackDirect() const;  // its target is in front of it
    void Mirror(bool isLeft);
    void SetMirrorNormal();
    bool GetIsOnTrack() const;                                // stands on its lane
    bool IsOnSameBoard(const Ref<GroundBoard>& board) const;  // also while either is not known
    bool SetFindSpring(const Ref<GroundBoard>& board);  // heads for the spring toward that platform, if any
    vec3 GetPoint(const vec3& position) const;          // the ground there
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

    // --- life
    virtual void SetIgnoreCd(bool isIgnore);  // bosses and elites never do
    virtual void ResetData();                 // forgets the last life
    virtual void InitData() {}                // last step of being enabled
    virtual void SubOnDisable() {}            // and of being disabled
    virtual void HaveToChange() { ChangeState(StateType::Move); }
    virtual void CheckOutOfRoom();  // goes when it has left its room
    virtual void SubUpdate() {}     // last step of its frame

    // --- movement
    virtual void Down();       // gravity
    virtual void ForceMove();  // a push that fades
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
    virtual void SetBlock(bool isBlock);
    virtual void SetDeadEffect();  // its death is over: what it leaves, and it goes

protected:
    // A boss's fighting patterns, before its entrance.
    virtual void takePatterns(const EnemyClass& enemyClass) {}
    virtual void leaveSpoils();  // its last gift, before it goes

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
    void move(const vec3& way);
    vec3 feet() const;
    void findGround();
    void findBoard();
    void findDistance();

    // --- decisions
    bool isTargetWithin(float radius, float degrees) const;
    bool taunt(float chance);
    void updateTimers();
    void turnToShip();

    // --- hits
    void react(AttackParam& hit);
    void yieldToPet(AttackParam& hit);
    void payForHit(const AttackParam& hit);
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
    bool isHoldable() const;
    bool isListening() const;
    void letGo(const AttackParam& hit);
    void endHold();
    void stayInQte();

    bool hasReactedToWin = false;
    bool hasDizzied = false;      // the last hit made it dizzy
    bool isPreSetTarget = false;  // it turns to the ship at setTargetTm, in game time
    double setTargetTm = 0;
    float showBloodtime = -1;  // seconds that its hit points still show
    double moveAudioEnd = 0;   // game time
};
