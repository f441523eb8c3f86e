/*
 * Turns a named template into one merged element tree. compose() starts fromTemplate, which
 * settles the parameters, fills the root's attributes and goes on to object(); that composes the
 * base first, if there is one, and then lets addChildren lay the file's own children over the
 * inherited ones. Sources are shared by all composers, so composing only copies from them and
 * changes nothing but its own tree. The list of open templates grows and shrinks with the
 * recursion.
 */
#include "engine/content/Composer.h"

#include "engine/content/Resources.h"
#include "engine/content/XmlFile.h"

namespace engine {
namespace {

// The root elements of all files that were read, and of texts that stand in none.
std::map<std::string, Element>& sources() {
    // A map keeps its elements in place when others are added. Composing relies on this: it holds
    // a reference to one source while it reads further ones.
    static std::map<std::string, Element> sources;
    return sources;
}
// Kept apart from the sources, since those also hold files and names that were looked for in vain.
std::set<std::string>& definedNames() {
    static std::set<std::string> names;
    return names;
}

bool isNode(const Element& element) {
    return element.name == "object";
}

// False when there is no parameter of that name.
bool giveParameter(std::vector<Element::Attribute>& parameters, const Element::Attribute& given) {
    for (auto& parameter : parameters)
        if (parameter.name == given.name) {
            // Place and filling come along, so a refill works from the giver's text and a fault
            // points to the giver's line.
            parameter = given;
            return true;
        }
    return false;
}

// Holds the parent and an index, because removing a part means erasing it from the parent's list.
// It is valid only until that list changes.
struct Part {
    Element* parent = nullptr;
    size_t index = 0;
    Element& element() const { return parent->children[index]; }
};

// By names joined with "/": a child, or else the nearest below.
Part findPart(Element& under, std::string_view path) {
    size_t slash = path.find('/');
    std::vector<Element*> open{&under};
    // The list grows while it is walked, which makes the search go level by level and rules out
    // iterators here.
    for (size_t i = 0; i < open.size(); ++i)
        for (size_t k = 0; k < open[i]->children.size(); ++k) {
            Element& child = open[i]->children[k];
            if (!isNode(child)) continue;
            open.push_back(&child);
            if (child.value("name") != path.substr(0, slash)) continue;
            if (slash == path.npos) return {open[i], k};
            // If the rest of the path is not below this match, the search goes on: Panel/Title
            // passes over a nearer Panel that has no Title under it.
            if (Part found = findPart(child, path.substr(slash + 1)); found.parent) return found;
        }
    return {};
}

}  // namespace

std::string shortName(std::string_view resource) {
    // Without a slash rfind gives npos, and npos + 1 is 0, so the whole name remains.
    return std::string(resource.substr(resource.rfind('/') + 1));
}

// --- files

const Element& Composer::source(const std::string& name) {
    // A missing name is stored too, as an element without a name, so it is looked up only once.
    auto found = sources().find(name);
    // Whoever names a missing one says so, with its own place.
    if (found == sources().end())
        found =
            sources().emplace(name, Resources::exists(name) ? Element::read(XmlFile(name)) : Element()).first;
    return found->second;
}

void Composer::readAhead(const std::string& name) {
    // Templates may name one another in a circle; each name is followed once, so the walk ends.
    std::set<std::string> seen{name};
    std::vector<const Element*> open{&source(name)};
    while (!open.empty()) {
        const Element& element = *open.back();
        open.pop_back();
        // A name with braces is known only when parameters are filled in, so that template is read
        // when it is composed.
        for (const char* attribute : {"base", "use"})
            if (std::string other(element.value(attribute));
                !other.empty() && other.find('{') == other.npos && seen.insert(other).second)
                open.push_back(&source(other));
        for (const Element& child : element.children)
            open.push_back(&child);
    }
}

// Assigns into the stored element, so it must not run while a template of that name is being
// composed: the reference held there would see the new content.
void Composer::define(const std::string& name, std::string xml) {
    sources()[name] = Element::read(XmlFile(name, std::move(xml)));
    definedNames().insert(name);
}

bool Composer::defined(const std::string& name) {
    return definedNames().contains(name);
}

// --- templates

Element Composer::compose(const std::string& name) {
    return fromTemplate(name, {}, {});
}

Element Composer::fromTemplate(const std::string& name, const Attributes& given, const Place& user) {
    const Element& root = source(name);
    if (root.name.empty() || std::find(open_.begin(), open_.end(), name) != open_.end()) {
        if (root.name.empty())
            problems_.add(user.file ? user : root.place, "there is no template \"{}\"", name);
        else
            problems_.add(user, "\"{}\" builds on itself", name);
        Element empty{"object", {}, {}, {}, user};  // what is asked of it would be further faults
        for (const auto& attribute : given)
            if (attribute.name == "name") empty.set(attribute);
        return empty;
    }
    // Taken off again at the end, so a template may be used twice side by side but not within
    // itself.
    open_.push_back(name);

    // What the user gives are parameters, or else attributes of the root object.
    auto parameters = std::make_shared<Attributes>();
    // Shares the table, so a default may name parameters listed before it, and the values given
    // further down reach the filling of the root and its children.
    Braces braces{parameters};
    for (const Element& child : root.children)
        if (child.name == "params")
            for (const auto& [parameter, value, place, filling] : child.attributes)
                parameters->push_back({parameter, braces.fill(value), place});
    Attributes rest;
    for (const auto& attribute : given)
        if (!giveParameter(*parameters, attribute)) rest.push_back(attribute);

    Element element = braces.fill(root);
    // Being abstract is not inherited from a base. This comes before the given attributes are set,
    // since those may carry the user's own mark.
    if (open_.size() > 1) element.take("abstract");
    for (const auto& attribute : rest)
        element.set(attribute);
    // Set before the base is composed, which receives it as a given attribute: a Dog built on
    // Enemy is called Dog. A name that the user gave is already there and stays.
    if (!element.find("name")) element.set({"name", shortName(name), element.place});
    element = object(std::move(element), root.children, braces);
    // The base was composed within object() and has added its tables by now, which gives the order
    // from the innermost outwards.
    element.parameters.push_back(parameters);
    open_.pop_back();
    return element;
}

// An object with its own and inherited children. Its attributes are filled in already.
Element Composer::object(Element element, const std::vector<Element>& children, const Braces& braces) {
    // Both must come off: left in place, the base's name would be handed to the base among the
    // given attributes and make it build on itself. When both are written, base counts.
    std::string base = element.take("base"), used = element.take("use");
    if (base.empty()) base = used;
    if (!base.empty()) element = fromTemplate(base, element.attributes, element.place);
    addChildren(element, children, braces);
    return element;
}

void Composer::addChildren(Element& target, const std::vector<Element>& children, const Braces& outer) {
    // Gathered before anything is added, so only names from the base are compared; siblings in
    // this list may share a name.
    std::set<std::string, std::less<>> inherited;
    for (const Element& child : target.children)
        if (isNode(child)) inherited.insert(std::string(child.value("name")));
    std::map<std::string, size_t> occurrences;  // of components, by class

    for (const Element& child : children) {
        if (child.name == "params") continue;
        std::vector<Braces> copies = outer.copies(child);
        // Not one component for each copy of its object in each of them, but each copy's own.
        bool isComponent = !isNode(child) && child.name != "part";
        // In an object that stands for three, a component with {red|green|blue} would give three
        // copies as well. The outer braces alone give the second object, with index 1, just the
        // green one.
        if (isComponent && outer.count > 1 && int(copies.size()) == outer.count) copies = {outer};
        for (const Braces& braces : copies) {
            if (isNode(child)) {
                Element added = object(braces.fill(child), child.children, braces);
                if (inherited.contains(added.value("name")))
                    problems_.add(added.place,
                                  "the template has a part \"{}\" already: change it with <part name=\"{}\">",
                                  added.value("name"), added.value("name"));
                target.children.push_back(std::move(added));
            } else if (child.name == "part") {
                // A repeated change goes to one part after another: Day{1..7} names Day1 to Day7.
                changePart(target, child, braces);
            } else {
                Element component = braces.fillWhole(child);
                // Comes before the counting, so that both ways of writing a class count as the
                // same one.
                if (component.name == "component") component.name = component.take("class");
                size_t occurrence = occurrences[component.name]++;
                addComponent(target, std::move(component), occurrence);
            }
        }
    }
}

void Composer::changePart(Element& target, const Element& change, const Braces& braces) {
    Element wanted = braces.fill(change);
    // The name is the way to the part, so it is taken off and does not become a new value.
    std::string path = wanted.take("name");
    Part part = findPart(target, path);
    if (!part.parent) {
        problems_.add(change.place, "there is no part \"{}\" to change", path);
    } else if (wanted.take("remove") == "true") {
        part.parent->children.erase(part.parent->children.begin() + long(part.index));
    } else {
        Element& changed = part.element();
        for (const auto& attribute : wanted.attributes) {
            // The outermost table that declares the parameter takes the value; inner ones that
            // were made of it follow in the refill. An attribute that is no parameter is replaced
            // together with its filling, so a later refill does not bring back the template's
            // value.
            auto declares = [&](const auto& table) { return giveParameter(*table, attribute); };
            if (std::any_of(changed.parameters.rbegin(), changed.parameters.rend(), declares))
                Filling::again(changed);
            else
                changed.set(attribute);
        }
        addChildren(changed, change.children, braces);
    }
}

// The nth component of a class changes the nth inherited one, if there is one.
void Composer::addComponent(Element& target, Element component, size_t occurrence) {
    bool remove = component.take("remove") == "true";
    // The number is counted down only at children of the same class: 1 passes over the first match
    // and stops at the second.
    auto same = std::find_if(target.children.begin(), target.children.end(), [&](const Element& child) {
        return child.name == component.name && occurrence-- == 0;
    });
    if (remove) {
        if (same != target.children.end())
            target.children.erase(same);
        else
            problems_.add(component.place, "there is no {} to remove", component.name);
        return;
    }
    if (same == target.children.end()) {
        target.children.push_back(std::move(component));
        return;
    }
    // A field is written as an attribute or as child elements: either replaces what was inherited.
    auto forgetChildren = [same](const std::string& field) {
        std::erase_if(same->children, [&](const Element& child) { return child.name == field; });
    };
    for (const auto& attribute : component.attributes) {
        forgetChildren(attribute.name);
        same->set(attribute);
    }
    // All inherited values go before the first new one is added. In a single loop, the second
    // element of a list would erase the first.
    for (const Element& child : component.children) {
        forgetChildren(child.name);
        same->take(child.name);
    }
    for (Element& child : component.children)
        same->children.push_back(std::move(child));
}

}  // namespace engine
