/*
 * Keeps a table from attribute names to the component types that own them, filled by Owner objects
 * and read by owner().
 */
#include "engine/content/ObjectAttributes.h"

namespace engine {

// Owners are static objects of other source files, so the table is made at first use, whichever of
// them comes first.
static std::map<std::string, const Type*, std::less<>>& owners() {
    static std::map<std::string, const Type*, std::less<>> owners;
    return owners;
}

ObjectAttributes::Owner::Owner(const Type& type, std::string_view names) {
    for (std::string_view name : split(names, ','))
        owners()[std::string(name)] = &type;
}

const Type* ObjectAttributes::owner(std::string_view attribute) {
    auto found = owners().find(attribute);
    return found == owners().end() ? nullptr : found->second;
}

}  // namespace engine
