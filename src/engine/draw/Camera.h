#pragma once
#include "engine/core/Component.h"
#include "engine/core/Layers.h"
#include "engine/core/Maths.h"
#include "engine/draw/Palette.h"

namespace engine {

// What a camera sees, worked out for one picture.
struct View {
    mat4 toClip{1}, fromClip{1};
    vec3 eye{0}, forward{0, 0, 1}, right{1, 0, 0}, up{0, 1, 0};
    vec2 pixels{1280, 720};  // of the whole picture
    bool orthographic = false;
    float nearPlane = 0.3f;
    float pixelsPerUnit = 1;  // of a thing one unit away; orthographic: of every thing

    // Pixels from the lower left corner, and the distance along the view; negative behind the camera.
    vec3 toScreen(const vec3& world) const;
    float pixelsPerUnitAt(const vec3& world) const;
    bool sees(const vec3& centre, float radius) const;
};

// Draws the scene as it looks from its object: forward is +z, right +x, up +y.
class Camera : public Component {
public:
    enum class Clear {
        Sky,  // the Sky on this object, else the first in the scene
        Color,
        Depth,  // keeps what lower cameras drew, behind everything
        Nothing,
    };
    Clear clear = Clear::Sky;
    Color background = palette::ink;
    float depth = 0;         // cameras draw from the lowest to the highest
    float fieldOfView = 60;  // from the lower to the upper edge, degrees
    float nearPlane = 0.3f, farPlane = 1000;
    LayerMask layers;  // what it draws
    // For the interface: no perspective, and everything is drawn back to front by its sorting order.
    bool orthographic = false;
    float halfHeight = 10;  // of the picture in world units, when orthographic
    FIELDS(clear, background, depth, fieldOfView, nearPlane, farPlane, layers, orthographic, halfHeight)

    void enable() override;
    void disable() override;

    // The running camera of the object "Main Camera", else the highest that shows the scene.
    static Ref<Camera> main();
    static const std::vector<Camera*>& all();  // running ones, from the lowest depth

    View view() const;
    float aspect() const;  // width by height
    // Pixels from the lower left corner; z is the distance along the view, negative behind the camera.
    vec3 toScreen(const vec3& world) const { return view().toScreen(world); }
    // The place that shows at a pixel, this far along the view.
    vec3 toWorld(const vec2& pixel, float distance) const;
    struct Ray {
        vec3 from, direction;
    };
    Ray ray(const vec2& pixel) const;
    bool sees(const vec3& world, float radius = 0) const { return view().sees(world, radius); }
};

}  // namespace engine
