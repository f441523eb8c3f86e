#include "combat/RoleBase.h"

// Below a fighter: hides the fighter's model while its own object is shown.
class DisplayRoleBase : public Component {
public:
    void wake() override {
        role = object().getUpward<RoleBase>();
        if (!role) Log::warning("{}: role is null", object().path());
    }
    void enable() override { show(false); }
    void disable() override { show(true); }

private:
    void show(bool isShow) {
        if (role) role->SetBody(isShow);
    }
    Ref<RoleBase> role;
};
COMPONENT(DisplayRoleBase, Component)
