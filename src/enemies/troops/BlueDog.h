#pragma once
#include "enemies/troops/Dog.h"

// A dog that hides. It sneaks up, and shows itself when it strikes, or when it has hidden long enough.
class BlueDog : public Dog {
public:
    Color hideColor;    // its tint while it hides
    float hideTm = 20;  // seconds
    FIELDS(hideColor, hideTm)

    // --- of its present life
    bool isHide = false;   // only blows that take a share of its hit points reach it
    double hideEndTm = 0;  // game time

    void SetHide(bool hides);

    void DogInit() override { SetHide(true); }
    void SubUpdate() override;
    StateType usualState() const override {
        return !isFindTarget && isHide ? StateType::SneakWalk : Dog::usualState();
    }

    // --- hits and grabs
    bool GetIsCanReceive(AttackParam& hit) override;
    bool AttackToSet(AttackParam& hit) override;
    void SetDefenseAnimation() override { ChangeState(StateType::SneakStart); }
    bool GetIsCanBeAdsorption() override { return !isHide && Dog::GetIsCanBeAdsorption(); }
    bool GetIsCanBeGrab() override { return !isHide && Dog::GetIsCanBeGrab(); }
};
