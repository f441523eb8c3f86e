#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/TxtChange.h"
#include "menus/heroes/StarRow.h"

// A place of the team: who takes it, at which level and with how many stars.
class TeamPlace : public Component {
public:
    Ref<Image> portrait;
    Ref<Label> name;  // hidden on most screens
    Ref<Label> level;
    TextKey levelText;  // before the number
    Ref<StarRow> stars;
    Ref<Object> empty;  // shows while nobody takes it
    Ref<Object> dot;    // and this, while somebody could
    FIELDS(portrait, name, level, levelText, stars, empty, dot)

    // `roleName` is a text key.
    void Show(const Sprite* picture, const std::string& roleName, int roleLevel, int roleStars);
    void ShowEmpty(bool isAnyoneFree);
};
