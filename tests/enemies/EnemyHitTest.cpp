/*
 * Strikes enemies and bosses with hand-made hits and checks the life they lose, the state they
 * fall into and what the level counts. An effect such as fire takes two parts: the enemy holds its
 * description in BuffEffects, and a hit sets it off by naming the same kind in attackbuff. Some
 * tests look right after the hit, as the loss of life shows at once, while others let frames pass,
 * since death, burning and thawing take time.
 */
#include "../enemy_states/EnemyStateFixture.h"

// What hits do to enemies, and what enemies do then.
class EnemyHits : public EnemyStateFixture {
protected:
    static AttackParam hit(float damage, HurtType hurtType = HurtType::NormalHurt) {
        AttackParam hit;
        hit.damage = damage;
        hit.hurtType = hurtType;
        hit.force = {0, 0, 8};
        return hit;
    }
    static BuffEffect debuff(AttackBuff kind, float seconds) {
        BuffEffect effect;
        effect.attackBuff = kind;
        effect.debuffTm = seconds;
        return effect;
    }
    static AttackParam finisher() {
        AttackParam percent = hit(0);
        // The flag alone makes it hurt, as the damage is 0. In the table below it takes an
        // ordinary enemy from 100 to -100, but an elite only to 70.
        percent.isPercentDamage = true;
        return percent;
    }
};

TEST_F(EnemyHits, EveryKindOfEnemyTakesThemItsOwnWay) {
    struct Case {
        const char* what;
        std::function<void(Enemy&)> before;
        AttackParam hit;
        float hpLeft;
        StateType then;
    };
    auto plain = [](Enemy&) {};
    // The inner lambda copies the state, because the parameter is gone as soon as in() returns.
    auto in = [](StateType state) { return [=](Enemy& enemy) { enemy.ChangeState(state); }; };
    // They start with 100 life. The first blow of 30.9 costs 30, so the fraction is dropped. A
    // block that the blow itself sets off still costs the full 30, whereas a blow on one that is
    // already blocking costs nothing. The attacking elite loses life without being thrown out of
    // its attack.
    const Case cases[] = {
        {"a blow", plain, hit(30.9f), 70, StateType::Hurt},
        {"one without a reaction", plain, hit(30, HurtType::None), 70, StateType::Move},
        {"a blocked one", [](Enemy& enemy) { enemy.defenseRate = 2; }, hit(30), 70, StateType::Defense},
        {"nobody blocks a finisher", [](Enemy& enemy) { enemy.defenseRate = 2; }, finisher(), -100,
         StateType::Hurt},
        {"an elite that attacks",
         [](Enemy& enemy) {
             enemy.isElite = true;
             enemy.ChangeState(StateType::Attack);
         },
         hit(30), 70, StateType::Attack},
        {"an elite's share for a finisher", [](Enemy& enemy) { enemy.isElite = true; }, finisher(), 70,
         StateType::Hurt},
        {"while it blocks", in(StateType::Defense), hit(30), 100, StateType::Defense},
        {"in flight to another platform", [](Enemy& enemy) { enemy.isGuiding = true; }, hit(30), 100,
         StateType::Move},
        {"before its entrance is over", [](Enemy& enemy) { enemy.isBorned = false; }, hit(30), 100,
         StateType::Move},
        {"sucked in", [](Enemy& enemy) { enemy.isAdsorptionState = true; }, hit(30), 70, StateType::Move},
        {"held by the hero", in(StateType::Controlled), hit(30), 70, StateType::Hurt},
    };
    for (const Case& c : cases) {
        Ref<NormalEnemy> enemy = walkerAt(3);
        c.before(*enemy);
        enemy->ReceiveAttack(c.hit);
        EXPECT_EQ(enemy->curHp, c.hpLeft) << c.what;
        EXPECT_EQ(enumName(enemy->curStateType), enumName(c.then)) << c.what;
        enemy->object().destroy();
    }
}

TEST_F(EnemyHits, AnotherKindOfAttackerOnlyDrawsItsAttention) {
    Ref<NormalEnemy> enemy = walkerAt(3);
    AttackParam bite = hit(10);
    bite.roleType = RoleBaseType::Pet;
    enemy->ReceiveAttack(bite);
    EXPECT_NE(enemy->curStateType, StateType::Hurt);
    EXPECT_EQ(enemy->curSpeedZ, 0);
    EXPECT_EQ(enemy->target, hero) << "whom a hit doesn't name can't be followed";
    // The first bite stopped it without a flinch; a second one of the same kind gets through.
    enemy->ReceiveAttack(bite);
    EXPECT_EQ(enemy->curStateType, StateType::Hurt);
}

TEST_F(EnemyHits, DeathComesOnceAndIsFinal) {
    Ref<NormalEnemy> enemy = walkerAt(3);
    enemy->deadStayTm = 1;
    enemy->ReceiveAttack(hit(100));
    // The first blow leaves exactly 0, which already counts as the kill. This one takes the life
    // to -50 but must not count again.
    enemy->ReceiveAttack(hit(50));
    EXPECT_EQ(enemy->curHp, -50) << "hits still count before it dies";
    EXPECT_EQ(level->curLevelEnemyKillCnt, 1);
    ASSERT_TRUE(reaches(*enemy, StateType::Dead));
    EXPECT_TRUE(level->LevelEnemys.empty());

    enemy->ReceiveAttack(hit(10));
    // None of its states may replace Dead, or an enemy that has already left the level's list
    // would act again.
    for (StateType state : enemy->allTypes) {
        enemy->ChangeState(state);
        EXPECT_EQ(enemy->curStateType, StateType::Dead) << enumName(state);
    }
    seconds(2);
    EXPECT_FALSE(enemy->object().active());
    EXPECT_EQ(data->GetAchieve(AchievementType::KILL_ENEMY)->CurrentValue, 1);
}

TEST_F(EnemyHits, WhoeverIsLetGoIsFree) {
    struct Case {
        bool isBoss;
        float hp;
        StateType then;
    };
    for (const Case& c : {Case{false, 50, StateType::Hurt}, Case{false, 0, StateType::Dead},
                          Case{true, 50, StateType::Move}, Case{true, 0, StateType::Dead}}) {
        Ref<Enemy> enemy = c.isBoss ? Ref<Enemy>(enemyAt<Boss>(3)) : Ref<Enemy>(enemyAt(3));
        enemy->ChangeState(StateType::Move);
        frames(2);
        enemy->SetAdsorption(true, hero->object());
        ASSERT_EQ(enemy->curStateType, StateType::Adsorption);
        enemy->afterHurtType = RoleBaseType::Pet;  // so that the release makes it no flinch
        // Set directly, so no hit has announced a death: the release itself has to notice that the
        // life is 0.
        enemy->curHp = c.hp;
        enemy->SetAdsorption(false, {});
        EXPECT_EQ(enumName(enemy->curStateType), enumName(c.then)) << (c.isBoss ? "boss " : "enemy ") << c.hp;
        enemy->object().destroy();
    }
}

// The level's rooms count on it.
TEST_F(EnemyHits, WhoDiesInTheHerosHandsFallsWithTheThrow) {
    for (RoleBaseType lastToHurtIt : {RoleBaseType::Player, RoleBaseType::Pet}) {
        Ref<NormalEnemy> enemy = walkerAt(3);
        enemy->deadStayTm = 0.2f;
        enemy->SetAdsorption(true, hero->object(), true);
        enemy->ReceiveAttack(hit(100));
        enemy->SetAdsorption(false, {}, true);
        enemy->ChangeState(StateType::Controlled);
        seconds(0.5f);
        // Its life is 0, yet it stays Controlled instead of Dead until the throw's FlyHurt lets it
        // fall.
        ASSERT_EQ(enemy->curStateType, StateType::Controlled);
        enemy->afterHurtType = lastToHurtIt;
        enemy->ReceiveAttack(hit(50, HurtType::FlyHurt));
        seconds(3);
        EXPECT_FALSE(enemy->object().active());
    }
    // Each of the two was struck again after its life was gone, and still counts once.
    EXPECT_EQ(level->curLevelEnemyKillCnt, 2);
    EXPECT_TRUE(level->LevelEnemys.empty());
}

TEST_F(EnemyHits, FireBurnsUntilItKills) {
    Ref<NormalEnemy> enemy = walkerAt(3);
    enemy->deadStayTm = 0.5f;
    enemy->BuffEffects = {debuff(AttackBuff::AttackFire, 10)};
    // The hit's 10 leave 90. Burns at 0.5 and 1.0 seconds take 30 each, so 30 are left at 1.1
    // seconds, and the third burn brings exactly 0.
    enemy->BuffEffects[0].intervalTm = 0.5f;
    enemy->BuffEffects[0].numBase = 30;
    AttackParam burning = hit(10, HurtType::None);
    burning.attackbuff = AttackBuff::AttackFire;
    enemy->ReceiveAttack(burning);
    seconds(1.1f);
    EXPECT_EQ(enemy->curHp, 30);
    EXPECT_EQ(level->curPlayerMaxComboNum, 0);
    EXPECT_TRUE(reaches(*enemy, StateType::Dead)) << "also with exactly nothing left";
    EXPECT_EQ(level->curLevelEnemyKillCnt, 1);
    EXPECT_EQ(level->curPlayerMaxComboNum, 1) << "it flinches once, not in every frame";
}

TEST_F(EnemyHits, IceHoldsThemUntilItMelts) {
    Ref<NormalEnemy> enemy = walkerAt(6);
    enemy->BuffEffects = {debuff(AttackBuff::AttackIce, 1)};
    AttackParam freezing = hit(10);
    freezing.attackbuff = AttackBuff::AttackIce;
    // Without force the hit doesn't push it, so a change of place could only come from moving
    // while frozen.
    freezing.force = vec3(0);
    enemy->ReceiveAttack(freezing);
    frames(2);
    float frozenAt = enemy->object().position().z;
    EXPECT_EQ(enemy->curStateType, StateType::Idle);
    seconds(0.8f);
    EXPECT_EQ(enemy->object().position().z, frozenAt);
    EXPECT_EQ(enemy->animator->speed(), 0);
    EXPECT_TRUE(reaches(*enemy, StateType::Move, 1));
    EXPECT_EQ(enemy->animator->speed(), 1);
    EXPECT_EQ(enemy->drag, enemy->oriDrag);
}

TEST_F(EnemyHits, ABossChangesItsPatternWhenItHasFinishedItsAttackOrSkill) {
    for (StateType blow : {StateType::Attack, StateType::Skill}) {
        SCOPED_TRACE(enumName(blow));
        Ref<Boss> boss = enemyAt<Boss>(3);
        boss->listBossPattern.resize(3);
        // Each pattern gets the boss's own attacks and skills, so that it still has moves to play
        // after a change.
        for (auto& pattern : boss->listBossPattern) {
            pattern.attacks = boss->attacks;
            pattern.skills = boss->skills;
        }
        boss->partternCount = 2;
        boss->hpPercents = {0.8f};
        boss->ChangePattern(0, false);
        boss->isBorned = true;
        boss->CurSkill = 1;
        boss->ChangeState(blow);
        // The blow takes its life below the 0.8 share, but the pattern holds while the clip runs:
        // half a clip later the index is still 0, and only with HpChange does it become 1.
        boss->ReceiveAttack(hit(50));
        seconds(clipLength / 2);
        EXPECT_EQ(boss->index, 0);
        EXPECT_TRUE(reaches(*boss, StateType::HpChange, clipLength));
        EXPECT_EQ(boss->index, 1);
        boss->ReceiveAttack(hit(10));
        EXPECT_EQ(boss->index, 1) << "each share of its life counts once";
    }
}

TEST_F(EnemyHits, ABossGetsAngryAndOffersItsEndAtSharesOfItsLife) {
    Ref<Boss> boss = enemyAt<Boss>(3);
    boss->angerHpLevels = {0.5f};
    boss->angerTm = 1;
    boss->qteHpLevels = {0.7f, 0.3f};
    boss->qteCd = 1;
    // 60 lies under the 0.7 share and above the 0.5 one, which means an offer but no anger. The 20
    // set further down lies under both 0.5 and 0.3.
    boss->curHp = 60;
    frames(2);
    EXPECT_TRUE(boss->isCanSetQte);
    EXPECT_FALSE(boss->isAnger);

    boss->isCanSetQte = false;  // the hero took the offer
    boss->SetQteOver();
    boss->curHp = 20;
    // Both angerTm and qteCd are 1 second, so the looks at 0.9 and 1.2 seconds fall on either side
    // of them: first angry and without an offer, then weak and with one.
    seconds(0.9f);
    EXPECT_TRUE(boss->isAnger);
    EXPECT_FALSE(boss->isCanSetQte) << "the next offer has to wait";
    seconds(0.3f);
    EXPECT_TRUE(boss->isCanSetQte);
    EXPECT_TRUE(boss->isWeak && !boss->isAnger);
}
