#pragma once
#include "battle_ui/DoDialogAni.h"
#include "level/StoryDialogMgr.h"

// Plays a story dialog over the level, while the game waits: who speaks, and what he says. It stands behind
// the interface, on the backdrop of Canvas3DManager; PanelJuqing has its buttons. StoryDialogMgr::play begins
// one.
class PanelDialog : public Component {
public:
    static Ref<PanelDialog> self;

    Ref<DoDialogAni> textDialog;
    Ref<Object> gObjPanel;                             // the box with the text
    Ref<Object> shade;                                 // dims the level behind it
    Ref<Object> left, right;                           // the speakers of each side,
    std::vector<Ref<Object>> playerLeft, playerRight;  // by DialogRole
    FIELDS(textDialog, gObjPanel, shade, left, right, playerLeft, playerRight)

    void Init(int chapterI, DialogPath dialogPath);
    void NextWord();   // the next line
    void DialogEnd();  // at once. Also when the last line is over
    void breakOff();   // the same, but nothing follows: the player leaves the level

    void wake() override { self = this; }

private:
    Routine speak();
    void show(const DialogDetails& line);
    void endScene();

    StroyDialog* stroyDialog = nullptr;  // the one that plays, or none
    Ref<Object> scene;                   // that of the last line which had one, or none
    bool isGoingNext = false;            // the player has read this line
};
