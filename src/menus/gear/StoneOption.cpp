/*
 * Keeps a copy of the stone it was opened for and hands it to PanelEnergyStone for whichever
 * action is pressed, then hides when a finger is lifted.
 */
#include "menus/gear/StoneOption.h"

#include "engine/input/Fingers.h"
#include "framework/ImageManager.h"
#include "menus/gear/PanelEnergyStone.h"
#include "menus/gear/StoneUpGrade.h"
#include "menus/Menus.h"

COMPONENT(StoneOption, Component)

void StoneOption::Init(const EnergyStone& stone) {
    curStone = stone;
    icon->sprite = ImageManager::spItem(stone.stoneId);
    shownAt = Time::frame();
    object().setActive(true);
}

void StoneOption::frame() {
    // Waits for the release and not the press, so that the buttons are still there when they are
    // pressed.
    if (Time::frame() != shownAt && std::ranges::any_of(Fingers::all(), &Finger::released))
        object().setActive(false);
}

void StoneOption::OnclickUpGrade() {
    playClick();
    PanelEnergyStone::instance->upgradePanel->Show(curStone);
}

void StoneOption::OnclickFenjie() {
    playClick();
    PanelEnergyStone::instance->Decompose(curStone);
}

void StoneOption::OnclickEnquip() {
    playClick();
    PanelEnergyStone::instance->Equip(curStone);
}
