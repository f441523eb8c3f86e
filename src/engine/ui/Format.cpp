/*
 * Writes numbers as plain text and fills numbered places in a pattern. Values reach formatWith
 * already as text, so a wish for decimals has to read the number back before rounding it.
 */
#include "engine/ui/Format.h"

#include <charconv>

#include "engine/core/Fields.h"

namespace engine {

template <class Number>
static std::string shortestText(Number number) {
    if (!std::isfinite(number)) return std::isnan(number) ? "NaN" : number > 0 ? "∞" : "-∞";
    if (number == 0) return "0";  // also for -0
    char buffer[400];
    // In fixed notation a double takes 309 digits at its largest and about 330 characters at its
    // smallest. The buffer holds both, so the error code isn't looked at.
    auto end = std::to_chars(buffer, std::end(buffer), number, std::chars_format::fixed).ptr;
    return std::string(buffer, end);
}
std::string shortest(float number) {
    return shortestText(number);
}
std::string shortest(double number) {
    return shortestText(number);
}

// "F1": one decimal, "F0": none.
static std::string withDecimals(const std::string& value, std::string_view wish) {
    if (wish.size() < 2 || (wish[0] != 'F' && wish[0] != 'f')) return value;
    try {
        return fmt::format("{:.{}f}", readNumber(value), int(readInteger(wish.substr(1), 0, 15)));
    } catch (const FieldError&) {
        return value;
    }
}

std::string formatWith(std::string_view pattern, const std::vector<std::string>& values) {
    std::string result;
    for (size_t i = 0; i < pattern.size(); ++i) {
        size_t end = pattern[i] == '{' ? pattern.find('}', i) : pattern.npos;
        std::string_view inside = end == pattern.npos ? "" : pattern.substr(i + 1, end - i - 1);
        std::string_view number = inside.substr(0, inside.find(':'));
        size_t index = 0;
        auto read = std::from_chars(number.data(), number.data() + number.size(), index);
        // The digits must fill all the room up to the colon or brace: {0} and {0:F1} count, {0x}
        // and {name} don't.
        bool known = !number.empty() && read.ec == std::errc() && read.ptr == number.data() + number.size() &&
                     index < values.size();
        if (!known) {
            // Copies just the brace and goes on behind it, so a later place still works: "{a {0}"
            // with 5 gives "{a 5".
            result += pattern[i];
            continue;
        }
        result += number.size() < inside.size()
                      ? withDecimals(values[index], inside.substr(number.size() + 1))
                      : values[index];
        // Jumps to the closing brace. Inserted text is not searched again, so a value that
        // contains {1} stays as it is.
        i = end;
    }
    return result;
}

}  // namespace engine
