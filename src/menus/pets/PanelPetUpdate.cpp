/*
 * Runs the page on which the chosen pet gets levels, stars, food and its place in the team. Its
 * two pages share one UpdateDisplay, which tells them apart by whether UpstarAndPropty is active,
 * so showPage sets that before it refreshes. What changes the pet itself is followed by a refresh
 * through the hub, while turning a page or picking food redraws only this panel. The shown power
 * isn't part of the refresh: it rolls to its new value separately, through SwitchPower.
 */
#include "menus/pets/PanelPetUpdate.h"

#include "data/Payment.h"
#include "data/PetExperience.h"
#include "data/StageProgress.h"
#include "data/VideoOffer.h"
#include "engine/ui/Format.h"
#include "engine/ui/Toggle.h"
#include "framework/ImageManager.h"
#include "framework/PanelCall.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/PowerRoll.h"
#include "menus/heroes/Prosperity.h"
#include "menus/heroes/SkillPanel.h"
#include "menus/heroes/StarRow.h"
#include "menus/Menus.h"
#include "menus/pets/PanelSelectPet.h"
#include "menus/pets/PetGrowth.h"
#include "menus/pets/PetOffer.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/Pay.h"
#include "pets/PetRow.h"

COMPONENT(PanelPetUpdate, Component)

struct Food {
    ItemIdEnum item;
    int exp;
};
// select_Index, txt_Nums and obj_Select all count in the order of this table, so they have to
// change together.
static constexpr Food foods[] = {
    {ItemIdEnum::PetAddSmallExp, 200}, {ItemIdEnum::PetAddNomalExp, 500}, {ItemIdEnum::PetAddHighExp, 1000}};

static int item() {
    return DataManager::GetPetItemId(data().curPetI);
}
static ItemIdEnum starFragment() {
    // Needs the fragments to stand in ItemIdEnum one after another in the order of the pets: pet 2
    // gets the one two places after Pet01_SuiPian.
    return ItemIdEnum(ItemIdEnum::Pet01_SuiPian + data().curPetI);
}

// Who lacks food or fragments is offered a pack, once. From then on he reads where more comes from.
static void offerPack(const char* sources) {
    const GiftPack& pack = *GiftPack::of(ItemIdEnum::GorrelHeTiLiBao);
    if (pack.isTaken())
        data().showToast(sources);
    else
        PanelCall::giftPage.open(pack.page);
}

PanelSelectPet& PanelPetUpdate::hub() const {
    return *object().getUpward<PanelSelectPet>();
}

void PanelPetUpdate::enable() {
    constexpr float cameraWay = 0.7f;  // seconds
    updateContent->setActive(false);
    // The content stays hidden for 0.7 seconds. OnclickPropty below already fills it at once, and
    // the refresh in here catches what has changed since.
    Tool::SetCoroutine(
        *this,
        [this] {
            updateContent->setActive(true);
            UpdateDisplay();
        },
        cameraWay);
    power->Show(PetGrowth::powerWith(data().curPetI));
    OnclickPropty();
}

void PanelPetUpdate::disable() {
    // UpdateDisplay refreshes the food window whenever it is active, so it is closed here and the
    // next visit begins without it.
    obj_UpGrade->setActive(false);
}

// ---------------------------------------------------------------- what it shows

void PanelPetUpdate::UpdateDisplay() {
    const int pet = data().curPetI;
    const PetProperty& own = PetGrowth::chosen();
    const Pet_Data& row = petRow(pet);
    textName->text = data().GetText(row.name);
    textLevel->text = data().GetText("LEVEL") + std::to_string(own.petLevel);
    // Below the limit, 150 of 600 gives 0.25; without the casts the division would drop the
    // fraction. At the limit the bar is full, whatever experience is stored.
    curPetSlider->value = own.petLevel < row.levelLimit ? float(own.curPetExp) / float(row.needExp) : 1;
    obj_Stars->Show(own.petStageI);
    img_skill->sprite =
        data().playerSkillSprite.at(size_t(data().curPlayerI)).petWithSkillSprite.at(size_t(pet));
    // Each refresh closes the skill panel, so it can't go on showing the skill of a pet that was
    // chosen before.
    obj_SkillPanel->OnclickClose();
    txt_fightOrDown->text = data().GetText(data().CheckCurPetIsFight(pet) ? "GET_DOWN" : "GO_FIGHT");
    obj_fight->setActive(own.isHave);
    prosperity->UpdataPetProsperity(pet);
    showStars(row);

    const bool isStars = UpstarAndPropty->active(), isBelowLimit = own.petLevel < row.levelLimit;
    // Levels are offered on the property page only, to an owned pet below its limit. At the limit
    // btnMax takes the place of the buttons.
    const bool mayLevelUp = own.isHave && !isStars && isBelowLimit;
    const itemGet price = PetGrowth::levelPrice(pet);
    btnLevelUp->Show(data().GetText("UPGRADE"), price.itemEnum, PetGrowth::priceText(price));
    for (auto& button : {Ref<Object>(btnLevelUp->object()), btnLevelUp2})
        button->setActive(mayLevelUp);
    VideoOffer::petExp.Show(*obj_Video, mayLevelUp);
    btnMax->setActive(own.isHave && !isStars && !isBelowLimit);

    offer->Show(pet);
    const ItemConditionUnlock* unlock = data().GetCurItemConditionUnlock(item());
    // Not every pet is tied to a level of the game, so unlock may be null. An owned pet no longer
    // needs the hint.
    txt_Chapter->object().setActive(!own.isHave && unlock);
    if (unlock)
        txt_Chapter->text =
            StageProgress::levelName(unlock->unlockChapter, data().GetText("Through_ordinary_levels"));
    if (obj_UpGrade->active()) RefreshUp();
}

void PanelPetUpdate::showStars(const Pet_Data& row) {
    const PetProperty& own = PetGrowth::chosen();
    const bool isComplete = own.petStageI >= PetProperty::maxStars;
    obj_PetStars->Show(own.petStageI);
    obj_NextPetStars->Show(own.petStageI + 1);
    txt_Explain->text = PetGrowth::starBonus(data().curPetI, own.petStageI);
    // A complete pet has no next bonus to look up and gets a fixed text instead.
    txt_Nextplain->text = isComplete ? data().GetText("COMPLETED_STAR")
                                     : PetGrowth::starBonus(data().curPetI, own.petStageI + 1);
    obj_AllStars->setActive(!isComplete);
    img_suiPian->sprite = ImageManager::spItem(starFragment());
    txt_CurKeji->text =
        fmt::format("{}/{}", Payment::GetItem(starFragment()).Count, data().GetPetCostUpNumStart(row));
    obj_BtnUpStar->setActive(own.isHave && !isComplete && UpstarAndPropty->active());
    // Unlike the button above, the point doesn't depend on which page is open.
    obj_RedPoint->setActive(own.isHave && CheckRedPoint());
}

bool PanelPetUpdate::CheckRedPoint() const {
    // Having exactly the price is enough: 30 of 30 counts, 29 doesn't. Whether the pet is owned is
    // left to the caller.
    return PetGrowth::chosen().petStageI < PetProperty::maxStars &&
           Payment::GetItem(starFragment()).Count >= data().GetPetCostUpNumStart(petRow(data().curPetI));
}

void PanelPetUpdate::showPage(bool isStars) {
    prosperity->object().setActive(!isStars);
    UpstarAndPropty->setActive(isStars);
    UpdateDisplay();
}

void PanelPetUpdate::OnclickPropty() {
    // Set from code because enable comes here without a press on the toggle.
    togProseprity->set(true);
    showPage(false);
}

void PanelPetUpdate::OnclickUpStar() {
    showPage(true);
}

void PanelPetUpdate::OnclickSkill() {
    obj_SkillPanel->InitPet();
}

void PanelPetUpdate::SwitchPower() {
    power->RollTo(PetGrowth::powerWith(data().curPetI));
}

void PanelPetUpdate::RollLater() {
    constexpr float tipTime = 1.5f;  // seconds
    // SwitchPower works out the power when the time is up, so changes made in the meantime are
    // included.
    Tool::SetCoroutine(*this, Action<>(this, &PanelPetUpdate::SwitchPower), tipTime);
}

// ---------------------------------------------------------------- the team

void PanelPetUpdate::OnclickToFightOrDown() {
    playClick();
    if (!PetGrowth::chosen().isHave) return;
    // Both are places in curPetArray, negative if there is none; an empty place holds -1. With 3
    // and -1 in the team, a press for pet 5 fills the second place, and a press for pet 3 empties
    // the first.
    const int pet = data().curPetI, place = data().GetcurPetFightIndex(pet),
              free = data().GetIsPetFightFull();
    if (place >= 0)
        data().curPetArray[size_t(place)] = -1;
    else if (free >= 0)
        data().curPetArray[size_t(free)] = pet;
    else
        data().showToast("GO_war_pet_full");
    data().SetSaveData();
    hub().UpdateDisplay();
}

// ---------------------------------------------------------------- levels and stars

// A quick second press would buy a level unseen.
bool PanelPetUpdate::mayPress() {
    constexpr double pause = 0.7;  // seconds
    // A refused press doesn't move saveTime, so the pause runs from the last accepted one: after a
    // press at 10.0, the next counts from 10.7 on. Level and food buttons share this pause.
    if (Time::real() < saveTime + pause) return false;
    saveTime = Time::real();
    playUpgrade();
    return true;
}

void PanelPetUpdate::OnClickLevelUp() {
    if (mayPress()) hub().PetLevelUp(1);
}

bool PanelPetUpdate::mayFeed() const {
    return mayEat(PetGrowth::chosen());
}

void PanelPetUpdate::OnclickVideoLevelUp() {
    constexpr int exp = 200;
    playUpgrade();
    if (!PetGrowth::chosen().isHave) return data().showToast("Please_unlock_pet_first");
    // Both refusals come before the video, so nobody watches one for experience that the pet can't
    // take.
    if (!mayFeed()) return data().showToast("UPPETSTAR");
    VideoOffer::petExp.Take({this, [this] {
                                 bool isUp = data().AddCurPetExp(exp, -1);
                                 hub().UpdateDisplay();
                                 if (!isUp) return;
                                 UIStart::instance->WaitTips(*strip, 0);
                                 RollLater();
                             }});
}

void PanelPetUpdate::OnClickLevelMax() {
    playUpgrade();
    PetProperty& own = PetGrowth::chosen();
    const int limit = petRow(data().curPetI).levelLimit;
    if (own.isHave && own.petLevel < limit) {
        own.petLevel = limit;
        // The new level is saved before the pop-up opens; only the refresh and the roll are handed
        // on to it.
        data().SetSaveData();
        data().GetPower();
        constexpr int pet = 2;
        UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)->Init(pet, {this, [this] {
                                                                                hub().UpdateDisplay();
                                                                                RollLater();
                                                                            }});
    }
    logPress(LoggedPage::Pets, "一键满级");
}

void PanelPetUpdate::OnClickUpStar() {
    PetProperty& own = PetGrowth::chosen();
    // Stands before the payment, so no fragments are spent on a pet that can't get another star.
    if (!own.isHave || own.petStageI >= PetProperty::maxStars) return;
    if (!pay({{starFragment(), data().GetPetCostUpNumStart(petRow(data().curPetI))}}, item()))
        return offerPack("FRAGMENT_SOURCES");
    playUpgrade();
    ++own.petStageI;
    // A star brings a level of the pet's first skill with it, so both are raised before the one
    // save.
    ++own.saveSkills[0].skillLevel;
    data().SetSaveData();
    hub().UpdateDisplay();
    prosperity->CelebrateStar({this, &PanelPetUpdate::SwitchPower});
}

// ---------------------------------------------------------------- food

void PanelPetUpdate::RefreshUp() {
    const PetProperty& own = PetGrowth::chosen();
    const float share = float(own.curPetExp) / float(petRow(data().curPetI).needExp);
    img_Icon->sprite = ImageManager::spItem(item());
    petExp->value = share;
    txt_Level->text = data().GetText("LEVEL") + std::to_string(own.petLevel);
    // Rounds to hundredths of a percent: a share of 0.12347 becomes 1234.7, then 1235, and reads
    // 12.35%.
    txt_Exp->text =
        fmt::format("{}{}%", data().GetText("EXP"), shortest(std::nearbyint(share * 10000) / 100));
    for (size_t i = 0; i < obj_Select.size(); ++i) {
        txt_Nums.at(i)->text = std::to_string(Payment::GetItem(foods[i].item).Count);
        obj_Select[i]->setActive(int(i) == select_Index);
    }
}

void PanelPetUpdate::OnclickAddExp() {
    if (!mayPress()) return;
    if (mayFeed())
        obj_UpGrade->setActive(true);
    else
        data().showToast("UPPETSTAR");
    // Has to follow the switching on, because UpdateDisplay fills the food window only while it is
    // active.
    UpdateDisplay();
}

void PanelPetUpdate::OnclickSelect(int kind) {
    select_Index = kind;
    RefreshUp();
}

void PanelPetUpdate::OnclickCloseUp() {
    obj_UpGrade->setActive(false);
}

bool PanelPetUpdate::eatOne() {
    const Food& food = foods[select_Index];
    // The order matters: a pet that can't eat must not use up food. False covers both reasons, so
    // callers ask mayFeed to tell them apart.
    if (!mayFeed() || !Payment::UseItem(food.item, 1, item())) return false;
    data().AddCurPetExp(food.exp, -1);
    return true;
}

void PanelPetUpdate::OnclickUse() {
    if (!mayFeed()) return data().showToast("UPPETSTAR");
    // The pet could eat a moment ago, so a failure here means that the chosen food has run out.
    if (!eatOne()) offerPack("PET_FOOD_SOURCES");
    hub().UpdateDisplay();
}

void PanelPetUpdate::OnclickALLUse() {
    bool hasEaten = false;
    // Each turn uses up one piece, so this ends with the food or with the pet's room for more.
    while (eatOne())
        hasEaten = true;
    // If the pet is full after two of three pieces, one is left and the toast tells why. If all
    // three are eaten and it could take more, nothing is said. The pack is offered only if there
    // was no food to begin with.
    if (!mayFeed())
        data().showToast("Please_raise_tar_level");
    else if (!hasEaten)
        offerPack("PET_FOOD_SOURCES");
    hub().UpdateDisplay();
}

// ---------------------------------------------------------------- to the shop

void PanelPetUpdate::OnclickDraw() {
    UIManager::OpenUI(EnumUIType::PanelDraw);
}

void PanelPetUpdate::OnclickVip() {
    constexpr int members = 6;
    PanelCall::giftPage.open(members);
}
