#pragma once
#include <span>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

// Finds the parts of the picture that differ from the last one. It is told all that is drawn, and keeps a sum
// of it for each tile: where the sums are equal the picture is, whatever the game did meanwhile.
class Changes {
public:
    static constexpr int tile = 64;  // pixels; software renderers work in tiles of this size, too
    struct Part {
        glm::ivec2 from{0}, to{0};  // pixels, or tiles; `to` is just beyond
        bool touches(const Part& other) const {
            return from.x < other.to.x && other.from.x < to.x && from.y < other.to.y && other.from.y < to.y;
        }
        bool holds(const Part& other) const {
            return from.x <= other.from.x && from.y <= other.from.y && to.x >= other.to.x &&
                   to.y >= other.to.y;
        }
    };

    void begin(glm::ivec2 size);
    // Something with these bytes shows within these pixels.
    void add(const Part& pixels, uint64_t sum);
    // The same, and nothing shows through it.
    void cover(const Part& pixels, uint64_t sum);
    // What to draw anew, in pixels: few parts that don't overlap.
    const std::vector<Part>& find();
    // Nothing of the last picture can be kept.
    void forget() { last_.clear(); }

    static uint64_t sum(std::span<const std::byte> bytes, uint64_t start);

private:
    glm::ivec2 size_{0}, tiles_{0};
    std::vector<uint64_t> now_, last_;  // of each tile
    std::vector<Part> parts_;
};

}  // namespace engine
