/*
 * Loads the player's progress from Preferences into the fields of DataManager, writes it back, and
 * resets what is counted per day. listSavedValues pairs each key with a pointer to its field, a
 * default and, for numbers, bounds. SetLoadData reads through these lists and SetSaveData writes
 * through the same ones, so the lists must be filled before a save: with empty lists only the two
 * teams would be written. The pointers reach into arrays and vectors, whose storage must not move
 * while the lists are in use. Day changes go through CheckTime, which works with two separate time
 * stamps.
 */
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/DayMissionManager.h"
#include "data/Numbers.h"
#include "framework/start/InitSet.h"
#include "framework/UIManager.h"
#include "sdk/IPush.h"

namespace {

constexpr int unlimited = std::numeric_limits<int>::max();
// A goals field is bounded as a mask with one bit per star: (1 << 3) - 1 = 7, so saved values run
// from 0 to 7.
constexpr int maxLevelStars = 3, allGoals = (1 << maxLevelStars) - 1;

// Indexed by hero in listSavedValues, so a new hero needs an entry here too.
constexpr std::array firstHeroStars{1, 2, 2, 3, 4};  // with which each hero starts

// Takes the stars from the pet's level 1 row; a pet without that row counts as having one star.
int firstPetStars(int pet) {
    const Pet_Data* row = ConfigData::Instance().petConfigData.find(pet, 1);
    return row ? row->stars : 1;
}

// The highest level with a row. A table without rows says nothing of what the player reached.
template <class Row>
int lastLevel(const ConfigMap<Row>* levels) {
    // Rows are ordered by level, so the last key is the highest. The fallback is the largest int,
    // which makes the clamp on loading leave a high saved level alone.
    return levels && !levels->empty() ? std::prev(levels->end())->first : unlimited;
}

template <size_t places>
std::string teamText(const std::array<int, places>& team) {
    // A team of 2, 0 and -1 becomes "2_0_-1"; readTeam splits at the same sign.
    return fmt::format("{}", fmt::join(team, "_"));
}

// A text that doesn't name a number for each place leaves the team as it is.
template <size_t places>
void readTeam(const char* key, std::array<int, places>& team, int last) {
    std::optional<std::vector<int>> saved = readNumberList(Preferences::getText(key), '_');
    if (!saved || saved->size() != places) return;
    // -1 marks an empty place and so is the lower bound. With 4 as the last index, a saved 7
    // becomes 4.
    for (size_t i = 0; i < places; ++i)
        team[i] = std::clamp((*saved)[i], -1, last);
}

}  // namespace

// Each key of the save with its field: the one list for reading and for writing. The keys are made once,
// since the whole save is written after every change.
void DataManager::listSavedValues() {
    const ConfigData& tables = ConfigData::Instance();
    // Emptied first, so that another call doesn't list each key twice.
    savedNumbers.clear();
    savedFlags.clear();
    // Keeps the address of the field, not its value. The default, too, passes through the clamp on
    // loading, so it should lie within the bounds.
    auto number = [this](std::string key, int& field, int otherwise, int least, int most) {
        savedNumbers.push_back({std::move(key), &field, otherwise, least, most});
    };
    auto level = [&](std::string key, int& field, int last) { number(std::move(key), field, 1, 1, last); };
    auto flag = [this](std::string key, bool& field, bool otherwise = false) {
        savedFlags.push_back({std::move(key), &field, otherwise});
    };

    // The entry under 0 bounds the level of every hero, in keeping with the one level they share:
    // see ReLoadRoleExp.
    int lastHeroLevel = lastLevel(tables.roleConfigData.find(0));
    level("saveRoleLevel", saveRoleLevel, lastHeroLevel);
    number("saveRoleExp", saveRoleExp, 0, 0, unlimited);

    for (int i = 0; i < int(_savePlayers.size()); ++i) {
        SavePlayer& hero = _savePlayers[i];
        std::string key = fmt::format("Player{}", i);
        level(key + "Level", hero.level, lastHeroLevel);
        number(key + "Exp", hero.curExp, 0, 0, unlimited);
        number(key + "Stage", hero.stageI, firstHeroStars[i], 1, SavePlayer::maxStars);
        // In a fresh save hero 0 alone is owned.
        flag(key + "IsHave", hero.isHave, i == 0);
        flag(key + "IsUse", hero.isUse);
        int lastTraining = lastLevel(tables.proptyConfigData.find(i));
        level(key + "lifeLevel", hero.lifeLevel, lastTraining);
        level(key + "atkLevel", hero.atkLevel, lastTraining);
        level(key + "critRateLevel", hero.critRateLevel, lastTraining);
        level(key + "critDamageLevel", hero.critDamageLevel, lastTraining);
        level(key + "dodgeRateLevel", hero.dodgeRateLevel, lastTraining);
        number(key + "WeaponI", hero.weaponI, 0, 0, int(hero.saveWeapons.size()) - 1);
        number(key + "PetI", hero.petI, 0, 0, int(_savePets.size()) - 1);

        number(key + "curSkinI", hero.curSkinI, 0, 0, int(hero.saveSkins.size()) - 1);
        // Starts at 1 because skin 0 has no key of its own: SetLoadData derives it from whether
        // the hero is owned.
        for (int k = 1; k < int(hero.saveSkins.size()); ++k) {
            flag(fmt::format("{}Skin{}IsHave", key, k), hero.saveSkins[k].isHave);
            flag(fmt::format("{}Skin{}IsTempUse", key, k), hero.saveSkins[k].isTempUse);
        }
        for (int k = 0; k < int(hero.saveWeapons.size()); ++k) {
            WeaponProperty& weapon = hero.saveWeapons[k];
            std::string weaponKey = fmt::format("{}SaveWeaponI{}", key, k);
            std::string stageKey = weaponKey + "StageI";
            // The equipment table numbers weapons by hero times 3 plus place, so hero 2 with
            // weapon 1 is entry 7.
            auto* stages = tables.equipConfigData.find(i * 3 + k);
            // The highest weapon level depends on the stage, but the stage's field isn't loaded
            // yet while the list is made. So the stage is read straight from Preferences, with the
            // same default and bounds that its own entry gets below.
            int stage = std::clamp(Preferences::getInt(stageKey, 1), 1, WeaponProperty::maxStage);
            level(weaponKey + "Level", weapon.weaponLevel,
                  stages ? lastLevel(stages->find(stage)) : unlimited);
            level(stageKey, weapon.weaponStageI, WeaponProperty::maxStage);
            number(weaponKey + "Stars", weapon.weaponStars, 0, 0, WeaponProperty::maxStars);
            number(weaponKey + "Solt", weapon.weaponSolt, 3, 0, Max_Slot);
            flag(weaponKey + "IsHave", weapon.isHave);
            flag(weaponKey + "isTempUse", weapon.isTempUse);
        }
        for (int k = 0; k < int(hero.saveSkills.size()); ++k)
            level(fmt::format("{}SaveSkillI{}Level", key, k), hero.saveSkills[k].skillLevel,
                  lastLevel(tables.skillDamageConfigData.find(GetSkillDamageId(i, k))));
    }

    for (int i = 0; i < int(_savePets.size()); ++i) {
        PetProperty& pet = _savePets[i];
        std::string key = fmt::format("SavePetI{}", i);
        level(key + "Level", pet.petLevel, lastLevel(tables.petConfigData.find(i)));
        // The default comes from the table, so a pet without a saved stage starts with the stars
        // of its level 1 row.
        number(key + "StageI", pet.petStageI, firstPetStars(i), 1, PetProperty::maxStars);
        number(key + "PetExp", pet.curPetExp, 0, 0, unlimited);
        flag(key + "IsHave", pet.isHave);
        flag(key + "isTempUse", pet.isTempUse);
        for (int k = 0; k < int(pet.saveSkills.size()); ++k)
            level(fmt::format("{}SaveSkillI{}Level", key, k), pet.saveSkills[k].skillLevel,
                  lastLevel(tables.skillDamageConfigData.find(GetPetSkillDamageId(i, k))));
    }

    for (int i = 0; i < int(_saveHallows.size()); ++i) {
        HallowProperty& holy = _saveHallows[i];
        std::string key = fmt::format("SaveHallowI{}", i);
        level(key + "Level", holy.hallowLevel, lastLevel(tables.hallowConfigData.find(i)));
        flag(key + "IsHave", holy.isHave);
        flag(key + "isTempUse", holy.isTempUse);
    }

    for (int i = 0; i < ChapterMaxNum; ++i) {
        number(fmt::format("chapter{}Stars", i), chapterStars[i], 0, 0, maxLevelStars);
        number(fmt::format("chapterHard{}Stars", i), chapterHardStars[i], 0, 0, maxLevelStars);
        number(fmt::format("chapter{}Goals", i), chapterGoals[i], 0, 0, allGoals);
        number(fmt::format("chapterHard{}Goals", i), chapterHardGoals[i], 0, 0, allGoals);
    }
    for (int i = 0; i < int(receiveBox.size()); ++i) {
        flag(fmt::format("receive{}Box", i), receiveBox[i]);
        flag(fmt::format("receive{}HardBox", i), receiveHardBox[i]);
    }
    // Holds the index of the last level passed, not a count: -1 means none yet, and ChapterMaxNum
    // - 1 means all of them.
    number("savePassChapterI", savePassChapterI, -1, -1, ChapterMaxNum - 1);
    number("savePassHardChapterI", savePassHardChapterI, -1, -1, ChapterMaxNum - 1);

    number("controlKind", controlKind, 0, 0, 2);
    flag("isPassStartCG", isPassStartCG);
    flag("isNoDead", isNoDead, true);
    flag("isBeBite", isBeBite);
    flag("isBeSwallow", isBeSwallow);
    flag("isSetFatal", isSetFatal);
    flag("isOrganTip", isOrganTip);
    flag("isNoHpChangePet", isNoHpChangePet);
    flag("isOpenChapter4", isOpenChapter4);
    flag("isBuyQuanJueSeLiBao", isBuyQuanJueSeLiBao);
    flag("isTryUseKestrune", isTryUseKestrune);
    flag("isBuyOnePercent", isBuyOnePercent);
    flag("isAllPetBuy", isAllPetBuy);
    flag("hasCharge", hasCharge);
    flag("isVipby", isVipby);
    flag("isVipzz", isVipzz);
    flag("isVip", isVip);
    flag("isTeachLevelUp", isTeachLevelUp);
    for (int i = 0; i < int(isPlaySkill2.size()); ++i)
        flag(fmt::format("isPlaySkill2{}", i), isPlaySkill2[i]);
}

void DataManager::SetLoadData() {
    // Must come before listSavedValues, which stores addresses of the skins: a later resize could
    // move them and leave the pointers dangling. The minimum of one makes sure that saveSkins[0]
    // exists below.
    for (int i = 0; i < int(_savePlayers.size()); ++i)
        _savePlayers[i].saveSkins.resize(size_t(std::max(1, roleSkinNum.at(i))));
    listSavedValues();
    // A missing key gives the default, and a value out of range the nearest bound: controlKind
    // runs from 0 to 2, so a saved 5 is read as 2.
    for (const SavedNumber& saved : savedNumbers)
        *saved.field = std::clamp(Preferences::getInt(saved.key, saved.otherwise), saved.least, saved.most);
    // Just the number 1 means true; anything else that is saved counts as false.
    for (const SavedFlag& saved : savedFlags)
        *saved.field = Preferences::getInt(saved.key, saved.otherwise) == 1;
    readTeam("PlayerArray", curPlayerArray, int(_savePlayers.size()) - 1);
    readTeam("PetArray", curPetArray, int(_savePets.size()) - 1);
    // The first hero place may not stay empty, so -1 becomes hero 0. The pet team has no such rule
    // and may be empty throughout.
    curPlayerArray[0] = std::max(0, curPlayerArray[0]);
    TryPlayerId = std::clamp<int>(TryPlayerId, -1, int(_savePlayers.size()) - 1);
    TryPetId = std::clamp<int>(TryPetId, -1, int(_savePets.size()) - 1);

    // --- what is owned in any case
    _savePlayers[0].isHave = true;
    for (int i = 0; i < int(_savePlayers.size()); ++i) {
        SavePlayer& hero = _savePlayers[i];
        // Skin 0 comes with the hero. This is set before the check of the worn skin, which may be
        // skin 0 itself.
        hero.saveSkins[0].isHave = hero.isHave;
        // The program ended while he tried one on.
        if (const SkinProperty& worn = hero.saveSkins[size_t(hero.curSkinI)]; !worn.isHave && !worn.isTempUse)
            hero.curSkinI = 0;
        hero.saveWeapons[0].isHave = true;
    }

    stones.load();
    for (int i = 0; i < int(_savePlayers.size()); ++i)
        RaiseStageToStars(i);
    LoadAchieveData();
    CheckTime();
}

// Without a DataManager there is nothing to do, since SetLoadData checks the day itself.
void checkNewDay() {
    if (DataManager::Instance) DataManager::Instance->CheckTime();  // the missions wake before it
}

// Once both stamps stand at the present time, further calls on the same day change nothing, so it
// can be called as often as needed. startNewDay runs before the early return because it goes by
// its own stamp, lastTime, and may have work to do when lastDayShowAd has none.
void DataManager::CheckTime() {
    startNewDay();
    if (!Clock::isNewDay(lastDayShowAd)) return;
    lastDayShowAd = Clock::now();
    curLoginVideoShowCnt = 0;
    curHaoLiEveryDayShowCnt = 0;
    curCoinVideoShowCnt = 0;
    curDiamondVideoShowCnt = 0;
    curJieJinVideoShowCnt = 0;
    curKejiShiVideoShowCnt = 0;
    curXinZhiChenVideoShowCnt = 0;
    curReviveVideoCnt = 0;
    curDoubleVideoShowCnt = 0;
    curHeroExpVideoCnt = 0;
    curPetExpVideoCnt = 0;
    IPush::startNewDay();
    isHaveBuy = false;
    isHaveSuiji = false;
}

void DataManager::startNewDay() {
    if (!Clock::isNewDay(lastTime)) return;
    lastTime = Clock::now();
    BossChangeNum = 3;
    GoldChangeNum = 2;
    curGiftVideoTime = 0;
    // Instance is used unchecked here, so DayMissionManager::wake must have run.
    DayMissionManager::Instance->ResetData();
}

// Copies the shared level and experience into the heroes first, since the loop below writes the
// heroes' own fields as well.
void DataManager::SetSaveData() {
    ReLoadRoleExp();
    bool isInLevel = bool(UIManager::panelGame);
    // During a level an owned pet must be the current one: a negative index is replaced by the
    // owned pet with the highest number.
    if (isInLevel && curPetI < 0 && isHavePet()) curPetI = SelectLastPet();

    for (const SavedNumber& saved : savedNumbers) {
        // What tables that end earlier today hide stays saved until the player changes it.
        bool isHidden = *saved.field == saved.most && Preferences::getInt(saved.key) > saved.most;
        if (!isHidden) Preferences::setInt(saved.key, *saved.field);
    }
    // The bool is stored as 0 or 1, which fits the comparison with 1 on loading.
    for (const SavedFlag& saved : savedFlags)
        Preferences::setInt(saved.key, *saved.field);
    Preferences::setText("PlayerArray", teamText(curPlayerArray));
    Preferences::setText("PetArray", teamText(curPetArray));
}

// saveRoleLevel and saveRoleExp are the true values for all heroes. A change made only to one
// hero's level or curExp is overwritten here at the next save.
void DataManager::ReLoadRoleExp() {
    for (SavePlayer& hero : _savePlayers) {
        hero.level = saveRoleLevel;
        hero.curExp = saveRoleExp;
    }
}

// Sets the progress of both difficulties instead of raising it, so an index below the present one
// takes levels away. Only the fields change; the caller has to run SetSaveData to keep them, as
// OpenLevel does.
void DataManager::AllUnLock(int appointChapter) {
    savePassChapterI = savePassHardChapterI = std::clamp(appointChapter, 0, ChapterMaxNum - 1);
    isPassStartCG = true;
    isNoDead = false;
    isTeachLevelUp = true;
    isFirstHurt = isFirstQte = isFirstPetSkill = isFirstChangePet = false;
    isBeBite = isBeSwallow = isSetFatal = isOrganTip = isNoHpChangePet = isOpenChapter4 = true;
    isTryUseKestrune = isBuyOnePercent = false;
    controlKind = 1;
    curPetI = 0;
    // The stars are filled only when this switch is on, and the goal masks stay as they were in
    // either case.
    if (InitSet::instance->isAllStar) {
        chapterStars.fill(maxLevelStars);
        chapterHardStars.fill(maxLevelStars);
    }
}

// Puts a pet back to the stars of its level 1 row. An id outside the array is ignored.
void DataManager::SetPetStage(int id) {
    if (id >= 0 && id < int(_savePets.size())) _savePets[id].petStageI = firstPetStars(id);
}
