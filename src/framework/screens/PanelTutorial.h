#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "framework/screens/TeachStep.h"

// A lesson: one control lies above the dimmed screen, a hand points at it, and nothing else can be touched.
// DataManager::NewSetStartTeach opens it, and DataManager::SetEndTeach closes it: the control's own operation
// calls that. However it ends, the control goes back where it came from.
class PanelTutorial : public Panel {
public:
    enum class ExplainEnum { Top = 0, Middle = 1, Bottom = 2 };

    // What the player sees of a lesson.
    struct TeachStage {
        TeachEnum teachEnum{};
        std::string explainString;                    // key of the text
        ExplainEnum _explainEnum = ExplainEnum::Top;  // where it stands
        bool isPause = false;                         // the game waits
        bool isHideexplainTF = false;                 // the hand alone
        bool isNeedSetPos = false;     // the hand points at `pos`, else at the control's middle
        vec3 pos{0};                   // in the control's own space
        SoundClip audioClip;           // a voice
        bool isBgTransparent = false;  // the screen isn't dimmed
        FIELDS(teachEnum, explainString, _explainEnum, isPause, isHideexplainTF, isNeedSetPos, pos, audioClip,
               isBgTransparent)
    };

    Ref<Image> bgRTF;           // dims the screen, and keeps fingers off it
    Ref<Object> handParentRTF;  // the hand: its finger points at this object's place
    Ref<Object> explainTF;      // the text's box
    Ref<Label> explainText;
    Ref<Object> birdObj;           // who explains it
    std::vector<vec2> explainPos;  // of the box, by ExplainEnum
    std::vector<TeachStage> teachStages;
    FIELDS(bgRTF, handParentRTF, explainTF, explainText, birdObj, explainPos, teachStages)

    // Whether a lesson may begin now: never in the middle of what a hero does.
    static bool isPossible();

    static int GetSortingOrder(const Object& target);
    static void SetSortingOrder(const Object& target, int sortingOrder);

    // In place of an earlier one.
    void SetStartTeach(const TeachStep& step);
    // The same, without the one who explains, and without anything to do: any key or finger ends it, and else
    // its time.
    void ShowTip(const TeachStep& step, float seconds);

    void OnBack() override {}  // only the control ends it
    void wake() override;
    void enable() override;
    void frame() override;
    void disable() override;

private:
    void lift(Object& control);
    void SetShowCurTeach();
    void SetHideTeach();
    void endTip();

    int sortingOrder = 0;                       // of the canvas that it lies on
    const TeachStage* curTeachStage = nullptr;  // the one that shows, or none
    float tipTime = 0, tipAge = 0;  // seconds of real time that a tip lasts, and has shown; 0: it is none
    TeachStep taught;               // its control,
    struct {                        // and where that stood
        Ref<Object> parent;
        int index = 0;
        vec2 offset{0}, size{0};
    } home;
};
