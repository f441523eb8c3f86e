/*
 * Runs a toast as a routine: ShowWordTip sets text and size and starts show, which lowers the
 * toast by the rise, tweens it back up, waits, fades it and runs the action. MakeRoom may move the
 * goal meanwhile; both set it through riseTo.
 */
#include "framework/ShowWordTips.h"

COMPONENT(ShowWordTips, Component)

static constexpr float height = 46;  // panel units
static constexpr float riseSeconds = 1;

void ShowWordTips::ShowWordTip(const std::string& tip, float rise, float widest, Action<> action) {
    object().setActive(true);
    constexpr float around = 48;  // panel units
    wordTip->text = tip;
    Area::of(object()).setSize({std::min(wordTip->textSize().x + around, widest), height});
    start(show(rise, std::move(action)));
}

void ShowWordTips::MakeRoom() {
    constexpr float between = 4;
    const vec3 line{0, height + between, 0};
    // The next one starts where this one did. Where they hardly rise, this one is still there.
    first += line;
    // With first at y = 0 before the call, it is now 50: a toast still at 10 jumps to 50, one at
    // 70 stays there and rises on.
    vec3 place = object().localPosition();
    place.y = std::max(place.y, first.y);
    object().setLocalPosition(place);
    riseTo(end + line);
}

void ShowWordTips::riseTo(const vec3& place) {
    end = place;
    // Otherwise the former tween would go on pulling toward the old place.
    rising.stop();
    rising = Tweens::moveLocal(object(), end, riseSeconds).realTime();
}

Routine ShowWordTips::show(float rise, Action<> endAction) {
    constexpr float readSeconds = 0.25f, lastSeconds = 0.3f, fadeStep = 0.05f;

    vec3 place = object().localPosition();
    first = place - vec3(0, rise, 0);
    object().setLocalPosition(first);
    fade->alpha = 1;
    riseTo(place);
    co_await realSeconds(riseSeconds + readSeconds);
    // Steps are per frame, not per second: about 20 frames from 1 to 0.
    while (fade->alpha > 0) {
        fade->alpha = std::max(0.f, fade->alpha - fadeStep);
        co_await nextFrame();
    }
    co_await realSeconds(lastSeconds);
    endAction();
}
