/*
 * Plays a clip through SoundManager each time the object is enabled, as an effect or as speech
 * according to audioType.
 */
#include "framework/DebugUtil.h"
#include "framework/SoundManager.h"

enum class AudioType { None = 0, Effect = 1, Speak = 2 };

// Makes a sound when its object appears.
class SoundPlayer : public Component {
public:
    AudioType audioType = AudioType::None;
    SoundClip ac;
    FIELDS(audioType, ac)

    void enable() override {
        // Without a clip there is no warning either, even if the type is still None.
        if (!ac) return;
        // The manager's wake has to have run by now, as it sets self.
        SoundManager& sound = *SoundManager::self;
        switch (audioType) {
            case AudioType::Effect:
                return sound.SetEffectAC(ac);
            case AudioType::Speak:
                return sound.SetPlaySpeakAC(ac);
            case AudioType::None:
                return DebugUtil::Warning("记得选择audioType: " + object().path());
        }
    }
};
COMPONENT(SoundPlayer, Component)
