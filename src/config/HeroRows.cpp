/*
 * Adds what the player has trained to a hero's base values, looked up afresh at each call.
 */
#include "config/HeroRows.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"

// The row of the level to which the player trained one of the hero's stats.
static const RolePropty_Data& training(int hero, int SavePlayer::*stat) {
    // Each stat has its own level: with lifeLevel 4 and atkLevel 2, life() adds from row 4 and
    // atk() from row 2. A level without a row throws.
    const SavePlayer& saved = DataManager::Instance->_savePlayers.at(size_t(hero));
    return ConfigData::Instance().proptyConfigData[hero][saved.*stat];
}

int Hero_Data::life() const {
    return baselife + training(id, &SavePlayer::lifeLevel).life;
}
int Hero_Data::atk() const {
    return baseatk + training(id, &SavePlayer::atkLevel).atk;
}
float Hero_Data::critRate() const {
    return basecritRate + training(id, &SavePlayer::critRateLevel).critRate;
}
float Hero_Data::critDamage() const {
    return basecritDamage + training(id, &SavePlayer::critDamageLevel).critDamage;
}
float Hero_Data::dodgeRate() const {
    return basedodgeRate + training(id, &SavePlayer::dodgeRateLevel).dodgeRate;
}
