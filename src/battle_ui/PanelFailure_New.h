#pragma once
#include "battle_ui/GoalRow.h"
#include "battle_ui/LostLevel.h"
#include "battle_ui/RoleDetial.h"

// What a lost level ends on: its goals, none of them reached, and who has fought.
class PanelFailure_New : public LostLevel {
public:
    std::vector<Ref<RoleDetial>> roleArrays;  // by place in the team
    Ref<Object> obj_StarParent;               // around the goals: only levels with stars have them
    std::vector<Ref<GoalRow>> target;
    FIELDS(roleArrays, obj_StarParent, target)

    void enable() override;
    void ShowTexts() override;  // also when the heroes have got stronger

protected:
    void InitDisplay() override;

private:
    Routine offerLater();

    std::array<int, 2> team{-1, -1};  // that has lost. Who was lent is no longer in the player's own
};
