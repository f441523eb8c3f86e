/*
 * Holds what fighters have in common: measuring the body, ending skills, healing, damage by
 * property, debuffs, fading pushes and the shadow on the ground. Most of it works on the fighter's
 * own fields; the property factor, slowDown, fadePush and solidFrom are plain calculations or
 * queries on what they are given.
 */
#include "combat/RoleBase.h"

#include "config/ConstData.h"
#include "engine/physics/Physics.h"

COMPONENT(RoleBase, Component)

void RoleBase::wake() {
    if (!animator) animator = object().getBelow<Animator>(true);
    if (!moveControl) moveControl = object().get<CharacterController>();
    if (!moveControl) return;
    // One factor serves all three measures, so the object is taken to be scaled evenly. They are
    // read once: a later change of scale doesn't reach them.
    float scale = object().localScale().x;
    characterControllerCenter = moveControl->center * scale;
    characterControllerRadius = moveControl->radius * scale;
    characterControllerHeight = moveControl->height * scale;
}

static void end(const Ref<NormalSkill>& skill) {
    if (!skill) return;
    skill->InterruptSkill();
    skill->object().setActive(false);
}

void RoleBase::SkillReduction() {
    auto runs = [](const Ref<NormalSkill>& skill) { return skill && skill->object().active(); };
    for (auto& attack : attacks)
        if (runs(attack)) end(attack);
    // One running part ends all three, so that no later part of the same skill is left to go on;
    // end() passes over those that a skill lacks.
    for (CommonSkill& skill : skills)
        if (runs(skill.PreSkill) || runs(skill.MidSkill) || runs(skill.EndSkill)) {
            end(skill.PreSkill);
            end(skill.MidSkill);
            end(skill.EndSkill);
        }
}

// Hides the pieces of the body without switching off the fighter's object: goToKickTarget counts
// on his timer running on meanwhile.
void RoleBase::SetBody(bool isShow) {
    for (auto& piece : bodyObjs)
        piece->setActive(isShow);
}

// The dead aren't healed.
void RoleBase::AddHp(float rate) {
    // The rate is a share of full HP: 0.1 of 200 gives 20, cut off at 200.
    if (curHp > 0) curHp = std::min(HP, curHp + HP * rate);
}

// All fighters are rock on purpose: a fight shows nobody's property, and a fifth more or less damage without
// a reason in sight reads as chance. Content that gives a fighter another one (roleProptyType) must show it.
float RoleBase::GetPropryTypeDamage(const AttackParam& par, RoleBaseProptyType curRole) {
    constexpr int kinds = 3;
    int attacker = int(par.curProptyType), defender = int(curRole);
    // Each property beats the next in a circle: 0 beats 1, 1 beats 2, 2 beats 0. A hit of 100 does
    // 120 that way and 80 the other way; equal properties and numbers outside 0 to 2 leave it at
    // 100.
    if (std::min(attacker, defender) < 0 || std::max(attacker, defender) >= kinds) return par.damage;
    if ((attacker + 1) % kinds == defender) return par.damage * 1.2f;
    if ((defender + 1) % kinds == attacker) return par.damage * 0.8f;
    return par.damage;
}

void RoleBase::RoleBaseDebuff::begin(const BuffEffect& effect, int atLevel) {
    ab = effect.attackBuff;
    DebuffTm = effect.debuffTm;
    // Counted from now, so the first tick comes one interval after the start.
    ReducingTm = Time::game();
    ReducingIntervalTm = effect.intervalTm;
    // A base of 10 with 2 a level gives 16 at level 3.
    float strength = effect.numBase + effect.numAddWithLevel * float(atLevel);
    (ab == AttackBuff::AttackSlowDown ? SlowDownSpeedValue : ReducingValue) = strength;
}

// The next interval counts from this call, not from when the tick was due: a late frame gets one
// tick and no more to catch up.
bool RoleBase::RoleBaseDebuff::takeTick() {
    if (Time::game() < ReducingTm + ReducingIntervalTm) return false;
    ReducingTm = Time::game();
    return true;
}

// A factor for the speed: a slowdown of 0.3 gives 0.7, none gives 1.
float RoleBase::slowDown(const std::map<AttackBuff, RoleBaseDebuff>& debuffs) {
    auto slow = debuffs.find(AttackBuff::AttackSlowDown);
    return slow == debuffs.end() ? 1 : 1 - slow->second.SlowDownSpeedValue;
}

// Slows the push and returns the way it covers in this frame, by the mean of old and new speed.
// Speed 10 with drag 20 over 0.1 s falls to 8 and covers 0.9; -10 gives -8 and -0.9.
float RoleBase::fadePush(float& speed, float drag) {
    constexpr float least = 0.5f;
    // Zero is stored first, so a push of 0.5 or less ends here for good.
    float before = std::exchange(speed, 0.f), seconds = Time::gameStep();
    if (std::abs(before) <= least) return 0;
    speed = std::copysign(std::max(std::abs(before) - drag * seconds, 0.f), before);
    return (before + speed) / 2 * seconds;
}

RayHit RoleBase::solidFrom(const vec3& place, const vec3& direction, float reach) {
    const uint32_t layers = ConstData::GroundLayerMask | ConstData::DefaultLayerMask |
                            ConstData::BoardLayerMask | ConstData::VehicleLayerMask |
                            ConstData::BridgeLayerMask | ConstData::ShieldLayerMask;
    return Physics::rayToSolid(place, direction, reach, layers);
}

void RoleBase::SetShadow(const vec3& point) {
    if (!shadowTf) return;
    constexpr float deepest = 100;  // over a chasm it is out of sight
    RayHit below = solidFrom(point, {0, -1, 0}, deepest);
    shadowTf->setPosition(below ? below.point : point - vec3(0, deepest, 0));
}
