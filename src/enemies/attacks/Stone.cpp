#include "enemies/attacks/EnemyStrike.h"

// Rocks that fall, roll or burst out of the ground. They strike once and stay until their template ends them.
class Stone : public EnemyStrike {
    void strike(RoleBase& touched) override { hit(touched, specialAttack); }
};
COMPONENT(Stone, EnemyStrike)
