#pragma once
#include "framework/Game.h"

class TeamRole;

// Plays a fighter of the player's team, the component beside it, in the player's place. In a locked room it
// walks to the enemies, strikes in bursts and uses the skills that are ready. Outside of rooms it walks on.
class ATBrain : public Component {
public:
    static constexpr int frameOrder = 1;  // after its fighter, whose speed it clears and sets anew

    enum class ATState {
        None,
        MoveOutside,
        MoveInside,
        Attack,       // a burst of blows
        Skill,        // waits for its end
        AttackBuild,  // waits until a building in the way was struck
        Jump,
        JumpAttack
    };

    float distanceZ = 30;  // further than this along the level, a follower is put beside the hero
    FIELDS(distanceZ)

    ATState curATState = ATState::None;

    void wake() override;
    void enable() override;
    void frame() override;

protected:
    void SetATState(ATState state);
    virtual void MoveOutSide();
    bool attackBuilding();  // when one is in the way

    Ref<TeamRole> roleSelf;

private:
    void MoveInSide();
    void chooseAction();
    int findReadySkill() const;
    void burst();
    void jumpAttack();
    bool CheckFrontEnemy() const;  // some enemy is ahead, however far
    bool CheckEnemyByDistance(float distance) const;
    void ReduceCd();

    float setAttackCD = 0.2f;                 // seconds between two blows that it asks for
    double setAttackTm = 0, canAttackTm = 0;  // game time of the next one, on the ground and in the air
    double checkDistanceEnemyTm = 0, checkFrontEnemyTm = 0;  // and of the next look for enemies
    int curAttackTimes = 0;                                  // blows asked for in this burst
    bool isFirstSkill = false;  // it has let pass the first skill since it was switched on
};
