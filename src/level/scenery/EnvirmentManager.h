#pragma once
#include "engine/draw/Scenery.h"
#include "framework/Game.h"

// How the scene shows while a skill changes it.
struct SceneFogConfig {
    bool isOpen = false;
    Color fogColor;
    float startDis = 30, endDis = 120;  // from here on it thickens, and there nothing else is seen
    FIELDS(isOpen, fogColor, startDis, endDis)
};

// Tints a level's scenery and sky, and slows its time, for skills. The look before the first of them comes
// back whole.
class EnvirmentManager : public Component {
public:
    static Ref<EnvirmentManager> instance;

    std::vector<Ref<Object>> sceneParents;  // all below them is scenery
    FIELDS(sceneParents)

    // In `speed` seconds to a look, and back after `duration` seconds of real time.
    void SetColor(const Color& color, const SceneFogConfig& fogData, float speed, float duration);
    void SetFog(SceneFogConfig data, float speed);
    void SwitchFog(bool isOpen);
    void ResumeFog();  // as it was before the last change
    void Rest(float speed);
    void ResetTest() { Rest(1); }
    void StartTimeScale(float timeScale, float duration);  // of real time
    void AddParent(Ref<Object> parent, bool clearBefore);
    CALLABLE(SwitchFog, ResumeFog, Rest, ResetTest, StartTimeScale)

    void wake() override { instance = this; }
    void firstFrame() override;
    void disable() override { endTimeScale(); }

private:
    void tint(const Color& target, float speed);
    void returnTo(SceneFogConfig fog, float speed);
    void endTimeScale();

    Ref<Sky> sky;
    Color now;                             // of all scenery
    SceneFogConfig first, before, latest;  // fog: of the place, before the last change, and since then
    RoutineHandle goingBack, timeEffect;
    bool isStopped = false, isSlow = false;  // game time, by a skill
};
