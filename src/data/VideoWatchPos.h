#pragma once

// Where the game offers a rewarded video. The numbers go to the advert service.
enum class VideoWatchPos {
    ReviveVideo = -1,
    HaoLiEveryDayVideo = -2,
    LackOfCoinVideo = -3,
    LackOfDiamondVideo = -4,
    LackofKejiShi = -5,
    LackofJiJIn = -6,
    LackofXinZhiChen = -7,
    DoubleReward = -8,
    LackofTili = -9,
    LackofKejiJiYin = -10,
    GameBoxPanel = -11,
    PanelWeapon = -12,
    PanelSkill = -13,
    PanelGold = -14,
    PanelBoss = -15,
    PanelShop = -16,
    PanelSelectRole = -17,
    LackofPaper = -18
};
