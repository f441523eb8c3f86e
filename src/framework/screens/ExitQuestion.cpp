/*
 * Puts up the question whether to leave, one at a time, and makes the back key mean staying for as
 * long as it is enabled.
 */
#include "framework/screens/ExitQuestion.h"

#include "engine/App.h"
#include "engine/content/Template.h"
#include "framework/SoundManager.h"
#include "framework/UIManager.h"

COMPONENT(ExitQuestion, Component)

void ExitQuestion::Ask() {
    static Ref<ExitQuestion> open;
    if (!open) open = Template("UI/ExitQuestion").create<ExitQuestion>(UIManager::mParent());
}

void ExitQuestion::enable() {
    backKey.push(*this, [this] {
        SoundManager::self->playPress(SoundManager::self->exit);
        Stay();
    });
}

void ExitQuestion::Exit() {
    App::quit();
}
