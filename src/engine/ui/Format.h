#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The shortest text that reads back as the same number, never with an exponent: "0.1", "3", "-2.5".
std::string shortest(float number);
std::string shortest(double number);

// Puts values in place of {0}, {1}, …; {0:F1} asks for one decimal. What has no value stays as it is, and
// values without a place are left out: texts in several languages are written by people.
std::string formatWith(std::string_view pattern, const std::vector<std::string>& values);

inline std::string asText(std::string_view text) {
    return std::string(text);
}
template <class T>
requires std::is_arithmetic_v<T> std::string asText(T value) {
    if constexpr (std::is_floating_point_v<T>)
        return shortest(value);
    else
        return std::to_string(value);
}
template <class... Values>
std::string format(std::string_view pattern, const Values&... values) {
    return formatWith(pattern, {asText(values)...});
}

}  // namespace engine
