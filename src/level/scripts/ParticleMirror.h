#pragma once
#include "combat/RoleBase.h"

// An effect that stands beside a fighter, or the boss: at one place while he looks right, and at another one
// while he looks left.
class ParticleMirror : public Component {
public:
    vec3 origanlPt{0}, origanlAngle{0};  // right
    vec3 leftPt{0}, leftAngle{0};        // left
    bool isFollow = false;               // it goes along
    bool isBoss = false;
    FIELDS(origanlPt, origanlAngle, leftPt, leftAngle, isFollow, isBoss)

    void SetPlayer(Ref<RoleBase> sender);
    void RefreshPos();
    CALLABLE(RefreshPos)

    void enable() override;
    void frame() override {
        if (isFollow) place();
    }

private:
    void place();

    Ref<RoleBase> CurRole;  // whom it stands beside
};
