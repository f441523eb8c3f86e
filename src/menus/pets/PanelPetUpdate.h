#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Game.h"

class BtnShowCost;
class PanelSelectPet;
class PetOffer;
class PowerRoll;
class Prosperity;
class SkillPanel;
class StarRow;
struct Pet_Data;
namespace engine {
class Toggle;
}

// The pet hub's view from nearer, where the current pet gains levels and stars, and joins the team.
class PanelPetUpdate : public Component {
public:
    Ref<Object> updateContent;  // comes when the camera has arrived

    // --- the pet
    Ref<Object> strip;  // holds what follows; tips rise from it
    Ref<Label> textName, textLevel;
    Ref<Slider> curPetSlider;  // experience
    Ref<StarRow> obj_Stars;
    Ref<PowerRoll> power;
    Ref<Image> img_skill;  // pressed, it tells what the skill does
    Ref<SkillPanel> obj_SkillPanel;
    Ref<Object> obj_fight;  // into the team, or out of it
    Ref<Label> txt_fightOrDown;

    // --- two pages: its stats, and what stars give now and with the next one
    Ref<Toggle> togProseprity;
    Ref<Prosperity> prosperity;
    Ref<Object> UpstarAndPropty;
    Ref<StarRow> obj_PetStars, obj_NextPetStars;
    Ref<Label> txt_Explain, txt_Nextplain;
    Ref<Object> obj_AllStars;                 // around the price of the next star; hidden when it has all
    Ref<Image> img_suiPian;                   // its star fragments,
    Ref<Label> txt_CurKeji;                   // owned and needed
    Ref<Object> obj_BtnUpStar, obj_RedPoint;  // raises a star; there are enough fragments

    // --- levels
    Ref<BtnShowCost> btnLevelUp;         // for a price
    Ref<Object> btnLevelUp2, obj_Video;  // by food, and for a video
    Ref<Object> btnMax;                  // there are no more
    // --- for a pet that the player doesn't own
    Ref<PetOffer> offer;
    Ref<Label> txt_Chapter;  // the level that brings it

    // --- the window for food
    Ref<Object> obj_UpGrade;
    Ref<Image> img_Icon;
    Ref<Slider> petExp;
    Ref<Label> txt_Level, txt_Exp;
    std::vector<Ref<Label>> txt_Nums;     // of each kind of food, the smallest first
    std::vector<Ref<Object>> obj_Select;  // mark of the chosen kind
    FIELDS(updateContent, strip, textName, textLevel, curPetSlider, obj_Stars, power, img_skill,
           obj_SkillPanel, obj_fight, txt_fightOrDown, togProseprity, prosperity, UpstarAndPropty,
           obj_PetStars, obj_NextPetStars, txt_Explain, txt_Nextplain, obj_AllStars, img_suiPian, txt_CurKeji,
           obj_BtnUpStar, obj_RedPoint, btnLevelUp, btnLevelUp2, obj_Video, btnMax, offer, txt_Chapter,
           obj_UpGrade, img_Icon, petExp, txt_Level, txt_Exp, txt_Nums, obj_Select)

    void UpdateDisplay();
    void SwitchPower();  // lets the power roll to its new value,
    void RollLater();    // when the tip of a step has passed

    void OnclickPropty();
    void OnclickUpStar();  // the page of stars
    void OnclickSkill();
    void OnclickToFightOrDown();

    // --- levels and stars
    void OnClickLevelUp();
    void OnclickVideoLevelUp();
    void OnClickLevelMax();
    void OnClickUpStar();

    // --- food
    void OnclickAddExp();  // opens its window
    void OnclickSelect(int kind);
    void OnclickUse();
    void OnclickALLUse();
    void OnclickCloseUp();

    // --- to the shop
    void OnclickDraw();
    void OnclickVip();
    CALLABLE(UpdateDisplay, OnclickPropty, OnclickUpStar, OnclickSkill, OnclickToFightOrDown, OnClickLevelUp,
             OnclickVideoLevelUp, OnClickLevelMax, OnClickUpStar, OnclickAddExp, OnclickSelect, OnclickUse,
             OnclickALLUse, OnclickCloseUp, OnclickDraw, OnclickVip)

    void enable() override;
    void disable() override;

private:
    PanelSelectPet& hub() const;
    bool mayPress();
    bool mayFeed() const;
    bool eatOne();
    bool CheckRedPoint() const;
    void showStars(const Pet_Data& row);
    void showPage(bool isStars);
    void RefreshUp();

    int select_Index = 0;  // the chosen food
    double saveTime = -1;  // real time of the last press for a level that counted
};
