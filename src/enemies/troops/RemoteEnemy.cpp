/*
 * Runs one cannon, by itself or in a column of up to three. It asks the manager for a place; the
 * manager sends it there with SetBorn or FormationPre, and standBelow or mount sets isReachTarget,
 * which the manager polls. The end can come from either side: breakAway tells the manager, whose
 * OverFormation comes back to each member as ReturnPool. The flags isFormation, isClimbing and
 * isIdleBottom, together with index, decide which hits, orders and strikes still go to Enemy.
 */
#include "enemies/troops/RemoteEnemy.h"

#include "enemies/troops/DefenseEnemy.h"
#include "enemies/troops/RemoteEnemyManager.h"
#include "level/LevelManger.h"

COMPONENT(RemoteEnemy, Enemy)

static constexpr float timeBetweenCalls = 5;  // seconds

// ---------------------------------------------------------------- into the fight

void RemoteEnemy::InitData() {
    SetBody(false);
    defenseEnemy = nullptr;
    formationTarget = nullptr;
    curCheckDefenseCD = 0;
    index = 0;
    isStartTeam = isRegisterSelf = isRegisterResult = isCanShow = false;
    isClimbing = isReachTarget = isFormation = isIdleBottom = false;
}

void RemoteEnemy::SpawnInit(const EnemyClass& enemyClass) {
    isStartTeam = remoteData.isStartTeam = enemyClass.isStartTeam;
    Enemy::SpawnInit(enemyClass);
    // Kept for walkOn, which gives this size back once the cannon is no longer the child of
    // another one's remoteParent.
    spawnScale = object().localScale();
    if (isStartTeam)
        RegisterToMgr();  // the column shows it at its place
    else
        SetBody(true);
}

void RemoteEnemy::SetComeAnimation() {
    if (!isStartTeam) Enemy::SetComeAnimation();
}

// Fails while three others are registered; SubUpdate then asks again after one second of game
// time. Once it has succeeded, further calls do nothing.
void RemoteEnemy::RegisterToMgr() {
    constexpr float interval = 1;  // seconds
    if (isRegisterResult) return;
    isRegisterSelf = true;
    RemoteEnemyManager::Instance().SetInit(remoteData);
    isRegisterResult = RemoteEnemyManager::Instance().Register(*this);
    nextRegisterTm = Time::game() + interval;
}

void RemoteEnemy::SubOnDisable() {
    isFormation = false;
    // It uses mInstance, since Instance() would make a new manager merely to take leave of it.
    if (RemoteEnemyManager::mInstance) RemoteEnemyManager::mInstance->UnRegister(*this);
    if (object().parent() != parentTF) object().destroy();  // it went with the one that it rode on
}

void RemoteEnemy::SubUpdate() {
    if (isCanShow && Time::game() >= showTm) ShowDown();
    if (isRegisterSelf && !isRegisterResult && Time::game() >= nextRegisterTm) RegisterToMgr();
    if (defenseEnemy) return;
    // The count starts at 0, so the first step of game time already looks for a bearer. While it
    // has one, the count stands still.
    curCheckDefenseCD -= Time::gameStep();
    if (curCheckDefenseCD < 0) callShieldBearer();
}

// ---------------------------------------------------------------- its shield bearer

void RemoteEnemy::callShieldBearer() {
    // Set before the search, so that one which finds nobody is repeated after five seconds and not
    // in each frame.
    curCheckDefenseCD = timeBetweenCalls;
    Ref<Enemy> found = LevelManger::Instance->FindEnemyWithType(EnemyType::Olverast);
    Ref<DefenseEnemy> bearer = found ? found->object().get<DefenseEnemy>() : nullptr;
    if (!bearer || bearer->curStateType == StateType::Adsorption) return;
    defenseEnemy = bearer;
    bearer->SetBeCommand(*this);
}

void RemoteEnemy::SetOverCommond() {
    defenseEnemy = nullptr;
    curCheckDefenseCD = timeBetweenCalls;
}

// ---------------------------------------------------------------- into the column

static float valueAt(const std::vector<float>& values, int place) {
    // A negative place turns into a huge size_t, so it gives 0 like a place past the end of the
    // list.
    return size_t(place) < values.size() ? values[size_t(place)] : 0;
}

// Counted from the children of its own remoteParent, not from the manager's list: mount adds one
// and walkOn takes it away.
int RemoteEnemy::riders() const {
    return remoteParent ? int(remoteParent->children().size()) : 0;
}

bool RemoteEnemy::IsCanFormation() const {
    using enum StateType;
    // MoveBottom and IdleAbove are allowed as well, so that a column of two counts as free and a
    // third can join it.
    return curHp > 0 && !IsFrozen() &&
           (curStateType == Move || curStateType == MoveBottom || curStateType == IdleAbove);
}

void RemoteEnemy::SetBorn(const vec3& position, int index) {
    this->index = index;
    // With isStartTeam cleared, placeStartTeam no longer counts it among those who wait.
    isStartTeam = isGround = false;
    landingY = position.y + valueAt(formationYs, index);
    trackX = position.x;
    object().setPosition(position + vec3(0, valueAt(spawnPosY, index), 0));
    LookTarget();
    if (index == 0) return ShowDown();
    // Without gravity it hangs at its starting height until SubUpdate finds showTm reached and
    // calls ShowDown.
    isGravity = false;
    isCanShow = true;
    showTm = Time::game() + valueAt(spawnTm, index);
}

void RemoteEnemy::ShowDown() {
    isCanShow = false;
    isGravity = true;
    SetBody(true);
    ChangeState(StateType::Down);
}

void RemoteEnemy::FormationPre(RemoteEnemy& target, int index) {
    formationTarget = target;
    this->index = index;
    // Cleared before it sets out: the manager takes the column for complete as soon as all who
    // were sent have this flag.
    isReachTarget = false;
    ChangeState(StateType::ToFormation);
}

void RemoteEnemy::standBelow() {
    isClimbing = false;
    isReachTarget = isFormation = isIdleBottom = true;
    ChangeState(StateType::IdleBottom);
}

void RemoteEnemy::mount() {
    // The column may have ended during the climb. No place has the number -1, so it goes to
    // Spread.
    if (!RemoteEnemyManager::mInstance || !RemoteEnemyManager::mInstance->remoteParent) return ReturnPool(-1);
    isGravity = isClimbing = false;
    SetRemoteParent();
    isReachTarget = isFormation = isBorned = isOnTrack = true;
    ChangeState(StateType::IdleAbove);
}

void RemoteEnemy::SetRemoteParent() {
    SetCharacterController(false);
    object().setParent(RemoteEnemyManager::mInstance->remoteParent);
}

// ---------------------------------------------------------------- out of it

void RemoteEnemy::OverToFormation() {
    // A rider stays where it is, and a lowest one that still carries somebody walks on as a
    // column. So when a third fails to come, the other two stay together.
    if (isRider()) return;
    if (riders() > 0) return ChangeState(StateType::MoveBottom);
    walkOn();
    ChangeState(StateType::Move);
}

// By itself, on the ground or on its way there.
void RemoteEnemy::walkOn() {
    if (index > 0) {  // the lowest has all that, unless somebody holds it
        object().setParent(parentTF);
        object().setLocalScale(spawnScale);
        isGravity = true;
        SetCharacterController(true);
    }
    // One that came with a column may still be hidden, waiting for its showTm.
    SetBody(true);
    isBorned = isOnTrack = true;
    isStartTeam = isCanShow = isClimbing = isReachTarget = isFormation = isIdleBottom = false;
    index = 0;
}

void RemoteEnemy::ReturnPool(int exceptI) {
    // Compared before walkOn sets index to 0. With exceptI 0, the lowest keeps its state while
    // places 1 and 2 go to Spread; with -1 all of them do.
    bool isFree = index != exceptI;
    walkOn();
    choseAnew();
    if (isFree) ChangeState(StateType::Spread);
}

void RemoteEnemy::dismiss() {
    using enum StateType;
    // With both cleared, SubUpdate doesn't register it again by itself.
    isRegisterSelf = isRegisterResult = false;
    if (isBound() || isStartTeam || isCanShow || curStateType == Down || curStateType == ToFormation)
        ReturnPool(-1);
}

// The highest leaves alone; without any other the column falls.
void RemoteEnemy::breakAway() {
    constexpr int highest = 2;
    Ref<RemoteEnemyManager> column = RemoteEnemyManager::mInstance;
    if (!isFormation || !column) return;
    // From place 0 or 1 this frees all members, this one included, so the next check returns.
    // Place 2 skips it and goes on to leave alone, and the lowest then draws its blows for a
    // column of two.
    if (index != highest) column->OverFormation(index);
    if (!isFormation) return;
    // Its own index is the exception, so that Spread doesn't replace the state that it is about to
    // enter.
    ReturnPool(index);
    if (column->bottom && column->bottom != this) column->bottom->choseAnew();
}

void RemoteEnemy::leaveState(StateType next) {
    using enum StateType;
    if (next == Dead || next == Controlled || next == Adsorption || next == Holdout) breakAway();
    if (curStateType == IdleBottom) isIdleBottom = false;
    if (curStateType == Attack) isFirstShot = false;
    // Only ClimbStart and IdleBottom continue the way to its place. Any other next state counts as
    // giving up, and the manager calls off the gathering.
    bool gaveUp = curStateType == ToFormation && next != ClimbStart && next != IdleBottom;
    if (gaveUp && RemoteEnemyManager::mInstance) RemoteEnemyManager::mInstance->OverToFormation(*this);
    Enemy::leaveState(next);
}

// ---------------------------------------------------------------- how it fights

RemoteEnemy::StateType RemoteEnemy::usualState() const {
    using enum StateType;
    if (!isFormation) return Move;
    return index > 0 ? IdleAbove : isIdleBottom ? IdleBottom : MoveBottom;
}

void RemoteEnemy::SetBack() {
    if (!isFormation) return Enemy::SetBack();
    // Only a lowest one that walks can step back. A rider, or a lowest one that waits, goes
    // through HaveToChange instead.
    if (usualState() != StateType::MoveBottom) return HaveToChange();
    backTime = backStateTime;
    ChangeState(StateType::BackBottom);
}

int RemoteEnemy::drawForHeight(size_t count) const {
    // The lists are ordered by height: entry 0 is for a lone cannon, 1 for two, 2 for three. With
    // two riders and three attacks it is min(2, 2) = 2; with only two attacks min(2, 1) = 1.
    return isFormation && index == 0 ? std::min(riders(), int(count) - 1) : 0;
}

// What runs goes on: the next one is drawn at its end.
void RemoteEnemy::choseAnew() {
    if (curStateType != StateType::Attack) ChoseNextAttack();
    if (curStateType != StateType::Skill) ChoseNextSkill();
}

// A column shoots at other platforms, too.
bool RemoteEnemy::mayStrike(float radius) const {
    if (!isFormation) return isTargetWithin(radius);
    // The distance loses its sign here, so isAhead has to rule out a target behind it.
    return target && radius > std::abs(DistanceToPlayer) && isAhead(target->object());
}

// The result tells whether the attack has begun; the manager keeps it as isFirstShot.
bool RemoteEnemy::SetAttack() {
    if (!AttackCDjudge() || !mayStrike(attackRadius)) return false;
    ChangeState(StateType::Attack);
    return true;
}

bool RemoteEnemy::SetSkill() {
    if (isIgnoreCd || !SkillCDjudge() || !mayStrike(skillRadius)) return false;
    ChangeState(StateType::Skill);
    return true;
}

// ---------------------------------------------------------------- hits

bool RemoteEnemy::GetIsCanReceive(AttackParam& hit) {
    Ref<RemoteEnemyManager> column = RemoteEnemyManager::mInstance;
    // Those who are already up are spared as long as the lowest waits for the others.
    bool isWaiting = isRider() && column && column->bottom && column->bottom->isIdleBottom;
    return !isClimbing && !isIdleBottom && !isWaiting && Enemy::GetIsCanReceive(hit);
}

void RemoteEnemy::GetDefense(AttackParam& hit) {
    isDefense = false;
    if (!isFormation) Enemy::GetDefense(hit);
}

void RemoteEnemy::SetRealHurt(AttackParam& hit) {
    constexpr float finisher = 0.3f;  // share of its hit points that one takes from a column
    bool isPercentDamage = hit.isPercentDamage;
    if (isFormation && isPercentDamage) {
        // Counted from HP, not from curHp: with HP 200 it takes 60, however much is left.
        hit.damage = HP * finisher;
        hit.isPercentDamage = false;
    }
    Enemy::SetRealHurt(hit);
    // The caller gets the flag back as it was, but the damage stays the converted one.
    hit.isPercentDamage = isPercentDamage;
    if (curHp <= 0) breakAway();
}

void RemoteEnemy::setDebuff(AttackParam& hit) {
    hasDizzied = false;
    if (!isFormation) Enemy::setDebuff(hit);
}

// Below others it flinches in its own way, but for their first shot; above them it doesn't.
bool RemoteEnemy::GetIsCanSetHurtAnimation(AttackParam& hit) {
    if (!isFormation) return Enemy::GetIsCanSetHurtAnimation(hit);
    if (index == 0 && !isIdleBottom && !isFirstShot && hit.hurtType != HurtType::None) {
        // Only the push along z is passed on, so the blow doesn't lift the column.
        AddForce({0, 0, hit.force.z});
        ChangeState(StateType::HurtBottom);
    }
    return false;
}

void RemoteEnemy::SetHurtAnimation(AttackParam& hit) {
    isGravity = true;
    Enemy::SetHurtAnimation(hit);
}

// ---------------------------------------------------------------- what others impose on it

// Its bearer's shield keeps suction off.
bool RemoteEnemy::GetIsCanBeAdsorption() {
    if (isFormation || isClimbing) return false;
    if (Ref<Object> shield = defenseEnemy ? defenseEnemy->defenseObj : nullptr) {
        // Negative means behind the shield. With the shield at z 10 looking along +z, a cannon at
        // 8 gives (8 - 10) * 1 = -2 and is covered; one at 12 gives 2, and Enemy decides.
        float ahead = (object().position().z - shield->position().z) * shield->forward().z;
        if (ahead < 0) return false;
    }
    return Enemy::GetIsCanBeAdsorption();
}

bool RemoteEnemy::GetIsCanBeGrab() {
    return !isRider() && !isClimbing && !isIdleBottom && Enemy::GetIsCanBeGrab();
}

void RemoteEnemy::SetProvokeWhenDead(bool isDead) {
    // Stored even for a rider, who does nothing else about it, so that it is right when the rider
    // gets free.
    isPlayerDead = isDead;
    if (isRider()) return;
    if (!isDead) {
        moveMode = IsLookRight() ? MoveMode::Right : MoveMode::Left;
        tellAnimator("Forward", 1);
    } else if (!isClimbing && !isIdleBottom && curStateType != StateType::Provoke && isListening()) {
        ChangeState(StateType::Provoke);
    }
}

void RemoteEnemy::SetAwayWhenBite(bool isBite) {
    isPlayerBite = isBite;
    if (isRider()) return;
    if (!isBite) {
        moveMode = IsLookRight() ? MoveMode::Right : MoveMode::Left;
        tellAnimator("Forward", 1);
    }
    // One that climbs or waits keeps just the flag, which checkPlaces reads before the first shot.
    if (!isClimbing && !isIdleBottom) Enemy::SetAwayWhenBite(isBite);
}

void RemoteEnemy::SetEnemyFear() {
    if (!isBound()) Enemy::SetEnemyFear();
}

void RemoteEnemy::SetEnemyProvocative() {
    if (!isBound()) Enemy::SetEnemyProvocative();
}
