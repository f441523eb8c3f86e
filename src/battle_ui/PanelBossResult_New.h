#pragma once
#include "data/DesignRecords.h"
#include "engine/ui/Image.h"
#include "framework/Panel.h"
#include "menus/front/Item.h"

// What a won fight of the boss dungeon ends on: the boss, and what he drops. Each thing is drawn, granted and
// saved only when its turn comes: who leaves early forgoes the rest.
class PanelBossResult_New : public Panel {
public:
    std::vector<const Sprite*> sprite_Boss;  // by stage
    Ref<Image> img_Boss;
    Ref<Label> txt_Boss;          // his name
    std::vector<Ref<Item>> item;  // by the drop's place in the table
    FIELDS(sprite_Boss, img_Boss, txt_Boss, item)

    void OnclickContinue();
    CALLABLE(OnclickContinue)

    void enable() override;
    void OnBack() override {}  // nobody leaves his reward by accident

private:
    Routine Init();
    static const DropItem& GetDropDetail(const DropLibriay& dropLib);
};
