#include "enemies/Boss.h"

// Two who have no rules of their own.

// A steel giant with a furnace, slow and heavy.
class HolvarenBoss : public Boss {};
COMPONENT(HolvarenBoss, Boss)

// A crouching beast of thorns.
class Sablethorn : public Boss {};
COMPONENT(Sablethorn, Boss)
