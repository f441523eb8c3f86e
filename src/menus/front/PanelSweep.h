#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "menus/front/Item.h"

// What one run of a sweep gave.
class SweepRun : public Component {
public:
    Ref<Label> heading;
    std::vector<Ref<Item>> item;
    FIELDS(heading, item)
};

// Settles a level that the player has won with three stars without playing it, once or ten times. A page of
// PanelTanChu.
class PanelSweep : public Component {
public:
    Ref<Object> sweep, sweepSuccess;  // before a sweep, and what it gave
    Ref<Label> textCurrentEnergy;
    std::vector<Ref<SweepRun>> run;
    Ref<ScrollView> things;  // holds them
    FIELDS(sweep, sweepSuccess, textCurrentEnergy, run, things)

    // For the chosen level. False when it lacks stars; without stamina the way to some opens instead.
    static bool Open();

    void OnClickSweep(int times);
    void OnClickAgain() { OnClickSweep(sweepTime); }
    void OnClickGiveUp();
    CALLABLE(OnClickSweep, OnClickAgain, OnClickGiveUp)

    void enable() override { OnClickGiveUp(); }
    void frame() override;

private:
    void GetItem(SweepRun& run);
    int sweepTime = 1;    // runs of the last sweep
    int movedFrames = 0;  // for which the list has scrolled
};
