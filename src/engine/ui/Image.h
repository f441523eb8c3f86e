#pragma once
#include "engine/draw/Sprite.h"
#include "engine/ui/Graphic.h"

namespace engine {

// A sprite that fills its area, or a plain rectangle when it has none.
class Image : public Graphic {
public:
    const Sprite* sprite = nullptr;
    bool keepsShape = false;  // as large as the area allows without stretching
    // How much of it shows: bars that run empty, cooldowns that sweep round.
    Fill::Way fillWay = Fill::Way::Whole;
    float fillAmount = 1;      // 0 to 1
    bool fillFromEnd = false;  // from the right or the top; radial: counter-clockwise
    float fillStartAngle = 0;  // radial: degrees clockwise from the top
    FIELDS(sprite, keepsShape, fillWay, fillAmount, fillFromEnd, fillStartAngle)

    // The area takes the sprite's own size.
    void setNativeSize();
    void draw(Canvas2D& canvas, const Rect& rect) override;
};

}  // namespace engine
