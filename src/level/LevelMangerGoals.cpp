/*
 * Decides frame by frame whether the running level is won or lost, and counts the time, the combo
 * and the dodge gauge that go with it. frame() hands the level's goals to checkGoals(), which asks
 * isMet() and isLost() and ends in SetGameWin() or fail(); outside GameRun, checkLosses() still
 * looks for a defeat. Stars have goals of their own, from selectedStars(), and are judged by
 * earnsStar() as the victory begins. All of it meets in GameManager::gamestate: leaving GameRun
 * stops the counting here and keeps frame() from starting a second victory.
 */
#include "battle_ui/Combo.h"
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "data/StageProgress.h"
#include "enemies/Enemy.h"
#include "framework/DebugUtil.h"
#include "framework/SoundManager.h"
#include "framework/start/GameManager.h"
#include "level/camera/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/SpaceShip.h"
#include "level/StoryDialogMgr.h"
#include "level/Victory.h"

void LevelManger::frame() {
    if (!Player::Instance) return;
    const LevelInfor* level = playedLevel();
    if (GameManager::gamestate != GameState::GameRun) {
        // A deadly blow lands after this, and the hero's own frame ends GameRun before the next one. While he
        // lies there, his enemies fight on.
        checkLosses();
        return;
    }
    // Here the first goal's limitTm is a time to survive: with 60, the hero wins once more than 60
    // seconds are counted, provided he isn't dead. The level's other goals aren't asked.
    if (level && DataManager::Instance->selectChapterMode == GoldDungeon) {
        if (!level->levelGoals.empty() && curLevelUsedTm > level->levelGoals[0].limitTm &&
            !Player::Instance->beDead()) {
            endGoldDungeon();
            return;
        }
    } else if (level) {
        checkGoals(*level);
    }
    constexpr int overlapFrames = 20;
    if (Time::frame() % overlapFrames == 0) AvoidEnemyOverlap();
    runCombo();
    fillGauge();
    // Comes last, so the goals above were judged by the time up to the previous frame. Outside
    // GameRun the early return skips it and the clock stands still.
    curLevelUsedTm += Time::gameStep();
}

// ---------------------------------------------------------------- goals

void LevelManger::checkGoals(const LevelInfor& level) {
    const Player& hero = *Player::Instance;
    // The goals still open, counted afresh in each frame, so one that was met can open again.
    // Three goals take it from 3 to 0 at the third one at the earliest. A level without goals
    // never enters the loop and isn't won here.
    GoalAchieves = int(level.levelGoals.size());
    for (const LevelGoal& goal : level.levelGoals) {
        if (isMet(goal)) {
            --GoalAchieves;
            if (goal.chapterGoalType == ChapterGoalType::Guard && spaceShip) spaceShip->SetWin();
        }
        if (isLost(goal)) fail(goal);
        // Victory waits until the hero is on the ground, alive and out of a QTE. Until then the
        // goals are simply counted again in the next frame.
        if (GoalAchieves < 1 && GameManager::gamestate != GameState::Failed && hero.isGround &&
            hero.stateType != PlayerStateType::QTE && !hero.beDead())
            start(SetGameWin());
    }
}

void LevelManger::checkLosses() {
    bool mayBeLost =
        GameManager::gamestate == GameState::Pause || GameManager::gamestate == GameState::Failed;
    // Once the failure panel is there, fail() must not run again in each further frame. Win isn't
    // among the states above, so a victory can't turn into a defeat here.
    if (!mayBeLost || isGameOver || UIManager::GetUIObject(EnumUIType::PanelFailure_New)) return;
    if (const LevelGoal* goal = lostGoal()) fail(*goal);
}

// Points at the first lost goal in the level's own list, or gives null. The hero has to be checked
// before isLost() runs, since that reads Player::Instance without asking.
const LevelGoal* LevelManger::lostGoal() const {
    const LevelInfor* level = playedLevel();
    if (!level || !Player::Instance) return nullptr;
    if (DataManager::Instance->selectChapterMode == GoldDungeon)
        return nullptr;  // its time is to be survived
    auto lost = std::ranges::find_if(level->levelGoals, [this](auto& goal) { return isLost(goal); });
    return lost == level->levelGoals.end() ? nullptr : &*lost;
}

// The share of his hit points that the main hero still has.
static float heroHealth() {
    Ref<Player> hero = GameSceneManager::Instance ? GameSceneManager::Instance->nowPlayer : Ref<Player>();
    // A missing hero, or one whose HpBase is 0, counts as unhurt. That avoids a division by zero
    // and keeps an HpHave goal from being lost for want of a hero.
    return hero && hero->HpBase > 0 ? hero->curHp / hero->HpBase : 1;
}

bool LevelManger::CheckEnemyTypeKill(const LevelGoal& levelGoal) const {
    // Surplus kills of one type don't help another: where 5 and 2 are asked, 9 and 1 aren't
    // enough. A type without an entry fails the goal, and an empty list passes it.
    return std::all_of(levelGoal.enemyGoal.begin(), levelGoal.enemyGoal.end(), [this](const EnemyGoal& goal) {
        auto kills = CurKillEnemyTypes.find(goal.enmeyType);
        return kills != CurKillEnemyTypes.end() && kills->second >= goal.enemyMount;
    });
}

// What victory and stars ask alike.
bool LevelManger::isReached(const LevelGoal& goal) const {
    switch (goal.chapterGoalType) {
        case ChapterGoalType::TimeLimit:
            // Holds from the start and breaks when the time is over: with a limit of 90, 90 still
            // counts and 90.1 doesn't. isLost() takes the exact opposite, so no gap lies between
            // the two.
            return curLevelUsedTm <= goal.limitTm;
        case ChapterGoalType::EnemyMutiple:
        case ChapterGoalType::BossMutiple:
            return CheckEnemyTypeKill(goal);
        case ChapterGoalType::Revive:
            return curReviveNum < goal.reviveCount;
        case ChapterGoalType::HpHave:
            return heroHealth() >= goal.hpSurplus;
        case ChapterGoalType::Combo:
            return curPlayerMaxComboNum >= goal.comboCount;
        case ChapterGoalType::Rechive:
            return IsRechiveGoal;
        case ChapterGoalType::EnemyKillCnt:
            return curLevelEnemyKillCnt >= goal.enemyKillCnt;
        case ChapterGoalType::HaveUseFatalSkill:
            return curLevelUseFatalSkillCnt >= goal.fatalSkillUseCnt;
        case ChapterGoalType::DodgeAttackCnt:
            return curLevelDodgeAttackCnt >= goal.DodgeAttackCnt;
        case ChapterGoalType::HaveUsePetAttack:
            return HaveUsePetAttack;
        case ChapterGoalType::UsePetToGoal:
            return CurIsUsePet;
        default:
            return false;
    }
}

bool LevelManger::isMet(const LevelGoal& goal) const {
    switch (goal.chapterGoalType) {
        case ChapterGoalType::EnemyWaveMutiple:
            // For victory the wave count isn't enough: the list of enemies must be empty too, and
            // isWaveCreate set. earnsStar() is content with the count.
            return curKillEnemyWaveNum == goal.waveMutiple && LevelEnemys.empty() && isWaveCreate;
        case ChapterGoalType::NoDead:
            return !isLost(goal);
        case ChapterGoalType::Guard:
            return curKillEnemyWaveNum >= goal.waveMutiple && !isLost(goal);
        default:
            return isReached(goal);
    }
}

bool LevelManger::earnsStar(const LevelGoal& goal) const {
    switch (goal.chapterGoalType) {
        case ChapterGoalType::EnemyWaveMutiple:
            return curKillEnemyWaveNum >= goal.waveMutiple;
        case ChapterGoalType::NoDead:
            // Stricter than isMet(), which asks whether the hero is dead now: with curReviveNum at
            // 1 the star is gone, though he can still win.
            return curReviveNum <= 0;
        case ChapterGoalType::PetNoDead:
            return curPetReviveCnt <= 0;
        default:
            return isReached(goal);
    }
}

GoalResult LevelManger::judge(const LevelGoal& goal) const {
    // The figure that goes with the verdict. Kinds without a case give 0, whether the star was
    // earned or not.
    auto count = [&]() -> float {
        switch (goal.chapterGoalType) {
            case ChapterGoalType::TimeLimit:
                return curLevelUsedTm;
            case ChapterGoalType::Revive:
                return float(curReviveNum);
            case ChapterGoalType::HpHave:
                return std::max(heroHealth(), 0.f);
            case ChapterGoalType::EnemyWaveMutiple:
                return float(curKillEnemyWaveNum);
            case ChapterGoalType::Combo:
                return float(curPlayerMaxComboNum);
            default:
                return 0;
        }
    };
    return {earnsStar(goal), count()};
}

// Not the opposite of isMet(): a goal with too few kills is neither met nor lost, just open.
bool LevelManger::isLost(const LevelGoal& goal) const {
    bool isHeroDead = Player::Instance->beDead();
    switch (goal.chapterGoalType) {
        case ChapterGoalType::TimeLimit:
        case ChapterGoalType::HpHave:
            return !isReached(goal);
        case ChapterGoalType::Revive:
            // Used-up revives don't lose by themselves: with reviveCount 2 and curReviveNum 2, it
            // takes another death.
            return curReviveNum >= goal.reviveCount && isHeroDead;
        case ChapterGoalType::NoDead:
            // CurIsUsePet tells whose death it is: the same beDead() loses a NoDead goal without a
            // pet in use, and a PetNoDead goal with one.
            return isHeroDead && !CurIsUsePet;
        case ChapterGoalType::PetNoDead:
            return isHeroDead && CurIsUsePet;
        case ChapterGoalType::Guard:
            return spaceShip && spaceShip->isDead;
        default:
            return false;
    }
}

void LevelManger::fail(const LevelGoal& goal) {
    // checkGoals() tests for this state, so a goal lost in its loop bars a victory in the same
    // pass.
    GameManager::gamestate = GameState::Failed;
    const bool isOther =
        goal.chapterGoalType == ChapterGoalType::TimeLimit || goal.chapterGoalType == ChapterGoalType::Guard;
    const bool isHeroAlive = isOther && !Player::Instance->beDead();  // else his enemies have jeered already
    UIManager::OpenUI(EnumUIType::PanelFailure_New);
    if (goal.chapterGoalType == ChapterGoalType::TimeLimit) UIManager::CloseUI(EnumUIType::GamePanel);
    if (isHeroAlive) NoticeEnemy(true);
}

// ---------------------------------------------------------------- victory

// Who survives long enough has won.
void LevelManger::endGoldDungeon() {
    // Leaves GameRun, so frame() doesn't come here again. Unlike SetGameWin(), this judges no
    // stars and shows the result without a wait.
    GameManager::gamestate = GameState::Win;
    Victory::settle();
    UIManager::CloseUI(EnumUIType::GamePanel);
    UIManager::OpenUI(EnumUIType::PanelSuccess_New);
    NoticeEnemy(true);
}

Routine LevelManger::SetGameWin() {
    constexpr float savourTm = 3;  // seconds. At the end of a road nobody is left to look at
    GameManager::gamestate = GameState::Win;
    // Has to come before keepStars(), which reads the starResults filled here.
    GetLevelStars();
    keepStars();
    Victory::settle();
    if (UIManager::panelGame) UIManager::panelGame->AllPressUp();  // keys no longer reach the hero
    if (Player::Instance) Player::Instance->CloseRoll();  // its slow motion would end that of the close-up
    const LevelInfor* level = playedLevel();
    if (level && level->isHaveCameraProperty && CameraManager::Instance)
        CameraManager::Instance->SetCameraNear(level->cameraProperty, GetCameraLookTarget());
    co_await gameSeconds(GetGoalHaveRechive() ? 0 : savourTm);

    // The state may have changed during the wait; then neither banner nor result follows.
    if (GameManager::gamestate != GameState::Win) co_return;
    DebugUtil::Info(fmt::format("StarsAchieves{}", StarsAchieves));
    if (hadOpenPanel || !UIManager::panelGame) co_return;
    hadOpenPanel = true;
    UIManager::panelGame->WinTips();
    Player::Instance->ChangeRotation(true);

    constexpr float bannerTm = 2;
    co_await gameSeconds(bannerTm);
    co_await until([] { return !Time::paused(); });  // he may have taken a box in this very frame
    showResult();
}

// Judged in the moment of the victory: what the hero still picks up changes nothing.
void LevelManger::GetLevelStars() {
    // Emptied first, so that judging again doesn't add to old results. Verdicts of true, false,
    // true make 2 stars; without star goals it is 0.
    starResults.clear();
    if (const LevelInfor* stars = selectedStars())
        for (const LevelGoal& goal : stars->levelGoals)
            starResults.push_back(judge(goal));
    StarsAchieves = int(std::ranges::count(starResults, true, &GoalResult::isReached));
}

// In memory: the caller saves.
void LevelManger::keepStars() {
    DataManager& data = *DataManager::Instance;
    // A negative chapter means that no level is selected. The second test relies on the order of
    // the mode values: those past HardMode keep no stars here.
    if (data.selectChapterI < 0 || data.selectChapterMode > HardMode) return;
    std::vector<bool> reached;
    // Keeps the order of the star goals, so the second flag belongs to the second goal even if the
    // first was missed.
    for (const GoalResult& result : starResults)
        reached.push_back(result.isReached);
    StageProgress::selected().keepStars(data.selectChapterI, reached);
}

void LevelManger::showResult() {
    if (!UIManager::panelGame) return;
    if (Player::Instance) Player::Instance->ChangeRotation(true);
    // If play() returns true, this call doesn't open the result.
    if (StoryDialogMgr::play(DialogPath::Path_ChapterEnd))
        UIManager::CloseUI(EnumUIType::GamePanel);
    else
        OpenResult();
}

void LevelManger::OpenResult() {
    DataManager::Instance->SetEndTeach();  // a lesson gives back the control that it borrowed
    UIManager::CloseUI(EnumUIType::GamePanel);
    bool isBossDungeon = DataManager::Instance->selectChapterMode == BossDungeon;
    UIManager::OpenUI(isBossDungeon ? EnumUIType::PanelBossResult_New : EnumUIType::PanelSuccess_New);
    SoundManager::self->SetPlayBgAC(false);
}

// A boss, else the nearest enemy in front of the hero, else the hero.
Ref<Object> LevelManger::GetCameraLookTarget() const {
    Object& hero = Player::Instance->object();
    Ref<Object> nearest = hero;
    float least = std::numeric_limits<float>::max();
    for (const Ref<Enemy>& enemy : LevelEnemys) {
        if (!enemy) continue;
        // A boss ends the search wherever he stands, even behind the hero or farther off than the
        // nearest so far.
        if (enemy->roleBaseType == RoleBaseType::Boss) return enemy->groundPoint;
        vec3 way = enemy->object().position() - hero.position();
        float distance = glm::length(way);
        // A dot product of 0 or less means beside or behind the hero. With enemies 6 and 4 ahead
        // and one 2 behind, the one at 4 is taken.
        if (distance >= least || glm::dot(way, hero.forward()) <= 0) continue;
        least = distance;
        nearest = enemy->object();
    }
    return nearest;
}

// ---------------------------------------------------------------- combo and gauge

void LevelManger::SetAddCombo() {
    // Five hits in time bring the combo and the level's best to 5. When runCombo() resets the
    // combo, the best stays, and that is what the Combo goal reads. Each hit restarts the full
    // interval.
    ++curPlayerCombo;
    curPlayerMaxComboNum = std::max(curPlayerMaxComboNum, curPlayerCombo);
    DataManager& data = *DataManager::Instance;
    data.maxCombo = std::max(data.maxCombo, curPlayerCombo);
    curPlayerComoIntervalTm = PlayerComoIntervalTm;
    showCombo();
}

void LevelManger::showCombo() const {
    if (Combo::self) Combo::self->SetConboNum(curPlayerCombo);
}

void LevelManger::runCombo() {
    // Zero means that no combo runs. The reset below leaves exactly that, so the display is
    // cleared once and not in each frame.
    if (curPlayerComoIntervalTm <= 0) return;
    curPlayerComoIntervalTm -= Time::gameStep();
    if (curPlayerComoIntervalTm > 0) return;
    curPlayerComoIntervalTm = 0;
    curPlayerCombo = 0;
    showCombo();
}

void LevelManger::fillGauge() {
    // One portion per interval, capped: at 95 of 100, a portion of 10 gives 100. The wait runs
    // down outside a room too, but the next portion needs isInAttackRoom.
    if (isInAttackRoom && dodgeAddTm <= 0) {
        CurDodgeRate = std::min(CurDodgeRate + dodgeAddIntervalTmNum, MaxDodgeNum);
        dodgeAddTm = dodgeAddIntervalTm;
    } else if (dodgeAddTm > 0) {
        dodgeAddTm -= Time::gameStep();
    }
}
