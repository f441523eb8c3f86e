#pragma once
#include <vector>

#include "engine/core/Fields.h"

namespace engine {

// A value over time, drawn by a designer: "0 1, 0.3 0.2, 1 1.5" are pairs of time and value. Straight between
// its points, level before the first and after the last.
class Curve {
public:
    Curve() = default;
    explicit Curve(std::vector<vec2> points);  // in order of time

    // An unset curve reads 1: most curves are factors.
    float at(float time) const;
    const std::vector<vec2>& points() const { return points_; }

private:
    std::vector<vec2> points_;
};

template <>
struct FieldReader<Curve> {
    static constexpr const char* name = "curve";
    static Curve read(std::string_view text);
};

}  // namespace engine
