#pragma once
#include "config/RewardRows.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/PanelAction.h"
#include "menus/front/Item.h"

// What a chapter gives for all of its stars, once in each mode. Screens show it over themselves for the
// chapter and mode that the player has chosen.
class StarBox : public Component {
public:
    struct BoxItem {
        std::vector<itemGet> reward;
        FIELDS(reward)
    };
    std::vector<BoxItem> boxItem, boxHardItem;  // by chapter, in normal and in hard mode
    Ref<Slider> imgPercent;
    Ref<Label> textStarCount;
    Ref<Label> textCue;  // what is missing, or what to do
    Ref<Label> textReceive;
    Ref<Object> notNow;  // lies dull over the gold button while there is nothing to take
    Color dullInk, goldInk;
    std::vector<Ref<Item>> item;
    Event<> taken;  // the player has got it
    FIELDS(boxItem, boxHardItem, imgPercent, textStarCount, textCue, textReceive, notNow, dullInk, goldInk,
           item, taken)

    void OnClickBox();
    void OnClickBoxBack();
    void OnClickReceive();
    CALLABLE(OnClickBox, OnClickBoxBack, OnClickReceive)

    void enable() override;
    void disable() override { back.pop(); }

private:
    const BoxItem& selected() const;
    void UpdateBox();
    PanelAction back;
};
