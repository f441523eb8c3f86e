#include "menus/heroes/Prosperity.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"
#include "pets/PetRow.h"

COMPONENT(StatRow, Component)
COMPONENT(Prosperity, Component)

namespace {

constexpr int statCount = 5;
using Stats = std::array<float, statCount>;

// Life, attack and a pet's stay are numbers, the others rates.
bool isRate(int stat, bool isPet) {
    return stat >= 2 && !(isPet && stat == 4);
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

// The value, its bars up to `full`, and what comes next.
void showStat(const StatRow& stat, bool isRate, float now, float next, float full, float gain) {
    stat.textProsperity->text = isRate ? percent(now) : std::to_string(int(now));
    stat.picFill->fillAmount = now / full;
    stat.picFillAfter->fillAmount = next / full;
    stat.textProsperityAfter->object().setActive(gain > 0);
    stat.textProsperityAfter->text = isRate ? fmt::format("+{}%", shortest(std::round(gain * 10000) / 100))
                                            : fmt::format("+{}", int(gain));
}

void showTraining(const StatRow& stat, const RolePropty_Data& row) {
    if (!stat.obj_proptyBtn) return;
    bool costsDiamonds = row.costCoin < 1;
    stat.textProptyLevel->text = DataManager::Instance->GetText("LEVEL") + std::to_string(row.level);
    stat.textCostNum->text = std::to_string(costsDiamonds ? row.costDaimond : row.costCoin);
    stat.img_costIcon->sprite = ImageManager::spItem(costsDiamonds ? ItemIdEnum::ZuanShi : ItemIdEnum::JinBi);
    stat.obj_proptyBtn->setActive(bool(trainingAfter(row)));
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
        float gain = 0;
        if (const RolePropty_Data* after = trainingAfter(row))
            gain = ofTraining(*after)[at] - ofTraining(row)[at];
        showStat(stat, isRate(i, false), now[at], next[at], full[at], gain);
        showTraining(stat, row);
        if (stat.obj_point) stat.obj_point->setActive(data.CheckRolePoint(i));
    }
}

void Prosperity::UpdataPetProsperity(int pet) {
    const DataManager& data = *DataManager::Instance;
    const PetProperty& own = data._savePets.at(size_t(pet));
    const std::vector<StarProperty> stars = data.GetCurPetStarProptyList(pet);
    const float factor = stars.at(size_t(own.petStageI) - 1).addNum;
    float critRate = 0, critDamage = 0;
    for (const StarProperty& star : std::span(stars).first(size_t(own.petStageI))) {
        if (star.type == ProptyType::ROLE_PROPETRY03) critRate += star.addPropty;
        if (star.type == ProptyType::ROLE_PROPETRY04) critDamage += star.addPropty;
    }
    auto ofLevel = [&](int level) -> Stats {
        const Pet_Data& row = petRow(pet, level);
        return {factor * float(row.life), factor * float(row.atk), critRate + row.critRate,
                critDamage + row.critDamage, float(row.changeCd)};
    };
    const int lastLevel = petRow(pet).levelLimit;
    const Stats now = ofLevel(own.petLevel), next = ofLevel(std::min(own.petLevel + 1, lastLevel));
    constexpr float longestStay = 200;  // seconds
    const Pet_Data& last = petRow(pet, lastLevel);
    const Stats full{float(last.life), float(last.atk), 1, 2, longestStay};
    for (int i = 0; i < statCount; ++i) {
        const size_t at = size_t(i);
        const bool rate = isRate(i, true);
        const float gain = rate ? next[at] - now[at] : std::trunc(next[at]) - std::trunc(now[at]);
        showStat(*stats.at(at), rate, now[at], next[at], full[at], gain);
    }
}

void Prosperity::firstFrame() {
    isPet ? UpdataPetProsperity(DataManager::Instance->curPetI) : UpdataProsperity();
}
