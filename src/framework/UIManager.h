#pragma once
#include <any>

#include "framework/EnumUIType.h"
#include "framework/Game.h"

namespace engine {
class Drawn;
class Template;
}  // namespace engine
class GamePanel;

// Opens and closes panels, and knows those that are open. A panel is found by its number as soon as it is
// opened, and stays open when the scene changes.
class UIManager {
public:
    // Opens a panel over the others. One that is open already stays as it is. A BaseUI takes the values.
    static void OpenUI(EnumUIType uiType, const std::vector<std::any>& uiParams = {});
    // The same, for those who go on with it: the panel's component, or none when there is no such panel. Who
    // can't include its class makes a PanelCall.
    template <class T>
    static Ref<T> OpenUI(EnumUIType uiType) {
        OpenUI(uiType);
        return GetUI<T>(uiType);
    }
    // Several at once, the first one on top. The page stays the same.
    static void OpenUI(const std::vector<EnumUIType>& uiTypes);
    static void OpenUICloseOthers(EnumUIType uiType);
    // Makes this panel from another template from now on; an unset one brings its own back. Older screens
    // share their number with the one that took their place.
    static void SetTemplate(EnumUIType uiType, const Template& other);
    // Whether the game has this panel. What leads to others is hidden.
    static bool HasUI(EnumUIType uiType);
    // Reads a panel's template, so that it opens faster later.
    static void PreloadUI(EnumUIType uiType);

    static void CloseUI(EnumUIType uiType);
    static void CloseUIAll();

    // The open panel, or none.
    static Ref<Object> GetUIObject(EnumUIType uiType);
    static bool isOpen(EnumUIType uiType) { return bool(GetUIObject(uiType)); }
    template <class T>
    static Ref<T> GetUI(EnumUIType uiType) {
        Ref<Object> panel = GetUIObject(uiType);
        return panel ? panel->getBelow<T>(true) : Ref<T>();
    }

    // Under what all panels stand: the object "Canvas" of the interface root "UI".
    static Ref<Object> mParent();
    // Draws these with the canvas that the panel is on.
    static void SetSortingOrder(const Object& panel, const std::vector<Ref<Drawn>>& renders);
    // Every text on the screen in the player's language, after it changed.
    static void ShowTexts();

    static Ref<GamePanel> panelGame;  // the panel of the running level, or none
    // The page that the player is on, and the one before. Logs name them.
    static std::string curPanelName, beforePanelName;

private:
    static void create(EnumUIType uiType, const std::vector<std::any>& uiParams = {});
    static std::map<EnumUIType, Ref<Object>> dicOpenUIs;
};
