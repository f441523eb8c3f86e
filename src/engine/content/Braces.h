#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/Element.h"

namespace engine {

// What the braces in content files stand for:
//     {title}       the template's parameter of that name
//     {1..7}        the element stands for seven: one with 1, one with 2, …
//     {GET|HAVEGET} the same for two, each with one of the words
//     {}            the number or word of the first such braces, also in the element's children
// Further ranges of a repeated element run along evenly: {-390..390} spreads seven over that width. Braces
// that mean none of this, such as the {0} of a text, stay as they are.
struct Braces {
    std::shared_ptr<const std::vector<Element::Attribute>> parameters = nullptr;
    int index = 0;       // of the copy, counted from 0
    int count = 1;       // of the copies
    std::string number;  // what {} stands for; empty outside of repeated elements

    std::string fill(std::string_view text) const;
    // The element without its children.
    Element fill(const Element& element) const;
    // With all that is below it, where each repeated element is written out.
    Element fillWhole(const Element& element) const;
    // For each copy that the element stands for: this, with the copy's own numbers.
    std::vector<Braces> copies(const Element& element) const;

private:
    friend struct Filling;
    void fill(Element::Attribute& attribute) const;
    const Element::Attribute* parameterIn(std::string_view text) const;  // that is all of the text
};

// A text with braces and what they stood for: it can be filled again when a parameter changed.
struct Filling {
    std::string text;
    Braces braces;

    // All values in the element and below it.
    static void again(Element& element);
};

}  // namespace engine
