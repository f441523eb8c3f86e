#pragma once
#include "engine/animation/Timeline.h"
#include "engine/services/SoundClip.h"
#include "framework/Game.h"

// What happens around a cutscene: stands beside its CinemaMgr.
class CinemaInterface : public Component {
public:
    virtual void StartAction() {}
    virtual void EndAction() {}
};

// Plays a cutscene when it is shown. Without one it is over at once.
class CinemaMgr : public Component {
public:
    Ref<Timeline> cutscene;
    Ref<Object> cgObj;  // shown meanwhile, then gone for good
    SoundClip bgAC;     // its music
    OPTIONAL_FIELDS(cutscene, cgObj, bgAC)

    bool isCinemaRunning = false;

    void QuitCG();  // jumps to its end

    void enable() override;

private:
    void finish();
};
