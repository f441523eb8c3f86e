/*
 * Lets the player leaf through the pets, get and raise them, and go on to the levels or other
 * menus. The current pet is data().curPetI, shared with PetGrowth and the upgrade view: handlers
 * change it or the pet's record, then UpdateDisplay draws all from there. SelectManager's isUpdate
 * tells whether the carousel or panelPetUpdate is in front, and it decides what back, tips and the
 * power roll do. enable takes the pet from lastSelectPet, and disable writes it back.
 */
#include "menus/pets/PanelSelectPet.h"

#include "combat/PlayerManager.h"
#include "data/ShowGiftBox.h"
#include "data/VideoOffer.h"
#include "framework/ImageManager.h"
#include "framework/PanelCall.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/SoundManager.h"
#include "framework/start/Version.h"
#include "framework/UIStart.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/DailyGift.h"
#include "menus/heroes/LeaveForLevels.h"
#include "menus/heroes/LevelReturn.h"
#include "menus/heroes/SelectGroundCamera.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/StarRow.h"
#include "menus/heroes/UIRole.h"
#include "menus/heroes/WantedGear.h"
#include "menus/Menus.h"
#include "menus/pets/PanelPetUpdate.h"
#include "menus/pets/PetGrowth.h"
#include "menus/shop/PanelIsBuy.h"
#include "pets/PetRow.h"
#include "sdk/KVOSDK.h"

COMPONENT(PanelSelectPet, Panel)

static constexpr int betterWeapon = 1;  // the first one that he doesn't begin with

// ---------------------------------------------------------------- when it opens, and closes

void PanelSelectPet::enable() {
    Panel::enable();
    data().OpenScreenAdvertisement(9);
    // The flag lives in the showroom, not in this panel, so it could still be set from an earlier
    // visit. The hub opens on the carousel.
    SelectManager::self->isUpdate = false;
    // Comes before chooseFirstPet, which may replace the remembered pet.
    data().curPetI = data().lastSelectPet;
    chooseFirstPet();
    Object& view = *SelectGroundCamera::Instance->myTF;
    view.setLocalPosition(vec3(0));
    view.setLocalAngles(vec3(0));
}

// Where the publisher lets new players choose, the hub opens on a pet to wish for.
void PanelSelectPet::chooseFirstPet() {
    if (!data().isThreePetChoose) return;
    const auto& pets = data()._savePets;
    // The search starts after pet 0, so the list must hold at least that one. A missing pet at any
    // later place brings pet 1 to the front, not the missing one itself.
    if (std::any_of(pets.begin() + 1, pets.end(), [](auto& pet) { return !pet.isHave; })) data().curPetI = 1;
}

void PanelSelectPet::firstFrame() {
    // What opens now lies over the top bar, which came after the panel.
    if (ShowGiftBox::self->beShowGiftBox(GiftBoxPathEnum::Path_PetChose))
        offer = UIManager::GetUI<Panel>(EnumUIType::PanelGift);
    slideEventTrigger->setMoveAction({this, &PanelSelectPet::OnClickBefore},
                                     {this, &PanelSelectPet::OnClickNext},
                                     {this, &PanelSelectPet::OnClickPoint});
    UpdateDisplay();
    data().GetPower();
    SelectManager::self->StartPet();
}

void PanelSelectPet::disable() {
    Panel::disable();
    if (offer) offer->Close();
    // A pet that was only looked at can't stay current. This must come before the next line:
    // leaving on pet 3, neither owned nor in temporary use, stores 0 as the last choice.
    if (!PetGrowth::chosen().isHave && !PetGrowth::chosen().isTempUse) data().curPetI = 0;
    data().lastSelectPet = data().curPetI;
}

// ---------------------------------------------------------------- what it shows

void PanelSelectPet::UpdateDisplay() {
    const int pet = data().curPetI;
    const PetProperty& own = PetGrowth::chosen();
    const Pet_Data& row = petRow(pet);
    const bool isUpdate = SelectManager::self->isUpdate;
    textTitle->text = data().GetText(isUpdate ? "PET_UPGRADE" : "CHOOSE_PET");
    txt_Name->text = data().GetText(row.name);
    txt_Level->text = data().GetText("LEVEL") + std::to_string(own.petLevel);
    obj_PetStars->Show(own.petStageI);
    txt_Explain->text = PetGrowth::starBonus(pet, own.petStageI);

    // points2 sets the count. The other two lists must be at least as long, since at() throws
    // beyond their end.
    for (size_t i = 0; i < points2.size(); ++i) {
        points2[i]->setActive(int(i) == pet);
        locked.at(i)->setActive(!PetGrowth::saved(int(i)).isHave);
        txt_Trys.at(i)->setActive(data().CheckCurPetIsFight(int(i)));
    }
    weaponHoly->sprite = ImageManager::spItem(WantedGear::of(betterWeapon).itemId());

    const itemGet price = PetGrowth::levelPrice(pet);
    btnLevelUp->Show(data().GetText(own.isHave ? "PET_TRAIN" : "PET_GET"), price.itemEnum,
                     PetGrowth::priceText(price));
    // The button itself stays for a pet that isn't owned or is at its limit, because it also opens
    // the upgrade view; only the price goes.
    btnLevelUp->obj_cost->setActive(own.isHave && own.petLevel < row.levelLimit);
    // The free step ends at fullLevel, while the paid ones go on to the row's levelLimit.
    btnMax->setActive(data().isStoreFree && own.isHave && own.petLevel < PetGrowth::fullLevel);
    obj_HaoLiBtn->setActive(KVOSDK::hasAdType(PushType::Video));
    VideoOffer::dailyGift.Count(*obj_HaoLiBtn);
    if (isUpdate) panelPetUpdate->UpdateDisplay();
}

// ---------------------------------------------------------------- the pet

// A quick second press would pass a pet unseen.
bool PanelSelectPet::mayStep() {
    constexpr double pause = 0.7;  // seconds
    playClick();
    // A dropped press doesn't move the mark: after one at 10.0 s, a press at 10.5 is ignored, but
    // one at 10.8 counts. The click is heard either way.
    if (Time::real() < clickGapTime + pause) return false;
    clickGapTime = Time::real();
    return true;
}

void PanelSelectPet::OnClickBefore() {
    if (!mayStep()) return;
    const int count = int(data()._savePets.size());
    int pet = (data().curPetI + count - 1) % count;
    // Pet 4 must be passed here, because showPet would turn it into 0. With five pets, going back
    // from 0 gives (0 + 4) % 5 = 4, which becomes 3; left to showPet, the player would be stuck on
    // 0.
    showPet(Version::IsApply2 && pet == 4 ? 3 : pet);
}

void PanelSelectPet::OnClickNext() {
    if (mayStep()) showPet((data().curPetI + 1) % int(data()._savePets.size()));
}

void PanelSelectPet::OnclickPet(int i) {
    // The current pet only clicks. It doesn't start the pause, so a press on another pet right
    // after it still counts.
    if (i == data().curPetI) return playClick();
    if (mayStep()) showPet(i);
}

void PanelSelectPet::showPet(int pet) {
    if (Version::IsApply2 && pet == 4) pet = 0;  // that one isn't in this build
    // Set before the redraw, which reads the pet from here.
    data().curPetI = pet;
    SelectManager::self->movePet(!SelectManager::self->isUpdate);
    UpdateDisplay();
    SoundManager::self->SetPlaySpeakAC(SoundManager::self->ef_Pet.at(size_t(pet)));
    // UpdateDisplay doesn't touch the power number, so in the upgrade view it has to be sent to
    // the new pet's value.
    if (SelectManager::self->isUpdate) panelPetUpdate->SwitchPower();
}

void PanelSelectPet::OnClickPoint() {
    // There may be no pet on the stage. One that is busy with another animation is left to finish
    // it, so repeated taps don't start the show again.
    Ref<UIRole> pet = SelectManager::self->currentPet();
    if (pet && pet->curAnimatorStateInfo.is("Stand")) pet->myAnimator->play("show1");
}

// ---------------------------------------------------------------- the upgrade view

void PanelSelectPet::showUpgrade(bool isShown) {
    // The flag goes first: UpdateDisplay takes the title from it and redraws the upgrade view only
    // while it is set.
    SelectManager::self->isUpdate = isShown;
    SelectManager::self->PetUpdateCamera(isShown ? Goalv3MoveCamera : Oriv3MoveCamera, isShown);
    carousel->setActive(!isShown);
    panelPetUpdate->object().setActive(isShown);
    UpdateDisplay();
}

void PanelSelectPet::OnClickLevelUp() {
    SoundManager::self->playPress(SoundManager::self->level);
    // The purchase comes before the view opens, so a first level bought from the carousel has its
    // tip rise from the hub and no power roll. The view opens even if nothing was bought.
    PetLevelUp(1);
    if (!SelectManager::self->isUpdate) showUpgrade(true);
    logPress(LoggedPage::Pets, "升级按钮");
}

void PanelSelectPet::OnBack() {
    // Back closes the innermost thing first: the food window, then the upgrade view, then the hub.
    if (!SelectManager::self->isUpdate || !panelPetUpdate->obj_UpGrade->active()) return OnClickBack();
    playClick();
    panelPetUpdate->OnclickCloseUp();
}

void PanelSelectPet::OnClickBack() {
    playClick();
    // From the upgrade view one press leads to the carousel, and the next one leaves the hub. Over
    // a lost level a single press does it all and returns to that level.
    if (SelectManager::self->isUpdate) {
        showUpgrade(false);
        // Over a lost level there is no page to go back to.
        if (!UIManager::GetUIObject(EnumUIType::PanelFailure_New)) return SelectManager::self->movePet(true);
        SelectManager::self->Close();
        Close();
        returnToLevel();
        return;
    }
    SelectManager::self->PetUpdateCamera(Rolev3MoveCamera, false);
    Close();
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}

// ---------------------------------------------------------------- the pet's own

void PanelSelectPet::afterPurchase() {
    // Shared by buying and composing. The power number has to be asked for apart, and only where
    // it is on show.
    UpdateDisplay();
    if (SelectManager::self->isUpdate) panelPetUpdate->SwitchPower();
}

void PanelSelectPet::OnClickBuy() {
    playClick();
    PanelIsBuy::Sell(PanelIsBuy::Pet, data().curPetI, {this, &PanelSelectPet::afterPurchase});
    logPress(LoggedPage::Pets, "购买按钮");
}

void PanelSelectPet::PieceCompose(int i) {
    playClick();
    if (PetGrowth::PieceCompose(data().curPetI, i, {this, [this, i] { PieceCompose(i - 1); }}))
        afterPurchase();
}

void PanelSelectPet::PetLevelUp(int i) {
    const int pet = data().curPetI;
    // The limit is the pet's own levelLimit here, not fullLevel. The pet is read anew on each try,
    // so a retry works on whichever is current by then. Stars stay as they are.
    if (!PetGrowth::LevelUp(pet, petRow(pet).levelLimit, i, {this, [this, i] { PetLevelUp(i - 1); }})) return;
    const bool isUpdate = SelectManager::self->isUpdate;
    UIStart::instance->WaitTips(isUpdate ? *panelPetUpdate->strip : object(), 0);
    UpdateDisplay();
    if (isUpdate) panelPetUpdate->RollLater();
}

void PanelSelectPet::OnClickLevelMax() {
    PetProperty& own = PetGrowth::chosen();
    if (own.isHave && own.petLevel < PetGrowth::fullLevel) {
        playUpgrade();
        own.petLevel = PetGrowth::fullLevel;
        own.petStageI = PetProperty::maxStars;
        data().SetSaveData();
        // Works out the powers again, now that level and stars have changed.
        data().GetPower();
        constexpr int pet = 2;
        UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)
            ->Init(pet, {this, &PanelSelectPet::UpdateDisplay});
    }
    logPress(LoggedPage::Pets, "一键满级");
}

// ---------------------------------------------------------------- to other menus

void PanelSelectPet::OnClickStart() {
    SoundManager::self->playPress(SoundManager::self->N_Start);
    // Pet 0 may go along without being owned. With any other pet still to get, the player is
    // either offered it and stays in the hub, or sets out with pet 0.
    if (!PetGrowth::chosen().isHave && data().curPetI != 0) {
        if (data().isThreePetChoose) {
            UIManager::OpenUI<PanelIsBuy>(EnumUIType::PanelIsBuy)
                ->SetBuy(PanelIsBuy::Pet, data().curPetI, {this, &PanelSelectPet::UpdateDisplay}, true,
                         PanelType::PanelSelectPet);
            return;
        }
        data().curPetI = 0;
    }
    if (PlayerManager::Instance)  // what levels need is there
        enterLevels(*this, EnumUIType::PanelSelectChapter_New);
    else
        start(leaveForLevels(*this, EnumUIType::PanelSelectChapter_New));
}

// To a screen that has no use for the showroom.
void PanelSelectPet::leaveFor(EnumUIType panel) {
    Close();
    UIManager::OpenUI(panel);
    SelectManager::self->Close();
}

void PanelSelectPet::OnClickWeapon() {
    playClick();
    logPress(LoggedPage::Pets, "武器按钮");
    SelectManager& showroom = *SelectManager::self;
    // Unlike leaveFor, this keeps the showroom itself open and clears away only its pets and tai.
    showroom.StopPets();
    showroom.tai->setActive(false);
    showroom.ClosePet();
    Close();
    UIManager::OpenUI(EnumUIType::PanelWeapon);
}

void PanelSelectPet::OnclickHoly() {
    playClick();
    logPress(LoggedPage::Pets, "神器按钮");
    leaveFor(EnumUIType::PanelHoly);
}

void PanelSelectPet::OnClickWeaponHoly() {
    Close();
    SelectManager::self->Close();
    // The same number picks the picture in UpdateDisplay; both must agree, or the button would
    // lead to another piece than it shows.
    WantedGear::of(betterWeapon).show();
}

void PanelSelectPet::OnClickSkill() {
    playClick();
    logPress(LoggedPage::Pets, "技能按钮");
    leaveFor(EnumUIType::PanelSkill_New);
}

// These open over the hub.
void PanelSelectPet::OnclickDraw() {
    playClick();
    UIManager::OpenUI(EnumUIType::PanelDraw);
}

void PanelSelectPet::OnClickAchievement() {
    UIManager::OpenUI(EnumUIType::PanelAchieve);
}

void PanelSelectPet::OnclickVip() {
    playClick();
    logPress(LoggedPage::Pets, "VIP按钮");
    constexpr int members = 6;
    PanelCall::giftPage.open(members);
}

void PanelSelectPet::OnClickToWatchVideo() {
    playClick();
    // The redraw is passed along as the callback, so that the button's count can be brought up to
    // date.
    watchDailyGift({this, &PanelSelectPet::UpdateDisplay});
}
