#include "Playtester.h"

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "enemies/attacks/EnemyStrike.h"
#include "enemies/Enemy.h"
#include "engine/input/Fingers.h"
#include "engine/input/Keys.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Area.h"
#include "engine/ui/Canvas.h"
#include "framework/UIManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/road/GroundBoard.h"
#include "level/road/Organ.h"
#include "level/road/OrganDamage.h"
#include "pets/Pet.h"

void Playtester::play() {
    for (const std::string& key : std::exchange(tapped, {}))
        Keys::release(key);
    if (!UIManager::panelGame || !Player::Instance || answerPanels()) return letGo();
    if (playDuel(*UIManager::panelGame)) return;
    if (LevelManger::Instance->curGameMode == GameMode::FlyShoot) return drive();
    for (const char* ofTheRide : {"J", "S", "W"})
        hold(ofTheRide, false);

    if (UIManager::panelGame->objStruggleTip->active()) {
        if (isTurn(6)) tap("J");
        return;
    }
    if (kind == Kind::Wild) useAnything();
    Ref<Enemy> enemy = nearest();
    enemy ? fight(*enemy) : goOn();
}

// ---------------------------------------------------------------- keys

void Playtester::hold(std::string_view key, bool isHeld) {
    bool& before = heldBefore[std::string(key)];
    if (isHeld == before) return;
    before = isHeld;
    (isHeld ? Keys::press : Keys::release)(key);
}

void Playtester::tap(std::string_view key) {
    Keys::press(key);
    tapped.emplace_back(key);
}

void Playtester::letGo() {
    for (auto& [key, isHeld] : heldBefore)
        hold(key, false);
}

// ---------------------------------------------------------------- what lies over the level

// True while something wants an answer first.
bool Playtester::answerPanels() {
    constexpr int patience = 20;  // frames from one answer to the next
    const bool isDue = isTurn(patience);
    if (Ref<Object> leave = World::find("btnSure"); leave && UIManager::isOpen(EnumUIType::GameBoxPanel)) {
        constexpr int finger = 1;
        const vec2 place = Canvas::toScreen(Area::of(*leave).centre(), *leave);
        if (isDue) Fingers::press(finger, place);
        if (isTurn(patience / 2) && !isDue) Fingers::release(finger, place);
        return true;
    }
    for (EnumUIType panel : {EnumUIType::PanelPassCG, EnumUIType::PanelJuqing, EnumUIType::PanelGift,
                             EnumUIType::PanelGetNew, EnumUIType::GameBoxPanel, EnumUIType::PanelGetPet}) {
        if (!UIManager::isOpen(panel)) continue;
        if (isDue) tap("Escape");
        return true;
    }
    if (UIManager::panelGame->OrganRect->activeInWorld()) {
        if (isDue) tap("E");
        return true;
    }
    if (UIManager::isOpen(EnumUIType::PanelTutorial)) {
        constexpr const char* asked[] = {"D", "J", "K", "Space", "1", "Q", "U"};
        if (isDue) tap(asked[size_t(lessonKey++) % std::size(asked)]);
        return true;
    }
    return false;
}

bool Playtester::playDuel(GamePanel& panel) {
    if (!panel.btnQte->active() && !panel.beQTE) return false;
    letGo();
    constexpr int reaction = 9;  // frames from tap to tap
    if (isTurn(reaction) && (panel.openQteButton() || panel.rtSky->active())) tap("J");
    return true;
}

// ---------------------------------------------------------------- on the road

void Playtester::goOn() {
    if (!waitForDanger(1)) run(1);
}

// Toward a side, over gaps, and back when there is no way.
void Playtester::run(float side) {
    const float way = isRunningUp(side) ? -side : side;
    const bool isStaying = isOverIsland(way) || waitForLand(way);
    hold("D", way > 0 && !isStaying);
    hold("A", way < 0 && !isStaying);
    if (!isStaying) jumpOverGap(way);
}

static bool isGroundAt(const vec3& place) {
    constexpr float deep = 3.5f;
    return bool(RoleBase::solidFrom(place + vec3(0, 0.5f, 0), {0, -1, 0}, deep));
}

// Ground that hurts as long as one stands in it, so near to a place.
static Ref<GroundBoard> poolAt(const vec3& place, float near = 0) {
    for (const Ref<GroundBoard>& board : World::all<GroundBoard>())
        if (board->isBottom && !board->isReset && place.z > board->pointLeft().z - near &&
            place.z < board->pointRight().z + near)
            return board;
    return {};
}

bool Playtester::isGapAhead(float side) const {
    constexpr float ahead = 0.7f;
    const vec3 place = Player::Instance->object().position() + vec3(0, 0, side * ahead);
    return !isGroundAt(place) || poolAt(place);
}

// He comes down on ground that ends before him: further on he would miss it.
bool Playtester::isOverIsland(float side) const {
    const Player& hero = *Player::Instance;
    return !hero.isGround && hero.curSpeedY < 0 && isGroundAt(hero.object().position()) && isGapAhead(side);
}

// Before a gap that he can't jump over: a platform may come.
bool Playtester::waitForLand(float side) {
    constexpr float patience = 6;  // seconds
    const Player& hero = *Player::Instance;
    auto isLandAt = [&](float away) {
        constexpr float jump = 2.2f;  // it may lie so much higher
        const vec3 place = hero.object().position() + vec3(0, 0, side * away);
        return isGroundAt(place) || isGroundAt(place + vec3(0, jump, 0));
    };
    const bool isNone = hero.isGround && !hero.movePlaneTF && !hero.pathTF && isGapAhead(side) &&
                        isLandAt(0) && !isLandAt(4) && !isLandAt(5) && !isLandAt(6.5f);
    landless = isNone ? landless + Time::gameStep() : 0;
    const bool isWaiting = isNone && landless < patience;
    if (isWaiting) stuck = 0;
    return isWaiting;
}

// The second jump can't be steered: he keeps it until he would miss the ground.
void Playtester::jumpOverGap(float side) {
    const Player& hero = *Player::Instance;
    const float height = hero.object().position().y;
    if (hero.isGround) stoodAt = height;
    if (hero.movePlaneTF || hero.pathTF || !isGapAhead(side)) return;
    constexpr float late = 0.9f;
    const bool isFalling =
        !hero.isGround && hero.jumpCount == 1 && hero.curSpeedY < 0 && height < stoodAt + late;
    if (hero.isGround || isFalling) tap("W");
}

// Where along the road the ground strikes now, or in a moment. A wind that only slows is no blow.
struct Danger {
    float from, to;
};
static std::vector<Danger> dangers() {
    std::vector<Danger> found;
    for (const Ref<OrganDamage>& danger : World::all<OrganDamage>()) {
        const Ref<BoxCollider> box = danger->object().get<BoxCollider>();
        if (!box || danger->targetType == OrganDamage::AttackTargetType::Enemy ||
            danger->animaPoint.hurtType == HurtType::None)
            continue;
        const float half = box->size.z * danger->object().scale().z / 2,
                    middle = (danger->object().worldMatrix() * vec4(box->center, 1)).z;
        found.push_back({middle - half, middle + half});
    }
    return found;
}

// Stands still before it for a while. Some never rests: then he goes on.
bool Playtester::waitForDanger(float side) {
    constexpr float shy = 1.2f, patience = 5;  // units, and seconds
    const float hero = Player::Instance->object().position().z;
    const bool isAhead = std::ranges::any_of(dangers(), [=](const Danger& danger) {
        const float edge = side > 0 ? danger.from - hero : hero - danger.to;
        return edge > 0 && edge < shy;
    });
    waited = isAhead ? waited + Time::gameStep() : 0;
    if (!isAhead || waited > patience || !Player::Instance->isGround) return false;
    hold("D", false);
    hold("A", false);
    return true;
}

// Runs off ground that is about to strike.
bool Playtester::leaveDanger() {
    const Object& hero = Player::Instance->object();
    const float place = hero.position().z;
    if (std::ranges::none_of(dangers(),
                             [=](const Danger& danger) { return place > danger.from && place < danger.to; }))
        return false;
    run(Player::Instance->isLookRight ? 1 : -1);
    return true;
}

// Who doesn't get on tries a jump, and then goes back for a run-up, or for a switch that he missed: each time
// further, until he gets past that place.
bool Playtester::isRunningUp(float side) {
    constexpr float step = 0.5f, jumpsAfter = 1.5f, turnsAfter = 4;  // units, and seconds
    const float place = Player::Instance->object().position().z;
    const bool isPast = LevelManger::Instance->isInAttackRoom || side * (place - farthest) > step;
    if (isPast) {
        farthest = place;
        backWay = 1;
    }
    if (isPast || side * (place - reached) > step) {
        reached = place;
        stuck = 0;
        return false;
    }
    stuck += Time::gameStep();
    if (stuck > jumpsAfter && stuck < turnsAfter && isTurn(40)) tap("W");
    if (stuck > turnsAfter + backWay) {
        reached = place;
        stuck = 0;
        backWay *= 1.5f;
    }
    return stuck > turnsAfter;
}

// ---------------------------------------------------------------- fights

Ref<Enemy> Playtester::nearest() const {
    const bool isRoom = LevelManger::Instance->isInAttackRoom;
    const float hero = Player::Instance->object().position().z;
    Ref<Enemy> found;
    float least = isRoom ? 1000 : 9;  // units
    for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys) {
        if (!enemy || enemy->isDead || enemy->curHp <= 0) continue;
        const float away = std::abs(enemy->object().position().z - hero);
        if (away < least) found = enemy, least = away;
    }
    return found;
}

void Playtester::fight(const Enemy& enemy) {
    constexpr float reach = 1.5f, high = 1.7f;
    constexpr int interval = 8;  // frames from blow to blow
    const Player& hero = *Player::Instance;
    const vec3 way = enemy.object().position() - hero.object().position();
    const float side = way.z > 0 ? 1 : -1;

    if (kind == Kind::Skilled) {
        if (seesBlow()) return tap("Space");
        if (ringBell() || leaveDanger()) return;
        useAll(enemy);
    }
    constexpr float touching = 0.3f;  // a blow strikes him on either side
    const bool isNear = std::abs(way.z) < reach,
               isFacing = std::abs(way.z) < touching || (way.z > 0) == hero.isLookRight;
    if (!isNear && kind == Kind::Skilled && waitForDanger(side)) return;
    constexpr float body = 0.45f;
    if (const Ref<GroundBoard> pool = poolAt(hero.object().position(), body); pool && hero.isGround)
        return run(hero.object().position().z < pool->object().position().z ? -1 : 1);
    if (!isNear) return run(side);
    hold("D", !isFacing && side > 0);
    hold("A", !isFacing && side < 0);
    if (way.y > high && hero.isGround && isTurn(interval * 3)) return tap("W");
    if (isFacing && isTurn(interval)) tap("J");
}

static bool isThronged(float place) {
    constexpr float near = 8;  // units
    int coming = 0;
    for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys)
        if (enemy && enemy->curHp > 0 && std::abs(enemy->object().position().z - place) < near)
            coming += enemy->roleBaseType == RoleBaseType::Boss ? 2 : 1;
    return coming >= 2;
}

// When several come near, or a boss, he jumps at what hangs over the road: it works at a touch.
bool Playtester::ringBell() {
    constexpr float worthTheWay = 9, overHead = 2, below = 0.6f;  // units
    const float hero = Player::Instance->object().position().z;
    for (const Ref<Organ>& bell : World::all<Organ>()) {
        const Ref<OrganDoor> works = bell->OrganTf ? bell->OrganTf->get<OrganDoor>() : nullptr;
        const Ref<BoxCollider> box = bell->object().get<BoxCollider>();
        const float place = bell->object().position().z, way = place - hero;
        if (!works || works->isOpen || !bell->isNotDoAnima || !box || box->center.y < overHead ||
            std::abs(way) > worthTheWay || !isThronged(place))
            continue;
        if (std::abs(way) > below) return run(way > 0 ? 1 : -1), true;
        if (Player::Instance->isGround) tap("W");
        return true;
    }
    return false;
}

// One thing at a time, as fingers do.
void Playtester::useAll(const Enemy& enemy) {
    const Player& hero = *Player::Instance;
    GamePanel& panel = *UIManager::panelGame;
    const float away = std::abs(enemy.object().position().z - hero.object().position().z);
    constexpr int interval = 12;  // frames
    constexpr float near = 3.5f, weak = 0.35f;
    const int turn = int(Time::frame() / interval) % 8;
    if (!isTurn(interval)) return;

    const DataManager& data = *DataManager::Instance;
    auto callPet = [&](int place, const char* key) {
        const int pet = data.curPetArray[size_t(place)];
        if (pet < 0) return;
        const Ref<Pet> out = GameSceneManager::Instance->getFollowPet(pet);
        if (!out || !out->object().active()) tap(key);
    };
    if (turn == 0 && panel.effectBtnKO->active() && away < near) return tap("U");
    if (turn == 1 && away < near) return tap("K");
    if (turn == 2 && away < near) return tap("L");
    if (turn == 3 && away < near) return tap("I");
    if (turn == 4) return callPet(0, "1");
    if (turn == 5) return callPet(1, "2");
    if (turn == 6) return callPet(2, "3");
    const Ref<Player> other = GameSceneManager::otherHero();
    const bool isOtherBetter = !other || other->curHp / other->HP > 2 * hero.curHp / hero.HP;
    if (turn == 7 && hero.curHp < weak * hero.HP && GameSceneManager::isOtherHeroAlive() && isOtherBetter)
        tap("Q");
}

void Playtester::useAnything() {
    constexpr float pressesASecond = 2;
    constexpr std::array keys{"K", "L", "I", "U", "1", "2", "3", "Q", "W", "Space"};
    if (chance.next() < pressesASecond * Time::frameLength)
        tap(keys[size_t(chance.next() * float(keys.size()))]);
}

// A blow is about to land, and he noticed it.
bool Playtester::seesBlow() {
    constexpr float sees = 2 / 3.f, reach = 4.5f;
    constexpr float from = 0.3f, to = 0.55f;  // of the clip: then the blow lands
    const Player& hero = *Player::Instance;
    for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys) {
        if (!enemy) continue;
        const bool strikes = enemy->curStateType == EnemyStateType::Attack ||
                             enemy->curStateType == EnemyStateType::Skill ||
                             enemy->curStateType == EnemyStateType::FlyAttack;
        if (!strikes) {
            blows.erase(&*enemy);
            continue;
        }
        auto [entry, isNew] = blows.try_emplace(&*enemy);
        Blow& blow = entry->second;
        const float time = enemy->animaInfo.time;
        if (isNew || time < blow.time) blow = {.isSeen = chance.next() < sees};
        blow.time = time;
        const float away = std::abs(enemy->object().position().z - hero.object().position().z);
        if (!blow.isSeen || blow.isAnswered || time < from || time > to || away > reach) continue;
        if (!enemy->isAhead(hero.object())) continue;
        blow.isAnswered = true;
        return true;
    }
    return false;
}

// ---------------------------------------------------------------- the ride

// Shoots all the time, jumps onto bridges and over low saws, and at what flies too high for his shots. The
// skilled one also ducks under high saws, and gets out of the way of shots. Parts of the road tell by their
// names what they are.
void Playtester::drive() {
    if (const Ref<Object> present = World::find("road"); present != road) {
        road = present;
        obstacles.clear();
        for (Object* part : present->children())
            for (std::string_view name : {"low", "high", "bridge", "leap"})
                if (part->name().starts_with(name)) obstacles.emplace_back(part->position().z, name);
        std::ranges::sort(obstacles);
    }
    hold("J", true);
    for (const char* steering : {"A", "D"})  // still held from his way on foot
        hold(steering, false);
    const Player& hero = *Player::Instance;
    const float place = hero.object().position().z;
    const auto next = std::ranges::find_if(obstacles, [=](auto& part) { return part.first > place - 1; });
    const float way = next == obstacles.end() ? 1000 : next->first - place;
    const std::string kindOfNext = next == obstacles.end() ? "" : next->second;
    const bool isHigh = kindOfNext == "high", isLeap = kindOfNext == "leap";
    const float jumpFrom = isLeap ? 11 : 3, jumpTo = isLeap ? 0 : 1;

    const bool isSkilled = kind == Kind::Skilled;
    const Escape escape = isSkilled ? escapeFromShots() : Escape::None;
    const bool mustDuck = isSkilled && isHigh && way < 4,
               mustJump = !isHigh && way < jumpFrom && way > jumpTo;
    constexpr float room = 18;  // units that a jump may take
    const bool isFree = way > room && (escape == Escape::Jump || (escape == Escape::None && isTargetHigh()));
    hold("S", mustDuck || (escape == Escape::Duck && !mustJump));
    hold("W", hero.isOnVehicle && (mustJump || isFree) && isTurn(2));
}

// Nothing flies where his shots go, but somebody is above them.
bool Playtester::isTargetHigh() const {
    constexpr float high = 1.7f;
    const vec3 hero = Player::Instance->object().position();
    bool isHigh = false;
    for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys) {
        if (!enemy || enemy->curHp <= 0 || enemy->object().position().z < hero.z) continue;
        if (enemy->object().position().y < hero.y + high) return false;
        isHigh = true;
    }
    return isHigh;
}

// He sees two of three shots, and goes over or under them in time.
Playtester::Escape Playtester::escapeFromShots() {
    constexpr float sees = 2 / 3.f, reaction = 0.4f;  // seconds before it would meet him
    constexpr float body = 0.4f, ducked = 1.1f;       // half his length, and his height when he ducks
    const vec3 hero = Player::Instance->object().position();
    Escape escape = Escape::None;
    std::map<const EnemyStrike*, Shot> known;
    for (const Ref<EnemyStrike>& strike : World::all<EnemyStrike>()) {
        const Ref<BoxCollider> box = strike->object().get<BoxCollider>();
        if (!box) continue;
        const vec3 middle = vec3(strike->object().worldMatrix() * vec4(box->center, 1)) - hero;
        const auto before = shots.find(&*strike);
        Shot& shot = known[&*strike];
        shot = {middle, before == shots.end() ? chance.next() < sees : before->second.isSeen};
        if (before == shots.end() || !shot.isSeen) continue;
        const vec3 speed = (middle - before->second.place) / Time::gameStep();
        const float way = std::max(0.f, std::abs(middle.z) - box->size.z / 2 - body);
        if (speed.z * middle.z >= 0 || way / std::abs(speed.z) > reaction) continue;
        const float lowest = middle.y + speed.y * way / std::abs(speed.z) - box->size.y / 2;
        if (lowest < ducked) return shots = std::move(known), Escape::Jump;
        escape = Escape::Duck;
    }
    shots = std::move(known);
    return escape;
}
