#include "battle_ui/SkillButton.h"

COMPONENT(SkillButton, Component)

void SkillButton::showCooldown(float left, float whole) {
    imgSkillCD->fillAmount = whole > 0 ? std::clamp(left / whole, 0.f, 1.f) : 0;
    // A pet's face stays in view, darkened until it can come again.
    constexpr Color waiting{0.44f, 0.46f, 0.64f, 1}, ready{1, 1, 1, 1};
    if (imgPetStay) imgSkill->color = left > 0 && imgPetStay->fillAmount == 0 ? waiting : ready;
    bool hasFallen = obj_petDeads && obj_petDeads->active();
    std::string text = left > 0 && !hasFallen ? std::to_string(int(std::ceil(left))) : "";
    if (textSkillCD->text != text) textSkillCD->text = text;
}
