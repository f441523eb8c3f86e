// What a hit does to heroes and pets.
#include "battle_ui/Miss.h"
#include "combat/TeamRole.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"
#include "pets/PetShield.h"

// Takes a hit through its stages in a fixed order: whether it can land, the dodge, the damage,
// death, the debuff, the grab, and last the reaction with its push. Each stage may end the method,
// so a later one can rely on those before it. takeDamage only changes the shield and curHp;
// dieWithoutHp decides about death, and reliveAlone brings the fighter back for a while beyond
// harm.
void TeamRole::ReceiveAttack(AttackParam hit, SpecialAttackPtr specialAttack) {
    if (!CheckCanReceiveAttack()) return;

    // Nobody dodges a grab.
    bool grabs = specialAttack && specialAttack->type != SpecialType::None;
    if (!hit.isSure && BeDodgeAttack() && !grabs) {
        showMiss();
        return;
    }

    // Damage
    hit.damage = GetPropryTypeDamage(hit, roleProptyType);
    // A percentage is taken of the full HP, not of what is left: 10 percent of 300 costs 30, even
    // with 50 left.
    float loss = hit.isPercentDamage ? hit.percentDamage / 100 * HP : hit.damage;
    // One who is being carried to the mouth, or is kept alive, goes through the rest of the hit
    // all the same.
    takeDamage(loss, curSpecialType != SpecialType::BindStart && !isKeptAlive());
    // For this long, countRoll still lets a started roll answer the blow.
    hurtTime = rollTimes().hurt;
    hitLanded(loss);
    if (curHp <= 0) {
        dieWithoutHp();
        return;
    }

    // What it leaves behind
    if (stateType == PlayerStateType::Controlled) return;
    // Comes before the check below, so that one who is held can still catch fire.
    if (hit.attackbuff != AttackBuff::None && hit.buffLevel != 0) setDebuff(hit.buffLevel, hit.attackbuff);
    if (!CheckStateCanBeChange(hit, specialAttack)) return;
    if (curSpecialType != SpecialType::None && curSpecialType != SpecialType::BindStart)
        RemoveSpecialAttack();  // a bind that ends by itself is no grab
    // Partners are not grabbed, but the mouth that they were carried to closes around them, too. Pets never
    // are.
    if (grabs && !isPet() &&
        (!LevelManger::Instance->CurIsUsePet || curSpecialType == SpecialType::BindStart)) {
        SetSpecialAttack(specialAttack);
        return;
    }

    // Reaction and push
    if (hit.hurtType == HurtType::None) return;
    // Set before CheckCanBeHurt, which compares this new kind with the reaction that plays.
    curHurtI = int(hit.hurtType);
    if (!CheckCanBeHurt()) return;
    playHurt();
    const LevelInfor* level = LevelManger::Instance->playedLevel();
    AddForce(level && level->IsRacingMode ? vec3(0) : hit.force);
}

bool TeamRole::CheckCanReceiveAttack() const {
    switch (stateType) {
        case PlayerStateType::ComeIn:
        case PlayerStateType::FatalSkill:
        case PlayerStateType::Dead:
        case PlayerStateType::WillDead:
        case PlayerStateType::Relive:
        case PlayerStateType::WakeUp:
        case PlayerStateType::Win:
        case PlayerStateType::BackJump:
        case PlayerStateType::QTE:
        case PlayerStateType::ClimbWall:
        case PlayerStateType::Adsorption:
            return false;
        default:
            break;
    }
    // One who is just let go can't be hit until these animations are over.
    bool isLetGo = animaInfo.is("BindDrop") || animaInfo.is("BindOver") || animaInfo.is("BindDivorce");
    return curHp > 0 && !isLetGo && !isRollDrog && !isInvincible &&
           !GameManager::isLevelOver();  // nobody loses a level that is won
}

// Beginners, and heroes on trial, lose nothing more from a hit once they are weak.
bool TeamRole::isKeptAlive() const {
    const DataManager& data = *DataManager::Instance;
    constexpr int firstLevels = 1;
    constexpr float beginnersShare = 0.7f, trialShare = 0.2f;
    // Judged before the loss: with 100 HP in all and 71 left, a beginner still takes a full hit of
    // 30, and only then, at 41, is he spared.
    return (data.savePassChapterI <= firstLevels && curHp <= beginnersShare * HP) ||
           (data.isGameRoleTry && !isPet() && curHp <= trialShare * HP);
}

// Stops at the numbers: whoever brings curHp to zero through it has to see to the death.
void TeamRole::takeDamage(float loss, bool mayHurt) {
    if (!petShield) {
        if (mayHurt) curHp -= loss;
        return;
    }
    petShield->curLife -= loss;
    if (petShield->curLife > 0) return;
    // curLife is zero or less here, so adding it passes on the rest: a shield with 10 left and a
    // hit of 25 give -15.
    if (curSpecialType != SpecialType::BindStart) curHp += petShield->curLife;
    // Emptied in the same step, so the next hit finds no shield and reaches the fighter.
    std::exchange(petShield, {})->object().setActive(false);
}

// The grab on it may allow no other change.
bool TeamRole::CheckStateCanBeChange(const AttackParam& hit, const SpecialAttackPtr& specialAttack) const {
    switch (curSpecialType) {
        case SpecialType::BeBitten:
        case SpecialType::Ice:
        case SpecialType::Bind:
            return false;
        case SpecialType::Stun:
            // Only a strong hit ends a stun: it needs a striker, and at least the damage that he
            // does with FlyRollHurtForce.
            return hit.curRole && hit.damage >= hit.curRole->GetDamage(FlyRollHurtForce, 0, false);
        case SpecialType::Attract:
            // The wind lets him react on the way, but no longer once he hangs in its middle.
            return stateType != PlayerStateType::WindAttract || !animaInfo.is("WindMiddle");
        case SpecialType::BindStart:
            return specialAttack && specialAttack->type == SpecialType::Bind;
        default:
            return true;
    }
}

// A reaction doesn't start over while it plays.
bool TeamRole::CheckCanBeHurt() const {
    if (petShield || stateType == PlayerStateType::RushAttack) return false;
    if (stateType != PlayerStateType::Hurt) return true;
    // curHurtI is the new hit's kind. A normal one never breaks into a running reaction, while the
    // others do unless their own animation plays.
    switch (HurtType(curHurtI)) {
        case HurtType::NormalHurt:
            return false;
        case HurtType::FlyHurt:
            return !animaInfo.is("Hurt2");
        case HurtType::RotHurt:
            return !animaInfo.is("Hurt3");
        default:
            return true;
    }
}

// ================================================================ death

// Bites and binds end their own deaths.
void TeamRole::dieWithoutHp() {
    bool dying = stateType == PlayerStateType::Dead || stateType == PlayerStateType::WillDead;
    bool held = curSpecialType == SpecialType::BeBitten || curSpecialType == SpecialType::Bind;
    // Without the test for dying, each further call would start the death again.
    if (curHp <= 0 && !dying && !held) SetDead();
}

void TeamRole::SetDead() {
    LevelManger::Instance->SetStopAnimator(false);
    // Back to the lane on which he was caught, before the death plays.
    if (curSpecialType == SpecialType::Bind) Tool::SetPositionX(object(), SpecialTypeOriPos.x);
    BeDeadByHp = true;
    SetAnimation(PlayerStateType::Dead);
    SkillReduction();
}

void TeamRole::reliveAlone(bool isRelive) {
    constexpr float safeTime = 5;
    SetAnimation(PlayerStateType::Relive);
    SetInit(isRelive);
    // SetHideBuff erases one entry each time, which ends the loop, and gives back its effect,
    // which a plain clear would leave behind. It takes the key by value, as the entry holding it
    // goes.
    while (!CurPlayerDeBuff.empty())
        SetHideBuff(CurPlayerDeBuff.begin()->first);
    // Both fields belong together: without a time, countInvincibility would end it on its next
    // call.
    isInvincible = true;
    wuDiTime = safeTime;
    ++LevelManger::Instance->curReviveNum;
}

void TeamRole::countInvincibility() {
    if (!isInvincible) return;
    wuDiTime = std::max(wuDiTime - Time::gameStep(), 0.f);
    isInvincible = wuDiTime > 0;
}

// ================================================================ words and numbers

void TeamRole::showMiss() const {
    Ref<Object> label = CombatWidget::take(DataManager::Instance->TipsPrefab);
    if (!label) return;
    if (isRollDrog)
        label->get<Miss>()->SetInit(true);
    else
        label->get<Miss>()->SetInit();
}
