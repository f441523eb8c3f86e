/*
 * Draws a sprite or a plain rectangle, filled in part if wished; the amount is limited while
 * drawing, so the field may hold more or less.
 */
#include "engine/ui/Image.h"

namespace engine {
COMPONENT(Graphic, Component)
COMPONENT(Image, Graphic)

void Image::setNativeSize() {
    if (sprite) Area::of(object()).setSize(sprite->size());
}

void Image::draw(Canvas2D& canvas, const Rect& rect) {
    Fill fill{fillWay, std::clamp(fillAmount, 0.f, 1.f), fillFromEnd, fillStartAngle};
    if (!sprite) return canvas.rect(rect, color, fill);
    if (!keepsShape) return canvas.sprite(*sprite, rect, color, fill);
    // The smaller ratio decides: a 50 by 50 sprite in 200 by 100 grows by 2, not 4, and stands
    // centred at 100 by 100.
    vec2 room = rect.size() / sprite->size();
    canvas.sprite(*sprite, Rect::around(rect.centre(), sprite->size() * std::min(room.x, room.y)), color,
                  fill);
}

}  // namespace engine
