#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Game.h"

// How many of its stars a chapter has in the chosen mode, and the box that all of them open.
class ChapterStars : public Component {
public:
    Ref<Slider> bar;
    Ref<Label> count;
    Ref<Object> obj_redPoint;  // the box waits,
    Ref<Animator> aniBox;      // and shakes
    Ref<Image> imgBox;
    const Sprite *closedBox = nullptr, *emptyBox = nullptr;
    FIELDS(bar, count, obj_redPoint, aniBox, imgBox, closedBox, emptyBox)

    void Show(int chapter);
};
