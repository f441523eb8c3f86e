#pragma once
#include <string>

#include "engine/core/Type.h"

// Shows a text of the player's language on the label beside it.
class TxtChange : public engine::Component {
public:
    std::string stringKey;  // empty: the label's text is somebody else's
    FIELDS(stringKey)

    void enable() override { Read(); }
    // Again, when the language changed.
    void Read();
};
