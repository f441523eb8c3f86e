#pragma once
#include "engine/draw/Drawn.h"
#include "engine/draw/Material.h"

namespace engine {

class Brush;

// Everything that shows in the scene but the interface's own canvases.
class Renderer : public Drawn {
public:
    bool visible = true;  // besides the object's activity
    Material material;
    FIELDS(visible, material)

    enum class Stage {
        Backdrop,  // behind everything, in sorting order
        Solid,     // hides what is farther away
        Soft,      // over the solids, in sorting order
    };
    virtual Stage stage() const { return Stage::Soft; }
    virtual void paint(Brush& brush) = 0;
};

}  // namespace engine
