#pragma once
#include "enemies/EnemyType.h"
#include "engine/draw/Sprite.h"
#include "framework/Game.h"

// Small records that designers set on the panel of a running level.

// What a place on the road teaches.
enum class TriggerTeachEnum { Move = 0, Attack = 1, Climb = 2, PetSkill = 3, ChangePet = 4 };

struct BossPortrait {
    EnemyType enemyType{};
    const Sprite* portrait = nullptr;
    FIELDS(enemyType, portrait)
};

// When a button of a boss's QTE shows, in seconds of real time since the first one could, and for how long.
struct QTEButtonTime {
    int id = 0;  // its place among those of the present QTE
    float StartTime = 0, ContinueTime = 1;
    int leastLevel = 1;  // it comes from this level on (LevelInfor::ChapterLevel)
    FIELDS(StartTime, ContinueTime, leastLevel)
};

// A button that was placed in the present QTE.
struct CurrentButton {
    int id = 0;
    float x = 0, y = 0;  // in the area of the buttons, panel units
    bool hadClick = false;
    Ref<Object> btnObj;
};

// From so many taps a second on, the storm of blows runs this fast.
struct ShouGan {
    int clickNum = 0;
    float addSpeed = 1;
    FIELDS(clickNum, addSpeed)
};
