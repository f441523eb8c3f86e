#pragma once
#include "engine/ui/Image.h"
#include "framework/Panel.h"
#include "menus/front/Item.h"

// What a won fight of the boss dungeon ends on: the boss, and one after the other what he has dropped. It is
// the player's already: he may leave early.
class PanelBossResult_New : public Panel {
public:
    std::vector<const Sprite*> sprite_Boss;  // by stage
    Ref<Image> img_Boss;
    Ref<Label> txt_Boss;          // his name
    std::vector<Ref<Item>> item;  // one for each drop, without holes
    FIELDS(sprite_Boss, img_Boss, txt_Boss, item)

    void OnclickContinue();
    CALLABLE(OnclickContinue)

    void enable() override;
    void OnBack() override {}  // nobody leaves his reward by accident

private:
    Routine Init();
};
