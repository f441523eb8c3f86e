#include "menus/classic/PowerUpOffer.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "data/Payment.h"
#include "framework/Logment.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/SoundManager.h"
#include "menus/shop/PanelIsBuy.h"
#include "menus/shop/PanelTanChu.h"

COMPONENT(PowerUpOffer, Component)

static constexpr int fullPetLevel = 20;

static const Pet_Data& petRow(int pet) {
    return ConfigData::Instance().petConfigData[pet][1];
}

static bool isSoldForDiamonds(int pet) {
    constexpr int forDiamonds = 1;
    return petRow(pet).buyCostType == forDiamonds;
}

static int priceOf(int pet) {
    return Payment::GetPayConfigItem(DataManager::GetPetItemId(pet)).priceInDiamond;
}

static bool owns(DisplayItem::Kind role, int index) {
    const DataManager& data = *DataManager::Instance;
    return role == DisplayItem::Pet ? data._savePets.at(size_t(index)).isHave
                                    : data._savePlayers.at(size_t(index)).isHave;
}

// ---------------------------------------------------------------- what comes next

PowerUpOffer::Offer PowerUpOffer::next() const {
    using enum DisplayItem::Kind;
    const DataManager& data = *DataManager::Instance;
    if (maxAction) return *maxAction;
    if (isHeroBelowLimit()) return {Offer::FullLevel, Hero, data.curPlayerI};
    if (!owns(Pet, 1)) return {Offer::Unlock, Pet, 1};
    for (int pet : {0, 1, 2})
        if (data._savePets[size_t(pet)].petLevel < fullPetLevel) return {Offer::FullLevel, Pet, pet};
    for (int hero : {2, 3, 4})
        if (!owns(Hero, hero)) return {Offer::Unlock, Hero, hero};
    for (int hero : {0, 2, 3, 4})
        if (isHeroBelowLimit(hero)) return {Offer::FullLevel, Hero, hero};
    return {Offer::None, Hero, data.curPlayerI};
}

void PowerUpOffer::UpdatePropel() {
    const DataManager& data = *DataManager::Instance;
    Offer offer = next();
    bool isPet = offer.role == DisplayItem::Pet, isUnlock = offer.kind == Offer::Unlock;
    model->Init(offer.role, offer.index);
    RoleName->text = data.GetText(isPet ? petRow(offer.index).name
                                        : ConfigData::Instance().roleConfigData[offer.index][1].name);

    bool hasPrice = isUnlock && isPet && isSoldForDiamonds(offer.index);
    btnLevelUp->setActive(!isUnlock || hasPrice || UIManager::HasUI(EnumUIType::PanelIsBuy));
    yjmjObj->setActive(offer.kind == Offer::FullLevel);
    imaDiamond->setActive(hasPrice);
    if (hasPrice) textDiamond->text = std::to_string(priceOf(offer.index));
    textLevelBtn->object().setActive(!hasPrice && offer.kind != Offer::FullLevel);
    textLevelBtn->text = data.GetText(isUnlock ? "BUY" : "AT_FULL_LEVEL");
}

void PowerUpOffer::OnClickLevelUp() {
    SoundManager::self->SetEffectAC(SoundManager::self->level);
    Offer offer = next();
    if (offer.kind == Offer::FullLevel) {
        Logment::SetPageLog(false, "关卡目标界面", "一键满级", UIManager::beforePanelName);
        giveFullLevel(offer);
    } else if (offer.kind == Offer::Unlock) {
        sell(offer);
    }
}

// ---------------------------------------------------------------- full level

void PowerUpOffer::OnClickLevelMax() {
    giveFullLevel({Offer::FullLevel, DisplayItem::Hero, DataManager::Instance->curPlayerI});
}

void PowerUpOffer::giveFullLevel(const Offer& offer) {
    SoundManager::self->SetEffectAC(SoundManager::self->upgrade);
    DataManager& data = *DataManager::Instance;
    if (offer.role == DisplayItem::Pet) {
        PetProperty& pet = data._savePets.at(size_t(offer.index));
        pet.petLevel = std::max(pet.petLevel, fullPetLevel);
        pet.petStageI = PetProperty::maxStars;
    } else {
        constexpr int levelsOfStar = 5;
        data.saveRoleLevel = std::max(data.saveRoleLevel, heroLimit(offer.index));  // all heroes share it
        data.ReLoadRoleExp();
        int& stars = data._savePlayers.at(size_t(offer.index)).stageI;
        stars = std::clamp(heroLimit(offer.index) / levelsOfStar + 1, stars, SavePlayer::maxStars);
    }
    data.SetSaveData();
    data.GetPower();
    maxAction.reset();
    constexpr int atItsBest = 2;
    showGot(offer, atItsBest, {this, [this] {
                                   if (running()) changed();
                               }});
}

void PowerUpOffer::showGot(const Offer& offer, int caption, Action<> seen) {
    if (auto got = UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew))
        got->Init(offer.role, std::move(seen), caption, offer.index);
}

// ---------------------------------------------------------------- somebody new

void PowerUpOffer::sell(const Offer& offer) {
    bool isPet = offer.role == DisplayItem::Pet;
    if (isPet && isSoldForDiamonds(offer.index)) {
        int missing = priceOf(offer.index) - Payment::GetItem(ItemIdEnum::ZuanShi).Count;
        if (missing <= 0) return unlockPet(offer.index);
        UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu)
            ->InitBuy(PanelTanChu::Diamonds, missing, {this, [=, this] { unlockPet(offer.index); }});
        return;
    }
    Logment::SetPageLog(false, "关卡目标界面", "购买", UIManager::beforePanelName);
    UIManager::OpenUI<PanelIsBuy>(EnumUIType::PanelIsBuy)
        ->SetBuy(isPet ? PanelIsBuy::Pet : PanelIsBuy::Hero, offer.index,
                 {this, [=, this] { followUp(offer); }}, false, PanelType::PanelChapterGoal);
}

void PowerUpOffer::unlockPet(int index) {
    int item = DataManager::GetPetItemId(index);
    if (!Payment::UseItem(ItemIdEnum::ZuanShi, priceOf(index), item)) return;
    PetProperty& pet = DataManager::Instance->_savePets.at(size_t(index));
    pet.isHave = true;
    pet.petLevel = 1;
    DataManager::Instance->SetSaveData();
    constexpr int isNew = 1;
    Offer unlocked{Offer::Unlock, DisplayItem::Pet, index};
    showGot(unlocked, isNew, {});
    followUp(unlocked);
}

void PowerUpOffer::followUp(const Offer& unlocked) {
    maxAction = Offer{Offer::FullLevel, unlocked.role, unlocked.index};
    if (running()) UpdatePropel();
}
