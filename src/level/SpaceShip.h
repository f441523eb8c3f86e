#pragma once
#include "combat/RoleBase.h"

// The ship that the hero guards in some levels; in all others it isn't there. Enemies strike it.
class SpaceShip : public RoleBase {
public:
    float baseHp = 10000, hpAddWithLv = 5000;  // hit points, and what each level adds
    int shipLevel = 0;
    int shipHardLevel = 0;                 // in the hard mode, whose enemies strike harder; 0: the same
    std::vector<Ref<Object>> hurtEffects;  // at four fifths of them, at half, and at none
    Ref<Object> winCamera;                 // films how it flies away
    std::vector<Ref<Object>> bodyskinnes;  // what it is made of: dark once it is destroyed
    FIELDS(baseHp, hpAddWithLv, shipLevel, shipHardLevel, hurtEffects)
    OPTIONAL_FIELDS(winCamera, bodyskinnes)

    // It is saved, and flies away. Every call but the first is ignored.
    void SetWin();

    using RoleBase::ReceiveAttack;
    void ReceiveAttack(AttackParam attackParam, SpecialAttackPtr specialAttack) override;
    void SetColor(const Color& color) override;

    void enable() override;
    void frame() override;
    void disable() override;

private:
    void showDamage(size_t step);

    bool isLeaving = false;
};
