#pragma once
// What all of the game's own code starts from.
#include "engine/core/Action.h"
#include "engine/core/Component.h"
#include "engine/core/Log.h"
#include "engine/core/Maths.h"
#include "engine/core/Object.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"

using namespace engine;
