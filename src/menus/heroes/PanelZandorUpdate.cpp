/*
 * Shows the current hero's level, stats and stars in the hub's upgrade view and handles the
 * presses that raise them. Opening the view or changing the hero leads through OnclickProsperity
 * and showPage to UpdateDisplay, which derives the buttons from ownership, level limit and the
 * page that is active. Levels for a price or for nothing are left to the hub, while stats and
 * stars are paid for and saved here. After a change the power is computed anew and rolls to its
 * value. The hero is looked up again through curPlayerI, so the hub must set that before it calls
 * ChangeHero.
 */
#include "menus/heroes/PanelZandorUpdate.h"

#include "combat/RolesId.h"
#include "config/ConfigData.h"
#include "data/DayMissionManager.h"
#include "data/HeroLimit.h"
#include "data/Payment.h"
#include "data/StageProgress.h"
#include "data/VideoOffer.h"
#include "engine/ui/Toggle.h"
#include "framework/ImageManager.h"
#include "framework/PanelCall.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "framework/UIManager.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/NextStar.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/heroes/PowerRoll.h"
#include "menus/heroes/Prosperity.h"
#include "menus/heroes/SkillPanel.h"
#include "menus/Menus.h"
#include "menus/shop/Pay.h"

COMPONENT(PanelZandorUpdate, Component)

PanelSelectZandor& PanelZandorUpdate::hub() const {
    // The result is dereferenced untested, so this object must stay somewhere below the hub in the
    // tree.
    return *object().getUpward<PanelSelectZandor>();
}

void PanelZandorUpdate::enable() {
    constexpr float cameraWay = 0.7f;  // seconds
    DataManager& data = *DataManager::Instance;
    // The contents wait for the camera's 0.7 seconds and are drawn once more when they appear, so
    // they show the state of that moment.
    updateContent->setActive(false);
    Tool::SetCoroutine(
        *this,
        [this] {
            updateContent->setActive(true);
            UpdateDisplay();
        },
        cameraWay);
    // GetPower comes before the read of fighterPower, as in SwitchPower; here the number is set at
    // once, without rolling.
    data.GetPower();
    power->Show(DataManager::fighterPower.at(size_t(data.curPlayerI)));
    data.SetEndTeach();
    OnclickProsperity();
}

// ---------------------------------------------------------------- what it shows

void PanelZandorUpdate::UpdateDisplay() {
    const DataManager& data = *DataManager::Instance;
    const SavePlayer& hero = chosenHero();
    const Hero_Data& row = ConfigData::Instance().roleConfigData[data.curPlayerI][hero.level];
    // These two heroes get frame 0 and all others frame 1, so spKuang needs both entries.
    const bool isPlain = data.curPlayerI == int(RolesId::Keldran) || data.curPlayerI == int(RolesId::Felqua);
    imgPortrait->sprite = ImageManager::spSkin(data.curPlayerI, hero.curSkinI);
    imgKuang->sprite = spKuang.at(isPlain ? 0 : 1);
    textName->text = data.GetText(row.name);
    textLevel->text = data.GetText("LEVEL") + std::to_string(hero.level);
    roleExpSlider->value = heroExpShare(data.curPlayerI);
    obj_Stars->Show(hero.stageI);
    const auto& icons = data.playerSkillSprite.at(size_t(data.curPlayerI)).normalSkillSprites;
    // Icon 0 is skipped: images 0 and 1 take icons 1 and 2, so the list must be one longer than
    // img_skills.
    for (size_t i = 0; i < img_skills.size(); ++i)
        img_skills[i]->sprite = icons.at(i + 1);
    // A skill's description belongs to the hero shown before, so a redraw closes it.
    obj_SkillPanel->OnclickClose();
    prosperity->UpdataProsperity();
    team->Show();

    // The page is read from the object's active state, not from a field, which is why showPage
    // switches the objects before it redraws.
    bool isTeam = team->object().active();
    bool mayLevelUp = hero.isHave && !isTeam && isHeroBelowLimit();
    btnLevelUp->RefreshCost(row);
    btnLevelUp->object().setActive(mayLevelUp);
    VideoOffer::heroExp.Show(*btnLevelMax, mayLevelUp);
    btnTen->setActive(mayLevelUp && data.isStoreFree);
    // Takes the place of the level buttons: for an owned hero on the first page, either mayLevelUp
    // holds or this shows.
    btnMax->setActive(hero.isHave && !isTeam && !isHeroBelowLimit());
    obj_UpStar->setActive(hero.isHave && isTeam && hero.stageI < SavePlayer::maxStars);
    obj_RedPoint->setActive(hero.isHave && CheckRedPoint());

    const int item = DataManager::GetPlayerItemId(data.curPlayerI);
    const ItemConditionUnlock* unlock = data.GetCurItemConditionUnlock(item);
    btnBuy->RefreshCost(Payment::GetPayConfigItem(item));
    btnBuy->object().setActive(!hero.isHave);
    // unlock may be null for a hero whom no level brings; then the label stays hidden and its text
    // is left alone.
    txt_Chapter->object().setActive(!hero.isHave && unlock);
    if (unlock)
        txt_Chapter->text =
            StageProgress::levelName(unlock->unlockChapter, data.GetText("Through_ordinary_levels"));
}

static int nextStarCost() {
    return data().GetRoleCostUpNumStart(
        ConfigData::Instance().roleConfigData[data().curPlayerI][chosenHero().level]);
}

bool PanelZandorUpdate::CheckRedPoint() const {
    // At full stars the first test ends it, so no price is looked up for a star that doesn't
    // exist.
    return chosenHero().stageI < SavePlayer::maxStars &&
           Payment::GetItem(ItemIdEnum::Role_SuiPian).Count >= nextStarCost();
}

void PanelZandorUpdate::showPage(bool isTeam) {
    prosperity->object().setActive(!isTeam);
    team->object().setActive(isTeam);
    UpdateDisplay();
}

void PanelZandorUpdate::OnclickProsperity() {
    togProseprity->set(true);
    showPage(false);
}

void PanelZandorUpdate::OnclickTeam() {
    showPage(true);
}

void PanelZandorUpdate::ChangeHero() {
    // The power rolls on from the previous hero's number, and the view returns to the first page
    // whichever one was open.
    SwitchPower();
    OnclickProsperity();
}

void PanelZandorUpdate::SwitchPower() {
    DataManager& data = *DataManager::Instance;
    data.GetPower();
    power->RollTo(DataManager::fighterPower.at(size_t(data.curPlayerI)));
}

void PanelZandorUpdate::OnclickSKill(int skill) {
    obj_SkillPanel->Init(skill);
}

// ---------------------------------------------------------------- what it does

void PanelZandorUpdate::OnClickLevelUp() {
    constexpr double pause = 0.7;  // seconds: a quick second press would buy a level unseen
    // Ignored presses leave saveTime alone, so they don't lengthen the pause: after a press at
    // 10.0, one at 10.5 is dropped and one at 10.8 counts.
    if (Time::real() < saveTime + pause) return;
    saveTime = Time::real();
    SoundManager::self->SetPlaySpeakAC(SoundManager::self->upgrade);
    hub().RoleLevelUp(1);
}

void PanelZandorUpdate::OnClickVideoLevelUp() {
    constexpr int exp = 500;
    // The reward sits in the callback, so the experience is added when the offer calls back, not
    // at the press; the redraw and the new power must follow it.
    VideoOffer::heroExp.Take({this, [this] {
                                  DataManager::Instance->AddCurPlayerExp(exp);
                                  hub().UpdateDisplay();
                                  SwitchPower();
                              }});
}

void PanelZandorUpdate::OnClickLevelMax() {
    hub().OnClickMax();
    SwitchPower();
}

void PanelZandorUpdate::OnclickUpgradePropty(int stat) {
    // The button's number picks the member to raise: 0 is lifeLevel, 4 is dodgeRateLevel. The
    // order must match the numbers that GetCurRolePropTy_data takes.
    static constexpr int SavePlayer::*levels[] = {&SavePlayer::lifeLevel, &SavePlayer::atkLevel,
                                                  &SavePlayer::critRateLevel, &SavePlayer::critDamageLevel,
                                                  &SavePlayer::dodgeRateLevel};
    DataManager& data = *DataManager::Instance;
    SavePlayer& hero = chosenHero();
    if (!hero.isHave) return data.showToast("Please_unlock_role_first");
    if (stat < 0 || stat >= int(std::size(levels))) return;
    const RolePropty_Data row = data.GetCurRolePropTy_data(stat);
    // Without a further row the stat is at its end, and the press passes without a message.
    if (!trainingAfter(row)) return;
    // A stat can't overtake its hero: at hero level 5 a row of level 4 may still be bought, one of
    // level 5 is refused.
    if (row.level >= hero.level) return data.showToast("ROLELEVEL_NOENOUGH");

    // A row with a coin price of at least 1 costs coins; with 0 there, costDaimond is charged
    // instead.
    itemGet price = row.costCoin >= 1 ? itemGet{ItemIdEnum::JinBi, row.costCoin}
                                      : itemGet{ItemIdEnum::ZuanShi, row.costDaimond};
    // A retry runs the whole method again, so ownership, limits and price are checked afresh
    // before anything is paid.
    Action<> retry(this, [this, stat] { OnclickUpgradePropty(stat); });
    if (!pay({price}, DataManager::GetPlayerItemId(data.curPlayerI), retry)) return;
    // Raised after the payment went through and before SetSaveData and SwitchPower, so that both
    // see the new level.
    ++(hero.*levels[stat]);
    DayMissionManager::Instance->SetMission(MissionEnum::ProptyUp, 1);
    data.SetSaveData();
    SwitchPower();
    hub().UpdateDisplay();
}

void PanelZandorUpdate::OnclickUpStar() {
    DataManager& data = *DataManager::Instance;
    SavePlayer& hero = chosenHero();
    if (!hero.isHave || hero.stageI >= SavePlayer::maxStars) return;
    // The price is worked out before stageI rises, so it is the one that CheckRedPoint compared
    // with the fragments.
    if (pay({{ItemIdEnum::Role_SuiPian, nextStarCost()}}, ItemIdEnum::Role_SuiPian)) {
        playUpgrade();
        ++hero.stageI;
        data.SetSaveData();
        hub().UpdateDisplay();
        // The power isn't rolled here but handed on as a callback, for the celebration to start.
        prosperity->CelebrateStar({this, &PanelZandorUpdate::SwitchPower});
    } else {
        constexpr int fragmentTab = 2;
        PanelCall::shopTab.open(fragmentTab);
    }
}
