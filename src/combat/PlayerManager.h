#pragma once
#include "combat/PetType.h"
#include "engine/content/Template.h"
#include "framework/Game.h"

class PetSkill;

// The templates of all heroes and pets. It stays for the rest of the run.
class PlayerManager : public Component {
public:
    static Ref<PlayerManager> Instance;

    std::vector<Template> rolePrefabs;      // heroes: number × 3 + skin
    std::vector<Template> petPrefabs;       // companion pets, by number
    std::vector<Template> PetSkillPrefabs;  // big pets that come for one blow, by number
    FIELDS(rolePrefabs, petPrefabs, PetSkillPrefabs)

    // Of a hero as the player dressed him.
    const Template& roleTemplate(int hero) const;

    // Places a pet's big form beside the controlled hero and, unless isPetQStart, lets it begin. Where it
    // would strike nobody, it stands before the nearest enemy. None, and nothing happens, for pets without
    // one.
    Ref<PetSkill> SetWithPetSkill(int pet, int skillIndex, PetDir petDir, bool isPetQStart);
    // Pets wait for it with their own calls: of several big forms at once one would see nothing else.
    static bool isPetSkillOut() { return !bigForms().empty(); }
    // That of this pet while it stands, or its small form grows in its place. Else none.
    static Ref<PetSkill> bigFormOf(int pet);
    // A big pet whose blow is over.
    void ReleasePetSkill(Object& pet) { pet.setActive(false); }

    // Reads the templates of a pet now: its first call takes no longer than others.
    void preparePet(int pet) const;

    void wake() override;

private:
    static const std::vector<Ref<PetSkill>>& bigForms();  // those that are out
    std::vector<Ref<PetSkill>> placedForms;
};
