#pragma once
#include "engine/draw/Renderer.h"

// The colours of a place's ground: it stands in Level/Places.
class Soil : public engine::Component {
public:
    engine::Color top;
    std::vector<engine::Color> earth;  // its columns, in turn
    FIELDS(top, earth)
};

// The columns of earth under a tile, with a bright top, along the box of its object's scale. Only those in
// view are drawn, so a floor may be as long as it likes.
class GroundLook : public engine::Renderer {
public:
    Stage stage() const override { return Stage::Solid; }
    void enable() override;
    void paint(engine::Brush& brush) override;

private:
    engine::Ref<Soil> soil;
};
