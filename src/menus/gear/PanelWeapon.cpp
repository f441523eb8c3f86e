/*
 * Draws the page for the weapon at curWeapon and carries out what is pressed there: picking,
 * buying, levelling, adding stars. The handlers that change a weapon write to the chosen hero's
 * saved entry, store it and then call UpdateDisplay, which sets the widgets anew from that data.
 * UpdateDisplay is more than drawing, since it also puts an owned weapon into the hero's hand.
 * Where a price is due, pay() comes first and the weapon changes only once it returns true. Table
 * values come from row(), which depends on the saved stage, so they must be read again after a
 * stage has changed.
 */
#include "menus/gear/PanelWeapon.h"

#include "config/ConfigData.h"
#include "data/DayMissionManager.h"
#include "data/Payment.h"
#include "data/VideoOffer.h"
#include "engine/content/Checker.h"
#include "framework/ImageManager.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/UIStart.h"
#include "menus/gear/PanelEnergyStone.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/LevelReturn.h"
#include "menus/heroes/PanelPower.h"
#include "menus/heroes/Prosperity.h"
#include "menus/heroes/StarRow.h"
#include "menus/Menus.h"
#include "menus/shop/PanelIsBuy.h"
#include "menus/shop/Pay.h"

COMPONENT(PanelWeapon, Panel)

static constexpr int weaponsOfOne = 3;
static constexpr int isRaised = 0, isStronger = 2;  // what is said of a weapon that is celebrated
// Ten entries are enough for heroes 0 to 4: the third weapon of hero 4 reads entry 4 * 2 + 2 - 1 =
// 9 in price().
static Checker::AtLeast weaponPrices(10, &PanelWeapon::weaponCost, "weaponCost");

// Reads the stored figure and counts nothing anew. Handlers take it before they change a weapon
// and hand it to PanelPower::ShowLater.
static int power() {
    return DataManager::fighterPower[size_t(data().curPlayerI)];
}

// The table has one block for each weapon, three to a hero: hero 2 with weapon 1 reads block 2 * 3
// + 1 = 7. In it the saved stage comes first, then the level asked for. The result refers to the
// table itself, so it stays on the old row when weaponLevel is raised afterwards.
const Equip_Data& PanelWeapon::row(int level) const {
    const auto& stages = ConfigData::Instance().equipConfigData[data().curPlayerI * weaponsOfOne + curWeapon];
    return stages[chosenHero().saveWeapons[size_t(curWeapon)].weaponStageI][level];
}

// Only the second and the third weapon have a price, two entries to a hero: hero 1 finds them at 1
// * 2 + 1 - 1 = 2 and at 3. Call it with curWeapon 1 or 2, as there is no entry for 0.
const CostItemNum& PanelWeapon::price() const {
    return weaponCost.at(size_t(data().curPlayerI * 2 + curWeapon - 1));
}

// ---------------------------------------------------------------- it opens

void PanelWeapon::enable() {
    Panel::enable();
    data().OpenScreenAdvertisement(8);
    // The one in his hand: looking at another would change it.
    curWeapon = chosenHero().saveWeapons[size_t(chosenHero().weaponI)].isHave ? chosenHero().weaponI : 0;
    // This draws the page too, so curWeapon has to be settled before: UpdateDisplay would put the
    // weapon of an earlier visit into the hand.
    showView(false);
}

// The views are switched before UpdateDisplay, which refreshes the stones only if it finds
// obj_Slot active.
void PanelWeapon::showView(bool isStones) {
    obj_Slot->setActive(isStones);
    WeaponInfo->setActive(!isStones);
    imgViews.at(0)->setActive(!isStones);
    imgViews.at(1)->setActive(isStones);
    UpdateDisplay();
}

// To look is to choose: if the weapon is owned, UpdateDisplay equips and saves it. The index has
// to be 0 to 2, as nothing here checks it.
void PanelWeapon::OnClickChangeWeapon(int i) {
    playClick();
    curWeapon = i;
    UpdateDisplay();
}

void PanelWeapon::OnClickBefore() {
    // Adding 3 before the remainder keeps it from going negative: from weapon 0 it is (0 + 3 - 1)
    // % 3 = 2, the last one.
    OnClickChangeWeapon((curWeapon + weaponsOfOne - 1) % weaponsOfOne);
}
void PanelWeapon::OnClickAfter() {
    OnClickChangeWeapon((curWeapon + 1) % weaponsOfOne);
}

// ---------------------------------------------------------------- what it shows

void PanelWeapon::UpdateDisplay() {
    const WeaponProperty& weapon = chosenHero().saveWeapons[size_t(curWeapon)];
    // Saves only if the hand really changes, so that a mere redraw writes nothing. A weapon that
    // isn't owned leaves the hand as it was.
    if (weapon.isHave && chosenHero().weaponI != curWeapon) {
        chosenHero().weaponI = curWeapon;
        data().SetSaveData();
    }
    data().GetPower();  // the next step shows what it adds to this

    // The weapon
    const Equip_Data& now = row(weapon.weaponLevel);
    display->Init(DisplayItem::Weapon, curWeapon);
    textName->text = data().GetText(now.name);
    textLevel->text = data().GetText("LEVEL") + std::to_string(now.level);
    const auto& stages = ConfigData::Instance().equipConfigData[data().curPlayerI * weaponsOfOne + curWeapon];
    textDescript->text =
        data().GetText(stages[1][1].name + "_Des");  // it stays the same weapon at every stage
    stars->Show(weapon.weaponStars);
    // The first one gets better with its stage, the others are what they are.
    const int firstGrade = chosenHero().saveWeapons[0].weaponStageI - 1;
    imgWeaponSabc->sprite = spSabc.at(size_t(firstGrade));
    // At stage 2 the first weapon shows sprite 1, while the second shows sprite 2 and the third
    // sprite 3 whatever their stage. The list needs four sprites for that, or at() throws.
    imgSabc->sprite = spSabc.at(size_t(curWeapon == 0 ? firstGrade : curWeapon + 1));
    for (int i = 0; i < int(weapons.size()); ++i) {
        const Choice& choice = weapons[size_t(i)];
        choice.imgWeaponSelect->sprite = ImageManager::spItem(data().GetWeaponItemId(data().curPlayerI, i));
        // The frame follows curWeapon and the tick the hand. After the step above they part only
        // where the weapon looked at isn't owned.
        choice.imgChooseRect->setActive(i == curWeapon);
        choice.gObjTick->setActive(i == chosenHero().weaponI);
        choice.obj_lock->setActive(!chosenHero().saveWeapons[size_t(i)].isHave);
    }

    // What it gives, and the next level
    bool isMax = weapon.weaponLevel >= now.levelLimit;
    // At the limit `next` is the present row, so no level beyond it is looked up, the gain is 0
    // and both bars end at the same place.
    const Equip_Data &next = isMax ? now : row(weapon.weaponLevel + 1), &top = row(now.levelLimit);
    // Same order as the rows in `property`, which may hold no more than these two.
    int Equip_Data::*stats[] = {&Equip_Data::lifeAdd, &Equip_Data::atkAdd};
    for (size_t i = 0; i < property.size(); ++i) {
        auto stat = stats[i];
        // With 100 now, 120 at the next level and 400 at the limit, the text is "+20" and the bars
        // are filled to 0.25 and 0.3.
        int gain = next.*stat - now.*stat;
        property[i]->textProsperity->text = std::to_string(now.*stat);
        property[i]->textProsperityAfter->text = gain > 0 ? fmt::format("+{}", gain) : "";
        property[i]->picFill->fillAmount = float(now.*stat) / float(top.*stat);
        property[i]->picFillAfter->fillAmount = float(next.*stat) / float(top.*stat);
    }

    // Buttons. The hero's own weapon gains levels for gold, and only the others free ones: a few of these a
    // day would soon make his own worth more than all gold that levels pay.
    const bool canRise = weapon.isHave && curWeapon == 0 && !isMax;
    // The first weapon rises for free only while isStoreFree is set, the others whenever they are
    // owned and below their limit.
    const bool canRiseFree = weapon.isHave && (curWeapon != 0 || data().isStoreFree) && !isMax;
    btnBuy->object().setActive(!weapon.isHave);
    if (!weapon.isHave) btnBuy->Show(data().GetText("BUY"), price().itemType, std::to_string(price().num));
    btnLevelUp->object().setActive(canRise);
    btnLevelUp->Show(data().GetText("UPGRADE"), ItemIdEnum::JinBi, std::to_string(now.costCoin));
    btnLevelUpMax->setActive(canRise && data().isStoreFree);
    // Has to come before the next line, which reads whether the offer was shown: obj_tomorrow
    // stands in where a free level would be possible but the video isn't offered.
    VideoOffer{VideoWatchPos::PanelWeapon}.Show(*obj_video, canRiseFree);
    obj_tomorrow->setActive(canRiseFree && !obj_video->active());
    obj_BtnMax->setActive(weapon.isHave && isMax);
    btnUpStar->object().setActive(weapon.isHave && weapon.weaponStars < WeaponProperty::maxStars);
    btnUpStar->Show(data().GetText("RAISE_STAR"), ItemIdEnum::Kejishi,
                    std::to_string(data().GetWeaponCostUpNumStart(now)));
    ofStars->text = data().GetText(curWeapon == 0 ? "STARS_OF_OWN_WEAPON" : "STAR_OPENS_SLOT");
    obj_RedPoint->setActive(CheckPoint());
    obj_starPoint->setActive(mayGetStar());
    if (obj_Slot->active()) stones->RefreshStore();
}

// Asks for the same cost as OnClickUpStar, from the row of the present level. Both must change
// together, or the red point promises a star that can't be paid.
bool PanelWeapon::mayGetStar() const {
    const WeaponProperty& weapon = chosenHero().saveWeapons[size_t(curWeapon)];
    return weapon.isHave && weapon.weaponStars < WeaponProperty::maxStars &&
           Payment::GetItem(ItemIdEnum::Kejishi).Count >=
               data().GetWeaponCostUpNumStart(row(weapon.weaponLevel));
}

bool PanelWeapon::CheckPoint() const {
    const WeaponProperty& weapon = chosenHero().saveWeapons[size_t(curWeapon)];
    if (!weapon.isHave) return false;
    if (mayGetStar()) return true;
    constexpr int openSlots = 3;  // without stars
    const int used = int(data().GetWeaponStone(data().GetWeaponItemId(data().curPlayerI, curWeapon)).size());
    auto fits = [](const EnergyStone& stone) {
        return PanelEnergyStone::isForHero(stone, data().curPlayerI);
    };
    // Each star opens one more slot: with one star there are 1 + 3 = 4, so three stones leave room
    // and four don't. Room alone isn't enough, there must also be a stone that fits this hero.
    return used < weapon.weaponStars + openSlots &&
           std::ranges::any_of(data().GetAllStone(false, false), fits);
}

// ---------------------------------------------------------------- what makes it stronger

// Who doesn't own the hero is offered him first.
bool PanelWeapon::isHeroOwned() {
    if (chosenHero().isHave) return true;
    // The offer gets only UpdateDisplay as its callback, so the action that led here isn't carried
    // on by it. Callers stop on false.
    UIManager::OpenUI<PanelIsBuy>(EnumUIType::PanelIsBuy)
        ->SetBuy(PanelIsBuy::Hero, data().curPlayerI, {this, &PanelWeapon::UpdateDisplay}, true,
                 PanelType::PanelWeapon);
    return false;
}

void PanelWeapon::celebrate(int caption) {
    UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew)
        ->Init(DisplayItem::Weapon, {}, caption, curWeapon);
}

// `isBuy` only picks the words for the log. Whether the weapon or a level is bought is decided in
// Buy, by what is owned.
void PanelWeapon::OnClickBuy(bool isBuy) {
    playClick();
    logPress(LoggedPage::Weapon, isBuy ? "购买按钮" : "升级按钮");
    if (isHeroOwned()) Buy(1);
}

// `i`: how often a shortage may still be offered to fill.
void PanelWeapon::Buy(int i) {
    WeaponProperty& weapon = chosenHero().saveWeapons[size_t(curWeapon)];
    if (weapon.isHave) return buyLevel(i);
    Action<> retry;
    // Buy(1) hands over a retry that calls Buy(0), and that one hands over an empty action, which
    // ends the chain. A retry starts from the top and so looks at the weapon afresh.
    if (i > 0) retry = {this, [this, i] { Buy(i - 1); }};
    if (!pay({{price().itemType, price().num}}, data().GetWeaponItemId(data().curPlayerI, curWeapon), retry))
        return;
    weapon.isHave = true;
    data().SetSaveData();
    // Now that it is owned, this also puts the weapon into the hero's hand.
    UpdateDisplay();
    celebrate(isStronger);
}

void PanelWeapon::buyLevel(int i) {
    WeaponProperty& weapon = chosenHero().saveWeapons[size_t(curWeapon)];
    const Equip_Data& now = row(weapon.weaponLevel);
    // A retry gets here through Buy as well, without a new press of the button, so the conditions
    // of the button are tested again.
    if (curWeapon != 0 || weapon.weaponLevel >= now.levelLimit) return;
    Action<> retry;
    // Goes back through Buy, which leads here again because the weapon is owned.
    if (i > 0) retry = {this, [this, i] { Buy(i - 1); }};
    // Must be read before the level rises, or the gain would be lost.
    int before = power();
    if (!pay({{ItemIdEnum::JinBi, now.costCoin}}, data().GetWeaponItemId(data().curPlayerI, curWeapon),
             retry))
        return;
    playUpgrade();
    ++weapon.weaponLevel;
    DayMissionManager::Instance->SetMission(MissionEnum::EquipUp, 1);
    data().SetSaveData();
    PanelPower::ShowLater(*this, before);
    UIStart::instance->WaitTips(*strip, 0);
    UpdateDisplay();
}

// Takes no payment: UpdateDisplay shows its button only while isStoreFree is set. The first weapon
// goes to the last stage and then to the highest level there, the others only to the limit of
// their own stage.
void PanelWeapon::OnClickMax() {
    playClick();
    logPress(LoggedPage::Weapon, "一键满级");
    if (!isHeroOwned()) return;
    WeaponProperty& weapon = chosenHero().saveWeapons[size_t(curWeapon)];
    // A first weapon at its level limit still has something to gain while its stage can rise.
    bool canRise = curWeapon == 0 && weapon.weaponStageI < WeaponProperty::maxStage;
    if (!weapon.isHave || (!canRise && weapon.weaponLevel >= row(weapon.weaponLevel).levelLimit)) return;
    int before = power();
    if (curWeapon == 0) data().RaiseWeaponStage(data().curPlayerI, curWeapon, WeaponProperty::maxStage);
    // Comes after the stage was raised, because row() reads the saved stage: taken earlier, this
    // would be the limit of the old one.
    weapon.weaponLevel = row(weapon.weaponLevel).levelLimit;
    data().SetSaveData();
    PanelPower::ShowLater(*this, before);
    UpdateDisplay();
    celebrate(isStronger);
}

void PanelWeapon::OnClickUpStar() {
    playClick();
    data().SetEndTeach();
    WeaponProperty& weapon = chosenHero().saveWeapons[size_t(curWeapon)];
    if (!weapon.isHave || weapon.weaponStars >= WeaponProperty::maxStars) return;
    int before = power();
    int cost = data().GetWeaponCostUpNumStart(row(weapon.weaponLevel));
    // The retry is this whole method, so unlike in Buy a shortage can be offered to fill again and
    // again.
    if (!pay({{ItemIdEnum::Kejishi, cost}}, data().GetWeaponItemId(data().curPlayerI, curWeapon),
             {this, &PanelWeapon::OnClickUpStar}))
        return;
    playUpgrade();
    ++weapon.weaponStars;
    // Only the first weapon's stage goes with its stars. The call is told just the hero, so the
    // new star has to be counted before it.
    if (curWeapon == 0) data().RaiseStageToStars(data().curPlayerI);
    data().SetSaveData();
    PanelPower::ShowLater(*this, before);
    UpdateDisplay();
    celebrate(isRaised);
}

void PanelWeapon::OnclickVideo() {
    data().OnVideoGiftPackgeClick(VideoWatchPos::PanelWeapon,
                                  {this, [this](VideoWatchPos) {
                                       // Looked up when the reward arrives and not at the click,
                                       // so the level goes to the weapon looked at by then. The
                                       // limit is tested at that moment too.
                                       WeaponProperty& weapon = chosenHero().saveWeapons[size_t(curWeapon)];
                                       if (weapon.weaponLevel >= row(weapon.weaponLevel).levelLimit) return;
                                       ++weapon.weaponLevel;
                                       data().SetSaveData();
                                       UIStart::instance->WaitTips(*strip, 0);
                                       UpdateDisplay();
                                   }});
}

// The back action ends here too, through OnBack, so both ways out save before the page closes.
void PanelWeapon::OnClickClose() {
    playClick();
    data().SetSaveData();
    data().GetPower();
    Close();
    returnFromMenu();
}
