/*
 * Works out names, goals and stars of levels for one mode. The object holds references into
 * DataManager, so keepStars changes the player's data directly, and DataManager::Instance must
 * exist first. Stars are a count per level, goals a bit mask per level; the two are compared to
 * tell whether the mask can be relied on.
 */
#include "data/StageProgress.h"

#include <bit>
#include <numeric>

#include "engine/ui/Format.h"
#include "level/LevelInfor.h"

StageProgress::StageProgress(int mode)
    : passed(mode == NormalMode ? DataManager::Instance->savePassChapterI
                                : DataManager::Instance->savePassHardChapterI),
      stars(mode == NormalMode ? DataManager::Instance->chapterStars
                               : DataManager::Instance->chapterHardStars),
      goals(mode == NormalMode ? DataManager::Instance->chapterGoals
                               : DataManager::Instance->chapterHardGoals),
      boxes(mode == NormalMode ? DataManager::Instance->receiveBox : DataManager::Instance->receiveHardBox) {}

std::string StageProgress::levelName(int level, std::string_view pattern) {
    // Level 11 gives 11 / 5 + 1 = 3 and 11 % 5 + 1 = 2, so "3-2".
    return format(pattern, level / levelsPerChapter + 1, level % levelsPerChapter + 1);
}

bool StageProgress::isGoalWon(int level, size_t goal) const {
    auto won = unsigned(goals.at(size_t(level)));
    // Mask 5 (binary 101) with 2 stars means goals 0 and 2. Mask 0 with 2 stars doesn't match, so
    // goals 0 and 1 are taken as won.
    return std::popcount(won) == starsOf(level) ? won >> goal & 1 : int(goal) < starsOf(level);
}

void StageProgress::keepStars(int level, const std::vector<bool>& reachedGoals) {
    int& best = stars.at(size_t(level));
    int reached = int(std::ranges::count(reachedGoals, true));
    // An equal result goes on and replaces the mask, so the goals shown are those of the latest
    // best victory.
    if (reached < best) return;
    best = reached;
    int& won = goals.at(size_t(level)) = 0;
    for (size_t goal = 0; goal < reachedGoals.size(); ++goal)
        won |= int(reachedGoals[goal]) << goal;
}

int StageProgress::chapterStars(int chapter) const {
    // The chapter must lie in 0 to chapters - 1; iterators aren't checked as at() is.
    auto first = stars.begin() + chapter * levelsPerChapter;
    return std::accumulate(first, first + levelsPerChapter, 0);
}
