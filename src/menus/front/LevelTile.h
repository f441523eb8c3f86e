#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/heroes/StarRow.h"

// A level among the five of its chapter, on the screens that show them side by side.
class LevelTile : public Component {
public:
    Ref<Image> img_bg;
    Ref<Label> txt_Level;
    Ref<StarRow> obj_AllStar;
    Ref<Object> obj_Lock;
    Ref<Object> obj_Select;  // marks the chosen one
    Ref<Object> obj_Finish;  // it was won
    Ref<Object> obj_Boss;    // a boss waits at its end
    FIELDS(img_bg, txt_Level, obj_AllStar, obj_Lock, obj_Select)
    OPTIONAL_FIELDS(obj_Finish, obj_Boss)

    // Draws a level of the chosen mode. The caller knows what is open, and chosen.
    void Show(int level, bool isOpen, bool isChosen);
};
