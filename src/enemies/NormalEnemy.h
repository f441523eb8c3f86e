#pragma once
#include "enemies/Enemy.h"

// A monster without rules of its own.
class NormalEnemy : public Enemy {};
