#pragma once
#include "enemies/Enemy.h"

// A burrower. It travels under the ground and comes up beside the hero. Those that come together surround him
// and strike in the same moment; after that each acts alone.
class AfterEnemy : public Enemy {
public:
    Ref<Object> downWalkEffect;  // the earth over it while it travels
    OPTIONAL_FIELDS(downWalkEffect)

    // --- of its present life
    bool isDownState = false;             // it travels under the ground
    bool isFormation = false;             // it belongs to the squad
    std::optional<vec3> formationTarget;  // its place beside the hero, once there is a plan,
    bool isReachTarget = false;           // and it is there
    float formationCD = -1;               // seconds until it joins the squad again; below 0: it won't

    void SetFormationTarget(const vec3& point);
    void UnRegister();              // it has come up: for a while it isn't one of them
    void SetSkillAfterFormation();  // they are all there

    void InitData() override;
    void SubOnDisable() override;
    void SubUpdate() override;
    void SpawnInit(const EnemyClass& enemyClass) override;
    void SetComeAnimation() override;
    StateType usualState() const override { return isFormation ? StateType::Down : StateType::Move; }
    bool GetIsCanBeAdsorption() override { return !isDownState && Enemy::GetIsCanBeAdsorption(); }
};
