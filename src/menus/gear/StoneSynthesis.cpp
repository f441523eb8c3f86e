/*
 * Shows what merging gives and asks PanelEnergyStone to do it. Init keeps the stone and fills both
 * sides, and CheckAttr then writes the bonuses. The page closes itself after a merge that worked.
 */
#include "menus/gear/StoneSynthesis.h"

#include "framework/ImageManager.h"
#include "menus/gear/PanelEnergyStone.h"
#include "menus/gear/StoneBonus.h"
#include "menus/Menus.h"

COMPONENT(StoneSynthesis, Component)

void StoneSynthesis::enable() {
    // Pushed when the page appears and popped in disable, so going back closes this page while it
    // is open.
    back.push(*this, [this] {
        playClick();
        OnClickClose();
    });
}

void StoneSynthesis::Init(const EnergyStone& stone) {
    curStone = stone;
    object().setActive(true);
    const EnergyStone_Data& row = stone.row();
    int owned = int(DataManager::Instance->GetNeedStone(stone.stoneId, row.level, true).size());
    bool isMax = row.level >= row.levelLimit;
    obj_max->setActive(isMax);
    obj_NotMax->setActive(!isMax);
    show(left, row.level, owned);
    // Whole merges only: 7 stones at a cost of 3 make 2. At the highest level there is nothing to
    // show on the right.
    if (!isMax) show(right, row.level + 1, owned / row.costCrystal);
    CheckAttr();
}

void StoneSynthesis::show(const Side& side, int level, int count) {
    side.img->sprite = ImageManager::spItem(curStone.stoneId);
    side.img_Bg->color = PanelEnergyStone::instance->levelColors.at(size_t(level - 1));
    side.txt_Lv->text = DataManager::Instance->GetText("LEVEL") + std::to_string(level);
    side.txt_Num->text = fmt::format("×{}", count);
}

// Only what the next level raises.
void StoneSynthesis::CheckAttr() {
    // Counts the lines filled so far, so bonuses without a gain leave no gap. Those that find no
    // line left are dropped.
    size_t used = 0;
    for (const StoneBonus& bonus : StoneBonus::all) {
        float gain = bonus.gain(curStone), value = (curStone.*bonus.value)();
        if (gain <= 0 || used >= left.txt_Attr.size()) continue;
        std::string name = DataManager::Instance->GetText(bonus.text);
        left.txt_Attr[used]->text = name + bonus.shown(value);
        right.txt_Attr.at(used++)->text = name + bonus.shown(value + gain);
    }
    // Clears what an earlier stone left in the remaining lines.
    for (size_t i = used; i < left.txt_Attr.size(); ++i)
        left.txt_Attr[i]->text = right.txt_Attr.at(i)->text = "";
}

void StoneSynthesis::OnClickSynOne(bool isOne) {
    // Merge asks whether to use up all, the button whether to make one, hence the negation.
    if (PanelEnergyStone::instance->Merge(curStone, !isOne)) OnClickClose();
}
