#pragma once

// Every reward, cost and grant names its goods by one of these ids. Most are counted by the item store; the
// others change the saved records of the player.
namespace item_ids {
enum Id : int {
    // --- currencies
    ZuanShi = 1,       // diamonds
    JinBi = 2,         // gold
    TiLi = 3,          // stamina
    GuanKa = 4,        // a level unlock, as reward lists show it
    XingZhiChen = 5,   // star dust
    ZandShuiJing = 6,  // hero crystal

    // --- member packs
    HuangJinVIP = 7,
    BaiYinVIP = 8,

    // --- heroes 0, 2, 3 and 4
    Keldran = 9,
    Felqua = 10,
    AnYingFelqua = 11,
    HuangJinKeldran = 12,

    // --- tokens of pets 0 to 2
    DianZiBrukka = 13,
    ShengShouGrovath = 14,
    JiFengKestrune = 15,

    // --- weapons; those with three names are one weapon at stage 1, 2 and 3
    HuoZhiHun0 = 16,  // hero 0
    YanZhiHun0 = 17,
    HongLianZhiHun0 = 18,
    BingLeiPo = 19,
    DaDiZhenNu = 20,
    ShanYaoHuangJinZhiLi = 21,  // hero 4
    PuTongGuangJian = 22,       // hero 2
    LeiGuangJian = 23,
    TianLeiShan = 24,
    LeiHuLiRen = 25,
    ShenShengTianTang = 26,
    HeiAnMoJian = 27,  // hero 3

    // --- fragments of pets 0, 1 and 2
    DianZiBrukkaSuiPian = 28,
    ShengShouGrovathSuiPian = 29,
    JiFengKestruneSuiPian = 30,

    // --- packs
    JinBi10000 = 31,
    JinBi50000 = 32,
    ZuanShi288 = 33,
    ZuanShi888 = 34,
    QuanJueSeLiBao = 35,  // all heroes
    ChongWuDaLiBao = 36,  // pets
    ShouChongLiBao = 37,
    YiJianManJi = 38,  // one-tap full level

    // --- holy items 3, 2, 4, 1 and 0
    Quorlith = 39,
    SundrakHuiZhang = 40,
    ZandGuangHuan = 41,
    TavelinQiXi = 42,
    OstrelHuoHua = 43,

    // --- more weapons
    PyrellGuangJian = 44,  // hero 3
    PyrellLeiGuang = 45,
    TianLeiChengJie = 46,
    PyrellShengJian = 47,
    GangTieZhiXin = 48,  // hero 4
    HuoZhiHun1 = 49,
    YanZhiHun1 = 50,
    HongLianZhiHun1 = 51,

    OnePercentLiBao = 52,
    ShiZiXingTessivar = 53,         // token of pet 3
    ShiZiXingTessivarSuiPian = 54,  // its fragments
    MonthForCM = 55,
    MonthForCUVIP = 56,
    MonthForCUJinPai = 57,
    MonthForCUBoJin = 58,

    // --- hero 1 and the weapons
    Morwick = 59,
    LiangYinRen = 60,
    YueGuangRen = 61,
    XinYueRen = 62,
    YaTeLanDiSiZhiRen = 63,
    BingRenQianXun = 64,
    MorwickGift = 65,

    // --- hero 5, whom the game doesn't have yet
    Cindral = 66,
    HuoZhiLi = 67,
    YanZhiLi = 68,
    CindralZhiLi = 69,
    GangTieZhiYan = 70,
    ZhengYiYanQuan = 71,
    CindralGift = 72,

    // --- materials
    Kejishi = 73,  // tech stone
    Jiejing = 74,  // crystal shard
    HuoZhiShi = 75,
    BingZhiShi = 76,
    HaiZhiShi = 77,
    TuZhiShi = 78,
    JingZhiShi = 79,
    Role_SuiPian = 81,  // hero fragment, the same for all heroes

    // --- energy stones, levels 1 to 5
    AttackStone01 = 86,
    AttackStone02,
    AttackStone03,
    AttackStone04,
    AttackStone05,
    critDamageStone01,
    critDamageStone02,
    critDamageStone03,
    critDamageStone04,
    critDamageStone05,
    critRateStone01,
    critRateStone02,
    critRateStone03,
    critRateStone04,
    critRateStone05,
    LifeStone01,
    LifeStone02,
    LifeStone03,
    LifeStone04,
    LifeStone05,
    dodgeRateStone01,
    dodgeRateStone02,
    dodgeRateStone03,
    dodgeRateStone04,
    dodgeRateStone05,
    ZhuanShuStone01,  // bound to a hero
    ZhuanShuStone02,
    ZhuanShuStone03,
    ZhuanShuStone04,
    ZhuanShuStone05,

    // --- packs
    JinBi20000 = 116,
    JinBi50000New = 117,
    JinBi120000 = 118,
    JinBi5000 = 119,
    ZuanShi200 = 120,
    ZuanShi800 = 121,
    ZuanShi2000 = 122,
    HuiYuanLiBao = 123,
    Vip = 124,  // membership
    GorrelHeTiLiBao = 125,
    GorrelSuiPianLiBao = 126,
    RennoxLiBao = 127,
    SuiJiSuiPian = 128,  // a random pet fragment
    JinBiHaoLi = 129,
    KeJiJiYin = 130,  // tech gene
    XingZhiChengHaoLi = 131,

    // --- heroes 0 to 4
    Ruskel = 132,
    Corvand = 133,
    Drumwell = 134,
    Tolvane = 135,
    Rennox = 136,

    ShouChongGift = 137,
    YiJianShiJi = 138,
    NomalLotteryPaper = 139,
    AdvancedLotteryPaper = 140,
    RoleStar = AdvancedLotteryPaper,

    // --- heroes 0 to 4 and their skins 1 and 2
    Role01_0 = 141,
    Role01_1,
    Role01_2,
    Role02_0,
    Role02_1,
    Role02_2,
    Role03_0,
    Role03_1,
    Role03_2,
    Role04_0,
    Role04_1,
    Role04_2,
    Role05_0,
    Role05_1,
    Role05_2,

    // --- experience
    Role_Exp = 156,
    PetAddSmallExp = 157,
    PetAddNomalExp = 158,
    PetAddHighExp = 159,
    PetUpLiBao = 160,

    // --- pets 0 to 9
    Pet01 = 161,
    Pet02,
    Pet03,
    Pet04,
    Pet05,
    Pet06,
    Pet07,
    Pet08,
    Pet09,
    Pet10,

    JinBi300000 = 171,
    JinBi750000 = 172,
    ZuanShi5000 = 173,
    ZuanShi12000 = 174,

    // --- fragments of pets 0 to 9
    Pet01_SuiPian = 175,
    Pet02_SuiPian,
    Pet03_SuiPian,
    Pet04_SuiPian,
    Pet05_SuiPian,
    Pet06_SuiPian,
    Pet07_SuiPian,
    Pet08_SuiPian,
    Pet09_SuiPian,
    Pet10_SuiPian,

    DayActivePoint = 185,
};
}  // namespace item_ids

// Converts to int by itself, and its names don't crowd the others.
using ItemIdEnum = item_ids::Id;

constexpr bool isEnergyStone(int itemId) {
    return itemId >= ItemIdEnum::AttackStone01 && itemId <= ItemIdEnum::ZhuanShuStone05;
}
// Goods that the item store can't hold: heroes, weapons, skins, pets, holy items, bundles of these,
// membership and stamina change the player's saved records.
bool isKeptInRecords(int itemId);
