/*
 * Fills rows of stats with the present value, two bars and a gain, for a hero, a pet or a holy
 * item. Each Updata method gathers its values from the saved level and the config rows, with stars
 * for heroes and pets, hands them to showStat and ends with IfMax, which also keeps firstFrame
 * from filling the rows again with its default. The rest lights new stars one by one:
 * CelebrateStar opens a panel first, and MaxStar or MaxPetStar then leaves the work to lightStars.
 */
#include "menus/heroes/Prosperity.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"
#include "framework/screens/PanelGetNew.h"
#include "pets/PetRow.h"

COMPONENT(StatRow, Component)
COMPONENT(Prosperity, Component)

namespace {

constexpr int statCount = 5;
using Stats = std::array<float, statCount>;

// Life, attack and a pet's stay are numbers, the others rates. Holy items have rates only.
bool isRate(int stat, int kind) {
    // Stats count from 0: 2 and 3 are rates for heroes and pets alike, 4 is one for heroes but not
    // for pets.
    return kind == Prosperity::Holy || (stat >= 2 && !(kind == Prosperity::Pet && stat == 4));
}

// 0.1234 is 12.3%.
std::string percent(float rate) {
    return shortest(std::trunc(rate * 1000) / 10) + "%";
}

Stats ofLevel(const StarBonus& star, const Hero_Data& row) {
    // The star's factor multiplies life and attack, while its rates are added to those of the
    // level.
    return {star.factor * float(row.life()), star.factor * float(row.atk()), star.critRate + row.critRate(),
            star.critDamage + row.critDamage(), star.dodgeRate + row.dodgeRate()};
}

Stats ofTraining(const RolePropty_Data& row) {
    return {float(row.life), float(row.atk), row.critRate, row.critDamage, row.dodgeRate};
}

// The value, its bars up to `full`, and what comes next.
void showStat(const StatRow& stat, bool isRate, float now, float next, float full, float gain) {
    stat.textProsperity->text = isRate ? percent(now) : std::to_string(int(now));
    // A full value of 0 leaves both bars empty and avoids the division.
    stat.picFill->fillAmount = full > 0 ? now / full : 0;
    stat.picFillAfter->fillAmount = full > 0 ? next / full : 0;
    stat.textProsperityAfter->object().setActive(gain > 0);
    // Rates keep two decimals here: a gain of 0.0125 reads +1.25%, where percent would cut it to
    // 1.2%.
    stat.textProsperityAfter->text = isRate ? fmt::format("+{}%", shortest(std::round(gain * 10000) / 100))
                                            : fmt::format("+{}", int(gain));
}

void showTraining(const StatRow& stat, const RolePropty_Data& row) {
    // The button stands for the whole training part: without it, the other optional fields aren't
    // touched.
    if (!stat.obj_proptyBtn) return;
    // A row that costs no coins is paid in diamonds.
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
    const bool isTrainedHere = bool(stats.front()->obj_proptyBtn);  // else there is nothing to promise
    const Stats now = ofLevel(star, levels[level]);
    // The min keeps a hero at his last level on that row, so both bars are then equal.
    const Stats next = isTrainedHere ? ofLevel(star, levels[std::min(level + 1, lastLevel)]) : now;
    const Hero_Data& last = levels[lastLevel];
    // Bars of life and attack are full at the last level's values without stars, those of the
    // rates at 100%, 200% and 100%.
    const Stats full{float(last.life()), float(last.atk()), 1, 2, 1};

    for (int i = 0; i < statCount; ++i) {
        const StatRow& stat = *stats.at(size_t(i));
        const RolePropty_Data row = data.GetCurRolePropTy_data(i);
        const size_t at = size_t(i);
        float gain = 0;
        // The gain comes from the next training, not from the next level that the second bar
        // shows. With no training left it stays 0, and showStat hides the text.
        if (const RolePropty_Data* after = trainingAfter(row); after && isTrainedHere) {
            // Life and attack gain what the drawn whole number will rise by: at 100.5 with a
            // factor of 1.5, 3 more give 105 - 100 = 5, where cutting 4.5 would give 4.
            gain = ofTraining(*after)[at] - ofTraining(row)[at];
            // Stars multiply life and attack, also what is trained.
            if (!isRate(i, Hero)) gain = std::trunc(now[at] + star.factor * gain) - std::trunc(now[at]);
        }
        showStat(stat, isRate(i, Hero), now[at], next[at], full[at], gain);
        showTraining(stat, row);
        if (stat.obj_point) stat.obj_point->setActive(data.CheckRolePoint(i));
    }
    IfMax(level >= lastLevel || !isTrainedHere);
}

void Prosperity::UpdataPetProsperity(int pet) {
    const DataManager& data = *DataManager::Instance;
    const PetProperty& own = data._savePets.at(size_t(pet));
    const std::vector<StarProperty> stars = data.GetCurPetStarProptyList(pet);
    // Stages count from 1, so stage 3 takes entry 2, and a pet needs at least stage 1. The factor
    // is that of this stage alone, while the loop below sums the critical bonuses of all stages up
    // to it.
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
        const bool rate = isRate(i, Pet);
        // Cut before subtracting, so that the gain fits the whole numbers on show: from 10.6 to
        // 12.4 is +2, not +1.
        const float gain = rate ? next[at] - now[at] : std::trunc(next[at]) - std::trunc(now[at]);
        showStat(*stats.at(at), rate, now[at], next[at], full[at], gain);
    }
    IfMax(own.petLevel >= lastLevel);
}

void Prosperity::UpdataHolyProsperity(int holy) {
    const auto& levels = ConfigData::Instance().hallowConfigData[holy];
    const HallowData& now = levels[DataManager::Instance->_saveHallows.at(size_t(holy)).hallowLevel];
    // At the last level next is the same row as now, so each gain is 0 and its text hides.
    const HallowData &next = levels[std::min(now.level + 1, now.levelLimit)], &last = levels[now.levelLimit];
    // Pointers to members let one loop read the same bonus from three rows. Their order is that of
    // the first four entries in stats.
    constexpr float HallowData::*bonuses[] = {&HallowData::lifeAddPercent, &HallowData::atkAddPercent,
                                              &HallowData::critRateAddPercent,
                                              &HallowData::critDamageAddPercent};
    for (size_t i = 0; i < std::size(bonuses); ++i) {
        auto bonus = bonuses[i];
        showStat(*stats.at(i), isRate(int(i), Holy), now.*bonus, next.*bonus, last.*bonus,
                 next.*bonus - now.*bonus);
    }
    IfMax(now.level >= now.levelLimit);
}

void Prosperity::IfMax(bool isMax) {
    isFilled = true;
    for (auto& line : effectLine)
        line->setActive(!isMax);
}

void Prosperity::firstFrame() {
    constexpr int lastHoly = 4;
    if (isFilled) return;  // a panel has said already whom it shows
    switch (kind) {
        case Hero:
            return UpdataProsperity();
        case Pet:
            return UpdataPetProsperity(DataManager::Instance->curPetI);
        case Holy:
            return UpdataHolyProsperity(lastHoly);
    }
}

// ---------------------------------------------------------------- new stars

Routine Prosperity::MaxStar(int beforeStageI, Action<> act) {
    const DataManager& data = *DataManager::Instance;
    const int hero = data.curPlayerI;
    // The hero's number is copied when the routine begins, so the check notices when curPlayerI
    // moves on to another one.
    return lightStars(
        beforeStageI, data._savePlayers[size_t(hero)].stageI,
        [&data, hero] { return data.curPlayerI == hero; }, act);
}

void Prosperity::CelebrateStar(Action<> act) {
    const DataManager& data = *DataManager::Instance;
    const bool isPet = kind == Pet;
    // The stage must have been raised before this call. One less is what the stars showed until
    // now: stage 3 gives 2, and just the third star lights up.
    const int before = (isPet ? data._savePets.at(size_t(data.curPetI)).petStageI
                              : data._savePlayers.at(size_t(data.curPlayerI)).stageI) -
                       1;
    // Captures copies, since this runs later, when the local variables of this call are gone.
    auto lightUp = [this, isPet, before, act] {
        star->start(isPet ? MaxPetStar(before, act) : MaxStar(before, act));
    };
    UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)
        ->Init(isPet ? DisplayItem::Pet : DisplayItem::Hero, {&*star, lightUp});
}

Routine Prosperity::MaxPetStar(int beforeStageI, Action<> act) {
    const DataManager& data = *DataManager::Instance;
    const int pet = data.curPetI;
    return lightStars(
        beforeStageI, data._savePets[size_t(pet)].petStageI, [&data, pet] { return data.curPetI == pet; },
        act);
}

Routine Prosperity::lightStars(int from, int to, std::function<bool()> isStillShown, Action<> act) {
    constexpr double pause = 0.5;  // seconds from one to the next
    star->Show(from);
    // From 2 to 4 lights entries 2 and 3. A stage above the number of stars in the row stops at
    // its end.
    for (int i = from; i < std::min(to, int(star->lit.size())) && isStillShown(); ++i) {
        star->lit[size_t(i)]->setActive(true);
        star->enlargeStar.at(size_t(i))->setActive(true);
        // Runs beside this loop: the shine lasts three times as long as the pause, so several
        // stars can glow together.
        star->start(CloseEnlarge(i));
        // Waits out the pause in real time, but wakes early when another hero or pet is chosen.
        // The loop then ends and leaves the remaining stars unlit.
        co_await until([&, next = Time::real() + pause] { return Time::real() >= next || !isStillShown(); });
    }
    // Runs after the last star, after an early end, and also when there was nothing to light.
    act();
}

Routine Prosperity::CloseEnlarge(int i) {
    constexpr float shining = 1.5f;  // seconds. A lost level stands
    co_await realSeconds(shining);
    star->enlargeStar[size_t(i)]->setActive(false);
}
