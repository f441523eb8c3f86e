/*
 * Hiding is a flag, a tint and a deadline, changed together in SetHide(); AttackToSet() ends it,
 * or SubUpdate() once the time has passed.
 */
#include "enemies/troops/BlueDog.h"

#include "data/DataManager.h"

COMPONENT(BlueDog, Dog)

void BlueDog::SetHide(bool hides) {
    isHide = hides;
    // Showing itself leaves the deadline alone, since SubUpdate() reads it only while isHide is
    // set.
    if (hides) hideEndTm = Time::game() + hideTm;
    SetColor(hides ? hideColor : DataManager::Instance->normalColor);
}

void BlueDog::SubUpdate() {
    if (!isHide || Time::game() <= hideEndTm) return;
    SetHide(false);
    ChangeState(StateType::Back);
}

bool BlueDog::GetIsCanReceive(AttackParam& hit) {
    return (!isHide || hit.isPercentDamage) && Dog::GetIsCanReceive(hit);
}

bool BlueDog::AttackToSet(AttackParam&) {
    SetHide(false);
    return true;
}
