/*
 * Measures a logic frame in which a hero and 59 enemies strike each other without pause. open()
 * loads the practice scene, removes its own enemies and sets up two rows of strikers along z. Each
 * call of play then refills the hero's health, asks for his next blow, sends idle strikers back
 * into their attack and steps one frame. The counters after the timed loop tell how much fighting
 * went on, so a quick result from an idle crowd can be recognised.
 */
#include <benchmark/benchmark.h>

#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "engine/content/Scenes.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/Frame.h"
#include "engine/services/Preferences.h"
#include "level/LevelManger.h"

namespace {

constexpr int enemies = 59;

// Strikes without end from where it stands, by reach and by a volume. What it does takes little: the hero
// goes on with his combo.
constexpr const char* striker = R"(
    <object base="Prefab/Enemies/EnemyMelee">
        <NormalEnemy attacks="attacks0" minWalkSpeed="0" maxWalkSpeed="0" minRunSpeed="0" maxRunSpeed="0"/>
        <part name="attacks0"><NormalSkill skillRadius="40"/></part>
        <part name="slash">
            <DistanceAttack remove="true"/>
            <DistanceAttack selfType="Enemy"><damagePoint AttackArgument="0.01" damageR="40" hurtType="None"/></DistanceAttack>
            <ColliderAttack selfType="Enemy" attackColliders="volume"><damagePoint AttackArgument="0.01" hurtType="None"/></ColliderAttack>
            <object name="volume" layer="Triggle" active="false">
                <BoxCollider isTrigger="true" center="0 1 0" size="1 1 60"/>
                <EffectCollider selfType="Enemy" isHorizontal="true" isPenetrateTarget="true" isAutoDestroy="false"/>
            </object>
        </part>
    </object>)";

void open() {
    Log::setLowest(Log::Level::Error);
    Preferences::open({});
    Random::seed(1);
    Scenes::load("Practice");
    while (!Player::Instance || Player::Instance->stateType != PlayerStateType::Move)
        Frame::step();
    World::find("Practice")->setActive(false);
    // A copy, so that the loop doesn't walk the live list while its enemies are being destroyed.
    auto others = LevelManger::Instance->LevelEnemys;
    for (auto& enemy : others)
        enemy->object().destroy();
    Frame::step();

    Template kind = Template::define("Striker", striker);
    for (int i = 0; i < enemies; ++i) {
        // Integer halving puts the enemies in pairs: 0 and 1 stand 2 units away on either side,
        // while 58 stands alone at 2 + 29 * 0.5 = 16.5. The volume of a striker reaches 30 units
        // each way, so even the last one covers the hero.
        float distance = 2 + float(i / 2) * 0.5f;
        Ref<Object> body = kind.createAt({0, 0, i % 2 ? distance : -distance});
        Ref<Enemy> enemy = body->get<Enemy>();
        enemy->SpawnInit({});
        enemy->SetTarget(Player::Instance);
        enemy->curHp = enemy->HP = 1e9f;
    }
}

// The busiest fight without drawing: one logic frame takes at most 1 ms.
void sixty_fighters(benchmark::State& state) {
    open();
    size_t begun = 0;  // one a frame, so that their blows spread over all frames
    auto play = [&] {
        Player& hero = *Player::Instance;
        hero.curHp = hero.HP;
        hero.SetAttack();
        const auto& fighters = LevelManger::Instance->LevelEnemys;
        // Enemy 0 begins in the first frame and enemy 58 in the 59th, long before the warm-up
        // ends. The limit also keeps the index below inside the list.
        begun = std::min(begun + 1, fighters.size());
        for (size_t i = 0; i < begun; ++i)
            if (!fighters[i]->animator->state().is("Attack0"))
                fighters[i]->ChangeState(EnemyStateType::Attack);
        Frame::step();
    };
    constexpr int warmUp = 600;
    for (int i = 0; i < warmUp; ++i)
        play();
    double striking = 0, blows = 0, struck = 0;
    for (auto _ : state) {
        play();
        state.PauseTiming();
        // play() filled the health before its frame, so anything missing now was lost in this very
        // frame.
        struck += Player::Instance->curHp < Player::Instance->HP;
        blows += Player::Instance->stateType == PlayerStateType::Attack;
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            striking += enemy->curStateType == EnemyStateType::Attack;
        state.ResumeTiming();
    }
    using benchmark::Counter;
    state.counters["striking"] = Counter(striking, Counter::kAvgIterations);
    state.counters["hero_struck"] = Counter(struck, Counter::kAvgIterations);
    state.counters["hero_strikes"] = Counter(blows, Counter::kAvgIterations);
    Scenes::reset();
    World::reset();
}
BENCHMARK(sixty_fighters)->Unit(benchmark::kMicrosecond);

}  // namespace
