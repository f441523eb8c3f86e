#pragma once
#include "engine/content/Template.h"
#include "framework/Game.h"

// How an enemy comes into the fight.
enum class EnemyComeAnimation {
    ComeAnimation = 0,  // by its entrance clip
    DefaultIdle = 1,    // it stands in a pose until the hero is near
    Attack = 2,         // it walks onto its lane
    Provoke = 3         // it runs into view and taunts
};
// The pose of one that stands and waits.
enum class IdleType { Idle0 = 0, Idle1 = 1, Attack0 = 2, Attack1 = 3 };

// What an enemy's place is measured from.
enum class SpawnPointType {
    SpawnPoint = 0,  // CreatPos itself
    WithPoint = 1,   // a share of the view beside CreatPos
    WithPlayer = 2,  // a share of the view beside the hero
    FlyShoot = 3     // a point of the view
};

// One enemy that a room, or another enemy, releases.
struct EnemyClass {
    Template Obj;
    float NextTime = 0;  // seconds until the next enemy of the wave

    // --- where
    SpawnPointType spawnPointType = SpawnPointType::SpawnPoint;
    Ref<Object> CreatPos;
    bool IsLeft = false;            // on the lower z side
    float CreatPositionOfView = 1;  // how many views away: one begins half a view beyond the picture's edge
    vec3 spawnPoint{100, 100, 0};   // in the view; y from 100 on: on the ground
    vec3 targetPoint{100, 100, 0};  // where one of the ride heads for

    // --- how strong. Without isUseLevel the level's record says
    bool isUseLevel = false;
    int enemyLevel = 0, enemyBuffLevel = 0;
    int enemyHardLevel = 0, enemyHardBuffLevel = 0;
    bool isElite = false;  // a super elite, with the factors below
    vec3 eliteScale{1};
    float hpAdd = 1, attackAdd = 1;
    int parttenCount = 0;  // how many of its patterns a boss uses

    // --- how
    EnemyComeAnimation enemyCome = EnemyComeAnimation::ComeAnimation;
    IdleType idleType = IdleType::Idle0;
    bool isKeyEnemy = false;   // its death releases the next enemy at once
    bool isTeam = false;       // one of a squad of the ride
    bool isStartTeam = false;  // it begins in a formation
    int teamToCome = 0;        // how many of its squad come after it. Its room counts them

    FIELDS(Obj, NextTime, spawnPointType, CreatPos, IsLeft, CreatPositionOfView, spawnPoint, targetPoint,
           isUseLevel, enemyLevel, enemyBuffLevel, enemyHardLevel, enemyHardBuffLevel, isElite, eliteScale,
           hpAdd, attackAdd, parttenCount, enemyCome, idleType, isKeyEnemy, isTeam, isStartTeam)
};
