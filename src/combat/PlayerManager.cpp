/*
 * Keeps the templates of heroes and pets across scenes and brings out the big pets.
 * SetWithPetSkill spawns one inactive, places and turns it by the controlled hero, then starts its
 * skill or leaves that to the caller. Each goes into placedForms, and bigForms drops those no
 * longer out whenever somebody asks, so that no form has to be signed off.
 */
#include "combat/PlayerManager.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/content/Checker.h"
#include "framework/DebugUtil.h"
#include "framework/ResourcePool.h"
#include "level/camera/CameraManager.h"
#include "pets/PetSkill.h"

COMPONENT(PlayerManager, Component)

static constexpr int heroes = 5, skins = 3;
// roleTemplate reaches up to 4 × 3 + 2 = 14, so fifteen entries are needed.
static Checker::AtLeast allHeroes(heroes* skins, &PlayerManager::rolePrefabs, "rolePrefabs");
static Checker::AtLeast skinsOfAllHeroes(heroes, &DataManager::roleSkinNum, "roleSkinNum");

Ref<PlayerManager> PlayerManager::Instance;

void PlayerManager::wake() {
    DebugUtil::LaunchStep("EndPlayerManager");
    object().keepAcrossScenes();
    Instance = this;
    ResourcePool& pool = ResourcePool::Instance();
    pool.init();
    pool.StartPreSpawn(pool.PreSpawnDelaytime);
}

// Hero 2 in skin 1 gets entry 2 × 3 + 1 = 7.
const Template& PlayerManager::roleTemplate(int hero) const {
    int skin = DataManager::Instance->_savePlayers.at(size_t(hero)).curSkinI;
    return rolePrefabs.at(size_t(hero * skins + skin));
}

// Each list is checked by its own length, and a number outside it, such as -1, is passed over.
void PlayerManager::preparePet(int pet) const {
    for (const auto* forms : {&petPrefabs, &PetSkillPrefabs})
        if (pet >= 0 && pet < int(forms->size()) && (*forms)[size_t(pet)]) (*forms)[size_t(pet)].prepare();
}

Ref<PetSkill> PlayerManager::SetWithPetSkill(int pet, int skillIndex, PetDir petDir, bool isPetQStart) {
    bool isKnown = pet >= 0 && pet < int(PetSkillPrefabs.size()) && PetSkillPrefabs[size_t(pet)];
    if (!isKnown || !Player::Instance) return {};
    const Player& hero = *Player::Instance;
    Ref<Object> placed =
        ResourcePool::Instance().Spawn(PetSkillPrefabs[size_t(pet)], hero.object().position());
    if (!placed) return {};
    placed->setActive(false);

    Ref<PetSkill> skill = placed->get<PetSkill>();
    // A copy, taken before the new form joins the list: otherwise standBeside would be given the
    // form itself as one of the others.
    const std::vector<Ref<PetSkill>> others = bigForms();
    placedForms.push_back(skill);
    vec3 offset = skill->skillPos.at(size_t(skillIndex));
    // The offset's height is ignored and its z is mirrored with the hero: with z = 2 and the hero
    // at 10, the form stands at 12 when he looks right, at 8 when he looks left.
    vec3 place = hero.object().position() + vec3(offset.x, 0, hero.isLookRight ? offset.z : -offset.z);
    vec3 way(0, 0, hero.isLookRight == (petDir == PetDir::SameDirWithPlayer) ? 1 : -1);
    if (petDir == PetDir::FaceToScreen) {
        place.z = CameraManager::Instance->MainCamera->object().position().z;
        way = vec3(1, 0, 0);
    }
    placed->setPosition(place);
    placed->setRotation(lookRotation(way));
    if (petDir == PetDir::SameDirWithPlayer) skill->findEnemy(hero.object().position());
    skill->standBeside(others, hero.object().position());
    // The caller gets it placed but still inactive, and has to activate it and start its skill.
    if (isPetQStart) return skill;
    placed->setActive(true);
    skill->SetSkill(skillIndex);
    return skill;
}

// Hands out the list itself, which the next call may shorten: copy it to keep it.
const std::vector<Ref<PetSkill>>& PlayerManager::bigForms() {
    static const std::vector<Ref<PetSkill>> none;
    if (!Instance) return none;
    std::erase_if(Instance->placedForms, [](auto& form) { return !form || !form->isOut(); });
    return Instance->placedForms;
}

Ref<PetSkill> PlayerManager::bigFormOf(int pet) {
    for (const Ref<PetSkill>& form : bigForms())
        if (int(form->petType) == pet) return form;
    return {};
}
