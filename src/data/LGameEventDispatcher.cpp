/*
 * Keeps one map from tag to handlers for the whole program and calls the handlers of an event's
 * tag one after another, before dispatcherEvent returns. An event may therefore live on the
 * sender's stack and point to data of his.
 */
#include "data/LGameEventDispatcher.h"

#include <algorithm>
#include <map>
#include <vector>

#include "engine/core/Log.h"

// std::less<> lets a string_view be looked up without making a string of it.
static std::map<std::string, std::vector<OnEvent>, std::less<>> events;

void LGameEventDispatcher::addListener(std::string_view tag, OnEvent handler) {
    auto& handlers = events[std::string(tag)];
    if (std::ranges::find(handlers, handler) == handlers.end()) handlers.push_back(std::move(handler));
}

void LGameEventDispatcher::removeListener(std::string_view tag, const OnEvent& handler) {
    auto listened = events.find(tag);
    if (listened == events.end()) return;
    auto& handlers = listened->second;
    if (auto found = std::ranges::find(handlers, handler); found != handlers.end()) handlers.erase(found);
}

void LGameEventDispatcher::dispatcherEvent(const LGameEvent& event) {
    auto listened = events.find(event._TAG);
    if (listened == events.end()) return;
    // The loop runs over a copy, as a handler that subscribes could make the vector move its
    // elements. A handler removed during the event still gets this one.
    auto handlers = listened->second;  // they may come and go meanwhile
    for (const OnEvent& handler : handlers) {
        // A listener's fault must not undo what the event tells of, nor keep it from the others.
        try {
            handler(event);
        } catch (const std::exception& error) {
            engine::Log::error("a listener to {} failed: {}", event._TAG, error.what());
        }
    }
}

void LGameEventDispatcher::clear() {
    events.clear();
}
