#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Panel.h"
#include "framework/screens/TeachStep.h"
#include "framework/SlideEventTrigger.h"

class PanelZandorUpdate;

// The hero hub, to which all menus and levels lead back: the current hero on the showroom's stage, and the
// ways to everything else.
class PanelSelectZandor : public Panel {
public:
    // --- the current hero
    Ref<Label> txt_Name, txt_Level, txt_Exp;
    Ref<Slider> roleExpSlider;

    // --- all heroes, by their number
    std::vector<Ref<Image>> faces;     // in the skin that each wears
    std::vector<Ref<Object>> points2;  // marks the current one
    std::vector<Ref<Object>> obj_Locks02;
    Ref<SlideEventTrigger>
        slideEventTrigger;   // over the stage: swipes change the hero, taps let him show off
    float autoMaxTime = 10;  // seconds that he stands before he does so by himself

    // --- what the player could still get for him: his last weapon, then a holy item
    Ref<Image> weaponHoly;  // its picture; that of his own weapon once he has all

    // --- the page
    Ref<Label> textTitle;
    Ref<Object> AnimatorHide;  // all controls: gone while a hero makes his entrance before his own camera
    Ref<Object> AnimatorShow;  // those that the upgrade view covers
    Ref<PanelZandorUpdate> panelZandorUpdate;      // the upgrade view
    vec3 Oriv3MoveCamera{0}, Goalv3MoveCamera{0};  // the showroom's camera for the page, and for that view
    vec3 skinMoveCamera{0}, skinRotateCamera{0};   // and for the skins

    Ref<Object> obj_Video, btnMax;  // raise the heroes' level: for a video, and for nothing
    Ref<Object> btnVideo;           // the daily gift

    TipInfo tipInfoStart;  // shows a new player the way into his first level

    // --- something can be done there now
    Ref<Object> roleRedPoint, petRedPoint, weaponRedPoint, skillRedPoint, achieveRedPoint, daymissionRedPoint,
        bagRedPoint;
    FIELDS(txt_Name, txt_Level, txt_Exp, roleExpSlider, faces, points2, obj_Locks02, slideEventTrigger,
           autoMaxTime, weaponHoly, textTitle, AnimatorHide, AnimatorShow, panelZandorUpdate, obj_Video,
           btnMax, btnVideo, tipInfoStart, Oriv3MoveCamera, Goalv3MoveCamera, skinMoveCamera,
           skinRotateCamera, roleRedPoint, petRedPoint, weaponRedPoint, skillRedPoint, achieveRedPoint,
           daymissionRedPoint, bagRedPoint)

    bool isUpdate = false;  // the upgrade view is open
    bool isPassed = false;  // it was opened on the way to something else: no offer comes between

    // Draws all anew: whatever was open over the hub may have changed something.
    void UpdateDisplay();
    void ShowTexts() override { UpdateDisplay(); }

    void OnclickRole(int i);
    void OnClickBefore();
    void OnClickNext();
    void OnClickPoint();  // the hero shows off
    void OnClickLevelUp();
    void OnClickBack();
    void OnBack() override {
        if (isUpdate) OnClickBack();
    }

    // --- levels for all heroes
    void RoleLevelUp(int i);     // one for its price. `i`: how often a shortage may still be offered to fill
    void OnclickVideoLevelUp();  // experience for a video
    void OnClickMax();           // ten at once, for nothing

    // --- into a level
    void OnClickStart();
    void OnclickGoldLevel();
    void OnclickResLevel();

    // --- to other menus
    void OnclickPet();
    void OnClickWeapon();
    void OnClickStones();  // the weapon's page of them
    void OnclickHoly();
    void OnClickWeaponHoly();  // to the piece that weaponHoly shows
    void OnClickSkin();
    void OnclickSkill();
    void OnclickLotty();
    void OnclickDayMission();
    void OnClickAchievement();
    void OnclickDraw();
    void OnclickBag();
    void OnclickBuy();  // the hero
    void OnclickTry();
    void OnclickMore();          // a mode that is still to come
    void OnClickToWatchVideo();  // the daily gift
    CALLABLE(UpdateDisplay, OnclickRole, OnClickBefore, OnClickNext, OnClickPoint, OnClickLevelUp,
             OnClickBack, OnClickStart, OnclickGoldLevel, OnclickResLevel, OnclickPet, OnClickWeapon,
             OnclickHoly, OnClickWeaponHoly, OnClickSkin, OnclickSkill, OnclickLotty, OnclickDayMission,
             OnClickAchievement, OnclickDraw, OnclickBag, OnclickTry, OnclickMore, OnclickBuy,
             OnClickToWatchVideo, OnclickVideoLevelUp, OnClickMax)

    void enable() override;
    void firstFrame() override;
    void frame() override;
    void disable() override;

private:
    void hideMissingWays();
    void offerGift();
    void chooseFirstHero();
    void showHero(int hero);
    bool owns() const;
    void refuse();
    void sellHero(bool isAsked);
    void leaveFor(EnumUIType panel);

    float autoTime = 0;  // how long the hero has stood, in seconds
    Ref<Panel> offer;    // the gift window that opened with the hub, while it is there
};
