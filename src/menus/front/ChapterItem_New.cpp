/*
 * Fills one world of the map from the progress in the chosen mode, and opens its levels when
 * pressed. OnClick judges by the lock that Init has shown or hidden, so Init has to run first.
 */
#include "menus/front/ChapterItem_New.h"

#include "data/DataManager.h"
#include "data/StageProgress.h"
#include "framework/UIManager.h"

COMPONENT(ChapterItem_New, Component)

void ChapterItem_New::Init() {
    StageProgress progress = StageProgress::selected();
    // Progress counts chapters from 0: chapter 3 is index 2.
    int index = chapter - 1;
    bool isOpen = progress.isChapterOpen(index), isNext = progress.isNextChapter(index);

    txt_Star->text = fmt::format("{}/{}", progress.chapterStars(index), StageProgress::fullStars);
    stars->setActive(isOpen);
    Area::of(*stars).setOffsetY(isNext ? nextStarsY : starsY);
    obj_redPoint->setActive(progress.isBoxWaiting(index));
    obj_Pass->setActive(progress.isChapterDone(index));
    obj_lock->setActive(!isOpen);

    obj_Select->setActive(isNext);
    btnNext->setActive(isNext);
    name->setActive(!isNext);
    world->object().setLocalScale(vec3(isNext ? nextSize : 1));
    world->color = isOpen ? Color() : lockedColor;
}

void ChapterItem_New::OnClick() {
    DataManager& data = *DataManager::Instance;
    // A locked world only answers with a toast; the chapter selected before stays.
    if (obj_lock->active()) {
        data.showToast("Please_pass1");
        return;
    }
    data.selectPlanetI = chapter - 1;
    UIManager::OpenUI(EnumUIType::PanelSelectLevel);
}
