#include "enemies/Boss.h"
#include "enemy_states/EnemyBehaviour.h"

// What all bosses may do besides fighting: the QTE that ends them, another pattern, reeling, anger, weakness.

// A state of bosses alone.
class BossBehaviour : public EnemyBehaviour {
protected:
    using EnemyBehaviour::EnemyBehaviour;
    Boss& self() const { return as<Boss>(); }
    void setChecks(bool isOn) const { self().isCanCheckAngerHp = self().isCanCheckWeakTm = isOn; }
};

// ---------------------------------------------------------------- QTE

// Lifted off the ground, once the hero has placed it.
class QteNormalA : public BossBehaviour {
public:
    QteNormalA() : BossBehaviour(EnemyStateType::QteNormalA) {}

protected:
    void onEnter() override { setChecks(false); }
    void onFrame() override {
        constexpr float speed = 30;
        if (std::exchange(enemy->isCanQteAUp, false)) enemy->AddForce({0, speed, 0});
    }
};
STATE_BEHAVIOUR(QteNormalA, StateBehaviour)

// Struck in the sky. Between two blows it hovers.
class QteNormalB : public BossBehaviour {
public:
    QteNormalB() : BossBehaviour(EnemyStateType::QteNormalB) {}

protected:
    void onFrame() override {
        setClipSpeed(enemy->specialStateSpeed);
        if (!isClipOver()) return;
        enemy->adsorptionTF = nullptr;
        enemy->ChangeState(Adsorption);
    }
    void onExit() override { setClipSpeed(1); }
};
STATE_BEHAVIOUR(QteNormalB, StateBehaviour)

// Struck down. It is over when it lies on the ground.
class QteNormalC : public BossBehaviour {
public:
    EnemyStateType next = WakeUp;  // or QTECWakeup
    FIELDS(next)

    QteNormalC() : BossBehaviour(EnemyStateType::QteNormalC) {}

protected:
    void onFrame() override {
        if (std::exchange(enemy->isCanBossDown, false)) {
            enemy->isGravity = true;
            enemy->SetCamera();
        }
        if (!isClipOver() || !enemy->isGround) return;
        self().SetQteOver();
        enemy->isQteRun = enemy->isQteOver = enemy->isInQteA = false;
        show(enemy->qteDownEffect, true);
        setChecks(true);
        enemy->ChangeState(next);
    }
};
STATE_BEHAVIOUR(QteNormalC, StateBehaviour)

// ---------------------------------------------------------------- another pattern

class HpChangeNormalEnemy : public BossBehaviour {
public:
    HpChangeNormalEnemy() : BossBehaviour(HpChange) {}

protected:
    void onEnter() override { showChange(true); }
    void onFrame() override {
        if (!isClipOver() || !clip.is("HpChange")) return;
        self().isChangePattern = false;
        showChange(false);
        if (enemy->isBorned)
            enemy->HaveToChange();
        else
            enemy->ChangeState(MoveToTrack);
    }
    void onExit() override { showChange(false); }

private:
    void showChange(bool isShown) const {
        if (const Boss::BossPattern* pattern = self().curBossPattern()) show(pattern->hpChangeSkill, isShown);
    }
};
STATE_BEHAVIOUR(HpChangeNormalEnemy, StateBehaviour)

// ---------------------------------------------------------------- reeling

// Its clips follow one another by the animator's number of the same name.
class BossSpecialState : public BossBehaviour {
public:
    int num = 0;  // the next one's; 3: this is the last
    FIELDS(num)

    BossSpecialState() : BossBehaviour(BossSpecialHurt) {}

protected:
    void onFrame() override {
        constexpr int last = 3;
        if (!isClipOver()) return;
        if (num == last)
            enemy->ChangeState(Back);
        else
            enemy->animator->set("BossSpecialHurt", num);
    }
};
STATE_BEHAVIOUR(BossSpecialState, StateBehaviour)

// ---------------------------------------------------------------- moods

// It roars. Its anger goes on after that.
class AngerOmbrekk : public BossBehaviour {
public:
    AngerOmbrekk() : BossBehaviour(Anger) {}

protected:
    void onEnter() override {
        enemy->LookTarget();
        speak(enemy->provokeAC);
    }
    void onFrame() override {
        if (isClipOver()) enemy->HaveToChange();
    }
};
STATE_BEHAVIOUR(AngerOmbrekk, StateBehaviour)

// It slumps, and strikes only at who comes near.
class WeakOmbrekk : public BossBehaviour {
public:
    WeakOmbrekk() : BossBehaviour(Weak) {}

protected:
    void onFrame() override {
        if (self().isWeak)
            enemy->SetAttack();
        else
            enemy->HaveToChange();
    }
};
STATE_BEHAVIOUR(WeakOmbrekk, StateBehaviour)
