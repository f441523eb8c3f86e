#include "enemies/troops/Dog.h"

// Leads a pack: as a super elite it is the one that bites.
class RedDog : public Dog {};
COMPONENT(RedDog, Dog)
