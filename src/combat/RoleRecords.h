#pragma once
#include "combat/NormalSkill.h"

// Small records that heroes and pets carry.

class Enemy;

// The button sequence that ends a boss.
struct QTE {
    int QTERun = 0;                // number of its running steps
    float DamageIntervalTime = 0;  // seconds between two hits
    Ref<Enemy> CurQTEBoss;         // the boss that is being ended
    FIELDS(QTERun, DamageIntervalTime)
};

struct QTESkills {
    Ref<NormalSkill> startSkill;
    std::vector<Ref<NormalSkill>> runSkills;  // one a running step
    Ref<NormalSkill> endSkill;
    FIELDS(startSkill, runSkills, endSkill)
};

// What is shown at one point of a clip.
struct EffectPoint {
    std::vector<Template> effectIns;      // placed at the hero
    std::vector<Ref<Object>> effectShow;  // switched on
    FIELDS(effectIns, effectShow)
};

// Shots from the ride.
struct ShootSkills {
    Ref<NormalSkill> downShoot, standShoot, runShoot, jumpShoot;
    FIELDS(downShoot, standShoot, runShoot, jumpShoot)
};

struct ClimbWallProperty {
    Ref<NormalSkill> ClimbWallMove;
    float ClimbHight = 0;
    float ClimbHighWallSpeedAdd = 0, ClimbHoriWallSpeedAdd = 0;
    FIELDS(ClimbWallMove, ClimbHight, ClimbHighWallSpeedAdd, ClimbHoriWallSpeedAdd)
};

// An attack of one enemy that can be dodged by a jump out of its reach.
struct DodgeEnemyInfo {
    Ref<Enemy> dodgeTargetEnemy;
    float needDodgeR = 0;               // reach of the attack
    bool beStartDodgeTime = false;      // the enemy is still winding up
    bool beDodgeActionStart = false;    // the jump began within reach
    bool beDodgeActionSuccess = false;  // and led out of it
};
