#include "combat/Player.h"
#include "enemies/bosses/Ombrekk.h"
#include "enemies/bosses/Tentacle.h"
#include "enemy_states/EntranceStates.h"
#include "enemy_states/HurtStates.h"

// A tentacle stands where it rose.

class ComeTentacle : public ComeNormalEnemy {
protected:
    void AfterCome() override { enemy->ChangeState(Move); }
};
STATE_BEHAVIOUR(ComeTentacle, ComeNormalEnemy)

class MoveTentacle : public EnemyBehaviour {
public:
    MoveTentacle() : EnemyBehaviour(Move) {}

protected:
    void onEnter() override { enemy->isBorned = true; }
    void onFrame() override {
        if (enemy->isPlayerDead || enemy->isPlayerBite) return;
        enemy->SetRotationToTarget();
        enemy->SetAttack();
    }
};
STATE_BEHAVIOUR(MoveTentacle, StateBehaviour)

class HurtTentacle : public HurtNormalEnemy {
protected:
    // The recoil of its own blow is no hit of the hero's.
    void onEnter() override {
        if (enemy->CurHurtType == HurtType::None)
            StateEnter();
        else
            HurtNormalEnemy::onEnter();
    }
    void AfterHurt() override {
        if (enemy->isGround) enemy->ChangeState(enemy->curHp <= 0 ? Dead : Move);
    }
};
STATE_BEHAVIOUR(HurtTentacle, HurtNormalEnemy)

// One blow. The boss's own tentacle shows for that alone; one of a room recoils.
class AttackTentacle : public EnemyBehaviour {
public:
    float endShowTm = 0;                   // times of the clip: it has faded in,
    float startHideTm = 0, endHideTm = 0;  // it fades out
    FIELDS(endShowTm, startHideTm, endHideTm)

    AttackTentacle() : EnemyBehaviour(Attack) {}

protected:
    void onEnter() override {
        attack = enemy->attacks.at(size_t(enemy->CurAttack));
        attack->object().setActive(true);
        enemy->LookTarget();
        color = as<Tentacle>().hideColor;
    }

    void onFrame() override {
        constexpr float appears = 3.3f, vanishes = 3;  // share of the way, a second
        auto& tentacle = as<Tentacle>();
        setClipSpeed(attack->SkillAnimSpeed.at(clip.time));
        if (tentacle.isAttackCall && clip.time <= endShowTm)
            fade(tentacle.normalColor, appears);
        else if (tentacle.isAttackCall && clip.time >= startHideTm && clip.time <= endHideTm)
            fade(tentacle.hideColor, vanishes);
        else if (isClipOver())
            end(tentacle);
    }

    void onExit() override {
        setClipSpeed(1);
        if (attack) attack->object().setActive(false);
    }

private:
    void fade(const Color& to, float aSecond) {
        color = lerp(color, to, aSecond * Time::gameStep());
        enemy->SetColor(color);
    }
    void end(Tentacle& tentacle) {
        constexpr float breather = 2;  // seconds
        enemy->curSkillCD += breather;
        if (tentacle.isAttackCall) return tentacle.object().setActive(false);
        enemy->CurHurtType = HurtType::None;
        enemy->ChangeState(Hurt);
    }

    Ref<NormalSkill> attack;
    Color color;  // its tint now
};
STATE_BEHAVIOUR(AttackTentacle, StateBehaviour)

// Whirls the hero up and throws him into the boss's mouth.
class CatchTentacle : public EnemyBehaviour {
public:
    float catchTm = 0;  // time of the clip at which it lets go
    std::shared_ptr<SpecialAttack> attack = std::make_shared<SpecialAttack>();  // how the mouth holds him
    FIELDS(catchTm, attack)

    CatchTentacle() : EnemyBehaviour(Catch) {}

protected:
    void onEnter() override { isCatch = false; }

    void onFrame() override {
        Ref<Player> hero = Player::Instance;
        Ref<Ombrekk> boss = as<Tentacle>().ombrekk;
        if (!hero || !boss) return enemy->object().setActive(false);
        if (!isCatch && clip.time >= catchTm) {
            isCatch = true;
            hero->SetPlayerMoveToMonsterMouth(true, boss->mouth());
        }
        if (!isClipOver()) return;
        auto hold = std::make_shared<SpecialAttack>(*attack);  // the record is shared
        hold->specialObj = boss->object();
        AttackParam nothing;
        hero->ReceiveAttack(nothing, hold);
        hero->SetPlayerMoveToMonsterMouth(false, {});
        enemy->object().setActive(false);
    }

private:
    bool isCatch = false;
};
STATE_BEHAVIOUR(CatchTentacle, StateBehaviour)
