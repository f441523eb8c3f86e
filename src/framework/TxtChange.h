#pragma once
#include <string>

#include "engine/core/Type.h"

// The key of a text in the language tables. Content can't name one that isn't there.
struct TextKey {
    std::string key;
};
template <>
struct engine::FieldReader<TextKey> {
    static constexpr const char* name = "key of a text";
    static TextKey read(std::string_view text);
};

// Shows a text of the player's language on the label beside it.
class TxtChange : public engine::Component {
public:
    TextKey stringKey;     // empty: the label's text is somebody else's
    std::string addition;  // what follows it: a number, say
    FIELDS(stringKey)

    void enable() override { Read(); }
    // Again, when the language changed.
    void Read();
};
