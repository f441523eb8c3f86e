#pragma once
#include <optional>
#include <string_view>
#include <vector>

// The whole numbers of a text such as "2_0_-1". None when a piece is no number.
std::optional<std::vector<int>> readNumberList(std::string_view text, char separator);
