#include "combat/Suction.h"
#include "enemies/Enemy.h"
#include "engine/physics/Collider.h"
#include "level/LevelManger.h"
#include "pets/Pet.h"

// Solvyr's suction: the pet clings to one enemy in reach after another. It ends after endAnimaEnd seconds.
class AdsorbPetSKill : public Suction {
public:
    Ref<Pet> CurPet;
    float adsorbR = 4;  // reach
    FIELDS(CurPet, adsorbR)

    void frame() override {
        if (isTakenAway()) return object().setActive(false);
        auto enemies = LevelManger::Instance->LevelEnemys;
        for (auto& enemy : enemies)
            if (enemy && CurPet->BeAttackEnemy(*enemy, adsorbR, false)) SetAdsorbEnemy(*enemy);
        curTime += Time::gameStep();
        if (curTime >= endAnimaEnd) object().setActive(false);
    }

    void contactEnter(const Contact& contact) override {
        if (contact.object().tag() != "Enemy") return;
        if (Ref<Enemy> enemy = contact.object().get<Enemy>()) SetAdsorbEnemy(*enemy);
    }

    // The pet is free again, also when it was cut short.
    void disable() override {
        Suction::disable();
        if (CurPet && CurPet->running() && !CurPet->beDead() && !isTakenAway())
            CurPet->SetAdsorption(false, {});
    }

private:
    // Its time is over, or it joins the hero at the end of a boss.
    bool isTakenAway() const {
        return CurPet->stateType == PlayerStateType::ComeBack || CurPet->stateType == PlayerStateType::QTE;
    }

    void SetAdsorbEnemy(Enemy& enemy) {
        if (has(enemy) || !enemy.GetIsCanBeAdsorption()) return;
        adsorbEnemyList.push_back(enemy);
        CurPet->adsorpEnemy = enemy;
        CurPet->SetAdsorption(true, enemy.object());
    }
};
COMPONENT(AdsorbPetSKill, Suction)
