#include "enemies/ride/RideEnemy.h"

// A charger. It overtakes the hero, strikes once and stays where it is, in his way.
class TuJiEnemy : public RideEnemy {};
COMPONENT(TuJiEnemy, RideEnemy)
