#pragma once
#include "data/EnergyStone.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"
#include "framework/PanelAction.h"

class PanelEnergyStone;
class StoneSynthesis;

// Tells what a stone gives, and offers all that can be done with it.
class StoneUpGrade : public Component {
public:
    struct Line {
        Ref<Object> obj_Propty;
        Ref<Label> txt_Propty, txt_AddPropty;  // the bonus, and what the next level adds
        FIELDS(obj_Propty, txt_Propty, txt_AddPropty)
    };
    std::vector<Line> lines;  // life, attack, critical damage, dodge and critical rate
    Ref<Label> txt_Name, txt_Level, txt_Cost;
    Ref<Image> img_Icon;
    Ref<Object> obj_Equip, obj_UnEquip, obj_levelUp, obj_max;
    Ref<Object> tipPlace;               // from here rises that it was raised
    Ref<StoneSynthesis> stoneSynPanel;  // the page that merges; it stands beside this one
    FIELDS(lines, txt_Name, txt_Level, txt_Cost, img_Icon, obj_Equip, obj_UnEquip, obj_levelUp, obj_max,
           tipPlace)
    OPTIONAL_FIELDS(stoneSynPanel)

    void Show(const EnergyStone& stone);

    void OnclickUpgrade();
    void OnclickEnquip();
    void OnclickUnEnquip();
    void OnclickFenjie();
    void OnClickSyn();
    void OnclickClose() { object().setActive(false); }
    CALLABLE(OnclickUpgrade, OnclickEnquip, OnclickUnEnquip, OnclickFenjie, OnClickSyn, OnclickClose)

    void enable() override;
    void disable() override { back.pop(); }

private:
    EnergyStone curStone;
    PanelAction back;
};
