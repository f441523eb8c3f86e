#pragma once
#include <typeinfo>
#include <utility>

// What T does while it is in one state.
template <class T>
struct IStateAction {
    virtual ~IStateAction() = default;
    T* Target = nullptr;  // set by the machine
    virtual void Enter() = 0;
    virtual void Execute() = 0;
    virtual void Exit() = 0;
};

// Runs the current state of its owner, and one that always counts. The states belong to the owner.
template <class T>
class StateMachine {
public:
    using State = IStateAction<T>;
    explicit StateMachine(T& owner) : m_pOwner(&owner) {}

    State* CurrentState() const { return currentState; }
    State* PreviousState() const { return previousState; }
    State* GlobalState() const { return globalState; }

    void SetCurrentState(State& state) {
        currentState = &state;
        state.Target = m_pOwner;
        state.Enter();
    }
    void SetGlobalState(State& state) {
        globalState = &state;
        state.Target = m_pOwner;
        state.Enter();
    }
    void SMUpdate() {
        if (currentState) currentState->Execute();
        if (globalState) globalState->Execute();
        isChanged = false;
    }
    // Once between two updates; further changes are ignored, and so is one to no state.
    void ChangeState(State* state) {
        if (!state || std::exchange(isChanged, true)) return;
        previousState = currentState;
        if (currentState) currentState->Exit();
        SetCurrentState(*state);
    }
    void RevertToPreviousState() { ChangeState(previousState); }
    bool IsCurrentState(const State& state) const {
        return currentState && typeid(*currentState) == typeid(state);
    }

private:
    T* m_pOwner;
    State *currentState = nullptr, *previousState = nullptr, *globalState = nullptr;
    bool isChanged = false;
};
