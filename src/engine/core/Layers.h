#pragma once
#include <cstdint>
#include <string_view>

namespace engine {

// Layers group objects for physics and cameras. They are named in content/Layers.xml, with a table of which
// layers touch.
class Layers {
public:
    static constexpr int count = 32;
    // The number of a name; 0, with a log line, for an unknown one.
    static int number(std::string_view name);
    static std::string_view name(int layer);
    // Bits of the layers named, for rays and cameras: "ground board Bridge".
    static uint32_t mask(std::string_view names);
    static bool touch(int a, int b);
    static void load(std::string_view xml, std::string_view file);
};

}  // namespace engine
