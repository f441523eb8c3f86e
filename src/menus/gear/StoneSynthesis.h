#pragma once
#include "data/EnergyStone.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"
#include "framework/PanelAction.h"

// Merges equal stones: those that there are on the left, what they make on the right.
class StoneSynthesis : public Component {
public:
    struct Side {
        Ref<Image> img, img_Bg;  // the stone; the colour of its level
        Ref<Label> txt_Lv, txt_Num;
        std::vector<Ref<Label>> txt_Attr;
        FIELDS(img, img_Bg, txt_Lv, txt_Num, txt_Attr)
    };
    Side left, right;
    Ref<Object> obj_NotMax, obj_max;  // the right side; in its place at the highest level
    FIELDS(left, right, obj_NotMax, obj_max)

    void Init(const EnergyStone& stone);
    void OnClickSynOne(bool isOne);  // or as many as there are stones for
    void OnClickClose() { object().setActive(false); }
    CALLABLE(OnClickSynOne, OnClickClose)

    void enable() override;
    void disable() override { back.pop(); }

private:
    void show(const Side& side, int level, int count);
    void CheckAttr();

    EnergyStone curStone;
    PanelAction back;
};
