#pragma once
#include <cstdint>
#include <string_view>

#include "engine/core/Fields.h"

namespace engine {

// Layers group objects for physics and cameras. They are named in content/Layers.xml, with a table of which
// layers touch.
class Layers {
public:
    static constexpr int count = 32;
    // The number of a name; 0, with a log line, for an unknown one.
    static int number(std::string_view name);
    // The same for content: throws FieldError.
    static int read(std::string_view name);
    // Bits of the layers named, for rays and cameras: "ground board Bridge".
    static uint32_t mask(std::string_view names);
    static bool touch(int a, int b);
    // Read from content/Layers.xml at first use; tests may bring their own table.
    static void load(std::string_view xml, std::string_view file);
};

// A field that names layers: "ground board Bridge". All of them when content says nothing.
struct LayerMask {
    uint32_t bits = ~0u;
    bool holds(int layer) const { return bits >> layer & 1; }
};
template <>
struct FieldReader<LayerMask> {
    static constexpr const char* name = "names of layers with blanks between";
    static LayerMask read(std::string_view text);
};

}  // namespace engine
