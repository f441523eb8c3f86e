#pragma once
#include "framework/Panel.h"

// What the screens of a lost level share: the books are kept, and the ways on are the same.
class LostLevel : public Panel {
public:
    void OnClickRepeat();    // to the menus
    void OnClickStrength();  // where the hero gets stronger. The menus there show this screen again
    CALLABLE(OnClickRepeat, OnClickStrength)

    void enable() override;
    void OnBack() override {}

protected:
    virtual void InitDisplay() = 0;  // with the team that has lost: trials end after it

private:
    bool isCanClick = false;  // the ways on take taps
};
