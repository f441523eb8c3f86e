#pragma once
#include "engine/animation/Tween.h"
#include "engine/content/Template.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

class RoleBase;

// A number or word that shows over a fighter for a moment. It comes from the interface pool, and goes back by
// being deactivated.
class CombatWidget : public Component {
public:
    float showTime = 0.8f;  // seconds
    Ref<Label> label;
    FIELDS(showTime, label)

    // A widget from the interface's pool, shown; none where there is no interface.
    static Ref<Object> take(const Template& kind);
    // Brings an object of the interface to where this point of the scene is seen. False when no camera shows
    // the scene.
    static bool place(Object& widget, const vec3& point);

protected:
    // Not in a close-up, while the level's own camera rests.
    bool placeOver(const vec3& point);
    // So far above the fighter's crown.
    bool placeOver(const RoleBase& role, float above);
    // As tall as it is now: elites grow after they woke.
    static float heightOf(const RoleBase& role);
    void hideLater(bool realTime);
    // Nothing to show, and false, for less than 1.
    bool showNumber(int num);
    // Quick blows and neighbours would write over each other: the newest stands at its fighter, above the
    // life bars there, and those in its way move up, each above the one below it. Only the latest few stay.
    void makeRoom();

private:
    vec2 halfSize() const;  // with its share of the gap to others, in the interface's world
    void moveUp(float height);

    bool isStacked = false;  // it made room for itself, and makes it for others
    vec3 goal{0};            // where it stands then, or moves to
    Tween rise;
};
