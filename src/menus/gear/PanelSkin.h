#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "framework/SlideEventTrigger.h"

class BtnShowCost;
class EnhancelScrollView;
class StarRow;
struct Skin_Data;

// A bonus of a skin.
class SkinProptyItem : public Component {
public:
    Ref<Image> img_Icon;
    Ref<Label> txt_ProptyExplain;
    FIELDS(img_Icon, txt_ProptyExplain)
};

// The skins of the current hero, who wears on the stage the one that is looked at.
class PanelSkin : public Panel {
public:
    Ref<EnhancelScrollView> cards;
    Ref<SlideEventTrigger> slideEventTrigger;  // over the stage
    Ref<Object> window;                        // around the bonuses; the hero's own look has none
    std::vector<Ref<SkinProptyItem>> listItem;
    std::vector<const Sprite*> sprite_Propty;  // life, attack, critical rate and damage, dodge rate
    Ref<Label> txt_Name, txt_Level;
    Ref<StarRow> stars;
    Ref<BtnShowCost> obj_buy;
    FIELDS(cards, slideEventTrigger, window, listItem, sprite_Propty, txt_Name, txt_Level, stars, obj_buy)

    void RefreshPage();
    void ChooseSkin(int index);
    void OnclickBuy();
    void OnClickClose();
    CALLABLE(RefreshPage, ChooseSkin, OnclickBuy, OnClickClose)

    void enable() override;
    void firstFrame() override;
    void disable() override;
    void OnBack() override { OnClickClose(); }
    void ShowTexts() override { RefreshPage(); }

private:
    const Skin_Data& GetCurSkinData() const;
    bool isOwned(int skin) const;
    void showBonuses();
    void give();
    void OnClickPoint();

    int skinIndex = 0;  // looked at, and tried on
};
