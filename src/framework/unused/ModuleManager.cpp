/*
 * Takes modules through their states and keeps plain pointers to the registered ones in one table.
 * Load() goes from Initial through Loading to Ready, and Release() ends in Disabled. Load() starts
 * only from Initial, so a released module can't be loaded again.
 */
#include "framework/unused/ModuleManager.h"

static std::map<std::string, BaseModule*> dicModules;

void BaseModule::setObjectState(EnumObjectState state) {
    if (state == objectState) return;
    // The new state is stored before anyone is told, so a listener that asks the module sees it
    // already.
    EnumObjectState before = std::exchange(objectState, state);
    StateChanged(*this, state, before);
    OnStateChanged(objectState, before);
}

void BaseModule::setAutoRegister(bool isAuto) {
    if (!mHasRegistered())
        registerMode = isAuto ? EnumRegisterMode::AutoRegister : EnumRegisterMode::NotRegister;
}

void BaseModule::Load() {
    if (objectState != EnumObjectState::Initial) return;
    setObjectState(EnumObjectState::Loading);
    if (registerMode == EnumRegisterMode::AutoRegister) {
        ModuleManager::Register(*this);
        registerMode = EnumRegisterMode::AlreadyRegister;
    }
    OnLoad();
    setObjectState(EnumObjectState::Ready);
}

void BaseModule::Release() {
    if (objectState == EnumObjectState::Disabled) return;
    // Release() and UnRegister() call each other. Setting Disabled first makes the nested
    // Release() return at once, so OnRelease() runs a single time.
    setObjectState(EnumObjectState::Disabled);
    if (mHasRegistered()) {
        ModuleManager::UnRegister(*this);
        registerMode = EnumRegisterMode::AutoRegister;
    }
    OnRelease();
}

void ModuleManager::Register(BaseModule& module) {
    Register(readableName(typeid(module)), module);
}

void ModuleManager::Register(const std::string& key, BaseModule& module) {
    dicModules.try_emplace(key, &module);
}

void ModuleManager::UnRegister(BaseModule& module) {
    UnRegister(readableName(typeid(module)));
}

void ModuleManager::UnRegister(const std::string& key) {
    auto found = dicModules.find(key);
    if (found == dicModules.end()) return;
    BaseModule& module = *found->second;
    dicModules.erase(found);
    module.Release();
}

void ModuleManager::UnRegisterAll() {
    // Starting from the first entry each time stays valid even if a release takes other modules
    // out of the table.
    while (!dicModules.empty())
        UnRegister(std::string(dicModules.begin()->first));
}

BaseModule* ModuleManager::Get(const std::string& key) {
    auto found = dicModules.find(key);
    return found == dicModules.end() ? nullptr : found->second;
}
