#pragma once
#include "framework/Panel.h"
#include "menus/front/ChapterGround.h"
#include "menus/front/Item.h"
#include "menus/heroes/StarRow.h"

// The last screen before a level of the normal or the hard mode: what it wants and gives, and who goes. Each
// road to the levels ends in one of these.
class LevelPreparation : public Panel {
public:
    Ref<Label> txt_Chapter;                   // "Level 1-3"
    Ref<Label> txt_NowPower;                  // of the stronger hero,
    Ref<Label> txt_TeamPower, txt_NeedPower;  // of both, and what the level asks for
    std::vector<Ref<Label>> txt_Goals;
    Ref<StarRow> obj_Stars;  // won so far
    std::vector<Ref<Item>> items;
    Ref<Object> gObjTips;        // why it can't be swept
    Ref<Object> obj_PowerJudge;  // warns that the team is too weak
    Ref<ChapterGround> ground;
    Color enoughColor, weakColor;  // of the team's power
    FIELDS(txt_Chapter, txt_NowPower, txt_TeamPower, txt_NeedPower, txt_Goals, obj_Stars, items, gObjTips,
           obj_PowerJudge, ground, enoughColor, weakColor)

    void RefreshPage();  // the team changed
    void OnClickSweep();
    void Onclick();
    void OnclickCloseJudge() { obj_PowerJudge->setActive(false); }
    void OnclickQixingStar();
    void OnClickStronger();  // to the hub's upgrade view
    CALLABLE(RefreshPage, OnClickSweep, Onclick, OnclickCloseJudge, OnclickQixingStar, OnClickStronger)

    void enable() override;
    void ShowTexts() override;

protected:
    // The menus of this road, closed in this order when the level begins.
    virtual std::vector<EnumUIType> menus() const = 0;

private:
    void StartGame(bool isMeetDif);  // in spite of the warning
};
