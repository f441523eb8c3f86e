#include "combat/PlayerManager.h"
#include "combat/RoleBase.h"
#include "data/DataManager.h"
#include "pets/PetSkill.h"
#include "pets/PetToEsc.h"

// In a step of a skill: calls the big form of the fighter's pet, or without a fighter that of the present
// one. With isPetQStart its small form, below this, comes first.
class ShowPartnterSkill : public Component {
public:
    int petSkillIndex = 0;
    PetDir petDir = PetDir::SameDirWithPlayer;
    bool isPetQStart = false;
    FIELDS(petSkillIndex, petDir, isPetQStart)

    void enable() override {
        Ref<RoleBase> role = object().getUpward<RoleBase>();
        if (!PlayerManager::Instance) return;  // a model that a menu shows
        int pet = role ? role->petId() : DataManager::Instance->curPetI;
        Ref<PetSkill> big = PlayerManager::Instance->SetWithPetSkill(pet, petSkillIndex, petDir, isPetQStart);
        Ref<PetToEsc> small = isPetQStart ? object().getBelow<PetToEsc>(true) : Ref<PetToEsc>();
        if (!big || !small) return;
        small->object().setActive(true);
        small->SetInit(big, petSkillIndex);
    }
};
COMPONENT(ShowPartnterSkill, Component)
