/*
 * Two countdowns drive it: one calls minions, the other lets it burst when badly hurt. Once
 * isExplosionState is set, no more are called until giveUpBursting clears it and restarts the
 * wait.
 */
#include "enemies/troops/MeleeBlewEnemy.h"

#include "enemies/troops/XiaoDi.h"

COMPONENT(MeleeBlewEnemy, Enemy)

void MeleeBlewEnemy::InitData() {
    xiaoDis.clear();
    isExplosionState = false;
    curCallCd = CallCd;
    curExplosionCd = explosionCd;
}

void MeleeBlewEnemy::SubUpdate() {
    if (curCallCd >= 0) curCallCd -= Time::gameStep();
    // The countdown stays below 0 until there is room and it is moving, so a call that is due is
    // put off, not lost.
    if (curCallCd < 0 && int(xiaoDis.size()) < mostMinions && !isExplosionState &&
        curStateType == StateType::Move) {
        curCallCd = CallCd;
        ChangeState(StateType::Call);
    }

    constexpr float badlyHurt = 0.3f;  // share of its hit points
    if (curExplosionCd >= 0) curExplosionCd -= Time::gameStep();
    // With 100 hit points it must be below 30, but still alive.
    if (curExplosionCd < 0 && !isExplosionState && curHp > 0 && curHp < badlyHurt * HP) {
        isExplosionState = true;
        ChangeState(StateType::MoveToPlayer);
    }
}

void MeleeBlewEnemy::giveUpBursting() {
    isExplosionState = false;
    curExplosionCd = explosionCd;
}

void MeleeBlewEnemy::Add(XiaoDi& minion) {
    xiaoDis.push_back(minion);
}

void MeleeBlewEnemy::Remove(XiaoDi& minion) {
    std::erase(xiaoDis, &minion);
}

// They go with it. Each leaves the list meanwhile.
void MeleeBlewEnemy::SubOnDisable() {
    for (const Ref<XiaoDi>& minion : std::exchange(xiaoDis, {}))
        if (minion) minion->ChangeState(StateType::Dead);
}
