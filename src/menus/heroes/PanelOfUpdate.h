#pragma once
#include "engine/content/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Panel.h"
#include "framework/screens/DisplayItem.h"

class NextStar;
class Prosperity;
class StarRow;
class UIRole;

// Where a hero of the team gets stars in the middle of a level. The hero that is looked at is the current one
// meanwhile.
class PanelOfUpdate : public Panel {
public:
    Ref<Label> textName, textLevel;
    Ref<Slider> slider_Exp;
    Ref<StarRow> obj_Stars;

    // --- the team: leader, and partner if there is one
    std::vector<Ref<Object>> obj_Roles, obj_Selects;  // their buttons, and the mark of the chosen one
    std::vector<Ref<Image>> img_Roles;
    std::vector<Template> list_UIRoles;  // models: hero × 3 + skin
    Ref<Object> trans_Parent;            // holds them

    // --- two pages
    Ref<Prosperity> prosperity;
    Ref<NextStar> team;
    Ref<Object> obj_UpStar;  // raises a star, on the second page
    Ref<Object> obj_video;
    Ref<Object> whereToTrain;  // in its place on the first page, which only shows the stats
    FIELDS(textName, textLevel, slider_Exp, obj_Stars, obj_Roles, obj_Selects, img_Roles, list_UIRoles,
           trans_Parent, prosperity, team, obj_UpStar, obj_video, whereToTrain)

    void RefreshPage();
    void ShowTexts() override { RefreshPage(); }

    void OnclickRole(int slot);
    void OnclickProsperity();
    void OnclickTeam();
    void OnclickUpStar();
    void OnclickVideo();
    void OnClickBack();
    void OnBack() override { OnClickBack(); }
    CALLABLE(RefreshPage, OnclickRole, OnclickProsperity, OnclickTeam, OnclickUpStar, OnclickVideo,
             OnClickBack)

    void enable() override;
    void disable() override;
    void lateFrame() override { trans_Parent->setActive(!DisplayItem::isCovered(*trans_Parent)); }

private:
    void showPage(bool isTeam);

    int curIndex = 0;                       // place in the team
    int heroBefore = 0;                     // the current one when it opened
    bool isPausing = false;                 // a fight that can go on waits below
    std::vector<Ref<UIRole>> curListRoles;  // by place in the team
};
