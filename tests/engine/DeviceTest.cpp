/*
 * Checks that the device's language follows the environment and that its id belongs to the place
 * of the save. Both tests change state of the whole process, the LANG variable and the open
 * preferences, and so have to put it back or let go of it.
 */
#include "engine/services/Device.h"

#include <gtest/gtest.h>

#include "engine/services/Preferences.h"

namespace engine {
namespace {

TEST(DeviceTest, TellsTheSystemsLanguage) {
    using Language = Device::Language;
    struct {
        const char* locale;
        Language language;
    } const cases[] = {
        {"en_GB.UTF-8", Language::English},
        {"zh_CN.UTF-8", Language::ChineseSimplified},
        {"zh_TW", Language::ChineseTraditional},
        {"zh_HK.UTF-8", Language::ChineseTraditional},
        {"zh", Language::Chinese},
        {"fr_FR.UTF-8", Language::Other},
        {"C.UTF-8", Language::Other},
    };
    // No language chosen earlier and no LANGUAGE variable may speak before LANG.
    Device::setLanguage({});
    unsetenv("LANGUAGE");
    std::string before = getenv("LANG") ? getenv("LANG") : "";
    for (const auto& one : cases) {
        setenv("LANG", one.locale, 1);
        // The locale has to be read on each call: an answer kept from the first row would fail at
        // the second.
        EXPECT_EQ(Device::language(), one.language) << one.locale;
    }
    setenv("LANG", before.c_str(), 1);
}

TEST(DeviceTest, KeepsItsIdEvenWhenTheSaveIsDeleted) {
    std::string name = (std::filesystem::temp_directory_path() / "device-XXXXXX").string();
    std::filesystem::path folder = mkdtemp(name.data());
    Preferences::open(folder / "one" / "save.db");
    std::string id = Device::id();
    EXPECT_FALSE(id.empty());
    Preferences::deleteAll();
    Preferences::open(folder / "two" / "save.db");
    // Another folder gives another id, while going back to the first brings its old one, although
    // deleteAll ran there.
    EXPECT_NE(Device::id(), id);
    Preferences::open(folder / "one" / "save.db");
    EXPECT_EQ(Device::id(), id);
    Preferences::open({});
    // Without a file the id must at least stay the same between calls.
    EXPECT_EQ(Device::id(), Device::id());
    std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace engine
