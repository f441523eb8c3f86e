/*
 * Turns sound names into light handles on shared records, one per name. A record looks for its
 * file when the name is first used, and loads the length, the whole sound or the stream only when
 * asked. Each result is kept, failures included, and the records live until the program ends.
 */
#include "engine/services/SoundClip.h"

#include <SDL_mixer.h>

#include "engine/content/Resources.h"
#include "engine/core/Log.h"
#include "engine/services/SoundDevice.h"

namespace engine {

// An empty optional means not tried yet; one that holds null means tried without success, so a bad
// file is neither read nor reported again in that form.
struct SoundClip::Sound {
    std::string name;
    std::string file;  // empty when it is missing
    std::optional<double> length;
    std::optional<Mix_Chunk*> whole;
    std::optional<Mix_Music*> stream;
    bool missingTold = false;

    // Reads the file in one of the two ways; says why when it can't.
    template <class Loaded>
    Loaded* load(Loaded* (*read)(const char*)) {
        if (file.empty()) {
            // Length, whole sound and stream each come through here once; the flag keeps that to
            // one warning per name.
            if (!std::exchange(missingTold, true))
                Log::warning("Sounds/{}: there is no such sound; it stays silent", name);
            return nullptr;
        }
        if (!SoundDevice::open()) return nullptr;
        Loaded* loaded = read(file.c_str());
        if (!loaded) Log::error("{}: can't read this sound: {}", file, Mix_GetError());
        return loaded;
    }
};

SoundClip::SoundClip(std::string_view name) {
    // Cuts the seven characters of the prefix, so that "Sounds/buy" and "buy" share one record and
    // compare equal.
    if (name.starts_with("Sounds/")) name.remove_prefix(7);
    if (name.empty()) return;
    // Never destroyed: the sound card may still be playing when the program ends.
    static auto& sounds = *new std::map<std::string, Sound, std::less<>>();
    auto found = sounds.find(name);
    if (found == sounds.end()) {
        found = sounds.emplace(name, Sound()).first;
        found->second.name = name;
        // Both endings are tried, and a later hit replaces an earlier one: with both files there,
        // the .wav is used.
        for (const char* ending : {".ogg", ".wav"})
            if (std::string file = fmt::format("Sounds/{}{}", name, ending); Resources::exists(file))
                found->second.file = Resources::path(file).string();
    }
    // Map elements stay where they are when others are added, so clips can hold this pointer for
    // good.
    sound_ = &found->second;
}

std::string SoundClip::name() const {
    return sound_ ? sound_->name : std::string();
}

bool SoundClip::missing() const {
    return sound_ && sound_->file.empty();
}

double SoundClip::length() const {
    if (!sound_) return 0;
    if (!sound_->length) {
        Mix_Music* opened = sound_->load(Mix_LoadMUS);
        // The mixer reports an unknown duration as -1; it becomes 0 here, and a channel's play()
        // then treats the clip as silence.
        sound_->length = opened ? std::max(0., Mix_MusicDuration(opened)) : 0;
        if (opened) Mix_FreeMusic(opened);
    }
    return *sound_->length;
}

Mix_Chunk* SoundClip::whole() const {
    if (!sound_) return nullptr;
    if (!sound_->whole) sound_->whole = sound_->load(Mix_LoadWAV);
    return *sound_->whole;
}

Mix_Music* SoundClip::stream() const {
    if (!sound_) return nullptr;
    if (!sound_->stream) sound_->stream = sound_->load(Mix_LoadMUS);
    return *sound_->stream;
}

}  // namespace engine
