#pragma once
#include "combat/SpecialAttack.h"
#include "enemies/Enemy.h"

// A dog. A boss or a super elite bites the hero with its pounce and holds on until he has struggled free, the
// bite is over, or somebody strikes it.
class Dog : public Enemy {
public:
    vec3 hurtForce{0, 2, -5};  // throws it off: up, and along its facing
    FIELDS(hurtForce)

    // --- of its present life
    bool isFlutter = false;     // its jaws have got him: it bites when its skill is over
    bool isFindTarget = false;  // it runs to where it holds him

    void SetBite() { isFlutter = true; }
    void SetBiteOver() { ChangeState(StateType::BiteOver); }  // it lets go by itself
    void SetBiteHurt();                                       // the hero throws it off
    bool isHoldingHero() const;
    // A grab like that one, by this dog.
    SpecialAttackPtr grab(const SpecialAttack& like) const;

    void InitData() override;
    virtual void DogInit() {}
    StateType usualState() const override { return isFindTarget ? StateType::FindTarget : StateType::Move; }

protected:
    void leaveState(StateType next) override;
};
