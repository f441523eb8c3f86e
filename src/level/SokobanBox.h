#pragma once
#include "framework/Game.h"

// A box that heroes and pets push, and climb where it is stuck. No level has one yet.
class SokobanBox : public Component {
public:
    bool isNeedClimb = false;   // another box blocks it
    float TheHighPointPos = 0;  // height of its top
};
