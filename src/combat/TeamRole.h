#pragma once
#include "combat/AnimaPoint.h"
#include "combat/PlayerStateType.h"
#include "combat/RoleBase.h"
#include "combat/RoleRecords.h"
#include "combat/RolesId.h"
#include "combat/RollTimes.h"
#include "data/BuffEffect.h"
#include "engine/animation/Tween.h"

class ATBrain;
class DynamicBuilding;
class Enemy;
class Organ;
class PetShield;
class QTECamera;
class SokobanBox;
class TimeReduce;
class Vehicle;
namespace engine {
class Camera;
class Image;
}  // namespace engine

enum class MoveState { Walk = 0, Idle = 1, Run = 2 };
enum class PlayerMoveMode { RunMode = 0, WalkMode = 1 };
enum class PlotMoveType { PlotRun = 0, PlotWalk = 1, PlotRollLoop = 2, PlotClimbH = 3, PlotClimbL = 4 };
enum class QTEStateType { NONE = 0, QTEStart = 1, QTERun = 2, QTEEnd = 3 };

// A fighter of the player's team: the hero or a companion pet. What both do alike stands here. The sources
// part by subject: TeamRole.cpp (its frame and its blows), TeamRoleMovement.cpp, TeamRoleStates.cpp (changes
// of state), TeamRoleActions.cpp (what buttons or brains ask for), TeamRoleHits.cpp, TeamRoleDebuffs.cpp,
// TeamRoleGrabs.cpp, TeamRoleDodge.cpp (dodges and rolls), TeamRoleFinisher.cpp, TeamRoleStage.cpp (boxes,
// doors, scripted ways), TeamRoleRide.cpp, TeamRoleQte.cpp.
//
// Speeds are units a second, times are seconds of game time unless a comment says otherwise.
class TeamRole : public RoleBase {
public:
    // ================================================================ set by designers

    RolesId roleType = RolesId::Keldran;

    // --- places on it
    Ref<Object> groundPoint;  // just above the soles: what looks for ground starts here
    Ref<Object> HandPoint;    // at the chest: what looks ahead starts here

    // --- movement
    float walkSpeed = 2;               // also with a box
    float moveSkillSpeed = 0;          // during a skill that allows it
    float drag = 30;                   // what a push loses in a second
    float jump1FlyTm = 0.1f;           // how long the second jump hovers
    float AttackBreakTime = 1;         // a blow so soon after the last one goes on with the combo
    float theJumpAttackLowHeight = 1;  // no air attack, nor second jump in a fall, nearer to the ground

    // --- blows taken and dealt
    float FlyRollHurtForce = 0;                 // a hit of so many times its striker's attack ends a stun
    std::vector<BuffEffect> thisDebuffEffects;  // none: as the player data says for heroes, or pets
    int DodgeAddAttackCnt = 5;                  // so many hits on enemies
    float attackDodgeAddNum = 5;                // add so much to the finisher's gauge
    float AddSpeed = 2;                         // ground attacks play so much faster in a slow-motion roll
    AnimaPointPtr qteDamage;                    // what one tap does to a boss in its QTE
    float FatalOnRateShowTime = 3;              // seconds that luck keeps the finisher ready,
    float UseFatalOnEnemyHpRate = 0;            // with an enemy in sight below this share of its hit points

    // --- what a brain reads that plays it
    float attackCD = 0;              // seconds from one blow that it asks for to the next; 0: as it likes
    float distanceAttack = 5;        // it attacks enemies so far ahead,
    float skillDistanceAttack = 10;  // and so far ahead it uses skills

    FIELDS(roleType, groundPoint, HandPoint, walkSpeed, moveSkillSpeed, drag, jump1FlyTm, AttackBreakTime,
           theJumpAttackLowHeight, FlyRollHurtForce, thisDebuffEffects, DodgeAddAttackCnt, attackDodgeAddNum,
           AddSpeed, qteDamage, qteHeight, qteDownHeight, gravityCureUp, gravityCureDown, isHaveUpSky,
           RushAttackTime, delayOmbrekkDivorceTm, OmbrekkDivorceDropTm, BeSpecialPlayerOnPet,
           FatalOnRateShowTime, UseFatalOnEnemyHpRate, attackCD, distanceAttack, skillDistanceAttack)

    // --- skills of single states
    std::vector<Ref<NormalSkill>> playerJumpUp;  // first and second jump
    Ref<NormalSkill> playerRushAttack;           // the roll
    Ref<NormalSkill> playerBackJump, specialSkill, CominSkill, OpenDoorSkill;
    std::vector<ClimbWallProperty> ClimbWallPropertys;  // a high wall, a low one

    // --- what is seen and heard
    std::vector<Ref<Object>> SwordTfs;  // its weapons, by their number
    Ref<Object> SwordTfFa;              // what holds them
    Ref<Object> ComeInCameraTF, WinCameraTF;
    std::vector<Ref<Object>> NeedHideEffect;  // hidden when it leaves
    SoundClip ComeStartAudioClip, ReviveAudioClip, beIceAudioClip, removeIceAudioClip;
    std::vector<SoundClip> HurtAudioClips;
    Template ReviveEffectObj, CoinAddEffect;
    std::vector<Ref<Object>> IceBody;  // shown while it is frozen
    Ref<Animator> IceShakeAnimator;    // shakes the ice as the player taps
    Ref<Object> BindObjEffect, adsorptionEffect;
    Ref<Object> ParabolaMoveTF;        // carries it to a monster's mouth
    Ref<Camera> qteCamera;             // close to it in a QTE,
    Ref<QTECamera> qteCameraAnimator;  // shaken by each tap
    Ref<Image> whiteLine;              // speed lines
    Ref<Object> rollLook;              // shown while its roll slows time: how the picture looks then

    OPTIONAL_FIELDS(playerJumpUp, playerRushAttack, playerBackJump, specialSkill, CominSkill, OpenDoorSkill,
                    ClimbWallPropertys, SwordTfs, SwordTfFa, ComeInCameraTF, WinCameraTF, NeedHideEffect,
                    ComeStartAudioClip, ReviveAudioClip, beIceAudioClip, removeIceAudioClip, HurtAudioClips,
                    ReviveEffectObj, IceBody, IceShakeAnimator, BindObjEffect, adsorptionEffect,
                    ParabolaMoveTF, CoinAddEffect, CurQTEs, qteSkills, qteCamera, qteCameraAnimator,
                    whiteLine, rollLook)
    CALLABLE(SetInitFatalSkill, CheckUseFatalOnRate, SetFatalSkill, Rolling, SetPetSkill, StopMove,
             SetAutoFight, SetQTEBoss, SetAttackQTEBoss, SetRollLoopState, SetBind, CheckEffectPoint)

    // ================================================================ who it is

    int RoleID = 0;  // its number among the saved heroes, or pets
    int roleStageI = 1;
    int weaponID = 0, weaponLv = 1, weaponStageI = 1;
    int GetRoleID() const { return RoleID; }

    // Reads who it is and what it can do from the save and the tables, and starts it afresh.
    virtual void SetInit(bool isRelive);
    void SetWeapon();  // shows the one in its hand

    // ================================================================ stats

    float AttackBase = 0;
    float HpBase = 0;      // hit points when it enters
    float CritRate = 0;    // chance, 0 to 1
    float CritDamage = 0;  // share that a critical hit adds
    float DodgeRate = 0;   // chance, 0 to 1
    float DodgeBonus = 0;  // what a perfect dodge adds to the finisher's gauge
    float KillRate = 0;    // chance, 0 to 1, that a weak enemy makes the finisher ready early
    float moveSpeed = 0;   // running

    // ================================================================ state

    PlayerStateType stateType = PlayerStateType::Move;
    MoveState CurMoveState = MoveState::Idle;
    bool IsInit = false;                // its first entrance is still to come
    bool isHaveUpSky = false;           // the entrance goes on with "UpSky"
    int curHurtI = 0;                   // the HurtType that plays
    bool BeDeadByHp = false;            // it has just died
    bool isSwordShow = false;           // the weapon is in sight
    bool BeSpecialPlayerOnPet = false;  // it has no weapon to show

    // Changes state, unless the present one forbids it, and plays the animator's state of the same meaning
    // from its start. The second form leaves it to the animator's own transitions: `parameter` is "StateI".
    void SetAnimation(PlayerStateType type);
    void SetAnimation(const std::string& parameter, PlayerStateType type);
    // The animator has come to a state of this meaning, by whatever way.
    void arriveIn(PlayerStateType type);
    // Plays a state of the animator and changes nothing else.
    void PlayAnimation(const std::string& anima) { animator->play(anima); }
    bool CheckCanChageState(PlayerStateType type) const;
    bool isNameWithCurStateStype() override;
    // Whether lessons, bosses and grabs may break in.
    bool isCanBeInterrupt() const;

    // ================================================================ movement

    bool beMove = true;       // it may move and act
    bool isRun = false;       // it is asked to run
    bool isLookRight = true;  // faces +z
    bool isGround = false;
    PlayerMoveMode moveMode = PlayerMoveMode::RunMode;
    float MovekeyDir = 0;  // direction asked for last: below 0 left, above 0 right
    bool bePointMoveRight = false, bePointMoveLeft = false;  // held now
    int tappedWay = 0;  // where it has still to turn, by the controls: -1 left, 1 right, 0 nowhere

    float curSpeedZ = 0;                // along the level, in real time: slow motion doesn't slow a run
    float curSpeedY = 0;                // upward
    float curForceZ = 0;                // of a push, along the level
    float curGravity = 0, curDrag = 0;  // at present; from `gravity` and `drag`

    vec3 curMoveV3{0}, lastPositionV3{0};  // its way in the last frame, and where that ended
    Ref<Object> pathTF;                    // the path that carries it, or none
    Tween moveTween;                       // the ride on a spring

    void SetMove(float dir);    // a direction is held: below 0 left, else right
    void turn(bool isRight);    // where it stands, if it could run there
    void SetMove(bool beMove);  // may it move?
    void SetMoveControlDir(bool right, bool left);
    void SetRushAttackTm(bool isDown, bool isLeft);  // hears of each press: two short ones are a double tap
    // The joystick on the ride.
    void SetRaceModeDir(bool isNoEnter, bool isDown, bool isRight) {
        isRaceModeNoEnter = isNoEnter, isRaceModeDown = isDown, isRaceModeRight = isRight;
    }
    void StopMove();
    void ChangeRotation(bool isRight);
    // The direction asked for last is the one it faces.
    bool getIsJumpFront() const { return (MovekeyDir >= 0) == isLookRight; }
    void AddForce(vec3 dir) override;
    void DoForceMove() override;
    void ConstSpeedMove() override;
    void MoveOnly(const vec3& moveSpeed);      // along its own axes
    void ClimbTheWall(const vec3& moveSpeed);  // along the world's

    // ================================================================ jumps and attacks

    int jumpCount = 0;                     // since it left the ground; a fall counts as one
    bool isNextJump = false;               // the second jump is asked for
    bool IsPlayerAlreadUp = false;         // this jump has left the ground
    float jumpMoveZ = 0;                   // what a jump adds along the level
    Curve gravityCureUp, gravityCureDown;  // factor on gravity over the seconds of a jump
    bool AfterJumpAttack = false;          // it falls after an air attack

    float curatkTime = 0, curJumpAtkTime = 0;  // until the combo on the ground, or in the air, breaks off
    bool willAttack = false;                   // more blows are asked for,
    int willAttackI = 0;                       // up to this one
    bool willJumpAttack = false;
    bool willDoSkill = false;   // a pet's brain waits for the attack's end
    float RushAttackTime = 0;   // above 0: the next press of attack does nothing
    bool isSkillEnter = false;  // a direction was asked for during a skill
    bool BeChangeAttackDir = false, ChangeAttackRight = false;  // the next blow turns around, to that side

    bool SetAttack();  // false when it can't strike now
    void nextAttack();
    bool SetJump();                // false when it can't jump now
    bool IsCanJumpAttack() const;  // high enough

    // --- skills
    virtual bool SetSkill(int skill) { return false; }  // false when it can't
    int getPetSkillId(int id) const;  // for 2 the one made for the pet that joins in, if there is one
    void SetPetSkill();               // a skill with the big pet that belongs to it
    // Seconds until its brain may use a skill again. Each use starts them.
    float CheckSkillCD(int skill) const { return skills.at(size_t(skill)).MidSkill->FireTime; }

    // --- a brain may play it in the player's place. Companion pets always have one
    bool isAutoFight = false;
    Ref<ATBrain> atBrain;
    void SetAutoFight(bool isOn);
    int curArrayIndex = -1;             // its place in the team of pets, 0 to 2
    bool isColliderBlockBuild = false;  // a building is in its way

    // --- kicks from enemy to enemy
    Ref<Enemy> kickTarget;
    void GetLeastHpEnemy();  // chooses the weakest that it can reach, and turns its back to it

    float GetDamage(float AttackArgument, float Value, bool isCritical) override;
    bool GetDamageIsCritical() override;
    // Whether what starts at the fighter and reaches so far gets to the enemy's middle; with isAttackRound
    // also behind the fighter.
    bool BeAttackEnemy(const Enemy& enemy, float damageR, bool isAttackRound) const;
    // The same for a blow: bodies larger than a trooper's are struck from their edge on.
    bool isBlowInReach(const Enemy& enemy, const AnimaPoint& blow) const;
    void SetShowSword(bool isShow);

    // ================================================================ hits

    float wuDiTime = 0;        // how long it is still invincible
    Ref<PetShield> petShield;  // takes the damage, while there is one
    Ref<Enemy> catchEnemy;     // the enemy that it holds, for as long as the skill lasts
    bool isRollDrog = false;   // a slow-motion roll: no hit counts

    using RoleBase::ReceiveAttack;
    void ReceiveAttack(AttackParam attackParam, SpecialAttackPtr specialAttack) override;
    virtual bool CheckCanReceiveAttack() const;
    void SetDead();
    bool beDead() const { return curHp <= 0 || stateType == PlayerStateType::WillDead; }
    void AddShield(Ref<PetShield> shield) { petShield = shield; }
    void RemoveShield() { petShield = nullptr; }

    void SetInterrupt(float interruptTm, bool isStart) override;
    bool BeInterruptTime = false;  // a hit-stop
    double endInterruptTm = 0;     // game time of its end

    // --- debuffs
    std::map<AttackBuff, RoleBaseDebuff> CurPlayerDeBuff;  // at work
    void setDebuff(int buffLV, AttackBuff debuff);
    void SetHideBuff(AttackBuff ab);

    // --- perfect dodges: a jump out of an enemy's reach before it strikes
    std::map<std::string, DodgeEnemyInfo> CurDodgeEnemyInfos;  // by the enemy's name
    void SetDodge(bool beStart, Enemy& enemy, float dodgeR);   // it winds up, or strikes now
    void SetDodgeAction();                                     // the jump begins
    void SetDodgeActionEnd();                                  // each frame of it
    void SetDodgeSuccess(bool success, Enemy& enemy);          // the strike is over
    // Counts a hit on an enemy toward the finisher's gauge.
    void SetAddDodge();
    int curAttackCnt = 0;  // hits counted since it last grew

    // --- the roll, in seconds of real time
    bool isStartRoll = false;      // one runs
    float RollWudiTime = 0;        // for how long
    float hurtTime = 0;            // how long a roll still counters the last hit
    static RollTimes rollTimes();  // as the open panel has them
    bool Rolling();                // slow motion, in which no hit counts. Always true
    void CloseRoll();

    // ================================================================ the finisher

    bool useFatalOnRate = false;                         // ready early, by luck,
    float curFatalOnRateShowTime = 0;                    // for so many seconds more
    std::vector<Ref<DynamicBuilding>> dynamicBuildings;  // near it: a finisher breaks them

    bool BeCanUseFatalSkill() const;
    void SetFatalSkill();
    void SetInitFatalSkill();    // neither ready by gauge nor by luck
    void CheckUseFatalOnRate();  // each frame, where luck counts
    void SetDynamicBuilding(Ref<DynamicBuilding> db);
    void DestroyDynamicBuilding(Ref<DynamicBuilding> db);

    // ================================================================ grabs

    SpecialType curSpecialType = SpecialType::None;
    SpecialAttackPtr curSpecialAttack = std::make_shared<SpecialAttack>();  // present or last one
    float curSpecialStateContinueTm = 0;                                    // how long it still holds
    float specialAnimatorSpeed = 1;                                         // of bites, swallows and QTEs
    vec3 SpecialTypeOriPos{0};     // where it stood before it was carried away
    Ref<Object> ombrekk;           // the mouth it is carried to
    bool isPlayerDivorce = false;  // the swallowing boss has let go
    float delayOmbrekkDivorceTm = 0, OmbrekkDivorceDropTm = 0.5f;  // then: until the drop, and its length
    Ref<Object> adsorptionTF;                                      // where an enemy pulls it to

    void SetSpecialAttack(SpecialAttackPtr specialAttack);
    void InitSpecialAttack();    // ends it
    void RemoveSpecialAttack();  // and back to Move, if it has a state of its own
    bool isHeld() const;         // by a grab, a bind or a pull

    // --- the boss that swallows it: a tentacle seizes it, it flies into the mouth, and drops out again
    bool OmbrekkSetPlayerStopMoving();  // false when it can't be seized now
    void SetPlayerMoveToMonsterMouth(bool isParabola, Ref<Object> speacialObj);
    void SetPlayerOmbrekkDivorce();

    // --- a bind that ends by itself
    bool BeBinded = false;
    float bindTM = 0, curBindTm = 0;  // its length, and how much of it is over
    void SetBind(bool bestart, float bindTm);

    // --- an enemy pulls it
    virtual void SetAdsorption(bool isStart, Ref<Object> target);
    void SetPlayerAdsorptionMove();

    // --- taps that free it
    int clickNum = 0;         // in this second
    int CurMaxClickNum = 0;   // since the grab began
    int timeAddClickNum = 0;  // toward the next bonus
    float clickSpeedAdd = 0;  // speed that the last second's taps earned
    float clickTimeAdd = 0;   // bonus: taken off the grab in this frame
    double lastClickTm = 0;   // when this second began
    Ref<TimeReduce> tr;       // shows the time left, or none

    void QuickClick();
    float GetSpeedAdd() const;
    void SpawnTimeReduce();
    void HideTimeReduce();

    // ================================================================ stage

    void SetAddCoin(int num);  // it picks up a coin worth so much gold
    void ChangeAllEffect();    // hides its effects, as it leaves
    // What a clip of that name shows at a point of its own.
    void CheckEffectPoint(const std::string& aniName, const EffectPoint& effectPoint);

    // --- the ride
    Ref<::Vehicle> vehicle;  // once it has come aboard
    float flyShootSpeed = 0;
    bool isOnVehicle = false, isOnBridge = false;
    bool isCanFlyMove = true;  // false while it is put back on the ride
    bool isRaceModeRight = false, isRaceModeDown = false, isRaceModeNoEnter = true;  // the joystick
    void Shoot();       // goes on with what it does, shooting
    void SetDeliver();  // it hit a bridge, and is thrown up above the ride

    // --- a platform that carries it
    bool isOnMovePlane = false;
    Ref<Object> movePlaneTF;

    // --- boxes to push
    Ref<::SokobanBox> SokobanBox;
    float distanceBetweenBoxAndPlayer = 0;  // along the level
    bool isToSokoban = false;               // one is in front
    bool isNoSokoban = false;               // nothing is in front
    void SetToSokoban();                    // it walks at the box in front: it begins to push
    void SetRemoveSokobanBox();
    float boxTop() const;                // height of the box's top over the ground below the fighter
    vec3 GetPlayerRealStandPos() const;  // that ground

    // --- doors, paths and scripted ways
    int OpenDoorI = 0;             // clip of the door; 0: a switch,
    bool isOrganPosition = false;  // which it opens
    Ref<Organ> organTf;            // the switch or door at work
    int rollLoopI = 0;
    PlotMoveType plotMoveType = PlotMoveType::PlotRun;
    vec3 plotGoal{0};
    void SetRollLoopState(int i);
    void SetOpenDoor(int openI, bool isPositive);
    void SetPlayerPlotMove(PlotMoveType type, const vec3& goalPosition);
    void SetWinCameraHide() {
        if (WinCameraTF) WinCameraTF->setActive(false);
    }

    // ================================================================ the QTE that ends a boss

    QTE CurQTEs;
    QTESkills qteSkills;
    bool BeStartQTE = false;
    QTEStateType CurQTEState = QTEStateType::NONE;
    int CurQTERun = 0;        // running step
    bool isSetQteUp = false;  // it has risen, and the boss stands in its place
    float qteHeight = 1000;   // how far it is lifted out of the scene
    float qteDownHeight = 5;  // how far above its old place it comes back

    void SetQTEBoss(Ref<Enemy> boss) { CurQTEs.CurQTEBoss = boss; }  // whoever offers a QTE
    void GetQTEBoss();                                               // the boss begins it
    void SetQTEStart(bool beStart);
    bool BeQTERun() const { return CurQTEState == QTEStateType::QTERun; }
    void SetAttackQTEBoss();                          // a tap
    void SetQTEAniSpeed(float addSpeed, bool isAdd);  // of its clips and the boss's, never below 1
    void SetQteMove(bool isMoveToSky);                // with the boss
    void QteMove(bool isMoveToSky) override;
    void SetBossPos();
    void QteSpeedLine();

    void wake() override;
    void frame() override;

protected:
    // ================================================================ where heroes and pets differ

    // The animator's state for a state; empty when there is none.
    virtual std::string animatorState(PlayerStateType type) const;
    virtual int weaponInHand() const { return weaponID; }
    // Who it is: RoleID and level, its stars and weapon. One revived stays who it was, even if the team has
    // changed.
    virtual void readIdentity(bool isRelive) {}
    virtual void ReadData() {}  // its stats
    // The pet that joins in its QTE, or none.
    virtual Ref<TeamRole> petInQte() const { return {}; }
    // A jump, or a blow in the air. For pets they are only counted.
    virtual void goInAir(PlayerStateType type) {}
    // A hit got through and took, or would have taken, so much.
    virtual void hitLanded(float loss) {}
    // Plays the reaction `curHurtI`.
    virtual void playHurt() {}
    // Each change of state passes here, before the next one begins: what belongs to the old one ends.
    virtual void leaveFor(PlayerStateType next);

    // --- rules that several operations share
    bool isAble() const;  // it lives, is free and may act
    void startSkillCD(int skill);
    void callBigPet(const CommonSkill& skill) const;  // unless a step of the skill does
    bool isPet() const { return roleBaseType == RoleBaseType::Pet; }
    void reliveAlone(bool isRelive);
    // The damage of a hit or tick. A shield takes it first; without one it may be refused.
    void takeDamage(float loss, bool mayHurt = true);
    void dieWithoutHp();
    // Turns the fighter, whatever it is doing.
    void face(bool isRight);

private:
    // ================================================================ steps of a frame

    void countInvincibility();
    void move();
    void pushBox();  // the box that it pushes comes along
    void testGround();
    void countRoll();
    void ride();               // in the levels of a ride, instead of the next one and the view's hold
    void checkBoard();         // which platform tile it stands on, and which box is in front
    void Timetick();           // combos break off
    void CheckLockScene();     // the view and the doors of a locked room hold it
    void setCheckCurDebuff();  // they tick and end
    void UpdatePos();
    void CheckCorrespondingClickNum();  // taps, and the time a grab still holds
    void UpdateBindTime();
    void UpdateInterruptTM();

    // ================================================================ parts of what it does

    void endState(PlayerStateType next);
    void letGoCaught();
    void endQte();
    void followQte(bool isMoveToSky);
    void SetSokoban();
    void steer();
    void duck(bool isLow);
    void stayInPicture();
    void rideBehindHero();
    void comeBackToRide();
    bool isKeptAlive() const;
    bool BeDodgeAttack();
    void showRollLeft(float left) const;
    void showMiss() const;
    void freeze(bool isStart);
    void countGrab();
    void startAttack();
    bool reaches(const Enemy& enemy, vec3 place, float reach, bool isRound) const;
    bool CheckStateCanBeChange(const AttackParam& hit, const SpecialAttackPtr& specialAttack) const;
    bool CheckCanBeHurt() const;
    bool canRun() const;
    bool isWalkingSkill() const;

    Ref<Object> ahead;  // what the fighter would walk against, or none
    struct {
        bool isHeld = false, isLeft = false;
        bool isFirstOver = false;           // the last press was a short one
        double downTm = -1e9, upTm = -1e9;  // game time at which it began and ended
    } tap;                                  // of a direction
    float nextSpeedY = 0;                   // upward, after this frame's fall
    float aboveGround = 0;        // what a landing fell short of: the ground counts a little before it is met
    vec3 oriLocalEulerAngles{0};  // of the model, when it woke
};
