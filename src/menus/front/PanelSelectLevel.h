#pragma once
#include "framework/Panel.h"
#include "menus/front/ChapterGround.h"
#include "menus/front/ChapterStars.h"
#include "menus/front/LevelItem.h"

// The five levels of a chapter and its star box, over the open map.
class PanelSelectLevel : public Panel {
public:
    Ref<Image> img_Chapter;
    Ref<Label> txt_Chapter, txt_ChapterName;
    Ref<ChapterStars> stars;
    Ref<Object> obj_Diff;  // says that this is the hard mode
    std::vector<Ref<LevelItem>> levelItems;
    Ref<ChapterGround> ground;
    FIELDS(img_Chapter, txt_Chapter, txt_ChapterName, stars, obj_Diff, levelItems, ground)

    void Refresh();
    void BoxTaken();
    CALLABLE(Refresh, BoxTaken)

    void enable() override;
    void OnBack() override {}
    void ShowTexts() override { Refresh(); }
};
