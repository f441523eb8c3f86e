// How the hero takes hits, rolls out of them, and comes back to life.
#include "battle_ui/GamePanel.h"
#include "battle_ui/GetHurt.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "framework/start/GameManager.h"
#include "level/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

// From four stars on nothing stops his air attacks.
bool Player::CheckCanReceiveAttack() const {
    constexpr int starsForAirAttack = 4;
    bool isSafeInAir = stateType == PlayerStateType::JumpAttack && roleStageI >= starsForAirAttack;
    return !isSafeInAir && TeamRole::CheckCanReceiveAttack();
}

void Player::hitLanded(float loss) {
    hurtTime = rollTimes().hurt;
    showNumber(DataManager::Instance->getHurtPrefab, int(loss));
}

void Player::playHurt() {
    jumpCount = 0;
    if (curHurtI == int(HurtType::FlyHurt) || curHurtI == int(HurtType::RotHurt))
        CurAttack = CurJumpAttack = 0;
    if (stateType == PlayerStateType::Skill) return;
    if (stateType != PlayerStateType::Move) {
        SetAnimation(PlayerStateType::Hurt);
        return;
    }
    bool goesOn = GameSceneManager::Instance && GameSceneManager::Instance->isStayhurt;
    animator->set("HurtI", goesOn ? 0 : curHurtI);
    if (goesOn) return;
    // The animator's own way to the reaction begins in "Move", where it may not have arrived yet.
    if (animator->state().is("Move"))
        SetAnimation("StateI", PlayerStateType::Hurt);
    else
        SetAnimation(PlayerStateType::Hurt);
}

void Player::SetAddHp(int hpAdd) {
    if (beDead()) return;  // an orb may reach him too late
    curHp = std::min(HP, curHp + float(hpAdd));
    showNumber(DataManager::Instance->HpAddPrefab, hpAdd);
}

void Player::showNumber(const Template& kind, int number) {
    if (Ref<Object> shown = CombatWidget::take(kind)) shown->get<GetHurt>()->SetImaNum(number);
}

// ================================================================ the roll

RollTimes Player::rollTimes() {
    Ref<GamePanel> panel = UIManager::panelGame;
    return panel ? RollTimes{panel->timeFirst, panel->timeSecond, panel->timeSlow, panel->hurtTime}
                 : RollTimes();
}

bool Player::BeDodgeAttack() {
    // The lesson in rolling comes with the first hit of the first boss.
    DataManager& data = *DataManager::Instance;
    Ref<GamePanel> panel = UIManager::panelGame;
    bool isLessonDue = data.savePassChapterI == 0 && data.isBossFirstHurt == 0 && panel;
    if (isLessonDue && LevelManger::Instance->curAttackBossEnemyNum > 0 && isGround &&
        stateType != PlayerStateType::Skill) {
        data.isBossFirstHurt = 1;
        panel->curRollTime = 0;
        panel->SetRollingTeach();
        return false;
    }
    if (isStartRoll && RollWudiTime <= rollTimes().first) return Rolling();
    return TeamRole::BeDodgeAttack();
}

void Player::startRoll(bool dodgesAtOnce) {
    if (!CheckCanChageState(PlayerStateType::RushAttack)) return;
    SetMove(true);
    isStartRoll = true;
    RollWudiTime = 0;
    if (dodgesAtOnce) Rolling();
    SetAnimation(PlayerStateType::RushAttack);
}

bool Player::Rolling() {
    isRollDrog = true;
    hurtTime = 0;
    playerRushAttack->object().setActive(true);
    playerRushAttack->SkillSteps.at(0).skillStepTF->setActive(true);
    Time::setSlowMotion(rollTimes().slow);
    return true;
}

// Without a hit to dodge it is over with its state. A slow motion lasts its time.
void Player::leaveFor(PlayerStateType next) {
    if (stateType == PlayerStateType::RushAttack && next != stateType && !isRollDrog) {
        isStartRoll = false;
        RollWudiTime = 0;
    }
    TeamRole::leaveFor(next);
}

void Player::countRoll() {
    // A roll right after a hit, or a hit in a running roll
    hurtTime = std::max(hurtTime - Time::realStep(), 0.f);
    if (isStartRoll && hurtTime > 0 && !isRollDrog) Rolling();

    if (!isStartRoll) return;
    float left = rollTimes().whole() - RollWudiTime;
    if (left > 0) {
        RollWudiTime += Time::realStep();
        showRollLeft(left);
    } else if (stateType != PlayerStateType::Skill && stateType != PlayerStateType::FatalSkill &&
               stateType != PlayerStateType::SpecialSkill) {
        CloseRoll();
    }
}

void Player::showRollLeft(float left) const {
    Ref<Slider> gauge = UIManager::panelGame ? UIManager::panelGame->rollSlider : Ref<Slider>();
    if (!gauge || !isRollDrog) return;
    gauge->object().setActive(true);
    gauge->highest = rollTimes().whole();
    gauge->value = left;
}

void Player::CloseRoll() {
    isStartRoll = isRollDrog = false;
    RollWudiTime = 0;
    Time::setSlowMotion(1);
    if (Ref<CameraManager> camera = CameraManager::Instance) {
        for (auto& effect : camera->listMono)
            if (effect) Object::destroyComponent(*effect);
        camera->listMono.clear();
    }
    if (UIManager::panelGame && UIManager::panelGame->rollSlider)
        UIManager::panelGame->rollSlider->object().setActive(false);
}

// ================================================================ revive

void Player::SetRelive(bool isRelive) {
    reliveAlone(isRelive);
    Ref<Player> other = GameSceneManager::otherHero();
    if (other && other != this && other->curHp <= 0) other->reliveAlone(true);
}

void Player::reliveAlone(bool isRelive) {
    constexpr float safeTime = 5;
    SetAnimation(PlayerStateType::Relive);
    SetInit(isRelive);
    while (!CurPlayerDeBuff.empty())
        SetHideBuff(CurPlayerDeBuff.begin()->first);
    isInvincible = true;
    wuDiTime = safeTime;
    ++LevelManger::Instance->curReviveNum;
    GameManager::gamestate = GameState::GameRun;
}
