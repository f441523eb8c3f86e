#pragma once
#include "combat/PetType.h"
#include "combat/RoleBase.h"

// The big form of a pet. It comes for one blow beside the hero, shrinks, and goes back to its pool. It has no
// brain, and nothing strikes it.
class PetSkill : public RoleBase {
public:
    enum class PetSkillType { Idle = 0, Skill = 1, SpecialSkill = 2, BackFly = 3, Come = 4 };

    PetType petType = PetType::Brukka;
    std::vector<vec3> skillPos;    // where it stands beside a hero who looks to +z, by skill
    float behind = 0;              // its model stands so far behind it: enemies are seen before it
    float before = 0;              // and its shadow lies so far before it, on the road
    float moveTime = 0.25f;        // seconds in which it shrinks, or grows
    vec3 petAnimatorScale{0.05f};  // its model then
    float drag = 30;               // what a push loses in a second
    Ref<Object> groundPoint;       // just above its soles
    FIELDS(petType, skillPos, behind, before, moveTime, petAnimatorScale, drag, groundPoint)
    Ref<NormalSkill> specialSkill;
    OPTIONAL_FIELDS(specialSkill)
    CALLABLE(SetEnd, SetSkill, SetAnimation, SetInterrupt)

    PetSkillType stateType = PetSkillType::Idle;
    float AttackBase = 0, CritRate = 0, CritDamage = 0;  // from the table, at each call

    void SetAnimation(PetSkillType type);
    void SetSkill(int index);
    void SetEnd();  // gone at once

    struct Sight {
        vec3 model, shadow;
    };
    Sight sight() const;     // where they belong as the camera stands now
    bool isAwaited = false;  // its small form grows in its place
    bool isOut() const { return isAwaited || object().activeInWorld(); }
    // Where its blow would meet nobody, it comes to the enemy that is nearest to the hero.
    void findEnemy(const vec3& hero);
    // Two in one place would flicker through each other.
    void standBeside(const std::vector<Ref<PetSkill>>& others, const vec3& hero);

    // What a blow of its own deals. A critical one is drawn here.
    using RoleBase::GetDamage;
    float GetDamage(float AttackArgument, float Value) const;

    int petId() const override { return int(petType); }
    bool isNameWithCurStateStype() override;
    void AddForce(vec3 dir) override;
    void DoForceMove() override;
    void ConstSpeedMove() override;
    void SetInterrupt(float interruptTm, bool isStart) override;

    void wake() override;
    void enable() override;
    void frame() override;
    void lateFrame() override;
    void disable() override;

private:
    void goOn();
    void fall();
    void testGround();
    void resize(float seconds);

    vec3 oriScale{1};                    // of its model
    float shrunk = 0;                    // 0: as large as that, 1: as small as petAnimatorScale
    float curSpeedY = 0, curForceZ = 0;  // upward, and of a push along the level
    bool isGround = false;
    double endInterruptTm = -1;  // game time at which a hit-stop ends; below 0: none
};
