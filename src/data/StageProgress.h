#pragma once
#include <array>

#include "data/DataManager.h"

// How far the player has come in one mode, and what that opens: the rules of all screens that speak of
// levels. Levels count through all chapters from 0, five to a chapter; chapters count from 0 too.
class StageProgress {
public:
    static constexpr int levelsPerChapter = 5, chapters = DataManager::ChapterMaxNum / levelsPerChapter;
    // A level as players know it: 3-2, or in a text that asks for {0}, its chapter, and {1}, its place there.
    static std::string levelName(int level, std::string_view pattern = "{0}-{1}");
    static constexpr int fullStars = 3 * levelsPerChapter;  // of a chapter: they open its box

    // Of a DataManager::selectChapterMode; every mode but the normal one counts as the hard one.
    explicit StageProgress(int mode);
    // Of the mode that the player has chosen.
    static StageProgress selected() { return StageProgress(DataManager::Instance->selectChapterMode); }
    // The player comes from the last level of a mode. Nothing may lie over the end of the story.
    static bool isStoryOver() {
        const DataManager& data = *DataManager::Instance;
        return data.hadPassChapter && data.selectChapterMode <= 1 &&
               data.selectChapterI == DataManager::ChapterMaxNum - 1;
    }
    // Hard mode opens with the second level of the normal one.
    static bool isHardOpen() { return StageProgress(0).isPassed(1); }

    bool isPassed(int level) const { return passed >= level; }
    bool isOpen(int level) const { return level <= passed + 1; }
    bool isNext(int level) const { return level == passed + 1; }
    // The level to play next; once all are won, the last one.
    int nextLevel() const { return std::min(passed + 1, DataManager::ChapterMaxNum - 1); }
    bool isChapterOpen(int chapter) const { return isOpen(chapter * levelsPerChapter); }
    bool isChapterDone(int chapter) const { return chapter < chaptersDone(); }
    int chaptersDone() const { return (passed + 1) / levelsPerChapter; }
    // Where the next level to play lies. Once all are won, that is no chapter, and nextChapter the last one.
    bool isNextChapter(int chapter) const { return chapter == chaptersDone(); }
    int nextChapter() const { return std::min(chaptersDone(), chapters - 1); }

    int starsOf(int level) const { return stars.at(size_t(level)); }
    // Whether this goal earned one of them. Where only their number is known, the first goals did.
    bool isGoalWon(int level, size_t goal) const;
    // Of a victory; a better one stays. The caller saves.
    void keepStars(int level, const std::vector<bool>& reachedGoals);
    int chapterStars(int chapter) const;
    bool isBoxTaken(int chapter) const { return boxes.at(size_t(chapter)); }
    bool isBoxWaiting(int chapter) const {
        return chapterStars(chapter) >= fullStars && !isBoxTaken(chapter);
    }
    // The caller saves.
    void takeBox(int chapter) { boxes.at(size_t(chapter)) = true; }

private:
    int& passed;  // index of the highest level won, -1 none
    std::array<int, DataManager::ChapterMaxNum>&stars, &goals;
    std::array<bool, chapters>& boxes;
};
