/*
 * Shows the number it is given, held to the level's highest combo, and hides it once no new one
 * has come for PlayerComoIntervalTm.
 */
#include "battle_ui/Combo.h"

#include "engine/animation/Tween.h"
#include "level/LevelManger.h"

COMPONENT(Combo, Component)

Ref<Combo> Combo::self;

void Combo::wake() {
    self = this;
}

void Combo::enable() {
    goNum->setActive(false);
}

void Combo::SetConboNum(int num) {
    leftTime = LevelManger::Instance->PlayerComoIntervalTm;
    num = std::clamp(num, 0, LevelManger::Instance->curPlayerMaxComboNum);
    if (num != oldNum) goNum->setActive(false);  // what moves on it begins anew
    goNum->setActive(num > 0);
    // From 119 to 120 the units (120, not 119) and the tens (12, not 11) pop; the hundreds stay 1
    // and rest.
    int divisor = 1;
    for (auto& digit : imgNum) {
        digit->object().setActive(num >= divisor);
        digit->text = std::to_string(num / divisor % 10);
        // A digit also pops when a higher one changes.
        if (num > oldNum && num >= divisor && num / divisor != oldNum / divisor) pop(*digit);
        divisor *= 10;
    }
    oldNum = num;
}

void Combo::pop(Label& digit) {
    constexpr float growTime = 0.07f, shrinkTime = 0.1f;
    constexpr float grown = 1.2f;  // as wide as the digits stand apart
    Object& shown = digit.object();
    // A pop that still runs would change the same scale.
    Tweens::stop(shown);
    Tweens::scale(shown, vec3(grown), growTime).onDone(Action<>(this, [&shown] {
        Tweens::scale(shown, vec3(1), shrinkTime);
    }));
}

void Combo::frame() {
    // oldNum stays, so the next number is still compared with the last one set.
    if (leftTime <= 0)
        goNum->setActive(false);
    else
        leftTime -= Time::gameStep();
}
