#pragma once

// Where the button to strike was, a result has its way on. It takes no tap for so many seconds from its
// appearance on: that was meant for an enemy. Nor does "Go", which comes in the place of "Claim".
inline constexpr float lateTapTm = 0.6f;
