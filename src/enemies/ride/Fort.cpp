#include "combat/RoleSpawn.h"
#include "enemies/ride/RideTurret.h"

// A bunker. Only blows end it: no view leaves it behind.
class Fort : public RideTurret {
public:
    AnimaPointPtr animaPoint = std::make_shared<AnimaPoint>();  // what its shots do,
    std::shared_ptr<SpecialAttack> specialAttack;               // and how they hold their victim, or none
    FIELDS(animaPoint, specialAttack)

protected:
    void launch(Object& shot) override {
        shot.get<RoleSpawn>()->SetInit(*this, target, animaPoint, specialAttack);
    }
    void goWhenLeftBehind() override {}
};
COMPONENT(Fort, RideTurret)
