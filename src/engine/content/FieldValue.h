#pragma once
#include "engine/content/Operations.h"
#include "engine/content/Problems.h"

namespace engine {

// The objects and components of a template, before any of them is built: what names are looked up in.
class Outline {
public:
    struct Node {
        std::string name;
        int parent = -1;
        Place place;
        std::vector<int> components;
        int depth = 0, end = 0;  // `end` comes after the last node below this one; both are set by index()
    };
    std::vector<Node> nodes;  // each is followed by all that is below it
    std::vector<const Type*> components;
    std::vector<int> owners;  // the node of each component
    bool isAbstract = false;  // made to be built upon: its references may be open

    // For references: the node's number, or that of its component that `accepts` says yes to. The nearest
    // one: below `from` first, then below the nodes above it. -1 when there is none.
    int find(int from, std::string_view path, bool (*accepts)(const Component&),
             bool belowOnly = false) const;
    // The same for one node.
    int on(int node, bool (*accepts)(const Component&)) const;
    void index();  // call it once all nodes stand

private:
    bool answers(int node, std::string_view path) const;
    std::unordered_map<std::string_view, std::vector<int>> byName_;
};

// A built tree: what an outline's numbers stand for.
struct Built {
    std::vector<Object*> objects;
    std::vector<Component*> components;
};

// A field's value as content gives it. It is read once for a template, and put into each of its instances.
class FieldValue {
public:
    // Reads an attribute's text, or the child elements named after the field, for a component of the outline.
    static FieldValue read(const Component& sample, const Field& field, std::string_view text,
                           const Outline& outline, int component);
    static FieldValue read(const Component& sample, const Field& field,
                           const std::vector<const Element*>& elements, const Outline& outline, int component,
                           Problems& problems);
    // What a reference that content leaves out points to: the descendant of the field's name, or for a list
    // those called name0, name1, … None when there is none.
    static std::optional<FieldValue> byName(const Field& field, const Outline& outline, int component);

    void put(Component& component, const Built& built) const;

    // Sets the fields of something that belongs to no tree, and so can't refer to objects.
    static void fill(const std::vector<Field>& fields, void* record, const Element& element,
                     Problems& problems);

private:
    // The way from a field into its value: to a place in a list, or to a field of a record.
    struct Step {
        const FieldType* type;
        ptrdiff_t place;
    };
    // Something that can be set only when the objects stand.
    struct Link {
        std::vector<Step> way;
        const FieldType* type;
        int target;  // of a reference
        std::shared_ptr<const OperationCall> call;
    };
    struct Reader;
    const Field* field_ = nullptr;
    std::shared_ptr<void> constant_;  // all that needs no objects; none when the links are all
    std::vector<Link> links_;
};

}  // namespace engine
