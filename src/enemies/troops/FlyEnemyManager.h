#pragma once
#include "enemies/troops/FlyEnemy.h"

// A ring of three or four flyers. Its object is the middle, which follows the hero. The ring circles, closes
// in and comes down; who passes the hero strikes; then it widens and rises again. It ends with the last but
// two.
class FlyEnemyManager : public Component {
public:
    enum class StateType {
        None = 0,
        AroundRotate,
        MoveToCenter,
        MoveAway,
        MoveDown,
        MoveUp,
        AttackPre,
        Attack,
        Wait,  // until all of them are free to gather
        CheckInPlace,
        ChangeFormation,
        MoveToFlyEnemy  // to one that doesn't get there
    };

    static Ref<FlyEnemyManager> mInstance;
    static FlyEnemyManager& Instance();  // made at first use

    void SetInit(const ManagerData& data);  // the first flyer's counts
    void Register(FlyEnemy& flyEnemy);      // refuses a fifth
    void UnRegister(FlyEnemy& flyEnemy);
    void ReFormation(FlyEnemy& flyEnemy);  // it has come to its place

    void SetStateType(StateType state);
    void SetCheckAttack(bool isCheck);
    void SetMoveAway();    // one of them has struck
    void OverFormation();  // they gather anew, later
    void SetPlayerDead(bool isDead) { isPlayerDead = isDead; }

    void frame() override;

private:
    // --- their places
    vec3 GetMyTFPosition() const;
    void GetBornPos(float R);
    void GetChangeBornPos();
    vec3 pointOf(size_t index) const { return rotateTF->toWorld(localPos[index]); }
    void SetBornPos();
    void FormationPre(float R);
    void ChangeFormation();

    // --- what it does
    void formFirst();
    void CheckStateType();
    void circle();
    void gather();
    void checkPlaces();
    void fetchStraggler();
    void waitFor(float seconds);
    void widen(bool isToRotate);
    void dissolve();

    // --- steps of that. They are true when they are done
    void turn();
    bool follow(float z, float near);
    bool easeTo(float height);
    bool isMoveOver();
    void SetEnemyMove(bool isMove, float speed);

    bool CheckIsCanFormation() const;
    bool CheckInPlace() const;
    bool GetIsChangeOk() const;
    bool isEmptyRing() const;
    Ref<FlyEnemy> GetTargetEnemy() const;

    std::vector<Ref<FlyEnemy>> flyEnemys;  // in the order in which they came
    std::vector<vec3> localPos;            // the place of each, in the turning frame
    Ref<Object> rotateTF;                  // that frame, which carries those at their places
    ManagerData managerData;
    StateType curStateType = StateType::None;
    bool isSet = false;              // managerData is that of a flyer
    bool isFirstSet = false;         // they were enough once
    bool isChangeFormation = false;  // they are more or fewer now, and need other places
    int deadIndex = -1;              // the place that a fourth one has left, or −1
    bool isAttackOnce = false;       // they have begun to strike
    bool isToRotate = false;         // it widens at its height
    bool isPlayerDead = false;       // the hero is down, or bitten: it waits
    bool isOver = false;
    float curRSpeed = 0;        // degrees a second
    float moveToAttackTm = 0;   // seconds left of a move in or out
    Ref<FlyEnemy> targetEnemy;  // the straggler, or none

    // --- game times
    double bornTm = 0;       // nobody more is expected
    double attackTm = 0;     // of the next attack
    double formationTm = 0;  // of the next look whether they are free
    double checkInPlaceCD = 0,
           checkInPlaceTm = 0;   // of the next look whether they are there, and of the last
    double checkChangeOkTm = 0;  // of the first one after a change
};
