#include "../level/LevelRun.h"
#include "engine/draw/Mesh.h"
#include "HeroStage.h"
#include "level/GameSceneManager.h"

// Where a drawn blade meets a drawn body, it strikes.
namespace {

// All whom blows can meet, but for the dog that vanishes and the bunker that closes.
constexpr const char* kinds[] = {
    "Enemies/EnemyMelee",  "Enemies/EnemyMeleeElite", "Enemies/EnemyShooter",   "Enemies/AfterEnemy",
    "Enemies/BlewSpider",  "Enemies/CoinMonster",     "Enemies/DefenseEnemy",   "Enemies/Dog",
    "Enemies/FlyEnemy",    "Enemies/GuardsSpider",    "Enemies/MeleeBlewEnemy", "Enemies/RedDog",
    "Enemies/RemoteEnemy", "Enemies/SpiderMother",    "Enemies/Tentacle",       "Enemies/XiaoDi",
    "Bosses/DarkGorrel",   "Bosses/Durmoth",          "Bosses/DurmothCore",     "Bosses/HolvarenBoss",
    "Bosses/IceDragon",    "Bosses/Nethrax",          "Bosses/Ombrekk",         "Bosses/Quellox",
    "Bosses/Sablethorn",   "Bosses/SkravikBoss",      "Bosses/Voltrassa"};

// A part of what is drawn, from the side: z and y.
struct Box {
    vec2 low{1e9f}, high{-1e9f};
};
std::vector<Box> drawn(const Object& root) {
    std::vector<Box> parts;
    for (const Ref<Mesh>& mesh : root.allBelow<Mesh>()) {
        if (!mesh->running() || !mesh->visible) continue;
        Box& part = parts.emplace_back();
        for (const vec3& point : mesh->solid().points) {
            const vec4 at(point * mesh->size + mesh->offset, 1);
            const vec3 place = vec3(mesh->object().worldMatrix() * at);
            part.low = glm::min(part.low, vec2(place.z, place.y));
            part.high = glm::max(part.high, vec2(place.z, place.y));
        }
    }
    return parts;
}

// How far before its middle a body begins, at the height of a fighter's blows, for one who comes from the
// left. Thin ends, as a tail or the tip of a sword, are no body. 0: there is nothing to strike.
float edgeOf(const Enemy& enemy, float ground) {
    constexpr float farthest = 4, column = 0.1f, leastHeight = 0.5f;
    const float low = ground + 0.4f, high = ground + 1.7f;
    const std::vector<Box> parts = drawn(enemy.object().getBelow<Figure>()->object());
    const float middle = enemy.object().position().z;
    for (float before = farthest; before > 0; before -= column) {
        float height = 0;
        for (float y = low; y < high; y += column)
            height += column * std::ranges::any_of(parts, [&](const Box& part) {
                          const vec2 at(middle - before, y);
                          return glm::all(glm::lessThanEqual(part.low, at)) &&
                                 glm::all(glm::lessThanEqual(at, part.high));
                      });
        if (height >= leastHeight) return before;
    }
    return 0;
}

class ReachTest : public HeroStage {
protected:
    static constexpr float highInAir = 1.5f;

    ReachTest() { level->isPlayerCome = false; }  // the enemies only stand there

    void enterAs(const char* kind, int skin = 0) {
        hero->object().destroy();
        frames(1);
        Template(fmt::format("Heroes/{}{}", kind, skin)).createAt(vec3(0));
        hero = Player::Instance;
        statesUntil("Move");
    }
    // A blow of his combo, or one in the air, and what is done in each frame of it.
    template <class Look>
    void strikeFrom(float z, int blow, bool isAir, Look look) {
        hero->SetAnimation(PlayerStateType::Move);
        hero->curatkTime = hero->curJumpAtkTime = 0;
        hero->object().setPosition({0, isAir ? highInAir : 0, z});
        hero->AddForce(vec3(0));
        frames(1);
        if (isAir) {
            hero->CurJumpAttack = blow;
            hero->SetAnimation(PlayerStateType::JumpAttack);
        } else {
            hero->CurAttack = blow - 1;
            hero->curatkTime = 1;
            hero->SetAttack();
        }
        const Object& step =
            *(isAir ? hero->Jumpattacks : hero->attacks)[size_t(blow)]->object().child("blow");
        for (int i = 0; i < 30 && !step.activeInWorld(); ++i)
            frames(1);
        for (; step.activeInWorld(); frames(1))
            look(step);
    }
    // How far ahead of where he began it his blade is seen, or the arc that it leaves: the longest of his.
    float wayOfBlade(int blow, bool isAir) {
        float farthest = 0;
        auto look = [&](const Object& root) {
            for (const Box& part : drawn(root))
                farthest = std::max(farthest, part.high.x);
        };
        for (const Ref<Object>& chosen : hero->SwordTfs) {
            for (const Ref<Object>& sword : hero->SwordTfs)
                sword->setActive(sword == chosen);
            strikeFrom(0, blow, isAir, [&](const Object& arc) {
                look(arc);
                look(*chosen);
            });
        }
        return farthest;
    }
};

}  // namespace

TEST_F(ReachTest, ABladeStrikesWhatItIsSeenToMeet) {
    constexpr float seen = 0.3f;  // so deep in the body a blade is seen to meet it
    for (const char* name : {"Keldran", "Morwick", "Felqua", "AnYingFelqua", "GoldKeldran"}) {
        std::map<std::pair<int, bool>, float> ways;  // of his blows on the ground and in the air
        for (int skin : {2, 1, 0}) {
            enterAs(name, skin);
            for (bool isAir : {false, true})
                for (int blow = 0; blow < (isAir ? 1 : int(hero->attacks.size())); ++blow) {
                    float& way = ways[{blow, isAir}];
                    way = std::max(way, wayOfBlade(blow, isAir));
                }
        }
        for (const auto& [strike, ahead] : ways) {
            const auto& [blow, isAir] = strike;
            for (const char* kind : kinds) {
                Ref<Enemy> enemy =
                    Template(fmt::format("Prefab/{}", kind)).createAt({0, 0, 20})->get<Enemy>();
                enemy->SpawnInit({});
                // Its entrance is long
                if (enemy->roleBaseType == RoleBaseType::Boss) enemy->ChangeState(EnemyStateType::Move);
                frames(4);
                enemy->animator->setEnabled(false);  // it keeps its pose
                enemy->isBorned = true;
                enemy->defenseRate = 0;
                const float edge = edgeOf(*enemy, isAir ? highInAir : 0);
                if (edge > 0) {
                    enemy->HP = enemy->curHp = 1e6f;
                    strikeFrom(enemy->object().position().z - ahead - edge + seen, blow, isAir,
                               [](const Object&) {});
                    EXPECT_LT(enemy->curHp, enemy->HP) << name << ", " << kind << ", blow " << blow;
                }
                enemy->object().destroy();
            }
        }
    }
}

// The first hero's first blow at the edge of its reach, one picture for each kind.
class ReachInPictures : public RoadRun {};

TEST_F(ReachInPictures, EachKindIsStruckFromItsEdgeOn) {
    if (!Pictures::wanted()) GTEST_SKIP() << "only for pictures";
    practiseOn(R"(<object name="way" use="Level/Way" length="60"/>)");
    Player& hero = *Player::Instance;
    for (const char* kind : kinds) {
        hero.object().setPosition({0, 0, 20});
        hero.ChangeRotation(true);
        hero.isInvincible = true;
        hero.wuDiTime = 100;
        Ref<Enemy> enemy = Template(fmt::format("Prefab/{}", kind)).createAt({0, 0, 26})->get<Enemy>();
        enemy->SpawnInit({});
        run(0.1f);
        enemy->isBorned = true;
        enemy->attackCD = 1e6f;
        enemy->HP = enemy->curHp = 1e6f;
        const float edge = edgeOf(*enemy, 0);
        constexpr float blade = 2.33f, deep = 0.3f;
        const float depth = enemy->enemyType == EnemyType::Ombrekk ? -5 : -enemy->behindLane;
        enemy->object().setPosition({depth, enemy->object().position().y, 20 + blade + edge - deep});
        enemy->ChangeState(EnemyStateType::Move);
        run(1);  // the view comes to rest
        enemy->object().setPosition({depth, enemy->object().position().y, 20 + blade + edge - deep});
        hero.SetAttack();
        for (int i = 0; i < 30 && enemy->curHp == enemy->HP; ++i)
            Frame::step();
        Frame::step();
        std::string name(kind);
        std::ranges::replace(name, '/', '_');
        picture(fmt::format("{}_{}", name, enemy->curHp < enemy->HP ? "struck" : "missed"));
        run(0.5f);
        enemy->object().destroy();
        run(0.1f);
    }
}
