/*
 * Starts its clip when enabled and stops it when disabled; fields changed in between wait for the
 * next enabling.
 */
#include "engine/services/SoundSource.h"

#include "engine/core/Type.h"

namespace engine {

COMPONENT(SoundSource, Component)

void SoundSource::enable() {
    channel_.setVolume(volume);
    channel_.setLoop(loop);
    channel_.play(clip);
}

void SoundSource::disable() {
    channel_.stop();
}

}  // namespace engine
