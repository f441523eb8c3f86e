#pragma once
#include "enemy_states/MoveNormalEnemy.h"

// Flies around its target as others walk: it comes near, keeps its distance, strikes. When it stays where it
// is, it bobs up and down. Each flyer has a flight of its own, with other numbers.
class FlightBehaviour : public MoveNormalEnemy {
protected:
    FlightBehaviour();

    // ---------------------------------------------------------------- numbers of a kind's flight. Heights
    // are units above the ground below it

    float ySpeed = 2;                // up and down, in units a second
    float minY = 0.3f, maxY = 4.5f;  // it bobs between these heights
    float heightAfterDive = 4.5f;    // it climbs there before anything else

    // ---------------------------------------------------------------- steps that kinds replace

    virtual bool land() { return false; }  // true: the flight is over
    // Begins its air attack, if it may.
    virtual bool strike() { return enemy->SetAttack(); }
    void begin() override;
    void onFrame() override;
    void IgnoreAction() override;
    void goToTargetsBoard() override;
    bool choiceMoveMode() override;
    void tryToFight() override;

    bool isClimbing() const { return isPreAttack; }
    float reachable(float height) const;
    bool isStrikeDue() const;
    // Climbs when the next platform on the way to that one is higher, and near. False: it needn't.
    bool riseToward(const Ref<GroundBoard>& board);
    void bob();

    float speedY = 0;  // of its bobbing

private:
    bool isPreAttack = false;  // it comes from a dive, and climbs
};
