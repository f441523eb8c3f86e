#include "pets/AidBrain.h"

#include "combat/Player.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(AidBrain, ATBrain)

void AidBrain::MoveOutSide() {
    constexpr float levelBelow = 20, near = 5, laneWidth = 0.5f;
    bool isLocked = LevelManger::Instance->isInAttackRoom;
    if (roleSelf->stateType == PlayerStateType::ComeBack ||
        (isLocked && roleSelf->stateType != PlayerStateType::Move))
        return;
    if (attackBuilding()) return;

    int place = roleSelf->curArrayIndex;
    if (!Player::Instance || place < 0 || place >= int(Player::Instance->PetTF.size())) return;
    vec3 point = Player::Instance->PetTF[size_t(place)]->position();
    Object& own = roleSelf->object();
    vec3 way = point - own.position();
    if (std::abs(way.y) > levelBelow) {
        own.setPosition(point);
    } else if (std::abs(way.z) > near) {
        roleSelf->SetMove(way.z < 0 ? -1.f : 1.f);
        if (std::abs(way.x) > laneWidth) {
            Tool::SetPositionX(own, point.x);
        } else if (std::abs(way.z) > distanceZ) {
            own.setPosition(point);
            roleSelf->SetAnimation(PlayerStateType::Move);
        }
    }
    if (isLocked) SetATState(ATState::MoveInside);
}
