#pragma once
#include "engine/core/Type.h"
#include "framework/Game.h"

// Has the services read another table in place of one of ConfigData.
struct LReplaceCfgItem {
    std::string oriFileName;       // "items"
    std::string replacedFileName;  // what is read in its place
    bool enable = true;
    FIELDS(oriFileName, replacedFileName, enable)
};

// Knows the tables that a build replaces. It may stand in the first scene, before LPomvara.
class LFileUtil : public Component {
public:
    std::vector<LReplaceCfgItem> replaceCfgs;
    FIELDS(replaceCfgs)

    // The name itself when nothing replaces it.
    static std::string CheckReplaceFile(const std::string& name);

    void wake() override;
};
