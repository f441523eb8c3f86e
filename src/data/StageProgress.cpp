#include "data/StageProgress.h"

#include <numeric>

#include "engine/ui/Format.h"
#include "level/LevelInfor.h"

StageProgress::StageProgress(int mode)
    : passed(mode == NormalMode ? DataManager::Instance->savePassChapterI
                                : DataManager::Instance->savePassHardChapterI),
      stars(mode == NormalMode ? DataManager::Instance->chapterStars
                               : DataManager::Instance->chapterHardStars),
      boxes(mode == NormalMode ? DataManager::Instance->receiveBox : DataManager::Instance->receiveHardBox) {}

std::string StageProgress::levelName(int level, std::string_view pattern) {
    return format(pattern, level / levelsPerChapter + 1, level % levelsPerChapter + 1);
}

int StageProgress::chapterStars(int chapter) const {
    auto first = stars.begin() + chapter * levelsPerChapter;
    return std::accumulate(first, first + levelsPerChapter, 0);
}
