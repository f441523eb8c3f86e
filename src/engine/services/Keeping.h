#pragma once

namespace engine {

// Whether what the player does stays in his Preferences. Waits: writing fails, on a full disk for example,
// and is tried again until it succeeds. Lost: in this run his file can't be written.
enum class Keeping { Kept, Waits, Lost };
Keeping keeping();

}  // namespace engine
