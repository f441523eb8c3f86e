#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/heroes/StarRow.h"

// A level in the list of its chapter.
class LevelItem : public Component {
public:
    Ref<Label> txt_level;  // "4-1"
    Ref<Image> img_Sight;  // what one sees where it begins
    Ref<Label> txt_Goal;
    Ref<Object> obj_Pass, obj_Lock;
    Ref<Object> obj_Next;  // marks the next level to play
    Ref<StarRow> obj_Stars;
    FIELDS(txt_level, img_Sight, txt_Goal, obj_Pass, obj_Lock, obj_Next, obj_Stars)

    void Init(int Level);
    void OnClick();
    CALLABLE(OnClick)

private:
    std::string ChapterMainGoals() const;
    int nowLevel = 0;
};
