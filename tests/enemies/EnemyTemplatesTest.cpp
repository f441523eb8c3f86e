/*
 * Lets the enemies of the content act on their own against a hero who stays put. One test steps
 * through 60 seconds and relates the moment of each new hit to the start of the attack; the other
 * waits until a certain special holds the hero. Both read the outcome from lists that the hero
 * keeps.
 */
#include "../enemy_states/EnemyStateFixture.h"

// The enemies of the game's content against a hero who only stands there.
class EnemyTemplates : public EnemyStateFixture, public testing::WithParamInterface<const char*> {};

TEST_P(EnemyTemplates, StrikeAHeroWhoCanSeeItComing) {
    Ref<Enemy> enemy = Template(GetParam()).createAt({0, 0, 8})->get<Enemy>();
    enemy->SpawnInit({});
    StateType before = StateType::None;
    double begun = 0;  // game time at which it began to attack
    size_t hits = 0;
    // The continue below still runs the loop's last part, so before is the previous frame's state
    // also when nothing has hit.
    for (double end = Time::game() + 60; Time::game() < end; before = enemy->curStateType) {
        Frame::step();
        bool isAttacking =
            enemy->curStateType == StateType::Attack || enemy->curStateType == StateType::Skill;
        if (isAttacking && enemy->curStateType != before) begun = Time::game();
        if (hero->hits.size() == hits) continue;
        hits = hero->hits.size();
        // The time counts from the start of the state, so a shot that lands after the state has
        // ended is measured from there too.
        EXPECT_GT(Time::game() - begun, 0.4);
        EXPECT_GT(hero->hits.back().damage, 0);
    }
    // In 60 seconds this means a hit every 2.4 to 7.5 seconds on average.
    EXPECT_THAT(hits, testing::AllOf(testing::Ge(8u), testing::Le(25u)));
}
INSTANTIATE_TEST_SUITE_P(Content, EnemyTemplates,
                         testing::Values("Prefab/Enemies/EnemyMelee", "Prefab/Enemies/EnemyShooter",
                                         "Prefab/Enemies/EnemyMeleeElite",
                                         "Prefab/Enemies/EnemyShooterElite"));

class EnemyGrabs : public EnemyStateFixture {};

TEST_F(EnemyGrabs, SeizeAHeroWhoStaysInTheirWay) {
    const std::pair<const char*, SpecialType> kinds[] = {{"Stunner", SpecialType::Stun},
                                                         {"HoleMaker", SpecialType::Attract}};
    for (auto [kind, grab] : kinds) {
        Ref<Enemy> enemy = Template(fmt::format("Prefab/Enemies/{}", kind)).createAt({0, 0, 8})->get<Enemy>();
        enemy->SpawnInit({});
        // The init-capture copies grab, as not every compiler can capture a structured binding by
        // reference. Entries of specials may be empty and are skipped.
        auto hasSeized = [&, grab = grab] {
            return std::ranges::any_of(hero->specials,
                                       [&](auto& special) { return special && special->type == grab; });
        };
        for (double end = Time::game() + 40; Time::game() < end && !hasSeized();)
            Frame::step();
        EXPECT_TRUE(hasSeized()) << kind;
        enemy->object().destroy();
    }
}
