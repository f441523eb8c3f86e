#pragma once
#include "enemies/EnemyType.h"
#include "engine/services/SoundClip.h"
#include "framework/Game.h"

// What a goal counts.
enum class ChapterGoalType {
    TimeLimit = 0,         // seconds
    EnemyMutiple = 1,      // kills by kind
    Revive = 2,            // fewer revives than this
    HpHave = 3,            // the first hero keeps this share of his hit points
    EnemyWaveMutiple = 4,  // waves
    BossMutiple = 5,       // kills by kind
    Combo = 6,
    NoDead = 7,
    Rechive = 8,  // the end of the road
    EnemyKillCnt = 9,
    PetNoDead = 10,  // only as a star goal
    HaveUseFatalSkill = 11,
    DodgeAttackCnt = 12,
    HaveUsePetAttack = 13,
    UsePetToGoal = 14,
    Guard = 15  // waves, while the ship lives
};

struct EnemyGoal {
    EnemyType enmeyType = EnemyType::LandCloseEnemy;
    int enemyMount = 0;  // kills
    FIELDS(enmeyType, enemyMount)
};

// One condition of a victory, or of a star. Only the number of its own kind counts.
struct LevelGoal {
    ChapterGoalType chapterGoalType = ChapterGoalType::NoDead;
    float limitTm = 0;  // seconds
    std::vector<EnemyGoal> enemyGoal;
    int reviveCount = 0;
    float hpSurplus = 0;  // share, 0 to 1
    int waveMutiple = 0;
    int comboCount = 0, enemyKillCnt = 0, fatalSkillUseCnt = 0, DodgeAttackCnt = 0;
    FIELDS(chapterGoalType, limitTm, enemyGoal, reviveCount, hpSurplus, waveMutiple, comboCount, enemyKillCnt,
           fatalSkillUseCnt, DodgeAttackCnt)
};

// How a level is played, as DataManager::selectChapterMode says.
enum ChapterMode { NormalMode = 0, HardMode = 1, BossDungeon = 2, GoldDungeon = 3 };

// How a goal came out.
struct GoalResult {
    bool isReached = false;
    // What was counted for it: seconds, revives, the share of hit points, waves or hits.
    float count = 0;
};

enum class ChapterType { NormalChapter = 0, BossChapter = 1, PetChapter = 2 };

// The camera close to the last enemy of a won level.
struct CameraProperty {
    float distance = 5, height = 2, width = 0;  // from its target, as the rig's own
    float speed = 5;                            // as the rig's
    float timeScale = 0.3f;                     // of the game meanwhile
    float waitTm = 1;                           // how long, in seconds of game time
    FIELDS(distance, height, width, speed, timeScale, waitTm)
};

// One level, as designers set it. In the table of stars only its goals count.
struct LevelInfor {
    std::string chapterName;            // the scene that holds it
    std::vector<LevelGoal> levelGoals;  // all must be met; in the table of stars each earns one
    ChapterType chapterType = ChapterType::NormalChapter;  // how the chapter map shows it
    int ChapterLevel = 0;                                  // the attack of traps grows with it
    int enemyLevel = 0, buffLevel = 0;  // of enemies whose entry names none, and of the debuffs of their hits
    int enemyHardLevel = 0, buffHardLevel = 0;  // the same in the hard mode and the gold dungeon
    bool bePlayerOnPet = false;                 // the second hero of the team begins
    bool IsRacingMode = false;                  // it begins on the ride
    bool isStrongPlayer = false;                // the hero's stats are multiplied by strongMultiple
    float strongMultiple = 1;
    SoundClip level_bgfight;                   // music of its fights
    std::vector<SoundClip> level_bgfightBoss;  // and of those with a boss: two take turns
    bool isHaveCameraProperty = false;         // the victory is seen from near
    CameraProperty cameraProperty;
    int RecommendPower = 0, RecommendHardPower = 0;  // the map lets no weaker hero in
    FIELDS(chapterName, levelGoals, chapterType, ChapterLevel, enemyLevel, buffLevel, enemyHardLevel,
           buffHardLevel, bePlayerOnPet, IsRacingMode, isStrongPlayer, strongMultiple, level_bgfight,
           level_bgfightBoss, isHaveCameraProperty, cameraProperty, RecommendPower, RecommendHardPower)
};

// The hero that a trial lends.
struct AppointRoleProperty {
    int RoleID = 0, level = 1, roleStageI = 1;
    int weaponID = 0, weaponLv = 1, weaponStageI = 1;
};
