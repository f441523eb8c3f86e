#pragma once
#include "engine/physics/Collider.h"
#include "level/LevelInfor.h"

class Enemy;
class GroundBoard;
class RoleBase;
enum class EnemyType;

enum class GameMode { None = 0, FlyShoot = 1, Attack = 2 };
enum class AttackPlane { StaticPlane = 0, MovePlane = 1 };

// The level that is played: its records, its counts, and all enemies alive in it. It stays between levels.
class LevelManger : public Component {
public:
    static Ref<LevelManger> Instance;

    // --- levels by mode. Set by designers
    std::vector<LevelInfor> levelInfors, levelBossInfors, levelGoldInfors;
    FIELDS(levelInfors, levelBossInfors, levelGoldInfors, maxEnemyCount)

    // The record of the chosen level among levelInfors; none in the introduction.
    const LevelInfor* selectedLevel() const;

    GameMode curGameMode = GameMode::None;
    AttackPlane curAttackPlane = AttackPlane::StaticPlane;
    std::vector<Ref<Object>> doorTFs;            // left and right end of a locked room
    std::vector<Ref<GroundBoard>> groundBoards;  // the platform tiles, by z once SortBoards ran
    void SortBoards();
    std::array<float, 3> layerXs{};  // the lanes that enemies fight on, around the hero's
    void InitLayerX(float x);
    Ref<RoleBase> spaceShip;  // the ship to guard, or none

    // --- rooms
    int maxEnemyCount = 6;  // no more enemies come while so many live
    bool isInAttackRoom = false;
    int curKillEnemyWaveNum = 0, curShowKillEnemyWaveNum = 0;  // waves that are over, and the number shown
    bool isWaveCreate = false;                                 // the last wave that a goal counts has begun
    Ref<Enemy> keyEnemy;                                       // its death releases the next one
    bool isSpecialBoss = false;    // the camera follows a boss its own way, and its room stays locked
    bool isShowJijiaBoss = false;  // that boss comes back in a second form
    bool isGameOver = false;       // the player leaves

    // --- who plays
    bool isUseAppointRole = false;  // a trial: the hero is as AppointRolePropertys says
    AppointRoleProperty AppointRolePropertys;
    bool CurIsUsePet = false;       // the second hero of the team is in control
    bool HaveUsePetAttack = false;  // it has been in this level

    // --- the finisher's gauge
    float CurDodgeRate = 0;
    float MaxDodgeNum = 100;
    bool isCurUseFatalSkill = false;  // a finisher runs

    // --- counts of this level
    int KOCounts = 0, curLevelUseFatalSkillCnt = 0;  // finishers used
    int curReviveNum = 0;
    int curLevelDodgeAttackCnt = 0;  // perfect dodges

    // --- enemies alive. Walk a copy: a hit may remove some
    std::vector<Ref<Enemy>> LevelEnemys;
    int curAttackNormalEnemyNum = 0, curAttackBossEnemyNum = 0;
    void AddEnemyInList(Enemy& enemy);
    void RemoveEnemyInList(Enemy& enemy);

    // --- what all of them are told
    void LookAllEnemy();  // the hero is there: fight it
    void NoticeEnemy(bool isDead);
    void SetEnemyBlock(bool isBlock);
    void SetEnemyIgnoreCd(bool isIgnore);
    void SetStopAnimator(bool isStop);
    void SetEnemyFear();
    void SetEnemyProvocative();
    void DestoryBuilding() {}  // the buildings that a boss breaks: there are none yet
    void BossKillAllEnemy();   // all but the bosses

    void SetEnemyComboNum(EnemyType enemyType);        // one of this kind was killed
    void SetAddCombo();                                // one more hit of the hero's combo
    int curPlayerCombo = 0, curPlayerMaxComboNum = 0;  // the running combo, and the best of this level
    int curLevelEnemyKillCnt = 0;
    std::map<EnemyType, int> CurKillEnemyTypes;
    bool isPlayerCome = false;  // LookAllEnemy has been called

    // Switches the level's blocking walls.
    void SetBlock(bool isBlock);
    std::vector<Ref<Collider>> blockColliders;

    // The last pet that the player owns.
    int SelectLastPet() const;

    void wake() override;

private:
    int& countOf(const Enemy& enemy);
    template <class Call>
    void tellAll(Call call);
};
