/*
 * Gives layers their numbers by name and keeps, for each, a word of bits that says which layers it
 * touches. The first question builds the table, from the Layers resource if there is one. read
 * throws for an unknown name and number falls back to 0; the two mask readers differ in the same
 * way.
 */
#include "engine/core/Layers.h"

#include <pugixml.hpp>

#include "engine/content/Resources.h"
#include "engine/core/Fields.h"
#include "engine/core/Log.h"

namespace engine {
namespace {
struct Table {
    std::vector<std::string> names{"Default"};
    std::array<uint32_t, Layers::count> touching;  // a bit for each layer that touches this one
    Table() { touching.fill(~0u); }
};
std::optional<Table> loaded;

Table& table() {
    if (!loaded) {
        // Filled before load runs: load leaves early on a broken document, and this table, where
        // "Default" is layer 0 and all layers touch, must then be there to return.
        loaded.emplace();
        if (Resources::exists("Layers")) Layers::load(*Resources::text("Layers"), "Layers.xml");
    }
    return *loaded;
}
}  // namespace

int Layers::read(std::string_view name) {
    for (size_t i = 0; i < table().names.size(); ++i)
        if (table().names[i] == name) return int(i);
    throw FieldError(fmt::format("there is no layer \"{}\"", name));
}

int Layers::number(std::string_view name) {
    try {
        return read(name);
    } catch (const FieldError& error) {
        Log::warning("{}", error.what());
        return 0;
    }
}

LayerMask FieldReader<LayerMask>::read(std::string_view text) {
    // Starts from no bits, as a fresh LayerMask holds all of them. Names with the numbers 1 and 2
    // give 2 | 4 = 6.
    LayerMask mask{0};
    for (std::string_view name : split(text, ' '))
        if (!name.empty()) mask.bits |= 1u << Layers::read(name);
    return mask;
}

uint32_t Layers::mask(std::string_view names) {
    uint32_t bits = 0;
    // Two blanks in a row make an empty piece, which is no name.
    for (std::string_view name : split(names, ' '))
        if (!name.empty()) bits |= 1u << number(name);
    return bits;
}

bool Layers::touch(int a, int b) {
    // Neither number is checked: both must lie between 0 and 31.
    return table().touching[size_t(a)] >> b & 1;
}

// <Layers><Layer name="player" passes="Enemy Pet"/>…</Layers>: all layers touch but for those named.
void Layers::load(std::string_view xml, std::string_view file) {
    pugi::xml_document document;
    auto result = document.load_buffer(xml.data(), xml.size());
    if (!result) {
        Log::error("{}: {} at byte {}", file, result.description(), result.offset);
        return;
    }
    // Only a document that could be parsed replaces the table.
    Table& table = loaded.emplace();
    table.names.clear();
    for (auto row : document.document_element().children("Layer")) {
        if (table.names.size() == count) {
            Log::error("{}: there are only {} layers", file, count);
            break;
        }
        table.names.push_back(row.attribute("name").value());
    }
    // A second pass, so that a row may name a layer that stands further down. Each pair is cleared
    // on both sides, which keeps touch(a, b) equal to touch(b, a): if layer 1 passes 2, word 1
    // loses the bit 4 and word 2 the bit 2.
    for (auto row : document.document_element().children("Layer")) {
        int own = number(row.attribute("name").value());
        for (std::string_view passed : split(row.attribute("passes").value(), ' ')) {
            if (passed.empty()) continue;
            int other = number(passed);
            table.touching[size_t(own)] &= ~(1u << other);
            table.touching[size_t(other)] &= ~(1u << own);
        }
    }
}

}  // namespace engine
