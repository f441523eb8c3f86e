/*
 * Small spawners written as XML are launched by an enemy against the hero, and after some steps
 * the tests count whom they hit or what they left in the world. The strikes they send out are
 * objects named "bang", which stay among the world's roots and can be counted there. Each launch
 * goes through the same set-up, so a test differs only in its XML, in the steps it lets pass and
 * in what it changes between them.
 */
#include "../combat/CombatFixture.h"
#include "engine/content/Template.h"

// What attacks send out to strike later, or again and again.
class AttackSpawnersTest : public CombatFixture {
protected:
    AttackSpawnersTest() {
        Template::define("Mark", "<object/>");
        Template::define("Bang", R"(<object name="bang"/>)");
    }
    // With a grab that comes by chance never.
    Ref<Object> launch(const char* xml) {
        // The name "Sent" is defined anew by each launch, so the object has to be created from it
        // at once.
        Ref<Object> sent = Template::define("Sent", xml).createAt(vec3(0));
        // No step passes between creation and SetInit, so the spawner knows its enemy, its aim and
        // its attack before time runs.
        sent->get<RoleSpawn>()->SetInit(enemyAt(3), hero, std::make_shared<AnimaPoint>(),
                                        std::make_shared<SpecialAttack>());
        return sent;
    }
    static size_t bangs() {
        // Bangs of earlier bursts are counted too, so the expected numbers are running totals.
        return size_t(
            std::ranges::count_if(World::roots(), [](auto* root) { return root->name() == "bang"; }));
    }
};

TEST_F(AttackSpawnersTest, AMarkedStrikeMissesWhoIsInTheAir) {
    // The hero is put on the ground or in the air only after the mark has been out for six steps.
    // What counts is therefore where he is when the strike falls, not when it was marked. The
    // spawner switches itself off either way.
    for (bool isGround : {true, false}) {
        hero->hits.clear();
        Ref<Object> sent =
            launch(R"(<object><TrackPlayer effectPrefab="Mark" attackPrefab="Bang" delay="0.2"/></object>)");
        step(6);
        EXPECT_TRUE(hero->hits.empty());
        hero->isGround = isGround;
        step(12);
        EXPECT_EQ(hero->hits.size(), isGround ? 1u : 0u);
        EXPECT_FALSE(sent->active());
    }
}

// The one whom it was meant for has left the field meanwhile.
TEST_F(AttackSpawnersTest, WhoStandsThereIsHit) {
    // The mark and the three volumes are all launched at the hero, who is switched off before the
    // first step. The partner on the same spot takes his place, and four hits mean that each of
    // the four found him.
    Ref<Object> marked =
        launch(R"(<object><TrackPlayer effectPrefab="Mark" attackPrefab="Bang" delay="0.2"/></object>)");
    const char* flying[] = {
        R"(<object layer="Triggle"><BoxCollider isTrigger="true"/><Stone/></object>)",
        R"(<object layer="Triggle"><BoxCollider isTrigger="true"/><ChongFeng/></object>)",
        R"(<object layer="Triggle"><BoxCollider isTrigger="true"/><ParabolaBullet isTrack="true"/></object>)"};
    for (const char* volume : flying)
        launch(volume);
    auto partner = stand<Player>("partner", "player", vec3(0));
    partner->object().setTag("Player");
    partner->isGround = true;
    hero->object().setActive(false);
    Player::Instance = partner;
    step(14);
    EXPECT_EQ(partner->hits.size(), 4u);
    // All four were launched with a special attack, yet two of the hits have to arrive without
    // one.
    EXPECT_EQ(std::ranges::count(partner->specials, nullptr), 2) << "rocks and blades always grab";
    // He steps five units away from where the bullet starts, so a fifth hit means that it flew to
    // him. At speed 20 that takes about a quarter of a second.
    partner->object().setPosition({0, 0, -5});
    launch(R"(<object layer="Triggle"><BoxCollider isTrigger="true"/><EnemyBullet speed="20"/></object>)");
    step(20);
    EXPECT_EQ(partner->hits.size(), 5u);
    EXPECT_TRUE(hero->hits.empty());
}

TEST_F(AttackSpawnersTest, StrikesLandOnDifferentPlaces) {
    // The name and place patterns make three children: p0 at z 1, p1 at z 2 and p2 at z 3.
    launch(
        R"(<object><SpawnRandom effectPrefab="Mark" attackPrefab="Bang" spawnPoints="p0, p1, p2" length="5"/>
        <object name="p{0..2}" at="0 0 {1..3}"/></object>)");
    step(3);
    // A set drops repeats, so two strikes on one point would leave a place missing. The marks
    // aren't looked at, only what strikes.
    std::set<float> places;
    for (auto* root : World::roots())
        if (root->name() == "bang") places.insert(root->position().z);
    EXPECT_EQ(places, (std::set<float>{1, 2, 3}));
}

TEST_F(AttackSpawnersTest, APatternComesInBursts) {
    // The first entry gives two waves of three, the second a single one: 3 after the first wave, 3
    // + 3 + 1 = 7 when all is out.
    Ref<Object> sent = launch(R"(<object><SpawnBullet SpawnObjs="Bang" IntervalTm="0.6">
        <_Spawns WaveNum="2" WaveInterval="0.1" SpawnNum="3"/><_Spawns SpawnNum="1"/></SpawnBullet></object>)");
    step(2);
    EXPECT_EQ(bangs(), 3u);
    step(20);
    EXPECT_EQ(bangs(), 7u);
    EXPECT_TRUE(sent->active());
    step(20);
    EXPECT_FALSE(sent->active());

    // Switched off before its time is over, it begins anew when it is used again.
    for (size_t total : {10u, 13u}) {
        // Each round sees only the first wave before it is cut off: 7 + 3 = 10, then 10 + 3 = 13.
        // Had it gone on where it stopped, the second round would bring another number.
        sent->setActive(true);
        sent->get<RoleSpawn>()->SetInit(enemyAt(3), hero, std::make_shared<AnimaPoint>(), nullptr);
        step(2);
        EXPECT_EQ(bangs(), total);
        sent->setActive(false);
    }
}
