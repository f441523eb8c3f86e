/*
 * Starts the game from this scene and builds one button for each entry of `screens`. A coroutine
 * loads the scenes, registers the templates and raises `opened`; from then on a check in each
 * frame decides whether the list shows. A press registers its own template again before it opens
 * the panel, because entries may share a panel number and a later one may have replaced it.
 */
#include "menus/classic/ClassicScreens.h"

#include "engine/content/Scenes.h"
#include "engine/ui/Label.h"
#include "framework/EventTriggerListener.h"
#include "framework/start/GameManager.h"
#include "framework/UIManager.h"

COMPONENT(ClassicScreens, Component)

// The list lies over these.
static constexpr EnumUIType homes[] = {EnumUIType::PanelMain, EnumUIType::PanelSelectZandor,
                                       EnumUIType::PanelSevenLogin, EnumUIType::Top};

static bool isHomeOpen() {
    return std::ranges::any_of(homes, [](EnumUIType home) { return bool(UIManager::GetUIObject(home)); });
}

static bool isOtherOpen() {
    // Covers the panel numbers from 0 to PanelHaoPing; a panel numbered above that would not hide
    // the list.
    for (int i = 0; i <= int(EnumUIType::PanelHaoPing); ++i)
        if (auto panel = EnumUIType(i);
            UIManager::GetUIObject(panel) && std::ranges::find(homes, panel) == std::end(homes))
            return true;
    return false;
}

Routine ClassicScreens::startGame() {
    co_await Scenes::load("Launch");
    co_await until([] { return isHomeOpen() && !isOtherOpen(); });
    co_await Scenes::load("Data");
    for (const Screen& screen : screens) {
        UIManager::SetTemplate(screen.panel, screen.look);
        addButton(screen);
    }
    isStarted = true;
    opened();
}

void ClassicScreens::addButton(const Screen& screen) {
    Ref<Object> made = button.create(buttons);
    if (!made) return;
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the name stays whole;
    // "a/b/Shop" becomes "Shop".
    std::string name = screen.look.name().substr(screen.look.name().rfind('/') + 1);
    made->setName(name);
    made->getBelow<Label>()->text = name;
    EventTriggerListener::Get(*made).SetEventHandle(EnumTouchEventType::OnClick, [screen] {
        UIManager::SetTemplate(screen.panel, screen.look);
        UIManager::OpenUICloseOthers(screen.panel);
    });
}

void ClassicScreens::frame() {
    bool isInMenus =
        GameManager::gamestate == GameState::Logic || GameManager::gamestate == GameState::ChooseRole;
    list->setActive(isStarted && isInMenus && !isOtherOpen());
}

void ClassicScreens::destroyed() {
    for (const Screen& screen : screens)
        UIManager::SetTemplate(screen.panel, {});
}
