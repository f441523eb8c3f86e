// What the level asks, the time that is left, and what the player must not miss.
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/ui/Area.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Format.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "level/GoalText.h"
#include "level/LevelManger.h"

// ================================================================ goal

std::string GamePanel::GetGoal() const {
    // With no level being played the goal is empty, and MoveNormalAlarm then ends before it shows
    // anything.
    const LevelInfor* level = LevelManger::Instance->playedLevel();
    if (!level) return {};
    const DataManager& data = *DataManager::Instance;
    if (data.selectChapterMode != GoldDungeon) return goalText(level->levelGoals, GoalPlace::Banner);
    // There only the time counts, and what to do with it.
    auto limit =
        std::ranges::find(level->levelGoals, ChapterGoalType::TimeLimit, &LevelGoal::chapterGoalType);
    // A gold dungeon level without a time limit gives an empty goal. The limit loses its fraction:
    // 90.5 seconds are announced as 90.
    return limit == level->levelGoals.end() ? ""
                                            : format(data.GetText("GOLD_DUNGEON_GOAL"), int(limit->limitTm));
}

// Slides in from the left, stays, and goes.
Routine GamePanel::MoveNormalAlarm() {
    constexpr float delayTm = 0.1f, slideTm = 0.5f, stayTm = 2.5f;  // seconds
    constexpr float way = 30 * Canvas::panelUnitsPerWorldUnit;
    normalAlarm->setActive(false);
    co_await gameSeconds(delayTm);
    textNormalAlarm->text = GetGoal();
    // The box was hidden at the start, so leaving here keeps it hidden.
    if (textNormalAlarm->text.empty()) co_return;
    normalAlarm->setActive(true);
    constexpr float besideText = 64, widest = 620;
    Area& area = Area::of(*normalAlarm);
    // The box follows the text up to a limit: a text 300 wide makes it 364, one 600 wide stops at
    // 620.
    area.setSize({std::min(textNormalAlarm->textSize().x + besideText, widest), area.size().y});
    vec2 goal = area.offset();
    for (float left = slideTm; left > 0; left -= Time::gameStep()) {
        float rest = left / slideTm;
        // Squaring makes it come in fast and settle slowly: at half the time only a quarter of the
        // way is left.
        area.setOffset(goal - vec2(way * rest * rest, 0));
        co_await nextFrame();
    }
    // The loop ends before it has drawn a rest of zero, so the exact place is set here.
    area.setOffset(goal);
    co_await gameSeconds(stayTm);
    normalAlarm->setActive(false);
}

// ================================================================ time

void GamePanel::startWatch() {
    const LevelInfor* level = LevelManger::Instance->playedLevel();
    // Cleared first, because the loop uses it to take the first time limit only; further ones
    // leave totalTime alone.
    hasWatch = false;
    if (level)
        for (const LevelGoal& goal : level->levelGoals)
            if (goal.chapterGoalType == ChapterGoalType::TimeLimit && !std::exchange(hasWatch, true))
                totalTime = goal.limitTm;
    gObjWatch->setActive(hasWatch);
}

void GamePanel::UpdateWatch() {
    constexpr float soonOver = 20;  // seconds
    constexpr Color red{1, 0.42f, 0.37f, 1};
    // Without a limit in this level, totalTime may still hold the one of an earlier level.
    if (!hasWatch) return;
    float left = std::max(totalTime - LevelManger::Instance->curLevelUsedTm, 0.f);
    bool isSoonOver = left <= soonOver;
    gObjWatchRed->setActive(isSoonOver);
    if (isSoonOver) textWatch->color = red;
    // Once the time is used up the whole watch goes, and only startWatch brings it back.
    if (left == 0) gObjWatch->setActive(false);
    // Fractions are cut off: 83.9 seconds left read 01:23, and the last second reads 00:00.
    std::string text = fmt::format("{:02}:{:02}", int(left) / 60, int(left) % 60);
    if (textWatch->text != text) textWatch->text = text;
}

// ================================================================ alerts

// The picture's edge flashes red while the hero is weak, and faster while he lies dead.
void GamePanel::UpdateRedAlert() {
    constexpr float deadSpeed = 2;  // opacity a second
    bool isDead = tfRevive->active() && !isRevive;
    // The limit is strict and capped at 100, so a hero with full hit points never counts as weak.
    bool isWeak =
        Player::Instance && !GameManager::isLevelOver() &&
        Player::Instance->curHp / Player::Instance->HP * 100 < float(std::clamp(redPercent, 0, 100));
    if (imgRed->alpha <= 0) isRedRising = true;
    if (imgRed->alpha >= 1) isRedRising = false;
    // This must come after the two turning points: at zero opacity the first would start a new
    // flash, whereas now a running one fades out and stays out.
    if (!isDead && !isWeak) isRedRising = false;
    // The close-up of a victory slows the game
    const float step = GameManager::gamestate == GameState::Win ? Time::realStep() : Time::gameStep();
    // A dead hero's edge takes half a second from clear to full and as long back, one flash a
    // second.
    const float way = step * (isDead ? deadSpeed : float(flashSpeed));
    imgRed->alpha = std::clamp(imgRed->alpha + (isRedRising ? way : -way), 0.f, 1.f);
}

void GamePanel::NoEnemy() {
    constexpr float waitTm = 3;  // seconds without an enemy
    if (GameManager::isLevelOver()) {
        gObjGo->setActive(false);
        return;
    }
    bool isNobodyLeft = LevelManger::Instance->LevelEnemys.empty();
    // A single enemy in the list sets the count back to zero, so the three seconds must pass
    // without a break. They are game time and stand still with it.
    noEnemyTime = isNobodyLeft ? noEnemyTime + Time::gameStep() : 0;
    gObjGo->setActive(noEnemyTime >= waitTm);
}

void GamePanel::WinTips() {
    constexpr float seconds = 2;
    objWinTips->setActive(true);
    Tool::SetCoroutine(*this, Action<>(this, [this] { objWinTips->setActive(false); }), seconds);
}

// Each call with true needs a later one with false, since the same flag switches winEffectRect on
// and off.
void GamePanel::SetShowWinEffect(bool isHideAll) {
    showAlone(Scene::LastBlow, isHideAll);
    winEffectRect->setActive(isHideAll);
}

void GamePanel::SetStruggleTip(bool isSet) {
    objStruggleTip->setActive(isSet);
}

// The rate goes to the bar as it comes, without a clamp, and each call makes sure that the bar is
// switched on.
void GamePanel::UpdateStruggle(float rate) {
    imgStruggleRate->object().setActive(true);
    imgStruggleRate->value = rate;
}
