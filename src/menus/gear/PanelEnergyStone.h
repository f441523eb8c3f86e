#pragma once
#include "data/EnergyStone.h"
#include "engine/content/Template.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

class PanelWeapon;
class SetParentForDragItem;
class StoneItem;
class StoneOption;
class StoneUpGrade;
class WeaponSlot;

// The energy stones that are free, beside the slots of the weapon that is looked at. All that one can do with
// stones ends here.
class PanelEnergyStone : public Component {
public:
    static Ref<PanelEnergyStone> instance;

    std::vector<Ref<WeaponSlot>> listSlots;
    Template stoneItem;           // a cell
    Ref<Object> trans_parent;     // holds the cells
    Ref<Object> unUsedStoneArea;  // where a stone is dropped to take it out
    // How near a stone must be dropped to it, and to a slot; units of the world, 27 of the panel each.
    float stoneDragUnEquipedValue = 5, stoneDargEquipedValue = 5;
    Ref<SetParentForDragItem> dragHost;
    Ref<StoneUpGrade> upgradePanel;  // tells of a stone
    Ref<StoneOption> options;        // comes first in an older form of this screen: a menu for free stones
    Ref<Label> txt_curXingshi;       // tech stones owned
    std::vector<Color> levelColors;  // of the cells
    FIELDS(listSlots, stoneItem, trans_parent, unUsedStoneArea, stoneDragUnEquipedValue,
           stoneDargEquipedValue, dragHost, upgradePanel, txt_curXingshi, levelColors)
    OPTIONAL_FIELDS(options)

    // Some stones are bound to a hero.
    static bool isForHero(const EnergyStone& stone, int hero);

    void RefreshStore();
    void ShowStone(const EnergyStone& stone);

    // --- where a stone was dropped, in the world
    bool isOverFree(vec2 place) const;
    int GetMinStoneSlotIndex(vec2 place) const;  // -1: near no slot

    // --- changes. Each shows anew; a refusal says why
    bool Equip(const EnergyStone& stone);              // into the first free slot
    bool EquipAt(const EnergyStone& stone, int slot);  // what was there comes out
    void UnEquip(const EnergyStone& stone);
    int Decompose(const EnergyStone& stone);  // answers how many crystal shards it gave
    // Makes this stone better with equal ones that are free; `isAll`: then as many more as there are stones
    // for.
    bool Merge(EnergyStone stone, bool isAll);

    void wake() override { instance = this; }
    void frame() override;

private:
    int weaponId() const;
    bool EnquipZhuanShu(const EnergyStone& stone) const;
    bool isLocked(int slot) const;

    std::vector<Ref<StoneItem>> ListStoneItem;
};
