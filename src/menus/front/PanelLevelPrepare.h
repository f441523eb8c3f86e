#pragma once
#include "menus/front/LevelPreparation.h"

// The preparation that follows the level list, over the open map.
class PanelLevelPrepare : public LevelPreparation {
public:
    Ref<Label> txt_ChapterName;
    Ref<Image> img_Chapter;
    FIELDS(txt_ChapterName, img_Chapter)

    void OnBack() override {}
    void ShowTexts() override;

protected:
    std::vector<EnumUIType> menus() const override;
};
