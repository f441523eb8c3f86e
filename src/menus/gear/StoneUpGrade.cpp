/*
 * Fills a page with the bonuses of one stone and passes its buttons on to PanelEnergyStone or to
 * the merging page. Show copies the stone into curStone, and the handlers work on that copy, even
 * after the page has been hidden.
 */
#include "menus/gear/StoneUpGrade.h"

#include "framework/ImageManager.h"
#include "framework/UIStart.h"
#include "menus/gear/PanelEnergyStone.h"
#include "menus/gear/StoneBonus.h"
#include "menus/gear/StoneSynthesis.h"
#include "menus/Menus.h"

COMPONENT(StoneUpGrade, Component)

void StoneUpGrade::enable() {
    // Paired with the pop in disable, so the entry lasts just as long as the page is open.
    back.push(*this, [this] {
        playClick();
        OnclickClose();
    });
}

void StoneUpGrade::Show(const EnergyStone& stone) {
    const DataManager& data = *DataManager::Instance;
    curStone = stone;
    object().setActive(true);
    UIManager::CloseUI(EnumUIType::PanelPower);  // it would lie behind
    const EnergyStone_Data& row = stone.row();
    txt_Name->text = data.GetText(stone.name());
    txt_Level->text = fmt::format("{} {}/{}", data.GetText("Class"), row.level, row.levelLimit);
    img_Icon->sprite = ImageManager::spItem(stone.stoneId);
    for (size_t i = 0; i < lines.size(); ++i) {
        // Lines and bonuses go by the same index, so there can be no more lines than entries in
        // the table. A bonus of 0 hides its line.
        const StoneBonus& bonus = StoneBonus::all.at(i);
        float value = (stone.*bonus.value)(), gain = bonus.gain(stone);
        lines[i].obj_Propty->setActive(value > 0);
        lines[i].txt_Propty->text = data.GetText(bonus.text) + bonus.shown(value);
        lines[i].txt_AddPropty->text = gain > 0 ? bonus.shownGain(gain) : "";
    }
    bool isMax = row.level >= row.levelLimit;
    obj_Equip->setActive(!stone.isEquip());
    obj_UnEquip->setActive(stone.isEquip());
    obj_max->setActive(isMax);
    obj_levelUp->setActive(!isMax);
    size_t equal = DataManager::Instance->GetNeedStone(stone.stoneId, row.level, true).size();
    // Stones there are against stones needed: "4/3" is enough for one merge.
    txt_Cost->text = isMax ? "" : fmt::format("{}/{}", equal, row.costCrystal);
}

void StoneUpGrade::OnclickUpgrade() {
    const DataManager& data = *DataManager::Instance;
    // A stone in a slot has to be taken out first, so this ends before anything is merged.
    if (curStone.isEquip()) return data.showToast("Please_unload_gems");
    if (!PanelEnergyStone::instance->Merge(curStone, false)) return;
    UIStart::instance->WaitTips(*tipPlace, 0);
    // The page stays open, and its numbers are filled in again because the merge has used up
    // stones.
    Show(curStone);
}

void StoneUpGrade::OnclickEnquip() {
    // If the stone can't be put in, the page stays open for another choice.
    if (PanelEnergyStone::instance->Equip(curStone)) OnclickClose();
}

void StoneUpGrade::OnclickUnEnquip() {
    OnclickClose();
    PanelEnergyStone::instance->UnEquip(curStone);
}

void StoneUpGrade::OnclickFenjie() {
    int shards = PanelEnergyStone::instance->Decompose(curStone);
    OnclickClose();
    // Without shards there is no reward to show.
    if (shards > 0) DataManager::Instance->AwardGetShow({{ItemIdEnum::Jiejing, shards}});
}

// Needs stoneSynPanel, which is an optional field, so this belongs only on screens that set it.
void StoneUpGrade::OnClickSyn() {
    OnclickClose();
    stoneSynPanel->Init(curStone);
}
