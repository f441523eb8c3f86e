/*
 * Sends a control's events through one gate, call(), which shares the time of the last handled
 * event with the other listeners through UIStart.
 */
#include "framework/EventTriggerListener.h"

#include "engine/ui/Button.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"

COMPONENT(EventTriggerListener, PointerTarget)

EventTriggerListener& EventTriggerListener::Get(Object& go) {
    return GetOrAddComponent<EventTriggerListener>(go);
}

void EventTriggerListener::SetEventHandle(EnumTouchEventType type, Action<> handle) {
    // The enum's number is the index in events(), so both must keep the same order.
    Event<>& event = *events().at(size_t(type));
    event.clear();
    event.add(std::move(handle));
}

void EventTriggerListener::RemoveAllHandle() {
    for (Event<>* event : events())
        event->clear();
}

void EventTriggerListener::call(const Event<>& handler, SoundClip sound) {
    constexpr double gateSeconds = 0.1;
    Ref<UIStart> root = UIStart::instance;
    // An event without a handler returns before the time is set, so it doesn't hold up the one
    // that follows.
    if (handler.empty() || (root && Time::real() < root->lastEventTm + gateSeconds)) return;
    if (Ref<Button> button = object().get<Button>(); button && !button->answers()) return;
    // Set before the handler runs, so that events it raises itself meet the closed gate, too.
    if (root) root->lastEventTm = Time::real();
    if (SoundManager::self) SoundManager::self->playPress(sound);
    handler();
}
