#include "engine/draw/Polygon.h"

#include <numeric>

namespace engine {

// Cuts off one ear after another, that with the shortest cut first: slivers would take long to paint.
std::vector<uint16_t> triangles(std::span<const vec2> corners) {
    std::vector<uint16_t> found, left(corners.size());
    std::iota(left.begin(), left.end(), uint16_t(0));
    float turn = signedArea(corners) > 0 ? 1.f : -1.f;
    auto side = [&](vec2 a, vec2 b, vec2 c) {
        return turn * ((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x));
    };
    while (left.size() >= 3) {
        size_t count = left.size(), ear = 0;  // where the shape crosses itself any corner will do
        float shortest = std::numeric_limits<float>::max();
        for (size_t i = 0; i < count; ++i) {
            uint16_t before = left[(i + count - 1) % count], at = left[i], after = left[(i + 1) % count];
            vec2 a = corners[before], b = corners[at], c = corners[after];
            const float cut = glm::distance(a, c);
            const float area = side(a, b, c);
            if (area == 0) {  // it fills nothing: a corner that comes twice, or one on a straight line
                ear = i;
                break;
            }
            if (cut >= shortest || area < 0) continue;
            auto isInside = [&](uint16_t other) {
                if (other == before || other == at || other == after) return false;
                vec2 p = corners[other];
                return side(a, b, p) >= 0 && side(b, c, p) >= 0 && side(c, a, p) >= 0;
            };
            if (std::ranges::any_of(left, isInside)) continue;
            ear = i;
            shortest = cut;
        }
        found.insert(found.end(), {left[(ear + count - 1) % count], left[ear], left[(ear + 1) % count]});
        left.erase(left.begin() + long(ear));
    }
    return found;
}

}  // namespace engine
