/*
 * Parses an XML text with pugixml and turns byte offsets into line numbers for messages. The text
 * is kept beside the document, because lines are counted in it.
 */
#include "engine/content/XmlFile.h"

#include "engine/content/Resources.h"
#include "engine/core/Log.h"

namespace engine {
XmlFile::XmlFile(std::string_view name) : name_(name) {
    if (!name_.ends_with(".xml")) name_ += ".xml";
    if (auto text = Resources::text(name_)) {
        text_ = std::move(*text);
        parse();
    }
}

XmlFile::XmlFile(std::string_view name, std::string text) : name_(name), text_(std::move(text)) {
    parse();
}

void XmlFile::parse() {
    pugi::xml_parse_result result = document_.load_buffer(text_.data(), text_.size());
    if (!result) {
        fault_ = fmt::format("{}:{}: {}", name_, lineAt(result.offset), result.description());
        Log::error("{}", fault_);
        // pugixml keeps what it parsed before the fault; this drops it.
        document_.reset();
    }
}

int XmlFile::line(pugi::xml_node element) const {
    return lineAt(element.offset_debug());
}

int XmlFile::lineAt(ptrdiff_t offset) const {
    if (lineEnds_.empty()) {
        for (size_t end = text_.find('\n'); end != text_.npos; end = text_.find('\n', end + 1))
            lineEnds_.push_back(ptrdiff_t(end));
        lineEnds_.push_back(ptrdiff_t(text_.size()));
    }
    return 1 + int(std::lower_bound(lineEnds_.begin(), lineEnds_.end(), offset) - lineEnds_.begin());
}

std::string XmlFile::place(pugi::xml_node element) const {
    return fmt::format("{}:{}", name_, line(element));
}

}  // namespace engine
