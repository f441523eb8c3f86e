#pragma once
#include "engine/ui/Label.h"
#include "framework/UIManager.h"

// The bar over the menu pages: diamonds, gold and stamina, and the ways to get more.
class TopCompent : public Component {
public:
    Ref<Label> diamondTX, coinsTX, enargyTX;
    Ref<Object> Tips;  // says that there is stamina enough
    Ref<Object> btnShop, btnDiamond, btnGold, btnEnergy, btnShouchong, btnVip, btnVideoGift;
    FIELDS(diamondTX, coinsTX, enargyTX, Tips, btnShop, btnDiamond, btnGold, btnEnergy, btnShouchong, btnVip,
           btnVideoGift)

    std::string nowType;  // the page below, for the logs

    void OpenShop(int tab);
    void OpenGiftTab();  // of the shop
    void OpenGift(int kind);
    void BtnEnargy();
    void OnclickVideoGift();
    CALLABLE(OpenShop, OpenGiftTab, OpenGift, BtnEnargy, OnclickVideoGift)

    void firstFrame() override;
    void frame() override { showTopData(); }

private:
    void showTopData();
};
