#pragma once
#include "combat/RoleBase.h"

// A hero on the skill stage. He shows one of his skills again and again, and strikes nobody.
class UIRoleSkill : public RoleBase {
public:
    float timeCd = 5;  // seconds from one show to the next
    FIELDS(timeCd)

    void Show(int skill);  // this one from now on, beginning with the next frame
    void SetAnimation();   // once more from its start
    void Rest();           // stands, and takes back what the skill has shown

    void enable() override;
    void frame() override;

private:
    void begin(const Ref<NormalSkill>& next, std::string_view name);
    void goOn();

    float time = 0;          // seconds since the last show began
    Ref<NormalSkill> stage;  // of the skill, that plays; none while he stands
};
