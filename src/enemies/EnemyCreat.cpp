/*
 * Runs a fighting room frame by frame, from its closing to its opening. StartSpawnEnemy, set off
 * by a contact or by the hero's z, closes it and after a delay raises isModeStart. Then
 * createEnemyWithWaves counts WaitTime down, and when it runs out CreatEnemy takes one step: call
 * the bosses, release an enemy or end the wave. Bosses come through a coroutine that runs beside
 * this; isCreatingBoss and isCreatBoss tell frame() how far it is. Once isSpawnOver is set and
 * nobody is left, SetAttackUnLock opens the room.
 */
#include "enemies/EnemyCreat.h"

#include <ranges>

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "config/ConstData.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/physics/Physics.h"
#include "engine/services/Sound.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "framework/UIManager.h"
#include "level/camera/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "pets/Pet.h"

COMPONENT(EnemyCreat, Component)

static LevelManger& level() {
    return *LevelManger::Instance;
}

static bool isOrdinaryLeft() {
    return level().curAttackNormalEnemyNum > 0;
}

static bool isAnybodyLeft() {
    return isOrdinaryLeft() || level().curAttackBossEnemyNum > 0;
}

static bool isRiding() {
    return level().curGameMode == GameMode::FlyShoot;
}

// The level can't go on. One whose hero lies dead can, as long as he may get up again.
static bool isDecided() {
    return GameManager::gamestate == GameState::Win || level().isGameOver ||
           UIManager::GetUIObject(EnumUIType::PanelFailure_New);
}

static void countWave() {
    ++level().curKillEnemyWaveNum;
    ++level().curShowKillEnemyWaveNum;
}

// For a point at y 3 the ray runs from 53 down to -47; where it meets no floor, the point comes
// back unchanged.
static vec3 onGround(const vec3& point, uint32_t floors = ConstData::GroundLayerMask) {
    constexpr float search = 50;  // so far up and down
    RayHit ground = Physics::ray(point + vec3(0, search, 0), {0, -1, 0}, 2 * search, floors);
    return ground ? ground.point : point;
}

// ---------------------------------------------------------------- it begins

// Read now, so that nobody's entrance makes the picture stand still.
void EnemyCreat::wake() {
    for (const Wave& wave : EnemyWaves) {
        for (const EnemyClass& entry : wave.Enemys)
            entry.Obj.prepare();
        for (const BossClass& entry : wave.BossEnemys)
            entry.Obj.prepare();
    }
    for (Wave& wave : EnemyWaves) {
        int toCome = 0;
        // Goes from the last enemy to the first, so that an entry learns how many team members
        // come after it, itself not counted: with isTeam 1, 0, 1 teamToCome becomes 1, 1, 0.
        for (EnemyClass& entry : std::views::reverse(wave.Enemys)) {
            entry.teamToCome = toCome;
            toCome += entry.isTeam;
        }
    }
}

void EnemyCreat::enable() {
    CurWaveI = CurBiontCreatI = 0;
    isFirstWave = isSetDelay = true;
    WaitTime = EnemyWaves.empty() ? untilClear : EnemyWaves[0].creatDelayTm;
}

bool EnemyCreat::isHero(const Object& visitor) {
    const LevelInfor* record = level().selectedLevel();
    return visitor.tag() == "Player" || (visitor.tag() == "Pet" && record && record->bePlayerOnPet);
}

void EnemyCreat::contactEnter(const Contact& contact) {
    if (isHero(contact.object())) StartSpawnEnemy();
}

// Closes the room once: contactEnter and frame() both call it, and isStarted turns later calls
// away. Before the ride begins, a ride's room leaves isStarted unset, so that it can still start.
void EnemyCreat::StartSpawnEnemy() {
    if (isStarted || (isFlyShoot && !isRiding())) return;
    isStarted = true;
    auto begin = [this] {
        level().curShowKillEnemyWaveNum += int(CurWaveI) + 1;
        isModeStart = true;
    };
    Tool::SetCoroutine(*this, Action<>(this, begin), FirstEnemyCreatTm);
    level().SortBoards();
    level().InitLayerX(Player::Instance->object().position().x);
    level().isInAttackRoom = true;

    Ref<CameraManager> camera = CameraManager::Instance;
    if (camera) camera->followType = CameraFollowType::LockScreen;
    if (isFlyShoot) return;
    level().doorTFs = DoorTFs;
    for (const Ref<Enemy>& enemy : level().LevelEnemys)  // who was there already
        if (enemy) enemy->doorTFs = DoorTFs;
    if (camera) camera->SetMoveLimit(DoorTFs.at(0), DoorTFs.at(1));
    setDoors(true);
}

// A sliding door moves by DoorMoveLocalY from where it is now, not to a fixed height: with 4 it
// goes from 0 to 4 on closing and back on opening. So the two must alternate.
void EnemyCreat::setDoors(bool isClosed) const {
    for (const Ref<Object>& door : DoorTFs) {
        if (_doorEnum == DoorEnum::Move) {
            vec3 place = door->localPosition();
            place.y += isClosed ? DoorMoveLocalY : -DoorMoveLocalY;
            Tweens::moveLocal(*door, place, DoorMoveTime, Axes::Y);
            continue;
        }
        if (!isClosed) {
            if (PoSui) ResourcePool::Instance().Spawn(PoSui, door->position());
            Sound::effects().playBeside(PoSuiAC);
        }
        door->setActive(isClosed);
    }
}

// ---------------------------------------------------------------- each frame

void EnemyCreat::frame() {
    // Until isCreatBoss is set, an empty room may just mean that the bosses are on their way. This
    // stands before the guards below, so that the bar also follows while they hold releases back.
    if (isCreatBoss) {
        showBossHp();
        if (!isAnybodyLeft()) isSpawnOver = true;
    }
    if (!isStarted && Player::Instance && Player::Instance->object().position().z >= object().position().z)
        StartSpawnEnemy();
    // With a player who leaves all enemies go: that opens no door.
    if (!isModeStart || isModeOver || level().isGameOver) return;
    if (isFlyShoot && !isRiding()) return SetAttackUnLock();
    // Holds back releases and the opening alike. WaitTime stands still meanwhile, as it is counted
    // down further on.
    if (int(level().LevelEnemys.size()) >= level().maxEnemyCount || isHeroBusy()) return;

    bool isReleasing = !isSpawnOver && GameManager::gamestate != GameState::Win;
    if (isReleasing)
        createEnemyWithWaves();
    else if (!isAnybodyLeft() && (!isCreatingBoss || isCreatBoss))
        SetAttackUnLock();
}

// Nobody interrupts a finisher, be it a pet's.
bool EnemyCreat::isHeroBusy() const {
    auto isBusy = [](const Ref<TeamRole>& role) {
        return role && role->running() &&
               (role->stateType == PlayerStateType::FatalSkill || role->stateType == PlayerStateType::QTE);
    };
    return isBusy(Player::Instance) || (GameSceneManager::Instance &&
                                        std::ranges::any_of(GameSceneManager::Instance->listGamePet, isBusy));
}

// Decides whether the wait is cut short, then counts it down. With no ordinary enemy left and no
// boss called, the next step comes at once. A first wave without scene enemies is exempt: its room
// is empty anyway, and its creatDelayTm would be lost.
void EnemyCreat::createEnemyWithWaves() {
    if (!isOrdinaryLeft() && (isHaveSceneEnemy || !isFirstWave)) {
        if (!isCreatingBoss) {
            WaitTime = 0;
        } else if (!isSetDelay) {
            // The flag has the wait set once a round; set anew in each frame it would never run
            // down. releaseNext clears it with the round's last enemy.
            isSetDelay = true;
            WaitTime = waveDelayTmWhenBossStay;
        }
    } else if (level().keyEnemy && level().keyEnemy->isDead) {
        // Forgotten at once, so that one death cuts short one wait and not the following ones.
        level().keyEnemy = nullptr;
        WaitTime = 0;
    }
    WaitTime -= Time::gameStep();
    if (WaitTime <= 0) CreatEnemy();
}

// ---------------------------------------------------------------- one step of a wave

void EnemyCreat::CreatEnemy() {
    isFirstWave = false;
    if (isHaveSceneEnemy) {
        isHaveSceneEnemy = false;
        countWave();
    }
    // After the last wave the wait is as good as endless. When createEnemyWithWaves cuts it short,
    // this asks again whether anybody is left.
    if (CurWaveI >= EnemyWaves.size()) {
        WaitTime = untilClear;
        if (!isAnybodyLeft()) isSpawnOver = true;
        return;
    }
    const Wave& wave = EnemyWaves[CurWaveI];
    // Nothing resets isCreatingBoss, so a room calls bosses once; afterwards the same wave goes on
    // to its ordinary enemies. The loop index tells endWave which wave to repeat, and the first
    // boss's delays count for the whole group.
    if (!wave.BossEnemys.empty() && !isCreatingBoss) {
        start(StartSetBoss(wave.BossEnemys));
        bossEnemyCreatLoopI = CurWaveI;
        waveDelayTmWhenBossStay = wave.BossEnemys[0].waveDelay;
        WaitTime = wave.BossEnemys[0].firstWaveDelay;
    } else if (CurBiontCreatI < wave.Enemys.size()) {
        releaseNext(wave.Enemys[CurBiontCreatI]);
    } else {
        endWave(wave);
    }
}

void EnemyCreat::releaseNext(const EnemyClass& entry) {
    Ref<Object> released = ResourcePool::Instance().Spawn(entry.Obj, GetSpawnPoint(entry));
    if (Ref<Enemy> enemy = released ? released->get<Enemy>() : nullptr) enemy->SpawnInit(entry);
    WaitTime = entry.NextTime;

    const LevelInfor* record = level().selectedLevel();
    // One is added because endWave counts a wave after its release: with two waves counted, the
    // first enemy of the third meets a waveMutiple of 3.
    if (CurBiontCreatI == 0 && record && !record->levelGoals.empty() &&
        record->levelGoals[0].chapterGoalType == ChapterGoalType::EnemyWaveMutiple &&
        record->levelGoals[0].waveMutiple == level().curKillEnemyWaveNum + 1)
        level().isWaveCreate = true;

    ++CurBiontCreatI;
    // After a boss round's last enemy its NextTime is dropped: the repeat waits until the ordinary
    // ones are gone, then for waveDelayTmWhenBossStay.
    if (isCreatingBoss && CurBiontCreatI == EnemyWaves[CurWaveI].Enemys.size()) {
        WaitTime = untilClear;
        isSetDelay = false;
    }
}

// Goes on to the next wave, or back to the bosses' wave while one of them lives. The parameter
// still means the ended wave after CurWaveI has moved.
void EnemyCreat::endWave(const Wave& wave) {
    // The first fight of a new player ends with the lesson on skills.
    DataManager& data = *DataManager::Instance;
    // Waves count from 0 and the increment comes later, so 1 is the end of the second wave.
    if (data.isPassStartCG && data.savePassChapterI < 0 && CurWaveI == 1) {
        data.isFirstHurt = false;
        if (UIManager::panelGame) UIManager::panelGame->SetSkill0Teach();
    }
    ++CurWaveI;
    CurBiontCreatI = 0;
    if (CurWaveI < EnemyWaves.size()) WaitTime = EnemyWaves[CurWaveI].creatDelayTm;
    countWave();
    if (!isCreatingBoss || level().curAttackBossEnemyNum == 0) return;
    CurWaveI = bossEnemyCreatLoopI;
    if (wave.Enemys.empty()) WaitTime = untilClear;  // the boss is alone: there is nothing to repeat
}

// ---------------------------------------------------------------- where they appear

vec3 EnemyCreat::GetSpawnPoint(const EnemyClass& entry) const {
    const Object& hero = Player::Instance->object();
    switch (entry.spawnPointType) {
        case SpawnPointType::SpawnPoint:
            return entry.CreatPos->position();
        case SpawnPointType::WithPoint:
            return GetPointWithScreen(entry.CreatPos->position(), entry);
        case SpawnPointType::WithPlayer:
            return GetPointWithScreen({level().layerXs[0], hero.position().y, hero.position().z}, entry);
        case SpawnPointType::FlyShoot:
            break;
    }
    // A spawnPoint.y of 100 or more is a mark, not a height: the enemy is put on the bridge or
    // ground there. With y 20 the camera's point is taken as it is.
    constexpr float isOnGround = 100;
    vec3 point = CameraManager::Instance->GetTargetPos(hero, entry.spawnPoint);
    if (entry.spawnPoint.y < isOnGround) return point;
    return onGround({point.x, hero.position().y, point.z},
                    ConstData::BridgeLayerMask | ConstData::GroundLayerMask);
}

// Beside a point, mostly out of sight, but within the room.
vec3 EnemyCreat::GetPointWithScreen(const vec3& from, const EnemyClass& entry) const {
    constexpr float fromDoor = 3;
    // With the left door at z 0, a start at 10 and 12 to go, -2 lies outside and becomes 3.
    float away = CameraManager::Instance->GetCameraView() * entry.CreatPositionOfView;
    float z = entry.IsLeft ? std::max(from.z - away, DoorTFs.at(0)->position().z + fromDoor)
                           : std::min(from.z + away, DoorTFs.at(1)->position().z - fromDoor);
    return onGround({from.x, from.y, z});
}

// ---------------------------------------------------------------- bosses

Routine EnemyCreat::StartSetBoss(std::vector<BossClass> entries) {
    // The entries come by value: a coroutine outlives the call that starts it, and a reference
    // would depend on the wave's vector staying as it is.
    constexpr float alarm = 2;  // seconds
    if (UIManager::panelGame) UIManager::panelGame->BossAlarm();
    isCreatingBoss = true;
    co_await gameSeconds(alarm);
    // A dead hero holds the bosses back until he is up again. A decided level ends the wait too,
    // but then the loop places nobody.
    co_await until([] { return isDecided() || (Player::Instance && !Player::Instance->beDead()); });
    for (size_t i = 0; i < entries.size() && !isDecided(); ++i) {
        placeBoss(entries[i]);
        if (i == 0) playBossMusic();
    }
    // Set last, also when nobody was placed: from here on frame() takes an empty room for a beaten
    // one.
    isCreatBoss = true;
}

void EnemyCreat::placeBoss(const BossClass& entry) {
    Ref<Object> placed = ResourcePool::Instance().Spawn(entry.Obj, bossPoint(entry));
    boss = placed ? placed->get<Enemy>() : nullptr;
    if (!boss) return;
    // SetAttackUnLock keeps the room closed while isSpecialBoss is set. Enemy::leaveSpoils clears
    // it for Ombrekk and IceDragon; Durmoth's own death leaves it set.
    if (boss->enemyType == EnemyType::Durmoth || boss->enemyType == EnemyType::IceDragon)
        level().isSpecialBoss = true;
    if (boss->enemyType == EnemyType::Durmoth && entry.isSpecialBoss) level().isShowJijiaBoss = true;
    if (boss->enemyType == EnemyType::IceDragon) placed->setAngles({0, 90, 0});

    EnemyClass set;
    set.enemyLevel = entry.enemyLevel;
    set.enemyBuffLevel = entry.enemyBuffLevel;
    set.enemyCome = entry.enemyCome;
    set.isKeyEnemy = entry.isKeyEnemy;
    set.parttenCount = entry.PartternNum;
    boss->SpawnInit(set);
}

// Where a door is too near, it comes on the hero's other side.
vec3 EnemyCreat::bossPoint(const BossClass& entry) const {
    if (!entry.isCreatWithPlayerPos) return entry.CreatPos->position();
    vec3 hero = Player::Instance->object().position();
    float away = CameraManager::Instance->GetCameraView() * entry.CreatPositionOfView;
    float z = entry.IsLeft ? hero.z - away : hero.z + away;
    // With the door at 0, the hero at 4 and 6 to go, -2 lies beyond it and 10 is taken. Both tests
    // ask isFlyShoot first, since a ride's room may have no doors and at() would throw.
    if (!isFlyShoot && entry.IsLeft && z <= DoorTFs.at(0)->position().z) z = hero.z + away;
    if (!isFlyShoot && !entry.IsLeft && z >= DoorTFs.at(1)->position().z) z = hero.z - away;
    return onGround({level().layerXs[0], hero.y, z});
}

// Two fights in a row get different music.
void EnemyCreat::playBossMusic() const {
    const LevelInfor* record = level().playedLevel();
    if (!record || record->level_bgfightBoss.empty()) return;
    const std::vector<SoundClip>& music = record->level_bgfightBoss;
    // If the first piece is playing the second is taken, otherwise the first. A list of one
    // repeats its piece.
    bool isFirstOn = music.size() > 1 && Sound::music().clip() == music[0];
    Sound::music().play(music[isFirstOn ? 1 : 0]);
}

void EnemyCreat::showBossHp() {
    if (GameManager::isLevelOver() || !boss || isBossDeadBefore) return;
    if (!UIManager::panelGame) UIManager::OpenUI(EnumUIType::GamePanel);
    if (UIManager::panelGame)
        UIManager::panelGame->UpdateMonsterHp(true, boss->curHp, boss->HP, boss->enemyType);
    // Set after the update, so that the bar gets the empty value once before it is left alone.
    if (boss->curHp <= 0) isBossDeadBefore = true;
}

// ---------------------------------------------------------------- it ends

void EnemyCreat::SetAttackUnLock() {
    // Turned away here, the room stays unfinished and frame() tries again later. Past this line
    // isModeOver ends those calls, so the doors open a single time.
    if ((isFlyShoot && isRiding()) || level().isSpecialBoss) return;
    isModeOver = true;
    setDoors(false);
    level().isInAttackRoom = false;
    if (Ref<CameraManager> camera = CameraManager::Instance; camera && camera->OriDoorTFs.size() == 2) {
        level().doorTFs = camera->OriDoorTFs;
        camera->SetMoveLimit(camera->OriDoorTFs[0], camera->OriDoorTFs[1]);
    }
}
