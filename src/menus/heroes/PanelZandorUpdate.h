#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Game.h"

class BtnShowCost;
class NextStar;
class PanelSelectZandor;
class PowerRoll;
class Prosperity;
class SkillPanel;
class StarRow;
namespace engine {
class Toggle;
}

// The hero hub's view from nearer, where the current hero gains levels, stats and stars.
class PanelZandorUpdate : public Component {
public:
    Ref<Object> updateContent;  // comes when the camera has arrived

    // --- the hero
    Ref<Image> imgPortrait, imgKuang;    // in a frame:
    std::vector<const Sprite*> spKuang;  // the plain one, and that of the better heroes
    Ref<Object> strip;                   // holds what follows; tips rise from it
    Ref<Label> textName, textLevel;
    Ref<Slider> roleExpSlider;
    Ref<StarRow> obj_Stars;
    Ref<PowerRoll> power;
    std::vector<Ref<Image>> img_skills;  // skills 1 and 2: pressed, they tell what they do
    Ref<SkillPanel> obj_SkillPanel;

    // --- two pages
    Ref<Prosperity> prosperity;
    Ref<NextStar> team;
    Ref<Toggle> togProseprity;
    Ref<Object> obj_UpStar;
    Ref<Object> obj_RedPoint;  // a star can be had

    // --- levels
    Ref<BtnShowCost> btnLevelUp;      // for a price
    Ref<Object> btnLevelMax, btnTen;  // for a video, and ten for nothing
    Ref<Object> btnMax;               // there are no more
    // --- for a hero whom the player doesn't own
    Ref<BtnShowCost> btnBuy;
    Ref<Label> txt_Chapter;  // the level that brings him
    FIELDS(updateContent, imgPortrait, imgKuang, spKuang, obj_RedPoint, strip, textName, textLevel,
           roleExpSlider, obj_Stars, power, img_skills, obj_SkillPanel, prosperity, team, togProseprity,
           obj_UpStar, btnLevelUp, btnLevelMax, btnTen, btnMax, btnBuy, txt_Chapter)

    void UpdateDisplay();
    bool CheckRedPoint() const;
    void SwitchPower();  // lets the power roll to its new value
    void ChangeHero();   // the hub shows another one

    void OnclickProsperity();
    void OnclickTeam();
    void OnClickLevelUp();
    void OnClickVideoLevelUp();
    void OnClickLevelMax();
    void OnclickUpgradePropty(int stat);
    void OnclickUpStar();
    void OnclickSKill(int skill);
    CALLABLE(OnclickProsperity, OnclickTeam, OnClickLevelUp, OnClickVideoLevelUp, OnClickLevelMax,
             OnclickUpgradePropty, OnclickUpStar, OnclickSKill)

    void enable() override;

private:
    PanelSelectZandor& hub() const;
    void showPage(bool isTeam);

    double saveTime = 0;  // real time of the last press for a level that counted
};
