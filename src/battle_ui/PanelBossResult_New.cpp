/*
 * Runs the screen after a won boss fight. enable plays the win animation and sound, ends the
 * trials, sets the boss's picture and name and hides the cells; then it starts Init, which
 * uncovers them one by one from the goods of the last victory. OnclickContinue does not wait for
 * that routine.
 */
#include "battle_ui/PanelBossResult_New.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "framework/SoundManager.h"
#include "level/LevelManger.h"
#include "level/Victory.h"

COMPONENT(PanelBossResult_New, Panel)

void PanelBossResult_New::enable() {
    Panel::enable();
    DataManager& data = *DataManager::Instance;
    constexpr int advert = 3;
    data.OpenScreenAdvertisement(advert);
    if (Player::Instance) Player::Instance->SetAnimation(PlayerStateType::Win);
    SoundManager::self->SetEffectAC(SoundManager::self->ef_win);
    LevelManger::Instance->EndTrials();

    img_Boss->sprite = sprite_Boss.at(size_t(data.SelectBossChapter));
    const LevelInfor* stage = LevelManger::Instance->playedLevel();
    txt_Boss->text.clear();
    // Without a level, a goal or an enemy in the first goal, the name stays empty.
    if (stage && !stage->levelGoals.empty() && !stage->levelGoals[0].enemyGoal.empty())
        txt_Boss->text = LevelManger::EnemyName(stage->levelGoals[0].enemyGoal[0].enmeyType);
    for (auto& cell : item)
        cell->object().setActive(false);
    start(Init());
}

Routine PanelBossResult_New::Init() {
    constexpr float turn = 0.75f;  // seconds
    const std::vector<itemGet>& goods = Victory::last().goods;
    size_t place = 0;
    for (size_t i = 0; i < goods.size() && place < item.size(); ++i) {
        // Goods of count 0 take neither a cell nor a pause: counts 5, 0, 2 fill item[0] after 0.75
        // s and item[1] after 1.5 s.
        if (goods[i].cnt == 0) continue;
        co_await gameSeconds(turn);
        item[place]->object().setActive(true);
        item[place++]->SetInit(goods[i].itemEnum, goods[i].cnt);
        SoundManager::self->SetEffectAC(SoundManager::self->start);
    }
}

void PanelBossResult_New::OnclickContinue() {
    LevelManger::Instance->StartGoBackCapter();
}
