/*
 * Hands clips to the shared sound channels and keeps what has to last between calls: the time of
 * the last press heard and the music to return to. SetPlayPetRoleAudio and TemporaryBgAc each
 * remember their own clip, so neither overwrites the other's. Other code reaches the component
 * through self, which wake sets.
 */
#include "framework/SoundManager.h"

COMPONENT(SoundManager, Component)

Ref<SoundManager> SoundManager::self;

static std::array<SoundChannel*, 5> allChannels() {
    return {&Sound::music(), &Sound::effects(), &Sound::loops(), &Sound::speech(), &Sound::tutorial()};
}

void SoundManager::wake() {
    self = this;
}

void SoundManager::playOrStop(SoundChannel& channel, bool isPlay) {
    if (isPlay)
        channel.play();
    else
        channel.stop();
}

void SoundManager::playPress(SoundClip audioClip) {
    constexpr double together = 0.1;  // seconds: a screen that it opens may act in its first frame
    // After a press at 5.00 s, one at 5.05 s is silent. It leaves pressTm alone, so silent presses
    // don't prolong the pause.
    if (!audioClip || Time::real() < pressTm + together) return;
    pressTm = Time::real();
    SetEffectAC(audioClip);
}

void SoundManager::SetPlaySpeakAC(SoundClip audioClip) {
    if (audioClip) Sound::speech().play(audioClip);
}

void SoundManager::SetSpeakAudioVolume(float volume) {
    Sound::speech().setVolume(volume);
    Sound::loops().setVolume(volume);
}

void SoundManager::setAllSound(bool isOn) {
    beAllSoundPlay = isOn;
    for (SoundChannel* channel : allChannels())
        channel->setVolume(isOn ? 1 : 0);
}

void SoundManager::SetAllSoundCanPlay() {
    for (SoundChannel* channel : allChannels())
        channel->setMuted(false);
}

void SoundManager::SetPlayPetRoleAudio(bool isStart) {
    if (isStart) tempBgAudio = Sound::music().clip();
    // The exchange empties tempBgAudio as it hands the clip back, so nothing stays remembered
    // after the end.
    SetPlayBgAC(isStart ? bg_PetRole : std::exchange(tempBgAudio, {}));
}

void SoundManager::TemporaryBgAc(bool isStart) {
    SoundChannel& music = Sound::music();
    if (isStart) {
        acBefore = music.clip();
        isBeforeBgPlaying = music.playing();
    } else if (isBeforeBgPlaying) {
        music.play(acBefore);
    } else {
        // Music that wasn't playing gets its clip back but isn't started.
        music.setClip(acBefore);
    }
}
