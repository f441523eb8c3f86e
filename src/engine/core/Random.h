#pragma once
#include <cstdint>

namespace engine {

// The game's one source of chance; the same seed gives the same run.
class Random {
public:
    static void seed(uint64_t seed);
    // Between low and high, high excluded; low when the range is empty.
    static int range(int low, int high);
    // Between low and high, both included.
    static float range(float low, float high);
};

}  // namespace engine
