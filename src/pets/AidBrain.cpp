#include "pets/AidBrain.h"

#include "combat/PlaceOfPet.h"
#include "combat/Player.h"
#include "engine/physics/Physics.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(AidBrain, ATBrain)

void AidBrain::frame() {
    // One that fell off the road comes back, also when the doors have closed meanwhile.
    constexpr float levelBelow = 20;
    std::optional<vec3> point = place();
    bool isLost = hasFallen || (point && std::abs(point->y - roleSelf->object().position().y) > levelBelow);
    if (isLost && point && Player::Instance->isGround && roleSelf->stateType == PlayerStateType::Move)
        comeTo(*point);
    ATBrain::frame();
}

// Its place may lie over the pit that the hero has just crossed: then it comes to where he stands.
void AidBrain::comeTo(const vec3& place) {
    constexpr float step = 0.5f;
    hasFallen = false;
    RayHit ground = RoleBase::solidFrom(place + vec3(0, step, 0), {0, -1, 0}, 2 * step);
    roleSelf->object().setPosition(ground ? place : Player::Instance->object().position());
}

// Its own place beside the hero. None while a QTE has lifted him out of the scene.
std::optional<vec3> AidBrain::place() const {
    Ref<Player> hero = Player::Instance;
    int number = roleSelf->curArrayIndex;
    if (!hero || hero->stateType == PlayerStateType::QTE || number < 0 || number >= int(hero->PetTF.size()))
        return {};
    return placeOfPet(*hero, number);
}

void AidBrain::MoveOutSide() {
    constexpr float near = 5, laneWidth = 0.5f;
    bool isLocked = LevelManger::Instance->isInAttackRoom;
    if (isLocked && roleSelf->stateType == PlayerStateType::Sokoban)
        roleSelf->SetAnimation(PlayerStateType::Move);  // the box waits, the fight doesn't
    if (roleSelf->stateType == PlayerStateType::ComeBack ||
        (isLocked && roleSelf->stateType != PlayerStateType::Move))
        return;
    if (attackBuilding()) return;

    Object& own = roleSelf->object();
    std::optional<vec3> point = place();
    vec3 way = point ? *point - own.position() : vec3(0);
    if (std::abs(way.z) > near) {
        roleSelf->SetMove(way.z < 0 ? -1.f : 1.f);
        if (std::abs(way.x) > laneWidth) {
            Tool::SetPositionX(own, point->x);
        } else if (std::abs(way.z) > distanceZ) {
            comeTo(*point);
            roleSelf->SetAnimation(PlayerStateType::Move);
        }
    }
    if (isLocked) SetATState(ATState::MoveInside);
}
