#pragma once
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Drawn.h"

namespace engine {

// Shows the interface objects below it: parents first, later siblings over earlier ones.
//
// The interface stands in the world, around the place `centre`, and has its own camera, an orthographic one
// that looks along +z. An outermost canvas takes the whole screen: 540 panel units high on wide ones, 960
// wide on narrow ones. A canvas within a canvas is drawn with it, in tree order, unless it has a sorting
// order of its own; models, particles and trails can stand between canvases by theirs.
class Canvas : public Drawn {
public:
    static constexpr float panelUnitsPerWorldUnit = 27;
    static constexpr vec3 centre{0, 500, 0};

    static constexpr int frameOrder = -1000;  // the screen's size is known to all others

    void wake() override;
    void enable() override;
    void disable() override;
    void frame() override { fitScreen(); }
    void draw(Canvas2D& canvas) override;

    // Every object under a pixel (from the lower left corner) that fingers can hit, the topmost first.
    static void findHits(vec2 pixel, std::vector<Ref<Object>>& hits);
    // Where a pixel shows on the plane of an interface object, in the world, and back.
    static vec3 fromScreen(vec2 pixel, const Object& object);
    static vec2 toScreen(const vec3& world, const Object& object);
    // Before each picture: their order follows the tree.
    static void numberAll();

private:
    bool outermost() const;
    // Within another canvas, without an order of its own.
    bool partOfAnother() const { return sortingOrder == 0 && !outermost(); }
    void fitScreen();
    void drawTree(const Object& object, Canvas2D& canvas, mat4 bend) const;
    void hitTree(const Object& object, vec3 point, std::vector<Ref<Object>>& hits) const;
    static Ref<Camera> cameraOf(const Object& object);

    vec2 fittedTo_{0};
};

}  // namespace engine
