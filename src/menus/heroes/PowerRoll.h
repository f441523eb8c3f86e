#pragma once
#include "engine/ui/Label.h"
#include "framework/Game.h"

// A hero's power. When it changes, its digits roll to the new value beside an arrow.
class PowerRoll : public Component {
public:
    Ref<Label> digits;
    Ref<Object> objUpPower, objDownPower;  // arrows, which show while it rolls and a moment longer
    FIELDS(digits, objUpPower, objDownPower)

    void Show(int power);
    void RollTo(int power);  // from the value that it showed or rolled to before

    void frame() override;

private:
    void UpdatePower();

    int powerNumNow = 0, powerNum = 0;  // drawn, and where the roll ends
    int step = 0;                       // a frame
    float arrowTime = 0;                // seconds that the arrow still shows
};
