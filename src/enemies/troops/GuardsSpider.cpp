/*
 * Guards report to the queen once, on their first free move, and go to their post; her later order
 * sends them at the hero. One flag marks both orders as given and keeps SubUpdate from repeating
 * the first. The queen is looked up at each use, so a guard also works without her.
 */
#include "enemies/troops/GuardsSpider.h"

#include "enemies/troops/SpiderMother.h"
#include "level/LevelManger.h"

COMPONENT(GuardsSpider, Enemy)

Ref<SpiderMother> GuardsSpider::queen() {
    return LevelManger::Instance ? LevelManger::Instance->spiderMother : nullptr;
}

// ---------------------------------------------------------------- orders

void GuardsSpider::SubUpdate() {
    if (isSetFindTarget || curStateType != StateType::Move || !queen()) return;
    isSetFindTarget = true;
    queen()->AddToGuards(*this);
    ChangeState(StateType::FindTarget);
}

// One that strikes or reels goes when it is done.
void GuardsSpider::SetIgnoreAttack() {
    // The flag is set even for a busy guard, so that SubUpdate doesn't send it back to its post
    // afterwards.
    isSetFindTarget = true;
    SetIgnoreCd(true);
    if (isFree()) ChangeState(StateType::MoveToAttack);
}

bool GuardsSpider::isFree() const {
    using enum StateType;
    constexpr std::array leisure{Move, Back, FindTarget, Patrol, Provocative, Provoke};
    return std::ranges::count(leisure, curStateType) && !IsFrozen();
}

void GuardsSpider::forgetOrders() {
    SetIgnoreCd(false);
    isSetFindTarget = false;
}

void GuardsSpider::leaveState(StateType next) {
    Enemy::leaveState(next);
    // Patrol and Provocative both belong to the post; going anywhere else ends it.
    if (next != StateType::Provocative && next != StateType::Patrol) isPatrol = false;
}

void GuardsSpider::SubOnDisable() {
    if (queen()) queen()->RemoveFromGuards(*this);
}

// ---------------------------------------------------------------- what it hears of others

void GuardsSpider::SetProvokeWhenDead(bool isDead) {
    isPlayerDead = isDead;
    // With the orders forgotten, it can report to the queen anew.
    if (isDead) forgetOrders();
}

void GuardsSpider::SetAwayWhenBite(bool isBite) {
    Enemy::SetAwayWhenBite(isBite);
    if (isBite) forgetOrders();
}

// ---------------------------------------------------------------- post

vec3 GuardsSpider::GetTargetPos(float radius) const {
    if (!queen()) return object().position();
    vec3 place = queen()->object().position();
    bool hasDoors = doorTFs.size() == 2 && doorTFs[0] && doorTFs[1];
    // With doors at 0 and 30 and her at 10, 10 is less than 20, so the place lies toward the
    // second door.
    bool isRightWider = !hasDoors || place.z - doorTFs[0]->position().z < doorTFs[1]->position().z - place.z;
    return place + vec3(0, 0, isRightWider ? radius : -radius);
}
