#pragma once
#include "engine/content/XmlFile.h"
#include "engine/draw/Sprite.h"

namespace engine {

// Reads the descriptions of sprites and draws them. A file of content/Sprites holds many:
//
//     <sprites>
//       <sprite name="tile" size="40 40" color="#3FD0E0" glyph="">
//         <cut width="40" height="40" cut="8" fill="{color}" stroke="#F4F6FF" stroke-width="2" shadow="3"/>
//         <text x="20" y="20" size="22" fill="#14162B">{glyph}</text>
//       </sprite>
//       <sprite name="diamond" base="tile" glyph="钻"/>
//       <sprite name="coin" base="tile" color="#FFC94A"><circle cx="20" cy="20" r="8"/></sprite>
//       <sprite name="panel" size="64 64" border="20"> … </sprite>
//       <sprite name="photo" size="64 64" file="photo.png"/>
//     </sprites>
//
// Inside stands SVG (shapes, paths, groups; y down, one unit is a panel unit) and two elements more:
//   cut    a rectangle with its upper left and lower right corner cut; `corners` names others ("tl tr bl
//   br").
//          `shadow` is a hard shadow, which may leave the sprite's size.
//   text   one line, centred on x and y, bold unless bold="0".
// {word} stands for the attribute of that name: a sprite's own, else that of its base. `base` is a sprite of
// the same file, or of another as "File/name"; its shapes come first.
class SpriteLibrary {
public:
    struct Picture {
        glm::ivec2 size{0};
        float scale = 1;              // pixels that one panel unit takes
        std::vector<uint8_t> pixels;  // premultiplied, rows from the top
    };
    // Takes in the overhang too. Sides longer than `most` pixels are drawn smaller.
    static Picture draw(const Sprite& sprite, float pixelsPerUnit, int most);

    // Takes in the sprites of a file; those of content/Sprites come by themselves at first use.
    static void load(const XmlFile& file);
    static const Sprite* find(std::string_view name);
};

}  // namespace engine
