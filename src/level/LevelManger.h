#pragma once
#include "level/LevelInfor.h"

class BlockCollider;
class CinemaMgr;
class DynamicBuilding;
class Enemy;
class GroundBoard;
class SpaceShip;
class SpiderMother;
class TentacleSpawnPos;

enum class GameMode { None = 0, FlyShoot = 1, Attack = 2 };
enum class AttackPlane { StaticPlane = 0, MovePlane = 1 };

// Begins levels, decides when they are won or lost, and knows all enemies alive. It stays between levels. The
// sources part by subject: LevelManger.cpp (loading, and what a level's parts share), LevelMangerGoals.cpp
// (goals, victory, stars), LevelMangerEnemies.cpp (the living, and what all of them are told).
class LevelManger : public Component {
public:
    static Ref<LevelManger> Instance;
    static constexpr int frameOrder = -1;  // a hero who died must not have left GameRun yet: see frame

    // ================================================================ set by designers

    // Levels of the normal and the hard mode, the goals of their stars, levels of the boss dungeon and of the
    // gold dungeon.
    std::vector<LevelInfor> levelInfors, levelStarsInfors, levelBossInfors, levelGoldInfors;
    int maxEnemyCount = 6;           // rooms release nobody while so many live
    float PlayerComoIntervalTm = 3;  // seconds from hit to hit that a combo lasts
    // A locked room adds so much to the finisher's gauge, every so many seconds.
    float dodgeAddIntervalTmNum = 1, dodgeAddIntervalTm = 1;
    bool showATBrainLog = false;  // developers only: what the pets' brains decide
    FIELDS(levelInfors, levelStarsInfors, levelBossInfors, levelGoldInfors, maxEnemyCount,
           PlayerComoIntervalTm, dodgeAddIntervalTmNum, dodgeAddIntervalTm, showATBrainLog)

    // --- records of what the player chose; none where there is no such level, as in the introduction
    const LevelInfor* selectedLevel() const;  // of levelInfors, in every mode
    const LevelInfor* selectedStars() const;  // of levelStarsInfors
    const LevelInfor* playedLevel() const;    // of the table of the chosen mode
    bool GetGoalHaveRechive() const;          // it ends at the end of its road

    // The fight music of the chosen level.
    void PlayBgAudioClip() const;

    // ================================================================ from the menus and back

    // Begins a level of the mode that the player data names. False, with a line in the log, when there is no
    // such level: nothing has changed then.
    bool loadGameLevel(int levelid);
    // The same for a scene without a record.
    void LoadGameLevelByName(const std::string& levelName);
    // Leaves the level for the menus. Every way out ends here.
    void StartGoBackCapter();
    // Heroes and pets on trial leave, and whom the player chose for this level is chosen again. The screens
    // that end a level call it when they open; so does the way to the menus.
    void EndTrials();
    void InitData();          // all below that belongs to one level starts anew
    bool isGameOver = false;  // the player leaves: rooms release nobody more

    // ================================================================ how it goes

    GameMode curGameMode = GameMode::None;  // set by the first entrance of the team
    AttackPlane curAttackPlane = AttackPlane::StaticPlane;
    bool isPlayerCome = false;        // the hero has entered: enemies that wait may act
    bool isInAttackRoom = false;      // a room is locked
    float curLevelUsedTm = 0;         // seconds of game time
    Ref<CinemaMgr> cinemaMgrPlaying;  // the running cutscene, or none

    // --- counts for goals and stars
    int curKillEnemyWaveNum = 0, curShowKillEnemyWaveNum = 0;  // waves that are over, and the number shown
    bool isWaveCreate = false;                                 // the last wave that a goal counts has begun
    std::map<EnemyType, int> CurKillEnemyTypes;                // kills by kind,
    int curLevelEnemyKillCnt = 0;                              // and all of them
    void SetEnemyComboNum(EnemyType enemyType);                // one of this kind was killed
    int curReviveNum = 0, curPetReviveCnt = 0;                 // all revives; nothing counts the second
    int KOCounts = 0, curLevelUseFatalSkillCnt = 0;            // finishers used
    int curLevelDodgeAttackCnt = 0;                            // perfect dodges
    bool IsRechiveGoal = false;                                // the hero reached the end of the road

    // --- the hero's combo
    int curPlayerCombo = 0, curPlayerMaxComboNum = 0;  // the running one, and the best of this level
    float curPlayerComoIntervalTm = 0;                 // seconds until it ends
    void SetAddCombo();                                // one more hit

    // --- the finisher's gauge
    float CurDodgeRate = 0;
    float MaxDodgeNum = 100;

    // --- who plays
    bool CurIsUsePet = false;       // the partner is in control
    bool HaveUsePetAttack = false;  // he has been in this level
    bool isUseAppointRole = false;  // a trial: the hero is as this says
    AppointRoleProperty AppointRolePropertys;

    // ================================================================ goals

    int GoalAchieves = 0;                 // goals still unmet
    int StarsAchieves = 0;                // stars of the victory,
    std::vector<GoalResult> starResults;  // and how their goals stood in the moment of it
    bool CheckEnemyTypeKill(const LevelGoal& levelGoal) const;
    GoalResult judge(const LevelGoal& goal) const;  // as the goal of a star, now
    // The first goal that can't be reached any more, or none. The level ends in its next frame at the latest.
    const LevelGoal* lostGoal() const;
    Routine SetGameWin();
    void GetLevelStars();
    void OpenResult();  // what a victory ends on, after its banner or the dialog that follows it
    Ref<Object> GetCameraLookTarget() const;  // whom a victory shows from near

    // ================================================================ enemies

    std::vector<Ref<Enemy>> LevelEnemys;  // alive. Walk a copy: a hit may remove some
    int curAttackNormalEnemyNum = 0, curAttackBossEnemyNum = 0;
    void AddEnemyInList(Enemy& enemy);
    void RemoveEnemyInList(Enemy& enemy);
    Ref<Enemy> FindEnemyWithType(EnemyType enemyType) const;  // that can be commanded, or none
    bool GetThelevelLastSpecialEnemy() const;                 // none lives

    Ref<Enemy> keyEnemy;  // its death releases the next one of its room
    Ref<SpiderMother> spiderMother;
    bool isSpecialBoss = false;    // the camera follows a boss its own way, and its room stays locked
    bool isShowJijiaBoss = false;  // that boss comes back in a second form

    // --- what all of them are told
    void LookAllEnemy();  // the hero is there: fight it
    void NoticeEnemy(bool isDead);
    void SetEnemyBlock(bool isBlock);
    void NoticeEnemyBite(bool isBite);
    void SetEnemyIgnoreCd(bool isIgnore);
    void SetEnemyFear();
    void SetEnemyProvocative();
    void SetStopAnimator(bool isStop);
    void SetEnemysVisible(bool isShow);  // but for the boss of a QTE
    void BossKillAllEnemy();             // all but the bosses

    static std::string EnemyName(EnemyType enemyType);  // as goals show it; empty for kinds without one

    // ================================================================ places of the level

    std::vector<Ref<Object>> doorTFs;  // left and right end of where the hero may go
    std::array<float, 3> layerXs{};    // the lanes that enemies fight on, around the hero's
    void InitLayerX(float x);

    std::vector<Ref<GroundBoard>> groundBoards;  // the platform tiles, by z once SortBoards ran
    void AddToBoards(GroundBoard& board);
    void SortBoards();  // once a level

    // Walls that keep the hero from running through what he should jump over.
    void AddToColliders(BlockCollider& blockCollider);
    void RemoveCollider(BlockCollider& blockCollider);
    void SetBlock(bool isBlock);

    void RegisterTodb(DynamicBuilding& building);
    void DestoryBuilding();  // a boss breaks all that are registered

    std::array<Ref<TentacleSpawnPos>, 2> tentacleSpawnPos;  // where a boss's tentacle may rise
    void AddTentacleSpawnPos(TentacleSpawnPos& spawnPos);

    Ref<SpaceShip> spaceShip;  // the ship to guard, or none

    // ================================================================ for menus

    void DeadPanelOpen();  // opens the menu where the current hero can get stronger

    void wake() override;
    void frame() override;

private:
    // Records of a mode; none when there is no such mode.
    const std::vector<LevelInfor>* tableOf(int mode) const;
    Routine loadScene(std::string name);
    Routine returnToMenus();

    // --- steps of a frame
    void checkGoals(const LevelInfor& level);
    void checkLosses();
    void AvoidEnemyOverlap();
    void runCombo();
    void fillGauge();

    bool isReached(const LevelGoal& goal) const;
    bool isMet(const LevelGoal& goal) const;
    bool isLost(const LevelGoal& goal) const;
    void fail(const LevelGoal& goal);
    bool earnsStar(const LevelGoal& goal) const;
    void showCombo() const;
    void endGoldDungeon();
    void keepStars();
    void showResult();

    int& countOf(const Enemy& enemy);
    template <class Call>
    void tellAll(Call call);

    int chosenHero = -1, chosenPet = -1;  // by the player for this level; -1 none
    RoutineHandle leaving;                // the way to the menus
    std::vector<Ref<BlockCollider>> blockColliders;
    std::vector<Ref<DynamicBuilding>> db;
    bool isSort = false;        // groundBoards is sorted
    bool hadOpenPanel = false;  // the victory's banner showed
    float dodgeAddTm = 0;       // until the gauge grows again
};
