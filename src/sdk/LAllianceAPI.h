#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Action.h"

// The publisher's alliances of players: createAlliance, getAllAlliance and so on. There are none without its
// platform: each operation answers with an empty text.
class LAllianceAPI {
public:
    static void call(std::string_view operation, const std::vector<std::string>& arguments,
                     engine::Action<const std::string&> callback);
};
