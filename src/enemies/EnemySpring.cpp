/*
 * Carries an enemy over an arc to another platform: contact with the pad starts a tween along the
 * path, and the tween's end calls land. In between the enemy has neither gravity nor its character
 * controller, so what launch switches off, land must switch on again.
 */
#include "enemies/EnemySpring.h"

#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/physics/Collider.h"
#include "framework/Tool.h"

COMPONENT(EnemySpringPath, PathBase)
COMPONENT(EnemySpring, SpringPad)

// ---------------------------------------------------------------- path

void EnemySpringPath::wake() {
    if (pathPointTFs.size() < 3) {
        Log::error("{}: an enemy's path needs three places", object().path());
        return;
    }
    // The arc is computed once here: places moved later change landing() but not the flight.
    auto arc = MyBezier::GetBezier(*pathPointTFs[0], *pathPointTFs[1], *pathPointTFs[2]);
    realPoints.assign(arc.begin(), arc.end());
}

// ---------------------------------------------------------------- pad

void EnemySpring::wake() {
    SpringPad::wake();
    if (!springPath) springPath = object().getUpward<EnemySpringPath>();
}

void EnemySpring::contactEnter(const Contact& contact) {
    if (contact.object().layer() != ConstData::EnemyLayer || !springPath) return;
    Ref<Enemy> enemy = contact.object().get<Enemy>();
    // Contacts that last come here too; with gravity off in flight, an enemy isn't launched twice.
    if (!enemy || enemy->targetPath != springPath || !enemy->isGravity) return;
    bounce();
    if (enemy->pathTF != &springPath->object()) launch(*enemy);
}

void EnemySpring::launch(Enemy& enemy) const {
    Ref<EnemySpringPath> path = springPath;  // the enemy forgets its own with its state
    enemy.pathTF = path->object();
    enemy.isGravity = false;
    enemy.isGuiding = true;
    enemy.ChangeState(Enemy::StateType::Guide);
    enemy.Rotate(vec3(0, 0, path->landing().z - enemy.object().position().z));
    enemy.SetCharacterController(false);
    // An older tween would pull at its position along with the new one.
    enemy.moveTween.stop();
    enemy.moveTween = path->SetPathMove(enemy.object(), {&enemy, [&enemy] { land(enemy); }});
}

void EnemySpring::land(Enemy& enemy) {
    // Until this is cleared, the same path can't launch it again.
    enemy.pathTF = nullptr;
    enemy.moveTween = {};
    enemy.isGravity = true;
    enemy.isGuiding = false;
    enemy.SetCharacterController(true);
    enemy.LookTarget();
}
