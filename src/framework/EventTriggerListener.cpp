#include "framework/EventTriggerListener.h"

#include "engine/ui/Button.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"

COMPONENT(EventTriggerListener, PointerTarget)

// Real time of the last event that a handler got.
static double handledAt = -1;

static bool mIsCanCallEvent() {
    constexpr double gateSeconds = 0.1;
    double passed = Time::real() - handledAt;
    return passed < 0 || passed >= gateSeconds;
}

EventTriggerListener& EventTriggerListener::Get(Object& go) {
    return GetOrAddComponent<EventTriggerListener>(go);
}

void EventTriggerListener::SetEventHandle(EnumTouchEventType type, Action<> handle) {
    Event<>* events[] = {&onClick, &onDown, &onUp, &onEnter, &onExit};
    Event<>& event = *events[int(type)];
    event.clear();
    event.add(std::move(handle));
}

void EventTriggerListener::RemoveAllHandle() {
    for (Event<>* event : {&onClick, &onDown, &onUp, &onEnter, &onExit})
        event->clear();
}

void EventTriggerListener::call(const Event<>& handler, SoundClip sound) {
    if (handler.empty() || !mIsCanCallEvent()) return;
    if (Ref<Button> button = object().get<Button>(); button && !button->answers()) return;
    handledAt = Time::real();
    if (sound && SoundManager::self) SoundManager::self->SetEffectAC(sound);
    handler();
}
