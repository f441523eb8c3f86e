#pragma once
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "framework/screens/DisplayItem.h"

class BtnShowCost;
class PetOffer;
class PowerRoll;
class Prosperity;
class StarRow;

// After a lost level: raises any pet up to level 20. Every fifth level brings a star.
class PanelPetUpdate2 : public Panel {
public:
    Ref<DisplayItem> display;
    std::vector<Ref<Object>> points;  // marks the chosen pet
    Ref<Label> textName, textLevel;
    Ref<StarRow> obj_Stars;
    Ref<Prosperity> prosperity;
    Ref<PowerRoll> power;

    Ref<BtnShowCost> btnLevelUp;
    Ref<Object> btnLevelMax;  // to the top for nothing
    Ref<Object> btnMax;       // it is there
    Ref<PetOffer> offer;
    Ref<Object> strip;  // tips rise from it
    FIELDS(display, points, textName, textLevel, obj_Stars, prosperity, power, btnLevelUp, btnLevelMax,
           btnMax, offer, strip)

    int ChosePet() const;  // the first one that can still be raised
    void SelectPet(int slectI);
    void ChangePet(bool isLeft);
    void UpdateDisplay();
    void ShowTexts() override { UpdateDisplay(); }

    void OnClickLevelUp();
    void LevelUp(int i);  // `i`: how often a shortage may still be offered to fill
    void OnClickLevelMax();
    void OnClickBuy();
    void OnClickPieceCompose() { PieceCompose(1); }
    void PieceCompose(int i);  // likewise
    void OnClickBack();
    void OnBack() override { OnClickBack(); }
    CALLABLE(SelectPet, ChangePet, UpdateDisplay, OnClickLevelUp, OnClickLevelMax, OnClickBuy,
             OnClickPieceCompose, OnClickBack)

    void enable() override;

private:
    void SwitchPower();
    void RollLater();
    void celebrate();

    int curSlectI = 0;
    double saveTime = -1;  // real time of the last press for a level that counted
};
