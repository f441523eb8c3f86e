#include "battle_ui/GetHurt.h"

#include "combat/Player.h"

COMPONENT(GetHurt, CombatWidget)

void GetHurt::enable() {
    hideLater(true);
    if (!Player::Instance) return;
    if (myAnimator) myAnimator->play(Player::Instance->isLookRight ? "LeftDown" : "RightDown");
    placeOver(*Player::Instance, 0);
}

void GetHurt::SetImaNum(int num) {
    showNumber(num);
}
