#include "data/DataManager.h"
#include "framework/PanelShowTips.h"
#include "framework/Tool.h"
#include "framework/UIManager.h"

void DataManager::AwardGetShow(const std::vector<itemGet>& ig) {
    UIManager::OpenUI(EnumUIType::PanelGetNew);
}

void DataManager::showUnlocked(int itemId) {
    UIManager::OpenUI(EnumUIType::PanelGetNew);
}

void DataManager::CheckHaoPing() {
    if (HaoPingTime > 0) UIManager::OpenUI(EnumUIType::PanelHaoPing);
}

void DataManager::SetWeaponStone(int id, const std::map<int, EnergyStone>& dic0) {
    stones.SetWeaponStone(id, dic0);
    constexpr float delay = 0.8f;  // seconds, for the stone to settle in its slot
    Tool::SetCoroutine(
        *this, [] { UIManager::OpenUI(EnumUIType::PanelPower); }, delay);
}

void DataManager::showToast(const char* textKey) {
    if (panelShowTips) panelShowTips->ShowWordTips(GetText(textKey));
}

void DataManager::SetEndTeach() {
    UIManager::CloseUI(EnumUIType::PanelTutorial);
}

void DataManager::HideFinger() {
    if (fingerClone) fingerClone->setActive(false);
    fingerClone = nullptr;
}
