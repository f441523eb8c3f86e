#include "engine/core/Random.h"

#include <random>

namespace engine {
namespace {
std::mt19937_64 generator{std::random_device{}()};
}

void Random::seed(uint64_t seed) {
    generator.seed(seed);
}

// The standard distributions differ between libraries; these give the same run everywhere.
int Random::range(int low, int high) {
    if (high <= low) return low;
    uint64_t width = uint64_t(int64_t(high) - low);
    return int(int64_t(low) + int64_t((generator() >> 32) * width >> 32));
}

float Random::range(float low, float high) {
    constexpr uint32_t steps = 1u << 24;  // all that a float between 0 and 1 can tell apart evenly
    auto share = float(generator() % (uint64_t(steps) + 1)) / float(steps);
    return low + (high - low) * share;
}

}  // namespace engine
