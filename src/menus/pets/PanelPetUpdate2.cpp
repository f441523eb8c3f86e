/*
 * Raises one pet at a time towards level 20, with a star on each fifth level, and redraws after
 * each change. curSlectI says which pet the steps work on; data().curPetI serves only as a
 * fallback when the panel opens. Prices and saving of single levels go through PetGrowth.
 * UpdateDisplay leaves the power number alone, so whoever changes the pet must also see to its
 * power.
 */
#include "menus/pets/PanelPetUpdate2.h"

#include "framework/screens/PanelGetNew.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/LevelReturn.h"
#include "menus/heroes/PowerRoll.h"
#include "menus/heroes/Prosperity.h"
#include "menus/heroes/StarRow.h"
#include "menus/Menus.h"
#include "menus/pets/PetGrowth.h"
#include "menus/pets/PetOffer.h"
#include "menus/shop/PanelIsBuy.h"
#include "pets/PetRow.h"

COMPONENT(PanelPetUpdate2, Panel)

// The step from such a level brings a star.
static bool isAdvance(int level) {
    // The steps from 4, 9, 14 and 19 count, so the star comes on reaching 5, 10, 15 and 20.
    return level % 5 == 4;
}

void PanelPetUpdate2::enable() {
    Panel::enable();
    SelectPet(ChosePet());
}

// ---------------------------------------------------------------- the pet

int PanelPetUpdate2::ChosePet() const {
    const auto& pets = data()._savePets;
    // A pet still to get counts as open too. Only when all are owned and at full level does the
    // current pet of the menus stay chosen.
    auto open = std::ranges::find_if(
        pets, [](const PetProperty& pet) { return !pet.isHave || pet.petLevel < PetGrowth::fullLevel; });
    return open == pets.end() ? data().curPetI : int(open - pets.begin());
}

void PanelPetUpdate2::SelectPet(int slectI) {
    curSlectI = slectI;
    display->Init(DisplayItem::Pet, curSlectI);
    UpdateDisplay();
    // Set outright rather than rolled: the number that stood there belongs to another pet.
    power->Show(PetGrowth::powerWith(curSlectI));
}

void PanelPetUpdate2::ChangePet(bool isLeft) {
    const int count = int(data()._savePets.size());
    // Going left adds count - 1, so the sum can't fall below zero: with 5 pets, from pet 0 it is
    // (0 + 4) % 5 = 4.
    SelectPet((curSlectI + (isLeft ? count - 1 : 1)) % count);
}

void PanelPetUpdate2::UpdateDisplay() {
    const PetProperty& own = PetGrowth::saved(curSlectI);
    for (size_t i = 0; i < points.size(); ++i)
        points[i]->setActive(int(i) == curSlectI);
    textName->text = data().GetText(petRow(curSlectI).name);
    textLevel->text = data().GetText("LEVEL") + std::to_string(own.petLevel);
    obj_Stars->Show(own.petStageI);
    prosperity->UpdataPetProsperity(curSlectI);

    // An owned pet has either the price button or btnMax, not both. For a pet still to get both
    // hide, and the offer shows instead.
    const bool isFull = own.petLevel >= PetGrowth::fullLevel;
    const itemGet price = PetGrowth::levelPrice(curSlectI);
    btnLevelUp->Show(data().GetText(isAdvance(own.petLevel) ? "ADVANCE" : "LEVEL_STEP"), price.itemEnum,
                     PetGrowth::priceText(price));
    btnLevelUp->object().setActive(own.isHave && !isFull);
    btnLevelMax->setActive(data().isStoreFree && own.isHave && !isFull);
    btnMax->setActive(own.isHave && isFull);
    offer->Show(curSlectI);
}

// ---------------------------------------------------------------- its power

void PanelPetUpdate2::SwitchPower() {
    power->RollTo(PetGrowth::powerWith(curSlectI));
}

void PanelPetUpdate2::RollLater() {
    constexpr float tipTime = 1.5f;  // seconds. A lost level stands
    Tool::SetCoroutine(*this, Action<>(this, &PanelPetUpdate2::SwitchPower), tipTime, true);
}

void PanelPetUpdate2::celebrate() {
    constexpr int pet = 2, isRaised = 0;
    // Drawn before the window opens. The power still shows its old number; the roll is handed to
    // the window as a callback.
    UpdateDisplay();
    UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)
        ->Init(pet, {this, &PanelPetUpdate2::RollLater}, isRaised, curSlectI);
}

// ---------------------------------------------------------------- what it does

void PanelPetUpdate2::OnClickLevelUp() {
    constexpr double pause = 0.7;  // seconds: a quick second press would buy a level unseen
    // saveTime starts at -1, so even a press at time 0 counts. A press that comes too early ends
    // here, without sound or log. A retry after a shortage enters through LevelUp and doesn't meet
    // this pause.
    if (Time::real() < saveTime + pause) return;
    saveTime = Time::real();
    playUpgrade();
    LevelUp(1);
    logPress(LoggedPage::Pet, "升级按钮");
}

void PanelPetUpdate2::LevelUp(int i) {
    PetProperty& own = PetGrowth::saved(curSlectI);
    // Must be read before the purchase, which raises petLevel: at 4 the step brings a star, but a
    // test afterwards would see 5.
    const bool bringsStar = isAdvance(own.petLevel);
    if (!PetGrowth::LevelUp(curSlectI, PetGrowth::fullLevel, i, {this, [this, i] { LevelUp(i - 1); }}))
        return;
    if (bringsStar) {
        // PetGrowth::LevelUp has saved the level only, so the star needs a save of its own.
        own.petStageI = std::min(own.petStageI + 1, PetProperty::maxStars);
        data().SetSaveData();
        celebrate();
    } else {
        UIStart::instance->WaitTips(*strip, 0);
        UpdateDisplay();
        RollLater();
    }
}

void PanelPetUpdate2::OnClickLevelMax() {
    playUpgrade();
    PetProperty& own = PetGrowth::saved(curSlectI);
    if (own.isHave && own.petLevel < PetGrowth::fullLevel) {
        // Stars are set along with the level, as the steps that would have brought them are
        // skipped.
        own.petLevel = PetGrowth::fullLevel;
        own.petStageI = PetProperty::maxStars;
        data().SetSaveData();
        celebrate();
    }
    logPress(LoggedPage::Pet, "一键满级");
}

void PanelPetUpdate2::OnClickBuy() {
    playClick();
    PanelIsBuy::Sell(PanelIsBuy::Pet, curSlectI, {this, [this] {
                                                      UpdateDisplay();
                                                      SwitchPower();
                                                  }});
    logPress(LoggedPage::Pet, "购买按钮");
}

void PanelPetUpdate2::PieceCompose(int i) {
    playClick();
    // The button starts with i = 1, which allows one retry; that retry comes with 0 and hands on
    // no further one.
    if (!PetGrowth::PieceCompose(curSlectI, i, {this, [this, i] { PieceCompose(i - 1); }})) return;
    UpdateDisplay();
    SwitchPower();
}

void PanelPetUpdate2::OnClickBack() {
    playClick();
    Close();
    returnToLevel();
}
