#pragma once
#include "enemies/attacks/EnemyStrike.h"

// Flies straight, as fast in the view before the hero as behind him, until it has left the view.
class PaoTaiBullet : public EnemyStrike {
public:
    float speed = 0;  // in the view, in units a second
    FIELDS(damagePoint, speed)

    PaoTaiBullet();
    void Init(RoleBase& turret, const Ref<RoleBase>& target);
    void frame() override;

protected:
    void strike(RoleBase& touched) override;

private:
    bool hasLeftView() const;
};
