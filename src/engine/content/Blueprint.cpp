/*
 * Turns an element tree into a plan of objects and components that can be built many times. The
 * constructor first records every object and component in the outline, keeping each component's
 * element as a source; only then does it read the fields, as these may refer to objects further on
 * in the text. Pointer fields left unwritten are then looked up by name. Building makes all
 * objects, then all components, then puts the field values, in the plan's own order, so that its
 * indexes fit what was built. Mistakes in the text are collected as problems, and reading goes on.
 */
#include "engine/content/Blueprint.h"

#include "engine/content/ObjectAttributes.h"
#include "engine/core/Layers.h"
#include "engine/core/World.h"

namespace engine {

Blueprint::Blueprint(const Element& root, Problems& problems) : problems_(&problems) {
    outline_.isAbstract = root.value("abstract") == "true";
    if (root.name == "scene") {
        bool keepsAll = root.value("keep") == "true";
        for (const Element& child : root.children)
            if (child.name == "object") {
                // The index is taken first because addObject appends the children as well. A
                // scene's keep marks just its top objects, and adds to what they say themselves.
                size_t top = objects_.size();
                addObject(child, -1);
                objects_[top].keep |= keepsAll;
            } else
                problems.add(child.place, "a scene holds objects, not {}", child.name);
    } else if (root.name == "object") {
        addObject(root, -1);
    } else {
        problems.add(root.place, "a template begins with <object>, a scene with <scene>");
    }
    outline_.index();
    for (const Source& source : sources_) {
        readFields(source);
        bindByName(source);
    }
    // Both serve the reading only. The list of problems belongs to the caller and may be gone when
    // the blueprint is built.
    sources_.clear();
    problems_ = nullptr;
}

// Appends the object, then its components, then its children. A parent's index is therefore always
// below those of its children, and build relies on that to find the parent already made.
void Blueprint::addObject(const Element& element, int parent) {
    int node = int(outline_.nodes.size());
    outline_.nodes.push_back({std::string(element.value("name")), parent, element.place, {}});
    // Grows in step with the outline's nodes: one index serves both.
    objects_.emplace_back();
    // Comes before the child elements, so that a component made from attributes is already there
    // for an element of its class to add to.
    readPlace(element, node);
    for (const Element& child : element.children) {
        if (child.name == "object") continue;
        const Type* type = Type::find(child.name);
        if (!type || !type->make)
            problems_->add(child.place, "there is no component {}", child.name);
        else
            addComponent(node, *type, child);
    }
    for (const Element& child : element.children)
        if (child.name == "object") addObject(child, node);
}

void Blueprint::readPlace(const Element& element, int node) {
    ObjectPlan& object = objects_[size_t(node)];
    // Attributes claimed by a component's class are gathered here and become one component after
    // the loop.
    Element owned;  // attributes that belong to a component
    const Type* owner = nullptr;
    for (const auto& [name, value, place, filling] : element.attributes) {
        try {
            if (name == "name" || name == "abstract")
                continue;
            else if (name == "at" && (split(value, ' ').size() == 3 || !ObjectAttributes::owner(name)))
                object.position = FieldReader<vec3>::read(value);
            else if (name == "rotate")
                object.rotation = FieldReader<quat>::read(value);
            else if (name == "scale")
                object.scale = split(value, ' ').size() == 1 ? vec3(float(readNumber(value)))
                                                             : FieldReader<vec3>::read(value);
            else if (name == "active")
                object.active = readFlag(value);
            else if (name == "keep")
                object.keep = readFlag(value);
            else if (name == "tag")
                object.tag = value;
            else if (name == "layer")
                object.layer = Layers::read(value);
            else if (const Type* type = ObjectAttributes::owner(name)) {
                owner = type;
                owned.attributes.push_back({name, value, place});
            } else
                throw FieldError("objects and the template have no such attribute");
        } catch (const FieldError& error) {
            // Caught for each attribute, so one bad value does not keep the others from being
            // read.
            problems_->add(place, "{}: {}", name, error.what());
        }
    }
    // The element goes without a name, which is how addComponent tells it from a written one.
    if (owner) addComponent(node, *owner, std::move(owned));
}

void Blueprint::addComponent(int node, const Type& type, Element element) {
    // An element of a class whose component the object's own attributes made already adds to that one.
    if (!sources_.empty() && sources_.back().element.name.empty()) {
        Source& last = sources_.back();
        // The last source may still be that of the object before, so the node has to match too.
        if (outline_.owners[size_t(last.component)] == node &&
            outline_.components[size_t(last.component)] == &type) {
            for (const auto& attribute : element.attributes)
                last.element.set(attribute);
            last.element.children = std::move(element.children);
            last.element.place = element.place;
            return;
        }
    }
    // The plan, the outline's types and its owners grow together: this index is the component's in
    // all three, and in the order of building.
    int component = int(components_.size());
    components_.emplace_back();
    outline_.components.push_back(&type);
    outline_.owners.push_back(node);
    outline_.nodes[size_t(node)].components.push_back(component);
    sources_.push_back({std::move(element), component});
}

void Blueprint::readFields(const Source& source) {
    size_t component = size_t(source.component);
    const Type& type = *outline_.components[component];
    const Component& sample = *type.sample();
    auto field = [&](const Place& place, const std::string& name) {
        const Field* found = type.field(name);
        if (!found) problems_->add(place, "{} has no field {}", type.name, name);
        return found;
    };
    for (const auto& [name, value, place, filling] : source.element.attributes) {
        try {
            // Being enabled is a matter of the component itself, so it is set apart from the
            // type's fields.
            if (name == "enabled")
                components_[component].enabled = readFlag(value);
            else if (const Field* found = field(place, name))
                components_[component].fields.push_back(
                    FieldValue::read(sample, *found, value, outline_, source.component));
        } catch (const FieldError& error) {
            problems_->add(place, "{}.{}: {}", type.name, name, error.what());
        }
    }
    // Child elements come grouped by name and each group is read as one value; its first element
    // gives the place for an unknown name.
    eachField(source.element, [&](const std::string& name, const std::vector<const Element*>& elements) {
        if (const Field* found = field(elements[0]->place, name))
            components_[component].fields.push_back(
                FieldValue::read(sample, *found, elements, outline_, source.component, *problems_));
    });
}

void Blueprint::bindByName(const Source& source) {
    const Type& type = *outline_.components[size_t(source.component)];
    for (const Field& field : type.fields()) {
        // A list is judged by what it holds, so lists of pointers are filled by name as well.
        const FieldType& value = field.type->element ? field.type->element() : *field.type;
        if (!value.pointToObject && !value.pointToComponent) continue;
        auto writes = [&](const Element& child) { return child.name == field.name; };
        // What the text writes, as an attribute or as a child element, comes before a search by
        // name.
        if (source.element.find(field.name) ||
            std::any_of(source.element.children.begin(), source.element.children.end(), writes))
            continue;
        // Finding nothing is a problem only for a required field of a template that is not
        // abstract. A component made from its object's attributes has no place of its own, so the
        // object's is reported.
        if (auto found = FieldValue::byName(field, outline_, source.component))
            components_[size_t(source.component)].fields.push_back(std::move(*found));
        else if (!field.optional && !outline_.isAbstract)
            problems_->add(source.element.place.file
                               ? source.element.place
                               : outline_.nodes[size_t(outline_.owners[size_t(source.component)])].place,
                           "{}.{}: there is no {} \"{}{}\" below it", type.name, field.name, value.name,
                           field.name, field.type->element ? "0" : "");
    }
}

// Leaves the plan unchanged. The roots come back still inactive, each with whether it should be
// active, so the caller can switch them on once everything is set.
std::vector<BuiltRoot> Blueprint::build(Ref<Object> parent) const {
    std::vector<BuiltRoot> roots;
    Built built;
    built.objects.reserve(objects_.size());
    built.components.reserve(components_.size());
    for (size_t i = 0; i < objects_.size(); ++i) {
        const ObjectPlan& plan = objects_[i];
        const Outline::Node& node = outline_.nodes[i];
        // The parent has a lower index, so it is already in the list.
        Ref<Object> under = node.parent < 0 ? parent : Ref<Object>(built.objects[size_t(node.parent)]);
        Object& object = World::createInactive(node.name, under);
        if (!plan.tag.empty()) object.setTag(plan.tag);
        if (plan.layer >= 0) object.setLayer(plan.layer);
        object.setLocalPosition(plan.position);
        object.setLocalRotation(plan.rotation);
        object.setLocalScale(plan.scale);
        if (plan.keep) object.keepAcrossScenes();
        if (node.parent < 0)
            roots.push_back({object, plan.active});
        else if (plan.active)
            object.setActive(true);  // as soon as the root is
        built.objects.push_back(&object);
    }
    for (size_t i = 0; i < components_.size(); ++i) {
        Component& component = built.objects[size_t(outline_.owners[i])]->add(*outline_.components[i]);
        if (!components_[i].enabled) component.setEnabled(false);
        built.components.push_back(&component);
    }
    // A loop of its own, since a field may point to a component that comes later than its own.
    for (size_t i = 0; i < components_.size(); ++i)
        for (const FieldValue& field : components_[i].fields)
            field.put(*built.components[i], built);
    return roots;
}

}  // namespace engine
