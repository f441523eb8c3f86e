#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// The card of a hero who was in a level.
class RoleDetial : public Component {
public:
    Ref<Object> obj_curRole;  // all of it
    Ref<Image> Icon;
    Ref<Label> txt_Level, txt_Name;
    std::vector<Ref<Object>> stars;
    FIELDS(obj_curRole, Icon, txt_Level, txt_Name, stars)

    void Init(int id);
};
