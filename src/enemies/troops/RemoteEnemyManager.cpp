/*
 * Gathers registered cannons into one column, watches it and breaks it up. SetBornPos drops those
 * who came as a team, bringTogether makes others walk up; both fill formationingEnemys and enter
 * CheckInPlace, where checkPlaces waits for isReachTarget. Success leads to Move; a failure or a
 * fall leads to Wait, from where gather tries again. With fewer than two members left it
 * dissolves: mInstance is freed for a successor, and the object destroys itself in its next frame.
 */
#include "enemies/troops/RemoteEnemyManager.h"

#include "combat/Player.h"
#include "enemies/Lane.h"

COMPONENT(RemoteEnemyManager, Component)

Ref<RemoteEnemyManager> RemoteEnemyManager::mInstance;

static constexpr size_t leastCannons = 2, mostCannons = 3;  // cannons of a column

RemoteEnemyManager& RemoteEnemyManager::Instance() {
    if (!mInstance) mInstance = World::create("RemoteEnemyManager").add<RemoteEnemyManager>();
    return *mInstance;
}

// ---------------------------------------------------------------- who belongs to it

void RemoteEnemyManager::SetInit(const RemoteData& data) {
    // The exchange gives back the old flag, so only the first call copies its data.
    if (!std::exchange(isSet, true)) remoteData = data;
}

bool RemoteEnemyManager::Register(RemoteEnemy& remoteEnemy) {
    constexpr float patience = 0.5f;  // seconds
    if (std::ranges::find(remoteEnemys, &remoteEnemy) != remoteEnemys.end()) return true;
    if (remoteEnemys.size() == mostCannons) return false;
    // Each newcomer moves this on by half a second, so that a team which arrives one by one is
    // placed together.
    bornTm = Time::game() + patience;
    remoteEnemys.push_back(remoteEnemy);
    return true;
}

void RemoteEnemyManager::UnRegister(RemoteEnemy& remoteEnemy) {
    if (!std::erase(remoteEnemys, &remoteEnemy)) return;
    std::erase(formationingEnemys, &remoteEnemy);
    // The one that leaves is already off the list, so only the others are freed, and with -1 all
    // of those go to Spread.
    if (bottom == &remoteEnemy) OverFormation(-1);
    if (remoteEnemys.size() < leastCannons) dissolve();
}

// Whoever comes from now on founds another column.
void RemoteEnemyManager::dissolve() {
    isOver = true;
    // mInstance and the list are emptied before the members are told, so that their changes of
    // state find no manager to report to.
    if (mInstance == this) mInstance = nullptr;
    for (const Ref<RemoteEnemy>& member : std::exchange(remoteEnemys, {}))
        if (member) member->dismiss();
}

// ---------------------------------------------------------------- what it does

void RemoteEnemyManager::frame() {
    if (isOver) return object().destroy();
    if (!Player::Instance || Time::gameStep() == 0) return;
    CheckStateType();
    placeStartTeam();
}

void RemoteEnemyManager::SetStateType(StateType state) {
    constexpr float firstCheck = 0.5f, patience = 8;  // seconds
    curStateType = state;
    if (state != StateType::CheckInPlace) return;
    checkInPlaceCD = Time::game() + firstCheck;
    // The first look comes after 0.5 seconds, further ones every 0.1, and after 8 the attempt is
    // given up.
    checkInPlaceTm = Time::game() + patience;
}

void RemoteEnemyManager::waitFor(float seconds) {
    curStateType = StateType::Wait;
    formationTm = Time::game() + seconds;
}

void RemoteEnemyManager::CheckStateType() {
    switch (curStateType) {
        case StateType::None:
            return;
        case StateType::CheckInPlace:
            return checkPlaces();
        case StateType::Move:
            // A third has registered while two walk. The column itself walks on during this wait,
            // since the state belongs to the manager alone.
            if (remoteEnemys.size() == mostCannons && bottom && bottom->riders() == 1) waitFor(0.1f);
            return;
        case StateType::Wait:
            return gather();
    }
}

void RemoteEnemyManager::checkPlaces() {
    if (Time::game() > checkInPlaceTm) return giveUp(nullptr);
    if (Time::game() < checkInPlaceCD) return;
    checkInPlaceCD = Time::game() + 0.1;
    if (!CheckIsReach()) return;
    // CheckIsReach is also true for an empty list, so whether somebody really stands on the lowest
    // is asked separately.
    if (!isColumn()) return giveUp(nullptr);
    size_t height = size_t(bottom->riders()) + 1;
    for (size_t count : {bottom->attacks.size(), bottom->skills.size()})
        if (count > 0 && count < height)
            Log::error("{}: it has no attack or skill for a column of {}", bottom->object().name(), height);
    bottom->ChangeState(EnemyStateType::MoveBottom);
    bottom->isBorned = bottom->isOnTrack = true;  // its first shot comes before its first step
    // Drawn only now, when riders() has the full height.
    bottom->choseAnew();
    // It shoots at once: few columns stand for long.
    bottom->curAttackCD = 0;
    bottom->LookTarget();
    bottom->isFirstShot = !bottom->isPlayerDead && !bottom->isPlayerBite && bottom->SetAttack();
    SetStateType(StateType::Move);
}

void RemoteEnemyManager::gather() {
    if (Time::game() < formationTm) return;
    // One cannon that flinches or stands on another board holds up all; they are looked at again
    // every half second.
    if (!CheckIsCanFormation()) return waitFor(0.5f);
    if (!isColumn())
        FormationPre();
    else if (remoteEnemys.size() == mostCannons && bottom->riders() == 1)
        NoticeThird();
    else
        SetStateType(StateType::Move);
}

// ---------------------------------------------------------------- those who come as a column

void RemoteEnemyManager::placeStartTeam() {
    constexpr float patience = 3;  // seconds for those who should come, but never do
    if (remoteEnemys.size() < mostCannons && Time::game() < bornTm) return;
    size_t waiting = size_t(std::ranges::count_if(remoteEnemys, [](auto& one) { return one->isStartTeam; }));
    if (waiting >= leastCannons && !isColumn()) {
        isFirstSet = true;
        return SetBornPos();
    }
    // Too few came. If the last one registered at 10 s, bornTm is 10.5, and whoever still waits
    // after 13.5 is let go to fight alone.
    if (waiting > 0 && Time::game() > bornTm + patience) {
        for (const Ref<RemoteEnemy>& member : remoteEnemys)
            if (member->isStartTeam) member->ReturnPool(-1);
    } else if (waiting == 0 && remoteEnemys.size() >= leastCannons && !std::exchange(isFirstSet, true)) {
        // This starts the first gathering of cannons that came singly; isFirstSet lets it happen
        // once.
        waitFor(0.1f);
    }
}

void RemoteEnemyManager::SortEnemy() {
    std::ranges::stable_sort(remoteEnemys, [](auto& a, auto& b) { return a->curHp > b->curHp; });
}

vec3 RemoteEnemyManager::GetBornPos() const {
    // Needs the list already sorted, so that the place is that of the lowest to be. The hero
    // exists, as frame returns without him.
    vec3 place = remoteEnemys[0]->object().position();
    return remoteEnemys[0]->GetPoint({laneBeside(*remoteEnemys[0], *Player::Instance), place.y, place.z});
}

// The strongest carries the others.
void RemoteEnemyManager::SetBornPos() {
    SortEnemy();
    // Both sorts are stable, so each group stays ordered by hit points. With 80 outside the team
    // and 60 and 50 in it, the order becomes 60, 50, 80, and 60 is the lowest.
    std::ranges::stable_partition(remoteEnemys, [](auto& one) { return one->isStartTeam; });
    vec3 place = GetBornPos();
    bottom = remoteEnemys[0];
    remoteParent = bottom->remoteParent;
    formationingEnemys.clear();
    for (const Ref<RemoteEnemy>& member : remoteEnemys) {
        if (!member->isStartTeam) break;
        // The size before the push is the place: 0, then 1, then 2.
        member->SetBorn(place, int(formationingEnemys.size()));
        formationingEnemys.push_back(member);
    }
    SetStateType(StateType::CheckInPlace);
}

// ---------------------------------------------------------------- those who gather

void RemoteEnemyManager::FormationPre() {
    SortEnemy();
    // Only two start. A third is fetched by NoticeThird once these stand.
    bringTogether(*remoteEnemys[0], *remoteEnemys[1], 1);
}

void RemoteEnemyManager::NoticeThird() {
    auto third = std::ranges::find_if(remoteEnemys, [](auto& one) { return !one->isFormation; });
    if (third != remoteEnemys.end()) bringTogether(*bottom, **third, 2);
}

void RemoteEnemyManager::bringTogether(RemoteEnemy& lowest, RemoteEnemy& climber, int place) {
    bottom = lowest;
    remoteParent = lowest.remoteParent;
    formationingEnemys = {lowest, climber};
    // Set before the orders go out: OverToFormation ignores reports during Wait, and one who gives
    // up at once must be heard.
    SetStateType(StateType::CheckInPlace);
    lowest.FormationPre(climber, 0);
    climber.FormationPre(lowest, place);
}

void RemoteEnemyManager::OverToFormation(RemoteEnemy& enemy) {
    if (curStateType != StateType::Wait) giveUp(&enemy);
}

void RemoteEnemyManager::giveUp(const RemoteEnemy* except) {
    // Half the usual pause, 5 seconds of the default 10. Entering Wait first also silences the
    // reports that the members' own changes of state send back.
    waitFor(remoteData.formationCD / 2);
    for (const Ref<RemoteEnemy>& member : std::exchange(formationingEnemys, {}))
        if (member && member != except) member->OverToFormation();
}

void RemoteEnemyManager::OverFormation(int exceptI) {
    // Without riders there is nothing to bring down, and the timer stays as it is.
    if (!bottom || bottom->riders() == 0) return;
    waitFor(remoteData.formationCD);
    formationingEnemys.clear();
    // A copy, so that the loop holds even if a change of state makes somebody leave the list.
    auto members = remoteEnemys;
    for (const Ref<RemoteEnemy>& member : members)
        if (member->isFormation || member->isClimbing || member->curStateType == EnemyStateType::ToFormation)
            member->ReturnPool(exceptI);
}

void RemoteEnemyManager::orderRiders(EnemyStateType state) {
    for (const Ref<RemoteEnemy>& member : remoteEnemys)
        if (member->isFormation && member->index > 0) member->ChangeState(state);
}

// ---------------------------------------------------------------- how they are

bool RemoteEnemyManager::CheckIsReach() const {
    return std::ranges::all_of(formationingEnemys, [](auto& one) { return !one || one->isReachTarget; });
}

bool RemoteEnemyManager::CheckIsCanFormation() const {
    return remoteEnemys.size() >= leastCannons && std::ranges::all_of(remoteEnemys, [this](auto& one) {
               return one->IsCanFormation() && one->IsOnSameBoard(remoteEnemys[0]->curGroundBoard);
           });
}
