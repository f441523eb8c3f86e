/*
 * When enabled, builds a velocity from the climb speeds of the role above, without its z for the
 * way up or else without its y, and hands it to the current hero on each physics step.
 */
#include "level/road/ClimbWall.h"

#include "combat/Player.h"

COMPONENT(ClimbWall, Component)

void ClimbWall::wake() {
    roleBase = object().getUpward<RoleBase>(true);
}

void ClimbWall::enable() {
    if (!roleBase) return;
    const Object& role = roleBase->object();
    moveSpeed = role.forward() * roleBase->CurMoveClimbSpeed.z + role.up() * roleBase->CurMoveClimbSpeed.y;
    (isUp ? moveSpeed.z : moveSpeed.y) = 0;
}

void ClimbWall::physicsStep() {
    if (Player::Instance) Player::Instance->ClimbTheWall(moveSpeed);
}
