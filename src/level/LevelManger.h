#pragma once
#include "engine/physics/Collider.h"
#include "level/LevelInfor.h"

class Enemy;

enum class GameMode { None = 0, FlyShoot = 1, Attack = 2 };
enum class AttackPlane { StaticPlane = 0, MovePlane = 1 };

// The level that is played: its records, its counts, and all enemies alive in it. It stays between levels.
class LevelManger : public Component {
public:
    static Ref<LevelManger> Instance;

    // --- levels by mode. Set by designers
    std::vector<LevelInfor> levelInfors, levelBossInfors, levelGoldInfors;
    FIELDS(levelInfors, levelBossInfors, levelGoldInfors)

    GameMode curGameMode = GameMode::None;
    AttackPlane curAttackPlane = AttackPlane::StaticPlane;
    std::vector<Ref<Object>> doorTFs;  // left and right end of a locked room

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
