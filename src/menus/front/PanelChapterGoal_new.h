#pragma once
#include "framework/screens/TeachStep.h"
#include "menus/front/LevelPreparation.h"

// The preparation that follows the level picker.
class PanelChapterGoal_new : public LevelPreparation {
public:
    Ref<Label> textGoal;   // all goals in one text, for a template without lines
    TipInfo tipInfoStart;  // points beginners to the start
    FIELDS(tipInfoStart)
    OPTIONAL_FIELDS(textGoal)

    void UpdateGoal();   // writes it
    void OnClickBack();  // to the picker, or to the hub when that led here
    CALLABLE(UpdateGoal, OnClickBack)

    void firstFrame() override;
    void OnBack() override { OnClickBack(); }

protected:
    std::vector<EnumUIType> menus() const override;
};
