#pragma once
#include <string>

// Pictures of what a test plays: `./test --pictures FOLDER NAME` plays it in each language and size, and
// saves those that it asks for.
class Pictures {
public:
    // From now on tests are played for their pictures, once for each set of language and size.
    static void saveTo(const std::string& folder);
    static bool wanted();
    static void chooseSet(int set);
    // The language and the screen of this set, whatever the last test made of them. Ordinary tests speak
    // English.
    static void prepare();
    static void save(const std::string& name);
};

// Saves what the player sees now under this name. Does nothing in ordinary tests.
inline void picture(const std::string& name) {
    if (Pictures::wanted()) Pictures::save(name);
}
