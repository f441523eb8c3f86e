#pragma once
#include "framework/Panel.h"
#include "framework/screens/TeachStep.h"
#include "menus/classic/PowerUpOffer.h"
#include "menus/front/ChapterGround.h"
#include "menus/front/ChapterStars.h"
#include "menus/front/Item.h"
#include "menus/front/LevelTile.h"

// The older last screen before a level: the five levels of a chapter, what the chosen one wants and gives,
// and a way to get stronger at once. It knows the normal mode alone.
class PanelChapterGoal : public Panel {
public:
    std::vector<Ref<LevelTile>> chapter;
    std::vector<const Sprite*> spChapter;  // pictures of levels, by chapter
    Ref<ChapterStars> box;
    std::vector<Ref<Label>> textTarget;  // the goals of the stars
    Ref<Label> textGoal;                 // what wins
    std::vector<Ref<Item>> items;
    Ref<Label> textItemTitle;
    Ref<PowerUpOffer> offer;
    Ref<Object> objRedWarning;  // the current hero can still gain levels
    Ref<Label> curPowerNum, recommendPowerNum;
    Ref<Object> levelMaxTf;   // warns that he is too weak,
    Ref<Object> btnlevelMax;  // and gives him the full level
    Ref<Object> middleDown;   // the sweep, where the publisher has it
    Ref<Object> gObjTips;     // why the level can't be swept
    TipInfo tipInfoNext;      // points to the start, until a level was won
    Ref<Label> txt_ChapterName;
    Ref<ChapterGround> ground;
    FIELDS(chapter, spChapter, box, textTarget, textGoal, items, textItemTitle, offer, objRedWarning,
           curPowerNum, recommendPowerNum, levelMaxTf, btnlevelMax, middleDown, gObjTips, tipInfoNext,
           txt_ChapterName, ground)

    void UpdateDisplay();
    void OnClickSetChapter(int level);  // 0 to 4
    void OnClickStart();
    void OnClickToStartGame();  // in spite of the warning
    void OnClickExitJudge() { levelMaxTf->setActive(false); }
    void OnClickLevelMax();
    void OnClickSweep();
    void OnClickBack();
    CALLABLE(UpdateDisplay, OnClickSetChapter, OnClickStart, OnClickToStartGame, OnClickExitJudge,
             OnClickLevelMax, OnClickSweep, OnClickBack)

    void enable() override;
    void firstFrame() override;
    void OnBack() override { OnClickBack(); }
    void ShowTexts() override { UpdateDisplay(); }

private:
    void chooseFirstLevel();
    void leadTeam();
    void warn();
    void StartGame();
};
