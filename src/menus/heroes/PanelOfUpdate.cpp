/*
 * Runs the window where the team's heroes are viewed and given stars, over a level or another
 * menu. On opening it builds a model for each member; showPage then picks one of two pages and
 * RefreshPage redraws everything from the save. The viewed hero becomes DataManager's current one,
 * because the parts of the window read him from there, and heroBefore keeps the earlier one for
 * the way out.
 */
#include "menus/heroes/PanelOfUpdate.h"

#include "config/ConfigData.h"
#include "data/HeroLimit.h"
#include "data/Payment.h"
#include "data/VideoOffer.h"
#include "framework/ImageManager.h"
#include "framework/PanelCall.h"
#include "framework/TimeScale.h"
#include "menus/heroes/LevelReturn.h"
#include "menus/heroes/NextStar.h"
#include "menus/heroes/Prosperity.h"
#include "menus/heroes/StarRow.h"
#include "menus/heroes/UIRole.h"
#include "menus/Menus.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/OpenMenus.h"

COMPONENT(PanelOfUpdate, Panel)

void PanelOfUpdate::enable() {
    Panel::enable();
    // A lost level has nothing to pause. The flag also tells disable whether there is a pause of
    // this window to lift.
    isPausing = UIManager::panelGame && !UIManager::isOpen(EnumUIType::PanelFailure_New);
    if (isPausing) TimeScale::SetPause(true);
    DataManager& data = *DataManager::Instance;
    heroBefore = data.curPlayerI;
    for (int hero : data.curPlayerArray) {
        // An empty place adds no model, so empty places must come last, or the indices in
        // curListRoles no longer match those of the team.
        if (hero < 0) continue;
        constexpr int skinsOfOne = 3;
        // Three models in a row belong to each hero: hero 2 with skin 1 uses 2 * 3 + 1 = 7.
        int slot = hero * skinsOfOne + data._savePlayers.at(size_t(hero)).curSkinI;
        Ref<Object> model = list_UIRoles.at(size_t(slot)).build(trans_Parent);
        Ref<UIRole> role = model->get<UIRole>();
        role->myAnimator->setRealTime(true);  // the game usually stands
        curListRoles.push_back(role);
    }
    // Comes after the loop, since the refresh inside it reaches into curListRoles.
    showPage(true);
}

void PanelOfUpdate::disable() {
    Panel::disable();
    if (isPausing) TimeScale::SetPause(false);
    // A running level goes on with the hero that it has.
    if (UIManager::panelGame) DataManager::Instance->curPlayerI = heroBefore;
}

// ---------------------------------------------------------------- what it shows

void PanelOfUpdate::RefreshPage() {
    DataManager& data = *DataManager::Instance;
    // Has to come first: NextStar, for one, takes its hero from curPlayerI when it is shown
    // further down.
    data.curPlayerI = data.curPlayerArray.at(size_t(curIndex));
    const SavePlayer& hero = data._savePlayers.at(size_t(data.curPlayerI));
    const Hero_Data& row = ConfigData::Instance().roleConfigData[data.curPlayerI][hero.level];

    for (int i = 0; i < int(data.curPlayerArray.size()); ++i) {
        size_t place = size_t(i);
        int member = data.curPlayerArray[place];
        obj_Roles.at(place)->setActive(member >= 0);
        obj_Selects.at(place)->setActive(i == curIndex);
        // An empty place has neither a save nor a model to look up; -1 as an index would make at()
        // throw.
        if (member < 0) continue;
        img_Roles.at(place)->sprite =
            ImageManager::spSkin(member, data._savePlayers.at(size_t(member)).curSkinI);
        curListRoles.at(place)->object().setActive(i == curIndex);
    }

    VideoOffer::heroExp.Show(*obj_video, isHeroBelowLimit());
    textName->text = data.GetText(row.name);
    textLevel->text = data.GetText("LEVEL") + std::to_string(hero.level);
    slider_Exp->value = heroExpShare(data.curPlayerI);
    obj_Stars->Show(hero.stageI);
    obj_UpStar->setActive(team->object().active() && hero.isHave && hero.stageI < SavePlayer::maxStars);
    team->Show();
    prosperity->UpdataProsperity();
}

void PanelOfUpdate::showPage(bool isTeam) {
    prosperity->object().setActive(!isTeam);
    team->object().setActive(isTeam);
    whereToTrain->setActive(!isTeam);
    // Comes last, because the star button's visibility depends on whether the team page is active.
    RefreshPage();
}

void PanelOfUpdate::OnclickProsperity() {
    playClick();
    showPage(false);
}

void PanelOfUpdate::OnclickTeam() {
    playClick();
    showPage(true);
}

void PanelOfUpdate::OnclickRole(int slot) {
    if (slot == curIndex) return;
    curIndex = slot;
    RefreshPage();
}

// ---------------------------------------------------------------- what it does

void PanelOfUpdate::OnclickUpStar() {
    DataManager& data = *DataManager::Instance;
    SavePlayer& hero = data._savePlayers[size_t(data.curPlayerI)];
    if (!hero.isHave) return data.showToast("Please_buy_player");
    if (hero.stageI >= SavePlayer::maxStars) return;

    int cost = data.GetRoleCostUpNumStart(ConfigData::Instance().roleConfigData[data.curPlayerI][hero.level]);
    // UseItem both pays and tells whether it could, so nothing is raised unless the fragments are
    // gone.
    if (Payment::UseItem(ItemIdEnum::Role_SuiPian, cost, ItemIdEnum::Role_SuiPian)) {
        playUpgrade();
        ++hero.stageI;
        // The new star is saved first; power and page are then worked out with it.
        data.SetSaveData();
        data.GetPower();
        RefreshPage();
        // Without the fragments the player is led to the gift pack that holds some, or to the shop
        // once he has taken it.
        prosperity->CelebrateStar({});
    } else if (const GiftPack& gift = *GiftPack::of(ItemIdEnum::GorrelSuiPianLiBao); !gift.isTaken()) {
        PanelCall::giftPage.open(gift.page);
    } else {
        constexpr int fragmentTab = 2;
        PanelCall::shopTab.open(fragmentTab);
    }
}

void PanelOfUpdate::OnclickVideo() {
    DataManager::Instance->OnClickVideoLevelUp(VideoWatchPos::PanelSelectRole);
    RefreshPage();
}

void PanelOfUpdate::OnClickBack() {
    playClick();
    Close();
    if (returnToLevel()) return;
    // Goes before the redraw, or the menu below would show the hero last viewed here.
    DataManager::Instance->curPlayerI = heroBefore;  // whom the menu below shows
    redrawOpenMenus();
}
