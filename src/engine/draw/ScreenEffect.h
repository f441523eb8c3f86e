#pragma once
#include "engine/core/Type.h"

namespace engine {

// Something done to the whole picture after the camera on the same object has drawn. Effects are components:
// they are found and added by class name (Type::find), their fields set by name, and switched on and off.
class ScreenEffect : public Component {
public:
    virtual void apply(class Brush& brush) = 0;
};

// The picture under one colour: white for a blow, black for a change of scene.
class FlashEffect : public ScreenEffect {
public:
    Color color{1, 1, 1, 0.6f};
    float seconds = 0;  // fades within this real time after it is switched on; 0: stays
    FIELDS(color, seconds)
    void enable() override;
    void apply(Brush& brush) override;

private:
    double start_ = 0;
};

// Colour that grows toward the edges: the hero is hurt, or time runs slowly.
class EdgeEffect : public ScreenEffect {
public:
    Color color{1, 0.42f, 0.37f, 0.6f};
    float width = 0.25f;  // of the picture's height
    float pulse = 0;      // beats a second
    FIELDS(color, width, pulse)
    void apply(Brush& brush) override;
};

// Streaks from the edges toward the middle: a rush.
class SpeedLinesEffect : public ScreenEffect {
public:
    Color color{1, 1, 1, 0.5f};
    int count = 40;
    float reach = 0.35f;  // how far they come in, of the way to the middle
    FIELDS(color, count, reach)
    void apply(Brush& brush) override;
};

// The last pictures shine through.
class MotionBlurEffect : public ScreenEffect {
public:
    float strength = 0.6f;  // share of what was there before
    FIELDS(strength)
    void enable() override { fresh_ = true; }
    void apply(Brush& brush) override;

private:
    bool fresh_ = true;  // there is no last picture yet
};

// Takes the colours out.
class GreyEffect : public ScreenEffect {
public:
    float strength = 1;
    Color tint;  // of the grey picture
    FIELDS(strength, tint)
    void apply(Brush& brush) override;
};

}  // namespace engine
