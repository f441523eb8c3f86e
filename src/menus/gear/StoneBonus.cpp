#include "menus/gear/StoneBonus.h"

#include "config/ConfigData.h"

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

float StoneBonus::gain(const EnergyStone& stone) const {
    const EnergyStone_Data& now = stone.row();
    if (now.level >= now.levelLimit) return 0;
    return ConfigData::Instance().stoneConfigData[now.id][now.level + 1].*base - now.*base;
}
