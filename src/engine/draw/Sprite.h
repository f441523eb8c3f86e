#pragma once
#include <string>
#include <string_view>

#include "engine/core/Fields.h"

namespace engine {

// A small flat picture, described in content/Sprites/*.xml and drawn into the atlas when it is first shown.
// Sprites live as long as the program: keep plain pointers.
class Sprite {
public:
    // By file and name, as in "Icons/diamond"; an unknown one is null, with one log line for each name.
    static const Sprite* find(std::string_view name);
    static bool exists(std::string_view name);

    const std::string& name() const { return name_; }
    vec2 size() const { return size_; }  // native size, panel units
    // Parts along the left, bottom, right and top edges that keep their size when the sprite is stretched.
    vec4 border() const { return border_; }
    bool stretchesInParts() const { return border_ != vec4(0); }

    // Drawn outside the size on the same four sides: hard shadows, and soft edges.
    vec4 overhang() const { return overhang_; }

private:
    friend class SpriteLibrary;
    std::string name_;
    vec2 size_{0};
    vec4 border_{0}, overhang_{0};
    std::string shapes_;   // see SpriteLibrary
    std::string picture_;  // path of a PNG file, in place of shapes
};

// A field of a component that content sets by the sprite's name.
template <>
struct FieldReader<const Sprite*> {
    static constexpr const char* name = "sprite";
    static const Sprite* read(std::string_view text);
};

}  // namespace engine
