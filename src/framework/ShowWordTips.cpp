#include "framework/ShowWordTips.h"

COMPONENT(ShowWordTips, Component)

static constexpr float height = 46;  // panel units
static constexpr float riseSeconds = 1;

void ShowWordTips::ShowWordTip(const std::string& tip, Action<> action) {
    object().setActive(true);
    constexpr float most = 456, around = 48;  // panel units
    wordTip->text = tip;
    Area::of(object()).setSize({std::min(wordTip->textSize().x + around, most), height});
    start(show(std::move(action)));
}

void ShowWordTips::MakeRoom() {
    constexpr float between = 4;
    riseTo(end + vec3(0, height + between, 0));
}

void ShowWordTips::riseTo(const vec3& place) {
    end = place;
    rising.stop();
    rising = Tweens::moveLocal(object(), end, riseSeconds).realTime();
}

Routine ShowWordTips::show(Action<> endAction) {
    constexpr float startsBelow = 100, rise = 400;  // panel units
    constexpr float readSeconds = 0.25f, lastSeconds = 0.3f, fadeStep = 0.05f;

    vec3 place = object().localPosition() - vec3(0, startsBelow, 0);
    object().setLocalPosition(place);
    fade->alpha = 1;
    riseTo(place + vec3(0, rise, 0));
    co_await realSeconds(riseSeconds + readSeconds);
    while (fade->alpha > 0) {
        fade->alpha = std::max(0.f, fade->alpha - fadeStep);
        co_await nextFrame();
    }
    co_await realSeconds(lastSeconds);
    endAction();
}
