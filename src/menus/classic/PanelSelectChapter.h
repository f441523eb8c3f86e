#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "menus/classic/Carousel.h"
#include "menus/front/ChapterGround.h"

// The older choice of a chapter: planets on a ring. The one in front is chosen.
class PanelSelectChapter : public Panel {
public:
    Ref<Carousel> ring;
    std::vector<Ref<Object>> goChapterLock;  // on each planet
    Ref<Object> goChapterName;               // the plate below the front planet, with
    Ref<Image> imgChapterName;
    Ref<Label> textChapterName;
    Color lockedColor;  // of the plate
    Ref<Object> tips;   // it isn't open yet
    Ref<ChapterGround> ground;
    FIELDS(ring, goChapterLock, goChapterName, imgChapterName, textChapterName, lockedColor, tips, ground)

    void OnClickStar(int planet);  // turns it to the front, or enters it there
    void OnClickStart();
    void HideName() { goChapterName->setActive(false); }
    void ShowName();
    void OnClickBack();
    void OnClickBossChallenge();
    void OnClickParadiseLost();
    void OnClickDraw();
    void OnClickAchievement();
    CALLABLE(OnClickStar, OnClickStart, HideName, ShowName, OnClickBack, OnClickBossChallenge,
             OnClickParadiseLost, OnClickDraw, OnClickAchievement)

    void enable() override;
    void OnBack() override { OnClickBack(); }
    void ShowTexts() override;

private:
    int unLockNum = 1;  // so many are open
};
