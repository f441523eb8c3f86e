#pragma once
#include "config/RewardRows.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"

// One day of the week of login rewards.
class SevenLoginDay : public Component {
public:
    Ref<Label> textDayNum;      // "Day 3"
    Ref<Image> imgItem;         // the reward
    Ref<Label> textItemNum;     // and its count
    Ref<Object> imgYellow;      // it waits to be taken:
    Ref<Object> goEffectLight;  // it glows
    Ref<Animator> aniBox;       // moves the reward while one waits
    Ref<Object> imgTick;        // it was
    Ref<Object> goGleame;       // gleams when it is
    FIELDS(textDayNum, imgItem, textItemNum, imgYellow, goEffectLight, aniBox, imgTick, goGleame)

    void Show(int day, const itemGet& reward, bool isTaken, bool isDue);
    void SetMoving(bool isMoving);
};

// Gives a reward on each of seven days of play, one after the other, and leads on to the main menu.
class PanelSevenLogin : public Panel {
public:
    std::vector<itemGet> rewardDatas;  // one a day
    std::vector<Ref<SevenLoginDay>> day;
    Ref<Object> btnReceive, btnReceived;  // the button while a reward waits, and when none does
    Ref<Object> sevenDayLight;            // shines when the last one is taken
    FIELDS(rewardDatas, day, btnReceive, btnReceived, sevenDayLight)

    // Takes the reward that is due. When there is none, it leads on.
    void BtnReceive();
    CALLABLE(BtnReceive)

    void enable() override;
    void OnBack() override;
    void ShowTexts() override { UpdateDisplay(); }

private:
    void UpdateDisplay();
    void leave();
};
