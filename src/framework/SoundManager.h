#pragma once
#include "engine/services/Sound.h"
#include "framework/Game.h"

// The sounds that the whole game shares, and the channels that play them. Volumes run from 0 to 1.
class SoundManager : public Component {
public:
    static Ref<SoundManager> self;

    // --- menus
    SoundClip exit, exit_;  // most clicks; the click on leaving
    SoundClip level, upgrade, revive, N_Start, S_Start, start, shop, buy, recieve;
    // --- music: fights, bosses, menus, the partner hero's phase, the tap sequence
    SoundClip bg_fight, bg_boss, bg_miracal, bg_PetRole, bg_Qte;
    // --- by hero, pet, holy item, and hero or pet that is switched to
    std::vector<SoundClip> ef_Zandor, ef_ZorIdle, ef_ZorAttack, ef_ZorShowTime, ef_Fly, ef_Pet, ef_Holy,
        ef_switch, petComeAudioClip;
    SoundClip ef_ZorshowWing, ef_dead, ef_revive, ef_win, ef_fail, ef_star;
    FIELDS(exit, exit_, level, upgrade, revive, N_Start, S_Start, start, shop, buy, recieve, bg_fight,
           bg_boss, bg_miracal, bg_PetRole, bg_Qte, ef_Zandor, ef_ZorIdle, ef_ZorAttack, ef_ZorShowTime,
           ef_Fly, ef_Pet, ef_Holy, ef_switch, petComeAudioClip, ef_ZorshowWing, ef_dead, ef_revive, ef_win,
           ef_fail, ef_star)

    bool beAllSoundPlay = true;  // the player's switch for all sound

    // Once, beside all others.
    void SetEffectAC(SoundClip audioClip) { Sound::effects().playBeside(audioClip); }
    // That of a button or the back key. What it does may work other buttons: one press is heard once.
    void playPress(SoundClip audioClip);

    // One speech cuts another off.
    void SetPlaySpeakAC(SoundClip audioClip);
    void SetStopSpeakAC() { Sound::speech().stop(); }

    // Sounds that go on, as engines do.
    void SetPlayloopAC(SoundClip audioClip) { Sound::loops().play(audioClip); }
    void SetPlayloopAC(bool isPlay) { playOrStop(Sound::loops(), isPlay); }
    void SetLoopAudioStop() { Sound::loops().stop(); }

    // Music, from its start.
    void SetPlayBgAC(SoundClip audioClip) { Sound::music().play(audioClip); }
    void SetPlayBgAC(bool isPlay) { playOrStop(Sound::music(), isPlay); }

    void SetTeachAudioPlay(SoundClip audioClip) { Sound::tutorial().play(audioClip); }
    void SetStopTeachAudio() { Sound::tutorial().stop(); }

    void SetBgAudioVolume(float volume) { Sound::music().setVolume(volume); }
    void SetEffectAudioVolume(float volume) { Sound::effects().setVolume(volume); }
    void SetSpeakAudioVolume(float volume);  // of speech and of the sounds that go on
    void SetTeachAudioVolume(float volume) { Sound::tutorial().setVolume(volume); }

    // The player's switch. What plays goes on unheard.
    void SetAllSoundPlay() { setAllSound(true); }
    void SetAllSoundStop() { setAllSound(false); }
    // Unmutes every channel.
    void SetAllSoundCanPlay();

    // The partner hero's music, and back.
    void SetPlayPetRoleAudio(bool isStart);
    // Remembers the music, and plays it again as it was.
    void TemporaryBgAc(bool isStart);

    void wake() override;

private:
    static void playOrStop(SoundChannel& channel, bool isPlay);
    void setAllSound(bool isOn);

    double pressTm = -1;             // real time of the last press that was heard
    SoundClip tempBgAudio;           // the music before the partner hero's
    SoundClip acBefore;              // that TemporaryBgAc remembers,
    bool isBeforeBgPlaying = false;  // and whether it played
};
