#pragma once
#include "combat/SkillType.h"
#include "engine/animation/Curve.h"
#include "framework/Game.h"

class RoleBase;
class SkillControl;

// An attack or skill: an object below its fighter. The fighter's animation behaviour activates it; it then
// follows the animation, shows its steps at their times, and hides itself at the end. The steps hold what
// strikes, moves and is seen.
class NormalSkill : public Component {
public:
    // Times count in plays of the animation's clip.
    struct SkillStep {
        float StartWithAnim = 0;
        bool isAutoHide = false;  // ends at HideWithAnim, else with the skill
        float HideWithAnim = 1;
        Ref<Object> skillStepTF;  // what is shown
        FIELDS(StartWithAnim, isAutoHide, HideWithAnim, skillStepTF)
    };
    struct ShowEffect {
        Ref<Object> targetTF, followTF;  // the effect, and the place it is brought to
        vec3 localOffsetV3{0};
        FIELDS(targetTF, followTF, localOffsetV3)
    };

    SkillType skillTypeId = SkillType::None;
    std::vector<SkillStep> SkillSteps;    // in order of their start
    float skillCd = 0;                    // seconds
    float skillRadius = 0;                // reach: enemies choose by it
    Curve SkillAnimSpeed;                 // speed of the animator over the clip
    float interruptAnima = 0;             // time at which a hit-stop begins, 0 for none
    float interruptTime = 0;              // its length, in seconds
    float gravityAnimatime = 0;           // time from which the fighter falls again
    bool beJumpDownGround = false;        // an air attack that dives to the ground
    float downSpeed = 0, frontSpeed = 0;  // speeds of the dive, in units a second
    bool isCanMove = false;               // a pet may walk meanwhile
    bool isAutoMove = false;    // a pet moves by itself meanwhile. Each use starts with what content says
    bool isCatchSkill = false;  // the hero goes on with the enemy that it caught
    std::vector<ShowEffect> showEffects;
    FIELDS(skillTypeId, SkillSteps, skillCd, skillRadius, SkillAnimSpeed, interruptAnima, interruptTime,
           gravityAnimatime, beJumpDownGround, downSpeed, frontSpeed, isCanMove, isAutoMove, isCatchSkill,
           showEffects)

    // The fighter whose animation drives the skill: the nearest above it. Content may name one for a skill
    // that stands elsewhere.
    Ref<RoleBase> roleBase;
    OPTIONAL_FIELDS(roleBase)

    float FireTime = 0;  // seconds until a brain may use it again

    // What an interrupt puts back. Registering twice counts once.
    void Register(Ref<SkillControl> skillCtl);
    void Unregister(Ref<SkillControl> skillCtl);
    void InterruptSkill();
    // Brings each effect to the place it follows.
    void SetEffectsFollow();
    CALLABLE(InterruptSkill, SetEffectsFollow)

    void wake() override;
    void enable() override;
    void frame() override;
    void disable() override;

private:
    void hideEndedSteps(float time);
    void startNextStep(float time);
    bool isOver(float time) const;
    void goOnWithCaughtEnemy();

    size_t startedSteps = 0;
    std::vector<Ref<SkillControl>> skillCtls;
    bool oriAutoMoveValue = false;  // isAutoMove as content set it
};
