// How the hero takes hits, rolls out of them, and comes back to life.
#include "battle_ui/GetHurt.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "framework/start/GameManager.h"
#include "level/GameSceneManager.h"

// From four stars on nothing stops his air attacks, until he lands.
bool Player::CheckCanReceiveAttack() const {
    constexpr int starsForAirAttack = 4;
    bool isSafeInAir =
        stateType == PlayerStateType::JumpAttack && !isGround && roleStageI >= starsForAirAttack;
    return !isSafeInAir && TeamRole::CheckCanReceiveAttack();
}

void Player::hitLanded(float loss) {
    showNumber(DataManager::Instance->getHurtPrefab, int(loss));
}

void Player::playHurt() {
    jumpCount = 0;
    if (curHurtI == int(HurtType::FlyHurt) || curHurtI == int(HurtType::RotHurt))
        CurAttack = CurJumpAttack = 0;
    if (stateType == PlayerStateType::Skill || BeBinded) return;
    CurHurtType = HurtType(curHurtI);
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
    if (hpAdd > 0) showNumber(DataManager::Instance->HpAddPrefab, hpAdd);
}

void Player::showNumber(const Template& kind, int number) {
    if (Ref<Object> shown = CombatWidget::take(kind)) shown->get<GetHurt>()->SetImaNum(number);
}

// ================================================================ the roll

bool Player::startRoll(bool dodgesAtOnce) {
    if (!CheckCanChageState(PlayerStateType::RushAttack)) return false;
    SetMove(true);
    isStartRoll = true;
    RollWudiTime = 0;
    SetAnimation(PlayerStateType::RushAttack);
    faceHeldWay();
    if (dodgesAtOnce) Rolling();
    return true;
}

// Held or tapped: a swing may have kept him from it.
void Player::faceHeldWay() {
    if (bePointMoveRight != bePointMoveLeft)
        face(bePointMoveRight);
    else if (tappedWay != 0)
        face(tappedWay > 0);
}

// Without a hit to dodge it is over with its state. A slow motion lasts its time.
void Player::leaveFor(PlayerStateType next) {
    if (stateType == PlayerStateType::RushAttack && next != stateType && !isRollDrog) {
        isStartRoll = false;
        RollWudiTime = 0;
    }
    if (stateType == PlayerStateType::Skill && next != stateType)
        for (auto& light : catchLightingTfs)
            light->setActive(false);
    // Whom he meant to kick goes on, too.
    if (next != PlayerStateType::SpecialSkill && kickTarget) kickTarget->isKickTarget = false;
    TeamRole::leaveFor(next);
}

// ================================================================ revive

void Player::SetRelive(bool isRelive) {
    reliveAlone(isRelive);
    Ref<Player> other = GameSceneManager::otherHero();
    if (other && other != this && other->curHp <= 0) other->reliveAlone(true);
    GameManager::gamestate = GameState::GameRun;
}
