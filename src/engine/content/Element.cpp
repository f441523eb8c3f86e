/*
 * Copies a parsed XML file into elements that can be changed freely, and finds, sets and removes
 * their attributes by name. All elements of a file share one string with its name.
 */
#include "engine/content/Element.h"

#include "engine/content/XmlFile.h"
#include "engine/core/Fields.h"

namespace engine {
namespace {

Element copy(const XmlFile& file, pugi::xml_node node, const std::shared_ptr<const std::string>& fileName) {
    Element element{node.name(), {}, {}, {}, {fileName, file.line(node)}};
    for (pugi::xml_attribute attribute : node.attributes())
        element.attributes.push_back({attribute.name(), attribute.value(), element.place});
    // Pieces of text are trimmed and joined without a space, so what stands before and after a
    // child element runs together.
    for (pugi::xml_node child : node.children())
        if (child.type() == pugi::node_element)
            element.children.push_back(copy(file, child, fileName));
        else if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata)
            element.text += trimmed(child.value());
    return element;
}

}  // namespace

Element Element::read(const XmlFile& file) {
    auto name = std::make_shared<const std::string>(file.name());
    return file.root() ? copy(file, file.root(), name) : Element{{}, {}, {}, {}, {name, 0}};
}

const Element::Attribute* Element::find(std::string_view attribute) const {
    for (const Attribute& one : attributes)
        if (one.name == attribute) return &one;
    return nullptr;
}

// The view points into the attribute, so it must not outlive a change to the list. Only find()
// tells an empty value from a missing one.
std::string_view Element::value(std::string_view attribute) const {
    const Attribute* found = find(attribute);
    return found ? std::string_view(found->value) : std::string_view();
}

void Element::set(const Attribute& attribute) {
    if (auto* found = const_cast<Attribute*>(find(attribute.name)))
        *found = attribute;
    else
        attributes.push_back(attribute);
}

std::string Element::take(std::string_view attribute) {
    const Attribute* found = find(attribute);
    if (!found) return {};
    // Copied before the erase, since found points into the list.
    std::string value = found->value;
    attributes.erase(attributes.begin() + (found - attributes.data()));
    return value;
}

}  // namespace engine
