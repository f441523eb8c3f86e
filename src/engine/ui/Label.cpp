/*
 * Finds the size at which a text fits its area, lays it out and draws it. Drawing and outside
 * users share laidOut, so a mark between letters matches the picture.
 */
#include "engine/ui/Label.h"

namespace engine {
COMPONENT(Label, Graphic)

TextStyle Label::style() const {
    return {fontSize, bold, outlined, wraps, lineHeight, align};
}

vec2 Label::textSize() const {
    return Text::measure(text, style(), wraps ? area().size().x : 1e9f);
}

const Text& Label::laidOut() {
    TextStyle style = this->style();
    vec2 room = area().size();
    if (!shrinks || fontSize <= smallest) {
        laidOut_.set(text, style, room);
        return laidOut_;
    }
    // The search measures the text once per step, so its result is kept until text, style or room
    // changes.
    if (text != fittedText_ || style != fittedStyle_ || room != fittedRoom_) {
        fittedText_ = text;
        fittedStyle_ = style;
        fittedRoom_ = room;
        for (fittedSize_ = fontSize; fittedSize_ > smallest; fittedSize_ -= 1) {
            style.size = fittedSize_;
            vec2 size = Text::measure(text, style, wraps ? room.x : 1e9f);
            // With letters of 20 and a line height of 1.3, this lets 6 units stand over.
            size.y -= (lineHeight - 1) * fittedSize_;  // the gap beside the outer lines may stand over
            if (size.x <= room.x + 0.5f && size.y <= room.y + 0.5f) break;
        }
        // From 18.5 the steps reach 10.5 and then 9.5, which is raised to a smallest of 10. That
        // size is used even if the text still doesn't fit.
        fittedSize_ = std::max(fittedSize_, smallest);
    }
    style.size = fittedSize_;
    laidOut_.set(text, style, room);
    return laidOut_;
}

void Label::draw(Canvas2D& canvas, const Rect& rect) {
    if (!text.empty()) canvas.text(laidOut(), rect.min, color);
}

}  // namespace engine
