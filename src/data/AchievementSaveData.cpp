/*
 * Ties an achievement's progress to store keys that contain its ID; the table row supplies the
 * starting values.
 */
#include "data/AchievementSaveData.h"

#include "config/RewardRows.h"

// The keys are formatted from ID, so it must stay declared first.
AchievementSaveData::AchievementSaveData(const AchievementData& row)
    : ID(row.ID),
      Level(fmt::format("AchievementSaveData{}Level", ID), row.Level),
      CurrentValue(fmt::format("AchievementSaveData{}CurrentValue", ID), row.CurrentValue),
      Reached(fmt::format("AchievementSaveData{}Reached", ID), row.Reached),
      Completed(fmt::format("AchievementSaveData{}Completed", ID), row.Completed) {}
