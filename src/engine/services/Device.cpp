/*
 * Asks SDL and the system's sockets about the machine, and keeps an id for it in the folder of the
 * preferences. A language set by setLanguage goes before the system's until it is cleared.
 */
#include "engine/services/Device.h"

#include <netdb.h>
#include <SDL.h>
#include <sys/socket.h>
#include <unistd.h>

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
        // Only the first locale counts, the one the player prefers most. Chinese with another
        // country or none stays plain Chinese. Both views point into locales, so it is freed after
        // the last comparison.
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

// Whether the system knows a way there. A datagram socket asks for it, and sends nothing.
bool hasRoute(const char* address) {
    addrinfo hints{}, *place = nullptr;
    // The address must be a number, so no name server is asked.
    hints.ai_flags = AI_NUMERICHOST;
    hints.ai_socktype = SOCK_DGRAM;
    if (getaddrinfo(address, "9", &hints, &place) != 0) return false;
    const int socket = ::socket(place->ai_family, place->ai_socktype, 0);
    // Connecting a datagram socket just looks up a route and fails when there is none.
    const bool isKnown = socket >= 0 && connect(socket, place->ai_addr, place->ai_addrlen) == 0;
    if (socket >= 0) close(socket);
    freeaddrinfo(place);
    return isKnown;
}

std::string newId() {
    std::random_device random;
    // Two numbers of 32 bits, padded with zeros to 16 digits.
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

// Addresses that no machine has. An interface alone means little: containers and cables without an end have
// one, too.
bool Device::networkReachable() {
    // The second address lets a network that has only IPv6 count, too.
    return hasRoute("192.0.2.1") || hasRoute("2001:db8::1");
}

std::string Device::id() {
    std::filesystem::path folder = Preferences::folder();
    if (folder.empty()) {  // nothing is kept in this run
        // Static, so that each call in this run gets the same id.
        static const std::string forThisRun = newId();
        return forThisRun;
    }
    std::filesystem::path file = folder / "device";
    std::string id;
    // A missing or empty file fails to give a word, and a new id is made.
    if (std::ifstream(file) >> id) return id;
    id = newId();
    // std::endl flushes, so that a full disk shows in the stream's state before it is tested.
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
