#include "enemies/bosses/CatchingBoss.h"

#include "framework/Tool.h"

COMPONENT(CatchingBoss, Boss)
COMPONENT(DarkGorrel, CatchingBoss)
COMPONENT(Quellox, CatchingBoss)
COMPONENT(IceDragon, CatchingBoss)

int CatchingBoss::drawAttack() const {
    int last = int(attacks.size()) - 1;
    return isCatchPlayer ? std::min(blowAfterCatch, last) : Random::range(0, std::max(last, 1));
}

void CatchingBoss::ChoseNextAttack() {
    Boss::ChoseNextAttack();
    if (isCatchPlayer && !attacks.empty()) curAttackCD -= attackCD;  // it follows at once
    isCatchPlayer = false;
}

// A skill that is broken off lets the hero go.
void CatchingBoss::leaveState(StateType next) {
    if (curStateType == StateType::Skill) isCatchPlayer = false;
    Boss::leaveState(next);
}

bool Quellox::isUntouchable() const {
    return curStateType == StateType::Defense || curStateType == StateType::QteNormalC;
}

// It can neither walk nor turn back: whoever drew it away leaves it on its lane, facing us.
void IceDragon::UpdateSub() {
    if (!isBorned || isInQte() || isAdsorptionState || isAttract) return;
    if (!GetIsOnTrack()) Tool::SetPositionX(object(), trackX);
    object().setRotation(lookRotation(vec3(1, 0, 0)));
}
