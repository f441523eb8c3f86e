/*
 * Evaluates a curve by walking its points in order, and refuses text whose times go backward.
 */
#include "engine/animation/Curve.h"

namespace engine {

Curve::Curve(std::vector<vec2> points) : points_(std::move(points)) {}

float Curve::at(float time) const {
    if (points_.empty()) return 1;
    if (time <= points_.front().x) return points_.front().y;
    for (size_t i = 1; i < points_.size(); ++i) {
        vec2 from = points_[i - 1], to = points_[i];
        // From "0 1, 0.3 0.2", time 0.15 gives 0.6. Two points at the same time make a jump and no
        // division by zero, since `time` is below to.x but not below from.x.
        if (time < to.x) return from.y + (to.y - from.y) * (time - from.x) / (to.x - from.x);
    }
    return points_.back().y;
}

Curve FieldReader<Curve>::read(std::string_view text) {
    std::vector<vec2> points;
    for (std::string_view piece : split(text, ',')) {
        vec2 point = FieldReader<vec2>::read(piece);
        if (!points.empty() && point.x < points.back().x)
            throw FieldError(fmt::format("\"{}\": the times go backward", text));
        points.push_back(point);
    }
    return Curve(std::move(points));
}

}  // namespace engine
