#pragma once
#include "pets/ATBrain.h"

// Outside of rooms it keeps its fighter beside the controlled hero.
class AidBrain : public ATBrain {
public:
    bool hasFallen = false;  // into a pit: it comes back as soon as the hero stands on firm ground

    void frame() override;

protected:
    void MoveOutSide() override;

private:
    std::optional<vec3> place() const;
    void comeTo(const vec3& place);
};
