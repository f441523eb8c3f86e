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

// A row of chance of its own, for what is only seen: the game must not depend on the picture.
class SideRandom {
public:
    explicit SideRandom(uint32_t seed) : state_(seed) {}
    // From 0 to just below 1.
    float next() {
        state_ = state_ * 1664525u + 1013904223u;
        return float(state_ >> 8) / float(1 << 24);
    }

private:
    uint32_t state_;
};

}  // namespace engine
