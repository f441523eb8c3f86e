#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// A place of the team: who takes it, at which level and with how many stars.
class TeamPlace : public Component {
public:
    Ref<Image> portrait;
    Ref<Label> level;
    std::vector<Ref<Object>> star;
    Ref<Object> empty;  // shows while nobody takes it
    FIELDS(portrait, level, star, empty)

    void Show(const Sprite* picture, int level, int stars);
    void ShowEmpty();

private:
    void showStars(int stars);
};
