#pragma once
#include "framework/EnumUIType.h"

class PanelSelectZandor;

// Where something is done that the player hasn't reached yet: one of the hero hub's ways, or a menu of its
// own.
struct HubWay {
    void (PanelSelectZandor::*operation)() = nullptr;
    EnumUIType panel = EnumUIType::None;

    // From the pet hub it leads over the hero hub. Nothing happens where neither is open.
    void go() const;
};
