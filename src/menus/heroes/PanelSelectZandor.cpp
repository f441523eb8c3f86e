/*
 * Runs the hero hub, one panel with two views, the showroom and the upgrade view, told apart by
 * isUpdate. The hero on show is DataManager's curPlayerI: handlers change it, UpdateDisplay
 * redraws the widgets from the save, and SelectManager handles the model on the stage. Purchases
 * and videos report back through callbacks that redraw the same way. Some buttons open a menu over
 * the hub, others close it first, and the ways into levels run as a routine on the panel, which
 * closes it at the end.
 */
#include "menus/heroes/PanelSelectZandor.h"

#include "combat/RolesId.h"
#include "config/ConfigData.h"
#include "data/HeroLimit.h"
#include "data/Payment.h"
#include "data/PlayerScoreManager.h"
#include "data/StageProgress.h"
#include "data/VideoOffer.h"
#include "engine/core/Random.h"
#include "engine/ui/Group.h"
#include "framework/ImageManager.h"
#include "framework/PanelCall.h"
#include "framework/SoundManager.h"
#include "framework/start/GameManager.h"
#include "framework/start/Version.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"
#include "menus/gear/PanelWeapon.h"
#include "menus/heroes/DailyGift.h"
#include "menus/heroes/LeaveForLevels.h"
#include "menus/heroes/PanelZandorUpdate.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/UIRole.h"
#include "menus/heroes/WantedGear.h"
#include "menus/Menus.h"
#include "menus/shop/PanelIsBuy.h"
#include "menus/shop/Pay.h"

COMPONENT(PanelSelectZandor, Panel)

// The ways to other screens, by the names of their buttons. One that the game doesn't have yet is hidden.
static constexpr std::pair<const char*, EnumUIType> ways[] = {
    {"btnPet", EnumUIType::PanelSelectPet},
    {"btnWeapon", EnumUIType::PanelWeapon},
    {"btnHoly", EnumUIType::PanelHoly},
    {"btnWeaponHoly", EnumUIType::PanelWeapon},
    {"btnSkin", EnumUIType::PanelSkin},
    {"btnSkill", EnumUIType::PanelSkill_New},
    {"btnTry", EnumUIType::Panelrole_shiyong},
    {"btnDayMission", EnumUIType::PanelDayMisson},
    {"btnAchievement", EnumUIType::PanelAchieve},
    {"btnLotty", EnumUIType::PanelLotty},
    {"btnBag", EnumUIType::PanelBag},
    {"btnGoldLevel", EnumUIType::PanelGold_new},
    {"btnResLevel", EnumUIType::PanelBoss_new},
    {"giftStrip", EnumUIType::PanelGift},
};

// Those that hold nothing for a player yet are quiet. He may look all the same.
static constexpr std::pair<const char*, bool (*)(const DataManager&)> laterWays[] = {
    {"btnPet", [](const DataManager& data) { return data.isHavePet(); }},
    {"btnHoly",
     [](const DataManager& data) { return std::ranges::any_of(data._saveHallows, &HallowProperty::isHave); }},
    {"btnGoldLevel", [](const DataManager& data) { return data.savePassChapterI >= 0; }},
    {"btnResLevel",
     [](const DataManager& data) { return data.savePassChapterI >= StageProgress::levelsPerChapter - 1; }},
};

static constexpr int lastWeapon = 2;  // the others aren't worth wishing for

// ---------------------------------------------------------------- when it opens

void PanelSelectZandor::enable() {
    Panel::enable();
    GameManager::Instance->HideSelectGround();
    DataManager::Instance->OpenScreenAdvertisement(4);
    hideMissingWays();
}

void PanelSelectZandor::hideMissingWays() {
    // A layout may lack some of these buttons; an entry whose button isn't found is passed over.
    for (auto& [button, panel] : ways)
        if (Ref<Object> way = object().descendant(button)) way->setActive(UIManager::HasUI(panel));
}

// Who joins now stands on the stage.
static void greetNewHeroes() {
    DataManager& data = *DataManager::Instance;
    // Must be a copy, taken before the check below changes the save: the loop compares who was
    // owned then and now. If several heroes join at once, the one with the highest index is shown.
    const auto before = data._savePlayers;
    data.CheckUnlockRoleOrPet();
    for (size_t i = 0; i < before.size(); ++i)
        if (data._savePlayers[i].isHave && !before[i].isHave) data.curPlayerI = int(i);
}

void PanelSelectZandor::firstFrame() {
    // What opens now lies over the top bar, which came after the panel.
    if (!isPassed && !StageProgress::isStoryOver()) offerGift();
    greetNewHeroes();

    slideEventTrigger->setMoveAction({this, &PanelSelectZandor::OnClickBefore},
                                     {this, &PanelSelectZandor::OnClickNext},
                                     {this, &PanelSelectZandor::OnClickPoint});
    // Comes after greetNewHeroes, so its wish may replace a hero who has just joined, and before
    // UpdateDisplay, which draws whoever is current by then.
    chooseFirstHero();
    SelectManager::self->StartZandor();
    if (isUpdate) SelectManager::self->UpdateCamera(Goalv3MoveCamera, true);  // somebody leads straight there
    UpdateDisplay();
}

// At most one, by the kind of player and by the gift videos that he has watched today.
void PanelSelectZandor::offerGift() {
    const DataManager& data = *DataManager::Instance;
    // A draw below the percentage counts: 30 accepts 0 to 29.
    auto happens = [](int percent) { return Random::range(0, 100) < percent; };
    auto showPage = [this](int page) {
        // Without a gift panel nothing opens. Otherwise `offer` remembers it, so that disable can
        // close it together with the hub.
        if (!UIManager::HasUI(EnumUIType::PanelGift)) return;
        PanelCall::giftPage.open(page);
        offer = UIManager::GetUI<Panel>(EnumUIType::PanelGift);
    };
    constexpr int ladderSteps = 4, firstGift = 17, heroGift = 14;  // the last two are pages

    // The cases that return have a page of their own. The others only set the chance for the video
    // gift below, and a type without a case keeps 0 and gets nothing.
    int ladderChance = 0;
    switch (PlayerScoreManager::instance->GetPlayerType()) {
        case PlayerType::纯强弹用户:
            ladderChance = 100;
            break;
        case PlayerType::强弹用户:
            ladderChance = 69;
            break;
        case PlayerType::默认用户:
            if (!data.isHaveBuyFirstGift && happens(30)) showPage(firstGift);
            return;
        case PlayerType::广告用户:
            ladderChance = 49;
            break;
        case PlayerType::小额付费用户:
            ladderChance = 10;
            break;
        case PlayerType::中额付费用户:
        case PlayerType::大额付费用户:
            if (happens(10)) showPage(heroGift);
            return;
    }
    // A count of 4 still gets the offer, 5 no longer does. The dice are thrown only when the count
    // allows it.
    if (data.curGiftVideoTime <= ladderSteps && happens(ladderChance) &&
        UIManager::HasUI(EnumUIType::PanelGift_Video))
        offer = UIManager::OpenUI<Panel>(EnumUIType::PanelGift_Video);
}

// Where the publisher lets new players choose, the hub opens on a hero to wish for.
void PanelSelectZandor::chooseFirstHero() {
    DataManager& data = *DataManager::Instance;
    constexpr int beginners = 3;  // level below which the first hero stays
    // Levels 1 and 2 count as a beginner's until isTeachLevelUp is set.
    bool isBeginner = !data.isTeachLevelUp && data._savePlayers[size_t(data.curPlayerI)].level < beginners;
    if (!data.isTwoRoleChoose || isBeginner) return;
    // The first of these whom the player lacks becomes current, in this order; if he owns all
    // three, the hero stays.
    for (RolesId hero : {RolesId::AnYingFelqua, RolesId::GoldKeldran, RolesId::Felqua})
        if (!data._savePlayers[size_t(hero)].isHave) {
            data.curPlayerI = int(hero);
            return;
        }
}

void PanelSelectZandor::disable() {
    Panel::disable();
    if (offer) offer->Close();
    DataManager::Instance->lastSelectRole = DataManager::Instance->curPlayerI;
}

// ---------------------------------------------------------------- what it shows

void PanelSelectZandor::UpdateDisplay() {
    // Reads everything anew, so a handler can change the save and simply call this. A change of
    // hero also needs SelectManager's ChangeRole, as in showHero, because the model isn't replaced
    // here.
    DataManager& data = *DataManager::Instance;
    const SavePlayer& hero = data._savePlayers.at(size_t(data.curPlayerI));
    const Hero_Data& row = ConfigData::Instance().roleConfigData[data.curPlayerI][hero.level];
    textTitle->text = data.GetText(isUpdate ? "ROLE_UPGRADE" : "SELECT_ROLE");
    txt_Name->text = data.GetText(row.name);
    txt_Level->text = data.GetText("LEVEL") + std::to_string(hero.level);
    roleExpSlider->value = heroExpShare(data.curPlayerI);
    txt_Exp->text = heroExpText(data.curPlayerI);

    // The three lists need an entry for each saved hero, in the order of the save; at() throws on
    // a shorter one.
    for (int i = 0; i < int(data._savePlayers.size()); ++i) {
        const SavePlayer& other = data._savePlayers[size_t(i)];
        faces.at(size_t(i))->sprite = ImageManager::spSkin(i, other.curSkinI);
        obj_Locks02.at(size_t(i))->setActive(!other.isHave);
        points2.at(size_t(i))->setActive(i == data.curPlayerI);
    }

    constexpr float quiet = 0.55f;  // opacity
    // A button that is found must carry a Group, whose opacity dims it together with what it
    // contains.
    for (auto& [button, isUseful] : laterWays)
        if (Ref<Object> way = object().descendant(button))
            way->get<Group>()->alpha = isUseful(data) ? 1 : quiet;

    SelectManager::self->UpdateWeapon();
    // Asks WantedGear with the same limit as OnClickWeaponHoly does, so that the picture and the
    // screen behind it agree.
    weaponHoly->sprite = ImageManager::spItem(WantedGear::of(lastWeapon).itemId());
    VideoOffer::heroExp.Show(*obj_Video, isHeroBelowLimit());
    btnMax->setActive(data.isStoreFree && isHeroBelowLimit());
    VideoOffer::dailyGift.Count(*btnVideo);
    if (isUpdate) panelZandorUpdate->UpdateDisplay();
    data.GetPower();
    roleRedPoint->setActive(data.CheckRolePoint(-1));
    petRedPoint->setActive(data.CheckPetPoint());
    bagRedPoint->setActive(data.isShowBagPoint);
    skillRedPoint->setActive(data.CheckSkillPoint(-1));
    weaponRedPoint->setActive(data.CheckWeaponPoint());
    achieveRedPoint->setActive(data.CheckAchievePoint());
    daymissionRedPoint->setActive(data.CheckDayMissionPoint());
}

void PanelSelectZandor::frame() {
    Ref<UIRole> hero = SelectManager::self->current();
    // There may be no model to animate.
    if (!hero) return;
    if (hero->curAnimatorStateInfo.is("Idle")) {
        // Time adds up only while he stands in "Idle", and a pose in between doesn't reset it. The
        // upgrade view keeps him in "OnlyIdle", so he doesn't perform by himself there.
        autoTime += Time::gameStep();
        if (autoTime >= autoMaxTime) {
            autoTime = 0;
            OnClickPoint();
        }
    }
    // In the upgrade view any other state is turned into OnlyIdle. In the showroom only OnlyIdle
    // is replaced, so an attack or another pose there plays on undisturbed.
    if (isUpdate != (hero->playerStateEnum == UiPlayerState::OnlyIdle))
        hero->SetAnimParam(isUpdate ? UiPlayerState::OnlyIdle : UiPlayerState::Idle);
}

// ---------------------------------------------------------------- the hero

void PanelSelectZandor::OnClickPoint() {
    Ref<UIRole> hero = SelectManager::self->current();
    // Presses during a pose are ignored, so it isn't cut short or started again.
    if (!hero || !(hero->curAnimatorStateInfo.is("Idle") || hero->curAnimatorStateInfo.is("OnlyIdle")))
        return;
    UiPlayerState show = UiPlayerState::Attack;
    // A draw of 0.7 gives ShowTime for anyone. A draw of 0.3 gives Attack, or for two of the
    // heroes a pose of their own.
    if (Random::range(0.f, 1.f) > 0.5f)
        show = UiPlayerState::ShowTime;
    else if (DataManager::Instance->curPlayerI == int(RolesId::AnYingFelqua))
        show = UiPlayerState::ShowWing;
    else if (DataManager::Instance->curPlayerI == int(RolesId::GoldKeldran))
        show = UiPlayerState::FlyUp;
    hero->SetAnimParam(show);
}

void PanelSelectZandor::OnclickRole(int i) {
    if (i != DataManager::Instance->curPlayerI) showHero(i);
}

void PanelSelectZandor::OnClickBefore() {
    int count = int(DataManager::Instance->_savePlayers.size());
    // Adding the count first keeps the sum from going negative: with 5 heroes, 0 leads to (0 + 5 -
    // 1) % 5 = 4.
    showHero((DataManager::Instance->curPlayerI + count - 1) % count);
}

void PanelSelectZandor::OnClickNext() {
    int count = int(DataManager::Instance->_savePlayers.size());
    showHero((DataManager::Instance->curPlayerI + 1) % count);
}

void PanelSelectZandor::showHero(int hero) {
    // Blocks the role buttons and both arrows alike, as all of them end here.
    if (Version::IsApply) return;
    // Set before the redraw, which takes the hero from here.
    DataManager::Instance->curPlayerI = hero;
    UpdateDisplay();
    SelectManager::self->ChangeRole();
    if (isUpdate) {
        SelectManager::self->SetOnlyIdle();
        panelZandorUpdate->ChangeHero();
    } else {
        SelectManager::self->SetComeIn();
    }
}

// A hero on trial doesn't count as owned; only OnClickStart lets him through as well.
bool PanelSelectZandor::owns() const {
    const DataManager& data = *DataManager::Instance;
    return data._savePlayers[size_t(data.curPlayerI)].isHave;
}

// Goes back to hero 0 and stays in the hub, so the player has to press again to go on with that
// one.
void PanelSelectZandor::refuse() {
    DataManager& data = *DataManager::Instance;
    data.showToast("PLAYER_NOT_BUY");
    data.curPlayerI = 0;
    UpdateDisplay();
    SelectManager::self->ChangeRole();
}

// ---------------------------------------------------------------- the upgrade view

void PanelSelectZandor::OnClickLevelUp() {
    SoundManager::self->playPress(SoundManager::self->level);
    // Only the first press switches the view; further ones just redraw. Levels are raised in
    // RoleLevelUp.
    if (!isUpdate) {
        isUpdate = true;
        SelectManager::self->UpdateCamera(Goalv3MoveCamera, true);
        AnimatorShow->setActive(false);
        panelZandorUpdate->object().setActive(true);
    }
    UpdateDisplay();
    logPress(LoggedPage::Heroes, "升级按钮");
}

void PanelSelectZandor::OnClickBack() {
    playClick();
    DataManager::Instance->SetEndTeach();
    // Undoes what OnClickLevelUp set up: flag, camera and the two parts that trade places. From
    // the showroom the same button leaves for the main menu.
    if (isUpdate) {
        isUpdate = false;
        SelectManager::self->UpdateCamera(Oriv3MoveCamera, false);
        panelZandorUpdate->object().setActive(false);
        AnimatorShow->setActive(true);
        // Points the finger only as long as no level has been passed.
        if (DataManager::Instance->savePassChapterI < 0) DataManager::Instance->ShowFinger(tipInfoStart);
        UpdateDisplay();
    } else {
        leaveFor(EnumUIType::PanelMain);
    }
}

// `i` is how many more tries a payment may lead to: with 2, the retry calls this with 1, then with
// 0, which hands over an empty action and so ends the chain.
void PanelSelectZandor::RoleLevelUp(int i) {
    if (!isHeroBelowLimit()) return;
    const DataManager& data = *DataManager::Instance;
    const int hero = data.curPlayerI, item = DataManager::GetPlayerItemId(hero);
    // The price of a step stands in the row of the level that the hero has now, so it is looked up
    // before he is raised.
    const Hero_Data& row = ConfigData::Instance().roleConfigData[hero][data._savePlayers[size_t(hero)].level];
    Action<> retry;
    if (i > 0) retry = {this, [this, i] { RoleLevelUp(i - 1); }};
    // Without the payment nothing is raised here; a retry, if there is one, starts from the top
    // and checks the level limit again.
    if (!pay({{ItemIdEnum::JinBi, row.costCoin}, {ItemIdEnum::ZuanShi, row.costDaimond}}, item, retry))
        return;
    Payment::UseItem(ItemIdEnum::ZandShuiJing, row.costCrystal, item);  // he does without them too
    raiseHeroLevel(1);

    UIStart::instance->WaitTips(isUpdate ? *panelZandorUpdate->strip : object(), 0);
    UpdateDisplay();
    constexpr float tipTime = 1.5f;  // seconds
    // Only the upgrade view shows a change of power, 1.5 seconds later. It also hosts the wait,
    // rather than the hub.
    if (isUpdate)
        Tool::SetCoroutine(*panelZandorUpdate, {&*panelZandorUpdate, &PanelZandorUpdate::SwitchPower},
                           tipTime);
}

void PanelSelectZandor::OnclickVideoLevelUp() {
    constexpr int exp = 1000;
    // The experience is added inside the callback, so it comes from the offer's side and not from
    // the press itself.
    VideoOffer::heroExp.Take({this, [this] {
                                  DataManager::Instance->AddCurPlayerExp(exp);
                                  UpdateDisplay();
                              }});
}

// Takes no payment. UpdateDisplay shows its button only while isStoreFree is set and the hero is
// below his limit.
void PanelSelectZandor::OnClickMax() {
    constexpr int levels = 10;
    playUpgrade();
    raiseHeroLevel(levels);
    UpdateDisplay();
    logPress(LoggedPage::Heroes, "一键满级");
}

// ---------------------------------------------------------------- into a level

void PanelSelectZandor::OnClickStart() {
    SoundManager::self->playPress(SoundManager::self->N_Start);
    DataManager& data = *DataManager::Instance;
    data.SetEndTeach();
    // The hero on trial may enter though he isn't owned. For any other unowned hero,
    // isTwoRoleChoose decides: without it the press is refused, with it hero 0 goes instead.
    if (!owns() && data.curPlayerI != data.TryPlayerId) {
        if (!data.isTwoRoleChoose) return refuse();
        data.curPlayerI = 0;
    }
    start(leaveForLevels(*this, EnumUIType::PanelSelectMap));
}

void PanelSelectZandor::OnclickGoldLevel() {
    playClick();
    logPress("选人界面", "金币关按钮");
    start(leaveForLevels(*this, EnumUIType::PanelGold_new));
}

void PanelSelectZandor::OnclickResLevel() {
    playClick();
    logPress("选人界面", "boss关按钮");
    start(leaveForLevels(*this, EnumUIType::PanelBoss_new));
}

// ---------------------------------------------------------------- to other menus

// To a screen that has no use for the showroom.
void PanelSelectZandor::leaveFor(EnumUIType panel) {
    Close();
    UIManager::OpenUI(panel);
    SelectManager::self->Close();
}

void PanelSelectZandor::OnclickPet() {
    SoundManager::self->playPress(SoundManager::self->N_Start);
    // With isTwoRoleChoose an unowned hero is offered for sale and stays current; otherwise refuse
    // puts hero 0 in his place.
    if (!owns()) return DataManager::Instance->isTwoRoleChoose ? sellHero(true) : refuse();
    if (Version::IsApply) {  // there it leads to the next level
        start(leaveForLevels(*this, EnumUIType::PanelChapterGoal_New));
        return;
    }
    // Closes only the panel and leaves SelectManager open, unlike leaveFor. The weapon and skin
    // buttons do the same.
    Close();
    UIManager::OpenUI(EnumUIType::PanelSelectPet);
}

// `isAsked` goes straight to the purchase window: true when another button ran into a missing
// hero, false when the player pressed the buy button himself.
void PanelSelectZandor::sellHero(bool isAsked) {
    UIManager::OpenUI<PanelIsBuy>(EnumUIType::PanelIsBuy)
        ->SetBuy(PanelIsBuy::Hero, DataManager::Instance->curPlayerI,
                 {this, &PanelSelectZandor::UpdateDisplay}, isAsked, PanelType::PanelSelectZandor);
}

void PanelSelectZandor::OnclickBuy() {
    sellHero(false);
    logPress(LoggedPage::Heroes, "购买按钮");
}

void PanelSelectZandor::OnClickWeapon() {
    if (!owns()) return refuse();
    logPress(LoggedPage::Heroes, "武器按钮");
    DataManager::Instance->SetEndTeach();
    Close();
    UIManager::OpenUI(EnumUIType::PanelWeapon);
}

void PanelSelectZandor::OnClickStones() {
    OnClickWeapon();
    // OnClickWeapon may have refused, and then there is no weapon panel to turn to the stones.
    if (auto weapon = UIManager::GetUI<PanelWeapon>(EnumUIType::PanelWeapon)) weapon->OnClickXiaoqian();
}

void PanelSelectZandor::OnclickHoly() {
    logPress(LoggedPage::Heroes, "神器按钮");
    playClick();
    leaveFor(EnumUIType::PanelHoly);
}

void PanelSelectZandor::OnClickWeaponHoly() {
    const WantedGear wanted = WantedGear::of(lastWeapon);
    logPress(LoggedPage::Heroes, wanted.isHoly ? "神器模型" : "武器模型");
    // Only a weapon needs an owned hero; holy gear can be looked at with any.
    if (!wanted.isHoly && !owns()) return refuse();
    Close();
    wanted.show();
}

void PanelSelectZandor::OnClickSkin() {
    logPress(LoggedPage::Heroes, "皮肤按钮");
    // SelectManager outlives this panel here, so the camera it moves keeps its new place under the
    // skin menu.
    SelectManager::self->SkinCamera(skinMoveCamera, skinRotateCamera);
    Close();
    UIManager::OpenUI(EnumUIType::PanelSkin);
}

void PanelSelectZandor::OnclickSkill() {
    logPress(LoggedPage::Heroes, "技能按钮");
    playClick();
    leaveFor(EnumUIType::PanelSkill_New);
}

void PanelSelectZandor::OnclickTry() {
    Close();
    UIManager::OpenUI(EnumUIType::Panelrole_shiyong);
}

void PanelSelectZandor::OnclickMore() {
    playClick();
    DataManager::Instance->showToast("NEW_MODEL");
}

// These open over the hub.
void PanelSelectZandor::OnclickLotty() {
    logPress(LoggedPage::Heroes, "抽奖按钮");
    UIManager::OpenUI(EnumUIType::PanelLotty);
}

void PanelSelectZandor::OnclickDayMission() {
    logPress(LoggedPage::Heroes, "每日任务按钮");
    UIManager::OpenUI(EnumUIType::PanelDayMisson);
}

void PanelSelectZandor::OnClickAchievement() {
    logPress(LoggedPage::Heroes, "成就按钮");
    UIManager::OpenUI(EnumUIType::PanelAchieve);
}

void PanelSelectZandor::OnclickDraw() {
    playClick();
    UIManager::OpenUI(EnumUIType::PanelDraw);
}

void PanelSelectZandor::OnclickBag() {
    logPress("背包界面", "背包按钮");
    UIManager::OpenUI(EnumUIType::PanelBag);
}

void PanelSelectZandor::OnClickToWatchVideo() {
    // The redraw runs after the award has been granted, so the count on the button and the red
    // points are read anew with it.
    watchDailyGift({this, &PanelSelectZandor::UpdateDisplay});
}
