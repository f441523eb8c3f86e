/*
 * Adds itself to the level manager's places at wake, so LevelManger::Instance must be set by then.
 */
#include "level/road/TentacleSpawnPos.h"

#include "level/LevelManger.h"

COMPONENT(TentacleSpawnPos, Component)

void TentacleSpawnPos::wake() {
    LevelManger::Instance->AddTentacleSpawnPos(*this);
}
