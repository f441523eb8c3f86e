#pragma once
#include "config/HeroRows.h"
#include "data/Payment.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// What a button does, and its price.
class BtnShowCost : public Component {
public:
    Ref<Label> txt_target;  // the caption
    Ref<Object> obj_cost;   // around the price: hidden when there is none to show
    Ref<Image> img_cost;    // the currency
    Ref<Label> txt_cost;
    FIELDS(txt_target, obj_cost, img_cost, txt_cost)

    // The next level of a hero.
    void RefreshCost(const Hero_Data& data);
    // An item. An empty caption names what is done with it; `isKuanSong` is wordier.
    void RefreshCost(const LPayItem& payItem, const std::string& target = "", bool isKuanSong = false);
    // Anything else. Without a currency it shows no price.
    void Show(const std::string& target, int currency, const std::string& price);
};
