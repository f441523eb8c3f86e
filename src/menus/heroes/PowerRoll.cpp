/*
 * Counts a shown number up or down to a new value, a step a frame. Show sets it at once and ends a
 * roll, RollTo fixes the target, the step and the arrow, and frame moves on until the two numbers
 * agree.
 */
#include "menus/heroes/PowerRoll.h"

COMPONENT(PowerRoll, Component)

static int drawable(int power) {
    return std::clamp(power, 0, 999999);
}

void PowerRoll::Show(int power) {
    powerNum = powerNumNow = drawable(power);
    arrowTime = 0;
    for (auto& arrow : {objUpPower, objDownPower})
        arrow->setActive(false);
    UpdatePower();
}

void PowerRoll::RollTo(int power) {
    constexpr float rollSeconds = 0.7f, arrowSeconds = 1.7f;
    constexpr int slowest = 3;
    powerNumNow = powerNum;
    powerNum = drawable(power);
    UpdatePower();
    if (powerNum == powerNumNow) return;
    bool isUp = powerNum > powerNumNow;
    // With 42 frames in 0.7 s, a rise of 420 takes steps of about 10. One below 42 would give 0
    // and never arrive, hence the minimum.
    step = int(float(powerNum - powerNumNow) / (rollSeconds / Time::frameLength));
    if (std::abs(step) < slowest) step = isUp ? slowest : -slowest;
    objUpPower->setActive(isUp);
    objDownPower->setActive(!isUp);
    arrowTime = arrowSeconds;
}

void PowerRoll::frame() {
    if (powerNumNow != powerNum) {
        int left = powerNum - powerNumNow;
        // The last step is cut to what is left, so the roll can't overshoot.
        powerNumNow += std::abs(step) < std::abs(left) ? step : left;
        UpdatePower();
    }
    if (arrowTime <= 0 || (arrowTime -= Time::realStep()) > 0) return;
    for (auto& arrow : {objUpPower, objDownPower})
        arrow->setActive(false);
}

void PowerRoll::UpdatePower() {
    digits->text = powerNumNow > 0 ? std::to_string(powerNumNow) : "";
}
