#pragma once
#include "framework/Game.h"

// The creature pack's page: first what it holds, then the choice of the pet that gets fragments.
class PanelSuiPian : public Component {
public:
    static Ref<PanelSuiPian> instance;

    Ref<Object> obj_buyPanel, obj_suiPianPanel;  // the two views
    std::vector<Ref<Object>> obj_Selects;        // marks the chosen pet
    std::vector<Ref<Object>> locked;             // marks each that the player doesn't own,
    Ref<Object> legend;                          // and says what that means
    FIELDS(obj_buyPanel, obj_suiPianPanel, obj_Selects, locked, legend)

    // Lets the player choose; the action runs once he has got his goods.
    void OpenSuiPian(Action<> curAction);
    void OnclickSuiPian(int i);
    void OnclickGet();
    void RefreshPage();
    CALLABLE(OnclickSuiPian, OnclickGet)

    // The pack's goods with the fragments of this pet. Ends a choice that was open.
    static void GiveFor(int pet);

    void wake() override { instance = this; }
    void enable() override;

private:
    int selectIndex = 0;
    Action<> act;
};
