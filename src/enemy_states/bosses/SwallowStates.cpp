#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "combat/Strike.h"
#include "data/DataManager.h"
#include "enemies/bosses/Ombrekk.h"
#include "enemy_states/EnemyBehaviour.h"
#include "level/LevelManger.h"

// The hero is in the mouth of the swallowing boss: it closes, bites until he has struggled free, and opens.

// A clip on the way from one stage to the next.
class SwallowClip : public EnemyBehaviour {
public:
    SwallowClip(EnemyStateType served, EnemyStateType next) : EnemyBehaviour(served), next(next) {}

protected:
    void onFrame() override {
        if (isClipOver()) enemy->ChangeState(next);
    }

private:
    const EnemyStateType next;
};

class StartSwallowOmbrekk : public SwallowClip {
public:
    StartSwallowOmbrekk() : SwallowClip(StartSwallow, Swallow) {}
};
STATE_BEHAVIOUR(StartSwallowOmbrekk, StateBehaviour)

// He has kicked from inside.
class SwallowHurtOmbrekk : public SwallowClip {
public:
    SwallowHurtOmbrekk() : SwallowClip(SwallowHurt, Swallow) {}
};
STATE_BEHAVIOUR(SwallowHurtOmbrekk, StateBehaviour)

class SwallowOmbrekk : public EnemyBehaviour {
public:
    AnimaPointPtr damage = std::make_shared<AnimaPoint>();  // of a bite
    float attackCD = 1;                                     // seconds from one to the next
    FIELDS(damage, attackCD)

    SwallowOmbrekk() : EnemyBehaviour(Swallow) {}

protected:
    void onEnter() override {
        Ref<GamePanel> panel = UIManager::panelGame;
        if (panel && panel->objStruggleTip->active()) return;  // after a kick all goes on
        attackTm = Time::game() + attackCD;
        enemy->specialStateSpeed = 1;
        Player& hero = *Player::Instance;
        hero.SpawnTimeReduce();
        show(enemy->specialAttackCameraGoTf, true);
        if (!panel) return;
        panel->SetStruggleTip(true);
        if (offersCompanion()) lendCompanion(hero, *panel);
    }

    void onFrame() override {
        setClipSpeed(enemy->specialStateSpeed);
        if (Time::game() < attackTm || !as<Ombrekk>().holdsHero()) return;
        attackTm = Time::game() + attackCD;
        Player::Instance->ReceiveAttack(Strike::of(*enemy, *damage));
    }

private:
    static bool offersCompanion() {
        constexpr int levelOfTrial = 4;
        const DataManager& data = *DataManager::Instance;
        return data.selectChapterMode == NormalMode && data.selectChapterI == levelOfTrial &&
               !data.isTryUseKestrune && !LevelManger::Instance->CurIsUsePet;
    }

    // Nobody can be swapped while he is bound.
    static void lendCompanion(Player& hero, GamePanel& panel) {
        constexpr int kestrune = 2;
        vec3 before = hero.SpecialTypeOriPos;
        hero.RemoveSpecialAttack();
        hero.object().setPosition(before);
        panel.Change2Pet(kestrune);
    }

    double attackTm = 0;  // game time of the next bite
};
STATE_BEHAVIOUR(SwallowOmbrekk, StateBehaviour)

class EndSwallowOmbrekk : public EnemyBehaviour {
public:
    EndSwallowOmbrekk() : EnemyBehaviour(EndSwallow) {}

protected:
    void onEnter() override {
        as<Ombrekk>().hideStruggle();
        show(enemy->specialAttackCameraBackTf, true);
        setClipSpeed(1);
    }
    void onFrame() override {
        if (isClipOver()) as<Boss>().SetWeak();
    }
    void onExit() override { show(enemy->specialAttackCameraBackTf, false); }
};
STATE_BEHAVIOUR(EndSwallowOmbrekk, StateBehaviour)
