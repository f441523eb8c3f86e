#pragma once
#include "combat/RoleBase.h"
#include "enemies/EnemyClass.h"
#include "enemies/EnemyStateType.h"
#include "engine/animation/Tween.h"

class BiontHp;
class EnemySpringPath;

// What an enemy knows of its present life. The pool uses enemies again: each life begins with a new one of
// these, so what stands here can't reach into the next.
struct EnemyLife {
    enum class MoveMode { Stop = 0, Left = 1, Right = 2 };  // left is toward lower z

    EnemyStateType curStateType = EnemyStateType::None;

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
    Ref<RoleBase> spaceShip;      // the ship that the level guards, or none
    bool isPreSetTarget = false;  // it turns to the ship at setTargetTm, in game time
    double setTargetTm = 0;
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
    double moveAudioEnd = 0;       // game time at which its step has sounded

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
    Color bodyColor;                         // its tint,
    bool isFlashing = false;                 // and whether a hit's flash lies over it
    std::vector<Ref<Object>> objInRoleList;  // what its skill placed on it

    bool isAfterDive = false;  // its blow led it down: in flight it climbs first

    // --- hits
    bool isNoHp = false;                 // it has none left and is about to die
    double deadTm = 0;                   // game time at which it does
    int hurtNum = 0;                     // what the last hit took
    bool isDefense = false;              // it blocked that hit
    bool hasDizzied = false;             // that hit made it dizzy
    bool isBoundced = false;             // the edge of the view throws it back
    int curHurtI = 0;                    // number of its hurt clip
    bool isDefenseState = false;         // it stands behind its shield
    bool isKilledByFatal = false;        // by a finisher
    bool isNormalDizzinessOver = false;  // it gets up from being dizzy with a clip of its own
    Ref<BiontHp> myHp;                   // its hit points over its head, or none
    float showBloodtime = -1;            // seconds that they still show
    bool hasReactedToWin = false;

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
};
