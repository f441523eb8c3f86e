/*
 * Reads whole numbers strictly, alone or in lists, and adds two ints without overflow.
 */
#include "data/Numbers.h"

#include <charconv>

#include "engine/core/Fields.h"

std::optional<int> readWholeNumber(std::string_view text) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars stops at the first character that doesn't fit, so the check of `end` turns "12a"
    // away. Empty text and numbers beyond an int come back as errors.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

std::optional<std::vector<int>> readNumberList(std::string_view text, char separator) {
    std::vector<int> numbers;
    for (std::string_view piece : engine::split(text, separator)) {
        std::optional<int> number = readWholeNumber(piece);
        if (!number) return {};
        numbers.push_back(*number);
    }
    return numbers;
}

int sumWithinLimits(int a, int b) {
    using Limits = std::numeric_limits<int>;
    // Added in 64 bits, as overflow of an int is undefined: 2147483647 + 1 stays 2147483647.
    return int(std::clamp(int64_t(a) + b, int64_t(Limits::min()), int64_t(Limits::max())));
}
