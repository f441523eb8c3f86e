#include "menus/gear/StoneOption.h"

#include "engine/input/Fingers.h"
#include "framework/ImageManager.h"
#include "framework/SoundManager.h"
#include "menus/gear/PanelEnergyStone.h"
#include "menus/gear/StoneUpGrade.h"

COMPONENT(StoneOption, Component)

// A second finger must not choose too: the stone may be gone.
static void close(StoneOption& menu) {
    menu.object().setActive(false);
    SoundManager::self->SetEffectAC(SoundManager::self->exit);
}

void StoneOption::Init(const EnergyStone& stone) {
    curStone = stone;
    icon->sprite = ImageManager::spItem(stone.stoneId);
    shownAt = Time::frame();
    object().setActive(true);
}

void StoneOption::frame() {
    if (Time::frame() != shownAt && std::ranges::any_of(Fingers::all(), &Finger::released))
        object().setActive(false);
}

void StoneOption::OnclickUpGrade() {
    close(*this);
    PanelEnergyStone::instance->upgradePanel->Show(curStone);
}

void StoneOption::OnclickFenjie() {
    close(*this);
    PanelEnergyStone::instance->Decompose(curStone);
}

void StoneOption::OnclickEquip() {
    object().setActive(false);
    PanelEnergyStone::instance->Equip(curStone);
}
