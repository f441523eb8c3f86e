#pragma once
#include "engine/ui/Label.h"
#include "framework/Game.h"

// Writes a text letter by letter.
class DoDialogAni : public Component {
public:
    enum class DialogEnum { Dialog_All = 0, Dialog_Word = 1 };

    Ref<Label> dialogTX;
    DialogEnum dialogEnum = DialogEnum::Dialog_Word;  // Dialog_All: the whole text at once
    bool ignoreTime = false;                          // also in a pause
    float intervalTime = 0.03f;                       // seconds from step to step
    int dialogIndex = 1;                              // letters that a step adds
    std::string dialogStr;
    FIELDS(dialogTX, dialogEnum, ignoreTime, intervalTime, dialogIndex, dialogStr)

    // Begins anew with another text.
    void SetDialogStr(const std::string& str);
    void SetDialogOver();        // the whole text, now
    bool showDialogAni = false;  // it is still writing

    void enable() override;

private:
    Routine write();
};
