#pragma once
#include "data/EnergyStone.h"
#include "engine/ui/Image.h"
#include "framework/Game.h"

// A small menu with what can be done with a free energy stone. Any touch closes it.
class StoneOption : public Component {
public:
    Ref<Image> icon;
    FIELDS(icon)

    void Init(const EnergyStone& stone);
    void OnclickUpGrade();  // tells all about it
    void OnclickFenjie();
    void OnclickEnquip();
    CALLABLE(OnclickUpGrade, OnclickFenjie, OnclickEnquip)

    void frame() override;

private:
    EnergyStone curStone;
    long shownAt = 0;  // the frame in which it came: the touch that opened it ended there
};
