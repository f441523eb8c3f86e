#include "engine/services/Device.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <SDL.h>

#include "engine/core/Log.h"
#include "engine/services/Preferences.h"

namespace engine {
namespace {

std::optional<Device::Language> chosenLanguage;

Device::Language systemLanguage() {
    using Language = Device::Language;
    Language language = Language::Other;
    SDL_Locale* locales = SDL_GetPreferredLocales();
    if (locales && locales->language) {
        std::string_view name = locales->language, country = locales->country ? locales->country : "";
        if (name == "en") language = Language::English;
        if (name == "zh") {
            language = Language::Chinese;
            if (country == "CN" || country == "SG") language = Language::ChineseSimplified;
            if (country == "TW" || country == "HK" || country == "MO")
                language = Language::ChineseTraditional;
        }
    }
    SDL_free(locales);
    return language;
}

std::string newId() {
    std::random_device random;
    return fmt::format("{:08x}{:08x}", random(), random());
}

}  // namespace

Device::Language Device::language() {
    return chosenLanguage ? *chosenLanguage : systemLanguage();
}

void Device::setLanguage(std::optional<Language> language) {
    chosenLanguage = language;
}

Device::Platform Device::platform() {
    std::string_view name = SDL_GetPlatform();
    return name == "Android" || name == "iOS" ? Platform::Phone : Platform::Desktop;
}

bool Device::networkReachable() {
    ifaddrs* addresses = nullptr;
    if (getifaddrs(&addresses) != 0) return false;
    bool reachable = false;
    for (const ifaddrs* one = addresses; one; one = one->ifa_next) {
        bool internet =
            one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
        reachable |= internet && (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
    }
    freeifaddrs(addresses);
    return reachable;
}

std::string Device::id() {
    std::filesystem::path folder = Preferences::folder();
    if (folder.empty()) {  // nothing is kept in this run
        static const std::string forThisRun = newId();
        return forThisRun;
    }
    std::filesystem::path file = folder / "device";
    std::string id;
    if (std::ifstream(file) >> id) return id;
    id = newId();
    if (!(std::ofstream(file) << id << std::endl))
        Log::error("{}: can't keep the device's id", file.string());
    return id;
}

void Device::keepAwake(bool awake) {
    if (awake)
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
}

}  // namespace engine
