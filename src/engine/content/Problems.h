#pragma once
#include "engine/content/Element.h"

namespace engine {

// Faults found while content is read: one line each, with its file, line and cause. What is sound is used all
// the same.
class Problems {
public:
    template <class... Args>
    void add(const Place& place, fmt::format_string<Args...> text, Args&&... args) {
        lines_.push_back(fmt::format("{}: {}", place.text(), fmt::format(text, std::forward<Args>(args)...)));
    }
    const std::vector<std::string>& lines() const { return lines_; }

private:
    std::vector<std::string> lines_;
};

}  // namespace engine
