#include "menus/heroes/Prosperity.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"

COMPONENT(StatRow, Component)
COMPONENT(Prosperity, Component)

namespace {

constexpr int statCount = 5;
constexpr int lastTraining = 50;
using Stats = std::array<float, statCount>;

// Life and attack are numbers, the others rates.
bool isRate(int stat) {
    return stat >= 2;
}

// 0.1234 is 12.3%.
std::string percent(float rate) {
    return shortest(std::trunc(rate * 1000) / 10) + "%";
}

Stats ofLevel(const StarBonus& star, const Hero_Data& row) {
    return {star.factor * float(row.life()), star.factor * float(row.atk()), star.critRate + row.critRate(),
            star.critDamage + row.critDamage(), star.dodgeRate + row.dodgeRate()};
}

Stats ofTraining(const RolePropty_Data& row) {
    return {float(row.life), float(row.atk), row.critRate, row.critDamage, row.dodgeRate};
}

void showTraining(const StatRow& stat, const RolePropty_Data& row) {
    if (!stat.obj_proptyBtn) return;
    bool costsDiamonds = row.costCoin < 1;
    stat.textProptyLevel->text = DataManager::Instance->GetText("LEVEL") + std::to_string(row.level);
    stat.textCostNum->text = std::to_string(costsDiamonds ? row.costDaimond : row.costCoin);
    stat.img_costIcon->sprite = ImageManager::spItem(costsDiamonds ? ItemIdEnum::ZuanShi : ItemIdEnum::JinBi);
    stat.obj_proptyBtn->setActive(row.level < lastTraining);
}

}  // namespace

void Prosperity::UpdataProsperity() {
    const DataManager& data = *DataManager::Instance;
    const int hero = data.curPlayerI, level = data._savePlayers[size_t(hero)].level;
    const auto& levels = ConfigData::Instance().roleConfigData[hero];
    const int lastLevel = levels[level].levelLimit;
    const StarBonus star = data.starBonus(hero);
    const Stats now = ofLevel(star, levels[level]);
    const Stats next = ofLevel(star, levels[std::min(level + 1, lastLevel)]);
    const Hero_Data& last = levels[lastLevel];
    const Stats full{float(last.life()), float(last.atk()), 1, 2, 1};

    for (int i = 0; i < statCount; ++i) {
        const StatRow& stat = *stats.at(size_t(i));
        const RolePropty_Data row = data.GetCurRolePropTy_data(i);
        const size_t at = size_t(i);
        stat.textProsperity->text = isRate(i) ? percent(now[at]) : std::to_string(int(now[at]));
        stat.picFill->fillAmount = now[at] / full[at];
        stat.picFillAfter->fillAmount = next[at] / full[at];

        float gain = 0;
        if (row.level < lastTraining)
            gain = ofTraining(ConfigData::Instance().proptyConfigData[hero][row.level + 1])[at] -
                   ofTraining(row)[at];
        stat.textProsperityAfter->object().setActive(gain > 0);
        stat.textProsperityAfter->text = isRate(i)
                                             ? fmt::format("+{}%", shortest(std::round(gain * 10000) / 100))
                                             : fmt::format("+{}", int(gain));
        showTraining(stat, row);
        if (stat.obj_point) stat.obj_point->setActive(data.CheckRolePoint(i));
    }
}
