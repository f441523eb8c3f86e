/*
 * Turns outside commands into flags and state changes of the enemy: hit-stop, pulls, black holes,
 * bites, fear, taunts, QTEs and cameras. Most holds come as a pair of calls, one to start and one
 * to end, and the end has to undo what the start switched off. Releases that deal a hit go through
 * letGo(), which lets the hit choose the next state and has endHold() clear up if it didn't. The
 * GetIsCanBe queries and isListening() say whether an enemy may be affected; some commands ask
 * them, but SetAdsorption() and SetTriggerAdsorption() do not.
 */
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"
#include "framework/Tool.h"
#include "framework/UIManager.h"

// What heroes, pets, other enemies and the level impose on an enemy.

// ---------------------------------------------------------------- hit-stop

void Enemy::SetInterrupt(float interruptTm, bool isStart) {
    // A repeated start doesn't prolong the stop: begun at 10 for 0.2 seconds, it keeps its end at
    // 10.2 even if another start comes at 10.1.
    if (isStart == isStopAnimator) return;
    isStopAnimator = isStart;
    if (isStart) endInterruptTm = Time::game() + interruptTm;
    // A giant plays on through the stop, though the flag and the end time are set for it as well.
    // The end enables the animator for everyone.
    if (animator && !(isStart && isGiant())) animator->setEnabled(!isStart);
}

// ---------------------------------------------------------------- suction, grabs and black holes

void Enemy::SetAdsorption(bool isStart, Ref<Object> target, bool isShowEffect) {
    isShowAdsorptionEffect = isShowEffect;
    isAdsorptionState = isStart;
    adsorptionTF = target;
    if (isStart) {
        endDizziness();
        // This reads the state that it is about to leave, so it has to come before ChangeState.
        if (isShowEffect && curStateType == StateType::Skill) CleanSkillEffect();
        ChangeState(StateType::Adsorption);
    } else if (!isShowEffect) {
        // With isShowEffect set, an end changes only the fields above and leaves the enemy in its
        // state.
        letGo(Strike::plain());
    }
}

// For a holder that carries the enemy itself: gravity and the character controller are off until
// the release.
void Enemy::SetTriggerAdsorption(bool isStart, const vec3& force, bool isPet) {
    isAdsorptionState = isStart;
    isGravity = !isStart;
    if (isStart) {
        endDizziness();
        SetCharacterController(false);
        ChangeState(StateType::Adsorption);
        return;
    }
    // Everything is put back before the throw: the controller, the parent, the x of its track and
    // the facing. The hit comes last, so its force meets an enemy that can move by itself again.
    SetCharacterController(true);
    object().setParent(parentTF);
    Tool::SetPositionX(object(), trackX);
    LookTarget();
    AttackParam thrown = Strike::plain(0, HurtType::InFlyHurt, force);
    if (isPet) thrown.roleType = RoleBaseType::Pet;
    letGo(thrown);
}

// The hit that a release makes mostly says how it goes on.
void Enemy::letGo(const AttackParam& hit) {
    // The hit goes first because it may already lead to another state; endHold() then finds no
    // hold and does nothing.
    ReceiveAttack(hit);
    endHold();
}

// Whatever held it is gone: it must not stay in a state that only its holder could end.
void Enemy::endHold() {
    using enum StateType;
    if (curStateType != Controlled && curStateType != Adsorption && curStateType != Holdout &&
        curStateType != Follow)
        return;
    // Set directly, not through ChangeState, since otherwise a Controlled enemy without health
    // could not go on to Dead.
    curStateType = None;  // Controlled lets only Hurt follow
    // Health is asked first, so a boss that has none left dies and doesn't step back.
    if (curHp <= 0)
        ChangeState(Dead);
    else if (roleBaseType == RoleBaseType::Boss)
        SetBack();
    else
        ChangeState(Hurt);
}

void Enemy::SetCharacterController(bool isEnable) {
    if (moveControl) moveControl->setEnabled(isEnable);
}

bool Enemy::GetIsCanBeAdsorption() {
    return isHoldable() && !(isSuperElite && curStateType == StateType::Skill);
}

bool Enemy::GetIsCanBeGrab() {
    return isHoldable() && !IsFrozen() && isOnTrack;
}

// Without a target there is no board to compare, and the enemy counts as within reach.
bool Enemy::isHoldable() const {
    return isBorned && curHp > 0 && !isGuiding && (!target || IsOnSameBoard(target->curGroundBoard));
}

void Enemy::SetAttract(Ref<Object> hole, bool attract, float holeR, float attractR) {
    // Only a start asks whether it can be pulled. The end must get through even if the enemy has
    // died or become unholdable meanwhile. A start needs a hole, as its position is read below.
    if (attract == isAttract || (attract && !GetIsCanBeAdsorption())) return;
    isAttract = attract;
    if (attract) {
        constexpr float braced = 30;  // degrees that it leans into the pull
        blackHole = hole;
        holeRadius = holeR;
        attractRadius = attractR;
        // It turns by the side on which the hole lies: with the enemy at z 3 and the hole at z 5
        // the yaw is 180, otherwise 0.
        bool isHoleRight = hole->position().z > object().position().z;
        Rotate(fromAngles({braced, isHoleRight ? 180.f : 0.f, 0}));
        ChangeState(StateType::Holdout);
    } else if (curHp > 0) {
        // A survivor walks back to its track. One without health takes a plain hit instead, and
        // endHold() sends it to Dead if that hit leaves it in Holdout.
        ChangeState(StateType::MoveToTrack);
    } else {
        isGround = false;
        letGo(Strike::plain());
    }
}

// ---------------------------------------------------------------- what it hears of others

// Awake, alive and free to react.
bool Enemy::isListening() const {
    return isBorned && !isComeIdle && curHp > 0;
}

void Enemy::SetAwayWhenBite(bool isBite) {
    using enum StateType;
    // Noted even by an enemy that stays. The end of the bite only clears the flag and changes no
    // state.
    isPlayerBite = isBite;
    bool isInvolved = curStateType == Bite || curStateType == GoAway || enemyType == EnemyType::SmallSpider;
    if (isBite && !isInvolved && isListening()) ChangeState(GoAway);
}

void Enemy::SetEnemyFear() {
    // An ordinary elite does take fright, while SetEnemyProvocative() leaves elites out as well.
    bool isBrave = roleBaseType == RoleBaseType::Boss || isSuperElite;
    if (curStateType != StateType::Fear && !isBrave && isListening()) ChangeState(StateType::Fear);
}

void Enemy::SetEnemyProvocative() {
    bool isOrdinary = roleBaseType == RoleBaseType::NormalEnemy && !isElite && !isSuperElite;
    if (isOrdinary && !isFear && !isEscape && curStateType != StateType::Provocative && isListening())
        ChangeState(StateType::Provocative);
}

bool Enemy::GetIsCanBeCorrect() {
    return isBorned && curStateType == StateType::Move && moveMode == MoveMode::Stop && !isGiant();
}

// Its wall stands across the road. While it walks across itself, that would push the hero off his lane.
void Enemy::SetBlock(bool isBlock) {
    // Judged at the moment of the call and not remembered: a wall refused during the crossing
    // needs another call afterwards.
    const bool isCrossing = curStateType == StateType::MoveToTrack;
    if (blockCollider) blockCollider->setActive(isBlock && hasWall() && !isCrossing);
}

// ---------------------------------------------------------------- QTE

void Enemy::SetQte(bool isStart) {
    specialStateSpeed = 1;
    if (isStart) {
        // QteMove(false) returns the enemy to this place, so SetQte(true) has to come first.
        pointBeforeQte = object().position();
        rotationBeforeQte = object().rotation();
        ChangeState(StateType::QteNormalA);
        isInQteA = true;
    } else {
        isBeAttakInQte = false;
        isQteOver = true;
        ChangeState(StateType::QteNormalC);
    }
}

void Enemy::QteMove(bool isMoveToSky) {
    if (isMoveToSky) {
        isBeAttakInQte = true;
        isGravity = false;
        // qtePosWithPlayer is measured in the hero's own space. The result is worked out once, and
        // stayInQte() then holds the enemy to it even if the hero moves.
        qtePos = Player::Instance->object().toWorld(qtePosWithPlayer);
        object().setPosition(qtePos);
        Rotate(vec3(0, 0, -1));
        isInQteA = false;
        ChangeState(StateType::Adsorption);
    } else {
        // Set down above its old place by qteDownHeight, with gravity on again below.
        object().setPosition(pointBeforeQte + vec3(0, qteDownHeight, 0));
        Rotate(rotationBeforeQte);
        // The saved place is used up: a second QteMove(false) without a new SetQte(true) would put
        // the enemy at the world's origin, raised by qteDownHeight.
        pointBeforeQte = vec3(0);
        rotationBeforeQte = quat(1, 0, 0, 0);
        isGravity = true;
        if (qteCamera) qteCamera->setActive(false);
    }
}

void Enemy::stayInQte() {
    // The exact comparison works because the position was set from qtePos itself. SetQte(false)
    // clears the flag; QteMove(false) does not.
    if (!isBeAttakInQte || object().position() == qtePos) return;
    object().setPosition(qtePos);
    AddForce(vec3(0));
}

void Enemy::SetQteB() {
    // A repeated call must not start the state afresh.
    if (curStateType != StateType::QteNormalB) ChangeState(StateType::QteNormalB);
}

void Enemy::SetAnimatorSpeedAdd(float speed, bool isAdd) {
    // Adds to the present factor or replaces it, but never goes below 1: 1.5 with 0.3 added gives
    // 1.8, and 1 with -0.5 added stays 1.
    specialStateSpeed = std::max(1.f, isAdd ? specialStateSpeed + speed : speed);
}

void Enemy::SetCamera() {
    const Ref<Player> hero = Player::Instance;
    if (!hero || hero->CurQTEState == QTEStateType::NONE) return;     // he fell as it ended
    if (hero->qteCamera) hero->qteCamera->object().setActive(false);  // first: it wakes the level's camera
    if (qteCamera) qteCamera->setActive(true);
}

void Enemy::SetBossComeCamera() {
    // Camera and panel are each optional, and the lack of one doesn't hold up the other.
    if (comeCamera) comeCamera->setActive(true);
    if (UIManager::panelGame) UIManager::panelGame->showAlone(GamePanel::Scene::BossComes, true);
}
