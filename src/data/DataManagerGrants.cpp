/*
 * Turns a granted item id into ownership, stages, stars or a plain count. AddGameItem sends the
 * two currencies straight to Payment and the rest to ChangeItemCount, which asks the id lookups in
 * turn and hands over to the matching grant method. What the player already owns is paid out as
 * fragments or diamonds. ChangeItemCount saves after the grant, so the smaller grant methods leave
 * saving to it.
 */
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/LGameEventDispatcher.h"
#include "data/Payment.h"
#include "framework/EnargyManager.h"

namespace {

constexpr int diamondsForOwnedSkin = 200;
constexpr int fragmentsForPetStar = 10;

constexpr bool isBetween(int id, ItemIdEnum first, ItemIdEnum last) {
    return id >= first && id <= last;
}

}  // namespace

void DataManager::RegisterItemCountChanged(Action<int, int, const LogData*> callback) {
    LGameEventDispatcher::addListener(LItemCountChangeEvent::EVENT_TAG, [callback](const LGameEvent& event) {
        auto& change = static_cast<const LItemCountChangeEvent&>(event);
        // Listeners registered here get a null LogData, so a callback must not rely on it.
        callback(change.itemId, change.nums, nullptr);
    });
}

void DataManager::AddGameItem(int ie, int cnt) {
    const std::string& tag = Payment::GetItem(ie).tag;
    if (tag == "MATERIAL" || tag == "DEBRIS" || tag == "GEM") isShowBagPoint = true;
    // Currencies must branch off here, because grantOther deliberately does nothing for them.
    if (ie == ItemIdEnum::ZuanShi || ie == ItemIdEnum::JinBi)
        Payment::AddItem(ie, cnt);
    else
        ChangeItemCount(ie, cnt);
}

// The count means different things by kind: stars for a hero or pet, an amount for a plain item,
// and nothing for weapons, skins, holy items and packs.
void DataManager::ChangeItemCount(int itemId, int count) {
    if (int hero = heroOfItem(itemId); hero >= 0) {
        grantHero(hero, count);
    } else if (std::optional<WeaponItem> weapon = weaponOfItem(itemId)) {
        _savePlayers[weapon->hero].saveWeapons[weapon->weapon].isHave = true;
        // An item of the first weapon also carries a stage from 1 to 3. A lower stage than the
        // saved one changes nothing.
        RaiseWeaponStage(weapon->hero, weapon->weapon, weapon->stage);
        if (itemId == ItemIdEnum::LeiHuLiRen) takeBetterWeapon(weapon->hero, weapon->weapon);
    } else if (isBetween(itemId, ItemIdEnum::Role01_1, ItemIdEnum::Role05_2)) {
        // Three ids in a row belong to each hero. An offset of 7 gives hero 2, skin 1. Offsets
        // divisible by three were already taken by heroOfItem above, as they grant the hero.
        int skin = itemId - ItemIdEnum::Role01_0;
        grantSkin(skin / 3, skin % 3);
    } else if (int holy = holyOfItem(itemId); holy >= 0) {
        _saveHallows[holy].isHave = true;
    } else if (int pet = petOfItem(itemId); pet >= 0) {
        grantPet(pet, count);
    } else if (isBetween(itemId, ItemIdEnum::Cindral, ItemIdEnum::CindralGift)) {
        Log::error("Item {} belongs to a hero whom the game doesn't have", itemId);
    } else if (grantPack(itemId)) {
        // The data is saved before the event goes out, so listeners run after the pack is stored.
        // The return then skips the second save below.
        SetSaveData();
        LGameEventDispatcher::dispatcherEvent(BuyGiftEvent(itemId));
        return;
    } else {
        grantOther(itemId, count);
    }
    SetSaveData();
}

// Returns false for an id that is no pack, which lets ChangeItemCount go on to grantOther.
bool DataManager::grantPack(int itemId) {
    switch (itemId) {
        case ItemIdEnum::HuangJinVIP:
            _savePets[2].isHave = true;
            for (int hero : {3, 4}) {
                ownHero(hero);
                _savePlayers[hero].saveWeapons[2].isHave = true;
                // This pack puts the weapon in hand whatever was there before, while the next one
                // replaces only the first weapon.
                _savePlayers[hero].weaponI = 2;
            }
            break;
        case ItemIdEnum::BaiYinVIP:
            ownHero(2);
            _savePlayers[2].saveWeapons[1].isHave = true;
            takeBetterWeapon(2, 1);
            break;
        case ItemIdEnum::QuanJueSeLiBao:
            for (int hero : {0, 2, 3, 4})
                ownHero(hero);
            break;
        case ItemIdEnum::ChongWuDaLiBao:
            for (int pet : {0, 1, 2})
                _savePets[pet].isHave = true;
            break;
        case ItemIdEnum::ShouChongLiBao:
            _saveHallows[3].isHave = true;
            break;
        default:
            return false;
    }
    return true;
}

void DataManager::grantOther(int itemId, int count) {
    switch (itemId) {
        case ItemIdEnum::TiLi:
            EnargyManager::self->AddEnargy(count);
            break;
        case ItemIdEnum::Vip:
            isVip = true;
            VipBuyTime = Clock::now();
            break;
        // These are granted through AddGameItem, or by the packs that they name.
        case ItemIdEnum::ZuanShi:
        case ItemIdEnum::JinBi:
        case ItemIdEnum::JinBi10000:
        case ItemIdEnum::JinBi50000:
        case ItemIdEnum::ZuanShi288:
        case ItemIdEnum::ZuanShi888:
            break;
        default:
            Payment::AddItem(itemId, count);
    }
}

// A hero who is already owned becomes shared hero fragments: a grant with 3 stars gives 30 of
// them. A new hero gets the stars, capped at the maximum, and keeps a higher saved stage.
void DataManager::grantHero(int hero, int stars) {
    SavePlayer& saved = _savePlayers[hero];
    if (saved.isHave) {
        Payment::AddItem(ItemIdEnum::Role_SuiPian, CheckRolePiece(stars));
        return;
    }
    ownHero(hero);
    saved.stageI = std::max(saved.stageI, std::min(stars, SavePlayer::maxStars));
}

// A hero always comes with the first skin, so set ownership through here and not by the flag
// alone.
void DataManager::ownHero(int hero) {
    _savePlayers[hero].isHave = true;
    _savePlayers[hero].saveSkins[0].isHave = true;
}

// Stars outside 1 to 5 are worth no fragments, which also keeps the index inside the table.
int DataManager::CheckRolePiece(int stage) const {
    static constexpr int pieces[] = {0, 10, 20, 30, 60, 110};
    return stage >= 1 && stage <= 5 ? pieces[stage] : 0;
}

void DataManager::grantSkin(int hero, int skin) {
    std::vector<SkinProperty>& skins = _savePlayers[hero].saveSkins;
    // The skin list may be shorter than the id range allows, so the index is checked before use.
    if (skin >= int(skins.size()))
        Log::error("Hero {} has no skin {}", hero, skin);
    else if (skins[skin].isHave)
        Payment::AddItem(ItemIdEnum::ZuanShi, diamondsForOwnedSkin);
    else
        skins[skin].isHave = true;
}

void DataManager::grantPet(int pet, int stars) {
    PetProperty& saved = _savePets[pet];
    stars = std::clamp(stars, 0, PetProperty::maxStars);
    if (saved.isHave) {
        // Fragments are counted per pet, with ids in pet order. A second copy with 2 stars gives
        // 20 fragments of that pet, and one with no stars gives 0.
        Payment::AddItem(ItemIdEnum::Pet01_SuiPian + pet, stars * fragmentsForPetStar);
        return;
    }
    saved.isHave = true;
    saved.petStageI = std::max(saved.petStageI, stars);
}

void DataManager::takeBetterWeapon(int hero, int weapon) {
    // Index 0 is the first weapon. A player who has already picked another one keeps it.
    if (_savePlayers[hero].weaponI == 0) _savePlayers[hero].weaponI = weapon;
}

void DataManager::RaiseWeaponStage(int playerId, int weaponI, int stage) {
    int& saved = _savePlayers[playerId].saveWeapons[weaponI].weaponStageI;
    if (stage <= saved) return;
    // The item id of the first weapon depends on its stage, so the old id must be read before the
    // stage changes. Its energy stones are filed under that id and have to move along to the new
    // one.
    int before = GetWeaponItemId(playerId, weaponI);
    saved = stage;
    EnergyStoneStore::moveWeapon(before, GetWeaponItemId(playerId, weaponI));
}

void DataManager::RaiseStageToStars(int hero) {
    // The star count serves as the stage here. RaiseWeaponStage ignores it unless it is above the
    // saved stage, so repeated calls are harmless.
    RaiseWeaponStage(hero, 0, _savePlayers[hero].saveWeapons[0].weaponStars);
}

bool DataManager::isBuyAllPet() const {
    return _savePets[0].isHave && _savePets[1].isHave && _savePets[2].isHave;
}

void DataManager::LoadGiftConfig() {
    for (auto& [id, gift] : ConfigData::Instance().giftConfigData) {
        giftDataConfig[id] = gift.awards;
        // Entries are removed from the copy in giftDataConfig, and the config row keeps them.
        std::erase_if(giftDataConfig[id], [](const itemGet& award) { return award.cnt == 0; });  // a bad one
    }
}
