/*
 * Turns a won level into progress, experience, items and mission counts, then saves them. settle()
 * picks the path by mode: boss dungeons draw from drop libraries, gold dungeons pay by damage, and
 * the others go through passLevel(), which raises progress before it chooses the first-time or the
 * repeat reward. The goods stay in lastVictory, which last() returns until the next call. Each
 * call of settle() grants again, so one victory needs exactly one call.
 */
#include "level/Victory.h"

#include "config/ConfigData.h"
#include "data/DayMissionManager.h"
#include "data/GoldWorth.h"
#include "data/LevelDrops.h"
#include "data/Payment.h"
#include "data/StageProgress.h"
#include "level/LevelInfor.h"

// ---------------------------------------------------------------- progress

// Who has him already keeps him as he is. Who has no other takes him along.
static void giveFirstPet() {
    DataManager& data = *DataManager::Instance;
    PetProperty& pet = data._savePets[0];
    if (!std::exchange(pet.isHave, true)) pet.petLevel = 1;
    // A negative index, no pet chosen, becomes 0; a chosen pet stays.
    data.curPetI = std::max(data.curPetI, 0);
}

// True when the level was won for the first time.
static bool raiseProgress() {
    DataManager& data = *DataManager::Instance;
    int& passed = data.selectChapterMode == HardMode ? data.savePassHardChapterI : data.savePassChapterI;
    // The saved number is the index of the last level passed, negative before the first win. With
    // 4 saved, only winning 5 counts as new; replaying 3 changes nothing.
    if (passed + 1 != data.selectChapterI) return false;
    if (passed < DataManager::ChapterMaxNum - 1) ++passed;
    constexpr int lastToHaveHim = 2;  // players of old saves may still lack the first pet
    if (data.savePassChapterI == lastToHaveHim) giveFirstPet();
    return true;
}

static void gainExperience(int exp) {
    DataManager& data = *DataManager::Instance;
    data.AddCurPlayerExp(exp);
    for (int pet : data.curPetArray)
        if (pet >= 0) data.AddCurPetExp(exp, pet);
}

// Chapters count with this victory.
static void countMissions() {
    DataManager& data = *DataManager::Instance;
    DayMissionManager& missions = *DayMissionManager::Instance;
    // The exchange clears the mark as it reads it, so it counts once; a boss dungeon leaves it set
    // for a later win.
    if (data.selectChapterMode != BossDungeon && std::exchange(data.isMeetDif, false))
        data.RaiseAchievement(AchievementType::MEET_DIFFICULTIES, 1);
    switch (data.selectChapterMode) {
        case NormalMode:
            missions.SetMission(MissionEnum::NomalLevel, 1);
            data.RaiseAchievement(AchievementType::PASS_CUSTOM, 1);
            // Set, not raised: the total is taken from the progress, so repeating a level doesn't
            // add to it.
            data.SetAchievement(AchievementType::PASS_CHECKPOINT_NOMAL,
                                StageProgress(NormalMode).chaptersDone());
            break;
        case HardMode:
            missions.SetMission(MissionEnum::HardLevel, 1);
            data.SetAchievement(AchievementType::PASS_CHECKPOINT_HARD,
                                StageProgress(HardMode).chaptersDone());
            break;
        case BossDungeon:
            missions.SetMission(MissionEnum::ResLevel, 1);
            break;
        case GoldDungeon:
            missions.SetMission(MissionEnum::GoldLevel, 1);
            break;
    }
}

// ---------------------------------------------------------------- goods

constexpr size_t mostGoods = 5;  // as the result screens can show

static std::vector<itemGet> goodsOfLevel(const std::vector<ItemList>& produces) {
    std::vector<itemGet> goods;
    for (const ItemList& entry : produces)
        if (goods.size() < mostGoods) goods.push_back({ItemIdEnum(entry.id), rollCount(entry)});
    return goods;
}

// By weight.
static const DropItem& drawFrom(const DropLibriay& library) {
    float sum = 0;
    for (const DropItem& item : library.listItem)
        sum += item.dropWeight;
    // With weights 10, 30 and 60 the sum is 100. A draw of 35 is not below 10, so 25 remain; 25 is
    // below 30, and the second item is taken.
    float drawn = Random::range(0.f, sum);
    for (const DropItem& item : library.listItem) {
        if (drawn < item.dropWeight) return item;
        drawn -= item.dropWeight;
    }
    // Reached when rounding, or a draw equal to the sum, leaves no item above the rest. The list
    // must not be empty, which goodsOfBoss checks first.
    return library.listItem.back();
}

static std::vector<itemGet> goodsOfBoss() {
    const DataManager& data = *DataManager::Instance;
    int key = DataManager::IndexBossLevelData + data.SelectBossChapter;
    const StageProduce_Data* row = ConfigData::Instance().levelProduceConfigData.find(key, 1);
    // Sized up front so that an entry that drops nothing keeps its place. Without a row the list
    // is empty.
    std::vector<itemGet> goods(row ? std::min(row->produces.size(), mostGoods) : 0);
    for (size_t i = 0; i < goods.size(); ++i) {
        const ItemList& entry = row->produces[i];
        // A rate of 0.25 skips the entry on a roll of 0.3.
        if (Random::range(0.f, 1.f) > entry.achiveRate) continue;
        const DropLibriay* library = data.GetDropLibriayById(entry.id);
        if (!library || library->listItem.empty()) {
            Log::error("Boss {} drops {}, which is no drop library, or an empty one", key, entry.id);
            continue;
        }
        const DropItem& drop = drawFrom(*library);
        goods[i] = {ItemIdEnum(drop.dropId), drop.dropNum};
    }
    return goods;
}

// ---------------------------------------------------------------- all of it

// Answers the goods.
static std::vector<itemGet> passLevel() {
    const StageProduce_Data* row = selectedProduce();
    bool isFirstTime = raiseProgress();
    // Progress stays raised even without a row; only experience and goods are left out.
    if (!row) return {};
    gainExperience(isFirstTime ? row->firstPassExp : row->normalExp);
    return goodsOfLevel(isFirstTime ? row->produces : row->produces2);
}

static Victory lastVictory;

const Victory& Victory::last() {
    return lastVictory;
}

void Victory::settle() {
    DataManager& data = *DataManager::Instance;
    Victory& victory = lastVictory = {};
    if (data.selectChapterMode == BossDungeon) {
        victory.goods = goodsOfBoss();
    } else {
        // Must be read before passLevel(), which may raise the number to 0.
        victory.isFirst = data.savePassChapterI < 0;
        if (victory.isFirst) giveFirstPet();
        victory.goods =
            data.selectChapterMode == GoldDungeon
                ? std::vector{itemGet{ItemIdEnum::JinBi, GoldWorth::now().ofDungeon(data.damageCount)}}
                : passLevel();
    }
    countMissions();
    for (const itemGet& item : victory.goods)
        if (item.cnt > 0) Payment::AddItem(item.itemEnum, item.cnt);
    data.SetSaveData();
}
