#pragma once
#include <memory>
#include <typeinfo>
#include <vector>

#include "engine/core/Entity.h"

namespace engine {

// Something to call later. Made of an object and its method it can be compared with another such action; made
// of a lambda it equals its own copies only. With an owner it keeps the owner's memory, so that it can run
// after the owner was destroyed.
template <class... Args>
class Action {
public:
    Action() = default;
    Action(std::nullptr_t) {}

    template <class T, class Owner>
    Action(T* owner, void (Owner::*method)(Args...))
        : call_(std::make_shared<MethodCall<T, Owner>>(owner, method)) {}

    // A lambda that uses `owner`'s fields.
    template <class F>
    requires std::is_invocable_v<F&, Args...> Action(const Entity* owner, F function)
        : call_(std::make_shared<FunctionCall<F>>(Hold(*owner), std::move(function))) {}

    // A lambda or plain function that needs nobody's memory.
    template <class F>
    requires(std::is_invocable_v<F&, Args...> && !std::is_same_v<std::decay_t<F>, Action>) Action(F function)
        : call_(std::make_shared<FunctionCall<F>>(Hold(), std::move(function))) {}

    explicit operator bool() const { return call_ != nullptr; }

    // An unset action does nothing.
    void operator()(Args... args) const {
        if (!call_) return;
        auto call = call_;  // the call may replace this very action
        call->run(args...);
    }

    friend bool operator==(const Action& a, const Action& b) {
        return a.call_ == b.call_ || (a.call_ && b.call_ && a.call_->same(*b.call_));
    }

private:
    struct Call {
        virtual ~Call() = default;
        virtual void run(Args... args) = 0;
        virtual bool same(const Call&) const { return false; }
    };
    template <class T, class Owner>
    struct MethodCall : Call {
        MethodCall(T* owner, void (Owner::*method)(Args...)) : hold(*owner), owner(owner), method(method) {}
        void run(Args... args) override { (owner->*method)(args...); }
        bool same(const Call& other) const override {
            auto* call = dynamic_cast<const MethodCall*>(&other);
            return call && call->owner == owner && call->method == method;
        }
        Hold hold;
        T* owner;
        void (Owner::*method)(Args...);
    };
    template <class F>
    struct FunctionCall : Call {
        FunctionCall(Hold hold, F function) : hold(std::move(hold)), function(std::move(function)) {}
        void run(Args... args) override { function(args...); }
        Hold hold;
        F function;
    };
    std::shared_ptr<Call> call_;
};

// A list of actions that all run when the event is raised, in the order they were added. Handlers may add and
// remove handlers: that counts from the next time on.
template <class... Args>
class Event {
public:
    void add(Action<Args...> action) { actions_.push_back(std::move(action)); }
    void remove(const Action<Args...>& action) {
        auto found = std::find(actions_.begin(), actions_.end(), action);
        if (found != actions_.end()) actions_.erase(found);
    }
    void clear() { actions_.clear(); }
    bool empty() const { return actions_.empty(); }
    void operator()(Args... args) const {
        auto actions = actions_;
        for (auto& action : actions)
            action(args...);
    }

private:
    std::vector<Action<Args...>> actions_;
};

}  // namespace engine
