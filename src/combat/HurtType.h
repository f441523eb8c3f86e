#pragma once

// How a fighter takes a hit. The controllers' parameter "HurtI" carries the number.
enum class HurtType {
    None = -1,  // no reaction
    NormalHurt = 0,
    FlyHurt = 1,
    RotHurt = 2,
    InFlyHurt = 3,
    FatalCatchedHurt = 4,
    SkillCatchedHurt = 5
};
