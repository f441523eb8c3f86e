#pragma once
#include "engine/content/Element.h"

namespace engine {

// Faults found while content is read: one line each, with its file, line and cause. What is sound is used all
// the same.
class Problems {
public:
    template <class... Args>
    void add(const Place& place, fmt::format_string<Args...> text, Args&&... args) {
        std::string line =
            fmt::format("{}: {}", place.text(), fmt::format(text, std::forward<Args>(args)...));
        // One of a repeated element shows in each copy.
        if (std::find(lines_.begin(), lines_.end(), line) == lines_.end()) lines_.push_back(std::move(line));
    }
    const std::vector<std::string>& lines() const { return lines_; }

private:
    std::vector<std::string> lines_;
};

}  // namespace engine
