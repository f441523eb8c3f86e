/*
 * Decides whether a gift page opens by itself on a screen. GetShowGiftBoxData turns the
 * publisher's text into rules; beShowGiftBox rolls those of one screen, takes one use from the
 * chosen rule and hands its kind to openGiftBox. The table of gifts links a kind to its page and
 * to the purchases in DataManager that rule it out. Without rules, nothing opens by itself.
 */
#include "data/ShowGiftBox.h"

#include "data/DataManager.h"
#include "data/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "framework/PanelCall.h"
#include "sdk/LChannelID.h"

COMPONENT(ShowGiftBox, Component)

Ref<ShowGiftBox> ShowGiftBox::self;

namespace {

// The gifts of the rules, from kind 1 on.
struct OfferedGift {
    int page;                               // of the gift panel
    bool (*isOffered)(const DataManager&);  // a rule may fire
    bool (*isOpened)(const DataManager&);   // and the page really opens; none: always
};
constexpr OfferedGift gifts[] = {
    {14, [](const DataManager& data) { return !data.isBuyQuanJueSeLiBao; },
     [](const DataManager& data) { return !data.isBuyQuanJueSeLiBao; }},
    {15, [](const DataManager& data) { return !data._savePlayers[3].isHave; }, nullptr},
    {16, [](const DataManager& data) { return !data.isHaveSuiji; }, nullptr},
    {17, [](const DataManager& data) { return !data.isHaveBuyFirstGift; },
     [](const DataManager& data) { return !data.isHaveBuyFirstGift; }},
    {18, [](const DataManager& data) { return !data.isHaveBuyRennoxGift; },
     [](const DataManager& data) { return !data.isHaveBuyRennoxGift; }},
};

const OfferedGift* giftOf(int kind) {
    // Kinds count from 1 and the table from 0, so kind 3 is gifts[2]. The order of the table is
    // therefore part of the rule format.
    return kind >= 1 && kind <= int(std::size(gifts)) ? &gifts[kind - 1] : nullptr;
}

}  // namespace

void ShowGiftBox::GetShowGiftBoxData(const std::string& data) {
    showGiftBoxData.clear();
    if (data.empty()) return;
    for (std::string_view rule : engine::split(data, ',')) {
        // A piece that is no number leaves the list empty, so the rule fails the size check and is
        // skipped; the other rules still count.
        std::vector<int> numbers = readNumberList(rule, '_').value_or(std::vector<int>());
        if (numbers.size() == 4)
            showGiftBoxData.push_back({numbers[0], numbers[1], numbers[2], numbers[3]});
        else
            Log::warning("ShowGiftsbox: \"{}\" is no rule of four numbers", rule);
    }
}

bool ShowGiftBox::beShowGiftBox(GiftBoxPathEnum path) {
    if (LChannelID::IsOperators()) return false;
    Rule* chosen = nullptr;
    for (Rule& rule : showGiftBoxData) {
        // The roll comes last, for rules of this screen with uses left. A chance of 100 always
        // passes, 0 never.
        if (rule.path != int(path) || rule.left < 1 || Random::range(1, 100) > rule.chance) continue;
        const OfferedGift* gift = giftOf(rule.kind);
        // The search goes on after a hit, so of several passing rules the last one wins.
        if (gift && gift->isOffered(*DataManager::Instance)) chosen = &rule;
    }
    if (!chosen) return false;
    // Only the chosen rule loses a use; others that passed their roll keep theirs.
    --chosen->left;
    openGiftBox(chosen->kind);
    return true;
}

void ShowGiftBox::openGiftBox(int kind) {
    const OfferedGift* gift = giftOf(kind);
    if (!gift || (gift->isOpened && !gift->isOpened(*DataManager::Instance))) return;
    PanelCall::giftPage.open(gift->page);
}
