#pragma once
#include "combat/RoleBase.h"
#include "engine/animation/Curve.h"

class Enemy;

// A fighter of the player's team: the hero or a companion pet. Both move, strike and take hits the same way.
class TeamRole : public RoleBase {
public:
    // --- stats
    float AttackBase = 0;
    float CritRate = 0;    // chance, 0 to 1
    float CritDamage = 0;  // share that a critical hit adds

    // --- movement, in units and seconds
    bool isLookRight = true;  // faces +z
    bool isGround = false;
    float curSpeedY = 0;  // upward
    float jumpMoveZ = 0;  // what a jump adds along the level
    int jumpCount = 0;
    Curve gravityCureUp, gravityCureDown;  // factor on gravity over the seconds of a jump

    float GetDamage(float AttackArgument, float Value, bool isCritical) override;
    bool GetDamageIsCritical() override;
    // Whether a strike of this reach gets to the enemy; with isAttackRound also behind the fighter.
    virtual bool BeAttackEnemy(Enemy& enemy, float damageR, bool isAttackRound);
    // Counts a hit on an enemy toward the dodge gauge.
    virtual void SetAddDodge();
};
