#include "battle_ui/BtnControlGame.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"

COMPONENT(BtnControlGame, Component)

namespace {
constexpr float holdSeconds = 0.2f;  // a longer press of the strike repeats it
}

// The introduction can't be left.
void BtnControlGame::firstFrame() {
    const DataManager& data = *DataManager::Instance;
    if (data.selectChapterI < 0 && !data.isPassStartCG) btnPause->setActive(false);
}

void BtnControlGame::OnClickButtonEnter() {
    isEnterAttack = true;
    time = Time::real();
    Ref<Player> hero = Player::Instance;
    if (!hero) return;
    hero->QuickClick();
    GamePanel& panel = *object().get<GamePanel>();
    panel.ask({GamePanel::Urgency::Strike, [&panel] { return panel.strike(); }});

    // The lessons that a strike ends
    DataManager& data = *DataManager::Instance;
    if (data.savePassChapterI < 1 && panel.isInAttack) data.SetEndTeach();
    auto learn = [&](bool& isLearnt, PlayerStateType heldBy) {
        if (isLearnt || hero->stateType != heldBy) return;
        isLearnt = true;
        data.SetEndTeach();
        data.SetSaveData();
    };
    learn(data.isBeBite, PlayerStateType::BeBitten);
    learn(data.isBeSwallow, PlayerStateType::Bind);
}

void BtnControlGame::frame() {
    if (isEnterAttack && Time::real() - time > holdSeconds && Player::Instance)
        object().get<GamePanel>()->strike();
}

void BtnControlGame::OnClickButtonUp() {
    isEnterAttack = false;
    // A quick tap keeps the blow that it asked for, so that the combo goes on.
    if (Time::real() - time > holdSeconds && Player::Instance) Player::Instance->willAttack = false;
}

void BtnControlGame::Enlarge(int i) {
    btnEnlarge.at(size_t(i))->setLocalScale({1.2f, 1.2f, 1});
}

void BtnControlGame::ReturnSizeAll() {
    for (auto& button : btnEnlarge)
        if (button) button->setLocalScale(vec3(1));
}
