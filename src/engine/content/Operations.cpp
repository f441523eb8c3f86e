/*
 * Parses the operations that content names, finds them among live objects and calls them; it also
 * finds objects by name for reference arguments. The constructor splits the text, fits() and
 * check() compare it with a class and its parameters, and run() ties these together. run() looks
 * for a target, checks the arguments against it, builds their values and makes the call. Faults in
 * the text or arguments travel as FieldError, which run() turns into a log line.
 */
#include "engine/content/Operations.h"

#include "engine/core/Log.h"
#include "engine/core/World.h"

namespace engine {

// --- references by name

namespace {

bool answers(Object& object, std::string_view path) {
    size_t slash = path.rfind('/');
    if (slash == path.npos) return object.name() == path;
    return object.name() == path.substr(slash + 1) && object.parent() &&
           answers(*object.parent(), path.substr(0, slash));
}

Nearest findBelow(Object& top, std::string_view path, bool (*accepts)(const Component&)) {
    // The list grows while it is walked, which gives a search by levels: nearer objects are tested
    // before deeper ones.
    std::vector<Object*> open{&top};
    for (size_t i = 0; i < open.size(); ++i) {
        Object& object = *open[i];
        // Done before the name is tested, so that the search goes on below an object that matches
        // but lacks the component.
        open.insert(open.end(), object.children().begin(), object.children().end());
        if (!answers(object, path)) continue;
        if (!accepts) return {&object, nullptr};
        for (Component* component : object.components())
            if (component->alive() && accepts(*component)) return {&object, component};
    }
    return {};
}

}  // namespace

Nearest findNearest(Object& from, std::string_view path, bool (*accepts)(const Component&)) {
    // A sibling of `from` is found at the parent's turn, after everything below `from` has failed.
    for (Ref<Object> top = from; top; top = top->parent())
        if (Nearest found = findBelow(*top, path, accepts); found.object) return found;
    return {};
}

// --- operations

OperationCall::OperationCall(std::string_view text) {
    text = trimmed(text);
    size_t open = text.find('(');
    if (open != text.npos) {
        if (!text.ends_with(')')) throw FieldError(fmt::format("\"{}\" lacks its last bracket", text));
        // In "PanelMain.OnClickSelectRole(1)" the bracket opens at 27 of 30 characters, so 30 - 27
        // - 2 leaves one: the "1".
        for (std::string_view argument : split(text.substr(open + 1, text.size() - open - 2), ','))
            arguments_.emplace_back(argument);
        text = trimmed(text.substr(0, open));
    }
    // The last dot divides, so the class part may contain dots itself.
    size_t dot = text.rfind('.');
    if (dot != text.npos) class_ = text.substr(0, dot);
    operation_ = text.substr(dot == text.npos ? 0 : dot + 1);
    if (operation_.empty() || operation_.find(' ') != operation_.npos)
        throw FieldError(fmt::format("\"{}\" is no operation", text));
}

// Without a class any type that has the operation will do. A named class also fits the types
// derived from it, as the chain of bases is climbed.
bool OperationCall::fits(const Type& type) const {
    bool named = class_.empty();
    for (const Type* one = &type; one && !named; one = one->base)
        named = one->name == class_;
    return named && type.operation(operation_);
}

void OperationCall::check(const Operation& operation, const std::vector<const FieldType*>& types) const {
    size_t written = arguments_.size(), wanted = operation.parameters.size();
    if (written > wanted)
        throw FieldError(fmt::format("{} takes no more than {} arguments", operation_, wanted));
    for (size_t i = 0; i < written; ++i) {
        const FieldType& type = *operation.parameters[i];
        // Reads into a value that is thrown away, just to have bad text throw. References aren't
        // looked up here, since that takes live objects.
        if (type.read) type.read(type.make().get(), arguments_[i]);
        if (!type.read && !type.pointToObject && !type.pointToComponent)
            throw FieldError(fmt::format("a {} can't be written in content", type.name));
    }
    // Event data fills the parameters after the written ones, from its own start: with one written
    // argument of three, parameters 1 and 2 need types 0 and 1. Surplus data is ignored.
    for (size_t i = written; i < wanted; ++i)
        if (i - written >= types.size() || types[i - written] != operation.parameters[i])
            throw FieldError(fmt::format("{} needs a {} after the first {} arguments", operation_,
                                         operation.parameters[i]->name, i));
}

OperationCall::Target OperationCall::findOn(Object& object) const {
    for (Component* component : object.components())
        if (component->alive() && fits(component->type()))
            return {component, component->type().operation(operation_)};
    return {};
}

OperationCall::Target OperationCall::findBelow(Object& top, bool inactiveToo) const {
    std::vector<Object*> open{&top};
    for (size_t i = 0; i < open.size(); ++i) {
        // Skips the object's children as well, since they are never added.
        if (!inactiveToo && !open[i]->active()) continue;
        if (Target found = findOn(*open[i]); found.operation) return found;
        open.insert(open.end(), open[i]->children().begin(), open[i]->children().end());
    }
    return {};
}

OperationCall::Target OperationCall::find(Object& from) const {
    // Objects above come before those below, unlike in findNearest(). The second round includes
    // inactive objects, the last one doesn't.
    for (Ref<Object> object = from; object; object = object->parent())
        if (Target found = findOn(*object); found.operation) return found;
    for (Ref<Object> top = from; top; top = top->parent())
        if (Target found = findBelow(*top, true); found.operation) return found;
    for (size_t i = 0; i < World::roots().size(); ++i)
        if (Target found = findBelow(*World::roots()[i], false); found.operation) return found;
    return {};
}

void OperationCall::run(Object& from, void* const* data, const std::vector<const FieldType*>& types) {
    // A target found earlier is used again for as long as its Ref holds.
    if (!target_.component) target_ = find(from);
    if (!target_.component) {
        Log::error("{}: there is no operation {}{}{}", from.path(), class_, class_.empty() ? "" : ".",
                   operation_);
        return;
    }
    const Operation& operation = *target_.operation;
    // Owns the values that `arguments` merely points to, so it has to last until the call is over.
    std::vector<std::shared_ptr<void>> written;
    std::vector<void*> arguments;
    try {
        // Checked again because the component found now may be of another class than the one seen
        // when the content was read. It also ensures that `types` covers each parameter taken from
        // `data`.
        check(operation, types);
        for (size_t i = 0; i < operation.parameters.size(); ++i) {
            if (i >= arguments_.size()) {
                arguments.push_back(data[i - arguments_.size()]);
                continue;
            }
            const FieldType& type = *operation.parameters[i];
            written.push_back(type.make());
            arguments.push_back(written.back().get());
            if (type.read) {
                type.read(arguments.back(), arguments_[i]);
                continue;
            }
            Nearest target = findNearest(from, arguments_[i], type.accepts);
            if (!target.object) throw FieldError(fmt::format("there is no {} {}", type.name, arguments_[i]));
            if (type.pointToObject)
                type.pointToObject(arguments.back(), *target.object);
            else
                type.pointToComponent(arguments.back(), *target.component);
        }
    } catch (const FieldError& error) {
        Log::error("{}: {}: {}", from.path(), operation_, error.what());
        return;
    }
    Ref<Component> component = target_.component;
    World::guarded(*component, operation_.c_str(), [&] { operation.call(*component, arguments.data()); });
}

}  // namespace engine
