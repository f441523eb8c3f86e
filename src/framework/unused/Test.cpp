#include "data/DataManager.h"
#include "engine/core/Type.h"

// Gives the player some of an item each time it is switched on.
class Test : public Component {
public:
    ItemIdEnum a{};
    int num = 0;
    FIELDS(a, num)

    void enable() override { DataManager::Instance->AddGameItem(a, num); }
};
COMPONENT(Test, Component)
