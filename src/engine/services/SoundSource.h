#pragma once
#include "engine/core/Component.h"
#include "engine/services/SoundChannel.h"

namespace engine {

// A sound of the scene: it plays as long as its object is active.
class SoundSource : public Component {
public:
    SoundClip clip;
    float volume = 1;  // 0 to 1
    bool loop = true;
    FIELDS(clip, volume, loop)

    void enable() override;
    void disable() override;
    SoundChannel& channel() { return channel_; }

private:
    SoundChannel channel_;
};

}  // namespace engine
