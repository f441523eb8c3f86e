#pragma once

// What flyers share that fight on the ground first. Enough damage, and they take off at their next walk.
struct TakeOff {
    bool isCanSetFly = false;  // on the ground: it is about to take off. In the air: to be knocked down
    int curGroundDamage = 0;   // since it took off or landed last

    void countDamage(int damage, float hitPoints) {
        constexpr float enough = 0.2f;  // of its hit points
        curGroundDamage += damage;
        if (float(curGroundDamage) >= enough * hitPoints) isCanSetFly = true;
    }
    // It is in the air now.
    virtual void begin() {
        isCanSetFly = false;
        curGroundDamage = 0;
    }
    virtual ~TakeOff() = default;
};
