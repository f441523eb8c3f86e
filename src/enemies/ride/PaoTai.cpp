#include "enemies/ride/PaoTaiBullet.h"
#include "enemies/ride/RideTurret.h"

// A turret at the roadside.
class PaoTai : public RideTurret {
protected:
    void launch(Object& shot) override { shot.get<PaoTaiBullet>()->Init(*this, target); }
};
COMPONENT(PaoTai, RideTurret)
