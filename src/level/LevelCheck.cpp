/*
 * Registers two rules that read rooms and levels and log an error where their data don't fit
 * together. The rule for rooms looks at one room by itself: its trigger, doors, waves and
 * entrances. The rule for levels builds the scene of each record, finds the level's building there
 * and compares the rooms in it with the goals, then removes the scene again. Both need to know who
 * comes out of a wave's template, which comerOf finds out by building it once and remembering the
 * answer.
 */
#include "enemies/SceneEnemyCreat.h"
#include "engine/content/Checker.h"
#include "engine/content/Template.h"
#include "level/GameSceneManager.h"
#include "level/GoalText.h"
#include "level/LevelManger.h"
#include "level/road/LevelTriggers.h"
#include "level/SpaceShip.h"

// Finds rooms that would stay locked for ever, and levels that nobody could win.
namespace {

bool hasSceneEnemies(const EnemyCreat& room) {
    Ref<SceneEnemyCreat> placed = room.object().get<SceneEnemyCreat>();
    // A component with an empty list counts as none. checkWaves adds this result to a number, so
    // placed enemies count as one wave.
    return placed && !placed->SceneEnemys.empty();
}

bool isJumpedOver(const Object& trigger) {
    constexpr float aboveAnyJump = 12;
    Ref<BoxCollider> box = trigger.get<BoxCollider>();
    // The top edge is the centre plus half the height: centre 5 and height 10 give 10, which is
    // too low, while 6 and 12 reach 12, which is enough. A trigger without a box is not reported.
    return box && box->center.y + box->size.y / 2 < aboveAnyJump;
}

// Whom a wave releases.
struct Comer {
    EnemyType kind{};
    const AnimatorController* controller = nullptr;  // none for those of the ride, who fly in
};

const Comer& comerOf(const Template& enemy) {
    static std::map<Template, Comer> known;
    // An entry is made even if the template is empty or can't be built, so each is tried only
    // once. The returned reference stays valid, since a std::map doesn't move its entries.
    auto [entry, isNew] = known.try_emplace(enemy);
    if (!isNew || !enemy) return entry->second;
    if (Ref<Object> built = enemy.build()) {
        if (Ref<Enemy> one = built->getBelow<Enemy>(true)) {
            entry->second.kind = one->enemyType;
            Ref<Animator> figure = built->getBelow<Animator>(true);
            const bool hasEntrance = one->roleBaseType != RoleBaseType::FlyShoot;
            // Only a pointer is kept, and it is used after the built object is gone. So the
            // controller must not belong to that object.
            if (figure && hasEntrance) entry->second.controller = &figure->usedController();
        }
        built->destroy();
    }
    return entry->second;
}

// One that can't come in as its wave says stands outside, and its room stays locked.
void checkEntrances(const std::string& file, const EnemyCreat& room) {
    for (const EnemyCreat::Wave& wave : room.EnemyWaves)
        for (const EnemyClass& entry : wave.Enemys) {
            const AnimatorController* controller = comerOf(entry.Obj).controller;
            // Nothing to compare: the template has no animator, is empty or couldn't be built, or
            // its enemy is one of the ride's.
            if (!controller) continue;
            using enum EnemyComeAnimation;
            // The name of the state that the entrance needs: DefaultIdle with idleType 2 asks for
            // "ComeIdle2". Whatever isn't one of the three named ways is taken to need
            // "MoveToTrack", so a new way of coming needs its own case here.
            const std::string state = entry.enemyCome == ComeAnimation ? "Come"
                                      : entry.enemyCome == DefaultIdle
                                          ? fmt::format("ComeIdle{}", int(entry.idleType))
                                      : entry.enemyCome == Provoke ? "ComeProvoke"
                                                                   : "MoveToTrack";
            if (std::ranges::count(controller->states(), state, &AnimatorController::State::name) == 0)
                Log::error("{}.xml: room {}: {} can't come by {}: Controllers/{}.xml has no state \"{}\"",
                           file, room.object().path(), entry.Obj.name(), enumName(entry.enemyCome),
                           controller->name(), state);
        }
}

void checkRoom(const std::string& file, const EnemyCreat& room) {
    auto complain = [&](const char* what) {
        Log::error("{}.xml: room {}: {}", file, room.object().path(), what);
    };
    bool hasScene = hasSceneEnemies(room);
    if (hasScene && isJumpedOver(room.object()))
        complain("its trigger must reach up to 12: heroes jump over a lower one");
    if (room.object().get<SceneEnemyCreat>() && !hasScene) complain("its SceneEnemyCreat has no enemies");
    // Rooms of the ride are let off; others need exactly two doors.
    if (!room.isFlyShoot && room.DoorTFs.size() != 2) complain("it needs two doors");
    if (room.EnemyWaves.empty()) {
        if (!hasScene) complain("it has neither waves nor enemies, and would stay locked");
        // Nothing below applies without waves, and the next line reads the first one.
        return;
    }
    // A delay below untilClear brings a wave by time; from that value on it waits until the
    // enemies before it are gone. The first wave therefore has to wait if enemies stand in the
    // scene, and must not wait if nobody does, as nothing would set it off.
    bool comesByTime = room.EnemyWaves[0].creatDelayTm < EnemyCreat::untilClear;
    if (!comesByTime && !hasScene) complain("its first wave has no creatDelayTm, and would never come");
    if (comesByTime && hasScene)
        complain("its first wave must wait for the enemies of the scene: leave out creatDelayTm");
    for (const EnemyCreat::Wave& wave : room.EnemyWaves)
        for (const EnemyClass& entry : wave.Enemys)
            if (entry.spawnPointType == SpawnPointType::WithPlayer &&
                entry.enemyCome == EnemyComeAnimation::DefaultIdle)
                complain(
                    "an enemy that appears beside the hero can't wait for him: choose another enemyCome");
    checkEntrances(file, room);
}

auto find(const LevelInfor& record, ChapterGoalType kind) {
    // Gives the first goal of that kind or end(). The result points into the record, so checkWaves
    // can compare it with begin() to see whether it stands first.
    return std::find_if(record.levelGoals.begin(), record.levelGoals.end(),
                        [=](const LevelGoal& goal) { return goal.chapterGoalType == kind; });
}

// A goal of waves is met by their exact number.
void checkWaves(const std::string& level, const LevelInfor& record,
                const std::vector<Ref<EnemyCreat>>& rooms) {
    auto goal = find(record, ChapterGoalType::EnemyWaveMutiple);
    // Guard is looked for only when there is no goal of waves. If both are missing, the function
    // ends below before this flag is used.
    const bool isGuarded = goal == record.levelGoals.end();
    if (isGuarded) goal = find(record, ChapterGoalType::Guard);
    if (goal == record.levelGoals.end()) return;
    if (goal != record.levelGoals.begin())
        Log::error("{}: {} must be its first goal", level, enumName(goal->chapterGoalType));

    int count = 0;
    for (const Ref<EnemyCreat>& room : rooms) {
        // A room with three waves and enemies placed in the scene counts as four.
        count += int(room->EnemyWaves.size()) + hasSceneEnemies(*room);
        for (const EnemyCreat::Wave& wave : room->EnemyWaves)
            if (!wave.BossEnemys.empty())
                Log::error("{}: a boss's wave may come more than once: let BossMutiple be the goal", level);
    }
    // More waves are as wrong as fewer. Rooms with four and three need a goal of exactly 7.
    if (count != goal->waveMutiple)
        Log::error("{}: its rooms have {} waves, but its goal is {}", level, count, goal->waveMutiple);

    // They stand in the road's order. An empty wave waits until nobody is left.
    if (rooms.empty()) return;
    // A last room without any waves counts as empty too.
    const bool isEmpty = rooms.back()->EnemyWaves.empty() || rooms.back()->EnemyWaves.back().Enemys.empty();
    // One comparison covers both cases: a guarded level must end with an empty wave, and a level
    // with a goal of waves must not.
    if (isEmpty != isGuarded)
        Log::error("{}: its last wave {}", level,
                   isGuarded ? "must be empty: the ship leaves when nobody is left" : "needs an enemy");
}

// Goals that are met from the start don't end a level, and nobody fells more than come.
void checkGoals(const std::string& level, const LevelInfor& record, const std::vector<Ref<EnemyCreat>>& rooms,
                const Object& building) {
    using enum ChapterGoalType;
    // Also true for a level without goals, which is reported in the same way. The inner count is 1
    // for the four listed kinds and 0 for others.
    if (std::ranges::all_of(record.levelGoals, [](const LevelGoal& goal) {
            return std::ranges::count(std::array{TimeLimit, Revive, HpHave, NoDead}, goal.chapterGoalType);
        }))
        Log::error("{}: it is won at once: all its goals are met when it begins", level);
    if (find(record, Guard) != record.levelGoals.end() && !building.getBelow<SpaceShip>(true))
        Log::error("{}: it has no ship to guard", level);

    std::map<EnemyType, int> come;
    int all = 0;
    for (const Ref<EnemyCreat>& room : rooms) {
        // Counts everyone who can come, by kind and altogether: first those placed in the scene,
        // then those of the waves.
        if (Ref<SceneEnemyCreat> placed = room->object().get<SceneEnemyCreat>())
            for (const auto& entry : placed->SceneEnemys)
                if (entry.enemy) ++come[entry.enemy->enemyType], ++all;
        for (const EnemyCreat::Wave& wave : room->EnemyWaves) {
            for (const EnemyClass& entry : wave.Enemys)
                ++come[comerOf(entry.Obj).kind], ++all;
            for (const EnemyCreat::BossClass& entry : wave.BossEnemys) {
                // With him the sums would be too small, so the function ends and none of the
                // comparisons below is made for this level.
                if (entry.isSpecialBoss) return;  // he rises again, as another kind
                ++come[comerOf(entry.Obj).kind], ++all;
            }
        }
    }
    for (const LevelGoal& goal : record.levelGoals) {
        // This goal takes any kind, so the sum of all is what counts.
        if (goal.chapterGoalType == EnemyKillCnt && goal.enemyKillCnt > all)
            Log::error("{}: {} enemies come, but {} must fall", level, all, goal.enemyKillCnt);
        if (goal.chapterGoalType != EnemyMutiple && goal.chapterGoalType != BossMutiple) continue;
        for (const EnemyGoal& kind : goal.enemyGoal) {
            // If 5 Spiders must fall and two rooms bring 2 each, this reports 4 against 5. A kind
            // that doesn't come at all is entered by the lookup as 0, and so it is reported too.
            if (kind.enemyMount > come[kind.enmeyType])
                Log::error("{}: {} {} come, but {} must fall", level, come[kind.enmeyType],
                           enumName(kind.enmeyType), kind.enemyMount);
            // goalText would have no name to put in its sentence for such a kind.
            if (enemyNameKey(kind.enmeyType).empty())
                Log::error("{}: its goal shows {}, which has no name in src/level/GoalText.cpp", level,
                           enumName(kind.enmeyType));
        }
    }
}

// What two levels have alike when they share a road: its parts, and who comes there.
std::string outline(const Object& building, const std::vector<Ref<EnemyCreat>>& rooms) {
    // The text serves as a key: the names of the building's direct children, then those of the
    // enemies in the order of rooms and waves. Places, delays and enemies placed in the scene are
    // left out, so levels that differ only in these count as the same road.
    std::string text;
    for (const Object* part : building.children())
        text += part->name() + " ";
    for (const Ref<EnemyCreat>& room : rooms)
        for (const EnemyCreat::Wave& wave : room->EnemyWaves) {
            for (const EnemyClass& entry : wave.Enemys)
                text += entry.Obj.name() + " ";
            for (const EnemyCreat::BossClass& entry : wave.BossEnemys)
                text += entry.Obj.name() + " ";
        }
    return text;
}

// Whether its building suits the level. `roads` are the outlines of the levels before.
void checkBuilding(const std::string& level, int index, const LevelInfor& record,
                   const GameSceneManager::SceneBuilding& place, std::map<std::string, int>& roads) {
    if (place.DoorTFs.size() != 2) Log::error("{}: its building needs two ends in DoorTFs", level);
    // Collected once for all the checks. checkWaves relies on their order, since it takes the last
    // one for the end of the road.
    const std::vector<Ref<EnemyCreat>> rooms = place.building->allBelow<EnemyCreat>(true);
    checkWaves(level, record, rooms);
    checkGoals(level, record, rooms, *place.building);
    // The first level with an outline keeps the entry. If levels 2, 5 and 9 are alike, both 5 and
    // 9 are reported as sharing the road of 2.
    auto [same, isNew] = roads.try_emplace(outline(*place.building, rooms), index);
    if (!isNew) Log::error("{}: it shares the road of level {}", level, same->second);
    // Only a level that is won by arriving needs a gate, so the rest is left out for others.
    if (find(record, ChapterGoalType::Rechive) == record.levelGoals.end()) return;
    const Ref<RoadEndGoal> gate = place.building->getBelow<RoadEndGoal>(true);
    if (!gate)
        Log::error("{}: its goal is the end of the road, but that has no gate", level);
    else if (isJumpedOver(gate->object()))
        Log::error("{}: its gate must reach up to 12: heroes jump over a lower one", level);
}

void checkLevel(int index, const LevelInfor& record, std::map<std::string, int>& roads) {
    const std::string level = fmt::format("level {} in Scenes/{}.xml", index, record.chapterName);
    // Each level gets a freshly built scene, even if it shares the chapter with the one before.
    const auto roots = Template("Scenes/" + record.chapterName).buildAll();
    for (const BuiltRoot& root : roots)
        for (const Ref<GameSceneManager>& scene : root.object->allBelow<GameSceneManager>(true)) {
            // A building belongs to a level by its levelId, which must equal the record's place in
            // levelInfors. Inserting a record shifts the numbers of all that follow. If two
            // entries have the same number, the first is checked.
            const auto place =
                std::ranges::find(scene->sceneBuildings, index, &GameSceneManager::SceneBuilding::levelId);
            if (place == scene->sceneBuildings.end())
                Log::error("{}: the scene has no building for it", level);
            else
                checkBuilding(level, index, record, *place, roads);
        }
    // Only after all checks, because the rooms and gates they use belong to these roots. What
    // outlives the scene is the outline in `roads`, which is plain text.
    for (const BuiltRoot& root : roots)
        root.object->destroy();
}

void checkLevels(const std::string& file, const LevelManger& levels) {
    if (levels.maxEnemyCount <= 0)
        Log::error("{}.xml: with a maxEnemyCount of 0 no room releases anybody", file);
    // One map for all levels, so those of different chapters are compared with each other as well.
    std::map<std::string, int> roads;
    for (size_t i = 0; i < levels.levelInfors.size(); ++i)
        checkLevel(int(i), levels.levelInfors[i], roads);
    for (size_t i = 0; i < levels.levelStarsInfors.size(); ++i)
        for (const LevelGoal& goal : levels.levelStarsInfors[i].levelGoals)
            if (goal.chapterGoalType > ChapterGoalType::EnemyKillCnt)
                Log::error("{}.xml: level {}: no screen has a text for the star goal {}", file, i,
                           enumName(goal.chapterGoalType));
}

// Each object ties a check to the type of component it examines. Nothing here calls the functions
// otherwise, so without these two no check would run.
Checker::Rule<EnemyCreat> rooms(checkRoom);
Checker::Rule<LevelManger> levels(checkLevels);

}  // namespace
