#include "combat/Player.h"
#include "combat/Strike.h"
#include "config/HeroRows.h"
#include "pets/PetShield.h"

// In a step of a skill: heals the hero again and again, and shields him. The table says how much.
class PropertyAddSkill : public Component {
public:
    Ref<Object> shieldObj;                 // with a PetShield
    float ContinueTm = 1, IntervalTm = 1;  // how long it heals, and from one time to the next, in seconds
    FIELDS(shieldObj, ContinueTm, IntervalTm)

    void enable() override {
        tempContinueTm = Time::game() + ContinueTm;
        readTable();
        heal();
        Player& hero = *Player::Instance;
        if (petShieldAdd <= 0) return;
        Ref<PetShield> shield = hero.petShield ? hero.petShield : shieldObj->get<PetShield>();
        shield->curLife = petShieldAdd;
        shield->ShieldContinueTm = petShieldContinueTm;
        shield->object().setActive(true);
    }
    void frame() override {
        if (Time::game() >= tempIntervalTm) heal();
        if (Time::game() >= tempContinueTm) object().setActive(false);
    }

private:
    // Two pairs: life at once and each time, and that of the shield. Each a share of the hero's attack, and
    // a number.
    void readTable() {
        constexpr float shieldTime = 20;
        const Player& hero = *Player::Instance;
        const SkillDamdge* row = Strike::skillRow(SelfType::Player, Player::Instance, hero.CurSkill);
        bool isRestoring = row && row->restorePoint.find(';') != std::string::npos;
        auto amount = [&](int number) {
            auto pair = isRestoring ? Strike::damagePair(row->restorePoint, number) : std::nullopt;
            return pair ? hero.AttackBase * pair->x + pair->y : 0;
        };
        hpAdd = int(amount(0));
        petShieldAdd = amount(1);
        petShieldContinueTm = isRestoring ? shieldTime : 0;
    }
    void heal() {
        tempIntervalTm = Time::game() + IntervalTm;
        if (hpAdd > 0) Player::Instance->SetAddHp(hpAdd);
    }

    int hpAdd = 0;                                    // hit points, each time
    float petShieldAdd = 0, petShieldContinueTm = 0;  // life of the shield, and its seconds
    double tempContinueTm = 0, tempIntervalTm = 0;    // game time of the end, and of the next healing
};
COMPONENT(PropertyAddSkill, Component)
