#pragma once
#include "menus/front/LevelPreparation.h"

// The preparation that follows the level picker.
class PanelChapterGoal_new : public LevelPreparation {
public:
    Ref<Label> textGoal;  // all goals in one text, for a template without lines
    OPTIONAL_FIELDS(textGoal)

    void UpdateGoal();  // writes it
    CALLABLE(UpdateGoal)

protected:
    std::vector<EnumUIType> menus() const override;
};
