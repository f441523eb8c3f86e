#pragma once
#include <array>

#include "engine/draw/Renderer.h"

namespace engine {

// The bright band that a blade leaves behind.
class Trail : public Renderer {
public:
    vec3 from{0}, to{0, 1, 0};  // the blade, in the object's space
    float seconds = 0.12f;      // until a place of the band is gone
    Color color{1, 1, 1, 0.8f};
    FIELDS(from, to, seconds, color)
    CALLABLE(clear)

    void clear() { count_ = 0; }
    void enable() override;
    void lateFrame() override;
    void paint(Brush& brush) override;

private:
    struct Mark {
        vec3 from, to;
        double time;
    };
    static constexpr int most = 64;
    std::array<Mark, most> marks_;  // the oldest first
    int count_ = 0;
};

}  // namespace engine
