#include "combat/Player.h"
#include "combat/RoleSpawn.h"
#include "enemies/Enemy.h"
#include "framework/ResourcePool.h"
#include "level/LevelManger.h"
#include "pets/Pet.h"
#include "pets/PetBulletMgr.h"
#include "pets/PetRow.h"

// In a pet's skill: fires bullets as long as it is shown, in one stream or in bursts.
class PetAttackBullet : public Component {
public:
    struct BulletType {
        Template BulletObj;
        float creatMutiple = 1;  // share of the shots that are of this kind. The first one gets what is left
        FIELDS(BulletObj, creatMutiple)
    };
    std::vector<BulletType> Bullets;
    Ref<Object> FirePoint;   // where they start, and which way they fly
    Ref<Object> fireEffect;  // shown from the first shot on
    // The pet's attack is its flat damage: AttackArgument comes on top of that.
    AnimaPointPtr damagePoint = std::make_shared<AnimaPoint>();
    std::shared_ptr<SpecialAttack> specialAttack;  // or none

    // --- in seconds
    float delayTm = 0;        // until the first shot, and a tenth more
    float CurFireCD = 0.05f;  // from shot to shot
    bool IsSecondShootType = false;
    int SecondShootNum = 3;           // shots of a burst
    float SecondShootIntervalTm = 1;  // pause after one
    FIELDS(Bullets, FirePoint, damagePoint, specialAttack, delayTm, CurFireCD, IsSecondShootType,
           SecondShootNum, SecondShootIntervalTm)
    OPTIONAL_FIELDS(fireEffect)

    void enable() override {
        constexpr float moreDelay = 0.1f;
        roleBase = object().getUpward<RoleBase>();
        tempFireCd = delayTm + moreDelay;
        pause = 0;
        shots = 0;
        showFire(false);
    }

    void frame() override {
        if (IsSecondShootType && shots >= SecondShootNum) {
            pause = SecondShootIntervalTm;
            shots = 0;
        }
        if (pause > 0) pause -= Time::gameStep();
        tempFireCd -= Time::gameStep();
        bool isBitten = Player::Instance && Player::Instance->stateType == PlayerStateType::BeBitten;
        if (tempFireCd > 0 || pause > 0 || isBitten || Bullets.empty() || Time::paused()) return;
        showFire(true);
        tempFireCd = CurFireCD;
        ++shots;
        creatBullet(Bullets[getBulletType()]);
    }

    void disable() override { showFire(false); }

private:
    size_t getBulletType() const {
        float draw = Random::range(0.f, 1.f);
        for (size_t i = 0; i < Bullets.size(); ++i) {
            if (draw <= Bullets[i].creatMutiple) return i;
            draw -= Bullets[i].creatMutiple;
        }
        return 0;
    }

    void creatBullet(const BulletType& kind) {
        if (!roleBase || roleBase->petId() < 0) return;
        const Pet* pet = castTo<Pet>(*roleBase);  // its stars count, too
        damagePoint->Value = pet ? pet->AttackBase : float(petRow(roleBase->petId()).atk);
        Ref<Object> bullet =
            ResourcePool::Instance().Spawn(kind.BulletObj, FirePoint->position(), FirePoint->rotation());
        if (!bullet) return;
        if (Ref<RoleSpawn> spawn = bullet->get<RoleSpawn>())
            spawn->SetInit(roleBase, {}, damagePoint, specialAttack);
        if (Ref<PetBulletMgr> seeker = bullet->get<PetBulletMgr>())
            seeker->SetTarget(nearestAhead(), int(damagePoint->Value * (1 + damagePoint->AttackArgument)));
    }

    Ref<Object> nearestAhead() const {
        Ref<Object> nearest;
        float least = std::numeric_limits<float>::max();
        vec3 from = roleBase->object().position(), facing = roleBase->object().forward();
        for (auto& enemy : LevelManger::Instance->LevelEnemys) {
            if (!enemy || enemy->curHp <= 0) continue;
            vec3 way = enemy->object().position() - from;
            float distance = glm::length(way);
            if (glm::dot(way, facing) < 0 || distance >= least) continue;
            least = distance;
            nearest = enemy->animatorTF ? enemy->animatorTF : Ref<Object>(enemy->object());
        }
        return nearest;
    }

    void showFire(bool isShown) const {
        if (fireEffect) fireEffect->setActive(isShown);
    }

    Ref<RoleBase> roleBase;
    float tempFireCd = 0, pause = 0;  // seconds to the next shot, and left of a pause
    int shots = 0;                    // of this burst
};
COMPONENT(PetAttackBullet, Component)
