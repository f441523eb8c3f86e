#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

class StageProgress;

// A chapter on the map: a small world, larger with a gold button when the next level lies there.
class ChapterItem_New : public Component {
public:
    int chapter = 1;  // from 1
    Ref<Image> world;
    Ref<Object> name;  // stands away from the road; the next world has a button instead
    Ref<Object> stars;
    Ref<Label> txt_Star;
    Ref<Object> obj_Pass, obj_lock;
    Ref<Object> obj_redPoint;          // its star box waits
    Ref<Object> obj_Select, btnNext;   // ring and button of the next world
    Color lockedColor;                 // tint of a world that can't be entered yet
    float nextSize = 1;                // of the next world, against the others
    float starsY = 0, nextStarsY = 0;  // where its stars stand, and where those of the next world
    FIELDS(chapter, world, name, stars, txt_Star, obj_Pass, obj_lock, obj_redPoint, obj_Select, btnNext,
           lockedColor, nextSize, starsY, nextStarsY)

    void Init();
    void OnClick();
    CALLABLE(OnClick)
};
