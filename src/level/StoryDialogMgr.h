#pragma once
#include <set>

#include "engine/content/Template.h"
#include "framework/Game.h"

// When a dialog plays in its level.
enum class DialogPath { Path_ChapterStart = 0, Path_ChapterEnd = 1, Path_ChapterMiddle = 2 };

enum class DialogRole {
    Ruskel = 0,
    Corvand = 1,
    Drumwell = 2,
    Tolvane = 3,
    Rennox = 4,
    Reraz = 5,
    Didad = 6,
    Dark = 7,
    Pet = 8
};

struct DialogDetails {
    bool isLeft = true;  // where the speaker stands
    DialogRole roleType{};
    std::string dialogTx;  // key of the text
    float delaytime = 5;   // seconds of real time until the next line comes by itself
    Template scene;        // seen behind it and all that follow, with a camera of its own; none: as before
    FIELDS(isLeft, roleType, dialogTx, delaytime, scene)
};

struct StroyDialog {
    int chapterI = 0;      // index of the level
    int chapterMode = -1;  // the ChapterMode in which it plays; -1: the normal and the hard one
    DialogPath dialogPath{};
    std::vector<DialogDetails> dialogList;
    bool beShow = false;  // it was played in this run of the program
    FIELDS(chapterI, chapterMode, dialogPath, dialogList)
};

// All story dialogs. It stays between levels, so that each plays once a run.
class StoryDialogMgr : public Component {
public:
    static Ref<StoryDialogMgr> self;

    std::vector<StroyDialog> storyDialog;  // the first one is that of ChangePlayer
    FIELDS(storyDialog)

    std::set<std::string> openings;  // names of those that began in this run: they aren't shown again

    static bool isDue(DialogPath path);  // in the chosen level
    // Plays the dialog that is due now, while the game waits. False when there is none.
    static bool play(DialogPath path);
    // That dialog, or none.
    StroyDialog* beShowDialog(int chapterI, DialogPath dialogPath);
    void SetInit();  // all of them may play again

    // --- dialogs that will never play again, also in later runs: 1 for each of them
    std::vector<int> beShowDialogFlag;
    void SetShowDialogFlag(int chapterI);  // those of the next level that were played
    void SaveDialogFlag() const;
    void GetDialogFlag();

    void wake() override;
};
