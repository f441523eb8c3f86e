#pragma once
#include "combat/PetType.h"
#include "combat/TeamRole.h"

class AdsorbSkill;

// A companion pet in a level. It has a hero's body, but nobody plays it: its brain, a component beside this
// one, asks for all that it does. Hits push it and never change what it does. It doesn't jump.
class Pet : public TeamRole {
public:
    float findEnemyFix = 1;           // factor on its running speed while there are enemies
    Ref<Object> adsorptionGo;         // a suction that its skills switch on. It stands beside them
    Ref<Object> adsorptionDamage;     // the suction's last blow: it strikes as it is switched on
    Ref<AdsorbSkill> adsorbSkillObj;  // pulls enemies along while it rolls
    FIELDS(moveSpeed, findEnemyFix)
    OPTIONAL_FIELDS(adsorptionGo, adsorptionDamage, adsorbSkillObj)
    CALLABLE(SetAddHp, Shoot, SetDeliver, GetLeastHpEnemy, SetWinCameraHide, ChangeAllEffect, QteSpeedLine)

    // Slots from 0 on. Each has a wait of its own; from the second on all play the second one.
    bool SetSkill(int skill) override;
    int petId() const override { return RoleID; }
    void SetRelive(bool isRelive) { reliveAlone(isRelive); }
    void SetAddHp(int hpAdd) {  // the dead aren't healed
        if (curHp > 0) curHp = std::min(HP, curHp + float(hpAdd));
    }

    // It clings to the enemy that its suction has caught last, until that ends.
    Ref<Enemy> adsorpEnemy;
    void SetAdsorption(bool isStart, Ref<Object> target) override;

    void wake() override;
    void enable() override;
    void firstFrame() override;
    void frame() override;
    void disable() override;

protected:
    void readIdentity(bool isRelive) override;
    void ReadData() override;
    int weaponInHand() const override;
    void leaveFor(PlayerStateType next) override;

private:
    void changeForm();
    void leaveField(bool isLeaving);
    void keepApart();

    bool isAway = false;  // its big form stands in its place
};
