#pragma once
#include <string>

#include "config/HeroRows.h"
#include "engine/core/Action.h"

namespace engine {
class Sprite;
}

// One of the current hero's skills that menus raise.
struct HeroSkill {
    static constexpr int count = 3;
    int slot = 0;

    int& level() const;
    bool isMax() const;
    const SkillDamdge& damage() const;      // what it does now,
    const SkillDamdge& damageNext() const;  // and a level later; there is none after the last
    const SkillLevelUp_Data& cost() const;  // of the next level
    std::string name() const;
    std::string description() const;
    const engine::Sprite* icon() const;

    // No skill is better than its hero. Says so, or offers a hero whom the player doesn't own; `bought` runs
    // once he has him.
    bool mayRise(engine::Action<> bought) const;
};
