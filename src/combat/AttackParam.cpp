/*
 * Makes the controlled hero the default attacker; other attackers must replace curRole.
 */
#include "combat/AttackParam.h"

#include "combat/Player.h"

AttackParam::AttackParam() : curRole(Player::Instance) {}
