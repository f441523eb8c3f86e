/*
 * Plays through rooms of enemies and through staged fights with a single kind, and checks both
 * what the enemies do and what they leave behind when they are stopped midway. The fixture loads
 * the practice level. Its clearRoom() waits for a fight, then lets look() note the state of each
 * enemy on every pass, and the hero rests or fights by what has been noted so far. The other tests
 * place their enemies by hand, wait for a state with playUntil(), strike at a chosen moment and
 * read the outcome, so each step there builds on the one before.
 */
#include "../level/LevelRun.h"
#include "enemies/HurtEffectCount.h"
#include "enemies/troops/DefenseEnemy.h"
#include "enemies/troops/Dog.h"
#include "enemies/troops/FlyEnemy.h"
#include "enemies/troops/RemoteEnemy.h"
#include "engine/core/Random.h"
#include "level/camera/CameraManager.h"
#include "level/drops/Drop.h"
#include "level/GameSceneManager.h"
#include "pets/Pet.h"

// The road of troops: the hero fights in each room until its family has shown what only it can do.
class TroopRun : public RoadRun {
protected:
    // Seeded before the level is loaded, so the draws made while loading and playing start from
    // the same point in each test.
    TroopRun() {
        Random::seed(5);
        practise("PracticeTroops");
    }

    // What each kind did until now, as "Holvaren Call", and what the hero went through.
    std::set<std::string> shown;

    // Entries are added and never removed, so what was seen in one room still counts in the next.
    // A state that comes and goes between two calls is missed, which is why clearRoom() calls this
    // on each pass of its fight.
    void look() {
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            shown.insert(fmt::format("{} {}", enumName(enemy->enemyType), enumName(enemy->curStateType)));
        // The shield counts as struck once its life is below shieldValue. A bearer without
        // defenseObj has no shield up and is passed over.
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (Ref<DefenseEnemy> bearer = enemy->object().get<DefenseEnemy>(); bearer && bearer->defenseObj)
                if (bearer->curDefenseLife < float(bearer->shieldValue))
                    shown.insert("Olverast's shield struck");
        // This comes on top of the plain entry: an eye in formation that is in Skill gives both
        // "FlyEnemy Skill" and "ring Skill", so a ring can be asked for apart from a lone eye.
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (Ref<FlyEnemy> eye = enemy->object().get<FlyEnemy>(); eye && eye->isFormation)
                shown.insert(fmt::format("ring {}", enumName(eye->curStateType)));
        // riders() leaves out the carrier, hence the 1: two riders give "column of 3". The riders
        // themselves are noted by the first loop.
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (Ref<RemoteEnemy> cannon = enemy->object().get<RemoteEnemy>(); cannon && cannon->riders() > 0)
                shown.insert(
                    fmt::format("column of {} {}", 1 + cannon->riders(), enumName(cannon->curStateType)));
        float hero = Player::Instance->object().position().z;
        int before = 0, behind = 0;
        // Both sides are counted in the same call, as two before him and two behind him at
        // different times would not be an attack from both sides. An equal z counts as behind.
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (enemy->enemyType == EnemyType::Vintrel && enemy->curStateType == EnemyStateType::Skill)
                ++(enemy->object().position().z > hero ? before : behind);
        if (before == 2 && behind == 2) shown.insert("Vintrel on both sides");
        shown.insert(fmt::format("hero {}", enumName(Player::Instance->stateType)));
    }

    using Acts = std::vector<std::string>;

    // Until the room is open again. He only looks on until they have shown the first, and spares the leaders
    // until they have shown the others, too.
    void clearRoom(const std::string& name, const Acts& unprovoked, const Acts& provoked = {}) {
        // The first wait brings him into the fight, the second lasts until the room is open again.
        LevelManger& level = *LevelManger::Instance;
        playUntil(name, 30, [&] {
            fighter.play();
            return level.isInAttackRoom && !level.LevelEnemys.empty();
        });
        // A fatal failure inside playUntil() returns from that function alone, so it has to be
        // asked for here before going on to the fight.
        if (HasFatalFailure()) return;
        playUntil(name + "'s end", 240, [&] {
            // He may stand idle for minutes while they show their acts, so his life is refilled on
            // each pass.
            Player::Instance->curHp = Player::Instance->HP;
            look();
            // While the first list is incomplete the second isn't even asked, so no picture of a
            // provoked act is taken yet. With an empty second list, patience ends together with
            // quiet.
            bool isQuiet = !areShown(unprovoked), isPatient = isQuiet || !areShown(provoked);
            for (auto& enemy : level.LevelEnemys)
                if (isPatient && enemy->HP > 400)
                    enemy->curHp = std::max(enemy->curHp, 0.1f * enemy->HP + 340);
            // Pressed against a wall they would never take their places again.
            constexpr int round = 1800, breath = 600;  // frames
            const bool isBreathing = isPatient && Time::frame() % round < breath;
            // A patient hero also holds back while isAboutToAct() is true, as his blows could
            // break off the very act that is waited for.
            if (isQuiet || isBreathing || (isPatient && isAboutToAct()))
                fighter.rest();
            else
                fighter.play();
            return !level.isInAttackRoom;
        });
        // The message lists all that was noted since the start of the test, earlier rooms
        // included.
        EXPECT_TRUE(areShown(unprovoked) && areShown(provoked))
            << name << " showed only " << fmt::format("{}", fmt::join(shown, ", "));
    }

    // Goes through the whole list without an early return, so an act that has been shown gets its
    // one picture even if another is still missing. Taking it runs the game on by 0.35 seconds, in
    // which enemies may come or go: don't call this from a loop over LevelEnemys.
    bool areShown(const Acts& acts) {
        bool areAll = true;
        for (const std::string& act : acts) {
            if (!shown.contains(act))
                areAll = false;
            else if (Pictures::wanted() && taken.insert(act).second)
                run(0.35f), picture(act);
        }
        return areAll;
    }

    // One enemy in such a state is enough to hold the hero back from all of them.
    static bool isAboutToAct() {
        return std::ranges::any_of(LevelManger::Instance->LevelEnemys, [](auto& enemy) {
            using enum EnemyStateType;
            return enemy->curStateType == Call || enemy->curStateType == MoveToPlayer ||
                   enemy->curStateType == Explosion;
        });
    }

    Fighter fighter;
    std::set<std::string> taken;  // pictures
};

// The names are labels for messages and pictures and don't choose a room, so these calls must
// stand in the order in which the rooms come on the road.
TEST_F(TroopRun, all_troops) {
    clearRoom("bomber",
              {"Holvaren Call", "Holvaren Attack", "EnemyNew_01 Come", "EnemyNew_01 Attack", "hero Hurt"},
              {"Holvaren MoveToPlayer", "Holvaren Explosion"});
    clearRoom("guard", {"EnemyNew_02 Attack", "EnemyNew_02 Skill"});
    // This stays set for the rooms of the dogs too, until the shield bearer's room changes it.
    fighter.prey = EnemyType::Spider;
    clearRoom("spiders",
              {"Spider FindTarget", "Spider Spawn", "Spider Call", "SmallSpider Come",
               "SmallSpider Explosion", "EnemyNew_02 Patrol"},
              {"EnemyNew_02 MoveToAttack", "Spider Attack", "Spider Skill"});
    clearRoom("dogs",
              {"Tyrvane Attack", "Tyrvane Skill", "Tyrvane FindTarget", "Tyrvane Bite", "hero BeBitten"});
    clearRoom("hidden dog",
              {"Sablethorn SneakWalk", "Sablethorn Attack", "hero Adsorption", "Sablethorn Bite"});
    fighter.prey = EnemyType::Olverast;
    clearRoom("shield bearer",
              {"Olverast FindTarget", "Olverast DefenseState", "Olverast Attack", "Tamberic Attack"},
              {"Olverast's shield struck", "Olverast Hurt"});
    clearRoom("burrowers", {"Vintrel DownWalk", "Vintrel on both sides", "Vintrel Attack"});
    clearRoom("winged eye", {"FlyEnemy Fly", "FlyEnemy Attack", "FlyEnemy Skill"});
    clearRoom("ring", {"ring Formation", "ring Skill"});
    // Each entry needs two riders at the same moment: a column of two is noted as "column of 2"
    // and doesn't count here.
    clearRoom("column", {"column of 3 MoveBottom", "column of 3 Attack", "column of 3 Skill"});
}

// The cannon starts 5 ahead of the hero. Its life is set after SpawnInit(), so the given value
// stands whatever was set there. The tests give different values to decide who carries whom.
static Ref<RemoteEnemy> place(bool isStartTeam, float hp) {
    vec3 beside = Player::Instance->object().position() + vec3(0, 0, 5);
    auto cannon = Template("Prefab/Enemies/RemoteEnemy").createAt(beside)->get<RemoteEnemy>();
    EnemyClass entry;
    entry.isStartTeam = isStartTeam;
    cannon->SpawnInit(entry);
    cannon->curHp = hp;
    return cannon;
}

// Cannons on one another: the strongest carries the others. Whoever falls, the rest go on, and gather again.
TEST_F(TroopRun, column_of_cannons) {
    using enum EnemyStateType;
    Player& hero = *Player::Instance;
    hero.object().setPosition(hero.object().position() + vec3(0, 0, 9));  // before the first room
    // Refills the hero's life on each pass, so that his death doesn't spoil a long wait.
    auto until = [&](const char* what, float seconds, auto isSo) {
        playUntil(what, seconds, [&] {
            hero.curHp = hero.HP;
            return isSo();
        });
    };
    // The damage is far above the highest life given here, 1000, so one blow that counts is
    // enough.
    auto kill = [](RemoteEnemy& cannon) { cannon.ReceiveAttack(Strike::plain(1e7, HurtType::RotHurt)); };
    auto height = [](RemoteEnemy& upper, RemoteEnemy& lower) {
        return upper.object().position().y - lower.object().position().y;
    };

    // They are made in the order 100, 300, 200, so the one at the bottom is neither the first nor
    // the last made: their life has to decide, not their age.
    Ref<RemoteEnemy> top = place(true, 100), bottom = place(true, 300), middle = place(true, 200);
    LevelManger::Instance->SetEnemysVisible(true);  // the end of a blackout
    // Making all enemies visible must not uncover a body that is still hidden before its landing.
    EXPECT_FALSE(top->bodyObjs.at(0)->active());
    until("the landing", 3, [&] { return bottom->isIdleBottom; });
    // The checks below still find it alive with two riders, so this blow must have done nothing.
    kill(*bottom);  // nothing hits it until it walks
    until("the column", 4, [&] { return !bottom->isIdleBottom; });
    EXPECT_EQ(bottom->riders(), 2);
    EXPECT_EQ(enumName(bottom->curStateType), enumName(Attack)) << "it shoots as soon as it stands";
    // The counterpart to the blow above: now that it is no longer isIdleBottom, a damage of 1 has
    // to take it below 300.
    bottom->ReceiveAttack(Strike::plain(1));
    EXPECT_LT(bottom->curHp, 300);
    run(0.2f);
    picture("column");
    // Each cannon adds 1.18 in height, so the highest stands at 2 * 1.18 = 2.36 above the lowest.
    EXPECT_NEAR(height(*middle, *bottom), 1.18f, 0.1f);
    EXPECT_NEAR(height(*top, *bottom), 2.36f, 0.1f);
    EXPECT_EQ(enumName(bottom->curStateType), enumName(Attack)) << "no blow breaks it off";
    // The variant goes with the number of riders: CurAttack is 2 with two of them and 1 with one,
    // and CurSkill is 2 for the full column and 0 for one alone.
    EXPECT_EQ(bottom->CurAttack, 2);
    run(1);
    picture("column shoots");
    until("its skill", 30, [&] { return bottom->curStateType == Skill; });
    EXPECT_EQ(bottom->CurSkill, 2);
    run(1.2f);
    picture("column's skill");

    kill(*top);
    // The reference may be empty once the object is gone, so it is tested before running() is
    // asked.
    until("the fall of the highest", 5, [&] { return !top || !top->running(); });
    EXPECT_EQ(bottom->riders(), 1);
    until("a shot of two", 20, [&] { return bottom->curStateType == Attack && bottom->CurAttack == 1; });
    run(0.9f);
    picture("two shoot");
    // No frame passes between the blow and the check, so the change to HurtBottom has to happen
    // within ReceiveAttack().
    bottom->ReceiveAttack(Strike::plain(1, HurtType::NormalHurt, {0, 5, 5}));
    EXPECT_EQ(enumName(bottom->curStateType), enumName(HurtBottom));

    kill(*bottom);
    // Both are asked for, as being in Move doesn't by itself show that it has come down.
    until("the way of the last", 8, [&] { return middle->curStateType == Move && middle->isGround; });
    EXPECT_FALSE(middle->isFormation);
    // With 1000 against the 200 at most of the other, the newcomer is the one to carry. It isn't
    // in the start team, so this column has to form during the fight.
    Ref<RemoteEnemy> other = place(false, 1000);
    until("a new column", 40, [&] { return other->curStateType == MoveBottom && other->riders() == 1; });
    picture("climbed");
    // No blow is involved here, so the rider has to notice the loss of its carrier without a
    // death.
    other->object().setActive(false);  // it leaves with one above it
    until("the end of that", 8, [&] { return middle->curStateType == Move && middle->isGround; });
    until("a skill of one alone", 30, [&] { return middle->curStateType == Skill; });
    EXPECT_EQ(middle->CurSkill, 0);
    run(1.1f);
    picture("alone");

    // These two form a column of their own, which the lone cannon then sets out to join.
    place(true, 300);
    Ref<RemoteEnemy> upper = place(true, 200);
    until("its way to two others", 40, [&] { return middle->curStateType == ToFormation; });
    kill(*upper);  // the column falls, and there is nothing left to climb
    // Read straight after the kill with no frame between: the one on its way must learn of it at
    // once.
    EXPECT_EQ(enumName(middle->curStateType), enumName(Spread));
}

// Four winged eyes around the hero. Whoever is frozen or killed, at whatever moment: the others go on as a
// ring while they are three, and nobody falls beside the floor, which is narrower than it.
TEST_F(TroopRun, ring_of_eyes) {
    using enum EnemyStateType;
    Player& hero = *Player::Instance;
    hero.object().setPosition(hero.object().position() + vec3(0, 0, 9));  // before the first room
    std::vector<Ref<FlyEnemy>> eyes;
    for (int i = 0; i < 4; ++i) {
        // All four start from the same point, so they have to spread out around him by themselves.
        vec3 beside = hero.object().position() + vec3(0, 0, 5);
        eyes.push_back(Template("Prefab/Enemies/FlyEnemy").createAt(beside)->get<FlyEnemy>());
        EnemyClass entry;
        entry.isStartTeam = true;
        eyes.back()->SpawnInit(entry);
    }
    auto until = [&](const char* what, float seconds, auto isSo) {
        playUntil(what, seconds, [&] {
            hero.curHp = hero.HP;
            float floor = hero.object().position().y;
            // More than 3 below the hero counts as fallen. This also ends the wait, so a fall is
            // reported once per step and not on each pass until the time runs out.
            bool hasFallen = std::ranges::any_of(
                eyes, [=](auto& eye) { return eye && eye->object().position().y < floor - 3; });
            EXPECT_FALSE(hasFallen) << what;
            return hasFallen || isSo();
        });
    };
    auto strikes = [&] {
        return std::ranges::any_of(eyes, [](auto& eye) { return eye && eye->curStateType == Skill; });
    };
    auto circles = [&] { return !strikes(); };
    auto kill = [](FlyEnemy& eye) { eye.ReceiveAttack(Strike::plain(1e7, HurtType::RotHurt)); };
    auto widest = [&] {
        float radius = 0;
        // Eyes still on their way are left out. With none in place the result is 0, which would
        // fail the lower bound of 2.4 below.
        for (auto& eye : eyes)
            if (eye && eye->isAtItsPlace())
                radius = std::max(radius, std::abs(eye->object().position().x - hero.object().position().x));
        return radius;
    };

    run(1);
    picture("ring");
    until("the first attack", 40, strikes);
    run(0.5f);
    picture("ring strikes");
    // Half a second into the attack. The break leaves it at one kill, so that three remain and the
    // ring can go on.
    for (auto& eye : eyes)
        if (eye->curStateType == Skill) {
            kill(*eye);  // it can't tell the ring that it has struck
            break;
        }
    until("the end of the attack", 10, circles);
    until("an attack by three", 60, strikes);
    until("the end of that", 10, circles);
    run(3);
    EXPECT_LT(widest(), 5.2f);
    EXPECT_GT(widest(), 2.4f);

    // Drops the one that was killed, so that the indices below stand for the living. Exactly three
    // also proves that one was struck down in the loop above.
    std::erase_if(eyes, [](auto& eye) { return !eye || !eye->running(); });
    ASSERT_EQ(eyes.size(), 3u);
    // The one before the hero, who is drawn behind him: so is all that shows at it
    std::ranges::sort(eyes, std::greater(), [](auto& eye) { return eye->object().position().x; });
    ASSERT_GT(eyes[0]->object().position().x, 1);
    AttackParam fire = Strike::plain(1);
    fire.attackbuff = AttackBuff::AttackFire;
    fire.hurtEffectType = HurtEffectType::Hack;
    eyes[0]->ReceiveAttack(fire);
    // Taken from the animator's object, since the body can be apart from the eye's own object. The
    // checks after the ice and after FlyHurt measure that gap.
    const vec3 body = eyes[0]->animator->object().position();
    for (const Object* shown : {&World::find<HurtEffectCount>()->object(),
                                &*eyes[0]->curEnemyDeBuff.at(AttackBuff::AttackFire).DebuffTFObj})
        EXPECT_LT(glm::distance(shown->position(), body), 2) << shown->name();
    AttackParam ice = Strike::plain(1);
    ice.attackbuff = AttackBuff::AttackIce;
    eyes[0]->ReceiveAttack(ice);
    run(1);
    picture("one frozen");
    EXPECT_TRUE(eyes[0]->isGround);
    // Once frozen, the body has to be back at the eye's own object, give or take 0.1.
    EXPECT_LT(glm::distance(eyes[0]->animator->object().position(), eyes[0]->object().position()), 0.1f)
        << "its ice is empty";
    // This leaves two, which is too few for a ring, and one of them has just been frozen.
    kill(*eyes[1]);
    until("the end of the ring", 15, [&] {
        return eyes[0]->curStateType == Move && eyes[2]->isGravity && eyes[2]->isGround &&
               !eyes[2]->isFormation;
    });
    eyes[0]->ReceiveAttack(Strike::plain(1, HurtType::FlyHurt));
    run(0.5f);
    EXPECT_GT(eyes[0]->animator->object().position().y - eyes[0]->object().position().y, 0.2f)
        << "it lies in the ground";
}

// One or two who hover already, and one who comes for a ring: all are seen. Three gather in the end.
TEST_F(TroopRun, an_eye_that_comes_for_a_ring_of_others_is_seen) {
    Player& hero = *Player::Instance;
    hero.object().setPosition(hero.object().position() + vec3(0, 0, 9));  // before the first room
    std::vector<Ref<FlyEnemy>> eyes;
    auto come = [&](bool isStartTeam) {
        const vec3 beside = hero.object().position() + vec3(0, 0, 5);
        eyes.push_back(Template("Prefab/Enemies/FlyEnemy").createAt(beside)->get<FlyEnemy>());
        EnemyClass entry;
        entry.isStartTeam = isStartTeam;
        eyes.back()->SpawnInit(entry);
    };
    auto until = [&](const char* what, float seconds, auto isSo) {
        playUntil(what, seconds, [&] {
            hero.curHp = hero.HP;
            return isSo();
        });
    };
    auto isSeen = [](const Ref<FlyEnemy>& eye) { return eye->bodyObjs.at(0)->activeInWorld(); };
    come(false);
    // isRegister is the sign that it hovers already; the next one must not come before that.
    until("its flight", 10, [&] { return eyes[0]->isRegister; });
    come(true);
    until("the second", 5, [&] { return isSeen(eyes[1]); });
    // The exchange empties the vector while the loop runs over its old content, so the indices
    // start from 0 again in the second part.
    for (auto& eye : std::exchange(eyes, {}))
        eye->object().setActive(false);
    // Gives the first two a moment to leave before the next ones come.
    run(0.1f);

    come(false), come(false);
    until("their flight", 10, [&] { return eyes[0]->isRegister && eyes[1]->isRegister; });
    come(true);
    until("the third", 2, [&] { return isSeen(eyes[2]); });
    until("a ring", 90,
          [&] { return std::ranges::all_of(eyes, [](auto& eye) { return eye->isAtItsPlace(); }); });
}

// The other hero comes back while this one is on his way up from a death: nobody stands and waits any more.
TEST_F(TroopRun, all_know_that_a_hero_is_up_again) {
    Player& hero = *Player::Instance;
    hero.object().setPosition(hero.object().position() + vec3(0, 0, 9));
    Ref<RemoteEnemy> cannon = place(false, 300);
    GameSceneManager::Instance->ChangePlayerOrPet();
    run(1);
    LevelManger::Instance->NoticeEnemy(true);
    EXPECT_TRUE(cannon->isPlayerDead);
    // The condition itself tries the change on each pass, and the wait ends once it is accepted.
    playUntil("the way back", 10, [] { return GameSceneManager::Instance->ChangePlayerOrPet(); });
    // The test never calls NoticeEnemy(false): the change of heroes has to clear the flag.
    EXPECT_FALSE(cannon->isPlayerDead);
}

// Poison doesn't ask for its shield. Nothing of it is left for the next life.
TEST_F(TroopRun, shield_bearer_dies_behind_its_shield) {
    vec3 ahead = Player::Instance->object().position() + vec3(0, 0, 6);
    Ref<DefenseEnemy> bearer = Template("Prefab/Enemies/DefenseEnemy").createAt(ahead)->get<DefenseEnemy>();
    bearer->SpawnInit({});
    playUntil("its walk", 10, [&] { return bearer->curStateType == EnemyStateType::Move; });
    bearer->ChangeState(EnemyStateType::DefenseState);
    playUntil("its shield", 5, [&] { return bearer->defenseObj && bearer->defenseEffect->active(); });
    bearer->SetIgnoreCd(true);  // as where a ship is to be guarded
    // The attack is forced from behind the shield, and it has to lead back to DefenseState rather
    // than to walking.
    bearer->ChangeState(EnemyStateType::Attack);
    playUntil("its return behind it", 5, [&] { return bearer->curStateType != EnemyStateType::Attack; });
    EXPECT_EQ(bearer->curStateType, EnemyStateType::DefenseState);
    // Setting the life directly goes past the shield. The blow after it makes the bearer notice
    // that it has none left.
    bearer->curHp = 0;
    bearer->ReceiveAttack(Strike::plain());
    EXPECT_TRUE(bearer->isNoHp);
    playUntil("its end", 10, [&] { return !bearer->running(); });
    EXPECT_FALSE(bearer->defenseObj);
    EXPECT_FALSE(bearer->defenseEffect->active());
}

// Whatever happens to cannons at whatever moment, alone, in a column or on their way there: each can be
// struck down in the end, or its room would never open.
TEST_F(TroopRun, no_cannon_stays) {
    using enum EnemyStateType;
    Player& hero = *Player::Instance;
    hero.object().setPosition(hero.object().position() + vec3(0, 0, 9));  // before the first room
    // Stops after the first round with a failure, so that no round starts among the leftovers of
    // another.
    for (int round = 0; round < 40 && !HasFailure(); ++round) {
        SCOPED_TRACE(round);
        std::vector<Ref<RemoteEnemy>> cannons;
        // Whole numbers leave out the upper bound, as the index into cannons below relies on: 1 to
        // 4 cannons, and 0 to 4 for the team. With 3 cannons and a team of 1, the first is in the
        // start team and two are not.
        int count = Random::range(1, 5), team = Random::range(0, 5);
        for (int i = 0; i < count; ++i)
            cannons.push_back(place(i < team, 300));
        for (int act = 0; act < 8; ++act) {
            run(Random::range(0.05f, 3.f));
            hero.curHp = hero.HP;
            Ref<RemoteEnemy> cannon = cannons[size_t(Random::range(0, count))];
            // It may have died or left in an earlier act; then this act is passed over.
            if (!cannon || !cannon->running()) continue;
            AttackParam hit = Strike::plain(1, HurtType::FlyHurt, {0, 8, 5});
            int kind = Random::range(0, 6);
            if (kind == 0) hit.damage = 1e7;
            if (kind == 1) hit.attackbuff = AttackBuff::AttackIce;
            if (kind == 2) cannon->SetEnemyFear();
            if (kind == 3 && cannon->GetIsCanBeGrab()) cannon->ChangeState(Controlled), run(0.3f);
            // Taking one away is kept for the last two acts, 6 and 7, so that the earlier ones
            // have cannons to work on. Before that, kind 4 is a plain hit.
            if (kind == 4 && act > 5) cannon->object().setActive(false);
            if (kind == 5 && cannon->GetIsCanBeAdsorption()) {
                cannon->SetTriggerAdsorption(true, vec3(0), false);
                run(0.3f);
                // It may be gone after the 0.3 seconds, so it is asked for again here and once
                // more before the hit.
                if (cannon && cannon->running()) cannon->SetTriggerAdsorption(false, {0, 6, 5}, false);
            }
            if (cannon && cannon->running()) cannon->ReceiveAttack(hit);
        }
        playUntil("the end of all", 25, [&] {
            hero.curHp = hero.HP;
            strikeAll();
            return LevelManger::Instance->LevelEnemys.empty();
        });
        // Runs only over those still there when the time is up, and names the state in which each
        // got stuck.
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            ADD_FAILURE() << enumName(enemy->curStateType) << " " << enemy->curHp << " " << enemy->isBorned;
    }
}

// For each blow, and twice for kicks, homing shots and throws, which bring no grab.
TEST_F(TroopRun, coin_monster_pays) {
    vec3 ahead = Player::Instance->object().position() + vec3(0, 0, 5);
    Ref<Enemy> purse = Template("Prefab/Enemies/CoinMonster").createAt(ahead)->get<Enemy>();
    purse->SpawnInit({});
    auto coins = [] { return int(World::all<Drop>().size()); };
    // With an amount of 0 the checks below would pass without a single coin.
    ASSERT_GT(purse->dropAmount, 0);
    purse->ReceiveAttack(Strike::plain(1), nullptr);
    EXPECT_EQ(coins(), purse->dropAmount);
    // The two blows differ in the second argument alone. With an amount of 5 the first brings 5
    // and this one 10 more, 15 in all. No frame passes, so none is picked up before the count.
    purse->ReceiveAttack(Strike::plain(1));
    EXPECT_EQ(coins(), 3 * purse->dropAmount);
}

// What a bite ends with, whoever ends it: he is free, nobody asks for taps any more, and the camera follows
// him.
TEST_F(TroopRun, dog_bite) {
    Player& hero = *Player::Instance;
    hero.object().setPosition(hero.object().position() + vec3(0, 0, 9));  // before the first room
    Ref<Dog> dog =
        Template("Prefab/Enemies/RedDog").createAt(hero.object().position() + vec3(0, 0, 5))->get<Dog>();
    EnemyClass leader;
    leader.isElite = true;
    dog->SpawnInit(leader);
    // Keeps both alive, so that a bite ends by the way under test and not by a death.
    auto lives = [&] {
        hero.curHp = hero.HP;
        dog->curHp = dog->HP;
    };
    // Waits for a bite, repeats act() on each pass until the dog leaves Bite, and compares the
    // state it goes to with the expected end. Then the hero must be free within 2 seconds and the
    // tip gone.
    auto isBitten = [&](const char* name, EnemyStateType end, float seconds, auto act) {
        playUntil("a bite", 60, [&] {
            lives();
            fighter.rest();
            return dog->curStateType == EnemyStateType::Bite;
        });
        if (HasFatalFailure()) return;
        run(0.1f);
        EXPECT_EQ(hero.stateType, PlayerStateType::BeBitten);
        EXPECT_TRUE(World::find("objStruggleTip"));
        int frames = 0;
        playUntil(name, seconds, [&] {
            if (++frames == 25) picture(fmt::format("bite {}", name));
            lives();
            act();
            return dog->curStateType != EnemyStateType::Bite;
        });
        EXPECT_EQ(enumName(dog->curStateType), enumName(end)) << name;
        run(0.25f);
        picture(fmt::format("end {}", name));
        playUntil("his freedom", 2, [&] { return hero.stateType != PlayerStateType::BeBitten; });
        EXPECT_FALSE(World::find("objStruggleTip"));
    };
    using enum EnemyStateType;
    isBitten("by taps", BiteHurt, 5, [&] { fighter.strike(); });
    isBitten("in time", BiteOver, 9, [&] { fighter.rest(); });
    // act() runs on each pass, so the list is asked first, or a pet would be added each time.
    isBitten("by his pet", Hurt, 6, [&] {
        if (GameSceneManager::Instance->listGamePet.empty()) GameSceneManager::Instance->InstatiatePet(0);
    });

    Keys::press("D");
    run(1);
    // After a second of walking, a camera that had stayed at the place of the bite would be left
    // behind.
    float apart = std::abs(CameraManager::Instance->object().position().z - hero.object().position().z);
    EXPECT_LT(apart, 6);
}
