/*
 * Keeps a page on the current hero and lets the player leaf through all of them in a circle.
 * Browsing writes curPlayerI in the player data and redraws through the virtual RefreshPage.
 * enable remembers the hero from before, and disable puts him back when the menu lies over a
 * level. A video award event redraws the page too, between enable and disable.
 */
#include "menus/heroes/SkillMenu.h"

#include "config/ConfigData.h"
#include "data/LGameEventDispatcher.h"
#include "menus/heroes/LevelReturn.h"
#include "menus/Menus.h"

COMPONENT(SkillMenu, Panel)

void SkillMenu::enable() {
    Panel::enable();
    heroBefore = DataManager::Instance->curPlayerI;
    LGameEventDispatcher::addListener(VideoAwardEvent::EVENT_TAG, {this, &SkillMenu::videoWatched});
    RefreshPage();
}

void SkillMenu::disable() {
    Panel::disable();
    // Names the same object and method as in enable, so that this very listener goes.
    LGameEventDispatcher::removeListener(VideoAwardEvent::EVENT_TAG, {this, &SkillMenu::videoWatched});
    // A level, running or lost, keeps its hero: the others were only looked at.
    if (isOverLevel()) DataManager::Instance->curPlayerI = heroBefore;
}

void SkillMenu::RefreshPage() {
    DataManager& data = *DataManager::Instance;
    data.GetPower();  // the next step shows what it adds to this
    const int index = data.curPlayerI;
    const SavePlayer& hero = data._savePlayers.at(size_t(index));
    std::array model{index, hero.curSkinI, DisplayItem::weaponOf(index)};
    // The model is set up anew only when hero, skin or weapon differ. The -1 that shownModel
    // starts with makes the first pass differ.
    if (shownModel != model) {
        display->Init(DisplayItem::Hero, index);
        display->SetRoleIdle();  // blades on guard reach over the buttons
    }
    shownModel = model;
    txt_Name->text = data.GetText(ConfigData::Instance().roleConfigData[index][hero.level].name);
    txt_Level->text = data.GetText("LEVEL") + std::to_string(hero.level);
}

void SkillMenu::showHero(int hero) {
    DataManager::Instance->curPlayerI = hero;
    RefreshPage();
}

void SkillMenu::OnclickLeft() {
    const DataManager& data = *DataManager::Instance;
    int count = int(data._savePlayers.size());
    // count is added because % of a negative number isn't positive in C++: from hero 0 of 4, (0 +
    // 4 - 1) % 4 = 3.
    showHero((data.curPlayerI + count - 1) % count);
}

void SkillMenu::OnclickRight() {
    const DataManager& data = *DataManager::Instance;
    showHero((data.curPlayerI + 1) % int(data._savePlayers.size()));
}

void SkillMenu::OnClickBack() {
    playClick();
    Close();
    leave();
}

void SkillMenu::leave() {
    if (!returnToLevel()) UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}
