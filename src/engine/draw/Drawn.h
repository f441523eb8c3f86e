#pragma once
#include "engine/core/Type.h"

namespace engine {

class Canvas2D;

// Something with a place in the order of a camera's picture. Cameras that draw the interface go through all
// of it back to front: canvases, and between them models, particles and trails. A class with its own enable()
// or disable() calls these too.
class Drawn : public Component {
public:
    // Higher ones lie on top. 0 for a model, trail or particles: just above the canvas around it.
    int sortingOrder = 0;
    // Among equal sorting orders. Canvases number themselves in tree order.
    int orderWithin = 0;
    FIELDS(sortingOrder)

    void enable() override;
    void disable() override;

    // A canvas draws itself here.
    virtual void draw(Canvas2D& canvas) {}
};

}  // namespace engine
