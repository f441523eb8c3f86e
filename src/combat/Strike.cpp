/*
 * Turns a damage point and its striker into the AttackParam that a victim receives. The table's
 * numbers, where there are any, are written into the point's AttackArgument and Value; of and
 * ofTeam then pass these two through the striker's GetDamage, so readSkillDamage has to run before
 * the hit is built. The table lookup depends on the current hero and the save, while plain and
 * sure take their damage directly and need neither a striker nor a point.
 */
#include "combat/Strike.h"

#include "combat/Player.h"
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "level/camera/CameraManager.h"

// A text with a single pair serves every node: "3,40" with nodeId 2 gives (3, 40). With more pairs
// the number must fit: "1,10;2,20" with nodeId 2 gives none.
std::optional<vec2> Strike::damagePair(std::string_view amounts, int nodeId) {
    auto pairs = split(amounts, ';');
    if (pairs.size() == 1) nodeId = 0;
    if (nodeId < 0 || nodeId >= int(pairs.size())) return {};
    auto numbers = split(pairs[size_t(nodeId)], ',');
    if (numbers.size() < 2) return {};
    return vec2(readNumber(numbers[0]), readNumber(numbers[1]));
}

const SkillDamdge* Strike::skillRow(SelfType side, const Ref<RoleBase>& role, int slot) {
    Ref<Player> hero = Player::Instance;
    if (!hero || side == SelfType::Enemy) return nullptr;  // also on the models that menus show
    const DataManager& data = *DataManager::Instance;
    // On the pet side without a role, the hero's own skill and level are read instead.
    bool ofPet = side == SelfType::Pet && role;
    const RoleBase& owner = ofPet ? *role : *hero;
    if (ofPet && owner.petId() < 0) return nullptr;
    // The slot indexes both the saved skills and the fighter's own list, so the two must keep the
    // same order; at() throws for a slot that either of them lacks.
    int level = ofPet
                    ? data._savePets.at(size_t(owner.petId())).saveSkills.at(size_t(slot)).skillLevel
                    : data._savePlayers.at(size_t(hero->GetRoleID())).saveSkills.at(size_t(slot)).skillLevel;
    int id = int(owner.skills.at(size_t(slot)).MidSkill->skillTypeId);
    return ConfigData::Instance().skillDamageConfigData.find(id, level);
}

// What the skin that a hero wears adds to a skill, as a share.
static float skinBonus(int hero, int slot) {
    const DataManager& data = *DataManager::Instance;
    const int worn = data._savePlayers.at(size_t(hero)).curSkinI;
    const Skin_Data skin = data.GetSkinDataByRoleID(hero).at(size_t(worn));
    // The bonus counts only for the one slot that the worn skin names.
    return skin.skillId == slot ? skin.addSkillNum : 0;
}

void Strike::readSkillDamage(AnimaPoint& point, SelfType side, const Ref<RoleBase>& role, int slot) {
    const SkillDamdge* row = skillRow(side, role, slot);
    if (!row) return;
    // Worked out from the row each time, not from the point's old numbers, so repeated calls don't
    // pile up. A pair "2,30" with multiples 1.5 and 2 and a skin bonus of 0.1 gives 2 * 1.5 * 1.1
    // = 3.3 and 30 * 2 * 1.1 = 66.
    if (auto pair = damagePair(row->damagePointAmount, point.nodeId)) {
        const float skin = side == SelfType::Pet ? 1 : 1 + skinBonus(Player::Instance->GetRoleID(), slot);
        point.AttackArgument = pair->x * row->percentDamageMultiple * skin;
        point.Value = pair->y * row->constDamageMultiple * skin;
    }
}

// The rate is compared as a percentage: 0.25 comes true for draws below 25. A rate of 0 fails even
// on the lowest draw, because the comparison is strict.
bool Strike::draw(float rate) {
    return rate * 100 > float(Random::range(0, 100));
}

AttackBuff Strike::drawDebuff(const AnimaPoint& point) {
    return draw(point.attackBuffRate) ? point.attackbuff : AttackBuff::None;
}

SpecialAttackPtr Strike::drawSpecialAttack(const SpecialAttackPtr& specialAttack) {
    return specialAttack && draw(specialAttack->specialTypeRate) ? specialAttack : nullptr;
}

vec3 Strike::push(const RoleBase& striker, const RoleBase& victim, const AnimaPoint& point) {
    vec3 facing = striker.object().forward();
    vec3 toVictim = victim.object().position() - striker.object().position();
    // A victim exactly beside the striker, at 90 degrees, counts as behind. With force.z 8 and a
    // facing of +z, one who stands behind is pushed by -8.
    if (point.isForceAround && angleBetween(facing, toVictim) >= 90) facing = -facing;
    return facing * point.force.z + vec3(0, point.force.y, 0);
}

AttackParam Strike::of(RoleBase& striker, const AnimaPoint& point) {
    AttackParam hit;
    hit.curRole = striker;
    hit.roleType = striker.roleBaseType;
    hit.curProptyType = striker.roleProptyType;
    hit.buffLevel = striker.buffLevel;
    // Fighters look straight along the level. One that is turned, for a camera, pushes to the right.
    vec3 facing = striker.object().forward();
    if (std::abs(facing.z) != 1) facing = {0, 0, 1};
    hit.isbounded = point.isBound;
    // The bound force is taken as it stands; only the ordinary one follows the facing.
    hit.force = point.isBound ? point.boundForce : facing * point.force.z + vec3(0, point.force.y, 0);
    // Drawn once and before the damage, so that the flag in the hit and the damage agree.
    hit.isCrit = striker.GetDamageIsCritical();
    hit.damage = striker.GetDamage(point.AttackArgument, point.Value, hit.isCrit);
    hit.attackbuff = drawDebuff(point);
    hit.hurtType = point.hurtType;
    hit.isSkill = point.isSkill;
    hit.hurtEffectType = point.hurtEffectType;
    hit.hurtEffectI = point.hurtEffectI;
    hit.isPercentDamage = point.isPercentDamage;
    hit.percentDamage = point.percentDamage;
    return hit;
}

AttackParam Strike::plain(float damage, HurtType hurtType, const vec3& force) {
    AttackParam hit;
    hit.damage = damage;
    hit.hurtType = hurtType;
    hit.force = force;
    return hit;
}

AttackParam Strike::sure(float damage, HurtType hurtType) {
    AttackParam hit = plain(damage, hurtType);
    hit.isSure = true;
    return hit;
}

// Differs from of in that the push may turn towards a victim behind, and that buffLevel, isSkill
// and the hurt effects keep AttackParam's defaults.
AttackParam Strike::ofTeam(TeamRole& striker, const RoleBase& victim, const AnimaPoint& point) {
    AttackParam hit;
    hit.curRole = striker;
    hit.roleType = striker.roleBaseType;
    hit.curProptyType = striker.roleProptyType;
    hit.isbounded = point.isBound;
    hit.force = push(striker, victim, point);
    hit.isCrit = striker.GetDamageIsCritical();
    hit.damage = striker.GetDamage(point.AttackArgument, point.Value, hit.isCrit);
    // Applied after the critical bonus: 100 becomes something from 95 to 105.
    hit.damage *= Random::range(0.95f, 1.05f);
    hit.attackbuff = drawDebuff(point);
    hit.hurtType = point.hurtType;
    hit.isPercentDamage = point.isPercentDamage;
    hit.percentDamage = point.percentDamage;
    return hit;
}

void Strike::shakeCamera(const AnimaPoint& point) {
    if (point.IsCameraShake && CameraManager::Instance)
        CameraManager::Instance->CameraShake(point.cameraShakeType, point.shakeNowStrength,
                                             point.nowAttenuation, point.nowMinStrehgth, point.durtion);
}
