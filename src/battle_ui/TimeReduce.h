#pragma once
#include "engine/ui/Image.h"
#include "framework/Game.h"

// The time that a grab still holds the hero.
class TimeReduce : public Component {
public:
    Ref<Image> TimeIma;    // fills up
    Ref<Object> objLight;  // slides along the bar's end
    FIELDS(TimeIma, objLight)

    // What is left of the whole time, in seconds. Each frame.
    void showTimeNum(float tempTimeNum, float baseNum);
    void enable() override;
};
