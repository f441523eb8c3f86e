/*
 * Runs a lottery on two pages, each with its own prizes and its own saved luck. A press spends
 * tickets, adds luck, draws by weight, and grants and saves the prizes before the frame starts to
 * move. The routine then walks the frame to the boxes already drawn and shows the award at the
 * end. The curtain object is the lock for all of this: while it is active, presses are ignored and
 * item changes don't redraw the page.
 */
#include "menus/shop/PanelLotty.h"

#include "data/LGameEventDispatcher.h"
#include "data/Payment.h"
#include "data/PlayerScoreManager.h"
#include "engine/animation/Tween.h"
#include "engine/content/Checker.h"
#include "engine/core/Random.h"
#include "framework/ImageManager.h"
#include "framework/PanelCall.h"
#include "menus/Menus.h"
#include "menus/shop/OpenMenus.h"
#include "menus/shop/PanelTanChu.h"

COMPONENT(LottyItemObj, Component)
COMPONENT(PanelLotty, Panel)

using Id = ItemIdEnum;

// Indexed by Normal and Advanced, so the rows must keep that order.
const PanelLotty::Page PanelLotty::pages[] = {
    {Id::NomalLotteryPaper, PanelTanChu::Tickets, 140, 0.15f},
    {Id::AdvancedLotteryPaper, PanelTanChu::GoldTickets, 170, 0.1f}};

static Checker::AtLeast normalPrizes(12, &PanelLotty::listNomalItems, "listNomalItems");
static Checker::AtLeast advancedPrizes(12, &PanelLotty::listAdvanceItems, "listAdvanceItems");

// ---------------------------------------------------------------- what it shows

// Skins are in the save, all else in the item store.
static bool owns(int itemId) {
    if (itemId < Id::Role01_0 || itemId > Id::Role05_2) return Payment::GetItem(itemId).Count > 0;
    // Relies on the skin ids running on without gaps, three to a hero. Offset 7 is hero 7 / 3 = 2
    // and skin 7 % 3 = 1. A skin beyond the end of the saved list counts as not owned.
    int skin = itemId - Id::Role01_0;
    const auto& skins = DataManager::Instance->_savePlayers.at(size_t(skin / 3)).saveSkins;
    return skin % 3 < int(skins.size()) && skins[size_t(skin % 3)].isHave;
}

void LottyItemObj::Init(const LottyItem& prize) {
    Icon->sprite = ImageManager::spItem(prize.ItemId);
    num->text = fmt::format("×{}", prize.num);
    name->text = DataManager::Instance->GetText(Payment::GetItem(prize.ItemId).name);
    obj_isHave->setActive(owns(prize.ItemId));
}

void PanelLotty::enable() {
    Panel::enable();
    curtain->setActive(false);
    transparentBox->setActive(false);
    LGameEventDispatcher::addListener(LItemCountChangeEvent::EVENT_TAG, {this, &PanelLotty::itemsChanged});
    RefreshPage();
}

void PanelLotty::disable() {
    Panel::disable();
    LGameEventDispatcher::removeListener(LItemCountChangeEvent::EVENT_TAG, {this, &PanelLotty::itemsChanged});
}

// While the frame runs, counts and marks would tell what it stops at.
void PanelLotty::itemsChanged(const LGameEvent&) {
    if (!curtain->active()) RefreshPage();
}

void PanelLotty::firstFrame() {
    offerGift();
}

// The player type decides between an advertisement and the gift page. The remainders also match
// when savePassChapterI is 0.
void PanelLotty::offerGift() {
    DataManager& data = *DataManager::Instance;
    constexpr int advert = 10, memberPage = 15, chance = 19;
    int passed = data.savePassChapterI;
    switch (PlayerScoreManager::instance->GetPlayerType()) {
        case PlayerType::纯强弹用户:
            return data.OpenScreenAdvertisement(advert);
        case PlayerType::强弹用户:
            if (passed % 3 == 0) data.OpenScreenAdvertisement(advert);
            return;
        case PlayerType::默认用户:
        case PlayerType::广告用户:
            if (passed % 5 == 0) data.OpenScreenAdvertisement(advert);
            return;
        default:
            if (!data.isVip && Random::range(0, 100) <= chance) PanelCall::giftPage.open(memberPage);
    }
}

void PanelLotty::show(int page) {
    pagIndex = page;
    RefreshPage();
}

void PanelLotty::RefreshPage() {
    for (auto& paper : img_Papers)
        paper->sprite = ImageManager::spItem(pages[pagIndex].ticket);
    obj_SelectNomal->setActive(pagIndex == Normal);
    obj_SelectAdvance->setActive(pagIndex == Advanced);
    txt_NomalPaper->text = std::to_string(Payment::GetItem(Id::NomalLotteryPaper).Count);
    txt_AdvancePaper->text = std::to_string(Payment::GetItem(Id::AdvancedLotteryPaper).Count);
    weighLuck();
    for (size_t i = 0; i < ListItem.size(); ++i)
        ListItem[i]->Init(prizes().at(i));
}

// ---------------------------------------------------------------- a press

void PanelLotty::press(int payingPage, int n) {
    playClick();
    if (curtain->active()) return;
    const Page& page = pages[payingPage];
    // All n tickets must be there, or nothing is drawn. With 4 tickets and n = 10, the offer is
    // for the 6 missing ones.
    int missing = n - Payment::GetItem(page.ticket).Count;
    if (missing > 0) {
        if (auto offer = UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu))
            offer->InitBuy(page.shortage, missing);
        return;
    }
    Payment::UseItem(page.ticket, n, page.ticket);
    curtain->setActive(true);  // the spent tickets show, the prizes not yet
    // Once a press, however many draws it makes.
    luckOf(payingPage) += onceAddLucky;

    std::vector<size_t> drawn;
    std::vector<itemGet> won;
    for (int i = 0; i < n; ++i) {
        size_t index = draw();
        // The index is kept as drawn, even where the twin is granted instead, so the frame stops
        // at box 0 for it.
        drawn.push_back(index);
        // The first prize of the normal page is the last one's twin.
        const LottyItem& prize = pagIndex == Normal && index == 0 ? prizes().back() : prizes()[index];
        won.push_back({ItemIdEnum(prize.ItemId), prize.num});
        if (index == 0) luckOf(pagIndex) = 0;
        // The first draw still uses the last prize's weight from before this press; later ones use
        // the new luck. Once is enough: a later reset to 0 sends draw() back to the first weights,
        // where weight02 doesn't count.
        if (i == 0) weighLuck();
    }
    DataManager& data = *DataManager::Instance;
    for (const itemGet& prize : won)
        data.AddGameItem(prize.itemEnum, prize.cnt);
    // Saved before the frame runs, so the prizes don't depend on the routine reaching its end.
    data.SetSaveData();
    // The routine outlives this call, so it takes both lists by value.
    start(run(std::move(drawn), std::move(won)));
}

// Overwrites the last prize's weight02 on both pages, whatever the content says. On the advanced
// page, luck 180 gives (180 - 170) * 0.1 = 1; at or below the threshold it is 0.
void PanelLotty::weighLuck() {
    for (int page : {Normal, Advanced}) {
        auto& list = page == Normal ? listNomalItems : listAdvanceItems;
        list.back().weight02 =
            float(std::max(luckOf(page) - pages[page].threshold, 0)) * pages[page].luckWeight;
    }
}

// Picks an index in proportion to its weight, by walking down a random share of the sum. With
// weights 1, 2 and 3 and a share of 2.5, the first leaves 1.5, which falls within the second.
size_t PanelLotty::draw() {
    bool isLucky = luckOf(pagIndex) >= pages[pagIndex].threshold;
    auto weight = isLucky ? &LottyItem::weight02 : &LottyItem::weight01;
    const std::vector<LottyItem>& all = prizes();
    float sum = 0;
    for (const LottyItem& prize : all)
        sum += prize.*weight;
    float left = Random::range(0.f, sum);
    for (size_t i = 0; i < all.size(); ++i) {
        if (left <= all[i].*weight) return i;
        left -= all[i].*weight;
    }
    return all.size() - 1;  // rounding
}

// ---------------------------------------------------------------- the frame runs

Routine PanelLotty::run(std::vector<size_t> drawn, std::vector<itemGet> won) {
    constexpr float lapSteps[][2] = {
        {0.04f, 0.05f}, {0.05f, 0.065f}, {0.065f, 0.08f}};  // seconds, slower and slower
    constexpr float lapWait = 0.05f, lastStep = 0.1f, rest = 0.5f;
    size_t boxes = ListItem.size();
    float faster = drawn.size() > 1 ? float(speed) : 1;
    transparentBox->setActive(true);
    auto goTo = [&](size_t box, float seconds) {
        Tweens::moveLocal(*transparentBox, ListItem[box % boxes]->object().localPosition(), seconds);
    };
    for (size_t prize : drawn) {
        // A list may be longer than the ring, so the last prize's index may have no box of its
        // own; the frame then starts from box 0.
        size_t from = curIndex < boxes ? curIndex : 0;
        for (auto [quickest, slowest] : lapSteps)
            for (size_t step = 0; step < boxes; ++step) {
                // Steps start at a fixed interval; only the glide between boxes gets longer. At
                // normal speed, step 10 has a share of 0.5, so in the first lap it glides for
                // 0.045 seconds.
                float share = std::min(lapWait * float(step) / faster, 1.f);
                goTo(from + step, glm::mix(quickest, slowest, share) / faster);
                co_await gameSeconds(lapWait / faster);
            }
        // On from there, once more past the first box, to the prize.
        size_t goal = prize % boxes + (from > 0 ? boxes : 0);
        for (size_t box = from; box <= goal; ++box) {
            goTo(box, lastStep / faster);
            co_await gameSeconds(lastStep / faster);
        }
        curIndex = prize;
        co_await gameSeconds(rest);
    }
    co_await gameSeconds(rest);
    // The curtain goes first, so that item changes redraw the page again from here on.
    curtain->setActive(false);
    RefreshPage();
    DataManager::Instance->AwardGetShow(won);
}

void PanelLotty::OnClickBack() {
    playClick();
    Close();
    redrawOpenMenus();
}
