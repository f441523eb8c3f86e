#pragma once
#include <variant>

#include "engine/core/Type.h"
#include "framework/Game.h"

// A value with its kind: "float 0.5", "color 0.1 0.2 0.3 1", "int 3", "bool true", "text fast".
using EffectValue = std::variant<float, Color, int, bool, std::string>;

// One property of a camera's effect, as a level sets it.
struct EffectValueConfig {
    std::string scName;  // the property
    EffectValue objValue;
    FIELDS(scName, objValue)

    // Gives it to the effect. When the effect has no such property, or of another kind, the log says so.
    void setOn(Component& effect) const;
};

namespace engine {
template <>
struct FieldReader<EffectValue> {
    static constexpr const char* name = "kind and value (\"float 0.5\", \"color 0.1 0.2 0.3 1\")";
    static EffectValue read(std::string_view text);
};
}  // namespace engine
