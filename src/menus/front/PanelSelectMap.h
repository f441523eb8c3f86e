#pragma once
#include "framework/Panel.h"
#include "menus/front/ChapterGround.h"
#include "menus/front/ChapterItem_New.h"

// The chapters of the normal or the hard mode, as worlds along a road. Level list and preparation open over
// it.
class PanelSelectMap : public Panel {
public:
    Ref<Object> obj_easy, obj_Diff;  // mark the mode that is shown
    Ref<Object> obj_DiffLock;        // the hard mode isn't open yet
    Ref<Object> obj_Bgs;             // shows in hard mode
    std::vector<Ref<ChapterItem_New>> chapterItems;
    std::vector<Ref<Object>> road;             // from each chapter to the next one
    std::vector<Ref<Object>> obj_lines;        // the same, as far as the player has come
    std::vector<std::string> txt_ChapterName;  // text keys, by chapter
    std::vector<const Sprite*> img_Chapters;   // pictures, by chapter
    Ref<ChapterGround> ground;
    float roomOfNext = 0;  // from the next world to its neighbours; the others share what is left
    float roadStart = 0;   // from the middle of a world to the road that leaves it
    float roadStep = 0;    // from one dot of the road to the next
    FIELDS(obj_easy, obj_Diff, obj_DiffLock, obj_Bgs, chapterItems, road, obj_lines, txt_ChapterName,
           img_Chapters, ground, roomOfNext, roadStart, roadStep)

    void RefreshPanel();
    void OnClickEasy();
    void OnClickDiff();
    void OnClose();
    CALLABLE(RefreshPanel, OnClickEasy, OnClickDiff, OnClose)

    void enable() override;
    void lateFrame() override;
    void OnBack() override {}

private:
    void show(int mode);
    void placeWorlds();
    void CheckLines();
    float width = 0;  // that the road was laid out for
};
