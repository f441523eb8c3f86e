#include "combat/RoleBase.h"

// Below a fighter: stops its animator for a moment each time it is switched on.
class SetEnemyInterrupt : public Component {
public:
    float interruptTm = 0;  // seconds
    FIELDS(interruptTm)

    void wake() override { roleBase = object().getUpward<RoleBase>(); }
    void enable() override {
        if (roleBase) roleBase->SetInterrupt(interruptTm, true);
    }

private:
    Ref<RoleBase> roleBase;
};
COMPONENT(SetEnemyInterrupt, Component)
