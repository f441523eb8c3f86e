#pragma once
#include <map>
#include <memory>

#include "framework/unused/BaseUI.h"

// A part of the game that is loaded and released as a whole.
class BaseModule {
public:
    enum class EnumRegisterMode { NotRegister = 0, AutoRegister = 1, AlreadyRegister = 2 };
    virtual ~BaseModule() = default;

    void Load();  // once; registers itself unless the mode says otherwise
    void Release();

    EnumObjectState mObjectState() const { return objectState; }
    Event<BaseModule&, EnumObjectState, EnumObjectState> StateChanged;  // with the new state and the old one
    bool mHasRegistered() const { return registerMode == EnumRegisterMode::AlreadyRegister; }
    bool mAutoRegister() const { return registerMode != EnumRegisterMode::NotRegister; }
    void setAutoRegister(bool isAuto);  // not while it is registered

protected:
    virtual void OnStateChanged(EnumObjectState newState, EnumObjectState oldState) {}
    virtual void OnLoad() {}
    virtual void OnRelease() {}

private:
    void setObjectState(EnumObjectState state);
    EnumObjectState objectState = EnumObjectState::Initial;
    EnumRegisterMode registerMode = EnumRegisterMode::AutoRegister;
};

// The loaded modules, by the names of their classes or by any other key. They belong to whoever made them.
class ModuleManager {
public:
    static void Register(BaseModule& module);
    static void Register(const std::string& key, BaseModule& module);  // unless the key is taken
    static void UnRegister(BaseModule& module);
    static void UnRegister(const std::string& key);  // releases it
    static void UnRegisterAll();
    static BaseModule* Get(const std::string& key);  // or none
    template <class T>
    static T* Get() {
        return dynamic_cast<T*>(Get(readableName(typeid(T))));
    }
};
