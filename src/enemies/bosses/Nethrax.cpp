#include "enemies/bosses/Nethrax.h"

#include "combat/Player.h"

COMPONENT(Nethrax, Boss)

void Nethrax::SubInit() {
    isReachH = isCanSetFlyDown = false;
    curDamage = 0;
    nextCountTm = Time::game() + countHurtTm;
    const RoleBase& hero = Player::Instance ? static_cast<RoleBase&>(*Player::Instance) : *this;
    normalHeight = hero.object().position().y - height(hero) + normalH;
}

void Nethrax::UpdateSub() {
    keepBelowCeiling(*this);
    if (Time::game() < nextCountTm) return;
    nextCountTm = Time::game() + countHurtTm;
    curDamage = 0;
}

// Only what it takes at its height drops it: else it would fall anew as soon as it is back there.
void Nethrax::GetHurtAnimation(AttackParam& hit) {
    if (!isInQte() && !isGravity && isReachH) curDamage += float(hurtNum);
    if (!isCanSetFlyDown && curDamage >= damagePercent * HP) {
        nextCountTm = Time::game() + countHurtTm;
        curDamage = 0;
        isCanSetFlyDown = true;
    }
    Boss::GetHurtAnimation(hit);
    if (!isGravity && CurHurtType != HurtType::None) CurHurtType = HurtType::InFlyHurt;
}

// In the air it may draw back; else it keeps to its place there.
void Nethrax::SetBack() {
    using enum StateType;
    if (isComeIdle || isMoveToTrack) {
        isComeIdle = false;
        return ChangeState(MoveToTrack);
    }
    if (isEscape) return ChangeState(Escape);
    if (isFear) return ChangeState(Fear);
    if (isGravity || Random::range(0.f, 1.f) > backRate) return HaveToChange();
    backTime = backStateTime;
    ChangeState(Back);
}

void Nethrax::SetProvokeWhenDead(bool isDead) {
    isPlayerDead = isDead;
    if (isDead && isListening()) ChangeState(StateType::Fly);
}

void Nethrax::SetAwayWhenBite(bool isBite) {
    isPlayerBite = isBite;
    if (isBite && isListening()) ChangeState(StateType::Fly);
}

// When it dies in the air, it falls.
void Nethrax::leaveState(StateType next) {
    if (next == StateType::Dead) isGravity = true;
    Boss::leaveState(next);
}
