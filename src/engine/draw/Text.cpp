/*
 * Turns a string with colour tags into letters that each have a place and a tint. Text::set works
 * in three passes: it strips the tags, splits the letters into lines, then places the lines in the
 * room with y pointing up. Each pass relies on the one before, and the result is kept until text,
 * style or room changes. Measuring runs the same layout on a temporary Text, so both agree on
 * where lines break.
 */
#include "engine/draw/Text.h"

#include "engine/core/Fields.h"
#include "engine/draw/Font.h"

namespace engine {

namespace {

// Chinese, Japanese and full-width characters: a line may break on either side of them.
bool isIdeograph(char32_t code) {
    // Unicode's CJK radicals begin at 2E80, and whatever lies above counts too, emoji included.
    // FFFC, the object replacement character, is the exception.
    return code >= 0x2E80 && code != 0xFFFC;
}
// Closing marks never start a line.
bool staysWithPrevious(char32_t code) {
    return std::u32string_view(U",.!?:;)]}%’”、。，．！？：；）】》」』…").find(code) !=
           std::u32string_view::npos;
}

struct Line {
    // The end is exclusive. A line break belongs to the line it ends.
    size_t from, to;  // letters
    float width;
};

}  // namespace

void Text::set(std::string_view text, const TextStyle& style, vec2 room) {
    // The line count is 0 only before the first layout, so even an empty text is laid out once.
    if (text == text_ && style == style_ && room == room_ && lines_) return;
    text_ = text;
    style_ = style;
    room_ = room;
    letters_.clear();

    // The tags out, the colours into the letters.
    constexpr std::string_view open = "<color=", close = "</color>";
    // A stack, so that a closing tag inside nested ones returns to the outer colour.
    std::vector<Color> colors;
    for (size_t i = 0; i < text.size();) {
        if (text.substr(i).starts_with(open)) {
            size_t end = text.find('>', i);
            if (end != text.npos) {
                std::string_view name = text.substr(i + open.size(), end - i - open.size());
                if (name.size() > 2 && name.front() == '"') name = name.substr(1, name.size() - 2);
                try {
                    colors.push_back(readColor(name));
                    i = end + 1;
                    continue;
                } catch (const FieldError&) {
                    // no colour: it stays in the text for all to see
                }
            }
        }
        // A closing tag without an open colour stays in the text as letters.
        if (!colors.empty() && text.substr(i).starts_with(close)) {
            colors.pop_back();
            i += close.size();
            continue;
        }
        // Searching from i + 1 takes a '<' that begins no valid tag as plain text and makes sure
        // the loop advances.
        size_t end = std::min(text.find('<', i + 1), text.size());
        for (char32_t code : engine::letters(text.substr(i, end - i)))
            if (code != U'\r')
                letters_.push_back(
                    {code, vec2(0), colors.empty() ? Color() : colors.back(), !colors.empty()});
        i = end;
    }

    // Into lines.
    std::vector<Line> lines;
    size_t lineStart = 0, breakAt = 0;  // breakAt: the last place in this line where it may break
    // The width of the spaces at the end of x so far; it is taken off so that trailing spaces
    // don't shift aligned lines.
    float x = 0, widthAtBreak = 0, blank = 0;
    auto endLine = [&](size_t to, float width) {
        lines.push_back({lineStart, to, width});
        lineStart = breakAt = to;
        x = blank = 0;
    };
    for (size_t i = 0; i < letters_.size(); ++i) {
        char32_t code = letters_[i].code;
        if (code == U'\n') {
            endLine(i + 1, x - blank);
            continue;
        }
        float advance = Font::advance(code, style.bold) * style.size;
        bool mayBreak =
            i > lineStart && !staysWithPrevious(code) && code != U' ' &&
            (isIdeograph(code) || isIdeograph(letters_[i - 1].code) || letters_[i - 1].code == U' ');
        if (mayBreak) {
            breakAt = i;
            widthAtBreak = x - blank;
        }
        constexpr float rounding = 0.01f;
        // Spaces may hang over the edge, and a line keeps at least one letter however narrow the
        // room. The tolerance keeps text from wrapping at its own measured width.
        if (style.wraps && code != U' ' && x + advance > room.x + rounding && i > lineStart) {
            // With letters 10 wide and a room of 80, "hello world" overflows at the "r": the line
            // ends before the "w" with width 50, and the loop resumes at the "w".
            if (breakAt > lineStart) {
                size_t next = breakAt;
                endLine(next, widthAtBreak);
                i = next - 1;  // what came after the break starts the new line
                continue;
            }
            // A word with no place to break is split before this letter, which then opens the new
            // line.
            endLine(i, x - blank);
        }
        x += advance;
        blank = code == U' ' ? blank + advance : 0;
    }
    // Runs for empty text too, so there is at least one line.
    endLine(letters_.size(), x - blank);

    // Into their places.
    float step = style.size * style.lineHeight;
    // The upper edge of the block: two lines of 20 in a room 100 high start at 100, 70 or 40 for
    // alignments 1, 0.5 and 0.
    float top = room.y * style.align.y + step * float(lines.size()) * (1 - style.align.y);
    size_ = {0, step * float(lines.size())};
    lines_ = lines.size();
    for (size_t n = 0; n < lines.size(); ++n) {
        const Line& line = lines[n];
        vec2 at{(room.x - line.width) * style.align.x,
                top - (float(n) + 0.5f) * step - Font::baseline * style.size};
        for (size_t i = line.from; i < line.to; ++i) {
            letters_[i].at = at;
            if (letters_[i].code != U'\n') at.x += Font::advance(letters_[i].code, style.bold) * style.size;
        }
        // After the last line this is the place behind the last letter, which letterAt gives for
        // an index out of range.
        end_ = at;
        size_.x = std::max(size_.x, line.width);
    }
}

vec2 Text::letterAt(int index) const {
    return index >= 0 && index < int(letters_.size()) ? letters_[size_t(index)].at : end_;
}

vec2 Text::measure(std::string_view text, const TextStyle& style, float width) {
    Text one;
    TextStyle fromLeft = style;
    fromLeft.align = {0, 1};
    one.set(text, fromLeft, {width, 0});
    return one.size();
}

}  // namespace engine
