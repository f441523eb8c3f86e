/*
 * Leads the big form of a pet through its states: Come lets it grow, then it plays its skill, and
 * Idle shrinks it until it is handed back to the PlayerManager. Each frame reads the animator
 * first, because the states go by the progress of its clip. The ground is tested last, so fall
 * uses the result of the frame before. Model and shadow are placed apart from the object in
 * lateFrame, while movement and distances go by the object itself.
 */
#include "pets/PetSkill.h"

#include "combat/PlayerManager.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"
#include "level/road/Road.h"
#include "pets/PetRow.h"

COMPONENT(PetSkill, RoleBase)

void PetSkill::wake() {
    RoleBase::wake();
    // Kept before resize touches it for the first time, as all later sizes are worked out from it.
    oriScale = animator->object().localScale();
}

void PetSkill::enable() {
    const Pet_Data& row = petRow(int(petType));
    level = row.level;
    AttackBase = float(row.atk);
    CritRate = row.critRate;
    CritDamage = row.critDamage;

    animaInfo = {};
    isGravity = true;
    curSpeedY = curForceZ = 0;
    // Anything below zero means that no interruption is running.
    endInterruptTm = -1;
    shrunk = 0;
    resize(0);
}

void PetSkill::frame() {
    if (Time::paused()) return;
    animaInfo = animator->state();
    goOn();
    fall();
    if (endInterruptTm >= 0 && Time::game() > endInterruptTm) SetInterrupt(0, false);
    testGround();
}

void PetSkill::disable() {
    // An interruption may have left the animator switched off, and a skill may have changed its
    // speed.
    animator->setEnabled(true);
    animator->setSpeed(1);
    animator->object().setLocalScale(oriScale);
    for (CommonSkill& skill : skills)
        skill.MidSkill->object().setActive(false);
}

static constexpr float besideHero = 1.4f;  // it never stands right behind him

void PetSkill::findEnemy(const vec3& hero) {
    constexpr float least = 2, arm = 3.8f, most = 6;  // so far ahead its fists meet somebody, and best
    constexpr float sight = 14;                       // further from the hero nobody would see it
    Object& own = object();
    float facing = own.forward().z < 0 ? -1 : 1;
    Ref<Enemy> nearest;
    for (auto& enemy : LevelManger::Instance->LevelEnemys) {
        if (!enemy || !enemy->isBorned || enemy->curHp <= 0) continue;
        const float z = enemy->object().position().z, ahead = (z - own.position().z) * facing;
        // Somebody is already within reach of its fists, so it keeps its place and facing.
        if (ahead >= least && ahead <= most) return;
        const float away = std::abs(z - hero.z);
        // Nearest to the hero, not to itself.
        if (away < sight && (!nearest || away < std::abs(nearest->object().position().z - hero.z)))
            nearest = enemy;
    }
    if (!nearest) return;
    const float goal = nearest->object().position().z;
    if (goal != hero.z) facing = goal < hero.z ? -1 : 1;
    // With the hero at 10 and an enemy at 16 it stands at 12.2, facing right. For an enemy at 14
    // that would be 10.2, too close to the hero, so it moves on to 11.4.
    float place = goal - facing * arm;
    if (std::abs(place - hero.z) < besideHero) place = hero.z + (place < hero.z ? -besideHero : besideHero);
    Tool::SetPositionZ(own, place);
    own.setRotation(lookRotation({0, 0, facing}));
}

void PetSkill::standBeside(const std::vector<Ref<PetSkill>>& others, const vec3& hero) {
    if (others.empty()) return;
    constexpr float room = 3.8f, rounding = 0.01f;
    struct Taken {
        float z, room;
    };
    std::vector<Taken> taken{{hero.z, besideHero}};
    for (const Ref<PetSkill>& other : others)
        taken.push_back({other->object().position().z, room});

    const float wanted = object().position().z, back = object().forward().z < 0 ? 1 : -1;
    // Say the hero is at 10, another form at 12.2, and 13 is wanted. 13, 8.6 and 11.4 are too
    // close to the other form, which leaves 8.4 and 16, and 16 is nearer.
    std::vector<float> places{wanted};  // at the same distance the one further from the enemies first
    for (const Taken& one : taken)
        for (float side : {back, -back})
            places.push_back(one.z + side * one.room);
    // The outermost place is free of everybody, so some place is always left to choose from. The
    // rounding keeps a place exactly at the edge from failing its own test.
    std::erase_if(places, [&](float z) {
        return std::ranges::any_of(
            taken, [=](const Taken& one) { return std::abs(z - one.z) < one.room - rounding; });
    });
    Tool::SetPositionZ(object(),
                       *std::ranges::min_element(places, {}, [=](float z) { return std::abs(z - wanted); }));
}

// ================================================================ its states

void PetSkill::goOn() {
    auto playAndEnd = [&](const NormalSkill& skill) {
        // Until the animator has followed, its time belongs to the clip before, and a finished one
        // would end the skill at once.
        if (!isNameWithCurStateStype()) return;
        animator->setSpeed(skill.SkillAnimSpeed.at(animaInfo.time));
        if (animaInfo.time >= 1) SetAnimation(PetSkillType::Idle);
    };
    switch (stateType) {
        case PetSkillType::Idle:
            resize(Time::gameStep());
            if (shrunk >= 1) SetEnd();
            break;
        case PetSkillType::Skill:
            playAndEnd(*skills.at(size_t(CurSkill)).MidSkill);
            break;
        case PetSkillType::SpecialSkill:
            playAndEnd(*specialSkill);
            break;
        case PetSkillType::BackFly:
            if (animaInfo.is("BackFly") && animaInfo.time >= 1) SetAnimation(PetSkillType::Idle);
            break;
        case PetSkillType::Come:
            resize(-Time::gameStep());
            if (shrunk <= 0) SetAnimation(PetSkillType::Skill);
            break;
    }
}

void PetSkill::SetAnimation(PetSkillType type) {
    stateType = type;
    auto startOver = [](NormalSkill& skill) {
        // Switching it off first makes its enable run again, even if it was still shown from the
        // last time.
        skill.object().setActive(false);
        skill.object().setActive(true);
    };
    switch (type) {
        case PetSkillType::Idle:
            animator->setSpeed(1);
            animator->play("Idle");
            isGravity = true;
            break;
        case PetSkillType::Skill:
            startOver(*skills.at(size_t(CurSkill)).MidSkill);
            animator->play(fmt::format("Skill{}", CurSkill));
            break;
        case PetSkillType::SpecialSkill:
            startOver(*specialSkill);
            animator->play("SpecialSkill");
            break;
        case PetSkillType::BackFly:
            animator->play("BackFly");
            break;
        case PetSkillType::Come:  // it grows in the pose that it has
            break;
    }
}

void PetSkill::SetSkill(int index) {
    CurSkill = index;
    SetAnimation(PetSkillType::Skill);
}

void PetSkill::SetEnd() {
    PlayerManager::Instance->ReleasePetSkill(object());
}

// Its skills wait for the animator, which follows a little later.
bool PetSkill::isNameWithCurStateStype() {
    if (stateType == PetSkillType::Skill) return animaInfo.is("Skill", CurSkill);
    return stateType != PetSkillType::SpecialSkill || animaInfo.is("SpecialSkill");
}

// The camera always sees the same side of it: looking to the left it is mirrored.
void PetSkill::resize(float seconds) {
    // 0 is full size, 1 fully shrunk. With a moveTime of 2 seconds, a step of 0.02 changes it by
    // 0.01. Without a moveTime it jumps to the end at once.
    shrunk = moveTime > 0 ? std::clamp(shrunk + seconds / moveTime, 0.f, 1.f) : float(seconds > 0);
    vec3 size = glm::mix(glm::abs(oriScale), petAnimatorScale, shrunk);
    if (object().forward().z < 0) size.x = -size.x;
    animator->object().setLocalScale(size);
}

// It stands far behind the fight, yet whoever looks over its shadow on the road sees it stand there.
PetSkill::Sight PetSkill::sight() const {
    const vec3 place = object().position(), model = place - vec3(behind, 0, 0);
    const Ref<Camera> camera = Camera::main();
    const vec3 eye = camera ? camera->object().position() : model;
    const float way = eye.x - model.x, wayToRoad = way - behind - before;
    if (wayToRoad <= 0) return {model, place};  // nobody looks from the player's side
    // The share of the line from eye to model that lies before the shadow. With place at 0, behind
    // 6, before 2 and the eye 14 out and 10 up, it is 12 / 20 = 0.6. The model then goes 10 / 0.6
    // below the eye, and the line meets the road just at the shadow.
    const float share = wayToRoad / way;
    return {{model.x, eye.y - (eye.y - place.y) / share, model.z},
            {place.x + before, place.y, glm::mix(eye.z, place.z, share)}};
}

void PetSkill::lateFrame() {
    constexpr float sole = 0.05f;
    const Sight seen = sight();
    // This moves the model alone. The object stays on the road, where falling and the ground test
    // need it.
    animator->object().setPosition(seen.model);
    SetShadow(seen.shadow + vec3(0, sole, 0));
}

// ================================================================ movement

static constexpr float soleReach = 0.3f;

static RayHit groundBelow(const vec3& from, float reach, uint32_t more) {
    const uint32_t layers = ConstData::GroundLayerMask | ConstData::BoardLayerMask | more;
    return Physics::ray(from, {0, -1, 0}, reach, layers);
}

void PetSkill::fall() {
    // A push upwards has to get past this, or it could never leave the ground.
    if (isGround && curSpeedY <= 0) {
        curSpeedY = 0;
        // It presses on what is right below it: a lift takes it along, up and down.
        const RayHit floor = groundBelow(groundPoint->position(), soleReach, ConstData::DefaultLayerMask);
        return moveControl->move({0, floor ? -floor.distance : 0, 0});
    }
    // Called over a pit it stays as high as the road: down there nobody would see its blow.
    const vec3 place = object().position();
    if (!isGravity || place.y <= Road::heightAt(place.z)) return;
    constexpr float most = ConstData::RoleMaxSpeeY;
    float next = std::clamp(curSpeedY - gravity * Time::gameStep(), -most, most);
    // The mean of old and new speed keeps the fall alike at any frame rate: from rest, with
    // gravity 20 and a step of 0.1, it sinks by 0.1.
    moveControl->move({0, (curSpeedY + next) / 2 * Time::gameStep(), 0});
    curSpeedY = next;
}

// It stands as long as its middle, front or back is over ground.
void PetSkill::testGround() {
    vec3 middle = object().position() + characterControllerCenter;
    vec3 side(0, 0, characterControllerRadius);
    float half = characterControllerHeight / 2;
    // The ray below the feet also takes the default layer, while those at front and back take only
    // ground and boards.
    isGround = moveControl->isGrounded() ||
               groundBelow(groundPoint->position(), soleReach, ConstData::DefaultLayerMask) ||
               groundBelow(middle + side, half, 0) || groundBelow(middle - side, half, 0);
}

void PetSkill::AddForce(vec3 dir) {
    curSpeedY = dir.y;
    curForceZ = dir.z;
}

void PetSkill::DoForceMove() {
    if (float way = fadePush(curForceZ, drag); way != 0) moveControl->move({0, 0, way});
}

void PetSkill::ConstSpeedMove() {
    // Unlike DoForceMove this leaves the speeds as they are, so the push doesn't fade.
    moveControl->move(vec3(0, curSpeedY, curForceZ) * Time::gameStep());
}

void PetSkill::SetInterrupt(float interruptTm, bool isStart) {
    // Starting again replaces the end time instead of adding to it. The pose stands still until
    // frame finds that time passed.
    endInterruptTm = isStart ? Time::game() + interruptTm : -1;
    animator->setEnabled(!isStart);
}

// ================================================================ damage

float PetSkill::GetDamage(float AttackArgument, float Value) const {
    float damage = AttackBase * AttackArgument + Value;
    // With a CritRate of 0.25 the draw has to be below 25. An attack of 100 with argument 1.5 and
    // value 20 does 170, and a critical one with CritDamage 0.5 does 255.
    bool isCritical = CritRate > 0 && CritRate * 100 > float(Random::range(1, 100));
    return isCritical ? damage * (1 + CritDamage) : damage;
}
