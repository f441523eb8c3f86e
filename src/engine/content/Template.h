#pragma once
#include <string>
#include <string_view>

#include "engine/core/Object.h"

namespace engine {

class Blueprint;
// The top of what a template built, and whether it is to be active.
struct BuiltRoot {
    Ref<Object> object;
    bool active = false;
};

// Objects that content describes and the game makes any number of: Template("UI/PanelMain") stands in
// content/UI/PanelMain.xml. It is a small value: keep, copy and compare it freely. A file is read when its
// first object is made; faults in it are named in the log, and what is sound is built.
class Template {
public:
    Template() = default;
    Template(std::string_view name);
    Template(const char* name) : Template(std::string_view(name)) {}

    explicit operator bool() const { return entry_ != nullptr; }
    const std::string& name() const;
    bool exists() const;
    friend bool operator==(const Template& a, const Template& b) { return a.entry_ == b.entry_; }
    friend bool operator<(const Template& a, const Template& b) { return a.name() < b.name(); }

    // Makes the objects, and wakes and enables them before it returns. None, with a line in the log, when
    // there is no such template.
    Ref<Object> create(Ref<Object> parent = {}) const;
    // Stands at that place in the world when it wakes.
    Ref<Object> createAt(const vec3& position, const quat& rotation = {1, 0, 0, 0},
                         Ref<Object> parent = {}) const;
    // The component of this class on the root, or else the first below.
    template <class T>
    Ref<T> create(Ref<Object> parent = {}) const {
        Ref<Object> object = create(parent);
        return object ? object->getBelow<T>(true) : Ref<T>();
    }
    // Makes them inactive: the caller sets what it wants and activates the root, or wakes it for a pool
    // (World::wakeOnly).
    Ref<Object> build(Ref<Object> parent = {}) const;

    // The same for a scene, whose objects stand under no common one.
    std::vector<BuiltRoot> buildAll() const;

    // Reads it now, so that the first object comes as fast as all others.
    void prepare() const;

    // A template that stands in no file: for tests.
    static Template define(const std::string& name, std::string xml);

private:
    struct Entry;
    static Entry& entry(std::string_view name);
    const Blueprint* blueprint() const;
    Entry* entry_ = nullptr;
};

template <>
struct FieldReader<Template> {
    static constexpr const char* name = "template";
    static Template read(std::string_view text);
};

}  // namespace engine
