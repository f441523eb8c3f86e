/*
 * Changes the rules along a level's road when something touches a volume or a switch object is
 * enabled. The volumes first filter the visitor through heroIn(), enemyIn() or isHeroOrPet(), then
 * act on him, on the UI or on the state held by LevelManger. Those that work once destroy or
 * deactivate their object, or remember it in isOn. SetStopAnimator and SetEnemysVisible need no
 * contact: they act on the enemies from enable().
 */
#include "level/road/LevelTriggers.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "combat/Strike.h"
#include "config/ConstData.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/content/Operations.h"
#include "framework/Tool.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/StoryDialogMgr.h"

COMPONENT(TriggerTeach, Component)
COMPONENT(ChangePlayer, Component)
COMPONENT(PanelTrigger, Component)
COMPONENT(RoadEndGoal, Component)
COMPONENT(ChangeGameMode, Component)
COMPONENT(MoveModeChange, Component)
COMPONENT(PlotMove, Component)
COMPONENT(BoundTrg, Component)
COMPONENT(BackAttackTrg, Component)
COMPONENT(SetStopAnimator, Component)
COMPONENT(SetEnemysVisible, Component)

Ref<Player> heroIn(const Contact& contact) {
    return contact.object().tag() == "Player" ? contact.object().get<Player>() : nullptr;
}

static Ref<Enemy> enemyIn(const Contact& contact) {
    return contact.object().tag() == "Enemy" ? contact.object().get<Enemy>() : nullptr;
}

static bool isHeroOrPet(const Contact& contact) {
    int layer = contact.object().layer();
    return layer == ConstData::PlayerLayer || layer == ConstData::PetLayer;
}

void TriggerTeach::contactEnter(const Contact& contact) {
    if (!isHeroOrPet(contact)) return;
    if (UIManager::panelGame) UIManager::panelGame->SetTeach(triggerTeachEnum);
    object().destroy();
}

void ChangePlayer::contactEnter(const Contact& contact) {
    if (!isHeroOrPet(contact)) return;
    constexpr int hero = 3;
    const DataManager& data = *DataManager::Instance;
    Ref<StoryDialogMgr> story = StoryDialogMgr::self;
    const bool isFirstLevel = data.selectChapterI <= 0;
    const bool isBeginner = data.savePassChapterI < 0 && GameSceneManager::Instance->GetIsCanTemUse(hero);
    // On the first level the dialog plays only while savePassChapterI is below 0 and
    // GetIsCanTemUse(3) agrees; on later levels neither is asked. The volume is used up in either
    // case.
    if (story && (isBeginner || !isFirstLevel)) {
        if (isFirstLevel) story->storyDialog.at(0).beShow = false;
        StoryDialogMgr::play(DialogPath::Path_ChapterMiddle);
    }
    object().destroy();
}

void PanelTrigger::contactEnter(const Contact& contact) {
    if (!heroIn(contact)) return;
    UIManager::OpenUI(uiType);
    // The panel is looked up only after it was opened, since the operation runs on its object.
    Ref<Object> panel = UIManager::GetUIObject(uiType);
    if (panel && !operation.empty()) OperationCall(operation).run(*panel);
    object().destroy();
}

void RoadEndGoal::contactEnter(const Contact& contact) {
    if (heroIn(contact)) LevelManger::Instance->IsRechiveGoal = true;
}

void ChangeGameMode::contactEnter(const Contact& contact) {
    Ref<Player> hero = heroIn(contact);
    if (!hero) return;
    hero->isOnVehicle = hero->isOnBridge = false;  // what it leaves no longer carries him
    GameMode& mode = LevelManger::Instance->curGameMode;
    // Any mode other than Attack leads back to Attack.
    mode = mode == GameMode::Attack ? GameMode::FlyShoot : GameMode::Attack;
    object().setActive(false);
}

void MoveModeChange::contactEnter(const Contact& contact) {
    Ref<Player> hero = heroIn(contact);
    // The hero is tested first, so that the touch of anything else doesn't use up the one time.
    if (!hero || std::exchange(isOn, true)) return;
    hero->moveMode = moveMode;
}

void PlotMove::send(const Contact& contact) {
    Ref<Player> hero = heroIn(contact);
    if (!hero || !goalTF) return;
    const bool isClimb = moveType == PlotMoveType::PlotClimbH || moveType == PlotMoveType::PlotClimbL;
    const bool isReady = hero->stateType == PlayerStateType::Move && hero->isGround;
    // This is reached on entering and again while he stays. The first call sends him off in
    // whatever state he is; after that only the two climbs go on, and only for a hero on the
    // ground in the Move state. A PlotRun is therefore done after one call, while a climber who
    // was struck down starts again once he stands.
    if (isOn && !(isClimb && isReady)) return;
    isOn = true;
    hero->SetPlayerPlotMove(moveType, goalTF->position());
}

void BoundTrg::contactEnter(const Contact& contact) {
    Ref<Enemy> enemy = enemyIn(contact);
    // Enemies that walk into it by themselves aren't in the Hurt state and pass unchanged.
    if (enemy && enemy->curStateType == EnemyStateType::Hurt) enemy->BoundRebound();
}

void BackAttackTrg::contactEnter(const Contact& contact) {
    if (Ref<Enemy> enemy = enemyIn(contact))
        enemy->ReceiveAttack(Strike::plain(damage, HurtType::NormalHurt, vec));
}

// Each enemy once, as soon as he can be struck: a blow sets him free.
static Routine stopAll() {
    auto isInFight = [](const Ref<Enemy>& enemy) { return enemy && enemy->isBorned && enemy->curHp > 0; };
    // The search repeats each frame, so enemies that join the level later are frozen, too.
    for (std::vector<Ref<Enemy>> stopped;; co_await nextFrame()) {
        // An enemy leaves the list when he has no hit points or isn't born yet; if the same object
        // fights again, it is frozen anew.
        std::erase_if(stopped, std::not_fn(isInFight));  // the fallen come again as others
        for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys) {
            if (!isInFight(enemy) || std::ranges::count(stopped, enemy)) continue;
            // An empty blow, used only to ask whether he can be struck now.
            AttackParam blow;
            // In a hit-stop, or at a moment when blows pass through him: he is next when that is over.
            if (enemy->isStopAnimator || !enemy->GetIsCanReceive(blow)) continue;
            // He stays on the list after a blow has freed him, which keeps the next frame from
            // freezing him again.
            stopped.push_back(enemy);
            enemy->SetInterrupt(Enemy::untilReleased, true);
        }
    }
}

void SetStopAnimator::enable() {
    if (!LevelManger::Instance) return;
    if (isStop)
        start(stopAll());
    else
        LevelManger::Instance->SetStopAnimator(false);
}

void SetEnemysVisible::enable() {
    LevelManger::Instance->SetEnemysVisible(false);
    // On the level: this object may be gone by then, and another hero in control.
    Tool::SetCoroutine(
        *GameSceneManager::Instance, [] { LevelManger::Instance->SetEnemysVisible(true); }, delay);
}
