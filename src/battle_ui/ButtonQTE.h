#pragma once
#include "battle_ui/GamePanelRecords.h"

// A button of a boss's QTE. A ring closes round it: by then it must have been tapped.
class ButtonQTE : public Component {
public:
    Ref<Object> btnQTE;       // what is tapped,
    Ref<Object> circle;       // the ring round it,
    Ref<Object> effectQte;    // and what a tap leaves,
    float effectTime = 0.3f;  // for so many seconds of real time
    FIELDS(btnQTE, circle, effectQte, effectTime)

    // One that waits for ever belongs to a lesson.
    void SetInit(const QTEButtonTime& time, bool waitsForEver);
    void OnClickQTE();
    CALLABLE(OnClickQTE)

    void frame() override;

private:
    int id = 0;
    float continueTime = 1, left = 1;  // seconds of real time that it can be tapped, and those left
    bool waitsForEver = false;
    bool isClick = false;
};
