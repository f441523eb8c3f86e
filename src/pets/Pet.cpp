/*
 * Each unpaused frame a pet first finds out whether its big form stands in its place, then steps
 * away from other pets, and after that acts as any fighter of the team. leaveField keeps isAway,
 * body and shadow in step, and keepApart relies on that flag to pass over hidden pets. ReadData
 * looks up its rows by the RoleID, level and stars that readIdentity sets, so the identity has to
 * come first.
 */
#include "pets/Pet.h"

#include "combat/AdsorbSkill.h"
#include "combat/Player.h"
#include "combat/PlayerManager.h"
#include "data/DataManager.h"
#include "engine/draw/Mesh.h"
#include "framework/start/GameManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "pets/PetRow.h"
#include "pets/PetSkill.h"

COMPONENT(Pet, TeamRole)

// ================================================================ life

void Pet::wake() {
    TeamRole::wake();
    HP = curHp = 1;  // until the first frame the panel shows it well
}

void Pet::enable() {
    SetAnimation(PlayerStateType::ComeIn);
}

void Pet::firstFrame() {
    isGravity = true;
    IsInit = true;
    SetInit(false);
}

void Pet::frame() {
    if (!Time::paused()) {
        changeForm();
        keepApart();
    }
    TeamRole::frame();
}

void Pet::disable() {
    // A pet switched off while it is away gets its body and shadow back here, otherwise it would
    // still be hidden when it is switched on again.
    if (isAway) leaveField(false);
    if (isStartRoll) CloseRoll();
    if (LevelManger::Instance && Player::Instance) LevelManger::Instance->LookAllEnemy();
}

// ================================================================ beside its big form, and other pets

// The two are one. It is away while that stands, and comes back where it shrank.
void Pet::changeForm() {
    // In these states no big form is looked for, so a hidden pet shows itself again. ComeBack is
    // the exception: one that is already away stays away in it.
    const bool isGone =
        stateType == PlayerStateType::QTE || beDead() || (stateType == PlayerStateType::ComeBack && !isAway);
    Ref<PetSkill> big = isGone ? Ref<PetSkill>() : PlayerManager::bigFormOf(petId());
    // Only a change gets through, so leaveField runs once as the form appears and once as it goes.
    if (bool(big) != isAway) leaveField(bool(big));
    if (!big) return;
    vec3 place = big->object().position();
    object().setPosition({object().position().x, place.y, place.z});
    constexpr float moment = 0.1f;  // seconds
    isInvincible = true;
    // Set anew in every frame while the form stands, so a short time is enough and little of it is
    // left over afterwards.
    wuDiTime = moment;
}

void Pet::leaveField(bool isLeaving) {
    isAway = isLeaving;
    if (isLeaving) {
        if (adsorptionGo) adsorptionGo->setActive(false);
        // The skill that calls the form goes on, since it may still be playing as the form
        // appears. Whatever else the pet was doing is broken off.
        const bool isCalling = stateType == PlayerStateType::Skill && CurSkill > 0;
        if (!isCalling) SetAnimation(PlayerStateType::Move);
        if (Player::Instance) LevelManger::Instance->LookAllEnemy();
    }
    if (!beDead()) SetMove(!isLeaving);
    if (Ref<Figure> body = object().getBelow<Figure>(true)) body->visible = !isLeaving;
    if (shadowTf) shadowTf->setActive(!isLeaving);
}

// Two in one place would look like one creature with four eyes.
void Pet::keepApart() {
    constexpr float room = 1.3f, speed = 4;  // units, and units a second
    if (isAway || stateType == PlayerStateType::QTE || !GameSceneManager::Instance) return;
    for (const Ref<Pet>& other : GameSceneManager::Instance->listGamePet) {
        if (!other || &*other == this || !other->object().active() || other->isAway) continue;
        const vec3 gap = object().position() - other->object().position();
        // With 0.9 between them 0.4 is missing. This pet moves by 0.2 at most, because the other
        // one does its own half in its own frame.
        const float missing = room - std::abs(gap.z);
        if (missing <= 0 || std::abs(gap.y) > room) continue;
        // At exactly the same spot the place in the team decides. Without that both would step to
        // the same side and never part.
        const bool isRight = gap.z != 0 ? gap.z > 0 : curArrayIndex > other->curArrayIndex;
        const float step = std::min(speed * Time::gameStep(), missing / 2);
        moveControl->move({0, 0, isRight ? step : -step});
    }
}

// ================================================================ who it is

// In a hero's trial the level of that hero holds for it, too.
void Pet::readIdentity(bool isRelive) {
    const DataManager& data = *DataManager::Instance;
    const LevelManger& levels = *LevelManger::Instance;
    // One that is revived keeps the RoleID that it had, and only level and stars are read again.
    if (!isRelive) RoleID = data.curPetArray.at(size_t(curArrayIndex));
    const PetProperty& saved = data._savePets.at(size_t(RoleID));
    level = levels.isUseAppointRole ? levels.AppointRolePropertys.level : saved.petLevel;
    roleStageI = saved.petStageI;
}

// One row of the table, times its stars. Nothing else makes a pet stronger.
void Pet::ReadData() {
    auto stars = DataManager::Instance->GetCurPetStarProptyList(RoleID);
    if (roleStageI < 1 || roleStageI > int(stars.size()))
        Log::error("DataManager: listPetAllStarPropty has no row for pet {} with {} stars", RoleID,
                   roleStageI);
    // Stars outside the table take its nearest end: with three rows, 5 stars count as 3 and 0 as
    // 1. An empty table leaves the row as it is.
    float star = stars.empty() ? 1 : stars[size_t(std::clamp(roleStageI, 1, int(stars.size())) - 1)].addNum;
    const Pet_Data& row = petRow(RoleID, level);
    HpBase = star * float(row.life);
    AttackBase = star * float(row.atk);
    CritRate = star * row.critRate;
    CritDamage = star * row.critDamage;
}

int Pet::weaponInHand() const {
    const DataManager& data = *DataManager::Instance;
    return data._savePlayers.at(size_t(data.curPlayerI)).weaponI;
}

// ================================================================ skills

bool Pet::SetSkill(int skill) {
    constexpr int ownSkills = 3;
    if (!isAble() || stateType == PlayerStateType::Relive || GameManager::gamestate == GameState::Win ||
        skill < 0 || skill >= int(skills.size()))
        return false;
    bool isFree = stateType == PlayerStateType::Move || stateType == PlayerStateType::Attack ||
                  stateType == PlayerStateType::Jump || stateType == PlayerStateType::Hurt;
    // The first three slots need a free moment. Later ones may break in on other states too, as
    // long as isAble agrees.
    if (skill < ownSkills && !isFree) return false;
    if (skills[size_t(skill)].isSetPetSkillWhenStart && PlayerManager::isPetSkillOut()) return false;

    // Everything that can refuse comes before this, so a refused call costs no wait. The wait
    // belongs to the slot asked for, while the skill comes from slot 0 or 1: slot 4 waits as 4 and
    // plays as 1.
    startSkillCD(skill);
    CurSkill = getPetSkillId(std::min(skill, 1));
    jumpCount = 0;

    // Kestrune's whirlwind rises at the hero, Solvyr's suction begins.
    constexpr size_t whirlwind = 4;
    if (RoleID == int(PetType::Kestrune) && Player::Instance && Player::Instance->skills.size() > whirlwind)
        Player::Instance->skills[whirlwind].MidSkill->object().setActive(true);
    if (RoleID == int(PetType::Pet09) && adsorptionGo) adsorptionGo->setActive(true);

    if (skills[size_t(CurSkill)].isSetPetSkillWhenStart)
        SetPetSkill();
    else
        SetAnimation(PlayerStateType::Skill);
    return true;
}

void Pet::SetAdsorption(bool isStart, Ref<Object> target) {
    adsorptionTF = target;
    if (isStart) return SetAnimation(PlayerStateType::Adsorption);
    if (adsorptionDamage) adsorptionDamage->setActive(true);
    SetAnimation(PlayerStateType::Move);
}

void Pet::leaveFor(PlayerStateType next) {
    // stateType is still the old one here. However the roll ends, the enemies that it pulls along
    // are let go.
    if (stateType == PlayerStateType::RushAttack && adsorbSkillObj) adsorbSkillObj->SetAdsorbEnd();
    TeamRole::leaveFor(next);
}
