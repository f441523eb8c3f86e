#pragma once
#include "engine/services/SoundClip.h"
#include "framework/Game.h"

// One level, as designers set it.
struct LevelInfor {
    std::string chapterName;      // the scene that holds it
    bool IsRacingMode = false;    // it begins on the ride
    bool isStrongPlayer = false;  // the hero's stats are multiplied by strongMultiple
    float strongMultiple = 1;
    SoundClip level_bgfight;  // music of its fights
    FIELDS(chapterName, IsRacingMode, isStrongPlayer, strongMultiple, level_bgfight)
};

// The hero that a trial lends.
struct AppointRoleProperty {
    int RoleID = 0, level = 1, roleStageI = 1;
    int weaponID = 0, weaponLv = 1, weaponStageI = 1;
};
