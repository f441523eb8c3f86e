#include "engine/content/XmlFile.h"

#include "engine/content/Resources.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

int lineAt(const std::string& text, ptrdiff_t offset) {
    auto end = text.begin() + std::clamp<ptrdiff_t>(offset, 0, ptrdiff_t(text.size()));
    return 1 + int(std::count(text.begin(), end, '\n'));
}

}  // namespace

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
        Log::error("{}:{}: {}", name_, lineAt(text_, result.offset), result.description());
        document_.reset();
    }
}

int XmlFile::line(pugi::xml_node element) const {
    return lineAt(text_, element.offset_debug());
}

std::string XmlFile::place(pugi::xml_node element) const {
    return fmt::format("{}:{}", name_, line(element));
}

}  // namespace engine
