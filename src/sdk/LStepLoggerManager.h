#pragma once
#include "engine/core/Type.h"
#include "framework/Game.h"

// Remembers which steps of the game's first minutes were reported. The reports themselves are no longer sent.
class LStepLoggerManager : public Component {
public:
    static Ref<LStepLoggerManager> Instance();  // made at the first need

    int version = 0;  // steps of another version count anew
    std::string appId = "-1", channelId = "0";
    FIELDS(version, appId, channelId)

    void SendStep(int step);
    void SaveStepSaved(int step);
    bool IsStepSend(int step) const;
    // Takes appId and channelId from the file that a store packs into its build, if there is one.
    void ReadConfig();
    CALLABLE(SendStep, SaveStepSaved, ReadConfig)

    void wake() override;
};
