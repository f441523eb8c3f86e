/*
 * Checks the three sound channels against the mixer library and the game's clock. Each test works
 * on small silent WAV files written to a temporary folder, which stands in for the content root
 * while the test runs. The channels are shared by the whole program, so the fixture's destructor
 * stops them and resets volume and mute before it restores the root.
 */
#include "engine/services/Sound.h"

#include <gmock/gmock.h>
#include <SDL_mixer.h>

#include "engine/content/Resources.h"
#include "engine/core/Time.h"

namespace engine {
namespace {

// Content of its own: silence of 2.5 and of 10 seconds.
struct SilentContent {
    SilentContent() {
        std::string name = (std::filesystem::temp_directory_path() / "sounds-XXXXXX").string();
        folder = mkdtemp(name.data());
        std::filesystem::create_directory(folder / "Sounds");
        writeSilence("short", 2.5);
        writeSilence("long", 10);
    }
    ~SilentContent() { std::filesystem::remove_all(folder); }

    // Writes 8-bit mono at 8000 samples a second, so one byte is one sample: 2.5 seconds make
    // 20000 bytes.
    void writeSilence(const std::string& name, double seconds) {
        constexpr uint32_t rate = 8000;
        std::ofstream file(folder / "Sounds" / (name + ".wav"), std::ios::binary);
        // Takes the low bytes of the value first, which is the order WAV wants, on a little-endian
        // machine.
        auto number = [&](uint32_t value, int bytes) { file.write(reinterpret_cast<char*>(&value), bytes); };
        auto size = uint32_t(seconds * rate);
        // 36 is the rest of the header after its first 8 bytes; the samples are added to it.
        file << "RIFF", number(36 + size, 4), file << "WAVEfmt ", number(16, 4);
        number(1, 2), number(1, 2), number(rate, 4), number(rate, 4), number(1, 2), number(8, 2);
        // Samples of 8 bits are unsigned, so silence is the middle value 0x80 and not 0.
        file << "data", number(size, 4), file << std::string(size, '\x80');
    }

    std::filesystem::path folder;
};

class SoundTest : public testing::Test {
protected:
    SoundTest() {
        // Static, so the files are written once for all tests and removed when the program ends.
        static const SilentContent silence;
        Resources::setRoot(silence.folder);
        shortOne = SoundClip("short");
        longOne = SoundClip("Sounds/long");
    }
    ~SoundTest() override {
        for (SoundChannel* channel : {&Sound::music(), &Sound::effects(), &Sound::speech()}) {
            channel->stop();
            channel->setVolume(1);
            channel->setMuted(false);
        }
        Resources::setRoot(content);
    }
    static void pass(double seconds) {
        // Steps the game's clock until the time has gone by in Time::real(), which runs on in a
        // pause.
        for (double end = Time::real() + seconds; Time::real() < end;)
            Time::advance();
    }

    // Initialised before the constructor's body changes the root, so it keeps the old one for the
    // destructor.
    std::filesystem::path content = Resources::root();
    SoundClip shortOne, longOne;
};

TEST_F(SoundTest, PlaysForItsLengthByTheGamesRealTime) {
    EXPECT_NEAR(shortOne.length(), 2.5, 0.01);
    for (SoundChannel* channel : {&Sound::speech(), &Sound::music()}) {
        channel->setLoop(false);
        channel->play(shortOne);
        Time::setPaused(true);
        pass(2.4);
        EXPECT_TRUE(channel->playing());
        // 2.4 + 0.2 = 2.6 seconds are just past the clip's 2.5, and the pause must not have
        // stretched it.
        pass(0.2);
        EXPECT_FALSE(channel->playing());

        channel->setLoop(true);
        // Without an argument it plays the clip that the channel already has; 100 seconds are 40
        // rounds of it.
        channel->play();
        pass(100);
        EXPECT_TRUE(channel->playing());
        channel->stop();
        EXPECT_FALSE(channel->playing());
        EXPECT_EQ(channel->clip(), shortOne);
    }
    // The destructor doesn't touch the loop setting, so it is put back here.
    Sound::speech().setLoop(false);
}

TEST_F(SoundTest, ANewClipCutsTheOldOneButFurtherOnesOverlap) {
    Sound::speech().play(longOne);
    Sound::speech().play(longOne);
    // With -1 Mix_Playing counts all busy voices: the second play() replaced the first, while each
    // playBeside() below adds one.
    EXPECT_EQ(Mix_Playing(-1), 1);
    Sound::effects().playBeside(longOne);
    Sound::effects().playBeside(longOne);
    EXPECT_EQ(Mix_Playing(-1), 3);
    Sound::speech().stop();
    EXPECT_EQ(Mix_Playing(-1), 2);
}

TEST_F(SoundTest, LoudnessReachesWhatIsPlayingAndNoOtherChannel) {
    Sound::effects().setMuted(true);
    Sound::effects().playBeside(longOne);
    Sound::speech().play(longOne);
    // The numbers rest on the order above: the effect started first and got voice 0, the speech
    // got 1.
    int effect = 0, speech = 1;  // voices are taken in order
    // A volume of -1 only asks for the current one and changes nothing.
    EXPECT_EQ(Mix_Volume(effect, -1), 0);
    Sound::effects().setMuted(false);
    Sound::effects().setVolume(0.5f);
    EXPECT_EQ(Mix_Volume(effect, -1), MIX_MAX_VOLUME / 2);
    EXPECT_EQ(Mix_Volume(speech, -1), MIX_MAX_VOLUME);
    Sound::music().play(longOne);
    Sound::music().setVolume(0);
    EXPECT_TRUE(Mix_PlayingMusic());
    EXPECT_EQ(Mix_VolumeMusic(-1), 0);
}

TEST_F(SoundTest, UnsetAndMissingClipsAreSilence) {
    Sound::speech().play(longOne);
    // Playing an unset clip still ends what was playing before.
    Sound::speech().play(SoundClip());
    EXPECT_FALSE(Sound::speech().playing());
    EXPECT_EQ(Mix_Playing(-1), 0);

    testing::internal::CaptureStderr();
    for (int i = 0; i < 3; ++i) {
        Sound::music().play(SoundClip("nowhere"));
        Sound::effects().playBeside(SoundClip("nowhere"));
    }
    EXPECT_FALSE(Sound::music().playing());
    std::string log = testing::internal::GetCapturedStderr();
    // Six requests for the same missing clip, on two channels, may leave only one line in the log.
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1) << log;
    EXPECT_THROW(FieldReader<SoundClip>::read("nowhere"), FieldError);
    // A blank field means no clip and reads as unset, while a name without a file is an error.
    EXPECT_FALSE(FieldReader<SoundClip>::read(" "));
}

}  // namespace
}  // namespace engine
