#include "combat/Player.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"
#include "engine/services/Sound.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "pets/Pet.h"

// In a step of a skill: strikes once, when the step starts, all who are within its reach. It needs no volume.
class DistanceAttack : public Component {
public:
    SelfType selfType = SelfType::Player;
    AnimaPointPtr damagePoint = std::make_shared<AnimaPoint>();  // its damageR is the reach
    std::shared_ptr<SpecialAttack> specialAttack;                // or none
    bool IsSkill = false;  // the table gives the damage, for the skill in slot CurSkillId
    int CurSkillId = 0;
    FIELDS(selfType, damagePoint, specialAttack, IsSkill, CurSkillId)

    void enable() override {
        roleBase = object().getUpward<RoleBase>();
        if (!roleBase || !Player::Instance) return;  // a model that a menu shows
        if (IsSkill) Strike::readSkillDamage(*damagePoint, selfType, roleBase, CurSkillId);
        if (Enemy* enemy = castTo<Enemy>(*roleBase))
            strikeTeam(*enemy);
        else if (TeamRole* role = castTo<TeamRole>(*roleBase))
            strikeEnemies(*role);
    }

private:
    static constexpr float maxHeight = 7;  // further above or below, heroes and pets are safe

    void strikeEnemies(TeamRole& role) {
        auto enemies = LevelManger::Instance->LevelEnemys;  // a hit may remove some
        for (auto& enemy : enemies) {
            if (!enemy || enemy->curStateType == Enemy::StateType::Controlled) continue;
            if (!role.isBlowInReach(*enemy, *damagePoint)) continue;
            AttackParam hit = Strike::ofTeam(role, *enemy, *damagePoint);
            hit.isSkill = damagePoint->isSkill;
            hit.hurtEffectType = damagePoint->hurtEffectType;
            hit.hurtEffectI = damagePoint->hurtEffectI;
            enemy->ReceiveAttack(std::move(hit), Strike::drawSpecialAttack(specialAttack));
            if (Player::Instance) Player::Instance->SetAddDodge();
            playHitSound();
            Strike::shakeCamera(*damagePoint);
        }
    }

    // The companion pets, then the hero, each if it is in reach. The enemy looks at each in turn and goes on
    // with the hero. In a level with a ship to guard, it may be after that alone.
    void strikeTeam(Enemy& enemy) {
        if (enemy.target && enemy.target->roleBaseType == RoleBaseType::SpaceShip) {
            strikeInReach(enemy, *enemy.target);
            return;
        }
        Ref<Player> hero = Player::Instance;
        hero->SetDodge(false, enemy, enemy.skillRadius);
        if (GameSceneManager::Instance) {
            auto pets = GameSceneManager::Instance->listGamePet;
            for (auto& pet : pets)
                if (pet && pet->object().activeInWorld()) strikeInReach(enemy, *pet);
        }
        bool struck = strikeInReach(enemy, *hero);
        hero->SetDodgeSuccess(!struck, enemy);
    }

    bool strikeInReach(Enemy& enemy, RoleBase& victim) {
        enemy.target = victim;
        vec3 gap = victim.object().position() - enemy.object().position();
        if (std::abs(gap.z) >= damagePoint->damageR || std::abs(gap.y) > maxHeight) return false;
        if (!damagePoint->isAttackRound && !enemy.judgeAttackDirect()) return false;
        victim.ReceiveAttack(Strike::of(enemy, *damagePoint), Strike::drawSpecialAttack(specialAttack));
        playHitSound();
        return true;
    }

    // Once for all who are struck together.
    void playHitSound() {
        if (!damagePoint->hitAC || Time::real() < silentUntil) return;
        Sound::effects().playBeside(damagePoint->hitAC);
        silentUntil = Time::real() + damagePoint->hitAC.length() * 0.7;
    }

    Ref<RoleBase> roleBase;
    double silentUntil = 0;  // real time
};
COMPONENT(DistanceAttack, Component)
