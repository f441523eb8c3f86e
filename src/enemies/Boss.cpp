#include "enemies/Boss.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "level/LevelManger.h"

COMPONENT(Boss, Enemy)

// ---------------------------------------------------------------- life

void Boss::InitData() {
    showWeapons(false);
    static_cast<BossLife&>(*this) = {};
    SubInit();
}

void Boss::takePatterns(const EnemyClass& enemyClass) {
    if (enemyType != EnemyType::Ombrekk) partternCount = enemyClass.parttenCount;
    ChangePattern(0, false);
}

void Boss::SubUpdate() {
    UpdateSub();
    if (isAnger && isCanCheckWeakTm && Time::game() > endAngerTm) {
        isAnger = false;
        SetWeak();
    }
    CheckHpToSetAnger();

    bool isQteOpen = curHp > 0 && isCanSetQte && Player::Instance && Player::Instance->isCanBeInterrupt() &&
                     !LevelManger::Instance->CurIsUsePet && !IsFrozen() && !HasDebuff(AttackBuff::Dizziness);
    if (isQteOpen || isPlayerDead) return;  // the hero begins it
    if (isCanCheckQte) return CheckHpToSetQte();
    curQteCd -= Time::gameStep();
    if (curQteCd < 0) isCanCheckQte = true;
}

// ---------------------------------------------------------------- patterns

const Boss::BossPattern* Boss::curBossPattern() const {
    return size_t(index) < listBossPattern.size() ? &listBossPattern[size_t(index)] : nullptr;
}

void Boss::ChangePattern(int next, bool isInit) {
    if (size_t(next) >= patternsInUse()) return;
    if (curStateType == StateType::Attack || curStateType == StateType::Skill) {
        waitingPattern = next;
        return;
    }
    waitingPattern = -1;
    showWeapons(false);
    index = next;
    isStopAnimator = true;  // the next change of state starts the new controller
    if (isInit) {
        ChangeState(StateType::HpChange);
        isDefense = false;
        isChangePattern = true;
    }

    const BossPattern& pattern = listBossPattern[size_t(index)];
    if (curRoleMesh) curRoleMesh->material = pattern.curSkinMaterial;
    if (animator && pattern.controll) animator->setController(pattern.controll);
    findStates();
    if (enemyType != EnemyType::Ombrekk) ChangeState(StateType::MoveToTrack);
    if (!skinAbout.empty()) skinAbout[0].normalMaterial = pattern.curSkinMaterial;
    showWeapons(true);
    takeStrikes(pattern);
    isTriger = false;
    attackNum = beAttackNum = 0;
}

void Boss::showWeapons(bool isShown) const {
    if (const BossPattern* pattern = curBossPattern())
        for (const Ref<Object>& weapon : pattern->curWeapon)
            if (weapon) weapon->setActive(isShown);
}

void Boss::takeStrikes(const BossPattern& pattern) {
    for (auto& attack : attacks)
        if (attack) attack->object().setActive(false);
    for (CommonSkill& skill : skills)
        if (skill.MidSkill) skill.MidSkill->object().setActive(false);
    attacks = pattern.attacks;
    skills = pattern.skills;
    ChoseNextAttack();
    ChoseNextSkill();
}

void Boss::ChangeToOtherPattern() {
    int count = int(patternsInUse());
    int next = Random::range(0, count);
    if (next == index) next = (next + 1) % std::max(count, 1);
    ChangePattern(next, true);
}

void Boss::takeWaitingPattern() {
    if (waitingPattern >= 0) ChangePattern(waitingPattern, true);
}

bool Boss::SetAttack() {
    if (!Enemy::SetAttack()) return false;
    const BossPattern* pattern = curBossPattern();
    if (pattern && pattern->canSpecial && ++attackNum >= pattern->attackNum) ChangeToOtherPattern();
    return true;
}

// ---------------------------------------------------------------- hits

void Boss::SetRealHurt(AttackParam& hit) {
    Enemy::SetRealHurt(hit);
    ++beAttackNum;
    takeBurst();

    const BossPattern* pattern = curBossPattern();
    bool isBelowShare = size_t(HpIndex) < hpPercents.size() && curHp < HP * hpPercents[size_t(HpIndex)];
    if (isBelowShare) ++HpIndex;
    if (isBelowShare || (pattern && pattern->canSpecial && beAttackNum >= pattern->hurtNum))
        ChangeToOtherPattern();

    if (!isNoHp) return;
    isCanHurt = true;
    if (!isQteRun) return;
    isQteOver = true;
    if (UIManager::panelGame) UIManager::panelGame->SetQte(false);
}

// Hits in quick succession add up; enough of them make it reel, once a pattern.
void Boss::takeBurst() {
    if (stillEnterTime >= 0 && Time::game() - stillEnterTime > checkCd) {
        stillHurtNum = 0;
        stillEnterTime = -1;
    } else {
        stillHurtNum += hurtNum;
        stillEnterTime = Time::game();
    }
    if (float(stillHurtNum) <= HP * reduceHpPercent) return;
    const BossPattern* pattern = curBossPattern();
    if (!isTriger && pattern && pattern->isSpecialHurt && pattern->canSpecial) {
        isTriger = true;
        if (curStateType != StateType::HpChange) ChangeState(StateType::BossSpecialHurt);
    }
    stillHurtNum = 0;
    stillEnterTime = -1;
}

bool Boss::GetIsCanShowHurt(AttackParam&) {
    return !isQteRun || !isNoHp;
}

void Boss::SetBlock(bool isBlock) {
    if (blockCollider) blockCollider->setActive(isBlock);
}

// ---------------------------------------------------------------- anger

void Boss::CheckHpToSetAnger() {
    if (isQteRun || isPlayerDead || !isCanCheckAngerHp || size_t(angerHpIndex) >= angerHpLevels.size() ||
        curHp > HP * angerHpLevels[size_t(angerHpIndex)])
        return;
    isAnger = true;
    isWeak = false;
    ++angerHpIndex;
    endAngerTm = Time::game() + angerTm;
    ChangeState(StateType::Anger);
}

void Boss::SetWeak() {
    constexpr float rest = 5;  // seconds more until its next attack
    isWeak = true;
    curAttackCD += rest;
    endWeakTm = Time::game() + weakTmAfterAnger;
    ChangeState(StateType::Weak);
}

// ---------------------------------------------------------------- QTE

void Boss::CheckHpToSetQte() {
    if (isPlayerDead || isNoticeToUI || !isCanCheckQteHp || size_t(hpIndex) >= qteHpLevels.size() ||
        curHp > HP * qteHpLevels[size_t(hpIndex)])
        return;
    isNoticeToUI = isCanSetQte = true;
    isQteOver = false;
    ++hpIndex;
}

void Boss::SetQteOver() {
    if (size_t(hpIndex) >= qteHpLevels.size()) return;
    isCanCheckQte = isNoticeToUI = false;
    curHurtTime = 0;
    curQteCd = qteCd;
}

void Boss::SetBossPos() {
    object().setPosition(Player::Instance->object().toWorld(bossPosAdjust));
    Rotate(vec3(1, 0, 0));
    isCanQteAUp = isGravity = isQteRun = true;
}
