#pragma once
#include "framework/Game.h"

// On the one thing to press on a screen: the Return key presses it, too.
class GoldButton : public Component {
public:
    bool spends = false;  // what the player has collected, or his only choice: that wants a finger
    FIELDS(spends)

    // Presses the one of the topmost window, if a finger could.
    static void pressTopmost();

private:
    bool isInReach() const;
    void press();
};
