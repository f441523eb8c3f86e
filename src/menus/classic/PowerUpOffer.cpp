/*
 * Picks one upgrade to propose and carries it out. The display and the press both ask next(),
 * which works the offer out afresh from the saved data. A full level is given at once, without a
 * payment here, while a new hero or pet goes through the purchase panel. A purchase leaves its
 * newcomer in maxAction, whose full level then comes first, until a full level is given.
 */
#include "menus/classic/PowerUpOffer.h"

#include "config/ConfigData.h"
#include "data/HeroLimit.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/SoundManager.h"
#include "menus/Menus.h"
#include "menus/shop/PanelIsBuy.h"

COMPONENT(PowerUpOffer, Component)

static constexpr int fullPetLevel = 20;

static PanelIsBuy::Kind goodOf(DisplayItem::Kind role) {
    return role == DisplayItem::Pet ? PanelIsBuy::Pet : PanelIsBuy::Hero;
}

static bool owns(DisplayItem::Kind role, int index) {
    const DataManager& data = *DataManager::Instance;
    return role == DisplayItem::Pet ? data._savePets.at(size_t(index)).isHave
                                    : data._savePlayers.at(size_t(index)).isHave;
}

// ---------------------------------------------------------------- what comes next

PowerUpOffer::Offer PowerUpOffer::next() const {
    using enum DisplayItem::Kind;
    // The first rule that fits wins: the newcomer just bought, the current hero's level, pet 1,
    // the pets' levels, new heroes, the other heroes' levels. Without isStoreFree only the unlocks
    // remain.
    const DataManager& data = *DataManager::Instance;
    const bool givesLevels = data.isStoreFree;
    if (maxAction && givesLevels) return *maxAction;
    if (givesLevels && isHeroBelowLimit()) return {Offer::FullLevel, Hero, data.curPlayerI};
    if (!owns(Pet, 1)) return {Offer::Unlock, Pet, 1};
    for (int pet : {0, 1, 2})
        if (givesLevels && data._savePets[size_t(pet)].petLevel < fullPetLevel)
            return {Offer::FullLevel, Pet, pet};
    for (int hero : {2, 3, 4})
        if (!owns(Hero, hero)) return {Offer::Unlock, Hero, hero};
    // Hero 1 is in neither list, so his level comes up only while he is the current hero.
    for (int hero : {0, 2, 3, 4})
        if (givesLevels && isHeroBelowLimit(hero)) return {Offer::FullLevel, Hero, hero};
    return {Offer::None, Hero, data.curPlayerI};
}

void PowerUpOffer::UpdatePropel() {
    const DataManager& data = *DataManager::Instance;
    const ConfigData& tables = ConfigData::Instance();
    Offer offer = next();
    model->Init(offer.role, offer.index);
    RoleName->text =
        data.GetText(offer.role == DisplayItem::Pet ? tables.petConfigData[offer.index][1].name
                                                    : tables.roleConfigData[offer.index][1].name);

    // With isStoreFree the button stays even when nothing is left to offer; it then reads
    // AT_FULL_LEVEL, and a press gives nothing.
    btnLevelUp->setActive(offer.kind != Offer::None || data.isStoreFree);
    bool isUnlock = offer.kind == Offer::Unlock, isFullLevel = offer.kind == Offer::FullLevel;
    // A price above 0 shows the diamond in place of the caption. An unlock at price 0 shows BUY,
    // and a full level shows yjmjObj alone.
    int price = isUnlock ? PanelIsBuy::priceOf(goodOf(offer.role), offer.index) : 0;
    yjmjObj->setActive(isFullLevel);
    imaDiamond->setActive(price > 0);
    textDiamond->text = std::to_string(price);
    textLevelBtn->object().setActive(price == 0 && !isFullLevel);
    textLevelBtn->text = data.GetText(isUnlock ? "BUY" : "AT_FULL_LEVEL");
}

void PowerUpOffer::OnClickLevelUp() {
    SoundManager::self->playPress(SoundManager::self->level);
    Offer offer = next();
    if (offer.kind == Offer::FullLevel) {
        logPress("关卡目标界面", "一键满级");
        giveFullLevel(offer);
    } else if (offer.kind == Offer::Unlock) {
        sell(offer);
    }
}

// ---------------------------------------------------------------- full level

void PowerUpOffer::OnClickLevelMax() {
    // Takes the current hero whatever next() would propose, because the warning that leads here is
    // about him.
    giveFullLevel({Offer::FullLevel, DisplayItem::Hero, DataManager::Instance->curPlayerI});
}

void PowerUpOffer::giveFullLevel(const Offer& offer) {
    playUpgrade();
    DataManager& data = *DataManager::Instance;
    if (offer.role == DisplayItem::Pet) {
        PetProperty& pet = data._savePets.at(size_t(offer.index));
        // Never lowers a level: a pet at 12 rises to 20, one at 25 stays there.
        pet.petLevel = std::max(pet.petLevel, fullPetLevel);
        pet.petStageI = PetProperty::maxStars;
    } else {
        constexpr int levelsOfStar = 5;
        data.saveRoleLevel = std::max(data.saveRoleLevel, heroLimit(offer.index));  // all heroes share it
        data.ReLoadRoleExp();
        int& stars = data._savePlayers.at(size_t(offer.index)).stageI;
        // One star for every five levels of the limit, and one more: a limit of 15 gives 15 / 5 +
        // 1 = 4. The present stars are the lower bound, so none are lost; they must not exceed
        // maxStars, or clamp's bounds would be out of order.
        stars = std::clamp(heroLimit(offer.index) / levelsOfStar + 1, stars, SavePlayer::maxStars);
    }
    data.SetSaveData();
    data.GetPower();
    // Cleared before `changed` can run, so a redraw that asks next() doesn't get the same newcomer
    // again.
    maxAction.reset();

    constexpr int atItsBest = 2;  // the caption
    Action<> seen(this, [this] {
        // The panel may report back when this offer is no longer running; then nobody is told.
        if (running()) changed();
    });
    if (auto got = UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew))
        got->Init(offer.role, std::move(seen), atItsBest, offer.index);
}

// ---------------------------------------------------------------- somebody new

// At once: the button has told the price.
void PowerUpOffer::sell(const Offer& offer) {
    logPress("关卡目标界面", "购买");
    // The lambda keeps a copy of the offer, as the reference needn't outlast this call. The
    // newcomer is noted even when the offer isn't running; only the redraw is left out, and the
    // next call of next() finds the note.
    Action<> bought(this, [=, this] {
        maxAction = Offer{Offer::FullLevel, offer.role, offer.index};
        if (running()) UpdatePropel();
    });
    UIManager::OpenUI<PanelIsBuy>(EnumUIType::PanelIsBuy)
        ->SetBuy(goodOf(offer.role), offer.index, std::move(bought), false, PanelType::PanelChapterGoal);
}
