/*
 * Covers the change of scenes with a bar that moves by frames and not by what has been loaded.
 * StartLoadScene fills the bar first and loads afterwards; loadGamePool loads while the bar is
 * moving and then opens the level goals. poolLoad holds the latter routine, so that a new load can
 * stop it.
 */
#include "menus/front/PanelLoading.h"

#include "engine/services/Device.h"
#include "framework/DebugUtil.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "framework/UIManager.h"

COMPONENT(PanelLoading, Component)

void PanelLoading::wake() {
    switch (Device::language()) {
        case Device::Language::Chinese:
        case Device::Language::ChineseSimplified:
            txt_loading->text = tipSimplified;
            break;
        case Device::Language::ChineseTraditional:
            txt_loading->text = tipTraditional;
            break;
        case Device::Language::English:
            txt_loading->text = tipEnglish;
            break;
        // Any other language keeps the text that the label already has.
        case Device::Language::Other:
            break;
    }
}

void PanelLoading::show(float progress) {
    // Clamped, so that the light stays between its two ends. The percentage is cut off, not
    // rounded: 0.999 shows as 99%.
    progress = std::clamp(progress, 0.f, 1.f);
    progressImg->fillAmount = progress;
    progressNum->text = fmt::format("{}%", int(progress * 100));
    Tool::SetLocalPositionX(
        *lightTf, std::lerp(particle_load->localPosition().x, particle_end->localPosition().x, progress));
}

Routine PanelLoading::StartLoadScene(std::string sceneStr) {
    // The routine runs on its caller. The scene is entered also when the panel was closed meanwhile.
    Ref<PanelLoading> panel = this;
    DebugUtil::LaunchStep("EnterLoading");

    constexpr float step = 0.02f, full = 0.98f;
    // One step a frame, so roughly 48 frames pass before the loading begins.
    for (float progress = step; progress < full; progress += step) {
        if (panel) panel->show(progress);
        co_await nextFrame();
    }
    if (panel) panel->show(0.999f);
    // Lets the nearly full bar be drawn before the load starts.
    co_await nextFrame();
    co_await endOfFrame();

    co_await Scenes::load(sceneStr);
    if (sceneStr == "Clear") GameManager::gamestate = GameState::ChooseRole;
}

Routine PanelLoading::LoadScene(std::string sceneStr) {
    // Otherwise the stopped routine would go on to close this panel and open the level goals in
    // the middle of the new load.
    poolLoad.stop();
    co_await start(StartLoadScene(std::move(sceneStr)));
}

void PanelLoading::openPanel() {
    object().setActive(true);
    show(0);
}

void PanelLoading::Leave() {
    // The last place among its siblings keeps the panel above the screen that has just opened.
    object().setIndexInParent(int(object().parent()->children().size()));
    start([]() -> Routine {
        constexpr int pictures = 2;
        for (int i = 0; i < pictures; ++i)
            co_await nextFrame();
        UIManager::CloseUI(EnumUIType::PanelLoading);
    });
}

void PanelLoading::SetLoadGamePool() {
    object().setActive(true);
    // A second press starts over instead of running two routines, which would both open the goals.
    poolLoad.stop();
    poolLoad = start(loadGamePool());
}

Routine PanelLoading::loadGamePool() {
    SceneLoad data;
    constexpr int loadAt = 13, waitAt = 95, full = 100;  // percent
    for (int percent = 1; percent <= full; ++percent) {
        show(float(percent) / full);
        // Begun at 13 percent and awaited at 95: if the scene is ready by then the bar runs on, if
        // not it stands at 95 until it is.
        if (percent == loadAt) data = Scenes::load("Data");
        if (percent == waitAt) co_await data;
        co_await nextFrame();
    }
    UIManager::CloseUI(EnumUIType::PanelLoading);
    UIManager::OpenUI(EnumUIType::PanelChapterGoal_New);
}
