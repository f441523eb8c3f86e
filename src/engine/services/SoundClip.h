#pragma once
#include <string>
#include <string_view>

#include "engine/core/FieldTypes.h"

struct Mix_Chunk;
struct _Mix_Music;

namespace engine {

// A sound of the folder content/Sounds. An unset clip is silence, and so is one whose file is missing.
class SoundClip {
public:
    SoundClip() = default;
    // By its file's name without the ending: "buy", or "Sounds/buy".
    explicit SoundClip(std::string_view name);

    explicit operator bool() const { return sound_ != nullptr; }
    friend bool operator==(const SoundClip&, const SoundClip&) = default;
    std::string name() const;
    bool missing() const;   // it names a sound that has no file
    double length() const;  // in seconds; 0 for silence

    // For channels: the sound ready to be played, loaded at the first call. None for silence.
    Mix_Chunk* whole() const;
    _Mix_Music* stream() const;

private:
    struct Sound;
    Sound* sound_ = nullptr;  // shared by all clips of this name, and kept until the program ends
};

template <>
struct FieldReader<SoundClip> {
    static constexpr const char* name = "sound";
    static SoundClip read(std::string_view text) {
        if (trimmed(text).empty()) return {};
        SoundClip clip(trimmed(text));
        if (clip.missing()) throw FieldError(fmt::format("there is no sound \"{}\"", text));
        return clip;
    }
};

}  // namespace engine
