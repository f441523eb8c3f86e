#pragma once
#include "engine/ui/Area.h"

namespace engine {

// Puts the active children of its object in their places, one after the other, from the upper left.
class Layout : public Component {
public:
    vec4 padding{0};    // left, bottom, right, top
    bool fits = false;  // the object's own area grows and shrinks with what is in it
    FIELDS(padding, fits)

    void enable() override { arrange(); }
    void lateFrame() override { arrange(); }
    // Now, for those who need the places before the picture.
    virtual void arrange() = 0;

protected:
    // Lets `place` run for each active child's area.
    template <class F>
    void eachChild(F place) {
        for (Object* child : object().children())
            if (child->active()) place(Area::of(*child));
    }
    // The child's upper left corner, from that of the object's area.
    void put(Area& child, vec2 corner);
    // Along the ways where it fits its content; the other keeps its size.
    void fit(vec2 size, bool width, bool height);
};

// Side by side, or one below the other.
class Row : public Layout {
public:
    bool downward = false;
    float spacing = 8;
    float align = 0.5f;  // across the row: 0 lower or left, 1 upper or right
    float start = 0;     // along it, when there is room left: 0 at its start, 0.5 in the middle, 1 at its end
    FIELDS(downward, spacing, align, start)
    void arrange() override;
};

// Cells of one size, row after row.
class Grid : public Layout {
public:
    vec2 cell{100};
    vec2 spacing{8};
    int columns = 0;  // 0: as many as there is room for
    float align = 0;  // of the rows in the area: 0 left, 0.5 centre, 1 right
    FIELDS(cell, spacing, columns, align)
    void arrange() override;
};

}  // namespace engine
