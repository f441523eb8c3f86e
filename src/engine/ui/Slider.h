#pragma once
#include "engine/core/Action.h"
#include "engine/ui/Area.h"
#include "engine/ui/PointerTarget.h"

namespace engine {

class Image;

// A number between two ends, shown by a bar that fills and a knob that travels. Also good for bars that
// nobody can move.
class Slider : public PointerTarget {
public:
    float value = 0, lowest = 0, highest = 1;
    bool wholeNumbers = false;
    bool interactable = true;
    Ref<Image> fill;  // filled to the value
    Ref<Area> knob;   // its anchor travels across its parent's area
    Event<float> changed;
    FIELDS(value, lowest, highest, wholeNumbers, interactable, changed)
    OPTIONAL_FIELDS(fill, knob)

    // Held between the ends. Tells `changed` when it does.
    void set(float value);
    float share() const;  // 0 at the lowest end, 1 at the highest

    void enable() override { show(); }
    void lateFrame() override { show(); }  // also for those who write the fields
    void pointerDown(Pointer& pointer) override { follow(pointer); }
    void drag(Pointer& pointer) override { follow(pointer); }

private:
    void follow(Pointer& pointer);
    void show();
};

}  // namespace engine
