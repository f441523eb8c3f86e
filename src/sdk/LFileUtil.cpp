/*
 * Swaps a table's name for its replacement, using the list of the component that woke last.
 */
#include "sdk/LFileUtil.h"

#include "sdk/LLog.h"

COMPONENT(LFileUtil, Component)

static Ref<LFileUtil> loader;

void LFileUtil::wake() {
    object().keepAcrossScenes();
    loader = this;
}

std::string LFileUtil::CheckReplaceFile(const std::string& name) {
    // The first fitting entry wins, and its result isn't looked up again, so replacements don't
    // chain.
    if (loader)
        for (const LReplaceCfgItem& item : loader->replaceCfgs)
            if (item.enable && item.oriFileName == name && !item.replacedFileName.empty()) {
                LLog::d("replaceFile : " + name + " to " + item.replacedFileName);
                return item.replacedFileName;
            }
    return name;
}
