#include "combat/Player.h"
#include "combat/Strike.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "level/LevelManger.h"

// Steps of a skill that seizes an enemy, strikes it in the hero's hand, and hands it over, helpless.

class CatchSkillAttack : public Component {
public:
    float catchRadius = 3;
    Ref<Object> holdPoint;  // where it is held, or none: where the hero stands
    FIELDS(catchRadius)
    OPTIONAL_FIELDS(holdPoint)

    // Nobody is caught in the air.
    void enable() override {
        if (!Player::Instance) return;  // a model that a menu shows
        Player& hero = *Player::Instance;
        hero.catchEnemy = nullptr;
        if (hero.IsCanJumpAttack()) return;
        Ref<Enemy> caught = nearest(hero);
        if (!caught) return;
        hero.catchEnemy = caught;
        hero.isGravity = true;
        caught->isGround = false;
        vec3 angles = caught->object().localAngles();
        caught->object().setLocalAngles({angles.x, 180, angles.z});
        caught->SetAdsorption(true, holdPoint ? holdPoint : Ref<Object>(hero.object()), true);
    }

private:
    // Of two that are as near the one that counts more, else the later one.
    Ref<Enemy> nearest(const Player& hero) const {
        Ref<Enemy> chosen;
        float least = catchRadius;
        for (auto& enemy : LevelManger::Instance->LevelEnemys) {
            if (!enemy || enemy->HP <= 0 || !enemy->GetIsCanBeGrab()) continue;
            vec3 way = enemy->object().position() - hero.object().position();
            float distance = glm::length(way);
            bool isAsNear = chosen && distance == least && enemy->Priority >= chosen->Priority;
            if ((distance >= least && !isAsNear) || angleBetween(hero.object().forward(), way) > 90) continue;
            chosen = enemy;
            least = distance;
        }
        return chosen;
    }
};
COMPONENT(CatchSkillAttack, Component)

class SetCatchEnemyDamage : public Component {
public:
    AnimaPointPtr animaPoint = std::make_shared<AnimaPoint>();
    FIELDS(animaPoint)

    void enable() override {
        if (!Player::Instance) return;  // a model that a menu shows
        Player& hero = *Player::Instance;
        Strike::readSkillDamage(*animaPoint, SelfType::Player, hero, hero.CurSkill);
        if (!hero.catchEnemy) return;
        hero.catchEnemy->isGround = false;
        AttackParam hit = Strike::ofTeam(hero, *hero.catchEnemy, *animaPoint);
        float away = animaPoint->hurtType == HurtType::FatalCatchedHurt ? 1 : -1;  // else toward him
        hit.force = hero.object().forward() * animaPoint->force.z * away + vec3(0, animaPoint->force.y, 0);
        hit.attackbuff = AttackBuff::None;
        hit.isPercentDamage = false;
        hero.catchEnemy->ReceiveAttack(hit);
    }
};
COMPONENT(SetCatchEnemyDamage, Component)

class SetEnemyCatch : public Component {
public:
    void enable() override {
        if (!Player::Instance) return;  // a model that a menu shows
        Player& hero = *Player::Instance;
        hero.isGravity = true;
        Ref<Enemy> caught = hero.catchEnemy;
        if (!caught) return;
        caught->SetAdsorption(false, {}, true);
        caught->catchedType = ConstData::EnemyFatalCatchedType;
        if (!hero.skills.empty() && hero.skills[0].MidSkill)
            caught->SetControlledCurve(hero.skills[0].MidSkill->SkillAnimSpeed);
        caught->ChangeState(EnemyStateType::Controlled);
    }
};
COMPONENT(SetEnemyCatch, Component)
