#pragma once
#include <memory>
#include <vector>

#include "framework/Game.h"

enum class SpecialType { None = 0, BeBitten = 1, Stun = 2, Ice = 3, Attract = 4, Bind = 5, BindStart = 6 };

// How fast a victim gets free that taps so often.
struct SpecialAttackClick {
    int clickNum = 0;    // taps a second
    float addSpeed = 0;  // escape speed at that rate
    FIELDS(clickNum, addSpeed)
};

// A grab that may come with a hit. Shared by all hits of an attack: nobody changes it once it was handed on.
struct SpecialAttack {
    float specialTypeRate = 0;  // chance that a hit carries it, 0 to 1
    SpecialType type = SpecialType::None;
    float continueTm = 0;        // how long it holds, in seconds
    float damageIntervalTm = 0;  // seconds between two ticks of damage
    float damageNumBase = 0;     // damage of a tick, and what each level adds
    float damageNumAddWithLevel = 0;
    int maxClickNum = 0;  // taps that free the victim
    std::vector<SpecialAttackClick> specialAttackClicks;
    int timeClickAddNum = 0;  // taps that earn timeAdd seconds more
    float timeAdd = 0;
    Ref<Object> specialObj;  // what grabs: the biting dog, the black hole
    float divorceMinTm = 0;  // the victim can't get free sooner, in seconds
    FIELDS(specialTypeRate, type, continueTm, damageIntervalTm, damageNumBase, damageNumAddWithLevel,
           maxClickNum, specialAttackClicks, timeClickAddNum, timeAdd, specialObj, divorceMinTm)
};
using SpecialAttackPtr = std::shared_ptr<const SpecialAttack>;
