#pragma once
#include "config/ConstData.h"
#include "level/LevelManger.h"

// Whom the shots of enemies hit: the hero, and in a level that the partner begins the partner, too.
inline bool isEnemyTarget(const Object& touched) {
    const LevelInfor* record = LevelManger::Instance ? LevelManger::Instance->selectedLevel() : nullptr;
    return touched.layer() == ConstData::PlayerLayer ||
           (touched.layer() == ConstData::PetLayer && record && record->bePlayerOnPet);
}
