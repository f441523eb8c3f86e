#include "battle_ui/SkillButton.h"

COMPONENT(SkillButton, Component)

void SkillButton::showCooldown(float left, float whole) {
    imgSkillCD->fillAmount = whole > 0 ? std::clamp(left / whole, 0.f, 1.f) : 0;
    bool hasFallen = obj_petDeads && obj_petDeads->active();
    int seconds = hasFallen ? 0 : int(left);
    std::string text = seconds > 0 ? std::to_string(seconds) : "";
    if (textSkillCD->text != text) textSkillCD->text = text;
}
