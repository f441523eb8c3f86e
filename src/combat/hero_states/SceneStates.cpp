// How a hero comes into a level, and how he ends it.
#include "battle_ui/GamePanel.h"
#include "combat/hero_states/TeamBehaviour.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/services/Sound.h"
#include "framework/start/Version.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

class AnimatorPlayerComeIn : public TeamBehaviour {
public:
    AnimatorPlayerComeIn() : TeamBehaviour(ComeIn) {}

protected:
    void onEnter() override {
        role->SetBody(true);
        speak(role->ComeStartAudioClip);
        show(role->ComeInCameraTF);
        role->jumpCount = 0;
        if (role->CominSkill) startSkill(role->CominSkill);
    }

    void onFrame() override {
        Version::hadFilishComein = isPast(1);
        if (!isPast(1)) return;
        arrive();
        if (LevelManger::Instance->curGameMode != GameMode::Attack)
            role->SetAnimation(Stand);
        else if (role->isHaveUpSky)
            role->PlayAnimation("UpSky");
        else
            role->SetAnimation(Move);
        if (DataManager::Instance->isCanSetPetTip) tellOfSwitch();
    }

    // A blow may cut the entrance short.
    void onExit() override {
        if (role->running()) arrive();
    }

private:
    // The enemies wait for it.
    void arrive() {
        LevelManger& level = *LevelManger::Instance;
        level.LookAllEnemy();
        if (!role->IsInit) return;
        const LevelInfor* chosen = level.selectedLevel();
        level.curGameMode = chosen && chosen->IsRacingMode ? GameMode::FlyShoot : GameMode::Attack;
        role->IsInit = false;
    }

    // He stepped in for one who was nearly dead: the lesson about that ends by itself.
    static void tellOfSwitch() {
        constexpr float readingTime = 3;  // seconds of real time
        DataManager& data = *DataManager::Instance;
        data.isCanSetPetTip = false;
        if (UIManager::panelGame) UIManager::panelGame->SetPetTime();
        auto remember = [] {
            DataManager::Instance->isNoHpChangePet = true;
            DataManager::Instance->SetSaveData();
            DataManager::Instance->SetEndTeach();
        };
        Tool::SetCoroutine(data, Action<>(&data, remember), readingTime, true);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerComeIn, StateBehaviour)

// He holds the pose until the level is left.
class AnimatorPlayerWin : public TeamBehaviour {
public:
    AnimatorPlayerWin() : TeamBehaviour(Win) {}

protected:
    void onEnter() override {
        if (hero) Sound::effects().playBeside(hero->WinAudioClip);
        show(role->WinCameraTF);
        role->SetMove(false);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerWin, StateBehaviour)
