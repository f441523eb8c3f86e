/*
 * Lists today's missions and the activity boxes, and pays for both. RefreshPage() builds the rows
 * anew from DayMissionManager and sets the boxes by the player's points; it runs when the panel
 * opens, after a claim and when the day changes. A row keeps only the kind of its mission and
 * looks the record up on each use. A claimed row redraws itself at once, while the list is sorted
 * and rebuilt a moment later.
 */
#include "menus/shop/PanelDayMisson.h"

#include "data/Payment.h"
#include "engine/ui/Format.h"
#include "engine/ui/Group.h"
#include "framework/PanelCall.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/Tool.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/Menus.h"
#include "menus/shop/GrantGoods.h"
#include "menus/shop/HubWay.h"

COMPONENT(DayMissionUIItem, Component)
COMPONENT(PanelDayMisson, Panel)

static std::vector<itemGet> goodsOf(const std::vector<RewardItem>& rewards) {
    std::vector<itemGet> goods;
    for (const RewardItem& reward : rewards)
        goods.push_back({ItemIdEnum(reward.rewardId), reward.rewardNum});
    return goods;
}

// ---------------------------------------------------------------- a mission

static HubWay wayOf(MissionEnum mission) {
    using Hub = PanelSelectZandor;
    switch (mission) {
        case MissionEnum::NomalLevel:
        case MissionEnum::HardLevel:
            return {&Hub::OnClickStart};
        case MissionEnum::ProptyUp:
            return {&Hub::OnClickLevelUp};
        case MissionEnum::AdvanceLotty:
            return {.panel = EnumUIType::PanelLotty};
        case MissionEnum::EquipUp:
            return {&Hub::OnClickWeapon};
        case MissionEnum::ResLevel:
            return {&Hub::OnclickResLevel};
        case MissionEnum::CostCoin:
        case MissionEnum::CostDiamond:
            return {.panel = EnumUIType::PanelShop};
        case MissionEnum::GoldLevel:
            return {&Hub::OnclickGoldLevel};
    }
    // Other kinds get an empty way, with which go() does nothing.
    return {};
}

// The list is sorted anew with each progress, so a row remembers the kind.
const DayMission& DayMissionUIItem::mission() const {
    // Takes the first of its kind, so a kind has to stand for one mission. It must be in the list,
    // as the result is dereferenced directly.
    return *std::ranges::find(DayMissionManager::Instance->listMissions, curMission, &DayMission::curMission);
}

void DayMissionUIItem::Init(const DayMission& shown) {
    curMission = shown.curMission;
    int done = std::min(int(shown.curCompeteNum()), shown.competeNums);
    txt_num->text = fmt::format("({}/{})", done, shown.competeNums);
    txt_Title->text = format(DataManager::Instance->GetText(shown.stringTitle), done, shown.competeNums);
    // The row has a fixed set of reward cells, and those left over are hidden: with three cells
    // and two rewards the third goes off. Rewards beyond the cells aren't shown, though a claim
    // still gives them.
    for (size_t i = 0; i < listItem.size(); ++i) {
        bool isUsed = i < shown.listReward.size();
        listItem[i]->object().setActive(isUsed);
        if (isUsed) listItem[i]->SetInit(shown.listReward[i].rewardId, shown.listReward[i].rewardNum);
    }
    RefreshPage();
}

void DayMissionUIItem::RefreshPage() {
    bool isTaken = mission().isGet(), isReached = mission().isReached();
    obj_redPoint->setActive(!isTaken && isReached);
    obj_haveGet->setActive(isTaken);
    txt_Btn->text = DataManager::Instance->GetText(isTaken ? "HAVEGET" : isReached ? "GET" : "GO");
}

// "Go" may stand where "Claim" was.
void DayMissionUIItem::frame() {
    // A finished mission answers at once, while "GO" waits until the press that closed the prize
    // window is past.
    obj_Btn->get<Group>()->answers = !PanelGetNew::isJustClosed() || mission().isReached();
}

void DayMissionUIItem::OnclickGet() {
    if (mission().isGet()) return;
    if (!mission().isReached()) {
        UIManager::CloseUI(EnumUIType::PanelDayMisson);
        return wayOf(curMission).go();
    }
    // Marked before the goods are given, so that the mark already stands when grantGoods() saves.
    mission().isGet() = true;
    grantGoods(goodsOf(mission().listReward));
    RefreshPage();

    constexpr float stays = 0.2f;  // seconds, before the mission goes to the end of the list
    auto panel = UIManager::GetUI<PanelDayMisson>(EnumUIType::PanelDayMisson);
    // It runs on the panel and not on this row, because RefreshPage() destroys the rows, this one
    // among them.
    Tool::SetCoroutine(
        *panel,
        [panel] {
            DayMissionManager::Instance->SortList();
            panel->RefreshPage();
        },
        stays);
}

// ---------------------------------------------------------------- all of them

void PanelDayMisson::enable() {
    Panel::enable();
    RefreshPage();
    showTab(0);
}

// Midnight brings new missions.
void PanelDayMisson::frame() {
    // RefreshPage() sets shownDay, so the page is rebuilt once for each change of day and not in
    // every frame.
    if (Clock::now().dayOfYear() != shownDay) RefreshPage();
}

void PanelDayMisson::disable() {
    Panel::disable();
    if (auto hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor)) hub->UpdateDisplay();
}

void PanelDayMisson::RefreshPage() {
    shownDay = Clock::now().dayOfYear();
    auto rows = trans_Parent->children();  // the list itself loses each that is destroyed
    for (Object* row : rows)
        row->destroy();
    const DayMissionManager& missions = *DayMissionManager::Instance;
    for (const DayMission& mission : missions.listMissions)
        item.create<DayMissionUIItem>(trans_Parent)->Init(mission);

    int points = Payment::GetItem(ItemIdEnum::DayActivePoint).Count;
    const auto& tiers = missions.curActiveConfigs;
    textPoints->text = std::to_string(points);
    // The last tier sets the slider's end, so the tiers have to be in rising order. With needs of
    // 20, 60 and 100 it ends at 100, and 60 points make the first two boxes ready.
    curSliderValue->highest = tiers.empty() ? 1 : float(tiers.back().needNum);
    curSliderValue->value = float(points);
    for (size_t i = 0; i < boxes.size(); ++i) {
        // Box i belongs to tier i. There must be at least as many tiers as boxes, or at() throws.
        bool isTaken = tiers.at(i).isGet();
        boxes[i].img_Box->sprite = isTaken ? openBox : closedBox;
        boxes[i].obj_point->setActive(!isTaken && points >= tiers[i].needNum);
        boxes[i].textNeed->text = std::to_string(tiers[i].needNum);
    }
}

void PanelDayMisson::showTab(int tab) {
    obj_DayMission->setActive(tab == 0);
    obj_Achieve->setActive(tab == 1);
    for (size_t i = 0; i < img_Selects.size(); ++i)
        img_Selects[i]->setActive(int(i) == tab);
}

void PanelDayMisson::OnclickBoxs(int num) {
    DataManager& data = *DataManager::Instance;
    const DayActiveConfig& tier = DayMissionManager::Instance->curActiveConfigs.at(size_t(num));
    if (tier.isGet()) {
        data.showToast("You_have_received");
    } else if (Payment::GetItem(ItemIdEnum::DayActivePoint).Count >= tier.needNum) {
        // As with a mission, the mark precedes the save in grantGoods(). The refresh at the end
        // then shows the box open.
        tier.isGet() = true;
        grantGoods(goodsOf(tier.listReward));
    } else {
        data.showToast("You_active_not_enough");
    }
    RefreshPage();
}

void PanelDayMisson::OnClickBack() {
    playClick();
    Close();
}
