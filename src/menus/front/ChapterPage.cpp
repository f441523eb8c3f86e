/*
 * Draws the levels of a chapter as tiles with the road between them, and fades the page with its
 * distance from the middle. RefreshPage works out the index of each level and asks isOpen whether
 * it can be entered.
 */
#include "menus/front/ChapterPage.h"

#include "data/StageProgress.h"
#include "level/LevelInfor.h"

COMPONENT(ChapterPage, Component)

bool ChapterPage::isOpen(int level) {
    bool isHard = DataManager::Instance->selectChapterMode != NormalMode;
    // Levels count on through all chapters: with five to a chapter, level 7 lies in chapter 1,
    // counted from 0.
    return StageProgress::selected().isOpen(level) &&
           (!isHard || StageProgress(NormalMode).isChapterDone(level / StageProgress::levelsPerChapter));
}

void ChapterPage::RefreshPage(const Sprite* tile) {
    const DataManager& data = *DataManager::Instance;
    bool isHard = data.selectChapterMode != NormalMode;
    for (size_t i = 0; i < listChapter.size(); ++i) {
        int level = pageNum * StageProgress::levelsPerChapter + int(i);
        // Marked is what the player chose, in hard mode what comes next.
        bool isMarked = isHard ? StageProgress::selected().isNext(level) : data.selectChapterI == level;
        listChapter[i]->img_bg->sprite = tile;
        listChapter[i]->txt_Level->text = fmt::format("{}_{}", pageNum + 1, i + 1);
        listChapter[i]->Show(level, isOpen(level), isMarked);
        bool isPassed = StageProgress::selected().isPassed(level);
        // The road may have fewer pieces than there are tiles.
        if (i < road.size()) road[i]->color = isPassed ? passedColor : roadColor;
    }
}

void ChapterPage::FadeAt(float distance) {
    fading->alpha = std::max(1 - std::abs(distance), 0.f);
    // Half a page away alpha is 0.5; from a full page on it is 0 and the page is switched off.
    object().setActive(fading->alpha > 0);
}
