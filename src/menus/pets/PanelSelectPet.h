#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "framework/SlideEventTrigger.h"

class BtnShowCost;
class PanelPetUpdate;
class StarRow;

// The pet hub: the current pet on the showroom's stage, and the ways to what makes pets and heroes stronger.
class PanelSelectPet : public Panel {
public:
    // --- the current pet
    Ref<Label> txt_Name, txt_Level;
    Ref<StarRow> obj_PetStars;
    Ref<Label> txt_Explain;       // what its stars add
    Ref<BtnShowCost> btnLevelUp;  // the next level, and the upgrade view

    // --- all pets, by their number
    std::vector<Ref<Object>> points2;  // marks the current one
    std::vector<Ref<Object>> locked;
    std::vector<Ref<Object>> txt_Trys;         // it goes into the next level
    Ref<SlideEventTrigger> slideEventTrigger;  // over the stage: swipes change the pet, taps let it show off

    // --- what the player could still get for his hero
    Ref<Image> weaponHoly;

    // --- the page
    Ref<Label> textTitle;
    Ref<Object> carousel;  // what the upgrade view covers
    Ref<PanelPetUpdate> panelPetUpdate;
    // The showroom's camera for the page, for the upgrade view, and on the way back to the heroes.
    vec3 Oriv3MoveCamera{0}, Goalv3MoveCamera{0}, Rolev3MoveCamera{0};
    Ref<Object> obj_HaoLiBtn;  // a daily gift for a video
    Ref<Object> btnMax;        // raises the pet to the top for nothing
    FIELDS(txt_Name, txt_Level, obj_PetStars, txt_Explain, btnLevelUp, points2, locked, txt_Trys,
           slideEventTrigger, weaponHoly, textTitle, carousel, panelPetUpdate, Oriv3MoveCamera,
           Goalv3MoveCamera, Rolev3MoveCamera, obj_HaoLiBtn, btnMax)

    // Draws all anew: whatever was open over the hub may have changed something.
    void UpdateDisplay();
    void ShowTexts() override { UpdateDisplay(); }

    void OnClickBefore();
    void OnClickNext();
    void OnclickPet(int i);
    void OnClickPoint();    // the pet shows its big form
    void OnClickLevelUp();  // buys a level, and opens the upgrade view
    void OnClickBack();
    void OnBack() override;
    void OnClickStart();  // to the map

    // --- the pet's own
    void OnClickBuy();
    void OnClickPieceCompose() { PieceCompose(1); }
    void PieceCompose(int i);  // `i`: how often a shortage may still be offered to fill
    void PetLevelUp(int i);    // likewise
    void OnClickLevelMax();

    // --- to other menus
    void OnClickWeapon();
    void OnclickHoly();
    void OnClickWeaponHoly();  // to the piece that weaponHoly shows
    void OnClickSkill();
    void OnclickDraw();
    void OnClickAchievement();
    void OnclickVip();
    void OnClickToWatchVideo();  // the daily gift
    CALLABLE(UpdateDisplay, OnClickBefore, OnClickNext, OnclickPet, OnClickPoint, OnClickLevelUp, OnClickBack,
             OnClickStart, OnClickBuy, OnClickPieceCompose, OnClickLevelMax, OnClickWeapon, OnclickHoly,
             OnClickWeaponHoly, OnClickSkill, OnclickDraw, OnClickAchievement, OnclickVip,
             OnClickToWatchVideo)

    void enable() override;
    void firstFrame() override;
    void disable() override;

private:
    void chooseFirstPet();
    bool mayStep();
    void showPet(int pet);
    void showUpgrade(bool isShown);
    void afterPurchase();
    void leaveFor(EnumUIType panel);

    double clickGapTime = -1;  // real time of the last change of pet that counted
    Ref<Panel> offer;          // the gift window that opened with the hub, while it is there
};
