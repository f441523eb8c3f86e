/*
 * Looks up properties by name in two stores: an array with a fixed place for each name that the
 * drawing knows, and a list for the rest. place() decides between them, so reading and setting go
 * the same way. Materials with names are parsed from XML at the first find() and kept from then
 * on; the field reader gives out copies of them.
 */
#include "engine/draw/Material.h"

#include "engine/content/Checker.h"
#include "engine/content/Resources.h"
#include "engine/content/XmlFile.h"
#include "engine/core/Log.h"

namespace engine {

// In the order of the enum Known: the index found here serves both known_ and the bits of has_.
static constexpr std::string_view knownNames[] = {"_Color",    "_MainColor", "_TintColor",
                                                  "_RimColor", "_RimPower",  "_Intension"};

Material::Material() {
    // The glow has a colour from the start but the power 0, so it shows only once a power is set.
    known_[RimColor] = {1, 0.54f, 0.24f, 1};
    known_[RimPower] = {0, 0, 0, 0};
    // _MainColor and _Intension are left out: has() denies them until they are set, though tint()
    // and intensity() read their places anyway.
    has_ = 1u << BaseColor | 1u << TintColor | 1u << RimColor | 1u << RimPower;
}

int Material::place(std::string_view property) {
    for (int i = 0; i < KnownCount; ++i)
        if (knownNames[i] == property) return i;
    return -1;
}

bool Material::has(std::string_view property) const {
    if (int i = place(property); i >= 0) return has_ >> i & 1;
    for (auto& [name, value] : others_)
        if (name == property) return true;
    return false;
}

Color Material::color(std::string_view property) const {
    if (int i = place(property); i >= 0) return known_[i];
    for (auto& [name, value] : others_)
        if (name == property) return value;
    return {};
}

float Material::number(std::string_view property) const {
    // Asks has() first, because color() gives white for a missing property and its red would read
    // as 1, not 0.
    return has(property) ? color(property).r : 0;
}

void Material::set(std::string_view property, const Color& value) {
    if (int i = place(property); i >= 0) {
        known_[i] = value;
        has_ |= 1u << i;
        return;
    }
    for (auto& [name, old] : others_)
        if (name == property) {
            old = value;
            return;
        }
    // The name is copied into a string of its own, so the caller's view may end after the call.
    others_.emplace_back(property, value);
}

// A number fills all four parts, alpha too; number() takes it back from the red.
void Material::set(std::string_view property, float value) {
    set(property, Color{value, value, value, value});
}

Color Material::tint() const {
    return known_[BaseColor] * known_[MainColor] * known_[TintColor];
}

// <materials><material name="Enemy" look="Solid" _RimColor="#FF8A3D" _RimPower="0.5"/> … </materials>
using Materials = std::map<std::string, Material, std::less<>>;
static Materials readMaterials(const std::string& name) {
    Materials materials;
    XmlFile file(name);
    for (const pugi::xml_node& node : file.root().children("material")) {
        // Two nodes of one name fill the same material, the later one overwriting what both set.
        Material& material = materials[node.attribute("name").value()];
        for (const pugi::xml_attribute& attribute : node.attributes()) {
            std::string_view key = attribute.name(), value = attribute.value();
            if (key == "name") continue;
            try {
                // A '#' or a space between parts makes a colour, anything else a number: "1 0.5 0"
                // is a colour, "0.5" a number. A value that can't be read is logged and skipped,
                // and the node's other attributes still count.
                if (key == "look")
                    material.look = readEnum<Material::Look>(value);
                else if (value.starts_with('#') || split(value, ' ').size() > 1)
                    material.set(key, readColor(value));
                else
                    material.set(key, float(readNumber(value)));
            } catch (const FieldError& e) {
                Log::error("{}: {}: {}", file.place(node), key, e.what());
            }
        }
    }
    return materials;
}

// Reads for the sake of the errors it logs; the materials are dropped.
static Checker::Kind materialFiles("materials", [](const std::string& name) { readMaterials(name); });

const Material* Material::find(std::string_view name) {
    // Read once and constant from then on, so the pointers given out stay good. Without the file
    // each name gives null.
    static const Materials materials =
        Resources::exists("Materials") ? readMaterials("Materials") : Materials();
    auto found = materials.find(name);
    return found == materials.end() ? nullptr : &found->second;
}

Material FieldReader<Material>::read(std::string_view text) {
    const Material* found = Material::find(trimmed(text));
    if (!found) throw FieldError(fmt::format("there is no material {}", text));
    return *found;
}

}  // namespace engine
