#pragma once
#include "enemies/EnemySpring.h"

class TeamRole;

// A tile of the floor: a box as large as its object's scale. Enemies find from tile to tile by its springs.
// A bottom tile, of fire or a pit's ground, hurts who falls into it.
class GroundBoard : public Component {
public:
    int index = 0;                                         // its place along the level
    Ref<EnemySpringPath> springPathLeft, springPathRight;  // over its lower and its higher end in z
    OPTIONAL_FIELDS(springPathLeft, springPathRight)

    // --- bottom tiles: their collider is a volume
    bool isBottom = false;
    bool isReset = false;    // it hurts once and puts the fighter back onto the road; else again and again
    float damageNum = 200;   // hit points that it takes,
    bool isPercent = false;  // or rather
    float damagePercent = 0.5f;  // this share of the fighter's
    float time_dis = 2;          // seconds from hit to hit
    FIELDS(isBottom, isReset, damageNum, isPercent, damagePercent, time_dis)

    // The ends of its top.
    vec3 pointLeft() const { return topEnd(-1); }
    vec3 pointRight() const { return topEnd(1); }

    void firstFrame() override;
    void contactEnter(const Contact& contact) override;
    void frame() override;
    void contactExit(const Contact& contact) override;
    void disable() override;

private:
    vec3 topEnd(float side) const;
    void letGo();
    void hurt() const;
    void putBack(TeamRole& visitor);
    void showGlow(float power) const;

    Ref<TeamRole> victim;     // who stands in it. The last one to come, if there are two
    bool isOccupied = false;  // by him: he may be destroyed in it
    float curtime = 0;        // seconds since its last hit
    float glowBefore = 0;     // of the victim's body
};
