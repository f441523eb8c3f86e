/*
 * Decides whether a dog's pounce only hurts the hero or also holds him with a bite. The base class
 * calls strike at most once for each start. Dog and hero must both qualify, and there must be a
 * grab to pass on.
 */
#include "combat/Player.h"
#include "config/ConstData.h"
#include "enemies/attacks/EnemyStrike.h"
#include "enemies/troops/Dog.h"
#include "engine/physics/Physics.h"
#include "level/LevelManger.h"

// The jaws of a dog that pounces. They strike the hero alone, and bosses and super elites bite.
class Flutter : public EnemyStrike {
protected:
    bool isVictim(const Object& object) const override { return object.tag() == "Player"; }

    void strike(RoleBase& touched) override {
        Ref<Dog> dog = spawnParent ? castTo<Dog>(*spawnParent) : nullptr;
        Ref<Player> hero = castTo<Player>(touched);
        bool isBiter = dog && (dog->roleBaseType == RoleBaseType::Boss || dog->isSuperElite);
        bool bites = isBiter && specialAttack && hero && !LevelManger::Instance->CurIsUsePet &&
                     hero->curSpecialType != SpecialType::BeBitten &&
                     hero->stateType != PlayerStateType::RushAttack && GetIsCanBite(*dog, touched);
        // hit reports the outcome to the hero in target, so the one it has touched must be put
        // there first.
        target = touched;
        if (bites) dog->SetBite();
        // Without a bite the blow still lands, but its grab is withheld.
        hit(touched, bites ? dog->grab(*specialAttack) : nullptr);
        object().setActive(false);
    }

private:
    // The two need room: no wall before or behind him.
    static bool GetIsCanBite(const Dog& dog, const RoleBase& role) {
        // With a radius of 0.5 the rays reach 1 unit each way along the dog's facing, from 1 unit
        // above his position.
        vec3 middle = role.object().position() + vec3(0, 1, 0), ahead = dog.object().forward();
        float room = dog.characterControllerRadius + 0.5f;
        return !Physics::ray(middle, ahead, room, ConstData::GroundLayerMask) &&
               !Physics::ray(middle, -ahead, room, ConstData::GroundLayerMask);
    }
};
COMPONENT(Flutter, EnemyStrike)
