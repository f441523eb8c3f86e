#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"

namespace engine {

// How a renderer's colours are changed as a whole. Properties have names, because scenes and effects set them
// by name; the drawing knows these:
//     "_Color", "_MainColor", "_TintColor"  multiply the colour; the alpha is the opacity. Parts above 1
//     brighten.
//     "_RimColor", "_RimPower"              a glow: around the figure up to 1, and of the whole body above it
//     "_Intension"                          how strongly a ghost shows
// Materials with names stand in content/Materials.xml; everyone who asks for one gets a copy.
class Material {
public:
    enum class Look { Solid, Ghost };  // ghosts are clear, with a bright outline
    Look look = Look::Solid;

    Material();
    bool has(std::string_view property) const;
    // White, or 0, for a property that it hasn't.
    Color color(std::string_view property) const;
    float number(std::string_view property) const;
    void set(std::string_view property, const Color& value);
    void set(std::string_view property, float value);

    // What the drawing uses.
    Color tint() const;
    Color rim() const { return known_[RimColor]; }
    float rimPower() const { return known_[RimPower].r; }
    float intensity() const { return known_[Intensity].r; }

    static const Material* find(std::string_view name);  // none when there is no such material

private:
    enum Known { BaseColor, MainColor, TintColor, RimColor, RimPower, Intensity, KnownCount };
    static int place(std::string_view property);  // in known_, or -1
    Color known_[KnownCount];
    unsigned has_ = 0;  // bits of the known ones that were set, or that every material has
    std::vector<std::pair<std::string, Color>> others_;
};

template <>
struct FieldReader<Material> {
    static constexpr const char* name = "material";
    static Material read(std::string_view text);
};

}  // namespace engine
