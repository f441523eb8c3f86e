#pragma once
#include "engine/animation/Animator.h"
#include "framework/Game.h"

// Carries the camera of a boss's QTE, and shakes it.
class QTECamera : public Component {
public:
    void wake() override { animator = object().get<Animator>(); }
    void Shake() { animator->play("shake"); }

private:
    Ref<Animator> animator;
};
