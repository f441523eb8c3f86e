#pragma once
#include "engine/draw/Renderer.h"

// The columns of earth under a tile, with a bright top, along the box of its object's scale. Only those in
// view are drawn, so a floor may be as long as it likes.
class GroundLook : public engine::Renderer {
public:
    engine::Color top{0.37f, 0.83f, 0.55f, 1};
    std::vector<engine::Color> earth{{0.43f, 0.31f, 0.26f, 1}, {0.48f, 0.36f, 0.3f, 1}};  // in turn
    float columnLength = 2.5f;  // units along the level
    float depth = 1.6f;         // from the back to the front edge
    FIELDS(top, earth, columnLength, depth)

    Stage stage() const override { return Stage::Solid; }
    void paint(engine::Brush& brush) override;
};
