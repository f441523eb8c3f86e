#pragma once
#include "engine/content/FieldValue.h"
#include "engine/content/Template.h"

namespace engine {

// A template or scene, read and checked: ready to be built any number of times.
class Blueprint {
public:
    // From a whole element, as Composer makes it. What is faulty is left out and named.
    Blueprint(const Element& root, Problems& problems);

    // Builds the objects, inactive. A scene has several that stand under no other: those are returned, in the
    // file's order.
    std::vector<BuiltRoot> build(Ref<Object> parent = {}) const;

private:
    struct ObjectPlan {
        std::string tag;
        int layer = -1;  // that of the parent
        vec3 position{0}, scale{1};
        quat rotation{1, 0, 0, 0};
        bool active = true, keep = false;
    };
    struct ComponentPlan {
        bool enabled = true;
        std::vector<FieldValue> fields;
    };
    // What stands in the file for a component: read when all names are known.
    struct Source {
        Element element;
        int component;
    };

    void addObject(const Element& element, int parent);
    void readPlace(const Element& element, int node);
    void addComponent(int node, const Type& type, Element element);
    void readFields(const Source& source);
    void bindByName(const Source& source);

    Outline outline_;
    std::vector<ObjectPlan> objects_;
    std::vector<ComponentPlan> components_;

    // --- while it is read
    std::vector<Source> sources_;
    Problems* problems_;
};

}  // namespace engine
