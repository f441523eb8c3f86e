/*
 * Tracks the open screens in a list that LLogPage feeds as it is enabled and disabled.
 */
#include "sdk/LLogPage.h"

#include <algorithm>

#include "engine/core/Type.h"
#include "sdk/LLog.h"

COMPONENT(LLogPage, Component)

static std::vector<int> pages;  // in the order they were opened
static int topPage = -1;

void LLogPageManager::Add(int pageId) {
    pages.push_back(pageId);
    topPage = pageId;
}

void LLogPageManager::Remove(int pageId) {
    // Takes out one entry at most: with 3, 5, 3 open, removing 3 leaves 5, 3 and the top stays 3.
    if (auto page = std::ranges::find(pages, pageId); page != pages.end()) pages.erase(page);
    topPage = pages.empty() ? 0 : pages.back();
}

int LLogPageManager::TopPageId() {
    return topPage;
}

void LLogPageManager::clear() {
    pages.clear();
    topPage = -1;
}

void LLogPage::enable() {
    if (pageId > 0)
        LLogPageManager::Add(pageId);
    else
        LLog::e(object().path() + " 的界面ID设置为非正数，请检查预制体脚本设置");
}

// Tests the id as enable does, so a page that wasn't added isn't removed.
void LLogPage::disable() {
    if (pageId > 0) LLogPageManager::Remove(pageId);
}
