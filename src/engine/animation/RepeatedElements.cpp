/*
 * Copies an element tree from the top down: each child is repeated once for each Braces that
 * copies() yields, and that Braces fills the text and attribute values of its copy and is passed
 * on below.
 */
#include "engine/animation/RepeatedElements.h"

#include "engine/content/Braces.h"

namespace engine {

static Element writtenOut(const Element& element, const Braces& braces) {
    Element result{element.name, element.attributes, {}, braces.fill(element.text), element.place};
    for (auto& attribute : result.attributes)
        attribute.value = braces.fill(attribute.value);
    for (const Element& child : element.children)
        for (const Braces& copy : braces.copies(child))
            result.children.push_back(writtenOut(child, copy));
    return result;
}

Element writtenOut(const Element& element) {
    return writtenOut(element, {});
}

}  // namespace engine
