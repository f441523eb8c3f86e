/*
 * Decides how two flyers fight on the ground and in the air, with isGravity choosing the attack,
 * the skill and the state they go back to. Damage reaches countDamage through GetIsCanShowHurt;
 * enough of it raises isCanSetFly, and begin clears both for the new flight. Voltrassa counts in
 * the air too, so hits can bring it down, and UpdateSub ends a flight whose time is up.
 * SkravikBoss counts on the ground only.
 */
#include "enemies/bosses/Voltrassa.h"

#include "combat/Player.h"
#include "engine/physics/Physics.h"

COMPONENT(Voltrassa, Boss)
COMPONENT(SkravikBoss, Enemy)

// The blow of a flight. All before it belong to the ground.
static constexpr int airAttack = 2;

// With three attacks, last is 2: the ground draws 0 or 1, and flight gives 2. A lone attack serves
// both, and with none flight gives -1.
static int drawAttackOf(const Enemy& flyer) {
    int last = int(flyer.attacks.size()) - 1;
    return flyer.isGravity ? Random::range(0, std::max(last, 1)) : std::min(airAttack, last);
}

static bool isHeroInQte() {
    return Player::Instance && Player::Instance->stateType == PlayerStateType::QTE;
}

// ---------------------------------------------------------------- Voltrassa

int Voltrassa::drawAttack() const {
    return drawAttackOf(*this);
}

// With five skills the ground draws 0 or 1, and flight 2 to 4. With two or fewer, flight takes the
// last, or -1 if there is none.
int Voltrassa::drawSkill() const {
    constexpr int onGround = 2;  // so many
    int count = int(skills.size());
    if (isGravity) return Random::range(0, std::min(onGround, count));
    return count > onGround ? Random::range(onGround, count) : count - 1;
}

void Voltrassa::SubInit() {
    static_cast<TakeOff&>(*this) = {};
    lookOut(false);  // its last life may have ended in flight
}

void Voltrassa::begin() {
    TakeOff::begin();
    endFlyTime = Time::game() + flyTime;
}

void Voltrassa::UpdateSub() {
    keepBelowCeiling(*this);
    // Time ends a flight only from the Fly state, so it doesn't cut off an attack or skill in the
    // air. The hero's QTE holds it off as well.
    if (!isGravity && curStateType == StateType::Fly && Time::game() >= endFlyTime && !isHeroInQte())
        ChangeState(StateType::FlyDown);
}

// The figure shows its front to the side: it keeps to the picture while the body turns.
void Voltrassa::lookOut(bool isOut) {
    if (animator) animator->object().setLocalRotation(fromAngles({0, isOut ? -90.f : 0, 0}));
    if (isOut)
        Rotate(vec3(1, 0, 0));
    else
        LookTarget();
}

void Voltrassa::IsColliderWall() {
    if (curStateType != StateType::Fly) return Boss::IsColliderWall();
    // Without this, a wall from an earlier check would stay and keep the loop from taking a new
    // one. If both sides have a wall, the one toward +z wins.
    colliderTF = nullptr;
    for (float side : {1.f, -1.f})
        if (RayHit wall = findWall({0, 0, side}, characterControllerRadius + 0.2f); wall && !colliderTF)
            colliderTF = wall.object();
    isCollideWall = bool(colliderTF);
}

void Voltrassa::SetBack() {
    if (isGravity)
        Boss::SetBack();
    else
        ChangeState(StateType::Fly);
}

bool Voltrassa::isBusy() const {
    return Boss::isBusy() || curStateType == StateType::DownDizziness;
}

void Voltrassa::GetDefense(AttackParam& hit) {
    isDefense = false;
    if (curStateType != StateType::DownDizziness) Boss::GetDefense(hit);
}

// A stun would cut short the longer daze after a fall.
void Voltrassa::setDebuff(AttackParam& hit) {
    hasDizzied = false;
    bool isDazed = curStateType == StateType::HurtDown || curStateType == StateType::DownDizziness;
    if (!isDazed || hit.attackbuff != AttackBuff::Dizziness) Boss::setDebuff(hit);
}

// Each fifth of its hit points takes it into the air, or out of it. In the QTE none counts.
bool Voltrassa::GetIsCanShowHurt(AttackParam& hit) {
    if (isInQte() || isHeroInQte()) return Boss::GetIsCanShowHurt(hit);
    // With HP at 1000 the flag rises at 200. On the ground it stays up for the take-off; in the
    // air it is used up here, and HurtDown replaces the usual hurt.
    countDamage(hurtNum, HP);
    if (!isCanSetFly || isGravity) return true;
    isCanSetFly = false;
    ChangeState(StateType::HurtDown);
    return false;
}

void Voltrassa::GetHurtAnimation(AttackParam& hit) {
    Boss::GetHurtAnimation(hit);
    if (CurHurtType == HurtType::None) return;
    if (!isGravity)
        CurHurtType = HurtType::InFlyHurt;
    else if (CurHurtType == HurtType::RotHurt)
        CurHurtType = HurtType::FlyHurt;
}

bool Voltrassa::GetIsCanBeAdsorption() {
    return isGravity && !(curStateType == StateType::DownDizziness) && Boss::GetIsCanBeAdsorption();
}

bool Voltrassa::GetIsCanBeGrab() {
    return GetIsCanBeAdsorption() && !IsFrozen() && isOnTrack;
}

// Who dies in the air falls.
void Voltrassa::leaveState(StateType next) {
    // This reads isGravity before death sets it below; the other way round, a dive cut short by
    // death would go unmarked.
    if (!isGravity && curStateType == StateType::Attack) isAfterDive = true;
    if (next == StateType::Dead) isGravity = true;
    Boss::leaveState(next);
}

// ---------------------------------------------------------------- SkravikBoss

int SkravikBoss::drawAttack() const {
    return drawAttackOf(*this);
}

int SkravikBoss::drawSkill() const {
    return isGravity ? 0 : std::min(1, int(skills.size()) - 1);
}

void SkravikBoss::begin() {
    TakeOff::begin();
    flown = 0;
}

void SkravikBoss::SetBack() {
    if (isGravity)
        Enemy::SetBack();
    else
        ChangeState(StateType::Fly);
}

bool SkravikBoss::GetIsCanShowHurt(AttackParam&) {
    // Hits in flight are left out, so they can't raise isCanSetFly.
    if (isGravity) countDamage(hurtNum, HP);
    return true;
}

bool SkravikBoss::GetIsCanBeAdsorption() {
    return isHoldable() && curStateType != StateType::Attack && curStateType != StateType::Skill;
}

void SkravikBoss::leaveState(StateType next) {
    if (!isGravity && curStateType == StateType::FlyAttack) isAfterDive = true;
    if (next == StateType::Dead) isGravity = true;
    Enemy::leaveState(next);
}
