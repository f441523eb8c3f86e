/*
 * Edits a line of UTF-8 text while the field is selected. Selecting it begins the typing, frame
 * applies the strokes that came in, and show carries the result to label, placeholder and caret.
 * Leaving and disabling both end in finish. The caret counts letters while the string counts
 * bytes, so edits go through byteAt.
 */
#include "engine/ui/InputField.h"

#include "engine/core/Object.h"
#include "engine/core/Time.h"
#include "engine/draw/Screen.h"
#include "engine/input/Typing.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"

namespace engine {
COMPONENT(InputField, PointerTarget)

namespace {

constexpr float blinkTime = 0.5f;  // seconds that the caret shows, and that it doesn't

bool startsLetter(char byte) {
    // In UTF-8 the later bytes of a letter have the form 10xxxxxx; "é" has two bytes but counts
    // once.
    return (byte & 0xC0) != 0x80;
}
int countLetters(std::string_view text) {
    return int(std::count_if(text.begin(), text.end(), startsLetter));
}
// Where the letter begins, in bytes.
size_t byteAt(std::string_view text, int letter) {
    size_t byte = 0;
    // In "né!" letter 2 begins at byte 3. A letter past the end gives the text's size, which the
    // edits below rely on.
    for (; byte < text.size(); ++byte)
        if (startsLetter(text[byte]) && letter-- == 0) break;
    return byte;
}

}  // namespace

void InputField::setText(std::string value) {
    text = std::move(value);
    caretAt_ = countLetters(text);
    show();
}

void InputField::enable() {
    caretAt_ = countLetters(text);
    show();
}

void InputField::disable() {
    finish();
}

void InputField::selected(Pointer&) {
    if (!interactable || !Group::letsAnswer(object())) return;
    writing_ = true;
    changedAt_ = Time::real();
    const Area& area = Area::of(object());
    Typing::begin(Canvas::toScreen(object().toWorld(vec3(area.rect().min, 0)), object()),
                  area.size() * Screen::pixelsPerPanelUnit());
}

void InputField::deselected(Pointer&) {
    finish();
}

void InputField::finish() {
    // Leaving and disabling can follow one another; this keeps `finished` from being told twice.
    if (!writing_) return;
    // Must come before show, which would otherwise still draw the caret and the composing text.
    writing_ = false;
    Typing::end();
    show();
    finished(text);
}

void InputField::insert(std::string_view typed) {
    std::string letters(typed);
    // Drops line breaks, tabs and other control characters. Bytes of longer letters are negative
    // where char is signed, hence the first test.
    std::erase_if(letters, [](char byte) { return byte >= 0 && byte < ' '; });
    // Cuts between letters, never inside one: with a limit of 10 and 8 written, the first two of a
    // pasted text stay. A text already over the limit takes nothing more but isn't shortened.
    if (limit > 0) letters.resize(byteAt(letters, std::max(0, limit - countLetters(text))));
    text.insert(byteAt(text, caretAt_), letters);
    caretAt_ += countLetters(letters);
}

void InputField::frame() {
    if (!writing_) return;
    std::string before = text;
    for (const Typing::Stroke& stroke : Typing::strokes()) {
        changedAt_ = Time::real();
        size_t here = byteAt(text, caretAt_);
        switch (stroke.edit) {
            case Typing::Edit::Insert:
                insert(stroke.text);
                break;
            case Typing::Edit::Backspace:
                if (caretAt_ > 0) {
                    size_t from = byteAt(text, --caretAt_);
                    text.erase(from, here - from);
                }
                break;
            case Typing::Edit::Delete:
                // At the end of the text both places are its size, so nothing is erased.
                text.erase(here, byteAt(text, caretAt_ + 1) - here);
                break;
            case Typing::Edit::Left:
                caretAt_ = std::max(0, caretAt_ - 1);
                break;
            case Typing::Edit::Right:
                caretAt_ = std::min(countLetters(text), caretAt_ + 1);
                break;
            case Typing::Edit::Home:
                caretAt_ = 0;
                break;
            case Typing::Edit::End:
                caretAt_ = countLetters(text);
                break;
            case Typing::Edit::Enter:
                Pointers::deselect();
                break;
        }
    }
    show();
    // Told once per frame at most, and not if the strokes cancel each other out.
    if (text != before) changed(text);
}

void InputField::show() {
    // The text is public and may have become shorter since the caret was set.
    caretAt_ = std::min(caretAt_, countLetters(text));
    const std::string& composing = writing_ ? Typing::composing() : std::string();
    if (label) {
        label->text = text;
        // Letters still being composed go into the label alone, so neither the limit nor `changed`
        // takes note of them.
        label->text.insert(byteAt(text, caretAt_), composing);
    }
    if (placeholder) placeholder->object().setActive(text.empty() && composing.empty());
    if (!caret) return;
    // Counts from the last stroke: shown for 0.5 s, hidden for 0.5 s, and shown again after 1 s.
    bool blinks = std::fmod(Time::real() - changedAt_, 2 * blinkTime) >= blinkTime;
    caret->object().setActive(writing_ && !blinks);
    // Needs the label's new text from above, as the caret stands behind the composing letters.
    if (label) caret->setOffsetX(label->laidOut().letterAt(caretAt_ + countLetters(composing)).x);
}

}  // namespace engine
