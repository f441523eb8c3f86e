/*
 * Splits a boss's hit points into bars and animates the passage from one value to the next. Init
 * fixes the sizes, levelOf turns hit points into a bar and its fill, and GetHurt sets where the
 * layers start and where they must end. After that, frame moves them to these goals in game time.
 */
#include "battle_ui/MonsterBloodBar.h"

#include "battle_ui/LifeFill.h"

COMPONENT(MonsterBloodBar, Component)

namespace {
constexpr float barHp = 1000;    // hit points of a bar between the last and the topmost
constexpr float leastTop = 333;  // a rest above this is a bar of its own, else the last bar holds it, too
}  // namespace

void MonsterBloodBar::Init(float monsterHp) {
    bars.monsterHp = monsterHp;
    // With 2500 the rest of 500 makes a third bar, on top. With 2200 the rest of 200 joins the
    // last bar, which then holds 1200 under a topmost one of 1000.
    bars.lastBarNum = int(monsterHp / barHp);
    float rest = monsterHp - float(bars.lastBarNum) * barHp;
    if (bars.lastBarNum == 0) {
        bars.lastBarNum = 1;
        bars.firstBarHp = bars.lastBarHp = monsterHp;
    } else if (rest > leastTop) {
        ++bars.lastBarNum;
        bars.firstBarHp = barHp;
        bars.lastBarHp = rest;
    } else {
        bars.firstBarHp = barHp + rest;
        bars.lastBarHp = barHp;
    }
    showAtOnce();
}

void MonsterBloodBar::copy(const MonsterBloodBar& other) {
    bars = other.bars;
    showAtOnce();
}

void MonsterBloodBar::showAtOnce() {
    Level now = levelOf(bars.monsterHp);
    DisplayBar(now.bar);
    imgTop->fillAmount = imgMiddle->fillAmount = topGoal = middleGoal = now.fill;
}

MonsterBloodBar::Level MonsterBloodBar::levelOf(float hp) const {
    if (hp <= bars.firstBarHp || bars.lastBarNum == 1) return {1, lifeFill(hp / bars.firstBarHp, *imgTop)};
    float above = hp - bars.firstBarHp;
    // With 2500 at the start and 1500 left, 500 lie above the last bar: bar 2, half full. Exactly
    // 2000 still counts as bar 2, full. Healing past the start stays at the topmost bar, full.
    int bar = std::min(1 + int(std::ceil(above / barHp)), bars.lastBarNum);
    float within = above - float(bar - 2) * barHp;
    return {bar, std::min(within / (bar == bars.lastBarNum ? bars.lastBarHp : barHp), 1.f)};
}

void MonsterBloodBar::GetHurt(float hurt) {
    if (hurt == 0) return;
    Level before = levelOf(bars.monsterHp), now = levelOf(bars.monsterHp - hurt);
    bars.monsterHp -= hurt;
    DisplayBar(now.bar);
    if (hurt > 0) {
        float lostBefore = keepsLoss ? imgMiddle->fillAmount : 0;
        // The loss starts where the top layer stood. In a lower bar it starts from full, as that
        // bar was untouched until now.
        imgMiddle->fillAmount = now.bar == before.bar ? std::max(imgTop->fillAmount, lostBefore) : 1;
        imgTop->fillAmount = now.fill;
    } else {
        // Healing works the other way round: the middle layer jumps to the goal and the top one
        // grows after it, from empty if a higher bar was reached.
        imgTop->fillAmount = now.bar == before.bar ? imgTop->fillAmount : 0;
        imgMiddle->fillAmount = now.fill;
    }
    topGoal = middleGoal = now.fill;
}

void MonsterBloodBar::DisplayBar(int bar) {
    // Bar 1 takes the first colour; with three colours, bar 4 takes it again. The list needs at
    // least one.
    auto colorOf = [&](int number) { return colors.at(size_t(number - 1) % colors.size()); };
    imgTop->color = colorOf(bar);
    imgButtom->object().setActive(bar > 1);
    if (bar > 1) imgButtom->color = colorOf(bar - 1);
    imgBloodNum->text = fmt::format("×{}", std::min(bar, most));
}

void MonsterBloodBar::frame() {
    imgMiddle->fillAmount = std::max(imgMiddle->fillAmount - Time::gameStep() / drainTm, middleGoal);
    imgTop->fillAmount = std::min(imgTop->fillAmount + Time::gameStep() / healTm, topGoal);
}
