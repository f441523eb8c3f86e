#pragma once
#include <pugixml.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// An XML file of the content folder, parsed, that can tell the place of each of its elements.
class XmlFile {
public:
    // A missing or broken file is an empty document, with a line in the log.
    explicit XmlFile(std::string_view name);
    // The same for a text that stands in no file; `name` is what messages call it.
    XmlFile(std::string_view name, std::string text);
    // Both once: the elements point into it.
    XmlFile(const XmlFile&) = delete;

    pugi::xml_node root() const { return document_.document_element(); }
    const std::string& name() const { return name_; }
    // Why it can't be parsed, with file and line; empty for a sound one.
    const std::string& fault() const { return fault_; }
    int line(pugi::xml_node element) const;
    // "UI/PanelMain.xml:12", for messages.
    std::string place(pugi::xml_node element) const;

private:
    void parse();
    int lineAt(ptrdiff_t offset) const;
    std::string name_, text_, fault_;
    mutable std::vector<ptrdiff_t> lineEnds_;  // once a line was asked for
    pugi::xml_document document_;
};

}  // namespace engine
