#pragma once
#include "pets/ATBrain.h"

// Outside of rooms it keeps its fighter beside the controlled hero.
class AidBrain : public ATBrain {
public:
    void frame() override;

protected:
    void MoveOutSide() override;

private:
    std::optional<vec3> place() const;
};
