#include "combat/Player.h"
#include "level/camera/CameraManager.h"

// In an enemy: while it holds the hero, the camera goes to the two, and stays there; or, for the end, back to
// the hero.
class SpecialAttackCameraLook : public Component {
public:
    vec3 addv3{0};      // where it goes, from the enemy
    float goTm = 1;     // seconds on the way
    vec3 targetRot{0};  // angles of the rig there; 0 0 0: it isn't turned
    bool isMoveToPlayer = false;
    FIELDS(addv3, goTm, targetRot, isMoveToPlayer)

    void wake() override { roleBase = object().getUpward<RoleBase>(true); }
    void enable() override {
        Ref<CameraManager> camera = CameraManager::Instance;
        if (!camera || !Player::Instance) return;
        vec3 rest(camera->tempDistance, camera->tempHeigh, camera->tempWidth);
        vec3 goal = isMoveToPlayer ? Player::Instance->object().position() + rest
                                   : roleBase->object().position() + addv3;
        camera->MoveToTarget(goal, targetRot, -1, goTm, 0, !isMoveToPlayer);
    }

private:
    Ref<RoleBase> roleBase;
};
COMPONENT(SpecialAttackCameraLook, Component)
