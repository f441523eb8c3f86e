// A boss's warning, his name, and his hit points.
#include "battle_ui/GamePanel.h"
#include "framework/UIStart.h"
#include "level/LevelManger.h"

// Gives null for an enemy without an entry. UpdateMonsterHp then keeps the picture it has, while
// BossName hides its own.
const Sprite* GamePanel::bossPortrait(EnemyType enemyType) const {
    auto found = std::ranges::find(bossPortraits, enemyType, &BossPortrait::enemyType);
    return found == bossPortraits.end() ? nullptr : found->portrait;
}

// ================================================================ his bar

void GamePanel::UpdateMonsterHp(bool isExist, float monsterCurHp, float monsterMaxHp, EnemyType enemyType) {
    bool isShown = isExist && monsterCurHp > 0;
    // Name, picture and full bar are set only as the bar goes from hidden to shown; another
    // enemyType in between changes nothing.
    if (isShown && !goMonstHp->active()) {
        textMonsterName->text = LevelManger::EnemyName(enemyType);
        if (const Sprite* portrait = bossPortrait(enemyType)) imgMonst->sprite = portrait;
        mBloodBar->Init(monsterMaxHp);
        // Starting from the maximum makes the first hurt count what he has already lost: with 800
        // of 1000 left, the bar gets 200.
        this->monsterCurHp = monsterMaxHp;
    }
    goMonstHp->setActive(isShown);
    gObjGameMap->setActive(!isShown);
    if (!isShown) return;
    float hurt = std::exchange(this->monsterCurHp, monsterCurHp) - monsterCurHp;
    mBloodBar->GetHurt(hurt);
    if (qmbb->object().activeInWorld()) qmbb->GetHurt(hurt);
}

// ================================================================ he comes

void GamePanel::BossAlarm() {
    start(showAlarm());
}

// It has faded out when the boss comes, two seconds after it began.
Routine GamePanel::showAlarm() {
    constexpr float seconds = 3, goneAt = 1.9f, fadeTm = 0.25f;
    const Ref<Group> look = bossAlarm->get<Group>();
    bossAlarm->setActive(false);
    // Off and on again, so that an alarm still showing is activated afresh.
    bossAlarm->setActive(true);
    for (float time = 0; time < seconds; time += Time::gameStep()) {
        // Full until 1.65 seconds, half at 1.775, gone from 1.9 on; the object itself stays active
        // until the three seconds are over.
        look->alpha = std::clamp((goneAt - time) / fadeTm, 0.f, 1.f);
        co_await nextFrame();
    }
    bossAlarm->setActive(false);
}

void GamePanel::BossName(EnemyType enemyType, float, float hideTime) {
    monsterName->text = LevelManger::EnemyName(enemyType);
    const Sprite* portrait = bossPortrait(enemyType);
    imgMonsterName->object().setActive(portrait != nullptr);
    imgMonsterName->sprite = portrait;
    // An earlier name still running would otherwise reach its hideName and take the new one away
    // too soon.
    bossName.stop();
    bossName = start(showName(hideTime));
}

Routine GamePanel::showName(float hideTime) {
    constexpr float sweepTm = 0.5f;  // seconds
    UIStart::instance->UICamera->depth = UIStart::cameraDepthOnTop;
    ginsengOn->setActive(true);
    for (float time = 0; time < hideTime; time += Time::gameStep()) {
        // The sweep is half done after 0.25 seconds and stays full from 0.5 on.
        imgBackName->value = std::min(time / sweepTm, 1.f);
        co_await nextFrame();
    }
    hideName();
}

// Ends the name early. Stopping the routine skips its last step, so hideName has to be called
// here.
void GamePanel::EndBossName() {
    bossName.stop();
    hideName();
}

// Both ways out meet here, because the camera that showName raised must come down again however
// the name ends.
void GamePanel::hideName() {
    ginsengOn->setActive(false);
    showAlone(Scene::BossComes, false);
    UIStart::instance->UICamera->depth = UIStart::cameraDepth;
}
