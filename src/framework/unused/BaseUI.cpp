/*
 * Takes a panel through its states and moves its "bg" in. wake goes from Initial to Loading and
 * starts the movement; SetUIWhenOpening then passes the values, gives the canvases their orders
 * and, a frame later, loads the data and sets Ready. Only from then on does frame call OnUpdate.
 * Release ends with Closing and destroys the object.
 */
#include "framework/unused/BaseUI.h"

#include "engine/animation/Tween.h"

COMPONENT(BaseUI, Component)

// The highest order of a canvas in all such panels that are open.
static int mMaxSortingOrder = 0;

// Setting the same state again raises no event. The new state is stored first, so a listener that
// asks mObjectState already gets it.
void BaseUI::setObjectState(EnumObjectState state) {
    if (state == objectState) return;
    EnumObjectState before = std::exchange(objectState, state);
    StateChanged(*this, state, before);
}

void BaseUI::wake() {
    setObjectState(EnumObjectState::Initial);
    OnAwake();
    ShowUI();
}

void BaseUI::OnAwake() {
    setObjectState(EnumObjectState::Loading);
    OnPlayOpenUIAudio();
}

void BaseUI::frame() {
    if (objectState == EnumObjectState::Ready) OnUpdate(Time::gameStep());
}

void BaseUI::ShowUI() {
    constexpr float seconds = 0.2f;
    if (animationStyle == EnumUIShowAnimStyle::Normal) return;
    Ref<Object> bg = object().child("bg");
    if (animationStyle == EnumUIShowAnimStyle::CenterScaleBigNormal) {
        bg->setLocalScale(vec3(0));
        Tweens::scale(*bg, vec3(1), seconds);
        return;
    }
    vec3 place = bg->localPosition(), from = place;
    switch (animationStyle) {
        case EnumUIShowAnimStyle::TopToSlide:
            from.y = 540;
            break;
        case EnumUIShowAnimStyle::DownToSlide:
            from.y = -540;
            break;
        case EnumUIShowAnimStyle::LeftToSlide:
            from.x = -960;
            break;
        default:
            from.x = 960;
            break;
    }
    // From place (0, 0), TopToSlide starts at (0, 540): x is unchanged, so it moves along Y.
    // LeftToSlide starts at (-960, 0) and moves along X.
    bool isUpright = from.x == place.x;
    bg->setLocalPosition(from);
    Tweens::moveLocal(*bg, vec3(0), seconds, isUpright ? Y : X);
}

void BaseUI::SetUIWhenOpening(const std::vector<std::any>& uiParams) {
    SetUI(uiParams);
    SetUIDepth();
    start([this]() -> Routine {
        co_await nextFrame();
        // A panel released during the waited frame is Closing and must not become Ready. An
        // override of SetUI has to leave the state at Loading, or the panel stops here as well.
        if (objectState != EnumObjectState::Loading) co_return;
        OnLoadData();
        setObjectState(EnumObjectState::Ready);
    });
}

void BaseUI::SetUI(const std::vector<std::any>&) {
    setObjectState(EnumObjectState::Loading);
}

void BaseUI::SetUIDepth() {
    canvass = object().allBelow<Canvas>(true);
    // With 4 as the highest order so far, two canvases get 5 and 6.
    for (auto& canvas : canvass)
        canvas->sortingOrder = ++mMaxSortingOrder;
}

void BaseUI::Release() {
    mMaxSortingOrder -= int(canvass.size());
    canvass.clear();
    setObjectState(EnumObjectState::Closing);
    object().destroy();
    OnRelease();
}
