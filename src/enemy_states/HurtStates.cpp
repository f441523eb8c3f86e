#include "enemy_states/HurtStates.h"

#include "combat/Player.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "level/LevelManger.h"

// ---------------------------------------------------------------- hit

STATE_BEHAVIOUR(HurtNormalEnemy, StateBehaviour)

void HurtNormalEnemy::onEnter() {
    isBoundced = false;
    if (enemy->enemyType == EnemyType::LandCloseEnemy && Player::Instance)
        Player::Instance->RemoveSpecialAttack();  // it lets go of the hero

    hurtSkill = answer();
    if (hurtSkill) hurtSkill->object().setActive(true);

    StateEnter();
    LevelManger::Instance->SetAddCombo();
    enemy->SetHurtAC();
}

// Those with a blow for each kind of hit strike back.
Ref<NormalSkill> HurtNormalEnemy::answer() const {
    constexpr size_t least = 4;
    size_t number = size_t(enemy->curHurtI);
    bool strikesBack = enemy->hurtSkills.size() >= least && number < enemy->hurtSkills.size();
    return strikesBack ? enemy->hurtSkills[number] : nullptr;
}

void HurtNormalEnemy::onFrame() {
    if (!enemy->isDefenseState) enemy->DoForceMove();
    reboundFromEdge();
    if (isClipOver() && !showsNewPattern()) AfterHurt();
}

// Whether its push leads it out of the picture. In a locked room a door stands at the edge, and stops it
// before.
static bool isAtEdge(const Enemy& enemy, const Camera& camera) {
    constexpr float margin = 4;       // pixels
    constexpr float doorstep = 0.3f;  // from the middle of a door to who stands at it
    const bool isRight = enemy.curSpeedZ > 0;
    const float x = camera.toScreen(enemy.nextPosition).x;
    if (isRight ? x > float(Screen::size().x) - margin : x < margin) return true;
    const auto& doors = LevelManger::Instance->doorTFs;  // also for one who was there before they closed
    const Ref<Object> door = doors.size() == 2 ? doors[isRight] : Ref<Object>();
    return door &&
           std::abs(door->position().z - enemy.nextPosition.z) <= enemy.characterControllerRadius + doorstep;
}

void HurtNormalEnemy::reboundFromEdge() {
    Ref<Camera> camera = Camera::main();
    if (isBoundced || !enemy->isBoundced || enemy->curSpeedZ == 0 || !camera) return;
    if (!isAtEdge(*enemy, *camera)) return;
    isBoundced = true;
    enemy->BoundRebound();
}

bool HurtNormalEnemy::isKnockedDown() const {
    using enum HurtType;
    HurtType kind = enemy->CurHurtType;
    return kind == FlyHurt || kind == RotHurt || kind == FatalCatchedHurt || kind == SkillCatchedHurt;
}

void HurtNormalEnemy::AfterHurt() {
    if (!enemy->isGround && enemy->isGravity) return;  // asked again in the next frame
    if (!isKnockedDown())
        dieOrGoOn();
    else if (enemy->curHp <= 0)
        enemy->SetDeadEffect();  // where it lies
    else
        enemy->ChangeState(enemy->runsAway() ? Move : WakeUp);
}

void HurtNormalEnemy::onExit() {
    if (hurtSkill) hurtSkill->object().setActive(false);
}

// ---------------------------------------------------------------- blocked

STATE_BEHAVIOUR(DefenseNormalEnemy, StateBehaviour)

void DefenseNormalEnemy::onEnter() {
    if (showsNewPattern()) return;
    constexpr float push = 20;  // units a second
    isMoveOnce = false;
    enemy->AddForce({0, 0, enemy->IsLookRight() ? -push : push});
    StateEnter();
}

void DefenseNormalEnemy::onFrame() {
    constexpr float endOfPush = 0.15f;  // of the clip
    if (clip.time <= endOfPush && !isMoveOnce) {
        isMoveOnce = enemy->isCollideWall;
        if (!isMoveOnce) return enemy->DoForceMove();
    }
    enemy->curSpeedZ = 0;  // or it would slide on as soon as it dies
    if (isClipOver()) AfterDefense();
}

void DefenseNormalEnemy::AfterDefense() {
    if (!showsNewPattern()) dieOrGoOn();
}

STATE_BEHAVIOUR(DefenseNormalBoss, DefenseNormalEnemy)

void DefenseNormalBoss::StateEnter() {
    if (isGiant()) enemy->AddForce(vec3(0));  // nothing moves it
}

void DefenseNormalBoss::AfterDefense() {
    if (enemy->curHp <= 0) return enemy->ChangeState(Dead);
    if (!strikesBack(setAttackOrSkillRate, setAttackRate)) DefenseNormalEnemy::AfterDefense();
}

// ---------------------------------------------------------------- on its feet again

STATE_BEHAVIOUR(WakeUpNormalEnemy, StateBehaviour)

void WakeUpNormalEnemy::AfterWakeUp() {
    dieOrGoOn();
}

class WakeUpNormalBoss : public WakeUpNormalEnemy {
protected:
    void AfterWakeUp() override {
        enemy->isQteOver = false;
        if (enemy->curHp <= 0)
            enemy->ChangeState(Dead);
        else
            enemy->HaveToChange();
    }
};
STATE_BEHAVIOUR(WakeUpNormalBoss, WakeUpNormalEnemy)

// Lasts as long as the debuff. Its end mostly says what follows; a fling also ends it for a boss, who doesn't
// fly.
class DizzinessNormalEnemy : public EnemyBehaviour {
public:
    DizzinessNormalEnemy() : EnemyBehaviour(Dizziness) {}

protected:
    void onEnter() override { showsNewPattern(); }
    void onFrame() override {
        if (!enemy->HasDebuff(AttackBuff::Dizziness)) dieOrGoOn();
    }
};
STATE_BEHAVIOUR(DizzinessNormalEnemy, StateBehaviour)

STATE_BEHAVIOUR(DizzinessOverNormalEnemy, StateBehaviour)

// ---------------------------------------------------------------- dead

STATE_BEHAVIOUR(DeadNormalEnemy, StateBehaviour)

void DeadNormalEnemy::onEnter() {
    isShowEffect = false;
    speak(enemy->deadAC);
    show(enemy->deadStertEffect, true);
    StateEnter();
}

void DeadNormalEnemy::onFrame() {
    if (isShowEffect) return;
    enemy->DoForceMove();
    if (!isClipOver()) return;
    isShowEffect = true;
    show(enemy->deadStertEffect, false);
    enemy->SetDeadEffect();
}
