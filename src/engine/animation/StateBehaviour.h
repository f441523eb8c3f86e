#pragma once
#include <string>
#include <string_view>

#include "engine/core/Type.h"

namespace engine {

class Animator;

// What an animator plays at a moment.
struct AnimatorState {
    std::string_view name;
    float time =
        0;  // in plays of its clip: 1 at the clip's end, and on past it, for held and looping clips alike
    float length = 1;  // of the clip, in seconds

    bool is(std::string_view other) const { return name == other; }
    // Whether it is that one of a numbered row: "Skill1Pre" for Skill, 1 and Pre.
    bool is(std::string_view row, int number, std::string_view stage = {}) const;
};

// Code that belongs to a state of an animator. Controllers attach it by its class's name; its FIELDS are set
// there. There is one instance for each state and animator: its fields keep their values from visit to visit.
class StateBehaviour {
public:
    StateBehaviour() = default;
    StateBehaviour(const StateBehaviour&) = delete;
    virtual ~StateBehaviour() = default;

    virtual void enter(Animator& animator, const AnimatorState& state) {}
    // Each frame while the state plays, from the one after its entry on.
    virtual void frame(Animator& animator, const AnimatorState& state) {}
    virtual void exit(Animator& animator, const AnimatorState& state) {}
};

// What the engine knows of a behaviour class.
struct BehaviourType {
    std::string name;
    const BehaviourType* base = nullptr;
    std::unique_ptr<StateBehaviour> (*make)() = nullptr;           // none for an abstract class
    void (*describe)(StateBehaviour&, FieldCollector&) = nullptr;  // its own fields, not its bases'

    // With those of the base classes, which come first.
    const std::vector<Field>& fields() const;
    // A new instance with the fields of another.
    std::unique_ptr<StateBehaviour> copy(StateBehaviour& model) const;
    // By the class's name; none when no such behaviour is registered.
    static const BehaviourType* find(std::string_view name);

private:
    mutable std::optional<std::vector<Field>> fields_;
};

namespace detail {

void enlistBehaviour(BehaviourType& type);

template <class T>
BehaviourType& behaviourType() {
    static BehaviourType type;
    return type;
}

template <class T, class Base>
const BehaviourType& registerBehaviour(const char* name) {
    static_assert(std::is_base_of_v<Base, T> && !std::is_same_v<Base, T>, "name the class's direct base");
    BehaviourType& type = behaviourType<T>();
    type.name = name;
    if constexpr (!std::is_same_v<Base, StateBehaviour>) type.base = &behaviourType<Base>();
    if constexpr (!std::is_abstract_v<T>)
        type.make = []() -> std::unique_ptr<StateBehaviour> { return std::make_unique<T>(); };
    type.describe = [](StateBehaviour& behaviour, FieldCollector& fields) {
        if constexpr (ownFields<T>()) static_cast<T&>(behaviour).eachField(fields);
    };
    enlistBehaviour(type);
    return type;
}

}  // namespace detail
}  // namespace engine

// In a behaviour's source file: makes the class known to controllers by its name.
#define STATE_BEHAVIOUR(Class, Base)                                          \
    [[maybe_unused]] static const ::engine::BehaviourType& Class##Behaviour = \
        ::engine::detail::registerBehaviour<Class, Base>(#Class);
