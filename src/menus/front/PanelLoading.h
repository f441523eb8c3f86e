#pragma once
#include "engine/content/Scenes.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// Covers the screen with a bar while another scene is loaded. Whoever opens it runs StartLoadScene, waits for
// it and closes the panel.
class PanelLoading : public Component {
public:
    Ref<Image> progressImg;  // the bar
    Ref<Label> progressNum;  // "42%"
    Ref<Object> lightTf;     // a light that travels along the bar, from
    Ref<Object> particle_load, particle_end;
    Ref<Label> txt_loading;  // a tip, in the language of the player's system
    // The game's own texts are not read yet when this panel first shows.
    std::string tipSimplified, tipTraditional, tipEnglish;
    FIELDS(progressImg, progressNum, lightTf, particle_load, particle_end, txt_loading, tipSimplified,
           tipTraditional, tipEnglish)

    // Fills the bar and then enters the scene. After "Clear" the game is in its menus.
    Routine StartLoadScene(std::string sceneStr);

    // The same on the panel itself, in place of what SetLoadGamePool began.
    Routine LoadScene(std::string sceneStr);

    // Closes it once the screen that has just opened was drawn below: the first picture of a screen takes
    // longest.
    void Leave();

    // For buttons of panel templates: loads the scene "Data" behind the bar and opens the level goals.
    void SetLoadGamePool();
    void openPanel();  // with an empty bar
    CALLABLE(SetLoadGamePool, openPanel)

    void wake() override;
    void enable() override { show(0); }

private:
    Routine loadGamePool();
    RoutineHandle poolLoad;
    void show(float progress);  // 0 to 1
};
