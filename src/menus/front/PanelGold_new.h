#pragma once
#include "engine/ui/Label.h"
#include "framework/Panel.h"

// A run against coin monsters, a few times a day: the more damage, the more gold.
class PanelGold_new : public Panel {
public:
    Ref<Label> dayNum;      // tries left today
    Ref<Label> textGold;    // the most that a run gives
    Ref<Object> obj_video;  // offers one more try
    FIELDS(dayNum, textGold, obj_video)

    void RefreshPage();
    void OnclickStar();
    void OneKeyCompelet();  // the best result for diamonds
    void OnclickVideo();
    void OnClickBack();
    CALLABLE(RefreshPage, OnclickStar, OneKeyCompelet, OnclickVideo, OnClickBack)

    void enable() override;
    void OnBack() override { OnClickBack(); }
    void ShowTexts() override { RefreshPage(); }

private:
    bool hasTry() const;
    static void buyResult();
};
