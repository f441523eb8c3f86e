#pragma once
#include "engine/content/Braces.h"
#include "engine/content/Problems.h"

namespace engine {

// Makes one whole element of a template or scene: with what it takes from the templates it builds on, its
// parameters filled in and its repeated elements written out.
class Composer {
public:
    explicit Composer(Problems& problems) : problems_(problems) {}
    Element compose(const std::string& name);

    // The root element of a file or defined text, read once. Without a name when there is none.
    static const Element& source(const std::string& name);
    // Reads the file and all that it builds on, so that composing it later finds them read.
    static void readAhead(const std::string& name);
    // A template that stands in no file. What was composed before does not change.
    static void define(const std::string& name, std::string xml);
    static bool defined(const std::string& name);

private:
    using Attributes = std::vector<Element::Attribute>;
    Element fromTemplate(const std::string& name, const Attributes& given, const Place& user);
    Element object(Element element, const std::vector<Element>& children, const Braces& braces);
    void addChildren(Element& target, const std::vector<Element>& children, const Braces& braces);
    void changePart(Element& target, const Element& change, const Braces& braces);
    void addComponent(Element& target, Element component, size_t occurrence);

    Problems& problems_;
    std::vector<std::string> open_;  // templates being composed, to notice one that builds on itself
};

// "UI/Parts/Button" is called "Button".
std::string shortName(std::string_view resource);

}  // namespace engine
