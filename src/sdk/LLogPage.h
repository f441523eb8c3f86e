#pragma once
#include "framework/Game.h"

// The screens that are open, by their page ids: a consumption log names the one on top.
class LLogPageManager {
public:
    static void Add(int pageId);
    static void Remove(int pageId);
    static int TopPageId();  // -1 before the first screen, 0 when all are closed
    static void clear();     // for tests
};

// Reports a screen while it is shown. UIManager puts it on every panel whose template has none.
class LLogPage : public Component {
public:
    int pageId = 0;       // above 0
    std::string CN_Name;  // for people who read the logs
    FIELDS(pageId, CN_Name)

    void enable() override;
    void disable() override;
};
