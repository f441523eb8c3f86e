#pragma once
#include <string_view>

#include "data/LGameEvent.h"
#include "engine/core/Action.h"

using OnEvent = engine::Action<const LGameEvent&>;

// Tells handlers of the events of their tag, in the order they subscribed. A handler may subscribe,
// unsubscribe and raise events: who hears the running event is settled when it starts.
class LGameEventDispatcher {
public:
    // The same handler twice counts once.
    static void addListener(std::string_view tag, OnEvent handler);
    static void removeListener(std::string_view tag, const OnEvent& handler);
    static void dispatcherEvent(const LGameEvent& event);
    static void clear();  // for tests
};
