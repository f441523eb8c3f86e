#pragma once
#include "engine/ui/Area.h"
#include "engine/ui/PointerTarget.h"
#include "framework/Game.h"

// The controls that make the hero run. GamePanel asks the one that shows for its direction in each frame.

class MovePad : public PointerTarget {
public:
    virtual int direction() const { return 0; }  // -1 left, 1 right, 0 none
    virtual void letGo() {}

    // The first step ends the lesson on running.
    static void endLesson();
    // The hero runs that way; at 0 he stops, if he ran before.
    static void runHero(int way, bool& isRunning);

protected:
    // Nobody runs on under a lesson or beside the button of a switch.
    static bool isHeldUp();
};

// A pad with a left and a right half.
class Joy2 : public MovePad {
public:
    Ref<Object> markLeft, markRight;  // shown while that half is held
    FIELDS(markLeft, markRight)

    bool isClickLeft = false, isClickRight = false;

    int direction() const override { return isClickRight == isClickLeft ? 0 : isClickRight ? 1 : -1; }
    void letGo() override;
    void pointerDown(Pointer& pointer) override;
    void drag(Pointer& pointer) override;
    void pointerUp(Pointer&) override { letGo(); }
    void disable() override { letGo(); }

    // For halves that are buttons of their own.
    void OnClickLeftDown() { hold(true, isClickRight); }
    void OnClickLeftUp() { hold(false, isClickRight); }
    void OnClickRightDown();
    void OnClickRightUp();
    CALLABLE(OnClickLeftDown, OnClickLeftUp, OnClickRightDown, OnClickRightUp)

private:
    void follow(const Pointer& pointer);
    void hold(bool left, bool right);
};

// A knob in a ring. On the ride it also steers.
class Joystick : public MovePad {
public:
    Ref<Area> controlcenter;                            // the knob
    Ref<Object> upFlag, downFlag, leftFlag, rightFlag;  // marks of its direction
    FIELDS(controlcenter, upFlag, downFlag, leftFlag, rightFlag)
    Ref<Object> duckKey;  // shown on the ride, where down means something
    OPTIONAL_FIELDS(duckKey)

    bool isClick = false;

    int direction() const override;
    void letGo() override;
    void pointerDown(Pointer& pointer) override;
    void drag(Pointer& pointer) override {
        if (isClick) follow(pointer);
    }
    void pointerUp(Pointer&) override { letGo(); }
    void disable() override { letGo(); }
    void frame() override;

private:
    void follow(const Pointer& pointer);
    void steer() const;
};
