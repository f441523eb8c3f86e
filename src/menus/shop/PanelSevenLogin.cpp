/*
 * Shows the week of login rewards and hands out the one that is due. GameManager holds the state:
 * showSevenLogin says whether a reward waits, and saveGetLoginRewardNum counts those taken, which
 * makes it the index of the next. BtnReceive grants, saves, redraws and, after a short gleam,
 * leaves for the main menu. The back key leaves at once, without taking anything.
 */
#include "menus/shop/PanelSevenLogin.h"

#include "data/DataManager.h"
#include "engine/content/Checker.h"
#include "engine/ui/Format.h"
#include "framework/Canvas3DManager.h"
#include "framework/ImageManager.h"
#include "framework/SoundManager.h"
#include "framework/start/GameManager.h"

COMPONENT(SevenLoginDay, Component)
COMPONENT(PanelSevenLogin, Panel)

static Checker::AtLeast rewardsOfAWeek(7, &PanelSevenLogin::rewardDatas, "rewardDatas");

void SevenLoginDay::Show(int day, const itemGet& reward, bool isTaken, bool isDue) {
    constexpr Color plain{1, 1, 1, 1}, grey{0.5f, 0.5f, 0.5f, 1};
    textDayNum->text = format(DataManager::Instance->GetText("Day_size"), day);
    imgItem->sprite = ImageManager::spItem(reward.itemEnum);
    imgItem->color = isTaken ? grey : plain;
    textItemNum->text = fmt::format("×{}", reward.cnt);
    imgYellow->setActive(isDue);
    goEffectLight->setActive(isDue);
    imgTick->setActive(isTaken);
}

void SevenLoginDay::SetMoving(bool isMoving) {
    aniBox->setEnabled(isMoving);
    // An animator that is switched off midway would leave the box tilted.
    if (!isMoving) aniBox->object().setLocalAngles(vec3(0));
}

void PanelSevenLogin::enable() {
    Panel::enable();
    GameManager::Instance->ReloadSelectGround();
    UpdateDisplay();
}

void PanelSevenLogin::UpdateDisplay() {
    GameManager& game = *GameManager::Instance;
    bool isDue = game.showSevenLogin();
    int taken = game.saveGetLoginRewardNum;
    for (int i = 0; i < GameManager::loginDays; ++i) {
        // With 3 taken and one due, days 1 to 3 are ticked and day 4 is lit. All the boxes from
        // day 4 on move.
        day[i]->Show(i + 1, rewardDatas.at(size_t(i)), i < taken, isDue && i == taken);
        day[i]->SetMoving(isDue && i >= taken);
    }
    btnReceive->setActive(isDue);
    btnReceived->setActive(!isDue);
}

void PanelSevenLogin::BtnReceive() {
    GameManager& game = *GameManager::Instance;
    if (!game.showSevenLogin()) return leave();

    // Looked up before the count goes up. With a count of 2, this is the third reward; taken stays
    // 2 for the gleam below, and the count becomes 3.
    const itemGet& reward = rewardDatas.at(size_t(game.saveGetLoginRewardNum));
    int taken = game.saveGetLoginRewardNum++;
    game.curRewardDayNum = game.saveGetLoginRewardNum;
    game.saveGetLoginRewardDay = Clock::now().dayOfYear();
    DataManager& data = *DataManager::Instance;
    data.AddGameItem(reward.itemEnum, reward.cnt);
    data.SetSaveData();
    // The goods and the progress of the week are saved by separate calls; with only the first, the
    // reward could be taken again after a restart.
    game.saveSevenLoginData();

    UpdateDisplay();
    // The last day lights sevenDayLight instead of its own gleam.
    bool isLast = taken == GameManager::loginDays - 1;
    (isLast ? sevenDayLight : day[taken]->goGleame)->setActive(true);
    start([this]() -> Routine {
        co_await gameSeconds(0.5f);
        leave();
    });
}

void PanelSevenLogin::OnBack() {
    SoundManager::self->playPress(SoundManager::self->recieve);
    leave();
}

void PanelSevenLogin::leave() {
    Close();
    UIManager::OpenUI(EnumUIType::PanelMain);
    Canvas3DManager::Instance->ChangeCamera(0);
}
