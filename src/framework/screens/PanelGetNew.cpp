/*
 * Shows rewards one after another out of a queue. The Init operations and InitGetNewObj append
 * through add, and showFirst fills the window from the front entry, which stays in the queue while
 * it is on the screen. A press, the back key or the timer leads to OnClickSure, which removes that
 * entry, runs its action and then shows the next one or closes.
 */
#include "framework/screens/PanelGetNew.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "engine/ui/Layout.h"
#include "framework/LateTap.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"
#include "menus/front/Item.h"

COMPONENT(PanelGetNew, Panel)

void PanelGetNew::enable() {
    Panel::enable();
    SoundManager::self->SetEffectAC(bornAudioClip);
    DataManager::Instance->OpenScreenAdvertisement(5);
}

void PanelGetNew::disable() {
    Panel::disable();
    // Kept in the interface root, so that isJustClosed can be asked without a panel at hand.
    if (UIStart::instance) UIStart::instance->newsClosedTm = Time::real();
}

bool PanelGetNew::isJustClosed() {
    return Time::real() < UIStart::instance->newsClosedTm + lateTapTm;
}

void PanelGetNew::Init(int kind, Action<> action) {
    const DataManager& data = *DataManager::Instance;
    // Kinds other than hero and pet get -1, for which the name stays empty and the display shows
    // no model.
    int current = kind == DisplayItem::Pet ? data.curPetI : kind == DisplayItem::Hero ? data.curPlayerI : -1;
    add({.kind = kind, .index = current, .action = std::move(action)});
}

void PanelGetNew::Init(int kind, Action<> action, int tipIndex, int index) {
    // Once set by any hero or pet in the queue it stays set, so the question about a rating waits
    // until the last reward is gone.
    isShowHaoPing |= kind == DisplayItem::Hero || kind == DisplayItem::Pet;
    add({.kind = kind, .index = index, .tipIndex = tipIndex, .action = std::move(action)});
}

void PanelGetNew::InitGetNewObj(const std::vector<itemGet>& itemGets) {
    add({.items = itemGets});
}

void PanelGetNew::add(Shown shown) {
    waiting.push_back(std::move(shown));
    // One entry means that nothing was showing before. With more, the front one is still on the
    // screen, and OnClickSure brings up the rest in turn.
    if (waiting.size() == 1) showFirst();
}

// Of what a model shows, in the player's language.
static std::string nameOf(int kind, int index) {
    if (index < 0) return "";
    const DataManager& data = *DataManager::Instance;
    ConfigData& config = ConfigData::Instance();
    constexpr int weaponsOfOne = 3;
    switch (kind) {
        case DisplayItem::Hero:
            return data.GetText(config.roleConfigData[index][data._savePlayers.at(size_t(index)).level].name);
        case DisplayItem::Pet:
            return data.GetText(config.petConfigData[index][data._savePets.at(size_t(index)).petLevel].name);
        case DisplayItem::Weapon: {
            const auto& weapon = data._savePlayers.at(size_t(data.curPlayerI)).saveWeapons.at(size_t(index));
            // Weapon 2 of hero 1 is entry 1 × 3 + 2 = 5.
            auto& stages = config.equipConfigData[data.curPlayerI * weaponsOfOne + index];
            return data.GetText(stages[weapon.weaponStageI][weapon.weaponLevel].name);
        }
        case DisplayItem::Holy:
            return data.GetText(
                config.hallowConfigData[index][data._saveHallows.at(size_t(index)).hallowLevel].name);
        default:
            return "";
    }
}

// As many as it has now.
static std::string starsOf(int kind, int index) {
    if (index < 0) return "";
    const DataManager& data = *DataManager::Instance;
    int owned = 0;
    if (kind == DisplayItem::Hero) owned = data._savePlayers.at(size_t(index)).stageI;
    if (kind == DisplayItem::Pet) owned = data._savePets.at(size_t(index)).petStageI;
    if (kind == DisplayItem::Weapon)
        owned = data._savePlayers.at(size_t(data.curPlayerI)).saveWeapons.at(size_t(index)).weaponStars;
    std::string stars;
    for (int i = 0; i < owned; ++i)
        stars += "★";
    return stars;
}

void PanelGetNew::showFirst() {
    constexpr float seconds = 4;  // that each thing shows
    // The timer of a reward that was pressed away early would otherwise still run out, and dismiss
    // the next one too soon.
    closing.stop();
    closing = Tool::SetCoroutine(
        *this, [this] { OnClickSure(); }, seconds, true);
    // Likewise, an unfinished reveal would switch on its caption over the next reward.
    revealing.stop();

    const Shown& shown = waiting.front();
    display->HideAll();
    for (auto& effect : objEffect)
        effect->setActive(false);
    auto cells = itemFa->children();  // the list itself loses each that is destroyed
    for (Object* cell : cells)
        cell->destroy();
    itemTF->setActive(shown.kind == 0);
    ground->setActive(shown.kind != 0);
    txt_Name->text = nameOf(shown.kind, shown.index);
    constexpr int isRaised = 0;
    if (shown.tipIndex == isRaised) txt_Name->text += " " + starsOf(shown.kind, shown.index);
    for (auto& caption : objUpTips)
        caption->setActive(false);
    if (shown.kind != 0) {
        display->Init(shown.kind, shown.index);
        revealing = start(reveal(shown.tipIndex));
    }
    arrangeItems(int(shown.items.size()));
    for (const itemGet& item : shown.items) {
        // Heroes come with their stars in place of a count.
        bool isHero = item.itemEnum >= ItemIdEnum::Ruskel && item.itemEnum <= ItemIdEnum::Rennox;
        if (auto cell = Template("UI/Item/Item").create<Item>(itemFa))
            cell->SetInit(item.itemEnum, isHero ? 1 : item.cnt);
    }
}

// The window is as large as its items need; what the screen has no room for scrolls.
void PanelGetNew::arrangeItems(int count) {
    constexpr int mostColumns = 6, mostRows = 3;
    constexpr float around = 40, between = 12;  // panel units
    Grid& grid = *itemFa->get<Grid>();
    grid.columns = std::clamp(count, 1, mostColumns);
    // Rounds up: 13 items need (13 + 5) / 6 = 3 rows. 20 would need 4 and are held at 3, and an
    // empty list still gets one.
    int rows = std::clamp((count + mostColumns - 1) / mostColumns, 1, mostRows);
    Area& window = Area::of(*itemTF);
    // There is one gap fewer than rows. With cells 100 high, 3 rows take 3 × 112 - 12 + 40 = 364.
    window.setSize({window.ownSize().x, float(rows) * (grid.cell.y + between) - between + around});
}

// The effect plays for one second of real time before the caption takes its place. The tipIndex
// must have an entry in both lists, as at() throws otherwise.
Routine PanelGetNew::reveal(int tipIndex) {
    Object& effect = *objEffect.at(tipIndex);
    effect.setActive(true);
    co_await realSeconds(1);
    effect.setActive(false);
    objUpTips.at(tipIndex)->setActive(true);
}

void PanelGetNew::OnBack() {
    SoundManager::self->playPress(SoundManager::self->exit);
    OnClickSure();
}

void PanelGetNew::OnClickSure() {
    Shown done;
    if (!waiting.empty()) {
        done = std::move(waiting.front());
        waiting.pop_front();
    }
    // Noted before the action runs, because the action may add a reward. If the queue was empty,
    // add has shown that reward already, and neither branch below may touch it. If others waited,
    // add only appends, and showFirst has to follow here.
    bool hasNext = !waiting.empty();
    // It may show something more. If it fails, what waits here still gets its turn.
    World::guarded(*this, "what follows", [&] { done.action(); });
    if (hasNext) {
        showFirst();
    } else if (waiting.empty()) {
        Close();
        if (isShowHaoPing) DataManager::Instance->CheckHaoPing();
    }
}
