/*
 * Keeps a number between two ends and shows it as a bar and a knob. Presses and drags reach `set`
 * through `follow`; `set` stores, shows and reports a value only when it differs.
 */
#include "engine/ui/Slider.h"

#include "engine/core/Object.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"

namespace engine {
COMPONENT(Slider, PointerTarget)

float Slider::share() const {
    return highest > lowest ? std::clamp((value - lowest) / (highest - lowest), 0.f, 1.f) : 0;
}

void Slider::set(float wanted) {
    // Rounded before it is clamped, so an end that isn't whole can still be reached: 4.6 becomes
    // 5, then 4.5 if that is the highest.
    if (wholeNumbers) wanted = std::round(wanted);
    wanted = std::clamp(wanted, lowest, std::max(lowest, highest));
    if (wanted == value) return;
    value = wanted;
    show();
    changed(value);
}

void Slider::show() {
    if (fill) fill->fillAmount = share();
    if (knob && knob->anchor().x != share()) knob->setAnchor({share(), knob->anchor().y});
}

void Slider::follow(Pointer& pointer) {
    if (!interactable || !Group::letsAnswer(object())) return;
    // The knob's middle follows the finger along the way that it has.
    Ref<Object> way = knob ? knob->object().parent() : Ref<Object>();
    const Area& area = Area::of(way ? *way : object());
    Rect rect = area.rect();
    // A way without width would mean a division by zero. On one 200 wide from -100, a finger at 50
    // gives 0.75, which is 7.5 between 0 and 10.
    if (rect.size().x <= 0) return;
    set(lowest + (pointer.on(area).x - rect.min.x) / rect.size().x * (highest - lowest));
}

}  // namespace engine
