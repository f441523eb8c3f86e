#include "battle_ui/PanelBossResult_New.h"

#include "combat/Player.h"
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/DayMissionManager.h"
#include "data/Payment.h"
#include "framework/SoundManager.h"
#include "level/LevelManger.h"

COMPONENT(PanelBossResult_New, Panel)

void PanelBossResult_New::enable() {
    Panel::enable();
    DataManager& data = *DataManager::Instance;
    constexpr int advert = 3;
    data.OpenScreenAdvertisement(advert);
    if (Player::Instance) Player::Instance->SetAnimation(PlayerStateType::Win);
    SoundManager::self->SetEffectAC(SoundManager::self->ef_win);
    DayMissionManager::Instance->SetMission(MissionEnum::ResLevel, 1);
    LevelManger::Instance->EndTrials();

    img_Boss->sprite = sprite_Boss.at(size_t(data.SelectBossChapter));
    const LevelInfor* stage = LevelManger::Instance->playedLevel();
    txt_Boss->text.clear();
    if (stage && !stage->levelGoals.empty() && !stage->levelGoals[0].enemyGoal.empty())
        txt_Boss->text = LevelManger::EnemyName(stage->levelGoals[0].enemyGoal[0].enmeyType);
    for (auto& cell : item)
        cell->object().setActive(false);
    start(Init());
}

Routine PanelBossResult_New::Init() {
    constexpr float turn = 0.75f;  // seconds
    DataManager& data = *DataManager::Instance;
    int key = DataManager::IndexBossLevelData + data.SelectBossChapter;
    const StageProduce_Data* row = ConfigData::Instance().levelProduceConfigData.find(key, 1);
    for (size_t i = 0; row && i < std::min(row->produces.size(), item.size()); ++i) {
        const ItemList& entry = row->produces[i];
        if (Random::range(0.f, 1.f) > entry.achiveRate) continue;
        const DropLibriay* library = data.GetDropLibriayById(entry.id);
        if (!library || library->listItem.empty()) {
            Log::error("Boss {} drops {}, which is no drop library, or an empty one", key, entry.id);
            continue;
        }
        const DropItem& drop = GetDropDetail(*library);
        co_await gameSeconds(turn);
        item[i]->object().setActive(true);
        item[i]->SetInit(drop.dropId, drop.dropNum);
        SoundManager::self->SetEffectAC(SoundManager::self->start);
        Payment::AddItem(drop.dropId, drop.dropNum);
        data.SetSaveData();
    }
}

// By weight.
const DropItem& PanelBossResult_New::GetDropDetail(const DropLibriay& dropLib) {
    float sum = 0;
    for (const DropItem& item : dropLib.listItem)
        sum += item.dropWeight;
    float drawn = Random::range(0.f, sum);
    for (const DropItem& item : dropLib.listItem) {
        if (drawn < item.dropWeight) return item;
        drawn -= item.dropWeight;
    }
    return dropLib.listItem.back();
}

void PanelBossResult_New::OnclickContinue() {
    LevelManger::Instance->StartGoBackCapter();
}
