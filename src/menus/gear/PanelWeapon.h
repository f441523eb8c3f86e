#pragma once
#include "config/RewardRows.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "framework/screens/DisplayItem.h"

class BtnShowCost;
class PanelEnergyStone;
class StarRow;
class StatRow;
struct Equip_Data;

// The three weapons of the current hero: how strong they are, what makes them stronger, and the energy stones
// in them. Whoever looks at a weapon that he owns puts it into the hero's hand.
class PanelWeapon : public Panel {
public:
    struct Choice {
        Ref<Image> imgWeaponSelect;
        Ref<Object> imgChooseRect, obj_lock;  // it is looked at; the player doesn't own it
        Ref<Object> gObjTick;                 // it is in the hero's hand
        FIELDS(imgWeaponSelect, imgChooseRect, obj_lock, gObjTick)
    };
    std::vector<Choice> weapons;
    std::vector<const Sprite*> spSabc;  // grades, from the lowest
    Ref<Image> imgWeaponSabc;           // that of the first weapon

    // --- the one that is looked at
    Ref<DisplayItem> display;
    Ref<Label> textName, textLevel, textDescript;
    Ref<StarRow> stars;
    Ref<Image> imgSabc;  // its grade
    Ref<Object> strip;   // holds these; tips rise from it

    // --- two views
    Ref<Object> WeaponInfo, obj_Slot;    // of its levels, and of its stones
    std::vector<Ref<Object>> imgViews;   // mark the view
    std::vector<Ref<StatRow>> property;  // life and attack
    Ref<BtnShowCost> btnBuy, btnLevelUp, btnUpStar;
    Ref<Object> btnLevelUpMax, obj_video;  // free levels
    Ref<Object> obj_BtnMax, obj_tomorrow;  // there are no more at all, or today
    Ref<Object> obj_RedPoint;              // a star can be had, or a stone set in
    Ref<Object> obj_starPoint;             // a star can be had
    Ref<Label> ofStars;                    // what stars bring
    Ref<PanelEnergyStone> stones;

    std::vector<CostItemNum> weaponCost;  // of the second and the third weapon, hero by hero
    FIELDS(weapons, spSabc, imgWeaponSabc, imgSabc, strip, display, textName, textLevel, textDescript, stars,
           WeaponInfo, obj_Slot, imgViews, property, btnBuy, btnLevelUp, btnUpStar, btnLevelUpMax, obj_video,
           obj_BtnMax, obj_tomorrow, obj_RedPoint, obj_starPoint, ofStars, stones, weaponCost)

    int curWeapon = 0;

    void UpdateDisplay();
    void OnClickChangeWeapon(int i);
    void OnClickBefore();
    void OnClickAfter();
    void OnClickBuy(bool isBuy);  // or a level
    void OnClickMax();
    void OnClickUpStar();
    void OnclickVideo();
    void OnClickXiaoqian() { showView(true); }
    void OnclickUpWeapon() { showView(false); }
    void OnClickClose();
    CALLABLE(UpdateDisplay, OnClickChangeWeapon, OnClickBefore, OnClickAfter, OnClickBuy, OnClickMax,
             OnClickUpStar, OnclickVideo, OnClickXiaoqian, OnclickUpWeapon, OnClickClose)

    bool CheckPoint() const;

    void enable() override;
    void OnBack() override { OnClickClose(); }
    void ShowTexts() override { UpdateDisplay(); }

private:
    const Equip_Data& row(int level) const;  // of the weapon at its stage
    const CostItemNum& price() const;
    void Buy(int i);
    void buyLevel(int i);
    bool isHeroOwned();
    bool mayGetStar() const;
    void celebrate(int caption);  // what the weapon has become
    void showView(bool isStones);
};
