/*
 * Offers the gold run in two ways: play it, or pay diamonds for the best result at once. Both need
 * a try from GoldChangeNum and take one, and a watched video adds one. The amount on the page and
 * the amount that buyResult pays come from the same GoldWorth call, so they follow the same rule.
 */
#include "menus/front/PanelGold_new.h"

#include "data/DayMissionManager.h"
#include "data/GoldWorth.h"
#include "data/Payment.h"
#include "data/VideoOffer.h"
#include "level/LevelInfor.h"
#include "menus/front/LevelStart.h"
#include "menus/Menus.h"
#include "menus/shop/PanelTanChu.h"

COMPONENT(PanelGold_new, Panel)

void PanelGold_new::enable() {
    Panel::enable();
    DataManager::Instance->SetEndTeach();
    RefreshPage();
}

void PanelGold_new::RefreshPage() {
    const DataManager& data = *DataManager::Instance;
    dayNum->text = data.GetText("Number_of_times_today") + std::to_string(data.GoldChangeNum);
    textGold->text = std::to_string(GoldWorth::now().mostOfDungeon());
    VideoOffer{VideoWatchPos::PanelGold}.Show(*obj_video);
}

// Not a mere question: when no try is left it also shows the toast, so callers just return.
bool PanelGold_new::hasTry() const {
    const DataManager& data = *DataManager::Instance;
    if (data.GoldChangeNum > 0) return true;
    data.showToast("TODAY_SIZE_OVER");
    return false;
}

void PanelGold_new::OnclickStar() {
    DataManager& data = *DataManager::Instance;
    if (!hasTry()) return;
    LevelStart start{.mode = GoldDungeon,
                     .level = data.GoldChapterLevel,
                     .stamina = 0,
                     .menus = {EnumUIType::PanelGold_new, EnumUIType::PanelSelectChapter_New}};
    // Nothing is counted before the level has really begun; a refused start leaves the tries as
    // they were.
    if (!start.begin()) return;
    logPress("金币副本界面", "开始游戏");
    if (UIManager::GetUIObject(EnumUIType::PanelTutorial)) {
        data.isGoldFirstStar = 1;
        data.SetEndTeach();
    }
    data.GoldChangeNum = data.GoldChangeNum - 1;
    // The new run must not begin with the damage of the last one.
    data.damageCount = 0;
}

// ---------------------------------------------------------------- without playing

static constexpr int resultPrice = 40;  // diamonds

// Static, because PanelTanChu gets it as a callback and may call it when this panel is closed.
// That is also why the panel is looked up at the end and redrawn only if it is found.
void PanelGold_new::buyResult() {
    // Payment comes first: if the diamonds can't be taken, neither the try nor the gold changes.
    if (!Payment::UseItem(ItemIdEnum::ZuanShi, resultPrice, ItemIdEnum::ZuanShi)) return;
    DataManager& data = *DataManager::Instance;
    data.GoldChangeNum = data.GoldChangeNum - 1;
    const int gold = GoldWorth::now().mostOfDungeon();
    Payment::AddItem(ItemIdEnum::JinBi, gold);
    data.AwardGetShow({{ItemIdEnum::JinBi, gold}});
    data.SetSaveData();
    DayMissionManager::Instance->SetMission(MissionEnum::GoldLevel, 1);
    if (auto panel = UIManager::GetUI<PanelGold_new>(EnumUIType::PanelGold_new)) panel->RefreshPage();
}

void PanelGold_new::OneKeyCompelet() {
    logPress("金币副本界面", "一键完成");
    if (!hasTry()) return;
    // With 25 diamonds 15 are missing, and PanelTanChu is opened for just those, with buyResult to
    // follow. With 50 the result is -10, and the purchase goes through directly.
    int missing = resultPrice - Payment::GetItem(ItemIdEnum::ZuanShi).Count;
    if (missing > 0)
        UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu)
            ->InitBuy(PanelTanChu::Diamonds, missing, buyResult);
    else
        buyResult();
}

void PanelGold_new::OnclickVideo() {
    DataManager& data = *DataManager::Instance;
    data.OnVideoGiftPackgeClick(VideoWatchPos::PanelGold, {this, [this](VideoWatchPos) {
                                                               DataManager& data = *DataManager::Instance;
                                                               // Runs when the video reports back; the redraw shows
                                                               // the added try.
                                                               data.GoldChangeNum = data.GoldChangeNum + 1;
                                                               RefreshPage();
                                                           }});
}

void PanelGold_new::OnClickBack() {
    playClick();
    Close();
    UIManager::CloseUI(EnumUIType::PanelSelectChapter_New);  // it may have led here
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}
