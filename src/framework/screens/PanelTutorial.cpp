/*
 * Gives a lesson by moving a control out of its own panel onto this one, and returns it
 * afterwards. SetStartTeach ends an earlier lesson, looks up the stage and has SetShowCurTeach
 * lift the control and place the hand, text and voice. SetHideTeach undoes this from what taught
 * and home remember; disable calls it as well, and curTeachStage tells it whether there is
 * anything to undo.
 */
#include "framework/screens/PanelTutorial.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/input/Fingers.h"
#include "engine/input/Keys.h"
#include "engine/ui/Canvas.h"
#include "framework/SoundManager.h"
#include "framework/TimeScale.h"

COMPONENT(PanelTutorial, Panel)

bool PanelTutorial::isPossible() {
    // Where there is no hero, nothing can be interrupted, so a lesson may begin.
    Ref<Player> hero = Player::Instance;
    return !hero || (hero->isCanBeInterrupt() && hero->stateType != PlayerStateType::Jump);
}

void PanelTutorial::wake() {
    if (Ref<Canvas> canvas = object().getUpward<Canvas>()) sortingOrder = canvas->sortingOrder;
}

int PanelTutorial::GetSortingOrder(const Object& target) {
    return DataManager::GetSortingOrder(target);
}

void PanelTutorial::SetSortingOrder(const Object& target, int sortingOrder) {
    DataManager::SetSortingOrder(target, sortingOrder);
}

void PanelTutorial::enable() {
    Panel::enable();
    handParentRTF->setActive(false);
}

// The panel that gave the lesson may hide or close meanwhile.
void PanelTutorial::frame() {
    if (curTeachStage && (!home.parent || !home.parent->activeInWorld())) return Close();
    endTip();
}

void PanelTutorial::disable() {
    SetHideTeach();
    Panel::disable();
}

void PanelTutorial::SetStartTeach(const TeachStep& step) {
    // Has to come before taught is overwritten: the earlier control finds its way back through
    // taught and home.
    SetHideTeach();
    auto stage = std::ranges::find(teachStages, step.teachEnum, &TeachStage::teachEnum);
    if (stage == teachStages.end() || !step.TeachTF) {
        Log::error("not found teachStage,teachEnum is {}", enumName(step.teachEnum));
        Close();
        return;
    }
    // Points into teachStages, so that list must not change while a lesson shows.
    curTeachStage = &*stage;
    taught = step;
    SetShowCurTeach();
}

void PanelTutorial::ShowTip(const TeachStep& step, float seconds) {
    SetStartTeach(step);
    birdObj->setActive(false);
    // Set after SetStartTeach, whose SetHideTeach resets the time to 0 and shows the bird again.
    tipTime = seconds;
    tipAge = 0;
}

void PanelTutorial::endTip() {
    constexpr float unread = 0.6f;  // seconds in which he still presses what he meant to do
    if (tipTime <= 0) return;
    tipAge += Time::realStep();
    const bool isPressed = Keys::anyPressed() || std::ranges::any_of(Fingers::all(), &Finger::pressed);
    if (tipAge >= tipTime || (tipAge >= unread && isPressed)) Close();
}

// It looks as before, whatever share of its parent it took.
void PanelTutorial::lift(Object& control) {
    Area& area = Area::of(control);
    // Taken before setParent, which changes the parent and the index, and can change the measures
    // too.
    home = {taught.OriginalParentTF ? taught.OriginalParentTF : control.parent(), control.indexInParent(),
            area.offset(), area.ownSize()};
    vec2 size = area.size();
    control.setParent(object());
    // Directly after the dimming image, so the control is drawn over it.
    control.setIndexInParent(bgRTF->object().indexInParent() + 1);
    // Makes up for the new parent's size. A control with an own size of 0 that filled a parent 300
    // wide would grow to 1000 under one of 1000; 0 + 300 - 1000 = -700 makes it 300 again.
    area.setSize(area.ownSize() + size - area.size());
}

void PanelTutorial::SetShowCurTeach() {
    const TeachStage& stage = *curTeachStage;
    Object& control = *taught.TeachTF;
    lift(control);
    if (taught.setSortingOrder) {
        taught.oriSortingOrder = GetSortingOrder(control);
        SetSortingOrder(control, sortingOrder + 1);
    }

    // The hand comes from the middle of the screen
    vec3 place = stage.isNeedSetPos ? control.toWorld(stage.pos) : Area::of(control).centre();
    bool isAbove = place.y > Canvas::centre.y;
    handParentRTF->setPosition({place.x, place.y, handParentRTF->position().z});
    // For a control in the upper half the hand is mirrored vertically about the point it shows.
    handParentRTF->setLocalScale({1, isAbove ? -1 : 1, 1});
    handParentRTF->setActive(true);

    explainTF->setActive(!stage.isHideexplainTF);
    explainText->text = DataManager::Instance->GetText(stage.explainString);
    Area::of(*explainTF).setOffset(explainPos.at(size_t(stage._explainEnum)));

    if (stage.isPause) TimeScale::SetPause(true);
    SoundManager::self->SetTeachAudioPlay(stage.audioClip);
    if (stage.isBgTransparent) bgRTF->color.a = 0;
}

void PanelTutorial::SetHideTeach() {
    tipTime = 0;
    if (!curTeachStage) return;
    // Clears the stage in the same step, so a second call, such as the one from disable, returns
    // early and doesn't lift a pause that something else has set since.
    if (std::exchange(curTeachStage, nullptr)->isPause) TimeScale::SetPause(false);
    birdObj->setActive(true);
    // Where its home is gone, it goes with this panel.
    if (!taught.TeachTF || !home.parent) return;
    Object& control = *taught.TeachTF;
    control.setParent(home.parent);
    if (taught.setSortingOrder) SetSortingOrder(control, taught.oriSortingOrder);
    control.setLocalScale(vec3(1));
    // Size and offset were measured under the old parent, so they fit only now that the control is
    // back below it.
    Area::of(control).setSize(home.size);
    Area::of(control).setOffset(home.offset);
    // With a parent named by the step, the remembered index may count among other siblings. The
    // place is worked out anew: right after OriginalTopTF, or first if there is none.
    if (taught.OriginalParentTF)
        home.index = taught.OriginalTopTF ? taught.OriginalTopTF->indexInParent() + 1 : 0;
    control.setIndexInParent(home.index);
}
