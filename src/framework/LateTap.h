#pragma once

// Where the button to strike was, a result has its way on, and where "Claim" was, "Go" comes. They take no
// tap for so many seconds from then on: it was meant for an enemy, or for the next reward.
inline constexpr float lateTapTm = 0.6f;
