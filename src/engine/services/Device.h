#pragma once
#include <optional>
#include <string>

namespace engine {

// Facts about the machine that the game runs on. Its screen is Screen's.
class Device {
public:
    enum class Language { Other, English, Chinese, ChineseSimplified, ChineseTraditional };
    // The one the player's system speaks.
    static Language language();
    // For tests; none: the system's again.
    static void setLanguage(std::optional<Language> language);

    enum class Platform { Desktop, Phone };
    static Platform platform();

    // Whether any network is connected. Nothing is sent to find out.
    static bool networkReachable();

    // Made once and kept beside the player's saved values, which may be deleted without it.
    static std::string id();

    // Whether the screen may go dark while nobody touches it.
    static void keepAwake(bool awake);
};

}  // namespace engine
