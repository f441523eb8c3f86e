/*
 * Hangs each enemy it touches on its own object, so that they move with it, until the hero's clip
 * or the clock ends the pull.
 */
#include "combat/AdsorbSkill.h"

#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "engine/physics/Collider.h"

COMPONENT(AdsorbSkill, Suction)

void AdsorbSkill::frame() {
    curTime += Time::gameStep();
    bool isTimeUp = beTimeOnTime && curTime >= endAnimaEnd;
    // The clip's limit holds even with beTimeOnTime, which reads the same endAnimaEnd as seconds
    // too; whichever is reached first ends it.
    if (isTimeUp || !Player::Instance || Player::Instance->animator->state().time >= endAnimaEnd)
        SetAdsorbEnd();
}

void AdsorbSkill::contactEnter(const Contact& contact) {
    Ref<Enemy> enemy = contact.object().tag() == "Enemy" ? contact.object().get<Enemy>() : Ref<Enemy>();
    if (!enemy || has(*enemy) || !enemy->GetIsCanBeAdsorption()) return;
    enemy->SetTriggerAdsorption(true, vec3(0), true);
    adsorbEnemyList.push_back(enemy);
    enemy->object().setParent(object());
    enemy->object().setLocalPosition(vec3(0));
}
