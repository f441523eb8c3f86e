#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/heroes/StarRow.h"

// A place of the team: who takes it, at which level and with how many stars.
class TeamPlace : public Component {
public:
    Ref<Image> portrait;
    Ref<Label> level;
    Ref<StarRow> stars;
    Ref<Object> empty;  // shows while nobody takes it
    FIELDS(portrait, level, stars, empty)

    void Show(const Sprite* picture, int roleLevel, int roleStars);
    void ShowEmpty();
};
