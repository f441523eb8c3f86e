/*
 * Checks the sound switch and the choice of background music through SoundManager, by looking at
 * the channels of Sound. Silence is a matter of volume only, so the music keeps its clip and goes
 * on unheard. The manager is made by the fixture, and the tests reach the same one through its
 * static self.
 */
#include "framework/SoundManager.h"
#include "level/LevelManger.h"
#include "PanelFixture.h"

namespace {

class SoundManagerTest : public PanelFixture {
protected:
    SoundManager& sound = *SoundManager::self;
};

TEST_F(SoundManagerTest, TheSwitchSilencesAllAndMusicGoesOn) {
    sound.SetAllSoundStop();
    // The music is chosen while the switch is off: it must start, but at volume 0, so that it can
    // be heard as soon as the switch is back on.
    sound.SetPlayBgAC(sound.bg_miracal);
    for (SoundChannel* channel :
         {&Sound::music(), &Sound::effects(), &Sound::speech(), &Sound::loops(), &Sound::tutorial()})
        EXPECT_EQ(channel->volume(), 0);
    EXPECT_TRUE(Sound::music().playing());
    sound.SetAllSoundPlay();
    EXPECT_EQ(Sound::music().volume(), 1);
    EXPECT_TRUE(Sound::music().playing());
}

TEST_F(SoundManagerTest, MusicComesBackAsItWas) {
    for (bool isPlaying : {true, false}) {
        sound.SetPlayBgAC(sound.bg_fight);
        // With a bool the call starts or stops the music and leaves the clip as it is.
        sound.SetPlayBgAC(isPlaying);
        sound.TemporaryBgAc(true);
        sound.SetPlayBgAC(sound.bg_Qte);
        // Ending the interlude brings back both the clip and whether it played. In the second
        // round the music had been stopped, and the clip played in between must not leave it
        // running.
        sound.TemporaryBgAc(false);
        EXPECT_EQ(Sound::music().clip(), sound.bg_fight);
        EXPECT_EQ(Sound::music().playing(), isPlaying);
    }
}

TEST_F(SoundManagerTest, FightsHaveTheMusicOfTheirLevel) {
    LevelManger& levels = World::create("levels").add<LevelManger>();
    levels.levelInfors.resize(2);
    levels.levelInfors[1].level_bgfight = SoundClip("bg_fight2");
    levels.levelBossInfors.resize(1);
    levels.levelBossInfors[0].level_bgfight = SoundClip("bg_boss2");
    struct {
        int mode, level;
        const char* music;
    } cases[] = {
        {0, -1, "bg_fight"}, {0, 0, "bg_fight"}, {1, 1, "bg_fight2"}, {2, 1, "bg_boss2"}, {2, 0, "bg_fight"}};
    // Mode 2 reads the boss levels, which count from 1: level 1 takes entry 0, and level 0 has
    // none. A level that is out of range or has no music of its own falls back to bg_fight.
    for (auto& [mode, level, music] : cases) {
        data->selectChapterMode = mode;
        data->selectChapterI = level;
        levels.PlayBgAudioClip();
        EXPECT_EQ(Sound::music().clip(), SoundClip(music)) << mode << " " << level;
    }
}

}  // namespace
