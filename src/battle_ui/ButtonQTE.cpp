/*
 * Counts one button down in real time, so that it runs on while game time stands. It ends in one
 * of two ways: a tap reports the button's id to the panel, or the time runs out and QTEFail is
 * called.
 */
#include "battle_ui/ButtonQTE.h"

#include "battle_ui/GamePanel.h"
#include "data/DataManager.h"
#include "engine/input/Input.h"

COMPONENT(ButtonQTE, Component)

void ButtonQTE::SetInit(const QTEButtonTime& time, bool waitsForEver) {
    id = time.id;
    continueTime = left = time.ContinueTime;
    this->waitsForEver = waitsForEver;
}

void ButtonQTE::frame() {
    if (isClick) {
        effectTime -= Time::realStep();
        if (effectTime <= 0) object().setActive(false);
        return;
    }
    if (waitsForEver || Input::away()) return;
    left -= Time::realStep();
    constexpr float widest = 1.9f;  // times its size at the end
    // The scale falls from 1.9 to 1: with half the time left it is 1.45.
    circle->setLocalScale(vec3(glm::mix(1.f, widest, std::max(left / continueTime, 0.f))));
    if (left <= 0) UIManager::panelGame->QTEFail();
}

void ButtonQTE::OnClickQTE() {
    if (std::exchange(isClick, true)) return;
    DataManager::Instance->SetEndTeach();  // first: a lesson gives it back to its place
    btnQTE->setActive(false);
    effectQte->setActive(true);
    UIManager::panelGame->HitQteButton(id);
}
