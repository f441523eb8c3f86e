#pragma once
#include "engine/core/Component.h"
#include "engine/draw/Canvas2D.h"
#include "engine/ui/Area.h"

namespace engine {

// Something flat that shows in its object's area.
class Graphic : public Component {
public:
    Color color;
    bool touchable = true;  // fingers hit it; else they reach what lies below
    FIELDS(color, touchable)

    Area& area() const { return Area::of(object()); }
    void wake() override { area(); }

    // The canvas stands in the object's own units by then.
    virtual void draw(Canvas2D& canvas, const Rect& rect) = 0;
};

}  // namespace engine
