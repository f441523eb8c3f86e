#pragma once

// The current hero can still gain levels.
bool isHeroBelowLimit();
