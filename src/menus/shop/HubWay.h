#pragma once
#include "framework/EnumUIType.h"

class PanelSelectZandor;

// Where something is done that the player hasn't reached yet: one of the hero hub's ways, or a menu of its
// own.
struct HubWay {
    void (PanelSelectZandor::*operation)() = nullptr;
    EnumUIType panel = EnumUIType::None;

    // Nothing happens where the hub isn't open.
    void go() const;
};
