/*
 * Opens the panels, toasts and tutorial aids through which DataManager tells the player something.
 * Panels come from UIManager and are tested before use, so a panel that doesn't open is passed
 * over. Two members carry state between calls: isRatingWaiting for a rating question that was put
 * off, and fingerClone for the one finger on screen.
 */
#include "data/DataManager.h"
#include "data/RatingQuestion.h"
#include "engine/draw/Renderer.h"
#include "framework/PanelCall.h"
#include "framework/PanelShowTips.h"
#include "framework/screens/FingerTip.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/screens/PanelTutorial.h"
#include "framework/UIManager.h"

static const PanelCall powerChange(EnumUIType::PanelPower, "PanelPower.SwitchPower({})");

void DataManager::AwardGetShow(const std::vector<itemGet>& ig) {
    if (auto panel = UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)) panel->InitGetNewObj(ig);
}

void DataManager::showUnlocked(int itemId) {
    constexpr int heroKind = 1, petKind = 2, isNew = 1;
    // A negative result means the item is no hero. It is then taken for a pet numbered from Pet01,
    // so Pet01 + 2 is pet 2.
    int hero = heroOfItem(itemId);
    if (auto panel = UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)) {
        if (hero >= 0)
            panel->Init(heroKind, {}, isNew, hero);
        else
            panel->Init(petKind, {}, isNew, itemId - ItemIdEnum::Pet01);
    }
}

void DataManager::CheckHaoPing() {
    // While PanelSelectZandor is open the question is held back, and the flag remembers that it is
    // due.
    isRatingWaiting = UIManager::isOpen(EnumUIType::PanelSelectZandor);
    if (!isRatingWaiting && HaoPingTime > 0 && UIManager::HasUI(EnumUIType::PanelHaoPing))
        UIManager::OpenUI(EnumUIType::PanelHaoPing);
}

void DataManager::SetWeaponStone(int id, const std::map<int, EnergyStone>& dic0) {
    // Read before the stones change, because the routine below hands the earlier power to
    // PanelPower.
    const int hero = curPlayerI, before = fighterPower[hero];
    stones.SetWeaponStone(id, dic0);
    Ref<Object> menu = UIManager::GetUIObject(EnumUIType::PanelWeapon);
    start([this, hero, before, menu]() -> Routine {
        constexpr float delay = 0.8f;  // seconds, for the stone to settle in its slot
        co_await gameSeconds(delay);
        co_await until([&menu] { return !menu || !DisplayItem::isCovered(*menu); });
        // The change is not shown if the menu has gone or the player has moved on to another hero
        // during the wait.
        if (menu && curPlayerI == hero) powerChange.open(before);
    });
}

void DataManager::showToast(const std::string& textKey) const {
    if (panelShowTips) panelShowTips->ShowWordTips(GetText(textKey));
}

void DataManager::NewSetStartTeach(const TeachStep& step) {
    if (!PanelTutorial::isPossible()) return;
    if (auto lesson = UIManager::OpenUI<PanelTutorial>(EnumUIType::PanelTutorial))
        lesson->SetStartTeach(step);
}

void DataManager::SetEndTeach() {
    if (UIManager::GetUIObject(EnumUIType::PanelTutorial)) UIManager::CloseUI(EnumUIType::PanelTutorial);
}

void DataManager::ShowFinger(const TipInfo& tip) {
    // Removes the previous finger first, so that there is one at most.
    HideFinger();
    fingerClone = teachFinger.create(tip.FingerParent);
    if (!fingerClone) return;
    // Gives the finger the drawing order of the object it points out, if there is anything to draw
    // and a parent to copy from.
    if (fingerClone->getBelow<Renderer>(true) && tip.TipParent)
        SetSortingOrder(*fingerClone, GetSortingOrder(*tip.TipParent));
    fingerClone->get<FingerTip>()->SetFinger(tip);
}

// The first renderer found speaks for the whole object; -1 means there is none.
int DataManager::GetSortingOrder(const Object& target) {
    if (Ref<Renderer> first = target.getBelow<Renderer>(true)) return first->sortingOrder;
    Log::error("引导教程不需要设置sortingorder,你设置了也没用");
    return -1;
}

void DataManager::SetSortingOrder(const Object& target, int sortingOrder) {
    for (const Ref<Renderer>& renderer : target.allBelow<Renderer>(true))
        renderer->sortingOrder = sortingOrder;
}

void DataManager::HideFinger() {
    if (fingerClone) fingerClone->setActive(false);
    fingerClone = nullptr;
}
