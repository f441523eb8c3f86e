#include "battle_ui/GetHurt.h"

#include "combat/Player.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "framework/Pool.h"
#include "level/road/Road.h"

COMPONENT(GetHurt, CombatWidget)

// One blow at several enemies gives him back something for each, all at once: these numbers stand side by
// side, so far apart that none drifts into another. Where there is no room, the latest one counts. In panel
// units.
static float findRoom(const GetHurt& number, float x, float left, float right) {
    constexpr float apart = 110;
    const Ref<Pool> pool = number.object().getUpward<Pool>();
    if (!pool) return x;
    const std::vector<Ref<GetHurt>> all = pool->object().allBelow<GetHurt>();
    auto isInWay = [&](const Ref<GetHurt>& other, float place) {
        const float taken =
            (other->object().position().x - Canvas::centre.x) * Canvas::panelUnitsPerWorldUnit;
        constexpr float rounding = 0.1f;
        return other != &number && std::abs(place - taken) < apart - rounding;
    };
    for (float place : {x, x + apart, x - apart})
        if (place >= left && place <= right &&
            std::ranges::none_of(all, [&](const auto& other) { return isInWay(other, place); }))
            return place;
    for (const Ref<GetHurt>& other : all)
        if (isInWay(other, x)) other->object().setActive(false);
    return x;
}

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
    place.x = findRoom(*this, place.x, left - half.x, half.x - right);
    place.y = std::max(place.y - depth, lowest - half.y);
    object().setPosition(
        vec3(place / Canvas::panelUnitsPerWorldUnit, object().position().z - Canvas::centre.z) +
        Canvas::centre);
}

void GetHurt::SetImaNum(int num) {
    showNumber(num);
}
