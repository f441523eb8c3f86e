#include "battle_ui/GetHurt.h"

#include "combat/Player.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "level/road/Road.h"

COMPONENT(GetHurt, CombatWidget)

void GetHurt::enable() {
    hideLater(true);
    if (!Player::Instance) return;
    if (myAnimator) myAnimator->play(Player::Instance->isLookRight ? "LeftDown" : "RightDown");
    vec3 below = Player::Instance->object().position();
    below.y = std::min(below.y, Road::heightAt(below.z));
    if (!placeOver(below)) return;

    // Below the road's edge, and between the controls
    constexpr float depth = 44, lowest = 40, left = 264,
                    right = 404;  // panel units; the others from the edges
    const vec2 half = Screen::panelSize() / 2.f;
    vec2 place = vec2(object().position() - Canvas::centre) * Canvas::panelUnitsPerWorldUnit;
    place.x = std::clamp(place.x, left - half.x, half.x - right);
    place.y = std::max(place.y - depth, lowest - half.y);
    object().setPosition(
        vec3(place / Canvas::panelUnitsPerWorldUnit, object().position().z - Canvas::centre.z) +
        Canvas::centre);
}

void GetHurt::SetImaNum(int num) {
    showNumber(num);
}
