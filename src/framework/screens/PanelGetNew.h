#pragma once
#include <deque>

#include "config/RewardRows.h"
#include "engine/services/SoundClip.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "framework/screens/DisplayItem.h"

// Celebrates what the player has just got: one model, or a grid of items. Whoever opens it says what to show
// with one of the Init operations; further things show after the first. Each closes by itself after some
// seconds.
class PanelGetNew : public Panel {
public:
    Ref<Object> itemTF;  // the grid, with its caption
    Ref<Object> itemFa;  // holds its cells
    Ref<DisplayItem> display;
    Ref<Object> ground;                             // behind a model: dark ones stand out on it
    std::vector<Ref<Object>> objEffect, objUpTips;  // effects and captions of a model, by tipIndex
    SoundClip bornAudioClip;
    Ref<Label> txt_Name;  // of the model
    FIELDS(txt_Name, itemTF, itemFa, display, ground, objEffect, objUpTips, bornAudioClip)

    // The current hero (kind 1) or pet (kind 2); others need an index to show. The action runs when the
    // player has seen it.
    void Init(int kind, Action<> action = {});
    // A hero, pet, weapon or holy item (kinds 1 to 4) by its index, with the effect and caption tipIndex: 0
    // it was raised, 1 it is new, 2 it is at its best, or a new weapon.
    void Init(int kind, Action<> action, int tipIndex, int index);
    void InitGetNewObj(const std::vector<itemGet>& itemGets);

    // Goes on to the next thing, or closes.
    void OnClickSure();
    void OnBack() override;
    CALLABLE(OnClickSure)

    // So short a time ago that a press was still meant for the next reward.
    static bool isJustClosed();

    void enable() override;
    void disable() override;

private:
    struct Shown {
        int kind = 0, index = 0;  // of a model; kind 0: items
        int tipIndex = 0;
        std::vector<itemGet> items{};
        Action<> action{};
    };
    void add(Shown shown);
    void showFirst();
    void arrangeItems(int count);
    Routine reveal(int tipIndex);

    std::deque<Shown> waiting;   // the first one is on the screen
    bool isShowHaoPing = false;  // afterwards the player may be asked to rate the game
    RoutineHandle closing, revealing;
};
