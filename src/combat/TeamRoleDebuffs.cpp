// What hits leave on heroes and pets for a while: fire, poison, slowness and so on.
#include "combat/TeamRole.h"
#include "data/DataManager.h"
#include "framework/Pool.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"

// Keeps the lasting effects on a fighter, one entry per kind in CurPlayerDeBuff. setDebuff looks
// up the row for the kind, in the fighter's own table or else in the shared one, and starts or
// restarts the entry; a kind without a row does nothing. setCheckCurDebuff then ticks damage and
// time step by step and passes what has run out to SetHideBuff, which gives back the effect object
// and erases the entry.
void TeamRole::setDebuff(int buffLV, AttackBuff kind) {
    BiontType biont = roleBaseType == RoleBaseType::Pet ? BiontType::Pet : BiontType::Player;
    const auto& rows =
        thisDebuffEffects.empty() ? DataManager::Instance->getDebuffEffects(biont) : thisDebuffEffects;
    auto row = std::ranges::find(rows, kind, &BuffEffect::attackBuff);
    if (row == rows.end()) return;

    // One that works already starts over.
    auto [place, isNew] = CurPlayerDeBuff.try_emplace(kind);
    place->second.begin(*row, buffLV);
    if (isNew && row->effect)
        place->second.DebuffTFObj =
            ResourcePool::Instance().Spawn(row->effect, object().position(), {1, 0, 0, 0}, object());
}

void TeamRole::setCheckCurDebuff() {
    if (isDead || GameManager::isLevelOver()) return;
    for (auto next = CurPlayerDeBuff.begin(); next != CurPlayerDeBuff.end();) {
        RoleBaseDebuff& debuff = (next++)->second;  // it may end here
        bool hurts = debuff.ab == AttackBuff::AttackFire || debuff.ab == AttackBuff::AttackTosic;
        if (hurts && debuff.takeTick()) takeDamage(debuff.ReducingValue);
        // Time is tested before it is reduced: with 0.01 left and a step of 0.02 it drops to -0.01
        // now, and the entry goes on the next call.
        if (debuff.DebuffTm > 0)
            debuff.DebuffTm -= Time::gameStep();
        else
            SetHideBuff(debuff.ab);
    }
}

void TeamRole::SetHideBuff(AttackBuff ab) {
    auto debuff = CurPlayerDeBuff.find(ab);
    if (debuff == CurPlayerDeBuff.end()) return;
    if (Ref<Object> effect = debuff->second.DebuffTFObj) Pool::SetRecycleOrDestroy(*effect);
    CurPlayerDeBuff.erase(debuff);
}
