#pragma once
#include "battle_ui/CombatWidget.h"
#include "engine/ui/Image.h"

// The small bar over a fighter that was hit. Whoever shows it hides it.
class BiontHp : public Component {
public:
    Ref<Image> HpIma;  // its fill
    FIELDS(HpIma)

    // Follows the fighter, so high above its feet.
    void setFatherTF(Ref<RoleBase> roleBase, float heigh);
    void lateFrame() override;

private:
    void follow();
    Ref<RoleBase> WorldBiont;
    float Heigh = 0;
};
