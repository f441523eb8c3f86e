#include "data/DefaultSDKInfImpl.h"
#include "engine/core/Type.h"
#include "engine/services/Preferences.h"
#include "framework/Game.h"
#include "sdk/LPomvara.h"

// Lets the publisher's services act in the game.
class DontDestroy : public Component {
public:
    // For a developer's button.
    void ClearAllData() { Preferences::deleteAll(); }
    CALLABLE(ClearAllData)

    void wake() override {
        LPomvara::OnInit([] { LPomvara::Instance->RegisterSDKInf(std::make_unique<DefaultSDKInfImpl>()); });
    }
};
COMPONENT(DontDestroy, Component)
