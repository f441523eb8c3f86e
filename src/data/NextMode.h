#pragma once

// The map opens in the hard mode after a victory there, and after the story's end, until the player chooses
// "Normal". Each victory says it anew; without one (DataManager::hadPassChapter) it doesn't count.
inline bool isHardNext = false;
