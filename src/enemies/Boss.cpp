/*
 * Runs a boss on top of Enemy: patterns that swap its look, weapons and strikes, anger followed by
 * weakness, and quick time events (QTE). SubUpdate drives the timers and health checks each frame,
 * while SetRealHurt reacts to hits. Pattern changes asked for during a strike or QTE wait in
 * waitingPattern until takeWaitingPattern. HpIndex, angerHpIndex and hpIndex are three separate
 * positions, in the health shares for patterns, anger and QTE.
 */
#include "enemies/Boss.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "engine/animation/Tween.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

COMPONENT(Boss, Enemy)

// ---------------------------------------------------------------- life

void Boss::InitData() {
    showWeapons(false);
    // Puts the whole BossLife part back to its defaults at once, so a field added there needs no
    // line here.
    static_cast<BossLife&>(*this) = {};
    showLook();
    SubInit();
}

void Boss::takePatterns(const EnemyClass& enemyClass) {
    if (!isGiant()) partternCount = enemyClass.parttenCount;
    ChangePattern(0, false);
}

void Boss::frame() {
    Enemy::frame();
    if (comeOver) showHp();
}

void Boss::SubUpdate() {
    UpdateSub();
    // Anger runs out into weakness, and weakness simply ends. The health check comes after both,
    // so a newly reached level can turn a weak boss angry in the same frame.
    if (isAnger && isCanCheckWeakTm && Time::game() > endAngerTm) SetWeak();
    if (isWeak && Time::game() > endWeakTm) isWeak = false;  // whatever it does
    CheckHpToSetAnger();

    // A QTE takes several frames: CheckHpToSetQte makes the offer, this line starts it once the
    // moment allows, and after SetQteOver the countdown below must run out before health is
    // checked again.
    if (isQteOpen()) return startQte();
    if (isPlayerDead) return;
    if (isCanCheckQte) return CheckHpToSetQte();
    curQteCd -= Time::gameStep();
    if (curQteCd < 0) isCanCheckQte = true;
}

void Boss::SubOnDisable() {
    constexpr float seconds = 0.6f;
    // Only a camera that leadCamera has moved needs to glide back.
    if (comeOver && CameraManager::Instance)
        Tweens::moveLocal(CameraManager::Instance->MainCamera->object(), vec3(0), seconds);
}

void Boss::leadCamera(const vec3& place) {
    constexpr float untilThen = 2;  // seconds. By then its entrance has a camera of its own
    // `place` is captured by value, because the reference would be dead when this runs two seconds
    // later.
    auto lead = [this, place] {
        comeOver = true;
        if (CameraManager::Instance) CameraManager::Instance->ChangeCamePos(place.x, place.y, place.z);
    };
    Tool::SetCoroutine(*this, Action<>(this, lead), untilThen);
}

// For those that the panel doesn't hear of from their room.
void Boss::showHp() const {
    if (UIManager::panelGame && !GameManager::isLevelOver())
        UIManager::panelGame->UpdateMonsterHp(true, curHp, HP, enemyType);
}

// ---------------------------------------------------------------- patterns

const Boss::BossPattern* Boss::curBossPattern() const {
    // A negative index turns into a huge size_t, so it gives null too.
    return size_t(index) < listBossPattern.size() ? &listBossPattern[size_t(index)] : nullptr;
}

void Boss::ChangePattern(int next, bool isInit) {
    if (isNoHp || size_t(next) >= patternsInUse()) return;
    // A strike or QTE must not lose its lists and controller halfway. Only the latest request is
    // kept.
    if (curStateType == StateType::Attack || curStateType == StateType::Skill || isInQte()) {
        waitingPattern = next;
        return;
    }
    waitingPattern = -1;
    // Must come before `index` changes, since showWeapons works on the current pattern and the old
    // weapons would otherwise stay visible.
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
    showLook();
    if (animator && pattern.controll) animator->setController(pattern.controll);
    findStates();
    if (!isGiant()) ChangeState(StateType::MoveToTrack);
    showWeapons(true);
    takeStrikes(pattern);
    // Each pattern starts with fresh counts and may make the boss reel once again.
    isTriger = false;
    attackNum = beAttackNum = 0;
}

// That of its pattern. An angry boss glows.
void Boss::showLook() {
    if (angerEffect) angerEffect->setActive(isAnger);
    if (skinAbout.empty()) return;
    Material& look = skinAbout[0].normalMaterial;
    // Set again from the pattern at every call; the rim colours are added only while it is angry.
    look = curBossPattern() ? curBossPattern()->curSkinMaterial : Material();
    if (isAnger) {
        constexpr float outline = 1;  // more would tint him: only what strikes is coral
        look.set("_RimColor", Color(1, 0.42f, 0.2f));
        look.set("_RimPower", outline);
    }
    skinAbout[0].skillMaterial = look;
    if (!isNeedSetMaterial) SetBodyMaterial(false);
}

void Boss::showWeapons(bool isShown) const {
    if (const BossPattern* pattern = curBossPattern())
        for (const Ref<Object>& weapon : pattern->curWeapon)
            if (weapon) weapon->setActive(isShown);
}

void Boss::takeStrikes(const BossPattern& pattern) {
    // The old strikes are switched off before the lists are replaced, as nothing here could reach
    // them afterwards.
    for (auto& attack : attacks)
        if (attack) attack->object().setActive(false);
    for (CommonSkill& skill : skills)
        if (skill.MidSkill) skill.MidSkill->object().setActive(false);
    attacks = pattern.attacks;
    skills = pattern.skills;
    // The earlier choices belong to the old lists; CurSkill, for one, is an index into `skills`.
    ChoseNextAttack();
    ChoseNextSkill();
}

void Boss::ChangeToOtherPattern() {
    int count = int(patternsInUse());
    int next = Random::range(0, count);
    // Rolling the current pattern moves on to the next: 2 of 3 becomes (2 + 1) % 3 = 0. With a
    // single pattern it gets the same one again. The max avoids a division by zero when there are
    // none.
    if (next == index) next = (next + 1) % std::max(count, 1);
    ChangePattern(next, true);
}

void Boss::takeWaitingPattern() {
    if (waitingPattern >= 0) ChangePattern(waitingPattern, true);
}

bool Boss::SetAttack() {
    if (!Enemy::SetAttack()) return false;
    const BossPattern* pattern = curBossPattern();
    // Attacks are counted only in patterns with canSpecial. If the boss is already in its Attack
    // state, the change waits in waitingPattern.
    if (pattern && pattern->canSpecial && ++attackNum >= pattern->attackNum) ChangeToOtherPattern();
    return true;
}

// Anger makes it quicker, weakness slower.
void Boss::ChoseNextAttack() {
    Enemy::ChoseNextAttack();
    // With an attackCD of 4, weakness adds 4 seconds and anger takes off 2. The two exclude each
    // other, as SetWeak and CheckHpToSetAnger each clear the other flag.
    if (isWeak)
        curAttackCD += attackCD;
    else if (isAnger)
        curAttackCD -= attackCD / 2;
}

void Boss::ChoseNextSkill() {
    Enemy::ChoseNextSkill();
    if (isAnger && !skills.empty()) curSkillCD -= skills[size_t(CurSkill)].MidSkill->skillCd / 2;
}

bool Boss::SetSkill() {
    return !isWeak && Enemy::SetSkill();
}

// ---------------------------------------------------------------- hits

bool Boss::GetIsCanReceive(AttackParam& hit) {
    return !isQteOver && !isInQteA && Enemy::GetIsCanReceive(hit);
}

bool Boss::isUntouchable() const {
    return Enemy::isUntouchable() || curStateType == StateType::QteNormalC;
}

void Boss::GetDefense(AttackParam& hit) {
    using enum StateType;
    // Cleared first, so a defence left from an earlier hit doesn't last into the QTE states, where
    // Enemy isn't asked.
    isDefense = false;
    if (curStateType != QteNormalA && curStateType != QteNormalB && curStateType != QteNormalC)
        Enemy::GetDefense(hit);
}

bool Boss::isBusy() const {
    return curStateType == StateType::Attack || curStateType == StateType::Skill ||
           curStateType == StateType::WakeUp;
}

bool Boss::GetIsCanSetHurtAnimation(AttackParam&) {
    // Strikes and waking aren't interrupted, except by a hit that leaves no health.
    if (isBusy() && curHp > 0) return false;
    if (!isQteRun) return true;
    // While a QTE runs, a hit moves it on to its next part instead of playing a hurt animation.
    SetQteB();
    return false;
}

// It never flinches: the kind of the hit only tells whether that ends its dizziness.
void Boss::GetHurtAnimation(AttackParam& hit) {
    CurHurtType = HurtType::None;
    if (hit.hurtType == HurtType::None || isAnger) return;
    bool isHeld = curStateType == StateType::Controlled || curStateType == StateType::Adsorption;
    bool isFinisher = Player::Instance && Player::Instance->stateType == PlayerStateType::FatalSkill;
    if (isHeld || isFinisher) isCanHurt = true;
    // isCanHurt is a permit for one reaction, and exchange uses it up. Being held or the hero's
    // finisher grants it here, SetRealHurt grants it when the health is gone.
    if (!std::exchange(isCanHurt, false)) return;
    curHurtTime = SetHurtTime;
    Enemy::GetHurtAnimation(hit);
}

bool Boss::GetIsCanBeAdsorption() {
    return isHoldable() && !isInQte() && curStateType != StateType::Attack &&
           curStateType != StateType::Skill;
}

void Boss::SetRealHurt(AttackParam& hit) {
    Enemy::SetRealHurt(hit);
    ++beAttackNum;
    takeBurst();

    const BossPattern* pattern = curBossPattern();
    // One share is taken per hit, so hpPercents must fall. With shares 0.7 and 0.4 of 1000 HP, a
    // boss struck down to 300 passes the first now and the second at the next hit.
    bool isBelowShare = size_t(HpIndex) < hpPercents.size() && curHp < HP * hpPercents[size_t(HpIndex)];
    if (isBelowShare) ++HpIndex;
    if (isBelowShare || (pattern && pattern->canSpecial && beAttackNum >= pattern->hurtNum))
        ChangeToOtherPattern();

    if (!isNoHp) return;
    isCanHurt = true;
    if (!isQteRun) return;
    // From here GetIsCanReceive refuses further hits.
    isQteOver = true;
    if (UIManager::panelGame) UIManager::panelGame->SetQte(false);
}

// Hits in quick succession add up; enough of them make it reel, once a pattern.
void Boss::takeBurst() {
    // The time is that of the last counted hit, not of the first, so a burst lasts as long as no
    // gap exceeds checkCd. -1 means that none is running.
    if (stillEnterTime >= 0 && Time::game() - stillEnterTime > checkCd) {
        stillHurtNum = 0;
        stillEnterTime = -1;
    } else {
        stillHurtNum += hurtNum;
        stillEnterTime = Time::game();
    }
    // With 1000 HP and a reduceHpPercent of 0.1, the sum must exceed 100. During a QTE it is kept,
    // but causes nothing.
    if (float(stillHurtNum) <= HP * reduceHpPercent || isInQte()) return;
    const BossPattern* pattern = curBossPattern();
    if (!isTriger && pattern && pattern->isSpecialHurt && pattern->canSpecial) {
        isTriger = true;
        // A boss in the middle of its pattern change isn't torn out of it, yet the one reel of the
        // pattern is used up.
        if (curStateType != StateType::HpChange) ChangeState(StateType::BossSpecialHurt);
    }
    stillHurtNum = 0;
    stillEnterTime = -1;
}

bool Boss::GetIsCanShowHurt(AttackParam&) {
    return !isQteRun || !isNoHp;
}

// ---------------------------------------------------------------- anger

void Boss::CheckHpToSetAnger() {
    // angerHpLevels must fall as well. Each call takes one level, so when a hit passes two, the
    // second follows in a later frame and starts the anger time anew.
    if (curHp <= 0 || isQteRun || isPlayerDead || !isCanCheckAngerHp ||
        size_t(angerHpIndex) >= angerHpLevels.size() || curHp > HP * angerHpLevels[size_t(angerHpIndex)])
        return;
    isAnger = true;
    isWeak = false;
    ++angerHpIndex;
    endAngerTm = Time::game() + angerTm;
    showLook();
    ChangeState(StateType::Anger);
}

void Boss::SetWeak() {
    constexpr float rest = 5;  // seconds more until its next attack
    isAnger = false;
    isWeak = true;
    showLook();
    curAttackCD += rest;
    endWeakTm = Time::game() + weakTmAfterAnger;
    ChangeState(StateType::Weak);
}

// ---------------------------------------------------------------- QTE

// It offers one, the level runs, the hero is free and himself, and nothing holds the boss. Its change into
// another pattern may have a camera of its own.
bool Boss::isQteOpen() const {
    Ref<Player> hero = Player::Instance;
    bool isHeld = isAdsorptionState || isAttract || isGuiding || curStateType == StateType::Controlled ||
                  curStateType == StateType::HpChange || IsFrozen() || HasDebuff(AttackBuff::Dizziness);
    return isCanSetQte && curHp > 0 && !isHeld && hero && !hero->beDead() && !hero->isHeld() &&
           hero->isCanBeInterrupt() && hero->CheckCanChageState(PlayerStateType::QTE) &&
           !LevelManger::Instance->CurIsUsePet && GameManager::gamestate == GameState::GameRun &&
           !Time::paused();
}

void Boss::startQte() {
    // Cleared at once, or isQteOpen could start the same offer again in the next frame.
    isCanSetQte = false;
    Player::Instance->SetQTEBoss(*this);
    if (UIManager::panelGame) UIManager::panelGame->SetQte(true);
}

void Boss::CheckHpToSetQte() {
    if (isPlayerDead || isNoticeToUI || !isCanCheckQteHp || size_t(hpIndex) >= qteHpLevels.size() ||
        curHp > HP * qteHpLevels[size_t(hpIndex)])
        return;
    // isNoticeToUI blocks further offers until SetQteOver. isCanSetQte stays set while the moment
    // doesn't suit, so the offer waits instead of lapsing.
    isNoticeToUI = isCanSetQte = true;
    isQteOver = false;
    ++hpIndex;
}

void Boss::SetQteOver() {
    // After the last share the flags stay as they are: isNoticeToUI keeps CheckHpToSetQte from
    // offering more.
    if (size_t(hpIndex) >= qteHpLevels.size()) return;
    isCanCheckQte = isNoticeToUI = false;
    curHurtTime = 0;
    curQteCd = qteCd;
}

void Boss::SetBossPos() {
    // bossPosAdjust is measured in the hero's own space, so the boss's place follows where the
    // hero stands and faces.
    object().setPosition(Player::Instance->object().toWorld(bossPosAdjust));
    Rotate(vec3(1, 0, 0));
    // isQteRun changes how hits are answered and keeps CheckHpToSetAnger from starting anger
    // meanwhile.
    isCanQteAUp = isGravity = isQteRun = true;
}
