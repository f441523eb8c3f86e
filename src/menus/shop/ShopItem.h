#pragma once
#include "data/VideoOffer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

struct LGameEvent;
struct ShopGood;

// A tile of the shop: one good or pack, known by an item id.
class ShopItem : public Component {
public:
    int itemId = 0;
    Ref<Image> img_bg;             // its picture
    Ref<Label> txt_name, txt_des;  // and name; how many, or what else there is to say
    Ref<Button> btnBuy;
    Ref<Image> imgPrice;  // the currency, none for what is free
    Ref<Label> textPrice;
    Ref<Object> obj_buy, obj_haveBuy;  // while it can be had, and once it is gone
    FIELDS(itemId, img_bg, txt_name, txt_des, btnBuy, imgPrice, textPrice, obj_buy, obj_haveBuy)

    // Buys it, or takes it when it is free.
    void OnClickToBuy();
    // Packs: opens the page that shows what is in it. All else: as above.
    void OnClickBuy();
    CALLABLE(OnClickToBuy, OnClickBuy)

    // The gift page of a pack.
    static int GetGiftType(int item);
    void UpdateDisplay();
    // After a purchase: the tile and the shop show what is left.
    void End();

    void enable() override;
    void disable() override;

private:
    int shownItem = 0;     // itemId, or the day's fragment as the tile shows it
    bool isVideo() const;  // gold and diamonds, some times a day
    VideoOffer video() const;
    void watchVideo();
    void buy(const ShopGood& good);
    void pay(const ShopGood& good);
    void openPage();
    void packTaken(const LGameEvent& event);
};
