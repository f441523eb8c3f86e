#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Rect.h"

namespace engine {

struct TextStyle {
    float size = 18;          // panel units
    bool bold = false;        // titles, numbers and buttons
    bool outlined = false;    // ink around the letters: for text that stands over the picture
    bool wraps = true;        // at the width it is given; between words, and between Chinese characters
    float lineHeight = 1.3f;  // times the size
    vec2 align{0, 1};         // 0 left or bottom, 0.5 centre, 1 right or top
    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// A text with its letters in their places. Works without any picture too.
// `<color=#RRGGBB>` … `</color>` colours a stretch of it; the tags take no room.
class Text {
public:
    // Lays out anew only when something changed. Without wrapping, the width only serves the alignment.
    void set(std::string_view text, const TextStyle& style, vec2 room);

    const std::string& text() const { return text_; }
    const TextStyle& style() const { return style_; }
    vec2 size() const { return size_; }  // what the letters take, panel units
    int lines() const { return int(lines_); }
    // Left end of the letter at this place (counted in letters, not bytes), from the room's lower left
    // corner. The place after the last letter is valid too: for the mark of an input field.
    vec2 letterAt(int index) const;

    struct Letter {
        char32_t code;
        vec2 at;      // on the base line, from the room's lower left corner
        Color tint;   // white, or that of the tag around it
        bool tinted;  // the tag's colour replaces the text's own
    };
    const std::vector<Letter>& letters() const { return letters_; }

    // The size a text would take.
    static vec2 measure(std::string_view text, const TextStyle& style, float width = 1e9f);

private:
    std::string text_;
    TextStyle style_;
    vec2 room_{-1};
    vec2 size_{0};
    size_t lines_ = 0;
    std::vector<Letter> letters_;
    vec2 end_{0};
};

}  // namespace engine
