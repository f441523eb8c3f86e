#include "battle_ui/SkillButton.h"

COMPONENT(SkillButton, Component)

void SkillButton::showCooldown(float left, float whole, bool countsToZero) {
    imgSkillCD->fillAmount = whole > 0 ? std::clamp(left / whole, 0.f, 1.f) : 0;
    // A pet's face stays in view, darkened until it can come again.
    constexpr Color waiting{0.44f, 0.46f, 0.64f, 1}, ready{1, 1, 1, 1};
    if (imgPetStay) imgSkill->color = left > 0 && imgPetStay->fillAmount == 0 ? waiting : ready;
    bool hasFallen = obj_petDeads && obj_petDeads->active();
    bool isCounting = !hasFallen && (left >= 1 || (countsToZero && left > 0));
    std::string text = isCounting ? std::to_string(int(left)) : "";
    if (textSkillCD->text != text) textSkillCD->text = text;
}
