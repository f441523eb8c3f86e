/*
 * Turns the time left into a filling bar and a light that moves with its end.
 */
#include "battle_ui/TimeReduce.h"

COMPONENT(TimeReduce, Component)

void TimeReduce::enable() {
    constexpr vec2 aboveMiddle{0, 80};
    Area::of(object()).setOffset(aboveMiddle);
}

void TimeReduce::showTimeNum(float tempTimeNum, float baseNum) {
    // With 1 of 4 seconds left, the fill is 0.75 and the light's offset +0.25 of the width. A
    // whole of 0 counts as run out.
    float left = baseNum > 0 ? std::clamp(tempTimeNum / baseNum, 0.f, 1.f) : 0;
    TimeIma->fillAmount = 1 - left;
    Rect bar = TimeIma->area().rect();
    Area::of(*objLight).setOffsetX((0.5f - left) * bar.size().x);
}
