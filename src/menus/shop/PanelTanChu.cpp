/*
 * Fills and runs the pop-up that meets a shortage. InitBuy picks the texts and the button's step
 * from a table of goods; the step waits in goStep, and OnClickBuy closes the pop-up before running
 * it. A video takes another way: its award ends in showAgain, which counts anew what is missing
 * and either fills the same page again or closes it. The stamina page has its own buttons and is
 * refreshed in frame, but falls back on InitBuy when diamonds are too few.
 */
#include "menus/shop/PanelTanChu.h"

#include "data/DataManager.h"
#include "data/Payment.h"
#include "data/PlayerScoreManager.h"
#include "data/VideoOffer.h"
#include "engine/ui/Format.h"
#include "framework/DebugUtil.h"
#include "framework/EnargyManager.h"
#include "framework/GoldButton.h"
#include "framework/PanelCall.h"
#include "framework/start/GameManager.h"
#include "framework/TimeScale.h"
#include "framework/Tool.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/OpenMenus.h"
#include "menus/shop/PanelShop.h"

COMPONENT(PanelTanChu, Panel)

// The one-key raise to the full level: of the pet's own panel after a lost level, and of the pet menu.
static const PanelCall fullLevel(EnumUIType::PanelPetUpdate2, "OnClickLevelMax");
static const PanelCall fullLevelInMenu(EnumUIType::PanelSelectPet, "PanelPetUpdate.OnClickLevelMax");

static std::string text(const char* key) {
    return DataManager::Instance->GetText(key);
}

static constexpr VideoOffer staminaVideo{VideoWatchPos::LackofTili};

void PanelTanChu::wake() {
    // Released in destroyed, so whatever way the pop-up goes has to end there, or the game would
    // stay paused.
    TimeScale::SetPause(true);
    staminaVideo.Show(*obj_videoTiliBtn);
    btnBuyEnergy->object().getBelow<Label>(true)->text =
        format(text("STAMINA_BUY"), staminaPrice, staminaBought);
}

void PanelTanChu::destroyed() {
    TimeScale::SetPause(false);
    showAgain = {};  // it holds the memory of this very panel
}

void PanelTanChu::Init(int pageKind) {
    // Pages count from 1 and the list from 0: Shortage, which is 4, shows gObjPopUp[3] and hides
    // the others. A number beyond the list hides them all.
    for (size_t i = 0; i < gObjPopUp.size(); ++i)
        gObjPopUp[i]->setActive(int(i) + 1 == pageKind);
    // The button starts as one that buys; InitBuy renames it after this where the step does
    // something else.
    nameStep("BUY", true);
}

void PanelTanChu::nameStep(const char* name, bool buys) {
    textBtnBuy->text = text(name);
    // Name and flag change together, since Return presses a button that doesn't spend. A stale
    // flag could let that key buy something.
    textBtnBuy->object().getUpward<GoldButton>()->spends = buys;
}

// ---------------------------------------------------------------- stamina

void PanelTanChu::frame() {
    const EnargyManager& stamina = *EnargyManager::self;
    bool isFull = stamina.CurEnargy() >= stamina.MAX_NUM;
    objAdd->setActive(!isFull);
    objFull->setActive(isFull);
    textEnergyTime->text = stamina.getSubTime();
}

void PanelTanChu::OnClickBuyEnergy() {
    // Price and amount are copied in, and no member is used, because the action may run after this
    // pop-up has closed.
    auto buyStamina = [price = staminaPrice, bought = staminaBought] {
        // A refused payment ends here, before points are added or anything is saved.
        if (!Payment::UseItem(ItemIdEnum::ZuanShi, price, ItemIdEnum::TiLi)) return;
        EnargyManager::self->AddEnargy(bought);
        DataManager::Instance->SetSaveData();
    };
    // With 30 diamonds and a price of 100, 70 are missing: this same pop-up turns to its shortage
    // page and takes the purchase along as the action.
    int missing = staminaPrice - Payment::GetItem(ItemIdEnum::ZuanShi).Count;
    if (missing > 0) return InitBuy(Diamonds, missing, buyStamina);
    buyStamina();
    // The pop-up stays for another 0.2 seconds, and a second press in that time would pay again.
    btnBuyEnergy->interactable = false;
    Tool::SetCoroutine(
        *this, [this] { Close(); }, 0.2f, true);
}

void PanelTanChu::OnclickToTiliVideo() {
    staminaVideo.Take({this, [this] {
                           DataManager::Instance->WatchVideoGetAward(staminaVideo.place);
                           staminaVideo.Show(*obj_videoTiliBtn);
                       }});
}

// ---------------------------------------------------------------- other shortages

namespace {

// With this as its tab, a good gets no shop step in InitBuy, and the switch there decides what the
// button does.
constexpr int nowhere = -1;

// One row of the table below. A null videoTips means that there is no video, and a null watched
// that no daily count is checked before one is started.
struct Offer {
    const char* title;    // text keys
    const char* message;  // {0}: how many the player lacks
    int shopTab;          // that has it, or nowhere
    // A video for some of it, if there is one; how many were watched today, and how many may be.
    const char* videoTips = nullptr;
    VideoWatchPos video{};
    ItemIdEnum itemId{};  // what is missing. The video may give what buys it
    // These point to members, not values: the table is built once, but the counts are read at the
    // moment of the click.
    Stored<int, DailyStore> DataManager::*watched = nullptr;
    int DataManager::*limit = nullptr;
};

// Hero crystals share the video and the counter of diamonds. Tech genes and tickets have a video
// but no counter, so a click goes straight on to it.
const std::map<int, Offer> offers{
    {PanelTanChu::StarDust,
     {"Insufficient_prompt1", "Insufficient_prompt2", PanelShop::Goods, "Insufficient_prompt3",
      VideoWatchPos::LackofXinZhiChen, ItemIdEnum::XingZhiChen, &DataManager::curXinZhiChenVideoShowCnt,
      &DataManager::XinzhiChenVideoCntConfig}},
    {PanelTanChu::Gold,
     {"GOLD_NO_ENOUGH", "GOLD_MISSING", PanelShop::Gold, "Insufficient_prompt5",
      VideoWatchPos::LackOfCoinVideo, ItemIdEnum::JinBi, &DataManager::curCoinVideoShowCnt,
      &DataManager::coinVideoCntConfig}},
    {PanelTanChu::Diamonds,
     {"DIAMOND_NO_ENOUGH", "DIAMOND_MISSING", PanelShop::Diamonds, "Insufficient_prompt6",
      VideoWatchPos::LackOfDiamondVideo, ItemIdEnum::ZuanShi, &DataManager::curDiamondVideoShowCnt,
      &DataManager::diamondVideoCntConfig}},
    {PanelTanChu::HeroCrystals,
     {"CRYSTAL_NO_ENOUGH", "CRYSTAL_FOR_DIAMONDS", nowhere, "Insufficient_prompt6",
      VideoWatchPos::LackOfDiamondVideo, ItemIdEnum::ZandShuiJing, &DataManager::curDiamondVideoShowCnt,
      &DataManager::diamondVideoCntConfig}},
    {PanelTanChu::PetFragments, {"FRAGMENT_NO_ENOUGH", "", nowhere}},
    {PanelTanChu::GameBox, {"GAMEBOX_TITLE", "GAMEBOX_MISSING", nowhere}},
    {PanelTanChu::TechStones,
     {"Insufficient_prompt10", "Insufficient_prompt11", PanelShop::Goods, "Insufficient_prompt12",
      VideoWatchPos::LackofKejiShi, ItemIdEnum::Kejishi, &DataManager::curKejiShiVideoShowCnt,
      &DataManager::KejiShiVideoCntConfig}},
    {PanelTanChu::CrystalShards,
     {"Insufficient_prompt13", "Insufficient_prompt14", PanelShop::Goods, "Insufficient_prompt15",
      VideoWatchPos::LackofJiJIn, ItemIdEnum::Jiejing, &DataManager::curJieJinVideoShowCnt,
      &DataManager::JieJinVideoCntConfig}},
    {PanelTanChu::TechGenes,
     {"Insufficient_prompt16", "Insufficient_prompt17", PanelShop::Goods, "Insufficient_prompt18",
      VideoWatchPos::LackofKejiJiYin, ItemIdEnum::KeJiJiYin}},
    {PanelTanChu::Tickets,
     {"Insufficient_prompt19", "Insufficient_prompt20", PanelShop::Goods, "Insufficient_prompt21",
      VideoWatchPos::LackofPaper, ItemIdEnum::NomalLotteryPaper}},
    {PanelTanChu::GoldTickets, {"Insufficient_prompt22", "Insufficient_prompt23", PanelShop::Goods}},
};

// It may lie open below.
void showShop(int tab) {
    // A shop that is already there just changes its tab; it is opened only if there is none.
    if (UIManager::GetUIObject(EnumUIType::PanelShop))
        PanelCall::shopTab.run(tab);
    else
        PanelCall::shopTab.open(tab);
}

// Then no way leads to the shop.
bool canLevelGoOn() {
    // Both conditions count: once the failure panel is up, the level is over and the shop can be
    // offered again.
    return UIManager::panelGame && !UIManager::GetUIObject(EnumUIType::PanelFailure_New);
}

// Its page of diamonds has some that the player can take today.
bool hasShopDiamonds() {
    // Each id listed here needs a gift pack of its own, since the result of the lookup is used
    // directly.
    constexpr int packs[] = {ItemIdEnum::HuangJinVIP, ItemIdEnum::BaiYinVIP, ItemIdEnum::HuiYuanLiBao};
    return VideoOffer{VideoWatchPos::LackOfDiamondVideo}.left() > 0 ||
           std::ranges::any_of(packs, [](int pack) { return !GiftPack::of(pack)->isTaken(); });
}

// Everything is captured by value, so the step outlives the pop-up. The goods are added and saved
// before the action runs, so that it can spend them at once.
Action<> grant(int itemId, int count, Action<> action) {
    return [=] {
        Payment::AddItem(itemId, count);
        DataManager::Instance->SetSaveData();
        action();
    };
}

}  // namespace

// Works in layers: first it clears what an earlier call left, as showAgain calls it on the open
// pop-up; then it sets the row's texts and shop step; last, the switch replaces these for goods
// with an offer of their own.
void PanelTanChu::InitBuy(int kind, int num, Action<> action, std::optional<TempUse> fragments) {
    Init(Shortage);
    buyKind = kind;
    goStep = {};
    // Hidden before the early return, because the click on it looks up the row of buyKind and an
    // unknown kind has none.
    obj_videoBtn->setActive(false);
    auto offer = offers.find(kind);
    if (offer == offers.end()) return;
    const Offer& good = offer->second;
    // The goal is kept as a total, not as a gap. Owning 30 and lacking 70 makes 100; if a video
    // then gives 20, the page comes back asking for 50.
    const int wanted = Payment::GetItem(good.itemId).Count + num;
    showAgain = {this, [=, this, itemId = good.itemId] {
                     const int missing = wanted - Payment::GetItem(itemId).Count;
                     if (missing > 0)
                         InitBuy(kind, missing, action, fragments);
                     else
                         start(closeAfterNews());
                 }};

    textTitle->text = text(good.title);
    textContent->text = format(text(good.message), num);
    showVideo();

    if (good.shopTab != nowhere) {
        nameStep("GOSHOP", false);
        // Takes copies and no member, since the pop-up has closed by the time this runs.
        goStep = [tab = good.shopTab, kind, action] {
            showShop(tab);
            if (kind == CrystalShards) action();
        };
    }
    // If isStoreFree is set, the button itself hands out gold or diamonds. Otherwise the shop step
    // from above stays, unless onlyTell takes it away, as it does during a level.
    const bool isStoreFree = DataManager::Instance->isStoreFree;
    switch (kind) {
        case Gold:
            if (isStoreFree) return offerGold(action);
            if (canLevelGoOn()) onlyTell("GOLD_MISSING_IN_FIGHT", num);
            return;
        case Diamonds:
            if (isStoreFree) return offerDiamonds(num, action);
            // Outside a level the shop is worth a visit only while its diamond page has something
            // left for today.
            if (canLevelGoOn())
                onlyTell("DIAMOND_MISSING_IN_FIGHT", num);
            else if (!hasShopDiamonds())
                onlyTell("DIAMOND_SOURCES", num);
            return;
        case HeroCrystals:
            // The text takes diamonds first, then crystals: 3 missing crystals at 50 each give 150
            // and 3. The button keeps its buying name from Init.
            textContent->text = format(text(good.message), num * crystalPrice, num);
            goStep = action;
            return;
        case PetFragments:
            if (fragments)
                offerFragments(num, *fragments);
            else
                DebugUtil::Error("参数错误");
            return;
        case GameBox:
            nameStep("CONFIRM", false);
            goStep = action;
            return;
    }
}

// The award may be on show in PanelGetNew; the pop-up stays until that is closed.
Routine PanelTanChu::closeAfterNews() {
    co_await until([] { return !UIManager::isOpen(EnumUIType::PanelGetNew); });
    Close();
}

void PanelTanChu::showVideo() {
    const Offer& good = offers.at(buyKind);
    // The tips are tested first, so goods without a video never ask for an ad with the default
    // place.
    const bool isOffered = good.videoTips && DataManager::Instance->HasAd(good.video);
    obj_videoBtn->setActive(isOffered);
    if (isOffered) textVideoTips->text = text(good.videoTips) + VideoOffer{good.video}.leftText();
}

// InitBuy may have set a shop step already, so the step has to be cleared along with the new name;
// otherwise a button that says CONFIRM would still open the shop.
void PanelTanChu::onlyTell(const char* message, int missing) {
    textContent->text = format(text(message), missing);
    nameStep("CONFIRM", false);
    goStep = {};
}

// The more a player has paid for videos and packs, the more is offered.
void PanelTanChu::offerGold(Action<> action) {
    // Text and amount are chosen as a pair, because the text gets no number from the code. How
    // much gold is missing plays no part in the choice.
    auto [message, count] = [] {
        switch (PlayerScoreManager::instance->GetPlayerType()) {
            case PlayerType::小额付费用户:
                return std::pair("Insufficient_prompt25", 320000);
            case PlayerType::中额付费用户:
            case PlayerType::大额付费用户:
                return std::pair("Insufficient_prompt26", 700000);
            default:
                return std::pair("Insufficient_prompt4", 150000);
        }
    }();
    textContent->text = text(message);
    nameStep("BUY", true);
    goStep = grant(ItemIdEnum::JinBi, count, action);
}

void PanelTanChu::offerDiamonds(int missing, Action<> action) {
    // Must stay sorted by size, since the code below moves up by index.
    constexpr std::pair<const char*, int> packs[] = {{"Insufficient_prompt7", 200},
                                                     {"Insufficient_prompt8", 800},
                                                     {"Insufficient_prompt9", 2000},
                                                     {"Insufficient_prompt27", 5000},
                                                     {"Insufficient_prompt28", 14000}};
    constexpr int largest = int(std::size(packs)) - 1;
    // Relies on the order of PlayerType: the distance from 广告用户 is the number of packs to move up,
    // and types before it count as 0.
    int step = std::max(int(PlayerScoreManager::instance->GetPlayerType()) - int(PlayerType::广告用户), 0);
    // Up to 200 missing starts at the first pack, up to 800 at the second, more at the largest.
    // For 500 missing and a type two above 广告用户, 1 + 2 leads to the pack of 5000; the min below
    // keeps the sum inside the list.
    int pack = missing <= packs[0].second ? 0 : missing <= packs[1].second ? 1 : largest;
    auto [message, count] = packs[std::min(pack + step, largest)];
    textContent->text = text(message);
    nameStep("BUY", true);
    goStep = grant(ItemIdEnum::ZuanShi, count, action);
}

void PanelTanChu::offerFragments(int missing, const TempUse& fragments) {
    int itemId = fragments.itemIdEnum;
    const DataManager& data = *DataManager::Instance;
    const bool isOwned = data._savePets[size_t(fragments.curSelect)].isHave;
    // Comes before the exchange for crystals, so an owned pet without a single fragment gets this
    // offer even when the crystals would suffice.
    if (data.isStoreFree && isOwned && Payment::GetItem(itemId).Count < 1) {
        textContent->text = text("FRAGMENT_FULL_LEVEL");
        nameStep("FULL_LEVEL", true);
        // The game state is read when the button is pressed, to run the call on the panel that
        // belongs to it.
        goStep = [] { (GameManager::gamestate == GameState::Failed ? fullLevel : fullLevelInMenu).run(); };
    } else if (Payment::GetItem(ItemIdEnum::ZandShuiJing).Count < missing) {
        // One crystal stands for one fragment, so 4 crystals don't cover 5 missing. The step is
        // still the empty one from InitBuy, and the button just closes the pop-up.
        textContent->text = text(isOwned ? "FRAGMENT_SOURCES" : "FRAGMENT_FROM_LEVELS");
        nameStep("CONFIRM", false);
    } else {
        textContent->text =
            format(text("FRAGMENT_FOR_CRYSTALS"), missing, text(Payment::GetItem(itemId).name.c_str()));
        goStep = [=] {
            // Payment is checked again at the press; if it fails, no fragments are added.
            if (!Payment::UseItem(ItemIdEnum::ZandShuiJing, missing, itemId)) return;
            Payment::AddItem(itemId, missing);
            DataManager::Instance->SetSaveData();
            // The caller's action isn't handed to this page, so the menus that lie open are
            // redrawn from here.
            redrawOpenMenus();
        };
    }
}

void PanelTanChu::OnClickBuy() {
    // Copied first, because closing may end this panel and its members with it.
    Action<> next = goStep;
    Close();
    next();
}

void PanelTanChu::OnClickToWatchVideo() {
    const Offer& good = offers.at(buyKind);
    DataManager& data = *DataManager::Instance;
    if (good.watched && data.*good.watched >= data.*good.limit)
        data.showToast("VIDEO_OVER");
    else
        data.OnVideoGiftPackgeClick(good.video, {this, [this](VideoWatchPos place) {
                                                     // The award comes first, since showAgain counts what
                                                     // the player owns by then.
                                                     DataManager::Instance->WatchVideoGetAward(place);
                                                     showAgain();
                                                 }});
}
