#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"
#include "menus/heroes/StarRow.h"

// What the current hero's stars give him now, what the next one brings, and what it costs.
class NextStar : public Component {
public:
    Ref<StarRow> obj_Stars02, obj_Stars03;       // his stars, and those that he has with the next one
    std::vector<Ref<Label>> propty01, propty02;  // life and attack with them
    Ref<Object> obj_Next;                        // around what only the next star has; hidden when he has all
    Ref<Image> img_star;                         // a skill that it opens, or none
    Ref<Label> txt_Explain;                      // what else it brings
    Ref<Label> txt_Num;                          // fragments, owned and needed
    FIELDS(obj_Stars02, obj_Stars03, propty01, propty02, obj_Next, img_star, txt_Explain, txt_Num)

    void Show();
};
