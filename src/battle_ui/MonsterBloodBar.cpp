#include "battle_ui/MonsterBloodBar.h"

COMPONENT(MonsterBloodBar, Component)

namespace {
constexpr float barHp = 1000;    // hit points of a bar between the last and the topmost
constexpr float leastTop = 333;  // a rest above this is a bar of its own, else the last bar holds it, too
}  // namespace

void MonsterBloodBar::Init(float monsterHp) {
    this->monsterHp = monsterHp;
    lastBarNum = int(monsterHp / barHp);
    float rest = monsterHp - float(lastBarNum) * barHp;
    if (lastBarNum == 0) {
        lastBarNum = 1;
        firstBarHp = lastBarHp = monsterHp;
    } else if (rest > leastTop) {
        ++lastBarNum;
        firstBarHp = barHp;
        lastBarHp = rest;
    } else {
        firstBarHp = barHp + rest;
        lastBarHp = barHp;
    }
    Level now = levelOf(monsterHp);
    DisplayBar(now.bar);
    imgTop->fillAmount = imgMiddle->fillAmount = topGoal = middleGoal = now.fill;
}

MonsterBloodBar::Level MonsterBloodBar::levelOf(float hp) const {
    if (hp <= firstBarHp || lastBarNum == 1) return {1, std::clamp(hp / firstBarHp, 0.f, 1.f)};
    float above = hp - firstBarHp;
    int bar = std::min(1 + int(std::ceil(above / barHp)), lastBarNum);
    float within = above - float(bar - 2) * barHp;
    return {bar, std::min(within / (bar == lastBarNum ? lastBarHp : barHp), 1.f)};
}

void MonsterBloodBar::GetHurt(float hurt) {
    if (hurt == 0) return;
    Level before = levelOf(monsterHp), now = levelOf(monsterHp - hurt);
    monsterHp -= hurt;
    DisplayBar(now.bar);
    if (hurt > 0) {
        imgMiddle->fillAmount = now.bar == before.bar ? imgTop->fillAmount : 1;
        imgTop->fillAmount = now.fill;
    } else {
        imgTop->fillAmount = now.bar == before.bar ? imgTop->fillAmount : 0;
        imgMiddle->fillAmount = now.fill;
    }
    topGoal = middleGoal = now.fill;
}

void MonsterBloodBar::DisplayBar(int bar) {
    auto colorOf = [&](int number) { return colors.at(size_t(number - 1) % colors.size()); };
    imgTop->color = colorOf(bar);
    imgButtom->object().setActive(bar > 1);
    if (bar > 1) imgButtom->color = colorOf(bar - 1);
    constexpr int most = 999;
    imgBloodNum->text = fmt::format("×{}", std::min(bar, most));
}

void MonsterBloodBar::frame() {
    float step = Time::gameStep() / drainTm;
    imgMiddle->fillAmount = std::max(imgMiddle->fillAmount - step, middleGoal);
    imgTop->fillAmount = std::min(imgTop->fillAmount + step, topGoal);
}
