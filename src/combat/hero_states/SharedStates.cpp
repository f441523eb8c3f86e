/*
 * Applies STATE_BEHAVIOUR to seven of the header's state classes here, so that the macro isn't
 * expanded in every file that includes it.
 */
#include "combat/hero_states/SharedStates.h"

STATE_BEHAVIOUR(AnimatorPlayerMove, StateBehaviour)
STATE_BEHAVIOUR(AnimatorPlayerNormalAttack, StateBehaviour)
STATE_BEHAVIOUR(AnimatorPlayerJumpAttack, StateBehaviour)
STATE_BEHAVIOUR(AnimatorPlayerSkill, StateBehaviour)
STATE_BEHAVIOUR(AnimatorPlayerHurt, StateBehaviour)
STATE_BEHAVIOUR(AnimatorPlayerRelive, StateBehaviour)
STATE_BEHAVIOUR(AnimatorPlayerComeIn, StateBehaviour)
