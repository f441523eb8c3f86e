// How heroes and pets change from state to state, and what the animator plays for each.
#include "combat/TeamRole.h"
#include "enemies/Enemy.h"
#include "engine/core/FieldTypes.h"

// Takes a fighter from one state to the next: a forbidden change is dropped, leaveFor and endState
// undo what the old state had switched on, then the new state is stored and its clip played by the
// name animatorState gives. The cleaning reads stateType as the old state, so it has to run before
// the new one is stored. The form with a parameter leaves the choice of clip to the animator, and
// arriveIn changes the state without asking or playing.
void TeamRole::SetAnimation(PlayerStateType type) {
    if (!CheckCanChageState(type)) return;
    leaveFor(type);
    stateType = type;

    // Walking off an edge has counted no jump, so he falls with JumpFly0 and that uses up the
    // first jump below; a second jump, with jumpCount 2, plays JumpUp2 instead.
    bool falls = type == PlayerStateType::Jump && (jumpCount == 0 || AfterJumpAttack);
    if (std::string anima = falls ? "JumpFly0" : animatorState(type); !anima.empty()) PlayAnimation(anima);
    switch (type) {
        case PlayerStateType::Move:
            animator->set("StateI", 0);
            animator->set("WalkSpeed", 0);
            animator->stepNow();  // a key may be pressed before the next frame
            break;
        case PlayerStateType::ComeIn:
            CurMoveState = MoveState::Idle;
            break;
        case PlayerStateType::Jump:
            if (!falls) break;
            IsPlayerAlreadUp = true;
            jumpCount = std::max(jumpCount, 1);
            break;
        case PlayerStateType::Dead:
            isDead = true;
            break;
        default:
            break;
    }
}

// Hands the animator just the number of the state; isDead and IsPlayerAlreadUp are not set here.
void TeamRole::SetAnimation(const std::string& parameter, PlayerStateType type) {
    if (!CheckCanChageState(type)) return;
    leaveFor(type);
    stateType = type;
    animator->set(parameter, int(type));
    if (type == PlayerStateType::Move) animator->stepNow();
}

// From death leads but one way back.
bool TeamRole::CheckCanChageState(PlayerStateType type) const {
    // Asking again for the present state is refused in these cases as well, so a second Dead
    // doesn't start the clip anew.
    switch (stateType) {
        case PlayerStateType::WillDead:
            return type == PlayerStateType::Relive;
        case PlayerStateType::Dead:
            return type == PlayerStateType::WillDead || type == PlayerStateType::Relive;
        case PlayerStateType::Relive:
            return type == PlayerStateType::Move || type == PlayerStateType::ComeIn;
        default:
            return true;
    }
}

void TeamRole::arriveIn(PlayerStateType type) {
    if (stateType == type) return;
    leaveFor(type);
    stateType = type;
}

void TeamRole::leaveFor(PlayerStateType next) {
    // A blow ends with its state, and its lunge before the next push begins.
    bool isBlow = stateType == PlayerStateType::Attack || stateType == PlayerStateType::JumpAttack;
    // Also from one blow to the next, so that the objects of the last one don't stay on.
    if (isBlow)
        for (auto& attack : stateType == PlayerStateType::Attack ? attacks : Jumpattacks)
            attack->object().setActive(false);
    // Skipped when a state follows itself: a QTE goes from its start to its end within one state,
    // and endQte must not run in between.
    if (next != stateType) {
        animator->setSpeed(1);  // skills play their clips at speeds of their own
        if (curSpecialType == SpecialType::Ice) InitSpecialAttack();  // whatever takes it away breaks the ice
        endState(next);
    }

    auto isLow = [](PlayerStateType type) {
        return type == PlayerStateType::Down || type == PlayerStateType::DownShoot;
    };
    // Down and DownShoot share the low shape, so changing between them doesn't touch the
    // controller.
    if (isLow(next) != isLow(stateType)) duck(isLow(next));

    if (next == PlayerStateType::Move) jumpCount = 0;  // also when a jump ended elsewhere than on the ground

    // What was asked for in a state is forgotten with it.
    if (next != PlayerStateType::Jump) isNextJump = false;
    if (next != PlayerStateType::JumpAttack) willJumpAttack = false;
    // An Attack after an Attack keeps these, so a blow asked for during the last one isn't lost.
    if (next != PlayerStateType::Attack) {
        willAttack = false;
        willAttackI = 0;
        BeChangeAttackDir = false;
    }
}

void TeamRole::endState(PlayerStateType next) {
    switch (stateType) {
        case PlayerStateType::Jump:
        case PlayerStateType::JumpAttack:
            isGravity = true;
            curGravity = gravity;
            jumpMoveZ = 0;
            break;
        case PlayerStateType::Skill:
            isGravity = true;
            letGoCaught();
            break;
        case PlayerStateType::RushAttack:
            playerRushAttack->object().setActive(false);  // its push, too
            break;
        case PlayerStateType::BeBitten:
        case PlayerStateType::Stun:
        case PlayerStateType::WindAttract:
        case PlayerStateType::Bind:
            if (curSpecialType != SpecialType::None) InitSpecialAttack();
            if (std::exchange(BeBinded, false) && BindObjEffect) BindObjEffect->setActive(false);
            break;
        case PlayerStateType::Adsorption:
            SetMove(true);
            break;
        case PlayerStateType::QTE:
            // Runs for a regular end and for a death alike; endQte tells them apart by whether
            // CurQTEState had come to QTEEnd.
            endQte();
            break;
        case PlayerStateType::Plot:
            isGravity = true;  // a climb has switched it off
            break;
        case PlayerStateType::Sokoban:
            // A climb keeps the box, since animatorState needs its height to choose the clip; it
            // is let go when the climb ends.
            if (next != PlayerStateType::ClimbWall) SetRemoveSokobanBox();
            break;
        case PlayerStateType::ClimbWall:
            SetRemoveSokobanBox();
            break;
        default:
            break;
    }
}

// One that it has flung away flies on.
void TeamRole::letGoCaught() {
    // Emptied before SetAdsorption, so whatever that calls finds nothing held.
    Ref<Enemy> caught = std::exchange(catchEnemy, {});
    if (caught && (caught->curStateType == EnemyStateType::Adsorption ||
                   caught->curStateType == EnemyStateType::Controlled))
        caught->SetAdsorption(false, object(), false);
}

// Most states of the animator are called like the fighter's.
std::string TeamRole::animatorState(PlayerStateType type) const {
    switch (type) {
        case PlayerStateType::Attack:
            return fmt::format("Attack{}", CurAttack);
        case PlayerStateType::Skill:
            // CurSkill must be a valid index, as at() throws otherwise; skill 2 with isHavePre
            // gives Skill2Pre.
            return fmt::format("Skill{}{}", CurSkill, skills.at(size_t(CurSkill)).isHavePre ? "Pre" : "");
        case PlayerStateType::Jump:
            return fmt::format("JumpUp{}", jumpCount);
        case PlayerStateType::JumpAttack:
            return fmt::format("JumpAttack{}", CurJumpAttack);
        case PlayerStateType::Dead:
            return BeDeadByHp ? "Dead2" : "Dead1";
        case PlayerStateType::Hurt:
            // curHurtI counts from 0, the clips from 1.
            return fmt::format("Hurt{}", curHurtI + 1);
        case PlayerStateType::Win:
            return "Win0";
        case PlayerStateType::OpenDoor:
            if (OpenDoorI != 0) return fmt::format("Open{}", OpenDoorI);
            return isOrganPosition ? "Open0_Open" : "Open0_Close";
        case PlayerStateType::Bind:
            return "BindStart";
        case PlayerStateType::BeBitten:
            return "BittenStart";
        case PlayerStateType::WindAttract:
            return "WindIdle";
        case PlayerStateType::Sokoban:
            return "SokobanReady";
        case PlayerStateType::ClimbWall: {
            // The second entry is the limit: at ClimbHight 2 a box top of 1.5 is low and one of
            // 2.5 is high. With fewer than two entries the high climb is played.
            bool isLow = ClimbWallPropertys.size() > 1 && ClimbWallPropertys[1].ClimbHight >= boxTop();
            return isLow ? "ClimbWallLow" : "ClimbWallHigh";
        }
        case PlayerStateType::QTE:
            if (CurQTEState == QTEStateType::QTEStart) return "QTEStart";
            if (CurQTEState == QTEStateType::QTEEnd) return "QTEEnd";
            return fmt::format("QTERun{}", CurQTERun);
        case PlayerStateType::RollLoop:
            return fmt::format("RollLoop{}", rollLoopI);
        case PlayerStateType::Plot:
            return std::string(enumName(plotMoveType));
        case PlayerStateType::WaitForIdle:  // what played goes on
        case PlayerStateType::DeadIn:
        case PlayerStateType::ChangePlayer:
        case PlayerStateType::InDoor:
        case PlayerStateType::Organ:
            return "";
        default:
            // A new state without a case above needs an animator state of exactly the enumerator's
            // name.
            return std::string(enumName(type));
    }
}

// Attacks and QTEs wait for the animator, which follows a little later.
bool TeamRole::isNameWithCurStateStype() {
    // While Attack1 still plays and CurAttack is already 2 the answer is false, so the old clip
    // isn't taken for the new one. States that don't wait answer true at once.
    bool waits = stateType == PlayerStateType::Attack ||
                 (stateType == PlayerStateType::QTE && CurQTEState != QTEStateType::NONE);
    return !waits || animaInfo.is(animatorState(stateType));
}

bool TeamRole::isCanBeInterrupt() const {
    // Death counts as open to interruption here; CheckCanChageState is what holds it.
    switch (stateType) {
        case PlayerStateType::Skill:
        case PlayerStateType::RushAttack:
        case PlayerStateType::FatalSkill:
        case PlayerStateType::QTE:
        case PlayerStateType::Bind:
        case PlayerStateType::SpecialSkill:
            return false;
        default:
            return true;
    }
}
