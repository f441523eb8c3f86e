/*
 * Takes the player into a level and back to the menus, and holds what the parts of a level share.
 * A start runs from loadGameLevel, which finds the record by mode and index, through
 * LoadGameLevelByName, which empties the lists of places, to the routine loadScene, which calls
 * InitData before the scene loads and lets the game run after it. The way back runs through
 * StartGoBackCapter and returnToMenus, and EndTrials takes back what was lent. Tiles, walls and
 * buildings enter themselves in lists here, which others sort, switch or break as one.
 */
#include "level/LevelManger.h"

#include "battle_ui/PanelDialog.h"
#include "combat/Player.h"
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "engine/App.h"
#include "engine/content/Resources.h"
#include "engine/content/Scenes.h"
#include "framework/DebugUtil.h"
#include "framework/Pool.h"
#include "framework/ResourcePool.h"
#include "framework/SoundManager.h"
#include "framework/start/GameManager.h"
#include "framework/TimeScale.h"
#include "framework/UIManager.h"
#include "level/GameSceneManager.h"
#include "level/road/BlockCollider.h"
#include "level/road/DynamicBuilding.h"
#include "level/road/GroundBoard.h"
#include "level/road/TentacleSpawnPos.h"
#include "menus/front/PanelLoading.h"
#include "menus/heroes/SelectManager.h"

COMPONENT(LevelManger, Component)

Ref<LevelManger> LevelManger::Instance;

void LevelManger::wake() {
    DebugUtil::LaunchStep("EnterLevelManger");
    Instance = this;
    // The manager outlives each scene, so whatever it holds of an old one has to be dropped by
    // hand: see LoadGameLevelByName and InitData.
    object().keepAcrossScenes();
    DebugUtil::LaunchStep("OutLevelManger");
}

// ---------------------------------------------------------------- records

static const LevelInfor* recordOf(const std::vector<LevelInfor>& table, int index) {
    // A negative index or one past the end gives null, so callers test the result instead of the
    // range.
    return index >= 0 && index < int(table.size()) ? &table[size_t(index)] : nullptr;
}

const LevelInfor* LevelManger::selectedLevel() const {
    return DataManager::Instance ? recordOf(levelInfors, DataManager::Instance->selectChapterI) : nullptr;
}

const LevelInfor* LevelManger::selectedStars() const {
    return recordOf(levelStarsInfors, DataManager::Instance->selectChapterI);
}

// The hard mode shares the records of the normal one. An unknown mode gives null here, while
// playedLevel falls back to the normal table.
const std::vector<LevelInfor>* LevelManger::tableOf(int mode) const {
    switch (mode) {
        case NormalMode:
        case HardMode:
            return &levelInfors;
        case BossDungeon:
            return &levelBossInfors;
        case GoldDungeon:
            return &levelGoldInfors;
        default:
            return nullptr;
    }
}

// Each dungeon keeps its own index in the player data, so selectChapterI alone doesn't tell which
// record is being played.
const LevelInfor* LevelManger::playedLevel() const {
    if (!DataManager::Instance) return nullptr;
    const DataManager& data = *DataManager::Instance;
    switch (data.selectChapterMode) {
        case BossDungeon:
            return recordOf(levelBossInfors, data.SelectBossChapter);
        case GoldDungeon:
            return recordOf(levelGoldInfors, data.GoldChapterLevel);
        default:
            return selectedLevel();
    }
}

bool LevelManger::GetGoalHaveRechive() const {
    const LevelInfor* record = playedLevel();
    return record && std::any_of(record->levelGoals.begin(), record->levelGoals.end(),
                                 [](auto& goal) { return goal.chapterGoalType == ChapterGoalType::Rechive; });
}

void LevelManger::PlayBgAudioClip() const {
    // The boss and gold dungeons have music of their own only where the normal level has some.
    const LevelInfor *normal = selectedLevel(), *played = playedLevel();
    SoundManager& sound = *SoundManager::self;
    // In the normal and the hard mode both pointers are the same record. Without either record, or
    // without a clip in the normal one, the common fight music plays.
    sound.SetPlayBgAC(normal && normal->level_bgfight && played ? played->level_bgfight : sound.bg_fight);
}

// ---------------------------------------------------------------- from the menus and back

bool LevelManger::loadGameLevel(int levelid) {
    DataManager& data = *DataManager::Instance;
    const std::vector<LevelInfor>* table = tableOf(data.selectChapterMode);
    // True for the normal and the hard mode. Indices count from 0, so with a ChapterMaxNum of 10 a
    // levelid of 10 becomes 9. The selection is capped as well, because selectedLevel and
    // selectedStars read it and not levelid.
    if (table == &levelInfors) {
        constexpr int last = DataManager::ChapterMaxNum - 1;
        levelid = std::min(levelid, last);
        data.selectChapterI = std::min(data.selectChapterI, last);
    }
    const LevelInfor* record = table ? recordOf(*table, levelid) : nullptr;
    // Both tests come before LoadGameLevelByName, which empties the lists: a refused level leaves
    // the running one its places.
    if (!record || !Resources::exists("Scenes/" + record->chapterName)) {
        Log::error("There is no level {} in mode {}", levelid, data.selectChapterMode);
        return false;
    }
    LoadGameLevelByName(record->chapterName);
    return true;
}

void LevelManger::LoadGameLevelByName(const std::string& levelName) {
    // These refer to objects of the scene that is about to go. With isSort false again, SortBoards
    // will work once for the new tiles.
    groundBoards.clear();
    isSort = false;
    blockColliders.clear();
    db.clear();
    tentacleSpawnPos = {};
    // Kept before the level can put another hero or pet in their place; EndTrials chooses them
    // again from here.
    chosenHero = DataManager::Instance->curPlayerI;
    chosenPet = DataManager::Instance->curPetI;
    start(loadScene(levelName));
}

// The name is taken by value: the routine pauses while the scene loads, and a reference could
// outlive the caller's string.
Routine LevelManger::loadScene(std::string name) {
    auto loading = UIManager::OpenUI<PanelLoading>(EnumUIType::PanelLoading);
    if (Player::Instance) Object::destroyComponent(*Player::Instance);
    // Has to come before the load. Later it would wipe what objects of the new scene had already
    // registered, such as enemies in LevelEnemys.
    InitData();
    co_await start(loading->StartLoadScene(name));
    // The scene didn't come up, so the player goes back to the menus and the level never gets to
    // GameRun.
    if (Scenes::current() != name) {
        StartGoBackCapter();
        co_return;
    }
    // What opens in the middle of a fight, or ends it, must not make the picture stand still.
    for (EnumUIType panel :
         {EnumUIType::GamePanel, EnumUIType::GameBoxPanel, EnumUIType::PanelTanChu, EnumUIType::PanelGetNew,
          EnumUIType::PanelSuccess_New, EnumUIType::PanelFailure_New, EnumUIType::PanelBossResult_New})
        UIManager::PreloadUI(panel);
    GameManager::gamestate = GameState::GameRun;
    if (GameSceneManager::Instance) GameSceneManager::Instance->GameStart();
}

// A practice scene began without the menus: it ends with the program.
void LevelManger::StartGoBackCapter() {
    if (!GameManager::Instance) return App::quit();
    // While one return is still running, further calls do nothing, so two ways out in the same
    // moment don't load twice.
    if (leaving.done()) leaving = start(returnToMenus());
}

Routine LevelManger::returnToMenus() {
    isGameOver = true;
    DataManager::Instance->SetEndTeach();  // a lesson gives back the control that it borrowed
    if (PanelDialog::self) PanelDialog::self->breakOff();
    EndTrials();
    if (Player::Instance) Player::Instance->CloseRoll();
    // Before the loading panel opens, or it would be closed with the others.
    UIManager::CloseUIAll();
    auto loading = UIManager::OpenUI<PanelLoading>(EnumUIType::PanelLoading);
    ResourcePool::Instance().SetHideAll();
    DataManager::Instance->UIPool->SetHideAll();
    TimeScale::SetPause(true);  // who fights on behind it would call new ones
    co_await start(loading->StartLoadScene("Clear"));
    TimeScale::SetPause(false);

    UIManager::CloseUI(EnumUIType::PanelLoading);
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
    SoundManager::self->SetPlayBgAC(SoundManager::self->bg_miracal);
}

// May run twice for one level, at the result and again on the way out: the second time nothing is
// marked as lent any more, and the same hero is chosen again.
void LevelManger::EndTrials() {
    DataManager& data = *DataManager::Instance;
    isUseAppointRole = data.isGameRoleTry = false;

    // --- whom the menus lent: the save knows them
    auto& [leader, partner] = data.curPlayerArray;
    bool isLent = data.TryPlayerId != -1 || data.TryPetId != -1;
    // The pointers lead into curPlayerArray itself, so the team is changed in place. With no hero
    // on trial TryPlayerId is -1, and an empty slot merely stays -1.
    for (int* hero : {&leader, &partner})
        if (*hero == data.TryPlayerId) *hero = -1;
    // The exchange runs for every pet, even once isLent is true, so no mark is left behind.
    for (PetProperty& pet : data._savePets)
        isLent |= std::exchange(pet.isTempUse, false);
    data.TryPlayerId = data.TryPetId = -1;

    // --- an owned hero leads
    auto owns = [&](int hero) { return hero >= 0 && data._savePlayers.at(size_t(hero)).isHave; };
    if (!owns(leader)) {
        // Hero 0 is the fallback. A team of 5 and 0 with 5 on trial becomes -1 and 0, then 0 and
        // 0, and at last 0 and -1, so that nobody stands in it twice.
        leader = 0;
        if (partner == leader) partner = -1;
        isLent = true;
    }
    if (isLent) data.SetSaveData();

    // --- whom the level lent
    if (chosenHero >= 0) data.curPlayerI = owns(chosenHero) ? chosenHero : leader;
    if (chosenPet >= 0) data.curPetI = chosenPet;
    // If no pet was chosen before the level, one lent by it is still current here, and goes unless
    // the player owns it.
    if (data.curPetI >= 0 && !data._savePets.at(size_t(data.curPetI)).isHave) data.curPetI = -1;
}

// Resets what is counted and noted during one level. isPlayerCome must be false again for
// LookAllEnemy to set the game mode anew.
void LevelManger::InitData() {
    isGameOver = isPlayerCome = isInAttackRoom = false;
    curAttackPlane = AttackPlane::StaticPlane;
    curLevelUsedTm = 0;
    cinemaMgrPlaying = nullptr;

    // --- counts
    curKillEnemyWaveNum = curShowKillEnemyWaveNum = 0;
    isWaveCreate = false;
    CurKillEnemyTypes.clear();
    curLevelEnemyKillCnt = 0;
    curReviveNum = curPetReviveCnt = 0;
    KOCounts = curLevelUseFatalSkillCnt = curLevelDodgeAttackCnt = 0;
    IsRechiveGoal = hadOpenPanel = false;
    curPlayerCombo = curPlayerMaxComboNum = 0;

    // --- the hero
    CurDodgeRate = 0;
    // A trial has to set isUseAppointRole after this has run, or it is lost.
    CurIsUsePet = HaveUsePetAttack = isUseAppointRole = false;

    // --- enemies, and the ship
    LevelEnemys.clear();
    // The counts go with the list: RemoveEnemyInList lowers them only for an enemy it finds there,
    // so a leftover would never be counted off.
    curAttackNormalEnemyNum = curAttackBossEnemyNum = 0;
    keyEnemy = nullptr;
    spiderMother = nullptr;
    isSpecialBoss = isShowJijiaBoss = false;
    spaceShip = nullptr;
}

// ---------------------------------------------------------------- places of the level

void LevelManger::InitLayerX(float x) {
    constexpr float layerDistance = 0.2f;
    // The hero's own lane comes first: an x of 1 gives 1, 0.8 and 1.2.
    layerXs = {x, x - layerDistance, x + layerDistance};
}

template <class T>
static void addOnce(std::vector<Ref<T>>& list, T& one) {
    if (std::find(list.begin(), list.end(), &one) == list.end()) list.push_back(one);
}

void LevelManger::AddToBoards(GroundBoard& board) {
    addOnce(groundBoards, board);
}

void LevelManger::SortBoards() {
    if (isSort) return;
    isSort = true;
    // Empty references must go first, since the comparison below reads the position of each board.
    std::erase(groundBoards, nullptr);
    std::stable_sort(groundBoards.begin(), groundBoards.end(), [](const auto& a, const auto& b) {
        return a->object().position().z < b->object().position().z;
    });
    // The index is the place in the row by z, from 0. A board added after this gets none until the
    // next level's sort.
    for (size_t i = 0; i < groundBoards.size(); ++i)
        groundBoards[i]->index = int(i);
}

void LevelManger::AddToColliders(BlockCollider& blockCollider) {
    addOnce(blockColliders, blockCollider);
}

void LevelManger::RemoveCollider(BlockCollider& blockCollider) {
    std::erase(blockColliders, &blockCollider);
}

void LevelManger::SetBlock(bool isBlock) {
    for (auto& collider : blockColliders)
        if (collider) collider->SetBlock(isBlock);
}

void LevelManger::RegisterTodb(DynamicBuilding& building) {
    addOnce(db, building);
}

void LevelManger::DestoryBuilding() {
    // The list is emptied before the first building breaks, so changes to db meanwhile can't
    // disturb the loop, and a second call finds only what registered since.
    for (auto& building : std::exchange(db, {}))
        if (building) building->DestoryBuilding();
}

void LevelManger::AddTentacleSpawnPos(TentacleSpawnPos& spawnPos) {
    // Only the indices 0 and 1 fit; at() throws for others. A later spot with the same index
    // replaces the earlier one.
    tentacleSpawnPos.at(size_t(spawnPos.index)) = spawnPos;
}

// ---------------------------------------------------------------- for menus

// The first menu in which the player can still improve something.
static EnumUIType menuToGetStronger() {
    constexpr int petLevels = 20, weaponLevels = 10;
    const DataManager& data = *DataManager::Instance;
    const ConfigData& tables = ConfigData::Instance();
    int heroNumber = data.curPlayerI;
    const SavePlayer& hero = data._savePlayers.at(size_t(heroNumber));

    // The order of the tests is the order of preference: hero, pets, his weapons, hallows, skills.
    if (isHeroBelowLimit()) return EnumUIType::PanelZandorUpdate2;
    // One pet not owned, or below level 20, is enough.
    if (std::ranges::any_of(data._savePets,
                            [](auto& pet) { return !pet.isHave || pet.petLevel < petLevels; }))
        return EnumUIType::PanelPetUpdate2;
    if (std::ranges::any_of(hero.saveWeapons,
                            [](auto& one) { return !one.isHave || one.weaponLevel < weaponLevels; }))
        return EnumUIType::PanelWeapon;
    for (size_t i = 0; i < data._saveHallows.size(); ++i)
        if (const HallowProperty& item = data._saveHallows[i];
            !item.isHave || item.hallowLevel < tables.hallowConfigData[int(i)][1].levelLimit)
            return EnumUIType::PanelHoly;
    // Each skill has its own limit in the tables, found by hero and skill together.
    for (int skill : {0, 1}) {
        const auto& row = tables.skillDamageConfigData[DataManager::GetSkillDamageId(heroNumber, skill)][1];
        if (hero.saveSkills[size_t(skill)].skillLevel < row.levelLimit) return EnumUIType::PanelSkill_New;
    }
    // Everything is at its limit: the hero's menu again, so that some menu opens in every case.
    return EnumUIType::PanelZandorUpdate2;
}

void LevelManger::DeadPanelOpen() {
    EnumUIType menu = menuToGetStronger();
    // Only the weapon menu needs this camera, and it is switched on before the menu opens.
    if (menu == EnumUIType::PanelWeapon && SelectManager::self)
        SelectManager::self->cameraTf->setActive(true);
    UIManager::OpenUI(menu);
}
