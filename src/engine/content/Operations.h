#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

// An operation that content names: "BtnClose", "PanelMain.OnClickSelectRole(1)". It is looked for on the
// object that names it, then upward, then below the objects above it, the nearest first, last among the
// active objects of the loaded scenes. Arguments are written like fields; an operation with more parameters
// gets the event's own data for them.
class OperationCall {
public:
    OperationCall() = default;
    // Throws FieldError when the text can't be one.
    explicit OperationCall(std::string_view text);

    // `data` are the values that the event brings, `types` what they are. One log line when there is no such
    // operation or its arguments don't fit.
    void run(Object& from, void* const* data = nullptr, const std::vector<const FieldType*>& types = {});

    const std::string& operation() const { return operation_; }
    // Whether a component of this class has the operation.
    bool fits(const Type& type) const;
    // Throws FieldError when the operation can't be called with the written arguments and the event's data.
    void check(const Operation& operation, const std::vector<const FieldType*>& types) const;

private:
    struct Target {
        Ref<Component> component;
        const Operation* operation = nullptr;
    };
    Target find(Object& from) const;
    Target findBelow(Object& object, bool inactiveToo) const;
    Target findOn(Object& object) const;

    std::string class_, operation_;
    std::vector<std::string> arguments_;
    Target target_;  // that of the last run
};

// The object nearest to `from` with that name or path: itself, below it, then below the objects above it.
// With `accepts`, one that has such a component. Content names references this way.
struct Nearest {
    Object* object = nullptr;
    Component* component = nullptr;
};
Nearest findNearest(Object& from, std::string_view path, bool (*accepts)(const Component&) = nullptr);

}  // namespace engine
