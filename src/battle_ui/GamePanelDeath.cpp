// The hero has died: nine seconds in which he can get up again.
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "data/Payment.h"
#include "data/VideoOffer.h"
#include "engine/content/Checker.h"
#include "engine/ui/Button.h"
#include "engine/ui/Format.h"
#include "framework/GoldButton.h"
#include "framework/Logment.h"
#include "framework/SoundManager.h"
#include "framework/start/GameManager.h"
#include "framework/TxtChange.h"
#include "level/LevelManger.h"
#include "menus/shop/PanelTanChu.h"

// Carries the fight from the hero's death either back into play or on to the failure panel.
// ChargingBeforeDead leads to Dead, which shows the offer and starts the countdown. The ways back,
// by diamonds, lesson or video, check canGetUp and meet in getUp, which ends the countdown through
// EndOffer. Paid revivals raise reviveTime and with it the price, while curReviveNum counts each
// return and so closes the video offer.
static Checker::AtLeast revivePrices(1, &GamePanel::revivePrices, "revivePrices");

int GamePanel::revivePrice() const {
    // Needs reviveTime of at least 1, as 0 would wrap around. With three prices, a reviveTime of 1
    // reads index 0, and 3 or more stays at index 2.
    return revivePrices[std::min(size_t(reviveTime), revivePrices.size()) - 1];
}

void GamePanel::ChargingBeforeDead() {
    AllPressUp();
    if (UIManager::GetUIObject(EnumUIType::PanelFailure_New)) return;  // his death has lost the level
    // Where there is no level there is nothing to lose.
    if (!LevelManger::Instance->playedLevel()) {
        Player::Instance->SetRelive(true);
        return;
    }
    SoundManager::self->SetEffectAC(SoundManager::self->ef_dead);
    // Opens canGetUp for this death; getUp closes it again.
    isRevive = false;
    Dead();
}

// Once a level, and only to who hasn't got up in it yet.
static void showFreeRevive(Object& button) {
    const DataManager& data = *DataManager::Instance;
    // Paid revivals count in curReviveNum too, so they also use up the free one.
    bool isUsed = data.curReviveNum != 0 || data.curReviveVideoCnt >= data.reviveVideoCntConfig;
    button.get<Button>()->interactable = !isUsed;
    TxtChange& text = *button.getBelow<TxtChange>(true);
    text.stringKey.key = isUsed ? "REVIVE_USED" : "REVIVE_FREE";
    VideoOffer{VideoWatchPos::ReviveVideo}.Show(button);
    if (!isUsed) return;
    text.addition.clear();  // how many are left today matters in the next level
    text.Read();
}

void GamePanel::Dead() {
    const DataManager& data = *DataManager::Instance;
    tfRevive->setActive(true);
    showAlone(Scene::Death, true);
    showFreeRevive(*obj_freeReviveBtn_watchVideo);
    const SavePlayer& hero = data._savePlayers.at(size_t(data.curPlayerI));
    // The flag is set here and cleared in OnClickRevive; until then the label, the spending mark
    // and the cost line all follow it.
    if (data.isNoDead && hero.isHave && isHeroBelowLimit()) isCanSetDeadTeach = true;

    const int price = revivePrice();
    textRevive->text = isCanSetDeadTeach ? data.GetText("This_resurrection_free")
                                         : format(data.GetText("Diamond_Resurrection"), price);
    textRevive->object().getUpward<GoldButton>()->spends = !isCanSetDeadTeach;
    obj_reviveCost->object().setActive(!isCanSetDeadTeach);
    obj_reviveCost->text = format(data.GetText("Consume"), price);

    SoundManager::self->SetPlayBgAC(false);
    // A countdown still running from before would end the level too early.
    countdown.stop();
    countdown = start(StartCoutine());
}

Routine GamePanel::StartCoutine() {
    constexpr int seconds = 9;
    // Shows 9 down to 1, a game second each, and never 0. Stopping the countdown in EndOffer keeps
    // the lines after the loop from running.
    for (int left = seconds; left > 0; --left) {
        countDown->text = std::to_string(left);
        SoundManager::self->SetEffectAC(SoundManager::self->revive);
        co_await gameSeconds(1);
    }
    GameManager::gamestate = GameState::Failed;
    UIManager::OpenUI(EnumUIType::PanelFailure_New);
    UIManager::CloseUI(EnumUIType::GamePanel);
}

void GamePanel::UpdateReviveBtn() {
    if (tfRevive->active())
        objDeadUpgrade->setActive(isHeroBelowLimit() && UIManager::HasUI(EnumUIType::PanelZandorUpdate2));
}

void GamePanel::EndOffer() {
    if (!tfRevive->active()) return;
    countdown.stop();
    SoundManager::self->SetPlayBgAC(true);
    tfRevive->setActive(false);
}

// ================================================================ ways back

// Not twice, nor in a level that is lost already.
bool GamePanel::canGetUp() const {
    return !isRevive && !LevelManger::Instance->lostGoal();
}

// All of them end here.
void GamePanel::getUp() {
    // Must precede showAlone, which forces the clock on while tfRevive is active.
    EndOffer();
    isRevive = true;
    showAlone(Scene::Death, false);
    Player::Instance->SetRelive(true);
    SoundManager::self->SetEffectAC(SoundManager::self->ef_revive);
    RefreshSkillCd();
    ++DataManager::Instance->curReviveNum;
    UpdateDisplay();
}

void GamePanel::OnClickRevive() {
    DataManager& data = *DataManager::Instance;
    // At a price of 30 with 20 in hand, 10 are missing; zero or less means he can pay.
    const int missing = revivePrice() - Payment::GetItem(ItemIdEnum::ZuanShi).Count;
    if (!canGetUp()) return;
    if (isCanSetDeadTeach) {
        isCanSetDeadTeach = data.isNoDead = false;
        data.SetSaveData();
        data.SetEndTeach();
        getUp();
    } else if (missing <= 0) {
        buyRevive();
    } else if (Ref<PanelTanChu> shortage = UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu)) {
        constexpr int diamonds = 3;
        // The purchase takes time, so buyRevive checks canGetUp and the price afresh.
        shortage->InitBuy(diamonds, missing, Action<>(this, [this] { buyRevive(); }));
    }
    Logment::SetPageLog(false, "战斗界面", "立即复活", UIManager::beforePanelName);
}

void GamePanel::buyRevive() {
    DataManager& data = *DataManager::Instance;
    // canGetUp is asked first, so that no diamonds are taken for a revival that can't happen.
    if (!canGetUp() ||
        !Payment::UseItem(ItemIdEnum::ZuanShi, revivePrice(), DataManager::GetPlayerItemId(data.curPlayerI)))
        return;
    data.RaiseAchievement(AchievementType::UNYIELDING_HEART, 1);
    // Raised after payment, because revivePrice must still give the old price above.
    ++reviveTime;
    getUp();
}

void GamePanel::OnClickToReviveByWatchVideo() {
    DataManager& data = *DataManager::Instance;
    if (data.curReviveVideoCnt >= data.reviveVideoCntConfig) return data.showToast("TODY_FREE_SIZE_OVER");
    if (data.curReviveNum != 0) return data.showToast("FREE_Resurrection_SIZE_OVER");
    data.OnVideoGiftPackgeClick(
        VideoWatchPos::ReviveVideo, Action<VideoWatchPos>(this, [this](VideoWatchPos place) {
            // The level may have been lost during the video; then the day's count stays as it was.
            if (place != VideoWatchPos::ReviveVideo || !canGetUp()) return;
            Stored<int, DailyStore>& watched = DataManager::Instance->curReviveVideoCnt;
            watched = watched + 1;
            getUp();
        }));
}

void GamePanel::OnClickUpgrade() {
    // Ends the lesson but leaves the flag, so the revival is still free when he comes back.
    if (isCanSetDeadTeach) DataManager::Instance->SetEndTeach();
    UIManager::OpenUI(EnumUIType::PanelZandorUpdate2);
}
