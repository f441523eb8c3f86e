#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class XmlFile;

// A line of a content file.
struct Place {
    std::shared_ptr<const std::string> file;
    int line = 0;
    std::string text() const { return file ? fmt::format("{}:{}", *file, line) : ""; }
};

struct Filling;

// An element of a content file, free to be copied and changed: templates build on one another by merging
// theirs.
struct Element {
    struct Attribute {
        std::string name, value;
        Place place;
        std::shared_ptr<const Filling> filling = nullptr;  // how the value came about, when it had braces
    };
    std::string name;
    std::vector<Attribute> attributes;
    std::vector<Element> children;
    std::string text;  // that stands between its tags
    Place place;
    // Those of the templates that it was made from, the innermost first.
    std::vector<std::shared_ptr<std::vector<Attribute>>> parameters = {};

    // A file's root element; without a name when the file is missing or broken.
    static Element read(const XmlFile& file);

    const Attribute* find(std::string_view attribute) const;
    std::string_view value(std::string_view attribute) const;  // empty when missing
    void set(const Attribute& attribute);
    // Removes an attribute and returns its value; empty when missing.
    std::string take(std::string_view attribute);
};

// Child elements that hold fields, together with others of the same name: a list has one element for each of
// its values.
template <class Visit>
void eachField(const Element& element, Visit visit) {
    std::vector<std::pair<std::string, std::vector<const Element*>>> groups;
    for (const Element& child : element.children) {
        auto same = std::find_if(groups.begin(), groups.end(),
                                 [&](const auto& group) { return group.first == child.name; });
        if (same == groups.end()) same = groups.insert(same, {child.name, {}});
        same->second.push_back(&child);
    }
    for (const auto& [name, group] : groups)
        visit(name, group);
}

}  // namespace engine
