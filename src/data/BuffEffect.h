#pragma once
#include "combat/AttackBuff.h"
#include "engine/content/Template.h"
#include "framework/Game.h"

// What hits and debuffs show and do. Designers set it for each kind of fighter.

enum class HurtEffectType { None = 0, Fire = 1, Freeze = 2, Thunder = 3, Hit = 4, Hack = 5 };

// What one debuff does.
struct BuffEffect {
    AttackBuff attackBuff = AttackBuff::None;
    Template effect;       // shown on the fighter while it lasts
    float debuffTm = 0;    // how long, in seconds
    float intervalTm = 0;  // seconds between two ticks
    float numBase = 0;     // strength at debuff level 0, and what each level adds
    float numAddWithLevel = 0;
    FIELDS(attackBuff, effect, debuffTm, intervalTm, numBase, numAddWithLevel)
};
