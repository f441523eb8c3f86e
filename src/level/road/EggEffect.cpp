/*
 * Plays a sound when something on the hero's or the pet's layer touches the object. On its first
 * frame the object hides itself unless savePassChapterI is 0 and the player has no pet.
 */
#include "config/ConstData.h"
#include "data/DataManager.h"
#include "engine/physics/Collider.h"
#include "framework/SoundManager.h"

// The egg of the first pet, for a beginner without one.
class EggEffect : public Component {
public:
    SoundClip eggAudioClip;
    FIELDS(eggAudioClip)

    void firstFrame() override {
        const DataManager& data = *DataManager::Instance;
        if (data.savePassChapterI != 0 || data.isHavePet()) object().setActive(false);
    }
    void contactEnter(const Contact& contact) override {
        const int layer = contact.object().layer();
        if (layer == ConstData::PlayerLayer || layer == ConstData::PetLayer)
            SoundManager::self->SetEffectAC(eggAudioClip);
    }
};
COMPONENT(EggEffect, Component)
