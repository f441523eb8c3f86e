#pragma once
#include "enemies/EnemyClass.h"
#include "engine/physics/Collider.h"
#include "engine/services/SoundClip.h"

class Enemy;

// A room. When the hero comes, it closes its doors and releases its waves, one enemy after another, while
// fewer than the level's most live. When nobody is left it opens again. A wave may bring bosses, and then
// comes again as long as they live.
class EnemyCreat : public Component {
public:
    static constexpr float untilClear = 1000000;  // as a delay: until no ordinary enemy is left

    enum class DoorEnum {
        Move = 0,  // slides up
        Light = 1  // appears, and shatters
    };
    struct BossClass {
        Template Obj;
        bool isCreatWithPlayerPos = false;  // beside the hero; else at CreatPos
        Ref<Object> CreatPos;
        bool IsLeft = false;            // of the hero
        float CreatPositionOfView = 1;  // how many views away
        int enemyLevel = 0, enemyBuffLevel = 0;
        EnemyComeAnimation enemyCome = EnemyComeAnimation::ComeAnimation;
        bool isKeyEnemy = false;     // its death releases the next enemy at once
        float firstWaveDelay = 5;    // seconds from the alarm to the wave's other enemies
        float waveDelay = 10;        // seconds before these come again
        int PartternNum = 2;         // how many of its patterns it uses
        bool isSpecialBoss = false;  // it comes back in a second form
        FIELDS(Obj, isCreatWithPlayerPos, CreatPos, IsLeft, CreatPositionOfView, enemyLevel, enemyBuffLevel,
               enemyCome, isKeyEnemy, firstWaveDelay, waveDelay, PartternNum, isSpecialBoss)
    };
    struct Wave {
        float creatDelayTm = untilClear;  // seconds after the last one
        std::vector<EnemyClass> Enemys;
        std::vector<BossClass> BossEnemys;
        FIELDS(creatDelayTm, Enemys, BossEnemys)
    };

    bool isFlyShoot = false;           // on the ride: without doors, and over with it
    std::vector<Ref<Object>> DoorTFs;  // the lower z first
    DoorEnum _doorEnum = DoorEnum::Light;
    float DoorMoveLocalY = 0, DoorMoveTime = 0.5f;  // how far a sliding door rises, and in how many seconds
    Template PoSui;                                 // a shattering door
    SoundClip PoSuiAC;
    float FirstEnemyCreatTm = 0;  // seconds from its closing to the first enemy
    std::vector<Wave> EnemyWaves;
    FIELDS(isFlyShoot, DoorTFs, _doorEnum, DoorMoveLocalY, DoorMoveTime, PoSui, PoSuiAC, FirstEnemyCreatTm,
           EnemyWaves)

    bool isHaveSceneEnemy = false;  // enemies that stood in it woke: they count as a wave
    bool isSpawnOver = false;       // nobody more comes
    bool isModeOver = false;        // it is open again, for good

    void wake() override;
    void enable() override;
    void contactEnter(const Contact& contact) override;
    void frame() override;

    // Whom rooms and shots take for the hero: the first one of the team, or the second where he begins.
    static bool isHero(const Object& visitor);

private:
    // --- its doors
    void StartSpawnEnemy();
    void setDoors(bool isClosed) const;
    void SetAttackUnLock();

    // --- its waves
    bool isHeroBusy() const;
    void createEnemyWithWaves();
    void CreatEnemy();
    void releaseNext(const EnemyClass& entry);
    void endWave(const Wave& wave);
    vec3 GetSpawnPoint(const EnemyClass& entry) const;
    vec3 GetPointWithScreen(const vec3& from, const EnemyClass& entry) const;

    // --- its bosses
    Routine StartSetBoss(std::vector<BossClass> entries);
    void placeBoss(const BossClass& entry);
    vec3 bossPoint(const BossClass& entry) const;
    void playBossMusic() const;
    void showBossHp();

    bool isStarted = false;                   // it is closed
    bool isModeStart = false;                 // and the first delay is over
    float WaitTime = untilClear;              // seconds until the next step
    size_t CurWaveI = 0, CurBiontCreatI = 0;  // the wave, and its next enemy
    bool isFirstWave = true;                  // nobody came yet
    bool isCreatingBoss = false;              // the alarm rang
    bool isCreatBoss = false;                 // and the bosses are there
    size_t bossEnemyCreatLoopI = 0;           // the wave that brought them
    float waveDelayTmWhenBossStay = 0;        // seconds before it comes again
    bool isSetDelay = true;                   // that delay runs
    Ref<Enemy> boss;                          // the last of them
    bool isBossDeadBefore = false;            // its bar has shown 0
};
