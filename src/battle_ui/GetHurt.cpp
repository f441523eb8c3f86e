#include "battle_ui/GetHurt.h"

#include "combat/Player.h"
#include "pets/Pet.h"

COMPONENT(GetHurt, CombatWidget)

void GetHurt::enable() {
    hideLater(true);
    if (!Player::Instance) return;
    if (myAnimator) myAnimator->play(Player::Instance->isLookRight ? "LeftDown" : "RightDown");
    placeOver(*Player::Instance, 0);
}

void GetHurt::SetImaNum(int num, bool isPet, Ref<Pet> curPet) {
    if (isPet && curPet) placeOver(*curPet, 0);
    showNumber(num);
}
