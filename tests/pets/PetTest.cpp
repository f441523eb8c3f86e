/*
 * Tests one pet beside a hero, without playing a real level: its strength, how it takes hits and
 * dies, its ways back to the hero, its aim and its part in the end of a boss. The fixture makes
 * the pet from its template, enters it by hand in the scene's list and lets a second pass, so that
 * the tests find it past its entrance. They change the shared data, the level or the hero, and
 * then look at how the pet follows.
 */
#include "../combat/HeroFixture.h"
#include "engine/content/Template.h"
#include "pets/Pet.h"
#include "pets/PetRow.h"

// Brukka beside a hero.
class PetTest : public HeroFixture {
protected:
    PetTest() {
        auto& scene = World::create("scene").add<GameSceneManager>();
        data->curPetArray = {0, -1, -1};
        pet = Template("Pets/Brukka").create<Pet>();
        pet->curArrayIndex = 0;
        scene.listGamePet.push_back(pet);
        seconds(1);
    }
    void hit(float damage) const {
        AttackParam hit;
        hit.damage = damage;
        hit.hurtType = HurtType::FlyHurt;
        hit.force = {0, 0, 12};
        pet->ReceiveAttack(hit);
    }

    Ref<Pet> pet;
};

TEST_F(PetTest, IsAsStrongAsItsRowAndItsStars) {
    struct Case {
        int level, stars;
        bool isTrial;  // of another hero, at level 7
        int row;
        float factor;
    };
    // Level 20 with three stars gives the attack of row 20 times 1.2. The trial takes row 7,
    // whatever the pet's own level of 20 says. Level 99 stops at row 60, and 99 stars stop at
    // twice the row's attack.
    for (const Case& one : {Case{1, 1, false, 1, 1}, Case{20, 3, false, 20, 1.2f}, Case{20, 1, true, 7, 1},
                            Case{99, 1, false, 60, 1}, Case{5, 99, false, 5, 2}}) {
        data->_savePets[0].petLevel = one.level;
        data->_savePets[0].petStageI = one.stars;
        level->isUseAppointRole = one.isTrial;
        level->AppointRolePropertys = {.RoleID = 3, .level = 7};
        // The strength is worked out here, so this has to follow the changes to the data above.
        pet->SetInit(false);
        EXPECT_EQ(pet->RoleID, 0);
        EXPECT_FLOAT_EQ(pet->AttackBase, one.factor * float(petRow(0, one.row).atk)) << one.level;
    }
}

TEST_F(PetTest, IsPushedByHitsAndGoesOn) {
    ASSERT_EQ(pet->stateType, PlayerStateType::Move);
    float z = pet->object().position().z;
    hit(100);
    EXPECT_EQ(pet->curHp, pet->HP - 100);
    // Even a hit of the kind FlyHurt doesn't take it out of Move; it is only pushed along.
    EXPECT_EQ(pet->stateType, PlayerStateType::Move);
    seconds(0.5f);
    EXPECT_GT(pet->object().position().z, z + 0.5f);

    hit(pet->curHp);  // exactly nothing is left
    EXPECT_EQ(pet->stateType, PlayerStateType::Dead);
    seconds(1.5f);
    EXPECT_FALSE(pet->object().active());
    // Being switched on again doesn't revive it: it goes to WillDead, not back to Move.
    pet->object().setActive(true);
    seconds(0.5f);
    EXPECT_EQ(pet->stateType, PlayerStateType::WillDead);
}

TEST_F(PetTest, ComesBackToTheHero) {
    // Called again while it shrinks
    pet->SetAnimation(PlayerStateType::ComeBack);
    // Long enough for it to have begun to shrink, so the full size expected below shows that the
    // call restores it.
    seconds(0.7f);
    GameSceneManager::Instance->InstatiatePet(0);
    seconds(1.5f);
    EXPECT_EQ(pet->stateType, PlayerStateType::Move);
    EXPECT_EQ(pet->object().localScale(), vec3(1));

    // It fell into a pit before the doors closed
    level->isInAttackRoom = true;
    pet->object().setPosition({0, -3, 0});
    seconds(2);
    EXPECT_NEAR(pet->object().position().y, height(), 0.1f);

    // Into one whose bottom is near, and the hero with it
    constexpr float above = 10;
    Template("Level/Gaps/Pit").createAt({0, above, 0});
    // A braced list needs one type, so both are turned into pointers to their common base.
    for (TeamRole* fallen : {static_cast<TeamRole*>(&*hero), static_cast<TeamRole*>(&*pet)})
        fallen->object().setPosition({0, above - 2, 1.5f});
    seconds(3);
    EXPECT_NEAR(pet->object().position().y, height(), 0.1f);
}

TEST_F(PetTest, StrikesAnEnemyAtItsVeryPlace) {
    // Inactive until its layer and its component are set, so that it never runs half made.
    Object& object = World::createInactive("enemy");
    object.setLayer(ConstData::EnemyLayer);
    auto& enemy = object.add<Dummy<Enemy>>();
    object.setActive(true);
    level->AddEnemyInList(enemy);
    level->isInAttackRoom = true;
    constexpr float behindLane = -0.8f;
    for (int i = 0; i < 120; ++i) {
        // Moved along in each frame, so that it stays level with the pet on z, neither ahead nor
        // behind, and only 0.8 to the side.
        object.setPosition(pet->object().position() + vec3(behindLane, 0, 0));
        frames(1);
    }
    EXPECT_FALSE(enemy.hits.empty());
}

TEST_F(PetTest, JoinsTheHeroAtTheEndOfABoss) {
    Template("Managers/SoundManager").create();
    float ground = pet->object().position().y;
    // Only the hero is told, here and below; the pet has to take over each of his states.
    hero->SetQTEStart(true);
    EXPECT_EQ(pet->stateType, PlayerStateType::QTE);
    hero->SetQteMove(true);
    frames(2);
    // The scene of the finish lies high above the level, and the pet is carried there with him.
    EXPECT_GT(pet->object().position().y, ground + 500);
    EXPECT_TRUE(pet->animator->state().is("QTERun0"));
    hero->SetAnimation(PlayerStateType::Move);
    EXPECT_EQ(pet->stateType, PlayerStateType::Move);
    seconds(1);
    EXPECT_NEAR(pet->object().position().y, ground, 0.1f);
}
