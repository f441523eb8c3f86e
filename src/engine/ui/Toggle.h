#pragma once
#include "engine/ui/Button.h"

namespace engine {

class Toggle;

// Of its toggles one is on.
class ToggleGroup : public Component {
public:
    Ref<Toggle> current;  // the one that is on; set by the toggles
};

// A switch that shows `mark` while it is on.
class Toggle : public Button {
public:
    bool on = false;
    Ref<Object> mark;        // shown while it is on
    Ref<ToggleGroup> group;  // when nobody names one: the nearest above
    Event<bool> changed;
    FIELDS(on, changed)
    OPTIONAL_FIELDS(mark, group)

    void join(Ref<ToggleGroup> group);
    // Tells `changed` when it does.
    void set(bool on);
    void setQuietly(bool on);

    void enable() override;
    void pointerClick(Pointer& pointer) override;

private:
    void show();
};

}  // namespace engine
