#pragma once
#include "framework/Game.h"

// A tile of a chain. The first one of the lowest tier numbers them all, from 1 on.
class JumpBoard : public Component {
public:
    Ref<JumpBoard> left, right;  // its neighbours
    int Hight = 1;               // the chain's tier
    FIELDS(Hight)
    OPTIONAL_FIELDS(left, right)

    int index = 0;  // its place in the chain

    void wake() override;
};
