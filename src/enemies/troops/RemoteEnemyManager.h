#pragma once
#include "enemies/troops/RemoteEnemy.h"

// Up to three cannons, and the column that they make. It ends with the last but one.
class RemoteEnemyManager : public Component {
public:
    enum class StateType {
        None = 0,
        CheckInPlace,  // until they stand on one another
        Move,
        Wait  // until all of them are free to gather
    };

    static Ref<RemoteEnemyManager> mInstance;
    static RemoteEnemyManager& Instance();  // made at first use

    Ref<RemoteEnemy> bottom;   // the lowest of the column, or of the last one
    Ref<Object> remoteParent;  // what the others ride on

    void SetInit(const RemoteData& data);     // the first cannon's counts
    bool Register(RemoteEnemy& remoteEnemy);  // refuses a fourth
    void UnRegister(RemoteEnemy& remoteEnemy);
    void OverToFormation(RemoteEnemy& enemy);  // it doesn't come to its place
    void OverFormation(int exceptI);           // the column falls: see RemoteEnemy::ReturnPool

    // All but the lowest strike, too.
    void SetAttack() { orderRiders(EnemyStateType::Attack); }
    void SetSkill() { orderRiders(EnemyStateType::Skill); }

    void frame() override;

private:
    void SetStateType(StateType state);
    void CheckStateType();
    void checkPlaces();
    void gather();
    void placeStartTeam();
    void SetBornPos();
    void SortEnemy();
    vec3 GetBornPos() const;
    void FormationPre();
    void NoticeThird();
    void bringTogether(RemoteEnemy& lowest, RemoteEnemy& climber, int place);
    void giveUp(const RemoteEnemy* except);
    void waitFor(float seconds);
    void dissolve();
    void orderRiders(EnemyStateType state);

    bool isColumn() const { return bottom && bottom->isFormation && bottom->riders() > 0; }
    bool CheckIsReach() const;
    bool CheckIsCanFormation() const;

    std::vector<Ref<RemoteEnemy>> remoteEnemys;        // in the order in which they came
    std::vector<Ref<RemoteEnemy>> formationingEnemys;  // those who are on their way to their places
    RemoteData remoteData;
    StateType curStateType = StateType::None;
    bool isSet = false;       // remoteData is that of a cannon
    bool isFirstSet = false;  // they were enough once
    bool isOver = false;

    // --- game times
    double bornTm = 0;          // nobody more is expected
    double formationTm = 0;     // of the next look whether they are free
    double checkInPlaceCD = 0;  // of the next look whether they are there,
    double checkInPlaceTm = 0;  // and of the last
};
