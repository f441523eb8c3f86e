/*
 * Hands texts from other threads to components: send puts them into a queue under the mutex, and
 * deliver empties it and calls the operations in the thread that it runs in.
 */
#include "engine/services/Messages.h"

#include "engine/core/Log.h"
#include "engine/core/World.h"

namespace engine {
namespace {

struct Message {
    std::string object, operation, text;
};

std::mutex mutex;  // guards the queue
std::vector<Message> queue;

// Fits an operation without parameters, which ignores the text, or with a single one whose type
// can be read from text.
bool takesText(const Operation& operation) {
    return operation.parameters.empty() ||
           (operation.parameters.size() == 1 && operation.parameters[0]->read);
}

void call(Component& component, const Operation& operation, const std::string& text) {
    // The operation gets bare pointers, so values must own what they point to until the call
    // returns.
    std::vector<std::shared_ptr<void>> values;
    std::vector<void*> arguments;
    for (const FieldType* parameter : operation.parameters) {
        values.push_back(parameter->make());
        parameter->read(values.back().get(), text);
        arguments.push_back(values.back().get());
    }
    operation.call(component, arguments.data());
}

void deliverOne(const Message& message) {
    Ref<Object> object = World::find(message.object);
    if (!object) {
        Log::warning("Message {} for {}: there is no such object", message.operation, message.object);
        return;
    }
    // The first component that takes the message gets it, and the search ends there.
    for (const Ref<Component>& component : object->all<Component>())
        if (const Operation* operation = component->type().operation(message.operation);
            operation && takesText(*operation)) {
            World::guarded(*component, message.operation.c_str(),
                           [&] { call(*component, *operation, message.text); });
            return;
        }
    Log::warning("Message {} for {}: no component of it takes this message", message.operation,
                 object->path());
}

}  // namespace

void Messages::send(std::string object, std::string operation, std::string text) {
    std::lock_guard lock(mutex);
    queue.push_back({std::move(object), std::move(operation), std::move(text)});
}

void Messages::deliver() {
    std::vector<Message> messages;
    {
        // The lock is held for the swap alone. An operation may therefore send a message itself
        // without a deadlock; it waits for the next deliver.
        std::lock_guard lock(mutex);
        messages.swap(queue);
    }
    for (const Message& message : messages)
        deliverOne(message);
}

}  // namespace engine
