#pragma once
#include "engine/ui/Label.h"
#include "framework/Game.h"

// A small tip at a control that has just raised something. It hides by itself.
class UiTips : public Component {
public:
    Ref<Label> txt_Show;
    std::vector<std::string> txt_UpTips;  // text key of each kind
    float life = 1;                       // seconds it shows; a pause doesn't stop them
    FIELDS(txt_Show, txt_UpTips, life)

    void Init(Object& father, int kind);
    void frame() override;
    void disable() override { object().setActive(false); }  // what it hangs on was left: it doesn't come back

private:
    float curLife = 0;  // seconds left
};
