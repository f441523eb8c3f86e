#pragma once
// What the screens between levels share.
#include "data/DataManager.h"
#include "framework/Logment.h"
#include "framework/SoundManager.h"
#include "framework/UIManager.h"

inline DataManager& data() {
    return *DataManager::Instance;
}
// The hero whom the menus show.
inline SavePlayer& chosenHero() {
    return data()._savePlayers.at(size_t(data().curPlayerI));
}

inline void playClick() {
    SoundManager::self->playPress(SoundManager::self->exit);
}
inline void playUpgrade() {
    SoundManager::self->SetEffectAC(SoundManager::self->upgrade);
}

// Screens by the names that the publisher's log knows.
namespace LoggedPage {
inline constexpr auto Gifts = "礼包界面", Heroes = "角色界面", Holy = "神器界面", Levels = "选关界面",
                      Pet = "宠物升级界面", Pets = "宠物界面", Weapon = "武器界面";
}
inline void logPress(const std::string& page, const std::string& button) {
    Logment::SetPageLog(false, page, button, UIManager::beforePanelName);
}
