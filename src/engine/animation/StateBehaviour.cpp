/*
 * Registers behaviour types by name and creates instances of them with the fields of a model.
 * fields() lists a type's fields once and keeps the list, and copy() uses it to carry each value
 * over.
 */
#include "engine/animation/StateBehaviour.h"

namespace engine {
namespace {
// A function, since behaviours register themselves before main.
std::unordered_map<std::string_view, const BehaviourType*>& byName() {
    static std::unordered_map<std::string_view, const BehaviourType*> types;
    return types;
}
}  // namespace

bool AnimatorState::is(std::string_view row, int number, std::string_view stage) const {
    return name == fmt::format("{}{}{}", row, number, stage);
}

void detail::enlistBehaviour(BehaviourType& type) {
    // The key is a view of type.name, and the type is held by address, so both must live as long
    // as the registry.
    byName()[type.name] = &type;
}

const BehaviourType* BehaviourType::find(std::string_view name) {
    auto found = byName().find(name);
    return found == byName().end() ? nullptr : found->second;
}

// Offsets are read off one instance, made for this only.
const std::vector<Field>& BehaviourType::fields() const {
    if (fields_) return *fields_;
    fields_.emplace();
    if (!make) return *fields_;
    std::unique_ptr<StateBehaviour> sample = make();
    std::vector<const BehaviourType*> line;
    // Puts the furthest base first, so inherited fields precede the type's own.
    for (const BehaviourType* type = this; type; type = type->base)
        line.insert(line.begin(), type);
    FieldCollector collector{sample.get(), *fields_};
    for (const BehaviourType* type : line)
        if (type->describe) type->describe(*sample, collector);
    return *fields_;
}

// Needs a type that has `make`. Only described fields are copied; other members start as make()
// leaves them.
std::unique_ptr<StateBehaviour> BehaviourType::copy(StateBehaviour& model) const {
    std::unique_ptr<StateBehaviour> copy = make();
    for (const Field& field : fields())
        field.type->assign(field.in(copy.get()), field.in(&model));
    return copy;
}

}  // namespace engine
