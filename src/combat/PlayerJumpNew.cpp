#include "combat/Player.h"

// Right below a skill: the jump of the hero, or of the pet that uses the skill.
class PlayerJumpNew : public Component {
public:
    float jumpSpeed = 16;                  // upward, in units a second
    float jumpHorizontalSpeed = 0;         // along the level,
    bool isMoveZWithPlayerForward = true;  // or rather along the jumper's facing
    // Factors on gravity over the seconds of the jump, on the way up and down.
    Curve PlayerGravityCureUp, PlayerGravityCureDown;
    bool IsSecondJump = false;  // the jumper hovers where it is
    FIELDS(jumpSpeed, jumpHorizontalSpeed, isMoveZWithPlayerForward, PlayerGravityCureUp,
           PlayerGravityCureDown, IsSecondJump)

    void enable() override {
        Ref<RoleBase> role = object().parent()->get<NormalSkill>()->roleBase;
        bool ofPet = role && role->roleBaseType == RoleBaseType::Pet;
        Ref<TeamRole> jumper = ofPet ? Ref<TeamRole>(castTo<TeamRole>(*role)) : Player::Instance;
        jumper->isGround = false;
        if (jumper->jumpCount > maxJumps) return;
        jumper->curSpeedY = jumpSpeed;
        bool backward = isMoveZWithPlayerForward && !jumper->isLookRight;
        jumper->jumpMoveZ = backward ? -jumpHorizontalSpeed : jumpHorizontalSpeed;
        if (IsSecondJump) jumper->isGravity = false;
        jumper->gravityCureUp = PlayerGravityCureUp;
        jumper->gravityCureDown = PlayerGravityCureDown;
    }

private:
    static constexpr int maxJumps = 2;
};
COMPONENT(PlayerJumpNew, Component)
