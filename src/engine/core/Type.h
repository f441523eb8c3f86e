#pragma once
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Fields.h"

namespace engine {

// An operation of a component that content may name.
struct Operation {
    std::string_view name;
    std::vector<const FieldType*> parameters;
    // Each argument points to a value of its parameter's type.
    void (*call)(Component& component, void* const* arguments);
};

// What the engine knows of a component class.
struct Type {
    std::string name;
    const Type* base = nullptr;
    int id = 0;
    int frameOrder = 0;
    bool callsPhysicsStep = false, callsFrame = false, callsLateFrame = false, callsFirstFrame = false;
    // Which further calls the class overrides, one bit each: a family of components may have its own calls,
    // and says so with a `template <class T> static constexpr unsigned overriddenCalls()`.
    unsigned furtherCalls = 0;
    Component* (*make)() = nullptr;  // none for an abstract class
    void (*describe)(Component&, FieldCollector&,
                     std::vector<Operation>&) = nullptr;  // its own, not its bases'

    // With those of the base classes, which come first.
    const std::vector<Field>& fields() const;
    const std::vector<Operation>& operations() const;
    const Field* field(std::string_view name) const;
    const Operation* operation(std::string_view name) const;
    // A component of this class as it is built, on no object: none for an abstract class.
    const Component* sample() const;

    // By the class's name; none when no such component is registered.
    static const Type* find(std::string_view name);
    static const std::vector<const Type*>& all();

private:
    void explore() const;
    mutable bool explored_ = false;
    mutable Component* sample_ = nullptr;  // lives as long as the program
    mutable std::vector<Field> fields_;
    mutable std::vector<Operation> operations_;
};

std::string readableName(const std::type_info& type);

namespace detail {

// Collects the operations that CALLABLE names.
struct OperationCollector {
    std::vector<Operation>& operations;

    template <auto method>
    void operation(const char* name) {
        add<method>(name, method);
    }

private:
    template <auto method, class T, class Result, class... Parameters>
    void add(const char* name, Result (T::*)(Parameters...)) {
        operations.push_back({name,
                              {&fieldType<std::decay_t<Parameters>>()...},
                              [](Component& component, void* const* arguments) {
                                  call<method, T, Parameters...>(static_cast<T&>(component), arguments,
                                                                 std::index_sequence_for<Parameters...>());
                              }});
    }
    template <auto method, class T, class... Parameters, size_t... i>
    static void call(T& component, void* const* arguments, std::index_sequence<i...>) {
        (component.*method)(*static_cast<std::decay_t<Parameters>*>(arguments[i])...);
    }
};

template <class T>
concept NamesFields = requires(T t, FieldCollector& v) {
    t.eachField(v);
};
template <class T>
concept NamesOptionalFields = requires(T t, FieldCollector& v) {
    t.eachOptionalField(v);
};
template <class T>
concept NamesOperations = requires(T t, OperationCollector& v) {
    t.eachOperation(v);
};

int nextTypeId();
void enlistType(Type& type);

// Whether T itself has a FIELDS or CALLABLE line, and not only a base of it.
template <class T>
constexpr bool ownFields() {
    if constexpr (NamesFields<T>)
        return std::is_same_v<decltype(&T::template eachField<FieldCollector>), void (T::*)(FieldCollector&)>;
    return false;
}
template <class T>
constexpr bool ownOptionalFields() {
    if constexpr (NamesOptionalFields<T>)
        return std::is_same_v<decltype(&T::template eachOptionalField<FieldCollector>),
                              void (T::*)(FieldCollector&)>;
    return false;
}
template <class T>
constexpr bool ownOperations() {
    if constexpr (NamesOperations<T>)
        return std::is_same_v<decltype(&T::template eachOperation<OperationCollector>),
                              void (T::*)(OperationCollector&)>;
    return false;
}

template <class T>
Type& mutableTypeOf() {
    static Type type = [] {
        Type t;
        t.name = readableName(typeid(T));
        t.id = nextTypeId();
        t.frameOrder = T::frameOrder;
        using None = void (Component::*)();
        t.callsPhysicsStep = !std::is_same_v<decltype(&T::physicsStep), None>;
        t.callsFrame = !std::is_same_v<decltype(&T::frame), None>;
        t.callsLateFrame = !std::is_same_v<decltype(&T::lateFrame), None>;
        t.callsFirstFrame = !std::is_same_v<decltype(&T::firstFrame), None>;
        if constexpr (requires { T::template overriddenCalls<T>(); })
            t.furtherCalls = T::template overriddenCalls<T>();
        if constexpr (!std::is_abstract_v<T>) t.make = []() -> Component* { return new T; };
        return t;
    }();
    return type;
}

template <class T, class Base>
const Type& registerType(const char* name) {
    static_assert(std::is_base_of_v<Base, T> && !std::is_same_v<Base, T>, "name the class's direct base");
    Type& type = mutableTypeOf<T>();
    type.name = name;
    if constexpr (!std::is_same_v<Base, Component>) type.base = &mutableTypeOf<Base>();
    type.describe = [](Component& component, FieldCollector& fields, std::vector<Operation>& operations) {
        T& self = static_cast<T&>(component);
        fields.start = &component;
        fields.optional = false;
        if constexpr (ownFields<T>()) self.eachField(fields);
        fields.optional = true;
        if constexpr (ownOptionalFields<T>()) self.eachOptionalField(fields);
        if constexpr (ownOperations<T>()) {
            OperationCollector collector{operations};
            self.eachOperation(collector);
        }
    };
    enlistType(type);
    return type;
}

}  // namespace detail

template <class T>
const Type& typeOf() {
    return detail::mutableTypeOf<T>();
}

// The component as a T, or none. Remembers the answer for each class.
template <class T>
T* castTo(Component& component) {
    if constexpr (std::is_same_v<T, Component>) {
        return &component;
    } else {
        static std::vector<signed char> answers;  // by type id: 0 not asked yet, 1 yes, -1 no
        size_t id = size_t(component.type().id);
        if (id >= answers.size()) answers.resize(id + 1);
        if (answers[id] == 0) answers[id] = dynamic_cast<T*>(&component) ? 1 : -1;
        if (answers[id] < 0) return nullptr;
        if constexpr (std::is_base_of_v<Component, T>)
            return static_cast<T*>(&component);
        else
            return dynamic_cast<T*>(&component);
    }
}

}  // namespace engine

// In a component's source file: makes the class known to content by its name.
#define COMPONENT(Class, Base)                                        \
    [[maybe_unused]] static const ::engine::Type& registered##Class = \
        ::engine::detail::registerType<Class, Base>(#Class);

// In a class: the operations that content may name. One line a class.
#define CALLABLE(...)                                          \
    template <class Collector>                                 \
    [[gnu::cold]] void eachOperation(Collector& collector) {   \
        using Self = std::remove_reference_t<decltype(*this)>; \
        ENGINE_FOR_EACH(ENGINE_OPERATION, __VA_ARGS__)         \
    }
#define ENGINE_OPERATION(method) collector.template operation<&Self::method>(#method);
