#pragma once
#include "data/EnergyStone.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerTarget.h"
#include "framework/Game.h"

class PanelEnergyStone;
class SetParentForDragItem;

// A cell with energy stones: equal ones that are free, or the one in a slot. It can be dragged from here to
// there.
class StoneItem : public PointerTarget {
public:
    Ref<Image> img_item, img_Bg;  // the stone; the colour of its level
    Ref<Label> txt_num;           // how many there are
    Ref<Object> obj_isHave;       // around all that shows a stone
    FIELDS(img_item, img_Bg, txt_num, obj_isHave)

    // No stones leave the cell empty.
    void Init(const std::vector<EnergyStone>& stones);
    void OnclickStone();  // tells what it is
    // The same for controls of the cell itself, where a screen gives it some.
    void OnclickEnquip();
    void OnclickUnEnquip();
    void OnclickUpGrade();
    void OnclickFenjie();
    CALLABLE(OnclickStone, OnclickEnquip, OnclickUnEnquip, OnclickUpGrade, OnclickFenjie)

    void dragBegin(Pointer& pointer) override;
    void drag(Pointer& pointer) override;
    void dragEnd(Pointer& pointer) override;
    void disable() override;

private:
    PanelEnergyStone& panel() const;
    void letGo();
    void PushBack();

    std::optional<EnergyStone> curStone;  // the first of them
    bool isDraging = false;
};
