#pragma once
#include "engine/services/SoundClip.h"
#include "engine/ui/PointerTarget.h"
#include "framework/Game.h"

enum class EnumTouchEventType { OnClick = 0, OnDown = 1, OnUp = 2, OnEnter = 3, OnExit = 4 };

// What a control of the menus does. Once a handler has run, the events of all controls are lost for 0.1 s of
// real time, so that no two buttons are pressed as one. How a control looks while it is pressed is its
// Button's business; one whose Button is dead does nothing.
class EventTriggerListener : public PointerTarget {
public:
    Event<> onClick, onDown, onUp, onEnter, onExit;
    SoundClip sound;  // of a click that counts
    FIELDS(onClick, onDown, onUp, onEnter, onExit, sound)

    // The control's own, added when it has none.
    static EventTriggerListener& Get(Object& go);
    // In place of the handler bound before.
    void SetEventHandle(EnumTouchEventType type, Action<> handle);
    void RemoveAllHandle();

    void pointerClick(Pointer&) override { call(onClick, sound); }
    void pointerDown(Pointer&) override { call(onDown); }
    void pointerUp(Pointer&) override { call(onUp); }
    void pointerEnter(Pointer&) override { call(onEnter); }
    void pointerExit(Pointer&) override { call(onExit); }

private:
    // By EnumTouchEventType.
    std::array<Event<>*, 5> events() { return {&onClick, &onDown, &onUp, &onEnter, &onExit}; }
    void call(const Event<>& handler, SoundClip sound = {});
};
