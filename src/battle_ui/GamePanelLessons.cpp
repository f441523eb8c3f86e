// What new players learn in their first fights, and the button of a switch on the road.
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "framework/screens/PanelTutorial.h"
#include "framework/start/GameManager.h"
#include "framework/TimeScale.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

// ================================================================ running, striking, the first skill

static bool isEnemyInView() {
    // No enemies means false. Without a CameraManager, one existing enemy is enough.
    return std::ranges::any_of(LevelManger::Instance->LevelEnemys, [](const Ref<Enemy>& enemy) {
        return enemy &&
               (!CameraManager::Instance || CameraManager::Instance->CheckIsOutOfCamera(enemy->object()));
    });
}

void GamePanel::UpdateTutorial() {
    const DataManager& data = *DataManager::Instance;
    bool isFirstLevel =
        data.savePassChapterI < 0 && data.selectChapterI <= 0 && data.selectChapterMode == NormalMode;
    if (!isFirstLevel || !isFreeForLesson()) return;
    // isInAttack stays set, so the striking lesson is queued once, however often enemies come into
    // view.
    if (!isInAttack && isEnemyInView()) isInAttack = isCheckAttack = true;

    // One at a time
    if (std::exchange(isCheckForward, false)) {
        for (auto& pad : controlPad)
            if (pad->active()) tutorialForward.TeachTF = pad;
        teach(tutorialForward);
    } else if (std::exchange(isCheckAttack, false)) {
        teach(tutorialAttack);
    } else if (std::exchange(isCheckSkill0, false)) {
        // Set first, because UpdateDisplay hides this button until it is, and the lesson needs it
        // on screen.
        isSkill0Taught = true;
        UpdateDisplay();
        teach(tutorialSkill0);
    }
}

// He stands on the ground, where the control that is taught works at once.
bool GamePanel::isFreeForLesson() const {
    Ref<Player> hero = Player::Instance;
    if (!hero || !hero->isGround) return false;
    // While moving he must also have beMove; an attack will do as it is, and other states wait.
    bool isFree =
        hero->stateType == PlayerStateType::Move ? hero->beMove : hero->stateType == PlayerStateType::Attack;
    return isFree && GameManager::gamestate == GameState::GameRun && !TimeScale::GetCurIsPause() &&
           buttons->btnAttack->activeInWorld();
}

void GamePanel::teach(const TeachStep& step) {
    AllPressUp();
    DataManager::Instance->NewSetStartTeach(step);
}

void GamePanel::SetSkill0Teach() {
    // Only asks for the lesson; UpdateTutorial gives it when the hero is free.
    isCheckSkill0 = !isSkill0Taught;
}

// ================================================================ partner and pets

void GamePanel::SetPetTime() {
    constexpr float readingTime = 3;  // seconds
    if (!LevelManger::Instance->CurIsUsePet) return;
    start([this]() -> Routine {
        co_await until([] { return !Time::paused(); });  // one may have begun in this very frame
        if (auto lesson = UIManager::OpenUI<PanelTutorial>(EnumUIType::PanelTutorial))
            lesson->ShowTip(tutorialPetTime, readingTime);
    });
}

// Only for those who won the first level and own no pet.
void GamePanel::SetTeach(TriggerTeachEnum kind) {
    DataManager& data = *DataManager::Instance;
    if (data.savePassChapterI != 0 || data.isHavePet()) return;
    if (kind == TriggerTeachEnum::PetSkill) LendPet();
    if (kind == TriggerTeachEnum::ChangePet) {
        // Lets the next switch in OnClickSwitchRole end the lesson; that sets it back to true, so
        // it ends once.
        isTeachChangePet = false;
        data.isFirstChangePet = true;
    }
}

void GamePanel::LendPet() {
    int& pet = DataManager::Instance->curPetI;
    // A choice of -1 becomes pet 0, and one already made stays. InitChangePet needs this done
    // before it, since it returns on a negative index.
    pet = std::max(pet, 0);
    isHasPet = true;
    InitChangePet();
    UpdateDisplay();
}

// ================================================================ a switch

void GamePanel::SetOrganTip() {
    DataManager::Instance->ShowFinger(tipInfoOrgan);
}

void GamePanel::SetOrganActive(Action<> action) {
    // A later call replaces the action even while the button is up, but doesn't pause a second
    // time.
    activeOrgan = std::move(action);
    if (OrganRect->active()) return;
    OrganRect->setActive(true);
    TimeScale::SetPause(true);
}

void GamePanel::OrganButtonClick() {
    // A second click finds the button gone and neither lifts a pause nor runs an action.
    if (!OrganRect->active()) return;
    OrganRect->setActive(false);
    TimeScale::SetPause(false);
    AllPressUp();
    DataManager::Instance->HideFinger();
    // Taken out before it runs, so an action that itself calls SetOrganActive keeps the new one it
    // has set.
    std::exchange(activeOrgan, {})();
}
