/*
 * Keeps the registry of component types and finds out, on first demand, which fields and
 * operations each one has. Registration only stores a pointer and a name; the first call of
 * sample, fields or operations builds one instance and lets the class and its bases describe
 * themselves on it.
 */
#include "engine/core/Type.h"

#include <cxxabi.h>

namespace engine {
namespace {
// Functions, since types register themselves before main.
std::vector<const Type*>& registered() {
    static std::vector<const Type*> types;
    return types;
}
std::unordered_map<std::string_view, const Type*>& byName() {
    static std::unordered_map<std::string_view, const Type*> types;
    return types;
}
}  // namespace

std::string readableName(const std::type_info& type) {
    int status = 0;
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                free);
    return status == 0 ? name.get() : type.name();
}

int detail::nextTypeId() {
    static int last = 0;
    return ++last;
}

void detail::enlistType(Type& type) {
    registered().push_back(&type);
    // The key is a view into type.name, so the type must stay in place and its name unchanged from
    // here on. A second type of the same name takes over the lookup, while both stay in the list.
    byName()[type.name] = &type;
}

const Type* Type::find(std::string_view name) {
    auto found = byName().find(name);
    return found == byName().end() ? nullptr : found->second;
}

const std::vector<const Type*>& Type::all() {
    return registered();
}

const Component* Type::sample() const {
    if (!explored_) explore();
    return sample_;
}

// Offsets and operations are read off one instance, made for this only.
void Type::explore() const {
    // Set before make and describe run, so a query from inside them returns what is there so far
    // instead of exploring again.
    explored_ = true;
    if (!make) return;
    sample_ = make();
    std::vector<const Type*> line;
    for (const Type* type = this; type; type = type->base)
        line.insert(line.begin(), type);
    FieldCollector collector{sample_, fields_};
    for (const Type* type : line)
        if (type->describe) type->describe(*sample_, collector, operations_);
}

const std::vector<Field>& Type::fields() const {
    if (!explored_) explore();
    return fields_;
}

const std::vector<Operation>& Type::operations() const {
    if (!explored_) explore();
    return operations_;
}

// The first match wins, so a base's field hides one of the same name in a derived class.
const Field* Type::field(std::string_view name) const {
    for (const Field& field : fields())
        if (field.name == name) return &field;
    return nullptr;
}

const Operation* Type::operation(std::string_view name) const {
    for (const Operation& operation : operations())
        if (operation.name == name) return &operation;
    return nullptr;
}

}  // namespace engine
