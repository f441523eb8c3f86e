/*
 * Turns the bonuses of a stone into text and works out what its next level adds, through one table
 * of member pointers that the stone pages walk in order.
 */
#include "menus/gear/StoneBonus.h"

#include "config/ConfigData.h"
#include "engine/ui/Format.h"

// StoneUpGrade pairs its lines with these entries by index, so a new order here moves its texts.
const std::array<StoneBonus, 5> StoneBonus::all{{
    {"Lifebonus", &EnergyStone::lifeAdd, &EnergyStone_Data::lifeBase, false},
    {"ATKbonus", &EnergyStone::atkAdd, &EnergyStone_Data::atkBase, false},
    {"Critdamagebonus", &EnergyStone::critDamageAdd, &EnergyStone_Data::critDamageBase, true},
    {"Dodgeratebonus", &EnergyStone::dodgeRateAdd, &EnergyStone_Data::dodgeRateBase, true},
    {"Critbonus", &EnergyStone::critRateAdd, &EnergyStone_Data::critRateBase, true},
}};

std::string StoneBonus::shown(float value) const {
    return isRate ? fmt::format(" +{:.1f}%", value * 100) : fmt::format(" +{}", int(value));
}

std::string StoneBonus::shownGain(float gain) const {
    constexpr float rounding = 0.01f;  // 0.002 may be a little less than that
    // Counts in tenths of a percent: 0.0157 becomes 15.71, is cut to 15 and shown as 1.5%.
    return isRate ? fmt::format(" +{}%", shortest(std::trunc(gain * 1000 + rounding) / 10)) : shown(gain);
}

float StoneBonus::gain(const EnergyStone& stone) const {
    const EnergyStone_Data& now = stone.row();
    // The last level has no next row to look up.
    if (now.level >= now.levelLimit) return 0;
    return ConfigData::Instance().stoneConfigData[now.id][now.level + 1].*base - now.*base;
}
