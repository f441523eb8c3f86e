// What heroes and pets do with the stage: they push and climb boxes, open doors, and go where a spring or the
// story takes them.
#include "combat/TeamRole.h"
#include "config/ConstData.h"
#include "engine/physics/Physics.h"
#include "level/road/SokobanBox.h"

// ================================================================ boxes

void TeamRole::SetSokoban() {
    // The ray runs from the hand to just past his own radius, so ahead is whatever solid thing he
    // could touch; one that isn't a box leaves both flags as they were.
    constexpr float reach = 0.1f;
    RayHit hit = Physics::ray(HandPoint->position(), object().forward(), characterControllerRadius + reach,
                              ConstData::GroundLayerMask);
    ahead = hit ? Ref<Object>(hit.object()) : Ref<Object>();
    bool isFree = stateType == PlayerStateType::Move;
    if (!ahead) {
        isNoSokoban = true;
        // In other states the wish to push stays; SetRemoveSokobanBox clears it when the push
        // ends.
        if (isFree) isToSokoban = false;
    } else if (isFree && ahead->get<::SokobanBox>()) {
        isNoSokoban = false;
        isToSokoban = true;
    }
}

void TeamRole::SetToSokoban() {
    if (stateType != PlayerStateType::Move || !isToSokoban) return;
    SetAnimation(PlayerStateType::Sokoban);
    if (SokobanBox || !ahead || ahead->tag() != "Box") return;
    SokobanBox = ahead->get<::SokobanBox>();
    // Kept with its sign, for pushBox to add back: with him at z 4 and the box at 5.2 it is 1.2,
    // and once he is at 4.5 the box goes to 5.7.
    if (SokobanBox) distanceBetweenBoxAndPlayer = ahead->position().z - object().position().z;
}

void TeamRole::SetRemoveSokobanBox() {
    SokobanBox = nullptr;
    isToSokoban = false;
}

void TeamRole::pushBox() {
    if (!SokobanBox || SokobanBox->isNeedClimb || stateType != PlayerStateType::Sokoban) return;
    vec3 place = object().position();
    Object& box = SokobanBox->object();
    box.setPosition({place.x, box.position().y, place.z + distanceBetweenBoxAndPlayer});
}

vec3 TeamRole::GetPlayerRealStandPos() const {
    RayHit ground = Physics::ray(groundPoint->position(), {0, -1, 0}, 100, ConstData::GroundLayerMask);
    return ground ? ground.point : object().position();
}

float TeamRole::boxTop() const {
    // Height over the ground beneath him, 0 without a box; it chooses the climbing clip.
    return SokobanBox ? SokobanBox->TheHighPointPos - GetPlayerRealStandPos().y : 0;
}

// ================================================================ doors and ways

void TeamRole::SetOpenDoor(int openI, bool isPositive) {
    // animatorState picks the clip from these, so they are set before SetAnimation.
    isOrganPosition = isPositive;
    OpenDoorI = openI;
    SetAnimation(PlayerStateType::OpenDoor);
    jumpCount = 0;
}

void TeamRole::SetRollLoopState(int i) {
    if (stateType == PlayerStateType::RollLoop) return;
    rollLoopI = i;
    SetAnimation(PlayerStateType::RollLoop);
    jumpCount = 0;
}

void TeamRole::SetPlayerPlotMove(PlotMoveType type, const vec3& goalPosition) {
    plotMoveType = type;
    plotGoal = goalPosition;
    SetAnimation(PlayerStateType::Plot);
    // Read after the change of state: leaving a QTE puts him back where he stood before it.
    SpecialTypeOriPos = object().position();
}
