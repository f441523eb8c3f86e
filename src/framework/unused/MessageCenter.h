#pragma once
#include <any>
#include <map>
#include <string>

#include "framework/Game.h"

// Something that happened, by name, for whoever listens.
struct Message {
    std::string Name;
    std::any Sender, Content;
    std::map<std::string, std::any> dicDatas;  // further values

    void Send() const;
};
using MessageEvent = Action<const Message&>;

class MessageCenter {
public:
    // A listener hears each message once, however often it was added.
    static void AddListener(const std::string& messageName, const MessageEvent& messageEvent);
    static void RemoveListener(const std::string& messageName, const MessageEvent& messageEvent);
    static void RemoveAllListener();
    static void SendMessage(const Message& message);
};
