#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// The hit points of a boss, in bars that empty one after the other. Under the present one shows the next;
// what a hit took drains slowly.
class MonsterBloodBar : public Component {
public:
    Ref<Image> imgButtom;           // the next bar
    Ref<Image> imgMiddle;           // what was just lost, or is about to heal
    Ref<Image> imgTop;              // the present bar
    Ref<Label> imgBloodNum;         // how many bars are left,
    int most = 999;                 // up to this number
    std::vector<Color> colors;      // of the bars, from the last one up, in turn
    float drainTm = 3, healTm = 3;  // seconds in which a whole bar drains, and fills
    bool keepsLoss = false;         // what several hits took drains together, not only the last one's
    FIELDS(imgButtom, imgMiddle, imgTop, imgBloodNum, most, colors, drainTm, healTm, keepsLoss)

    void Init(float monsterHp);
    // Below 0: it was healed.
    virtual void GetHurt(float hurt);
    void frame() override;

protected:
    void copy(const MonsterBloodBar& other);  // as that one stands

private:
    // Where so many hit points lie: in which bar, counted from the last one, and how full that is.
    struct Level {
        int bar = 1;
        float fill = 0;
    };
    Level levelOf(float hp) const;
    void DisplayBar(int bar);
    void showAtOnce();

    struct {
        float monsterHp = 0;                  // shown now
        float firstBarHp = 0, lastBarHp = 0;  // what the last bar holds, and the topmost
        int lastBarNum = 1;                   // bars at the start
    } bars;
    float middleGoal = 0, topGoal = 0;  // where the layers drain or fill to
};
