#pragma once
#include "framework/Game.h"

// A building that breaks. No level has one yet.
class DynamicBuilding : public Component {
public:
    virtual void DestoryBuilding() = 0;              // altogether
    virtual void DestoryBuilding(float radius) = 0;  // if the hero is so near
};
