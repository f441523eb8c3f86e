/*
 * Shows the achievements and pays for them tier by tier. AchieveList sorts the records and makes a
 * cell for each. A cell compares its record with the target in its config row, and its button then
 * either claims the tier or leads, by a HubWay, to where progress is made. Cells look their record
 * up by id each time, since a claim sorts the records. After a claim the cells are refreshed in
 * place, and closing the panel redraws the hero hub.
 */
#include "menus/shop/PanelAchieve.h"

#include <numeric>

#include "engine/ui/Format.h"
#include "engine/ui/Group.h"
#include "framework/ImageManager.h"
#include "framework/screens/PanelGetNew.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/Menus.h"
#include "menus/shop/GrantGoods.h"
#include "menus/shop/HubWay.h"

COMPONENT(AchievementCell, Component)
COMPONENT(AchieveList, Component)
COMPONENT(PanelAchieve, Panel)

// ---------------------------------------------------------------- one of them

static HubWay wayOf(AchievementType id) {
    using Hub = PanelSelectZandor;
    switch (id) {
        case AchievementType::DIAMOND_COST:
        case AchievementType::COIN_COST:
            return {.panel = EnumUIType::PanelShop};
        case AchievementType::LEVEL_BREAK:
        case AchievementType::POWER_BREAK:
            return {&Hub::OnClickLevelUp};
        case AchievementType::HAVE_PET:
            return {&Hub::OnclickPet};
        case AchievementType::LOTTY_CUSTOM:
            return {&Hub::OnclickLotty};
        case AchievementType::SKIN_CUSTOM:
            return {&Hub::OnClickSkin};
        default:
            return {&Hub::OnClickStart};
    }
}

// Some achievements count what the player has now.
static std::optional<int> recount(AchievementType id) {
    const DataManager& data = *DataManager::Instance;
    switch (id) {
        case AchievementType::HAVE_PET:
            return int(std::ranges::count_if(data._savePets, &PetProperty::isHave));
        case AchievementType::SKIN_CUSTOM: {
            int skins = 0;
            for (const SavePlayer& hero : data._savePlayers)
                for (size_t i = 1; i < hero.saveSkins.size(); ++i)  // the first one comes with the hero
                    skins += hero.saveSkins[i].isHave;
            return skins;
        }
        case AchievementType::STAR_COLLECTOR:
            return std::accumulate(data.chapterStars.begin(), data.chapterStars.end(), 0) +
                   std::accumulate(data.chapterHardStars.begin(), data.chapterHardStars.end(), 0);
        default:
            // No recount: Refresh() then keeps the stored count.
            return {};
    }
}

void AchievementCell::Init(int achievement) {
    id = achievement;
    Refresh();
}

void AchievementCell::Refresh() {
    const DataManager& data = *DataManager::Instance;
    const AchievementData& row = *data.GetAchieveDataById(id);
    AchievementSaveData& saved = *DataManager::Instance->GetAchieve(AchievementType(id));
    // Level is the tier being worked on, from zero. It isn't raised past the last one, so it stays
    // a valid index after completion.
    size_t tier = size_t(int(saved.Level));
    int target = row.TargetValue[tier];

    if (auto now = recount(AchievementType(id))) saved.CurrentValue = *now;
    saved.Reached = saved.CurrentValue >= target;

    txt_Title->text = data.GetText(row.Name);
    txt_descirbe->text = format(data.GetText(row.Describe), target);
    // The count is capped for show: with a target of 10, a count of 12 reads "10/10".
    txt_goal->text = fmt::format("{}/{}", std::min(int(saved.CurrentValue), target), target);
    int reward = row.AwardItem.at(tier);
    img_RewardIcon->sprite = ImageManager::spItem(reward);
    // Takes every id between the two for a pet's fragments, so no other item may stand between
    // them in the enum.
    obj_Suipian->setActive(reward >= ItemIdEnum::Pet01_SuiPian && reward <= ItemIdEnum::Pet10_SuiPian);
    txt_Num->text = std::to_string(row.AwardCount.at(tier));
    obj_redPoint->setActive(saved.Reached && !saved.Completed);
    txt_Btn->text = data.GetText(saved.Completed ? "HAVEGET" : saved.Reached ? "GET" : "GO");
}

// "Go" may stand where "Claim" was.
void AchievementCell::frame() {
    // When the prize window has just closed, only a reached achievement answers, so that a press
    // left over from that window doesn't send the player off by "GO".
    obj_Btn->get<Group>()->answers =
        !PanelGetNew::isJustClosed() || DataManager::Instance->GetAchieve(AchievementType(id))->Reached;
}

void AchievementCell::OnclickGet() {
    DataManager& data = *DataManager::Instance;
    AchievementSaveData& saved = *data.GetAchieve(AchievementType(id));
    if (saved.Completed) return;
    if (!saved.Reached) {
        // The list stands in two different panels, so the cell closes whichever one holds it.
        object().getUpward<Panel>()->Close();
        return wayOf(AchievementType(id)).go();
    }
    const AchievementData& row = *data.GetAchieveDataById(id);
    // Kept before Level goes up, as the reward belongs to the tier just finished. With three
    // targets, tiers 0 and 1 lead on to the next one, and tier 2 sets Completed.
    size_t tier = size_t(int(saved.Level));
    saved.Reached = 0;
    if (tier + 1 < row.TargetValue.size())
        saved.Level += 1;
    else
        saved.Completed = 1;
    // After this sort `saved` may refer to another achievement, so the lines below use only the
    // config row and the tier.
    data.SortAchieve();
    grantGoods({{ItemIdEnum(row.AwardItem.at(tier)), row.AwardCount.at(tier)}});
    object().getUpward<AchieveList>()->RefreshPage();
}

// ---------------------------------------------------------------- all of them

// Those whose reward waits come first. They keep their places while the list is open.
void AchieveList::enable() {
    DataManager::Instance->SortAchieve();
    for (auto& shown : listCells)
        shown->object().destroy();
    listCells.clear();
    std::vector<int> ids;
    for (const AchievementSaveData& saved : DataManager::Instance->dicAchieve)
        ids.push_back(saved.ID);
    for (int id : ids) {
        listCells.push_back(cell.create<AchievementCell>(rectGrid));
        listCells.back()->Init(id);
    }
}

void AchieveList::RefreshPage() {
    for (auto& shown : listCells)
        shown->Refresh();
}

void PanelAchieve::disable() {
    Panel::disable();
    if (auto hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor)) hub->UpdateDisplay();
}

void PanelAchieve::OnClickClose() {
    playClick();
    Close();
}
