/*
 * Shows the free stones in cells and moves stones between them and the slots of the weapon that
 * the PanelWeapon above has open. A change first passes its checks, where refuse() shows the
 * reason, then alters the stored stones, then calls RefreshStore() to fill cells and slots from
 * the data again. EquipAt() and UnEquip() edit a copy of the weapon's slot map and hand it back
 * through SetWeaponStone(); Decompose() and Merge() use stones up and call SetSaveData().
 */
#include "menus/gear/PanelEnergyStone.h"

#include "config/GearRows.h"
#include "data/Payment.h"
#include "engine/ui/Format.h"
#include "framework/PanelShowTips.h"
#include "framework/SetParentForDragItem.h"
#include "menus/gear/PanelWeapon.h"
#include "menus/gear/StoneItem.h"
#include "menus/gear/StoneOption.h"
#include "menus/gear/StoneUpGrade.h"
#include "menus/gear/WeaponSlot.h"
#include "menus/Menus.h"

COMPONENT(PanelEnergyStone, Component)

Ref<PanelEnergyStone> PanelEnergyStone::instance;

// Answers false so that a check can end in `return refuse(...)`; in Decompose() that false becomes
// 0 shards.
static bool refuse(const std::string& text) {
    data().panelShowTips->ShowWordTips(text);
    return false;
}

int PanelEnergyStone::weaponId() const {
    return data().GetWeaponItemId(data().curPlayerI, object().getUpward<PanelWeapon>()->curWeapon);
}

void PanelEnergyStone::frame() {
    std::string owned = std::to_string(Payment::GetItem(ItemIdEnum::Kejishi).Count);
    if (txt_curXingshi->text != owned) txt_curXingshi->text = owned;
}

// ---------------------------------------------------------------- what it shows

void PanelEnergyStone::RefreshStore() {
    // Equal stones stand together in the list, and share a cell.
    std::vector<std::vector<EnergyStone>> groups;
    for (const EnergyStone& stone : data().GetAllStone(false, true)) {
        // Compares only with the last group, so equal stones that the list kept apart would get
        // two cells.
        bool isEqual = !groups.empty() && groups.back().front().stoneId == stone.stoneId &&
                       groups.back().front().level() == stone.level();
        if (!isEqual) groups.emplace_back();
        groups.back().push_back(stone);
    }
    constexpr size_t leastCells = 20;
    // Cells are added but not taken away: when 23 groups shrink to 18, five cells get an empty
    // list.
    while (ListStoneItem.size() < std::max(groups.size(), leastCells))
        ListStoneItem.push_back(stoneItem.create<StoneItem>(trans_parent));
    for (size_t i = 0; i < ListStoneItem.size(); ++i)
        ListStoneItem[i]->Init(i < groups.size() ? groups[i] : std::vector<EnergyStone>());

    int weapon = object().getUpward<PanelWeapon>()->curWeapon;
    int stars = data()._savePlayers[size_t(data().curPlayerI)].saveWeapons[size_t(weapon)].weaponStars;
    for (auto& slot : listSlots)
        slot->RefreshPage(weaponId(), stars);
}

void PanelEnergyStone::ShowStone(const EnergyStone& stone) {
    data().SetEndTeach();
    if (options && !stone.isEquip()) return options->Init(stone);
    upgradePanel->Show(stone);
}

// ---------------------------------------------------------------- where a stone was dropped

bool PanelEnergyStone::isOverFree(vec2 place) const {
    return glm::distance(vec2(unUsedStoneArea->position()), place) <= stoneDragUnEquipedValue;
}

int PanelEnergyStone::GetMinStoneSlotIndex(vec2 place) const {
    int nearest = -1;
    // Starting at the limit leaves out the slots beyond it. One exactly at the limit counts while
    // none is found; of two equally near the first stays.
    float least = stoneDargEquipedValue;
    for (const Ref<WeaponSlot>& slot : listSlots) {
        float away = glm::distance(vec2(slot->curItem->object().position()), place);
        if (away > least || (nearest >= 0 && away == least)) continue;
        least = away;
        nearest = slot->Id;
    }
    // This is the slot's Id, while EquipAt() takes its number as a position in `listSlots`: the
    // two have to agree.
    return nearest;
}

// ---------------------------------------------------------------- changes

bool PanelEnergyStone::isForHero(const EnergyStone& stone, int hero) {
    // Bound stones are numbered in the order of the heroes: ZhuanShuStone01 + 2 fits hero 2 only,
    // and ids below ZhuanShuStone01 fit everyone.
    const int owner = stone.stoneId - ItemIdEnum::ZhuanShuStone01;
    return owner < 0 || owner == hero;
}

bool PanelEnergyStone::EnquipZhuanShu(const EnergyStone& stone) const {
    return isForHero(stone, data().curPlayerI) || refuse(data().GetText("Player_not_equipment"));
}

bool PanelEnergyStone::isLocked(int slot) const {
    return listSlots.at(size_t(slot))->obj_lock->active();
}

bool PanelEnergyStone::Equip(const EnergyStone& stone) {
    if (!EnquipZhuanShu(stone)) return false;
    int slot = data().GetSlotPos(weaponId());
    if (slot < 0) return refuse(data().GetText("Weapon_Trough_Full"));
    return EquipAt(stone, slot);
}

bool PanelEnergyStone::EquipAt(const EnergyStone& stone, int slot) {
    if (isLocked(slot))
        return refuse(stone.isEquip() ? format(data().GetText("UNLOCK_WEAPON_SLOT_STAR"),
                                               listSlots[size_t(slot)]->unlockStar)
                                      : data().GetText("Ununlocked_weapon_slot"));
    // Equip() has asked this already, but a caller may come here directly with a slot.
    if (!EnquipZhuanShu(stone)) return false;

    auto stones = data().GetWeaponStone(weaponId());
    // Taken out of its old slot first, so that a move leaves no second copy, and a stone put back
    // into its own slot isn't found below as the one to push out.
    std::erase_if(stones, [&](const auto& held) { return held.second == stone; });
    if (auto before = stones.find(slot); before != stones.end()) before->second.setEquip(false);
    EnergyStone moved = stone;
    moved.stonePos = slot;
    moved.setEquip(true);
    stones[slot] = moved;
    data().SetWeaponStone(weaponId(), stones);
    RefreshStore();
    return true;
}

void PanelEnergyStone::UnEquip(const EnergyStone& stone) {
    auto stones = data().GetWeaponStone(weaponId());
    if (std::erase_if(stones, [&](const auto& held) { return held.second == stone; }) == 0) return;
    EnergyStone(stone).setEquip(false);
    data().SetWeaponStone(weaponId(), stones);
    RefreshStore();
}

int PanelEnergyStone::Decompose(const EnergyStone& stone) {
    int shards = stone.row().decomposeNum;
    if (stone.isEquip()) return refuse(data().GetText("Please_unload_gems"));
    // Shards are given only once the stone is used up; otherwise the answer is 0.
    if (!data().UseStone(stone.stoneId, stone.index)) return 0;
    Payment::AddItem(ItemIdEnum::Jiejing, shards);
    data().SetSaveData();
    RefreshStore();
    return shards;
}

bool PanelEnergyStone::Merge(EnergyStone stone, bool isAll) {
    const int level = stone.level(), needed = stone.row().costCrystal;
    if (level >= stone.row().levelLimit) return refuse(data().GetText("Gemstone_full_grade"));
    std::vector<EnergyStone> equal = data().GetNeedStone(stone.stoneId, level, true);
    if (int(equal.size()) < needed) return refuse(data().GetText("Insufficient_gems"));

    // The first ones of the list make another one better.
    std::erase(equal, stone);
    auto raise = [&](EnergyStone& better) {
        // Starts at 1, since `needed` counts the better stone itself: with 3 needed, two are used
        // up.
        for (int i = 1; i < needed; ++i) {
            data().UseStone(equal.front().stoneId, equal.front().index);
            equal.erase(equal.begin());
        }
        better.setLevel(level + 1);
    };
    raise(stone);
    if (isAll) {
        // With 3 needed and 10 equal, this one included, 7 are left after the first raise: 7 / 3 =
        // 2 more are raised, using 4, and 1 stays. Those two leave the list first, or they could
        // be used up themselves.
        auto end = equal.begin() + std::ptrdiff_t(equal.size() / size_t(needed));
        std::vector<EnergyStone> others(equal.begin(), end);
        equal.erase(equal.begin(), end);
        std::ranges::for_each(others, raise);
    }
    data().SetSaveData();
    RefreshStore();
    return true;
}
