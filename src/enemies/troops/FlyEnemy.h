#pragma once
#include "enemies/Enemy.h"

// How a ring of flyers turns and strikes. In units, seconds and degrees a second.
struct ManagerData {
    float formationCD = 30;        // from the end of a ring until its flyers may gather again
    float attackCD = 10;           // it circles so long between two attacks
    float formationMaxR = 5;       // its radius meanwhile
    float formationMaxH = 1;       // and its height above the hero,
    float formationMinH = 0.5f;    // which is this one when it strikes
    float rSpeedAround = 40;       // it turns so fast as it circles,
    float rSpeedMax = 60;          // as it closes in,
    float rSpeedMin = 5;           // and at last, until one of them passes the hero
    float speedReduce = 0.5f;      // share of the speed above that which it loses in a second
    float moveSpeed = 5;           // of its middle
    float formationMoveTm = 1;     // how long its flyers move in, or out,
    float formationMoveSpeed = 3;  // and how fast
    bool isStartTeam = false;      // they come as a ring. Set with each flyer's entry
    FIELDS(formationCD, attackCD, formationMaxR, formationMaxH, formationMinH, rSpeedAround, rSpeedMax,
           rSpeedMin, speedReduce, moveSpeed, formationMoveTm, formationMoveSpeed)
};

// A winged eye. It hovers beside the hero, shoots and dives; a blow brings it down, and it walks for a while.
// Three or four that come together, or meet in the air, close a ring around him.
class FlyEnemy : public Enemy {
public:
    ManagerData managerData;  // of the ring that it founds
    FIELDS(managerData)

    // --- of its present life
    float curTimeToFly = 0;     // seconds until it takes off again; 0: it doesn't
    bool isRegister = false;    // its ring's manager knows of it
    bool isWantToJoin = false;  // it is on its way into the ring,
    vec3 formationTarget{0};    // to this place

    // --- in the ring
    bool isFormation = false;      // it belongs there, also while ice holds it below
    bool isFormationMove = false;  // it moves to the middle
    float formationMoveSpeed = 0;  // at so many units a second; below 0: away from there
    bool isAttackPre = false;      // it watches for the moment in which it passes the hero
    bool isToPoint = false;        // it flies to another place of the ring,
    vec3 changeToThreePoint{0};    // this one

    // --- what the ring tells it
    bool isAtItsPlace() const { return isFormation && !isGravity; }
    bool IsCanAttack() const;
    bool IsCanFormation() const { return curStateType == StateType::Fly; }
    void SetBorn(const vec3& position);
    void SetFormationMove(bool isMove, float speed);
    void SetAttackPre(bool isCheck) { isAttackPre = isCheck; }
    void FormationAttack();
    void FormationPre(const vec3& target);  // it shall come to that place
    void ResetTarget(const vec3& target) { formationTarget = target; }
    void ChangeFormation(const vec3& point, float speed);
    void OverFormation();  // there is no ring any more

    void RegisterToMgr();
    void LookAtManager();
    void ReturnPool();  // out of the turning frame, into the room
    void land();        // it falls, and walks for a while

    void InitData() override;
    void SubOnDisable() override;
    void SpawnInit(const EnemyClass& enemyClass) override;
    void SetComeAnimation() override;
    StateType usualState() const override;
    void CheckOutOfRoom() override;
    void SubUpdate() override;
    void lateFrame() override { showBehindHero(); }
    using Enemy::Rotate;
    void Rotate(const quat& rotation) override;
    void Down() override;
    bool GetIsCanReceive(AttackParam& attackParam) override;
    bool AttackToSet(AttackParam& attackParam) override;
    void SetRealHurt(AttackParam& attackParam) override;
    bool GetIsCanShowBloodAndAnimation() override;
    bool GetIsCanBeAdsorption() override;
    bool GetIsCanBeGrab() override;
    void SetProvokeWhenDead(bool isDead) override;
    void SetAwayWhenBite(bool isBite) override;
    void SetEnemyFear() override;
    bool hasWall() const override { return isFormation; }

protected:
    void leaveState(StateType next) override;

private:
    float awayFromHero() const;  // across the level
    void showBehindHero();
    void takeOffWhenDue();
    void moveInRing();
    void leaveRing();
    void dropOut();
    void tellRing(bool isWaiting) const;
};
