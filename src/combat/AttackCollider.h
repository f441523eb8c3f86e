#pragma once
#include "combat/AnimaPoint.h"
#include "combat/PetType.h"
#include "engine/physics/Collider.h"

class Enemy;

// A volume that lives on the hero and strikes the enemies it touches, with his strength or with that of a pet
// that helps him. Its box, on the same object, is the shape.
class AttackCollider : public Component {
public:
    // --- who strikes
    bool BePetAttack = false;  // the pet, with the strength that its table gives
    PetType petType = PetType::Brukka;
    bool BeSkill = false;  // the table gives the damage, for the skill in slot CurSkillId
    int CurSkillId = 0;

    // --- where it begins, from the hero: z along his facing. Else it stays where it is on him
    bool bePositionOnPlayer = false;
    vec3 disPosition{0};

    // --- until when it strikes: so many seconds, or that far into a clip of the hero
    bool beTimeOnPlayer = false;
    float StillSecondTime = 1;
    float StillAnimaTime = 1;  // in plays of the clip

    // --- what it does to each enemy: once as it enters, or again and again while one is inside
    bool BeStillAttack = false;
    float StillAttackIntervalTime = 0.5f;  // seconds; one enemy is struck each time
    AnimaPointPtr damagePoint = std::make_shared<AnimaPoint>();
    AttackBuff attackBuff = AttackBuff::None;
    float attackBuffRate = 0;       // its chance, 0 to 1
    bool beAttackOnPlayer = false;  // SetCollider says both anew

    FIELDS(BePetAttack, petType, BeSkill, CurSkillId, bePositionOnPlayer, disPosition, beTimeOnPlayer,
           StillSecondTime, StillAnimaTime, BeStillAttack, StillAttackIntervalTime, damagePoint, attackBuff,
           attackBuffRate, beAttackOnPlayer)
    CALLABLE(SetCollider)

    // Shows it for a clip of the hero. It hides itself when it has struck for long enough.
    void SetCollider(std::string aniName, AttackBuff _attackbuff, AnimaPointPtr _damagePoint);

    void enable() override;
    void firstFrame() override;
    void frame() override;
    void contactEnter(const Contact& contact) override;
    void contactStay(const Contact& contact) override;

private:
    bool isOver() const;
    void strike(Object& touched);
    float GetDamage(bool isCritical) const;
    bool GetDamageIsCritical() const;

    float AttackBase = 0, CritRate = 0, CritDamage = 0;  // of the pet
    std::string aniName;                                 // the clip that bounds it
    float curTime = 0;                                   // seconds since it was shown
    double curAttackTime = 0;                            // game time of the last repeated strike
    bool beSetActive = false;                            // SetCollider has shown it
    bool beAttackControl = false;                        // it strikes
};
