#include "battle_ui/GetHurt.h"

#include "combat/Player.h"

COMPONENT(GetHurt, CombatWidget)

void GetHurt::enable() {
    hideLater(true);
    if (!Player::Instance) return;
    if (myAnimator) myAnimator->play(Player::Instance->isLookRight ? "LeftDown" : "RightDown");
    constexpr float crest = 0.5f;  // it hides no face
    placeOver(*Player::Instance, crest);
}

void GetHurt::SetImaNum(int num) {
    showNumber(num);
}
