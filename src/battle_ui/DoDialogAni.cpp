/*
 * Being enabled starts a routine that shows dialogStr step by step, so a new text switches the
 * object off and on.
 */
#include "battle_ui/DoDialogAni.h"

COMPONENT(DoDialogAni, Component)

void DoDialogAni::SetDialogStr(const std::string& str) {
    object().setActive(false);
    dialogStr = str;
    object().setActive(true);
}

void DoDialogAni::SetDialogOver() {
    // A routine that still writes sees this after its present wait and leaves without touching the
    // text.
    showDialogAni = false;
    dialogTX->text = dialogStr;
}

void DoDialogAni::enable() {
    dialogTX->text.clear();
    start(write());
}

// The end of the first `letters` letters. All bytes of a letter but its first begin with the bits 10.
static size_t endOf(const std::string& text, int letters) {
    size_t end = 0;
    // For two letters of "aéb" it passes one byte, then two, and returns 3: no letter is cut
    // apart.
    while (end < text.size() && ((text[end] & 0xC0) == 0x80 || letters-- > 0))
        ++end;
    return end;
}

Routine DoDialogAni::write() {
    co_await nextFrame();
    if (dialogEnum == DialogEnum::Dialog_All) {
        SetDialogOver();
        co_return;
    }
    showDialogAni = true;
    for (int letters = dialogIndex;; letters += dialogIndex) {
        co_await (ignoreTime && Time::paused() ? realSeconds(intervalTime) : gameSeconds(intervalTime));
        if (!showDialogAni) co_return;
        size_t end = endOf(dialogStr, letters);
        if (end == dialogStr.size()) break;
        dialogTX->text = dialogStr.substr(0, end);
    }
    SetDialogOver();
}
