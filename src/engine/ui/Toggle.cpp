/*
 * Switches a mark on and off, and lets a toggle that comes on through `set` switch off the one its
 * group had before.
 */
#include "engine/ui/Toggle.h"

#include "engine/core/Object.h"

namespace engine {
COMPONENT(ToggleGroup, Component)
COMPONENT(Toggle, Button)

void Toggle::enable() {
    join(group ? group : object().getUpward<ToggleGroup>());
    show();
}

void Toggle::join(Ref<ToggleGroup> joined) {
    group = joined;
    if (group && on) group->current = this;
}

void Toggle::show() {
    if (mark) mark->setActive(on);
}

void Toggle::setQuietly(bool value) {
    on = value;
    if (group && on) group->current = this;
    if (group && !on && group->current == this) group->current = nullptr;
    show();
}

void Toggle::set(bool value) {
    if (on == value) return;
    // Read before `setQuietly` puts this toggle in its place. Both toggles hold their new state
    // before either one's `changed` is told, the old one's first.
    Ref<Toggle> other = value && group ? group->current : Ref<Toggle>();
    setQuietly(value);
    if (other && other != this) {
        other->on = false;
        other->show();
        other->changed(false);
    }
    changed(value);
}

void Toggle::pointerClick(Pointer&) {
    if (!answers()) return;
    click();
    // A click can't switch off the toggle that is on in a group.
    if (on && group) return;
    set(!on);
}

}  // namespace engine
