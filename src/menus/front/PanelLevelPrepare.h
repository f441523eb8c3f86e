#pragma once
#include "framework/screens/TeachStep.h"
#include "menus/front/LevelPreparation.h"

// The preparation that follows the level list, over the open map.
class PanelLevelPrepare : public LevelPreparation {
public:
    Ref<Label> txt_ChapterName;
    Ref<Image> img_Chapter;
    TeachStep go_fight;  // the first pet needs a place in the team
    FIELDS(txt_ChapterName, img_Chapter, go_fight)

    void enable() override;
    void OnBack() override {}
    void ShowTexts() override;

protected:
    std::vector<EnumUIType> menus() const override;
};
