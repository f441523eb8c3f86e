/*
 * Plays heroes' skills against enemies placed ahead of them and checks the damage, the states the
 * enemies pass through and what is left when a skill is over. The fights start in use(), which
 * empties the room, builds a new hero and new enemies and calls SetSkill; comes() then steps
 * frames until a condition holds. One comes() goes on from the frame where the last one stopped,
 * so the order of the waits follows the course of the skill. The two last tests look at target
 * choice and skill numbers and wait for no skill to end.
 */
#include "enemies/Enemy.h"
#include "engine/core/Random.h"
#include "HeroStage.h"
#include "pets/PetShield.h"

namespace {

// Two enemies of a room before a hero who uses a skill.
class HeroSkillsTest : public HeroStage {
protected:
    HeroSkillsTest() { level->isPlayerCome = true; }

    // The ASSERT at the end leaves just this function, so when a skill is refused the test is
    // marked as failed but the caller goes on.
    void use(const char* kind, int skill = 2, const std::vector<float>& places = {2.5f, 4.5f}) {
        // Walks a copy, so the loop stays valid even if a destroyed enemy leaves the level's own
        // list.
        for (auto& enemy : std::vector(level->LevelEnemys))
            if (enemy) enemy->object().destroy();
        hero->object().destroy();
        frames(1);
        Template(fmt::format("Heroes/{}0", kind)).createAt(vec3(0));
        // The creation replaces Player::Instance, and the member has to follow, or the helpers
        // would go on with the destroyed hero.
        hero = Player::Instance;
        statesUntil("Move");
        hero->roleStageI = 3;
        for (float z : places) {
            Ref<Enemy> enemy = Template("Prefab/Enemies/EnemyMelee").createAt({0, 0, z})->get<Enemy>();
            EnemyClass entry;
            entry.isUseLevel = true;
            entry.enemyLevel = 1;
            enemy->SpawnInit(entry);
            // Set after SpawnInit, so that these numbers stand whatever level 1 gives. With HP
            // equal to curHp, loss() begins at 0; a million outlasts any skill here and still lets
            // a float tell steps of 0.0625 apart.
            enemy->HP = enemy->curHp = 1e6f;
            enemy->attackCD = 1e6f;
        }
        EXPECT_TRUE(comes([&] {
            return std::ranges::all_of(level->LevelEnemys, [](auto& enemy) { return enemy->isOnTrack; });
        }));
        // Waiting for the enemies may have moved or turned him. From 0, looking to +z, the places
        // are his distances to the enemies.
        hero->object().setPosition(vec3(0));
        hero->ChangeRotation(true);
        hero->isInvincible = true;
        hero->wuDiTime = 100;
        frames(2);
        ASSERT_TRUE(hero->SetSkill(skill));
    }
    // Whether it happens before the skill has long been over.
    bool comes(const std::function<bool()>& test) {
        // Asks before it steps: a condition that holds already costs no frame, and after 300
        // frames the last answer counts. A state that came and went before the call is missed.
        for (int i = 0; i < 300 && !test(); ++i)
            frames(1);
        return test();
    }
    bool anyIn(EnemyStateType state) const {
        return std::ranges::any_of(level->LevelEnemys,
                                   [&](auto& enemy) { return enemy && enemy->curStateType == state; });
    }
    // Unlike anyIn() this takes no empty entries, so it needs a list of living enemies.
    float loss() const {
        float sum = 0;
        for (auto& enemy : level->LevelEnemys)
            sum += enemy->HP - enemy->curHp;
        return sum;
    }
};

}  // namespace

TEST_F(HeroSkillsTest, StrikeAllWhoStandAhead) {
    for (const char* kind : {"Keldran", "Morwick", "Felqua", "AnYingFelqua", "GoldKeldran"})
        for (int skill : {0, 1, 2}) {
            use(kind, skill, {1.2f, 2.4f});
            // SetSkill has taken him out of Move at once, so reaching Move again means that the
            // skill is over.
            EXPECT_TRUE(comes([&] { return hero->stateType == PlayerStateType::Move; }));
            for (auto& enemy : level->LevelEnemys)
                EXPECT_LT(enemy->curHp, enemy->HP) << kind << ", skill " << skill;
        }
}

TEST_F(HeroSkillsTest, EachHeroHasAThirdOneOfHisOwn) {
    using enum EnemyStateType;
    auto isFree = [&] { return hero->stateType == PlayerStateType::Move; };
    auto noneHeld = [&] {
        return !anyIn(Controlled) && !anyIn(Adsorption) && !anyIn(Holdout) && !anyIn(Follow);
    };

    use("Keldran");
    EXPECT_TRUE(comes([&] { return bool(hero->catchEnemy); }));
    // Kept apart for the checks after the skill, when hero->catchEnemy need not name him any
    // longer.
    Ref<Enemy> caught = hero->catchEnemy;
    EXPECT_TRUE(comes([&] { return anyIn(Controlled); }));
    EXPECT_TRUE(comes(isFree));
    EXPECT_TRUE(comes(noneHeld));
    EXPECT_GT(loss(), 0);
    EXPECT_TRUE(comes([&] { return caught->curStateType == WakeUp; }));
    EXPECT_GT(caught->object().position().z, 2);  // he flew on when the skill was over

    use("Morwick");
    EXPECT_TRUE(comes([&] { return anyIn(Adsorption); }));
    // Everybody has to come between 1.2 and 3.2. The second enemy starts at 4.5, so he must be
    // drawn in by at least 1.3.
    EXPECT_TRUE(comes([&] {
        return std::ranges::all_of(level->LevelEnemys, [](auto& enemy) {
            return std::abs(enemy->object().position().z - 2.2f) < 1;
        });
    }));
    EXPECT_TRUE(comes(noneHeld));

    use("Felqua");
    EXPECT_TRUE(comes([&] { return hero->curKickNum == hero->minKickNum; }));
    EXPECT_TRUE(comes([&] { return hero->stateType == PlayerStateType::BackFly; }));
    EXPECT_TRUE(comes(isFree));
    for (auto& enemy : level->LevelEnemys)
        EXPECT_FALSE(enemy->isKickTarget);

    use("AnYingFelqua");
    EXPECT_TRUE(comes([&] { return anyIn(Follow); }));
    EXPECT_TRUE(comes([&] { return isFree() && noneHeld(); }));

    use("GoldKeldran");
    // With 1 hit point left any healing shows. The first wait takes the shield and the first gain,
    // the second one a further gain.
    hero->curHp = 1;
    EXPECT_TRUE(comes([&] { return bool(hero->petShield) && hero->curHp > 1; }));
    float after = hero->curHp;
    EXPECT_TRUE(comes([&] { return hero->curHp > after; }));
}

TEST_F(HeroSkillsTest, ThePetThatJoinsInTakesNothingFromTheThirdOne) {
    Template("Managers/PlayerManager").create();
    for (const char* kind : {"Keldran", "Morwick", "Felqua", "AnYingFelqua", "GoldKeldran"}) {
        float alone = 0;
        // The round with -1 has no pet and must come first, as it measures what the others are
        // compared with. Without the cast to int, -1 would be compared as a huge unsigned number
        // and the loop would not run at all.
        for (int pet = -1; pet < int(data->_savePets.size()); ++pet) {
            data->curPetI = pet;
            if (pet >= 0) data->_savePets[size_t(pet)].isHave = true;
            // The same seed, no critical hits and a fixed 3.4 seconds make the rounds comparable;
            // waiting for the end of the skill could give them different lengths.
            Random::seed(1);
            use(kind);
            hero->CritRate = 0;
            hero->curHp = 1;
            seconds(3.4f);
            if (pet < 0) alone = loss();
            // A tenth of tolerance. In the round without a pet, loss() is compared with 0.9 of
            // itself, which still demands that there was some damage.
            EXPECT_GT(loss(), alone * 0.9f) << kind << " with pet " << pet;
            if (PetType(pet) != PetType::Grovath) continue;
            EXPECT_GT(loss(), alone) << kind << ": the big form strikes, too";
            EXPECT_TRUE(hero->petShield && hero->curHp > 1) << kind;
        }
    }
}

TEST_F(HeroSkillsTest, AKickTargetThatIsGoneHidesNobody) {
    use("Felqua");
    EXPECT_TRUE(comes([&] { return hero->stateType == PlayerStateType::SpecialSkill; }));
    EXPECT_TRUE(comes([&] { return !hero->bodyObjs[0]->active(); }));
    // Takes the target away while her body is hidden; the skill must still find its way back to
    // Move and show her again.
    for (auto& enemy : std::vector(level->LevelEnemys))
        enemy->object().destroy();
    EXPECT_TRUE(comes([&] { return hero->stateType == PlayerStateType::Move; }));
    EXPECT_TRUE(hero->bodyObjs[0]->active());
}

TEST_F(HeroSkillsTest, KicksReachWhoIsAboveHerFloor) {
    constexpr float high = 6;
    use("Felqua", 0, {3});
    Ref<Enemy> enemy = level->LevelEnemys.at(0);
    // The block is 3 thick around y 4.5, so its top is at 6, where she stands. It reaches from z
    // -5 to 5, which leaves z 8 without a raised floor.
    floor({20, 3, 10}, {0, high - 1.5f, 0});
    hero->object().setPosition({0, high, 0});
    struct Case {
        const char* where;
        vec3 place;
        bool isReached;
    };
    // Height alone does not decide: in the last case the enemy is at y 7, above her, but has no
    // raised floor beneath him. The third case also needs the target found in the second to be
    // given up.
    for (const Case& c : {Case{"beside her", {0, high, 3}, true}, Case{"in the air", {0, high + 4, 3}, true},
                          Case{"beneath her floor", {0, 0, 3}, false}, Case{"in a shaft", {0, 0, 8}, false},
                          Case{"above a shaft", {0, high + 1, 8}, false}}) {
        enemy->object().setPosition(c.place);
        hero->GetLeastHpEnemy();
        EXPECT_EQ(hero->kickTarget == enemy, c.isReached) << c.where;
    }
}

// By these numbers the tables tell how strong a skill is.
TEST_F(HeroSkillsTest, EachSkillHasItsOwnNumber) {
    // The count runs on from hero to hero, three kinds of things in step: the enum, this list of
    // names and the order of slots, with the finisher after the slots. A hero put in between
    // shifts the numbers of those after him.
    int number = int(SkillType::KeldranSkill0);
    for (const char* kind : {"Keldran", "Morwick", "Felqua", "AnYingFelqua", "GoldKeldran"}) {
        Template(fmt::format("Heroes/{}0", kind)).createAt(vec3(0));
        for (CommonSkill& slot : Player::Instance->skills)
            EXPECT_EQ(int(slot.MidSkill->skillTypeId), number++) << kind;
        EXPECT_EQ(int(Player::Instance->KOSkills[0].normalSkill->skillTypeId), number++) << kind;
    }
    // Pets have a row of their own, and no finisher is counted in it.
    number = int(SkillType::BrukkaSkill0);
    for (const char* kind : {"Brukka", "Grovath", "Kestrune", "Tormak", "Tessivar", "Drellmar", "Embrix",
                             "Thalwen", "Murnok", "Solvyr"})
        for (CommonSkill& slot : Template(fmt::format("Pets/{}", kind)).create<TeamRole>()->skills)
            EXPECT_EQ(int(slot.MidSkill->skillTypeId), number++) << kind;
}
