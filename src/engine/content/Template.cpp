/*
 * Turns template names into objects. Each distinct name has one Entry in a static map, and a
 * Template is a pointer to it, so equal names compare equal. The entry's Blueprint is composed on
 * first use and kept; all building goes through blueprint(), which gives null for a template that
 * doesn't exist.
 */
#include "engine/content/Template.h"

#include "engine/content/Blueprint.h"
#include "engine/content/Composer.h"
#include "engine/content/Resources.h"
#include "engine/core/Log.h"

namespace engine {

// One for each name that was asked for; they live as long as the program.
struct Template::Entry {
    std::string name;
    std::unique_ptr<Blueprint> blueprint;

    // Keeps the blueprint even when there were problems, so each fault is logged once and not
    // again for every object made.
    const Blueprint& read() {
        if (blueprint) return *blueprint;
        Problems problems;
        blueprint = std::make_unique<Blueprint>(Composer(problems).compose(name), problems);
        for (const std::string& line : problems.lines())
            Log::error("{}", line);
        return *blueprint;
    }
};

Template::Entry& Template::entry(std::string_view name) {
    // Entries are never erased, so the pointers that Templates hold stay valid. std::less<> lets
    // find() take the string_view without making a string first.
    static std::map<std::string, std::unique_ptr<Entry>, std::less<>> entries;
    auto found = entries.find(name);
    if (found == entries.end())
        found = entries.emplace(name, std::make_unique<Entry>(Entry{std::string(name), nullptr})).first;
    return *found->second;
}

Template::Template(std::string_view name) {
    // "UI/PanelMain.xml" and "UI/PanelMain" thus share one entry. An empty name, or ".xml" alone,
    // leaves the template unset.
    if (name.ends_with(".xml")) name.remove_suffix(4);
    if (!name.empty()) entry_ = &entry(name);
}

const std::string& Template::name() const {
    static const std::string none;
    return entry_ ? entry_->name : none;
}

bool Template::exists() const {
    return entry_ &&
           (entry_->blueprint || Composer::defined(entry_->name) || Resources::exists(entry_->name));
}

// Without an object when there is no such template.
static BuiltRoot buildRoot(const Template& which, const Blueprint* blueprint, Ref<Object> parent) {
    // A blueprint that yields no roots ends in the same message as a missing one.
    if (blueprint)
        if (auto roots = blueprint->build(parent); !roots.empty()) return roots.front();
    Log::error("There is no template \"{}\"", which.name());
    return {};
}

const Blueprint* Template::blueprint() const {
    return exists() ? &entry_->read() : nullptr;
}

Ref<Object> Template::build(Ref<Object> parent) const {
    return buildRoot(*this, blueprint(), parent).object;
}

Ref<Object> Template::create(Ref<Object> parent) const {
    auto [object, active] = buildRoot(*this, blueprint(), parent);
    if (object && active) object->setActive(true);
    return object;
}

Ref<Object> Template::createAt(const vec3& position, const quat& rotation, Ref<Object> parent) const {
    auto [object, active] = buildRoot(*this, blueprint(), parent);
    if (!object) return {};
    // Rotation and position must be set before setActive, which runs the wake calls.
    object->setRotation(rotation);
    object->setPosition(position);
    if (active) object->setActive(true);
    return object;
}

std::vector<BuiltRoot> Template::buildAll() const {
    const Blueprint* all = blueprint();
    return all ? all->build() : std::vector<BuiltRoot>();
}

void Template::prepare() const {
    blueprint();
}

Template Template::define(const std::string& name, std::string xml) {
    Composer::define(name, std::move(xml));
    Template defined(name);
    // The name may have been read before: without this, the old blueprint would hide the new text.
    defined.entry_->blueprint.reset();
    return defined;
}

Template FieldReader<Template>::read(std::string_view text) {
    Template found(trimmed(text));
    // An empty text passes and gives an unset template; only a name that leads nowhere throws.
    if (found && !found.exists()) throw FieldError(fmt::format("there is no template \"{}\"", text));
    return found;
}

}  // namespace engine
