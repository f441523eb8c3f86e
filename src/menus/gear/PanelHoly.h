#pragma once
#include "config/RewardRows.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "framework/screens/DisplayItem.h"

class BtnShowCost;
class Prosperity;
struct HallowData;

// The five holy items, which strengthen every hero.
class PanelHoly : public Panel {
public:
    struct Choice {
        Ref<Object> chosen, locked;
        FIELDS(chosen, locked)
    };
    std::vector<Choice> items;
    Ref<DisplayItem> display;
    Ref<Label> textName, textLevel, textAppendix;
    Ref<Label> textAdd;          // its bonus in words,
    Ref<Prosperity> prosperity;  // and in numbers, with the next level
    Ref<BtnShowCost> btnBuy, btnLevelUp;
    Ref<Object> btnLevelUpMax;         // the highest level, for nothing
    Ref<Object> btnMax;                // there are no more
    std::vector<CostItemNum> buyHoly;  // prices
    FIELDS(items, display, textName, textLevel, textAppendix, textAdd, prosperity, btnBuy, btnLevelUp,
           btnLevelUpMax, btnMax, buyHoly)

    int currentHolyIndex = 2;

    void UpdateDisPlay();
    void OnClickHoly(int i);
    void OnClickBuy();
    void OnClickLevelUp();
    void OnClickLevelUpMax();
    void OnClickBack();
    CALLABLE(UpdateDisPlay, OnClickHoly, OnClickBuy, OnClickLevelUp, OnClickLevelUpMax, OnClickBack)

    void firstFrame() override;
    void OnBack() override { OnClickBack(); }
    void ShowTexts() override { UpdateDisPlay(); }

private:
    const HallowData& row(int level) const;
    void Buy(int tries);
    void LevelUp(int tries);
    void celebrate(int tip);
};
