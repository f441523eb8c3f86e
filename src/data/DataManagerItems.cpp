#include "data/DataManager.h"
#include "framework/DebugUtil.h"

// Which hero, weapon, pet or holy item an item id stands for, and back.

namespace {

constexpr int heroItems[] = {ItemIdEnum::Keldran,      ItemIdEnum::Morwick,         ItemIdEnum::Felqua,
                             ItemIdEnum::AnYingFelqua, ItemIdEnum::HuangJinKeldran, ItemIdEnum::Cindral};
constexpr int holyItems[] = {ItemIdEnum::OstrelHuoHua, ItemIdEnum::TavelinQiXi, ItemIdEnum::SundrakHuiZhang,
                             ItemIdEnum::Quorlith, ItemIdEnum::ZandGuangHuan};

}  // namespace

// A first weapon has an item id for each stage.
const std::vector<DataManager::WeaponItem> DataManager::weaponItems = {
    {ItemIdEnum::HuoZhiHun0, 0, 0, 1},        {ItemIdEnum::YanZhiHun0, 0, 0, 2},
    {ItemIdEnum::HongLianZhiHun0, 0, 0, 3},   {ItemIdEnum::BingLeiPo, 0, 1},
    {ItemIdEnum::DaDiZhenNu, 0, 2},

    {ItemIdEnum::LiangYinRen, 1, 0, 1},       {ItemIdEnum::YueGuangRen, 1, 0, 2},
    {ItemIdEnum::XinYueRen, 1, 0, 3},         {ItemIdEnum::YaTeLanDiSiZhiRen, 1, 1},
    {ItemIdEnum::BingRenQianXun, 1, 2},

    {ItemIdEnum::PuTongGuangJian, 2, 0, 1},   {ItemIdEnum::LeiGuangJian, 2, 0, 2},
    {ItemIdEnum::TianLeiShan, 2, 0, 3},       {ItemIdEnum::LeiHuLiRen, 2, 1},
    {ItemIdEnum::ShenShengTianTang, 2, 2},

    {ItemIdEnum::PyrellGuangJian, 3, 0, 1},   {ItemIdEnum::PyrellLeiGuang, 3, 0, 2},
    {ItemIdEnum::TianLeiChengJie, 3, 0, 3},   {ItemIdEnum::HeiAnMoJian, 3, 1},
    {ItemIdEnum::PyrellShengJian, 3, 2},

    {ItemIdEnum::HuoZhiHun1, 4, 0, 1},        {ItemIdEnum::YanZhiHun1, 4, 0, 2},
    {ItemIdEnum::HongLianZhiHun1, 4, 0, 3},   {ItemIdEnum::GangTieZhiXin, 4, 1},
    {ItemIdEnum::ShanYaoHuangJinZhiLi, 4, 2},
};

int DataManager::GetWeaponItemId(int playerId, int weaponI) const {
    for (const WeaponItem& item : weaponItems)
        if (item.hero == playerId && item.weapon == weaponI &&
            (item.stage == 0 || item.stage == _savePlayers[playerId].saveWeapons[weaponI].weaponStageI))
            return item.itemId;
    DebugUtil::Error("新加角色武器没有添加！！！");
    return ItemIdEnum::HuoZhiHun0;
}

int DataManager::GetPlayerItemId(int id) {
    if (id >= 0 && id < int(std::size(heroItems))) return heroItems[id];
    DebugUtil::Error("有新加角色没有添加");
    return ItemIdEnum::Keldran;
}

int DataManager::GetPlayerTypeId(int id) {
    static constexpr int types[] = {0, 1, 2, 2, 1, 0};
    if (id >= 0 && id < int(std::size(types))) return types[id];
    DebugUtil::Error("有新加角色没有添加");
    return 0;
}

int DataManager::GetSuiPianItemIdByRoleID(int) {
    return ItemIdEnum::Role_SuiPian;
}

int DataManager::GetPetItemId(int id) {
    return id >= 1 && id <= 9 ? ItemIdEnum::Pet01 + id : ItemIdEnum::Pet01;
}

int DataManager::GetFragmentId(int petId) {
    switch (petId) {
        case 1:
            return ItemIdEnum::ShengShouGrovathSuiPian;
        case 2:
            return ItemIdEnum::JiFengKestruneSuiPian;
        case 3:
            return ItemIdEnum::ShiZiXingTessivarSuiPian;
        default:
            return ItemIdEnum::DianZiBrukkaSuiPian;
    }
}

int DataManager::GetHolyItemId(int holyI) {
    return holyItems[holyI >= 0 && holyI < int(std::size(holyItems)) ? holyI : 0];
}
