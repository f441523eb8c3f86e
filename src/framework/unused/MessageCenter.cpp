/*
 * Delivers messages by name to the listeners in one shared table, in the order in which they were
 * added. A name loses its entry with its last listener, and a message nobody listens to is
 * dropped.
 */
#include "framework/unused/MessageCenter.h"

static std::map<std::string, std::vector<MessageEvent>> dicMessageEvents;

void Message::Send() const {
    MessageCenter::SendMessage(*this);
}

void MessageCenter::AddListener(const std::string& messageName, const MessageEvent& messageEvent) {
    auto& listeners = dicMessageEvents[messageName];
    if (std::ranges::find(listeners, messageEvent) == listeners.end()) listeners.push_back(messageEvent);
}

void MessageCenter::RemoveListener(const std::string& messageName, const MessageEvent& messageEvent) {
    auto listeners = dicMessageEvents.find(messageName);
    if (listeners == dicMessageEvents.end()) return;
    std::erase(listeners->second, messageEvent);
    if (listeners->second.empty()) dicMessageEvents.erase(listeners);
}

void MessageCenter::RemoveAllListener() {
    dicMessageEvents.clear();
}

void MessageCenter::SendMessage(const Message& message) {
    auto found = dicMessageEvents.find(message.Name);
    if (found == dicMessageEvents.end()) return;
    // Going through a copy keeps the loop valid. One removed meanwhile still hears this message,
    // and one added hears only the next.
    auto listeners = found->second;  // they may add and remove some
    for (auto& listener : listeners)
        listener(message);
}
