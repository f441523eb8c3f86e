#include "combat/Player.h"
#include "combat/Strike.h"
#include "config/HeroRows.h"
#include "framework/ResourcePool.h"
#include "pets/PetShield.h"

// In a step of a skill of the hero or a pet: heals the hero again and again, and shields him. The table says
// how much.
class PropertyAddSkill : public Component {
public:
    Template shieldObj;                    // with a PetShield
    float ContinueTm = 1, IntervalTm = 1;  // how long it heals, and from one time to the next, in seconds
    int CurSkillId = -1;                   // the slot that the table has it for; -1: the one in use
    FIELDS(shieldObj, ContinueTm, IntervalTm, CurSkillId)

    void enable() override {
        tempContinueTm = Time::game() + ContinueTm;
        Ref<TeamRole> healer = object().getUpward<TeamRole>();
        if (!healer || !Player::Instance) return;  // a model that a menu shows
        readTable(*healer);
        heal();
        if (petShieldAdd <= 0) return;
        Player& hero = *Player::Instance;
        if (!hero.petShield)
            ResourcePool::Instance().Spawn(shieldObj, hero.object().position(), {1, 0, 0, 0}, hero.object());
        if (!hero.petShield) return;
        hero.petShield->curLife = petShieldAdd;
        hero.petShield->ShieldContinueTm = petShieldContinueTm;
    }
    void frame() override {
        if (Time::game() >= tempIntervalTm) heal();
        if (Time::game() >= tempContinueTm) object().setActive(false);
    }
    // It is over for one who leaves the field: it doesn't begin anew when he comes back.
    void disable() override { object().setActive(false); }

private:
    // Two pairs: life at once and each time, and that of the shield. Each a share of the healer's attack, and
    // a number.
    void readTable(TeamRole& healer) {
        constexpr float shieldTime = 20;
        bool isPet = healer.roleBaseType == RoleBaseType::Pet;
        const SkillDamdge* row = Strike::skillRow(isPet ? SelfType::Pet : SelfType::Player, healer,
                                                  CurSkillId < 0 ? healer.CurSkill : CurSkillId);
        bool isRestoring = row && row->restorePoint.find(';') != std::string::npos;
        auto amount = [&](int number) {
            auto pair = isRestoring ? Strike::damagePair(row->restorePoint, number) : std::nullopt;
            return pair ? healer.AttackBase * pair->x + pair->y : 0;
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
