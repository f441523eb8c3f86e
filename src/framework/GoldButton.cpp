/*
 * Picks among all GoldButtons the topmost that a finger could reach and sends it down, up and
 * click, as a touch would.
 */
#include "framework/GoldButton.h"

#include "engine/input/Input.h"
#include "engine/ui/Area.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "framework/CoveredBy.h"

COMPONENT(GoldButton, Component)

bool GoldButton::isInReach() const {
    if (!object().get<Button>()->answers()) return false;
    std::vector<Ref<Object>> hits;
    Canvas::findHits(Canvas::toScreen(Area::of(object()).centre(), object()), hits);
    // A hit on a child counts as one on the button; something foreign in front of its centre rules
    // it out.
    return !hits.empty() && hits.front()->isUnder(object());
}

void GoldButton::press() {
    Pointer pointer;
    // The list is taken before the calls and each entry is tested again, since a handler may
    // destroy targets.
    auto targets = object().all<PointerTarget>();
    for (auto call : {&PointerTarget::pointerDown, &PointerTarget::pointerUp, &PointerTarget::pointerClick})
        for (const Ref<PointerTarget>& target : targets)
            if (target) ((*target).*call)(pointer);
}

void GoldButton::pressTopmost() {
    if (!Input::enabled()) return;
    Ref<GoldButton> topmost;
    for (const Ref<GoldButton>& each : World::all<GoldButton>())
        if (each->isInReach() && (!topmost || isCoveredBy(*topmost, *each))) topmost = each;
    // Tested after the choice: when the topmost button spends, none below it is pressed instead.
    if (topmost && !topmost->spends) topmost->press();
}
