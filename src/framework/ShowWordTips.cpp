#include "framework/ShowWordTips.h"

#include "engine/animation/Tween.h"

COMPONENT(ShowWordTips, Component)

void ShowWordTips::ShowWordTip(const std::string& tip, Action<> action) {
    object().setActive(true);
    constexpr float most = 800, around = 48, height = 46;  // panel units
    wordTip->text = tip;
    Area::of(object()).setSize({std::min(wordTip->textSize().x + around, most), height});
    start(show(std::move(action)));
}

Routine ShowWordTips::show(Action<> endAction) {
    constexpr float startsBelow = 100, rise = 400;  // panel units
    constexpr float riseSeconds = 1, lastSeconds = 0.3f, fadeStep = 0.05f;

    vec3 place = object().localPosition() - vec3(0, startsBelow, 0);
    object().setLocalPosition(place);
    fade->alpha = 1;
    Tweens::moveLocal(object(), place + vec3(0, rise, 0), riseSeconds).realTime();
    co_await realSeconds(riseSeconds);
    while (fade->alpha > 0) {
        fade->alpha = std::max(0.f, fade->alpha - fadeStep);
        co_await nextFrame();
    }
    co_await realSeconds(lastSeconds);
    endAction();
}
