/*
 * Runs a ring of flyers as a state machine that frame() steps, moving the middle over the hero and
 * turning a child frame that carries the flyers at their places. Flyers sign on and off, and their
 * number decides whether the ring forms, rearranges or dissolves. Places are kept in the turning
 * frame and share their index with the list of flyers, so they are worked out anew when the ring
 * changes. Orders to fly somewhere use world points, which hold only while middle and frame stand
 * still.
 */
#include "enemies/troops/FlyEnemyManager.h"

#include "combat/Player.h"
#include "level/LevelManger.h"

COMPONENT(FlyEnemyManager, Component)

Ref<FlyEnemyManager> FlyEnemyManager::mInstance;

static constexpr size_t leastFlyers = 3, mostFlyers = 4;  // flyers of a ring

FlyEnemyManager& FlyEnemyManager::Instance() {
    if (!mInstance) {
        Object& middle = World::create("FlyEnemyManager");
        mInstance = middle.add<FlyEnemyManager>();
        // The turning frame is a child of the middle: moving the middle carries the ring along,
        // and turning the child leaves the middle's own rotation alone.
        mInstance->rotateTF = World::create("Rotate", middle);
    }
    return *mInstance;
}

static const Object& hero() {
    return Player::Instance->object();
}

// ---------------------------------------------------------------- who belongs to it

void FlyEnemyManager::SetInit(const ManagerData& data) {
    // The flag is set and its old value tested in one step, so the counts of a later flyer are
    // ignored.
    if (std::exchange(isSet, true)) return;
    managerData = data;
    curRSpeed = data.rSpeedAround;
    object().setPosition(GetMyTFPosition());
}

// A flyer already listed changes nothing, not even the waiting time. The fourth one settles the
// matter at once; three have to wait for formFirst.
void FlyEnemyManager::Register(FlyEnemy& flyEnemy) {
    constexpr float patience = 0.5f;  // seconds
    if (std::ranges::find(flyEnemys, &flyEnemy) != flyEnemys.end()) return;
    if (flyEnemys.size() == mostFlyers)
        return flyEnemy.OverFormation();  // else it would wait unseen for a place
    // Each newcomer starts the half second again, so a ring of three forms only after nobody has
    // joined for that long.
    bornTm = Time::game() + patience;
    flyEnemys.push_back(flyEnemy);
    if (flyEnemys.size() < mostFlyers) return;
    if (flyEnemy.managerData.isStartTeam)
        SetBornPos();
    else if (isFirstSet)
        isChangeFormation = true;
    else
        waitFor(0.1f);
    isFirstSet = true;
}

void FlyEnemyManager::UnRegister(FlyEnemy& flyEnemy) {
    auto found = std::ranges::find(flyEnemys, &flyEnemy);
    if (found == flyEnemys.end()) return;
    if (flyEnemys.size() == mostFlyers) {
        // The index must be taken before the erase, after which the later flyers move up by one.
        // It matters only when four become three; with fewer, the ring dissolves.
        deadIndex = int(found - flyEnemys.begin());
        isChangeFormation = true;
    }
    flyEnemys.erase(found);
    if (flyEnemys.size() < leastFlyers) dissolve();
}

// Whoever comes from now on founds another ring.
void FlyEnemyManager::dissolve() {
    isOver = true;
    // A newer ring may already stand here, and must not be forgotten with the old one.
    if (mInstance == this) mInstance = nullptr;
    // The list is emptied before the flyers are told, so one that signs off in answer finds
    // nothing to erase and cannot disturb this loop.
    for (const Ref<FlyEnemy>& member : std::exchange(flyEnemys, {}))
        if (member) member->OverFormation();
}

void FlyEnemyManager::ReFormation(FlyEnemy& flyEnemy) {
    flyEnemy.SetCharacterController(false);
    flyEnemy.object().setParent(rotateTF);
    // Read after the change of parent, because the height to clear is the one within the turning
    // frame. x and z stay as they were.
    vec3 place = flyEnemy.object().localPosition();
    flyEnemy.object().setLocalPosition({place.x, 0, place.z});
    flyEnemy.isFormation = true;
    flyEnemy.isWantToJoin = false;
}

// ---------------------------------------------------------------- their places

// Above the hero, and so far from the doors that the ring stays inside the room.
vec3 FlyEnemyManager::GetMyTFPosition() const {
    // With a radius of 5 the margin is 8. Between doors at z 0 and 40, a hero at 3 gives a middle
    // at 8, and one at 36 gives 32. This takes the first door to be the one with the smaller z.
    // Without two doors, the point above the hero is used as it is.
    vec3 point = hero().position() + vec3(0, managerData.formationMaxH, 0);
    const auto& doors = LevelManger::Instance->doorTFs;
    if (doors.size() != 2 || !doors[0] || !doors[1]) return point;
    float margin = managerData.formationMaxR + 3;
    float first = doors[0]->position().z, second = doors[1]->position().z;
    if (std::abs(point.z - first) < std::abs(second - point.z))
        point.z = std::max(point.z, first + margin);
    else
        point.z = std::min(point.z, second - margin);
    return point;
}

// 0 degrees lies at +z and 90 degrees at -x.
static vec3 ringPoint(float degrees, float R) {
    float angle = glm::radians(degrees);
    return {-R * std::sin(angle), 0, R * std::cos(angle)};
}

// Three flyers get 0, 120 and 240 degrees, four get 0, 90, 180 and 270. With fewer than three the
// list stays empty, so loops over the places do nothing.
void FlyEnemyManager::GetBornPos(float R) {
    localPos.clear();
    for (size_t i = 0; i < flyEnemys.size() && flyEnemys.size() >= leastFlyers; ++i)
        localPos.push_back(ringPoint(360.f * float(i) / float(flyEnemys.size()), R));
}

// When one of four has gone, the one opposite stays, and the other two move up toward the gap.
void FlyEnemyManager::GetChangeBornPos() {
    // The gap is used up here even if a new fourth flyer has filled the ring again; then the even
    // places stand. Example for gap 1, at 90 degrees: the flyers from 0, 180 and 270 get 390 (that
    // is 30), 150 and 270, which are 120 apart.
    int gap = std::exchange(deadIndex, -1);
    GetBornPos(managerData.formationMaxR);
    if (flyEnemys.size() != leastFlyers || gap < 0) return;
    for (int i = 0; i < int(leastFlyers); ++i) {
        int before = i < gap ? i : i + 1;  // its number among the four
        int behindGap = (before - gap + int(mostFlyers)) % int(mostFlyers);
        localPos[size_t(i)] =
            ringPoint(90.f * float(gap) + 60 + 120.f * float(behindGap - 1), managerData.formationMaxR);
    }
}

void FlyEnemyManager::SetBornPos() {
    // A move or watch left from before is switched off first, so that the ring starts circling at
    // rest.
    SetEnemyMove(false, 0);
    SetCheckAttack(false);
    GetBornPos(managerData.formationMaxR);
    for (size_t i = 0; i < flyEnemys.size(); ++i) {
        if (!flyEnemys[i]->isFormation) continue;
        flyEnemys[i]->SetBorn(pointOf(i));
        flyEnemys[i]->object().setParent(rotateTF);
    }
    SetStateType(StateType::AroundRotate);
}

void FlyEnemyManager::FormationPre(float R) {
    GetBornPos(R);
    for (size_t i = 0; i < localPos.size(); ++i)
        flyEnemys[i]->FormationPre(pointOf(i));
}

// Flyers at their places shift within the ring at double speed; the others are called in from
// outside. Closing a gap takes 30 degrees, about 2.6 units at radius 5, which at speed 6 is under
// half a second.
void FlyEnemyManager::ChangeFormation() {
    GetChangeBornPos();
    for (size_t i = 0; i < localPos.size(); ++i)
        if (flyEnemys[i]->isAtItsPlace())
            flyEnemys[i]->ChangeFormation(pointOf(i), managerData.formationMoveSpeed * 2);
        else
            flyEnemys[i]->FormationPre(pointOf(i));
}

// ---------------------------------------------------------------- what it does

void FlyEnemyManager::frame() {
    if (isOver) return object().destroy();
    // hero() follows Player::Instance unchecked, so this test has to come before the states.
    // Deadlines in game time are not moved on by the pause, while moveToAttackTm stands still.
    if (isPlayerDead || !Player::Instance || Time::gameStep() == 0) return;
    CheckStateType();
    formFirst();
}

// Who came for a ring waits for it out of sight.
static bool isUnseen(const Ref<FlyEnemy>& member) {
    return member->isFormation;
}

void FlyEnemyManager::formFirst() {
    constexpr float patience = 3;  // seconds for those who should come, but never do
    if (isFirstSet || Time::game() < bornTm) return;
    if (flyEnemys.size() >= leastFlyers) {
        // The loop below runs over a copy, because a flyer that is released may sign off and
        // change the list.
        isFirstSet = true;
        if (managerData.isStartTeam) return SetBornPos();
        // They fight like the others until they gather.
        for (const Ref<FlyEnemy>& member : std::vector(flyEnemys))
            if (isUnseen(member)) member->OverFormation();
        waitFor(0.1f);
    } else if (Time::game() > bornTm + patience && std::ranges::any_of(flyEnemys, isUnseen)) {
        dissolve();
    }
}

// Holds what must happen on entering a state. Code that writes curStateType directly skips it,
// which suits only states without such a step.
void FlyEnemyManager::SetStateType(StateType state) {
    curStateType = state;
    if (state == StateType::Attack) isAttackOnce = false;
    if (state == StateType::AttackPre) SetCheckAttack(true);
    if (state == StateType::AroundRotate) attackTm = Time::game() + managerData.attackCD;
}

void FlyEnemyManager::CheckStateType() {
    using enum StateType;
    const ManagerData& data = managerData;
    // This relies on the order of the enum: a state in which the ring is closed has to stand
    // before Wait. If no flyer is at its place any more, the ring breaks off and gathers later.
    bool isRing = curStateType != None && curStateType < Wait;
    if (isRing && isEmptyRing()) return OverFormation();
    switch (curStateType) {
        case None:
            return;
        case AroundRotate:
            return circle();

        // An attack: in, down, past the hero, out, up.
        case MoveToCenter:
            turn();
            if (!isMoveOver()) return;
            SetEnemyMove(false, data.formationMoveSpeed);
            curStateType = MoveDown;
            return;
        case MoveDown:
            turn();
            if (easeTo(data.formationMinH)) SetStateType(AttackPre);
            return;
        case AttackPre: {
            constexpr float near = 2;
            // Easing never quite arrives, so the last 2 degrees a second are skipped. From 60
            // toward 5, a step of 0.02 s takes off 0.55. Nothing in this case ends the state; it
            // lasts until Attack is set or the ring is empty.
            bool isSlow = std::abs(curRSpeed - data.rSpeedMin) < near;
            curRSpeed = isSlow ? data.rSpeedMin
                               : lerp(curRSpeed, data.rSpeedMin, Time::gameStep() * data.speedReduce);
            return turn();
        }
        case Attack:
            // The order to strike goes out in the first frame. From the next one on, the ring
            // waits as long as a member is still in its skill.
            if (!std::exchange(isAttackOnce, true)) {
                for (const Ref<FlyEnemy>& member : flyEnemys)
                    if (member->IsCanAttack()) member->FormationAttack();
            } else if (std::ranges::none_of(flyEnemys, [](auto& member) {
                           return member->isFormation && member->curStateType == EnemyStateType::Skill;
                       })) {
                SetMoveAway();  // whoever struck was frozen or killed
            }
            return;
        case MoveAway:
            if (!isMoveOver()) return;
            SetEnemyMove(false, -data.formationMoveSpeed);
            curRSpeed = data.rSpeedAround;
            // After an attack the ring is low and has to rise; after gathering it is already at
            // its height. The exchange clears the mark for the next time.
            return SetStateType(std::exchange(isToRotate, false) ? AroundRotate : MoveUp);
        case MoveUp:
            turn();
            if (easeTo(data.formationMaxH)) SetStateType(AroundRotate);
            return;

        // They gather.
        case Wait:
            return gather();
        case CheckInPlace:
            return checkPlaces();
        case ChangeFormation:
            if (Time::game() < checkChangeOkTm) return;
            // The this-> is needed, since using enum makes the bare name mean the state here.
            if (GetIsChangeOk() && this->CheckInPlace()) {
                isChangeFormation = false;
                return SetStateType(AroundRotate);
            }
            checkInPlaceCD = Time::game() + 0.5;
            checkInPlaceTm = Time::game() + 5;
            curStateType = CheckInPlace;
            return;
        case MoveToFlyEnemy:
            return fetchStraggler();
    }
}

void FlyEnemyManager::circle() {
    constexpr float level = 0.3f;
    float heroZ = hero().position().z;
    // The two are equal only if no door has pushed the middle aside, so the ring rearranges only
    // where it has room around the hero. The exact comparison works because z is otherwise passed
    // on unchanged.
    if (isChangeFormation && GetMyTFPosition().z == heroZ) {
        ChangeFormation();
        checkChangeOkTm = Time::game() + 1;
        curStateType = StateType::ChangeFormation;
        return;
    }
    turn();
    // follow comes first in the condition, so the middle keeps after the hero while the attack is
    // not yet due.
    if (!follow(heroZ, level) || Time::game() < attackTm) return;
    curRSpeed = managerData.rSpeedMax;
    moveToAttackTm = managerData.formationMoveTm;
    SetEnemyMove(true, managerData.formationMoveSpeed);
    curStateType = StateType::MoveToCenter;
}

// Only the first who has struck sends it away: twice, and it would be out of reach.
void FlyEnemyManager::SetMoveAway() {
    if (curStateType == StateType::Attack) widen(false);
}

void FlyEnemyManager::widen(bool isToRotate) {
    this->isToRotate = isToRotate;
    moveToAttackTm = managerData.formationMoveTm;
    SetEnemyMove(true, -managerData.formationMoveSpeed);
    curStateType = StateType::MoveAway;
}

void FlyEnemyManager::OverFormation() {
    // One that waits already keeps its deadline; repeated calls would otherwise put it off again
    // and again.
    if (curStateType != StateType::Wait) waitFor(managerData.formationCD);
}

void FlyEnemyManager::waitFor(float seconds) {
    curStateType = StateType::Wait;
    formationTm = Time::game() + seconds;
}

void FlyEnemyManager::gather() {
    // They meet at radius 2, and widen then moves them out at 3 units a second for 1 second, which
    // gives the full radius of 5.
    constexpr float nearRadius = 2;
    if (Time::game() < formationTm) return;
    if (!CheckIsCanFormation()) return waitFor(0.5f);
    checkInPlaceCD = Time::game() + 0.5;
    checkInPlaceTm = Time::game() + 5;
    // Middle and frame are set before FormationPre, which turns the places into world points by
    // them.
    object().setPosition(GetMyTFPosition());
    rotateTF->setLocalRotation({1, 0, 0, 0});
    curStateType = StateType::CheckInPlace;
    FormationPre(nearRadius);
}

void FlyEnemyManager::checkPlaces() {
    constexpr float wide = 3;
    if (Time::game() > checkInPlaceTm) {
        targetEnemy = GetTargetEnemy();
        curStateType = StateType::MoveToFlyEnemy;
        return;
    }
    if (Time::game() < checkInPlaceCD) return;
    checkInPlaceCD = Time::game() + 0.1;
    // This looks only at flyers that have a place. A fourth who came later has none yet, so the
    // next test keeps isChangeFormation set for him.
    if (!CheckInPlace()) return;
    if (std::ranges::all_of(flyEnemys, [](auto& member) { return member->isFormation; }))
        isChangeFormation = false;
    // Tells the two ways here apart: after a change the flyers are at radius 5 and can circle,
    // after gathering at 2 and must widen first.
    if (glm::length(flyEnemys[0]->object().position() - object().position()) > wide)
        SetStateType(StateType::AroundRotate);
    else
        widen(true);
}

void FlyEnemyManager::fetchStraggler() {
    // A straggler that is gone or dead counts as reached, or the ring would hang here. A living
    // one is near within 8 units along z.
    bool isNear = !targetEnemy || targetEnemy->curHp <= 0 ||
                  follow(targetEnemy->object().position().z, managerData.formationMaxR + 3);
    if (!isNear) return;
    checkInPlaceCD = Time::game() + 0.5;
    checkInPlaceTm = Time::game() + 3;
    // The middle may have moved, so the old world points are stale. Those at their places were
    // carried along and need nothing.
    for (size_t i = 0; i < std::min(localPos.size(), flyEnemys.size()); ++i) {
        FlyEnemy& member = *flyEnemys[i];
        if (member.isFormation) continue;
        if (member.isWantToJoin)
            member.ResetTarget(pointOf(i));
        else
            member.FormationPre(pointOf(i));
    }
    curStateType = StateType::CheckInPlace;
}

// ---------------------------------------------------------------- steps of that

void FlyEnemyManager::turn() {
    rotateTF->setLocalRotation(fromAngles({0, curRSpeed * Time::gameStep(), 0}) * rotateTF->localRotation());
}

// Moves along z only and stops short by the given distance. At speed 5, a step of 0.02 s covers
// 0.1 units.
bool FlyEnemyManager::follow(float z, float near) {
    vec3 place = object().position();
    float way = z - place.z;
    if (std::abs(way) < near) return true;
    object().setPosition(place + vec3(0, 0, std::copysign(managerData.moveSpeed * Time::gameStep(), way)));
    return false;
}

// Each step covers a share of what is left, a tenth at speed 5 and 0.02 s, so half a unit takes
// about 31 steps. The last 0.02 is jumped, as easing alone would not end.
bool FlyEnemyManager::easeTo(float height) {
    constexpr float near = 0.02f;
    vec3 place = object().position();
    float goal = hero().position().y + height;
    place.y = lerp(place.y, goal, managerData.moveSpeed * Time::gameStep());
    bool isThere = std::abs(goal - place.y) <= near;
    if (isThere) place.y = goal;
    object().setPosition(place);
    return isThere;
}

// It counts the time down itself, so it may be asked only once a frame.
bool FlyEnemyManager::isMoveOver() {
    moveToAttackTm -= Time::gameStep();
    return moveToAttackTm < 0;
}

// Flyers that are out of their place, such as one that has fallen, get no order.
void FlyEnemyManager::SetEnemyMove(bool isMove, float speed) {
    for (const Ref<FlyEnemy>& member : flyEnemys)
        if (member->isAtItsPlace()) member->SetFormationMove(isMove, speed);
}

void FlyEnemyManager::SetCheckAttack(bool isCheck) {
    for (const Ref<FlyEnemy>& member : flyEnemys)
        if (member->isAtItsPlace()) member->SetAttackPre(isCheck);
}

// ---------------------------------------------------------------- how they are

bool FlyEnemyManager::CheckIsCanFormation() const {
    // A single flyer that walks or is busy holds up the whole ring; gather asks again after half a
    // second.
    return std::ranges::all_of(flyEnemys, [](auto& member) { return member->IsCanFormation(); });
}

bool FlyEnemyManager::CheckInPlace() const {
    // The shorter length counts, because a flyer may have joined or left since the places were
    // worked out.
    size_t places = std::min(localPos.size(), flyEnemys.size());
    return std::all_of(flyEnemys.begin(), flyEnemys.begin() + long(places),
                       [](auto& member) { return member->curStateType == EnemyStateType::Formation; });
}

bool FlyEnemyManager::GetIsChangeOk() const {
    return std::ranges::none_of(flyEnemys, [](auto& member) { return member->isToPoint; });
}

bool FlyEnemyManager::isEmptyRing() const {
    return std::ranges::none_of(flyEnemys, [](auto& member) { return member->isAtItsPlace(); });
}

Ref<FlyEnemy> FlyEnemyManager::GetTargetEnemy() const {
    Ref<FlyEnemy> nearest;
    float least = std::numeric_limits<float>::max();
    for (const Ref<FlyEnemy>& member : flyEnemys) {
        float away = glm::length(member->object().position() - object().position());
        // Flyers in the ring are passed over. If there is no other, the result is null, which
        // fetchStraggler takes as reached.
        if (!member->isFormation && away < least) nearest = member, least = away;
    }
    return nearest;
}
