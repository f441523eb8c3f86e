/*
 * The practice road of bosses is played by a scripted fighter, one boss after the other. Each
 * fight waits for the entrance, then watches the boss frame by frame and keeps it alive until it
 * has shown the wanted states and patterns. Only then may it fall, and the kill count and the
 * hero's lane are checked. The fights share one level and one fighter, so their order has to be
 * that of the bosses on the road.
 */
#include "../level/LevelRun.h"
#include "enemies/Boss.h"
#include "engine/core/Random.h"

// The road of bosses, played to its end.
class BossRun : public RoadRun {
protected:
    BossRun() {
        // Chance is seeded before the level starts, so that its first choices come from this seed
        // too.
        Random::seed(3);
        practise("PracticeBosses");
        Player::Instance->AttackBase *= 4;  // he has trained
    }

    static Ref<Enemy> bossInSight() {
        // The list may hold empty entries. Without a boss the result is an empty reference, which
        // callers use as "not here yet".
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (enemy && enemy->roleBaseType == RoleBaseType::Boss) return enemy;
        return {};
    }

    // What it has shown until now: states, patterns, and what it did to the hero.
    struct Shown {
        std::set<std::string> acts;
        void look(Enemy& enemy) {
            acts.insert(std::string(enumName(enemy.curStateType)));
            // The attack's number alone isn't enough: it only counts while the boss is in its
            // attack state.
            if (enemy.curStateType == EnemyStateType::Attack && enemy.CurAttack == 2) acts.insert("Attack2");
            // Not every boss enemy need have this component, and one without it shows no patterns,
            // only states.
            if (Ref<Boss> boss = enemy.object().get<Boss>())
                acts.insert(fmt::format("pattern {}", boss->index));
            acts.insert(fmt::format("hero {}", enumName(Player::Instance->stateType)));
        }
        bool has(const std::vector<std::string>& wanted) const {
            return std::ranges::all_of(wanted, [&](auto& act) { return acts.contains(act); });
        }
    };

    // The hero only ends a boss who has shown all that.
    void fight(EnemyType kind, const std::vector<std::string>& wanted) {
        std::string name(enumName(kind));
        LevelManger& level = *LevelManger::Instance;
        bool isComing = false;
        // The name's picture is taken once, in the first frame in which the animator stands still.
        // The wait ends only when the boss is there and fully born.
        playUntil(name + "'s entrance", 90, [&] {
            fighter.play();
            if (!isComing && bossInSight() && bossInSight()->isStopAnimator) {  // while his name shows
                isComing = true;
                picture(name + " comes");
            }
            return bossInSight() && bossInSight()->isBorned;
        });
        // A fatal failure inside playUntil only leaves that function. Without this line the fight
        // would go on with a boss who may not be there.
        if (HasFatalFailure()) return;
        Ref<Enemy> boss = bossInSight();
        ASSERT_EQ(enumName(boss->enemyType), name);
        picture(name);

        Shown shown;
        bool isStruck = false, isSecond = false;
        double begun = Time::game();
        playUntil(name + "'s end", 240, [&] {
            Player& hero = *Player::Instance;
            // Filled up before each move of the fighter, since the boss may need long to show
            // everything.
            hero.curHp = hero.HP;  // he has to see all of it
            fighter.play();
            if (!boss || !boss->object().active()) return true;
            useKeys(*boss);
            shown.look(*boss);
            // Until all is shown its hit points are lifted back to 30 percent: with 1000 in full,
            // a blow down to 200 leaves it at 300. Once isNoHp is set they are left alone, so a
            // boss already beaten isn't revived.
            if (!shown.has(wanted) && !boss->isNoHp) boss->curHp = std::max(boss->curHp, 0.3f * boss->HP);
            // A picture is taken once per flag, in the short span from 0.5 to 0.6 of the attack's
            // animation.
            auto pictureOf = [&](bool& done, const char* what) {
                if (done || boss->curStateType != EnemyStateType::Attack || boss->animaInfo.time < 0.5f ||
                    boss->animaInfo.time > 0.6f)
                    return;
                done = true;
                picture(name + what);
            };
            pictureOf(isStruck, " strikes");
            Ref<Boss> patterns = boss->object().get<Boss>();
            // The second picture waits for an attack in pattern 1, which is the second one as they
            // count from 0.
            if (patterns && patterns->index == 1) pictureOf(isSecond, " second");
            return false;
        });
        // Names each missing act by itself, so a fight that ran out of time tells what it was
        // waiting for.
        for (const std::string& act : wanted)
            EXPECT_TRUE(shown.acts.contains(act)) << name << " didn't show " << act;
        fmt::print("{}: {:.0f} s, {}\n", name, Time::game() - begun, fmt::join(shown.acts, ", "));
        EXPECT_EQ(level.CurKillEnemyTypes[kind], 1);
        EXPECT_NEAR(Player::Instance->object().position().x, 0, 0.01) << name << " pushed him off his lane";
    }

    Fighter fighter;
};

TEST_F(BossRun, all_bosses) {
    using enum EnemyType;
    // Plain names are states of the boss, those with "hero" are states it put the hero into, and
    // "Attack2" is its attack number 2.
    fight(HolvarenBoss, {"pattern 0", "pattern 1", "Anger", "Weak", "HpChange", "Skill"});
    fight(LandCloseEnemyBoss, {"pattern 0", "pattern 1", "Anger", "hero Adsorption", "Attack2"});
    fight(SablethornBoss, {"pattern 0", "pattern 1", "Anger", "Skill"});
    fight(Kelbrant, {"Jump", "Fly", "FlyAttack", "FlyDown"});
    fight(Garrowmere, {"pattern 0", "pattern 1", "Fly", "HurtDown", "DownDizziness"});
    fight(Ombrekk, {"pattern 0", "pattern 1", "Attack", "hero Bind", "Swallow", "EndSwallow"});
    fight(IceDragon, {"pattern 0", "pattern 1", "hero Adsorption", "Attack2"});
    fight(Nethrax, {"pattern 0", "pattern 1", "Fly", "FlyDown", "Down", "Attack"});
    fight(Quellox, {"pattern 0", "pattern 1", "hero Adsorption", "Attack2"});
    fight(Durmoth, {"pattern 0", "pattern 1", "pattern 2", "BackJump"});
    fight(SpeicalDurmoth_New, {"Attack", "Skill"});
}
