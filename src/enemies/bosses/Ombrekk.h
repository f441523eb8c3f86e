#pragma once
#include "enemies/Boss.h"

// A maw as wide as the room, behind the lane. It walks sideways, calls tentacles out of the ground, and
// swallows the hero; once he has broken free it is weak.
class Ombrekk : public Boss {
public:
    vec3 changeBossCameraPos{0};  // the camera's place in its rig meanwhile
    float specialMoveSpeed = 0;   // units a second
    FIELDS(changeBossCameraPos, specialMoveSpeed)

    void SubInit() override { leadCamera(changeBossCameraPos); }
    void UpdateSub() override;
    void SubOnDisable() override;
    bool isGiant() const override { return true; }
    bool neverTurns() const override { return true; }
    void DoMove(float speed, bool isSetSpeed) override;
    bool SetAttack() override;
    bool SetSkill() override;
    bool GetIsCanBeAdsorption() override { return false; }  // it fills the room behind the lane
    bool GetIsCanBeGrab() override { return false; }

    // --- taps of the hero whom it has swallowed
    bool GetIsHurtSpecial(AttackParam& attackParam) override;
    void HurtSpecial(AttackParam& attackParam) override;

    bool holdsHero() const;
    // Where he is held.
    Ref<Object> mouth() const { return catchPoint ? catchPoint : object(); }
    void hideStruggle() const;  // its tip, its ring, and the camera's place beside them

protected:
    void leaveState(StateType next) override;

private:
    bool isInReach(float radius) const;
    void letGo();

    bool isSwallowing = false;  // he is in its mouth, or was until now
};
