#include "data/DataManager.h"

// While its object is active the back key does nothing.
class StopMobileBackEnter : public Component {
public:
    void enable() override { DataManager::Instance->isStopEnterMobileBack = true; }
    void disable() override { DataManager::Instance->isStopEnterMobileBack = false; }
};
COMPONENT(StopMobileBackEnter, Component)
