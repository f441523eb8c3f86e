#pragma once
#include "engine/animation/Tween.h"
#include "engine/ui/ScrollView.h"
#include "framework/Panel.h"
#include "menus/front/ChapterGround.h"
#include "menus/front/ChapterPage.h"
#include "menus/front/ChapterStars.h"

// The second way into the levels: a page for each chapter, side by side, with its levels, its star box and
// the dungeons.
class PanelSelectChapter_New : public Panel {
public:
    // What the mode changes.
    struct ModeLook {
        const Sprite *top = nullptr, *badge = nullptr, *bottom = nullptr, *tile = nullptr, *exit = nullptr;
        FIELDS(top, badge, bottom, tile, exit)
    };
    ModeLook sprite_Normals, sprite_Hards;
    Ref<Image> img_Top, img_CurrentModel, img_bottom, img_exit;
    Ref<Label> txt_CurrentModel;
    Ref<Object> obj_easy, obj_Diff;  // mark the mode that is shown
    Ref<ChapterGround> ground;

    // --- the pages, one a chapter
    Ref<Object> mapTrans;  // the strip that holds them
    float mapsWidth = 0;   // its way from one page to the next
    std::vector<Ref<ChapterPage>> ListPages;
    Ref<Object> btn_Left, btn_right;
    Ref<ChapterStars> stars;
    Ref<Label> txt_explain;  // how many stars the box still wants

    // --- the chapters' names below; who drags them turns the pages
    Ref<ScrollView> bottomScro;
    std::vector<float> scroValues;  // its position for each page, 0 to 1
    std::vector<Ref<Label>> txt_chapters, txt_chaptersName;
    Color otherColor, currentColor;

    // --- the dungeons, and the index of the normal level that opens each
    Ref<Object> obj_Goldlock, obj_Reslock;
    int unlockGoldLevel = 0, unlockResLevel = 0;
    FIELDS(sprite_Normals, sprite_Hards, img_Top, img_CurrentModel, img_bottom, img_exit, txt_CurrentModel,
           obj_easy, obj_Diff, ground, mapTrans, mapsWidth, ListPages, btn_Left, btn_right, stars,
           txt_explain, bottomScro, scroValues, txt_chapters, txt_chaptersName, otherColor, currentColor,
           obj_Goldlock, obj_Reslock, unlockGoldLevel, unlockResLevel)

    void OnChangeScroll();
    void OnclickLeft();
    void OnclickRight();
    void OnclickEasy();
    void OnclickHard();
    void OnclickGoldLevel();
    void OnclickResLevel();
    void OnClickBack();
    void initBox();

    // --- a level of the shown page, 0 to 4
    void OnclickItem(int level);
    void RolePowerJudge(int level);  // begins it at once, unless the hero is too weak
    CALLABLE(OnChangeScroll, OnclickLeft, OnclickRight, OnclickEasy, OnclickHard, OnclickGoldLevel,
             OnclickResLevel, OnClickBack, initBox, OnclickItem, RolePowerJudge)

    void enable() override;
    void OnBack() override { OnClickBack(); }
    void ShowTexts() override { RefreshPage(); }

private:
    void RefreshPage();
    void showPage(int page);
    void showMode(int mode);
    void placePages(float page);
    const ModeLook& look() const;
    bool choose(int level);
    void StartGame();
    void openDungeon(EnumUIType panel, const char* button, int unlockLevel);

    int currentPage = 0;
    float shownPage = 0;  // where the strip is, in pages
    Tween sliding;
};
