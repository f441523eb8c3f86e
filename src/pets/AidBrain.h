#pragma once
#include "pets/ATBrain.h"

// Outside of rooms it keeps its fighter beside the controlled hero.
class AidBrain : public ATBrain {
protected:
    void MoveOutSide() override;
};
