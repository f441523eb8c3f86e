#pragma once
#include "engine/content/Template.h"
#include "framework/EnumUIType.h"
#include "framework/Game.h"

// The list of the scene Classic: screens to which the game has no way. Each is one line of `screens`. The
// list starts the game and lies over its first menus; while another screen is open it is gone.
class ClassicScreens : public Component {
public:
    // Several generations of a screen share a number. The scene knows the panel by its older template.
    struct Screen {
        EnumUIType panel = EnumUIType::None;
        Template look;
        FIELDS(panel, look)
    };
    std::vector<Screen> screens;
    Ref<Object> list;     // all that the player sees of it
    Ref<Object> buttons;  // holds the buttons, each named as its template
    Template button;
    Event<> opened;  // the list shows for the first time
    FIELDS(screens, list, buttons, button, opened)

    void firstFrame() override { start(startGame()); }
    void frame() override;
    void destroyed() override;

private:
    Routine startGame();
    void addButton(const Screen& screen);
    bool isStarted = false;
};
