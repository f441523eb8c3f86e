#pragma once
#include "engine/core/Action.h"
#include "engine/ui/Area.h"
#include "engine/ui/PointerTarget.h"

namespace engine {

class Label;

// One line of text that the player writes.
class InputField : public PointerTarget {
public:
    std::string text;
    int limit = 0;  // letters; 0: none
    bool interactable = true;
    Ref<Label> label;        // shows the text
    Ref<Label> placeholder;  // shows while there is none
    Ref<Area> caret;         // a child of the label; stands where the next letter goes
    Event<std::string> changed;
    Event<std::string> finished;  // when the player leaves it or presses Enter
    FIELDS(text, limit, interactable, label, changed, finished)
    OPTIONAL_FIELDS(placeholder, caret)

    // As if the player had written it, but without telling `changed`.
    void setText(std::string text);
    bool writing() const { return writing_; }

    void enable() override;
    void frame() override;
    void disable() override;
    void selected(Pointer& pointer) override;
    void deselected(Pointer& pointer) override;

private:
    void insert(std::string_view typed);
    void show();
    void finish();

    int caretAt_ = 0;  // letters before it
    bool writing_ = false;
    double changedAt_ = 0;  // real time; the caret shows right after
};

}  // namespace engine
