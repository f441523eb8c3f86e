#include "framework/SoundManager.h"

// Silences a scene's own sounds while the player has sound off.
class CloseAllAudioClip : public Component {
public:
    std::vector<Ref<Object>> SceneAudioSources;
    FIELDS(SceneAudioSources)

    void enable() override {
        for (auto& source : SceneAudioSources)
            source->setActive(SoundManager::self->beAllSoundPlay);
    }
};
COMPONENT(CloseAllAudioClip, Component)
