/*
 * Translates between item ids and the indexes used in the saved data, mostly by position in
 * constant tables or by offset within a run of ids. The order of the tables and of the id enum is
 * therefore part of the contract: moving an entry changes what it grants. Lookups from an id
 * mostly answer -1 or an empty optional when nothing fits, whereas lookups towards an id fall back
 * to a default.
 */
#include "data/DataManager.h"
#include "framework/DebugUtil.h"

// Which hero, weapon, pet or holy item an item id stands for, and back.

namespace {

using Id = ItemIdEnum;

// The position is the hero index, so new heroes go at the end.
constexpr int heroItems[] = {Id::Keldran,      Id::Morwick,         Id::Felqua,
                             Id::AnYingFelqua, Id::HuangJinKeldran, Id::Cindral};

// By hero: the first weapon at stage 1, 2 and 3, then the two others.
constexpr std::array<std::array<int, 5>, 5> weaponItems = {{
    {Id::HuoZhiHun0, Id::YanZhiHun0, Id::HongLianZhiHun0, Id::BingLeiPo, Id::DaDiZhenNu},
    {Id::LiangYinRen, Id::YueGuangRen, Id::XinYueRen, Id::YaTeLanDiSiZhiRen, Id::BingRenQianXun},
    {Id::PuTongGuangJian, Id::LeiGuangJian, Id::TianLeiShan, Id::LeiHuLiRen, Id::ShenShengTianTang},
    {Id::PyrellGuangJian, Id::PyrellLeiGuang, Id::TianLeiChengJie, Id::HeiAnMoJian, Id::PyrellShengJian},
    {Id::HuoZhiHun1, Id::YanZhiHun1, Id::HongLianZhiHun1, Id::GangTieZhiXin, Id::ShanYaoHuangJinZhiLi},
}};

// What a price takes, by its kind. Kinds 7 to 9 are paid in gold.
constexpr int priceItems[] = {Id::JinBi,
                              Id::ZuanShi,
                              Id::XingZhiChen,
                              Id::ZandShuiJing,
                              Id::DianZiBrukkaSuiPian,
                              Id::ShengShouGrovathSuiPian,
                              Id::JiFengKestruneSuiPian,
                              Id::JinBi,
                              Id::JinBi,
                              Id::JinBi,
                              Id::ShiZiXingTessivarSuiPian};

constexpr int holyItems[] = {Id::OstrelHuoHua, Id::TavelinQiXi, Id::SundrakHuiZhang, Id::Quorlith,
                             Id::ZandGuangHuan};

// What a table has for a hero; the log names what it lacks.
int numberOfHero(std::span<const int> numbers, int hero, int otherwise) {
    // The tables differ per caller but share the hero index. A hero beyond the end logs an error
    // and gets the caller's default instead of reading past the table.
    if (hero >= 0 && hero < int(numbers.size())) return numbers[size_t(hero)];
    DebugUtil::Error("有新加角色没有添加");
    return otherwise;
}

}  // namespace

// Three kinds of id lead to a hero: the run from Ruskel, the first skin of each hero, and the
// entries of heroItems. For skins, an offset of 6 from Role01_0 gives hero 2, while 7 is another
// skin and is left to the caller.
int DataManager::heroOfItem(int itemId) {
    if (itemId >= Id::Ruskel && itemId <= Id::Rennox) return itemId - Id::Ruskel;
    bool isFirstSkin = itemId >= Id::Role01_0 && itemId <= Id::Role05_0 && (itemId - Id::Role01_0) % 3 == 0;
    if (isFirstSkin) return (itemId - Id::Role01_0) / 3;
    auto found = std::ranges::find(heroItems, itemId);
    // Cindral keeps place 5 in the table but counts as no hero here, so ChangeItemCount reaches
    // its error branch for that id. GetPlayeIndex still answers 5.
    return found == std::end(heroItems) || itemId == Id::Cindral ? -1 : int(found - heroItems);
}

int DataManager::petOfItem(int itemId) {
    return itemId >= Id::Pet01 && itemId <= Id::Pet10 ? itemId - Id::Pet01 : -1;
}

std::optional<DataManager::WeaponItem> DataManager::weaponOfItem(int itemId) {
    for (int hero = 0; hero < int(weaponItems.size()); ++hero) {
        // An id that is not in the row gives place 5, which fails both tests below. TianLeiShan
        // stands at place 2 of row 2, so it is weapon 0 at stage 3. LeiHuLiRen at place 3 is
        // weapon 1 at stage 1.
        int place = int(std::ranges::find(weaponItems[hero], itemId) - weaponItems[hero].begin());
        if (place < 3) return WeaponItem{hero, 0, place + 1};
        if (place < 5) return WeaponItem{hero, place - 2, 1};
    }
    return {};
}

int DataManager::holyOfItem(int itemId) {
    auto found = std::ranges::find(holyItems, itemId);
    return found == std::end(holyItems) ? -1 : int(found - holyItems);
}

int DataManager::GetWeaponItemId(int playerId, int weaponI) const {
    if (playerId >= 0 && playerId < int(weaponItems.size())) {
        int stage = _savePlayers[playerId].saveWeapons[0].weaponStageI;
        // The reverse of weaponOfItem: the first weapon is picked by its stage, which must be 1 to
        // 3, and weapons 1 and 2 stand at places 3 and 4.
        return weaponItems[playerId][weaponI == 0 ? stage - 1 : weaponI + 2];
    }
    DebugUtil::Error("新加角色武器没有添加！！！");
    return Id::HuoZhiHun0;
}

int DataManager::GetPlayerItemId(int id) {
    return numberOfHero(heroItems, id, Id::Keldran);
}

int DataManager::GetPlayeIndex(int itemId) {
    auto found = std::ranges::find(heroItems, itemId);
    if (found != std::end(heroItems)) return int(found - heroItems);
    DebugUtil::Error("有新加角色没有添加");
    return -1;
}

int DataManager::GetPetIdWithItemId(int itemId) {
    // An id that is no pet also gives 0, the first pet. Use petOfItem where the difference
    // matters.
    return std::max(petOfItem(itemId), 0);
}

int DataManager::GetPlayerTypeId(int id) {
    static constexpr int types[] = {0, 1, 2, 2, 1, 0};
    return numberOfHero(types, id, 0);
}

int DataManager::GetPlayerSkinLength(int id) {
    static constexpr int skins[] = {1, 2, 3, 4, 2, 1};
    return numberOfHero(skins, id, 0);
}

int DataManager::GetUseItemId(int itemType) {
    // An unknown kind of price is paid in gold.
    return itemType >= 0 && itemType < int(std::size(priceItems)) ? priceItems[itemType] : Id::JinBi;
}

static constexpr const char* unknownStone = "有新能源石没有添加";

int DataManager::GetWeaponEngryStoneId(int itemId) {
    // Stone numbers start at 1, so StoneStar itself gives 1, the same number the error path leads
    // to only through its raw id.
    if (isEnergyStone(itemId)) return itemId - StoneStar + 1;
    DebugUtil::Error(unknownStone);
    return StoneStar;
}

int DataManager::GetWeaponEngryStoneItemId(int id) {
    // Numbers 1 to 5 map to consecutive ids from HuoZhiShi on.
    if (id >= 1 && id <= 5) return Id::HuoZhiShi + id - 1;
    DebugUtil::Error(unknownStone);
    return Id::HuoZhiShi;
}

int DataManager::GetSuiPianItemIdByRoleID(int) {
    // Heroes share one kind of fragment, so the hero does not matter.
    return Id::Role_SuiPian;
}

int DataManager::GetPetItemId(int id) {
    // The pet index starts at 0: index 9 gives the tenth id, and 0 or anything out of range gives
    // the first.
    return id >= 1 && id <= 9 ? Id::Pet01 + id : Id::Pet01;
}

int DataManager::GetFragmentId(int petId) {
    switch (petId) {
        case 1:
            return Id::ShengShouGrovathSuiPian;
        case 2:
            return Id::JiFengKestruneSuiPian;
        case 3:
            return Id::ShiZiXingTessivarSuiPian;
        default:
            return Id::DianZiBrukkaSuiPian;
    }
}

int DataManager::GetHolyItemId(int holyI) {
    return holyItems[holyI >= 0 && holyI < int(std::size(holyItems)) ? holyI : 0];
}
