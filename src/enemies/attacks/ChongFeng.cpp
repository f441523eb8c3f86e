#include "enemies/attacks/EnemyStrike.h"

// The blades of one that charges: they go with it until they have struck.
class ChongFeng : public EnemyStrike {};
COMPONENT(ChongFeng, EnemyStrike)
