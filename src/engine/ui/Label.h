#pragma once
#include "engine/draw/Text.h"
#include "engine/ui/Graphic.h"

namespace engine {

// A text in its area. `<color=#RRGGBB>` … `</color>` colours a stretch of it.
class Label : public Graphic {
public:
    std::string text;
    float fontSize = 18;    // panel units
    bool bold = false;      // titles, numbers and buttons
    bool outlined = false;  // ink around the letters: for text that stands over the picture
    bool wraps = true;
    bool shrinks = true;  // a text that is too long for its area gets smaller, down to `smallest`
    float smallest = 10;
    vec2 align{0.5f, 0.5f};   // 0 left or bottom, 0.5 centre, 1 right or top
    float lineHeight = 1.3f;  // times the size of the letters
    FIELDS(text, fontSize, bold, outlined, wraps, shrinks, smallest, align, lineHeight)

    Label() { touchable = false; }
    // What the text takes at its full size, wrapped at the area's width.
    vec2 textSize() const;
    // The letters as they are drawn, for a mark between them.
    const Text& laidOut();
    void draw(Canvas2D& canvas, const Rect& rect) override;

private:
    TextStyle style() const;
    Text laidOut_;
    // For what the size of the letters was found.
    std::string fittedText_;
    TextStyle fittedStyle_;
    vec2 fittedRoom_{-1};
    float fittedSize_ = 0;
};

}  // namespace engine
