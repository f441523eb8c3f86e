#pragma once
#include <optional>
#include <string_view>
#include <vector>

// Whole numbers in saved texts and tables. None when the text holds anything else.
std::optional<int> readWholeNumber(std::string_view text);
// "2_0_-1"
std::optional<std::vector<int>> readNumberList(std::string_view text, char separator);

// The sum, or the nearest number that an int holds.
int sumWithinLimits(int a, int b);
