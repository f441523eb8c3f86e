#pragma once
#include "engine/ui/Group.h"
#include "menus/front/LevelTile.h"

// A page of the level picker: the levels of one chapter.
class ChapterPage : public Component {
public:
    int pageNum = 0;  // the chapter, from 0
    std::vector<Ref<LevelTile>> listChapter;
    std::vector<Ref<Image>> road;  // from each level to the next one
    Color roadColor, passedColor;  // of what is still to come, and of what he has passed
    Ref<Group> fading;
    FIELDS(pageNum, listChapter, road, roadColor, passedColor, fading)

    void RefreshPage(const Sprite* tile);
    // Pages fade as they pass: `distance` from the middle of the screen, in pages.
    void FadeAt(float distance);

    // A hard level also needs all normal levels of its chapter.
    static bool isOpen(int level);
};
