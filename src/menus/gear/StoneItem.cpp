/*
 * Shows the first of a group of equal stones with their number, and passes presses and drops on to
 * PanelEnergyStone. All cells share one drag image in the panel's dragHost. The host's isDraging
 * keeps a second drag from starting, while the cell's own flag tells that the drag is its own.
 * Each drag has to end in letGo, or no cell could be dragged again.
 */
#include "menus/gear/StoneItem.h"

#include "engine/animation/Tween.h"
#include "framework/ImageManager.h"
#include "framework/SetParentForDragItem.h"
#include "menus/gear/PanelEnergyStone.h"
#include "menus/gear/StoneUpGrade.h"
#include "menus/Menus.h"

COMPONENT(StoneItem, PointerTarget)

PanelEnergyStone& StoneItem::panel() const {
    return *PanelEnergyStone::instance;
}

void StoneItem::Init(const std::vector<EnergyStone>& stones) {
    if (std::exchange(isDraging, false)) letGo();  // another finger has changed what there is
    obj_isHave->setActive(!stones.empty());
    // Emptied first, so that presses on a cell without stones do nothing.
    curStone = {};
    if (stones.empty()) return;
    curStone = stones.front();
    img_item->sprite = ImageManager::spItem(curStone->stoneId);
    // Levels count from 1 and colours from 0.
    img_Bg->color = panel().levelColors.at(size_t(curStone->level() - 1));
    txt_num->text = stones.size() > 1 ? fmt::format("×{}", stones.size()) : "";
}

void StoneItem::OnclickStone() {
    if (curStone) panel().ShowStone(*curStone);
}

void StoneItem::OnclickEnquip() {
    playClick();
    if (curStone) panel().Equip(*curStone);
}

void StoneItem::OnclickUnEnquip() {
    playClick();
    if (curStone) panel().UnEquip(*curStone);
}

void StoneItem::OnclickUpGrade() {
    if (curStone) panel().upgradePanel->Show(*curStone);
}

void StoneItem::OnclickFenjie() {
    if (curStone) panel().Decompose(*curStone);
}

// ---------------------------------------------------------------- dragging

void StoneItem::dragBegin(Pointer& pointer) {
    SetParentForDragItem& host = *panel().dragHost;
    // Straight up and down the list scrolls; what is in a slot has none around it.
    constexpr float steep = 2;
    vec2 moved = abs(pointer.position - pointer.pressedAt);
    // For a free stone, 10 across and 25 down scrolls, as 25 > 2 * 10, while 10 across and 15 down
    // drags.
    bool scrolls = curStone && !curStone->isEquip() && moved.y > steep * moved.x;
    // isDraging stays false here, so drag and dragEnd pass the same pointer on as well.
    if (!curStone || scrolls || host.isDraging) return pointer.pass();
    isDraging = host.isDraging = true;
    host.dragImage->sprite = img_item->sprite;
    host.dragImage->object().setPosition(object().position());
    host.dragImage->object().setActive(true);
}

void StoneItem::drag(Pointer& pointer) {
    if (!isDraging) return pointer.pass();
    Object& image = panel().dragHost->dragImage->object();
    Area& around = Area::of(*image.parent());
    image.setPosition(around.object().toWorld(vec3(pointer.on(around), 0)));
}

void StoneItem::dragEnd(Pointer& pointer) {
    if (!isDraging) return pointer.pass();
    // Cleared before the stones change, so that an Init of this cell on the way doesn't let go by
    // itself. The host's flag stays set until letGo, which blocks new drags while the image flies
    // back.
    isDraging = false;
    const EnergyStone stone = *curStone;  // the cell may show another one after the change
    vec2 place = vec2(panel().dragHost->dragImage->object().position());
    if (stone.isEquip() && panel().isOverFree(place)) {
        letGo();
        return panel().UnEquip(stone);
    }
    // A negative index means that no slot was hit. Then, or if the stone can't go in, it returns
    // to its cell.
    int slot = panel().GetMinStoneSlotIndex(place);
    if (slot < 0 || !panel().EquipAt(stone, slot)) return PushBack();
    playClick();
    letGo();
}

void StoneItem::disable() {
    // A cell that vanishes in the middle of a drag must free the host for the others.
    if (std::exchange(isDraging, false)) letGo();
}

void StoneItem::letGo() {
    SetParentForDragItem& host = *panel().dragHost;
    host.isDraging = false;
    host.dragImage->object().setActive(false);
}

// It flies back in a low arc.
void StoneItem::PushBack() {
    constexpr float seconds = 0.3f, rise = 1;
    Object& image = panel().dragHost->dragImage->object();
    vec3 home = object().position();
    // Halfway between both points and one unit up: from (4, 0) to (0, 2) the path leads over (2,
    // 2).
    vec3 middle = (image.position() + home) * 0.5f + vec3(0, rise, 0);
    Tweens::along(image, {.points = {middle, home}}, seconds)
        .ease(Ease::OutBounce)
        .realTime()
        .onDone({this, &StoneItem::letGo});
}
