/*
 * Plays one level from a fresh game to its end with a Playtester at the keys, and sums up how it
 * went. The strength that the hero brings comes from a table of rows, one for each level, and is
 * written into the save before the level loads. The steps share their state through the
 * singletons: startGame() has to bring up DataManager and LevelManger before own() and enter()
 * touch them. After that a loop lets the Playtester press its keys, steps a frame and reads the
 * hero's life, place and room, until the level is won, lost or out of time.
 */
#include "Visit.h"

#include <fstream>
#include <numeric>

#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/Payment.h"
#include "data/StageProgress.h"
#include "enemies/Enemy.h"
#include "engine/content/Scenes.h"
#include "engine/draw/Render.h"
#include "engine/draw/Screen.h"
#include "engine/Frame.h"
#include "engine/services/Preferences.h"
#include "engine/ui/Canvas.h"
#include "framework/Canvas3DManager.h"
#include "framework/Clock.h"
#include "framework/start/GameManager.h"
#include "framework/UIManager.h"
#include "level/LevelManger.h"

static constexpr int levelsOfChapter = StageProgress::levelsPerChapter;

// The table is read once, at the first call, and never changes after that, so the returned
// reference stays valid. The path is relative: run from the root of the project, or the table
// stays empty and the lookup throws.
const Owned& Owned::at(ChapterMode mode, int index) {
    static const std::vector<Owned> all = [] {
        std::vector<Owned> rows;
        std::ifstream file("tools/playtest/players.tsv");
        std::string heading;
        std::getline(file, heading);
        Owned row;
        // The order of the columns is fixed here. Reading stops at the first row that doesn't
        // parse, and the rows after it are left out.
        while (file >> row.isHard >> row.index >> row.passed >> row.level >> row.life >> row.attack >>
               row.critRate >> row.critDamage >> row.dodgeRate >> row.weapon >> row.stars >> row.pet >>
               row.skills)
            rows.push_back(row);
        return rows;
    }();
    // A boss's stage opens after the last level of its chapter; the gold dungeon with the first level.
    const int level =
        mode == BossDungeon   ? std::min((index + 1) * levelsOfChapter, DataManager::ChapterMaxNum - 1)
        : mode == GoldDungeon ? std::clamp(index * levelsOfChapter, 1, DataManager::ChapterMaxNum - 1)
                              : index;
    // Bosses and the gold dungeon look among the normal rows, since only HardMode asks for hard
    // ones.
    for (const Owned& row : all)
        if (row.isHard == (mode == HardMode) && row.index == level) return row;
    throw std::runtime_error("tools/playtest/players.tsv has no such level");
}

static void train(SavePlayer& hero, const Owned& owned) {
    hero.stageI = owned.stars;
    hero.lifeLevel = owned.life;
    hero.atkLevel = owned.attack;
    hero.critRateLevel = owned.critRate;
    hero.critDamageLevel = owned.critDamage;
    hero.dodgeRateLevel = owned.dodgeRate;
    hero.saveWeapons[0].weaponLevel = owned.weapon;
    for (SkillProperty& skill : hero.saveSkills)
        skill.skillLevel = owned.skills;
    constexpr int otherSlots = 5;  // the highest level of skills that nobody learns
    // The first three slots keep the full level. With owned.skills at 8 they get 8 and the others
    // 5; with 4 all get 4.
    for (size_t slot = 3; slot < hero.saveSkills.size(); ++slot)
        hero.saveSkills[slot].skillLevel = std::min(hero.saveSkills[slot].skillLevel, otherSlots);
}

void Visit::own() const {
    DataManager& data = *DataManager::Instance;
    const bool isHard = mode == HardMode;
    // The index of the last level passed, so -1 means none yet. If chapters had ten levels, the
    // boss with index 1 would give 19.
    const int passed = mode == BossDungeon   ? (index + 1) * levelsOfChapter - 1
                       : mode == GoldDungeon ? std::max(index * levelsOfChapter - 1, 0)
                                             : index - 1;
    // The hero may be weaker than usual here: he gets the row of an earlier level, but no earlier
    // than the first. For bosses, behind counts chapters.
    const Owned& owned = Owned::at(mode, std::max(0, index - behind));

    // On hard levels the normal progress comes from the table, from the row of this very level and
    // not from the one behind.
    data.savePassChapterI = isHard ? Owned::at(mode, index).passed : passed;
    if (isHard) data.savePassHardChapterI = passed;
    data.saveRoleLevel = owned.level;
    if (data.savePassChapterI >= 0) data._savePets[0].isHave = true;
    data.CheckUnlockRoleOrPet();

    train(data._savePlayers[0], owned);
    // An empty place is -1, for pets too; the Playtester calls no pet from such a place.
    data.curPlayerArray = {0, data._savePlayers[1].isHave ? 1 : -1};
    data.curPlayerI = 0;

    data.curPetArray = {-1, -1, -1};
    size_t place = 0;
    // Each pet he has is trained, but only the first ones find a place in the team.
    for (int pet = 0; pet < int(data._savePets.size()); ++pet) {
        PetProperty& saved = data._savePets[size_t(pet)];
        if (!saved.isHave) continue;
        saved.petLevel = owned.pet;
        constexpr int levelsOfStar = 10;
        // Ten levels to a stage: pet level 10 gives stage 1, 11 gives 2, and 25 gives 3. A higher
        // stage that the pet already has is kept.
        saved.petStageI = std::max(saved.petStageI, 1 + (owned.pet - 1) / levelsOfStar);
        if (place < data.curPetArray.size()) data.curPetArray[place++] = pet;
    }
    // Has to follow the usual team, which it overwrites, and precede curPetI, which is taken from
    // the result.
    if (kind == Playtester::Kind::Wild) chooseTeam(owned);
    data.curPetI = data.curPetArray[0];
    data.ReLoadRoleExp();
}

// Any two heroes, as strong as the first one is by then, with finishers, and any three pets.
void Visit::chooseTeam(const Owned& owned) const {
    constexpr int starsOfFinisher = 3;
    DataManager& data = *DataManager::Instance;
    std::vector<int> heroes(data._savePlayers.size()), pets(data._savePets.size());
    // Shuffles the indices, so that taking them from the front gives nobody twice. There must be
    // at least as many heroes and pets as places.
    for (auto* all : {&heroes, &pets}) {
        std::iota(all->begin(), all->end(), 0);
        for (size_t i = 0; i + 1 < all->size(); ++i)
            std::swap((*all)[i], (*all)[size_t(Random::range(int(i), int(all->size())))]);
    }
    for (size_t place = 0; place < data.curPlayerArray.size(); ++place) {
        data.curPlayerArray[place] = heroes[place];
        SavePlayer& hero = data._savePlayers[size_t(heroes[place])];
        train(hero, owned);
        hero.isHave = true;
        // Only after train(), which sets the stage to that of the table.
        hero.stageI = std::max(hero.stageI, starsOfFinisher);
    }
    for (size_t place = 0; place < data.curPetArray.size(); ++place) {
        data.curPetArray[place] = pets[place];
        PetProperty& pet = data._savePets[size_t(pets[place])];
        pet.isHave = true;
        pet.petLevel = owned.pet;
    }
    data.curPlayerI = data.curPlayerArray[0];
}

static void waitFor(const char* what, const std::function<bool()>& happened) {
    constexpr int patience = 3000;  // frames
    // Asks before it steps, so what is already there costs no frame.
    for (int i = 0; !happened(); ++i) {
        if (i == patience) throw std::runtime_error(std::string(what) + " doesn't come");
        Frame::step();
    }
}

// One bit for each star, not their number: the first and the third give 1 + 4 = 5.
static int starsOf(const LevelManger& level) {
    int stars = 0;
    for (size_t i = 0; i < level.starResults.size(); ++i)
        stars |= int(level.starResults[i].isReached) << i;
    return stars;
}

// A new player's game, up to its menus, with all that levels need.
static void startGame() {
    Clock::set(DateTime{2026, 5, 10, 12});
    Preferences::open({});
    Scenes::load("Launch");
    waitFor("the game", [] { return bool(DataManager::Instance); });
    constexpr int greetings = 60;  // frames until its first panels are open
    for (int i = 0; i < greetings; ++i)
        Frame::step();
    UIManager::CloseUIAll();
    Canvas3DManager::Instance->ChangeCamera(0);  // what stood before them
    Scenes::load("Data");
    waitFor("its levels", [] { return bool(LevelManger::Instance); });
}

void Visit::enter() const {
    DataManager& data = *DataManager::Instance;
    data.selectChapterMode = mode;
    const bool isLevel = mode == NormalMode || mode == HardMode;
    if (isLevel) data.selectChapterI = index;
    if (mode == BossDungeon) data.SelectBossChapter = index;
    // The gold dungeon takes its level from the save; there index only decides strength and name.
    const int level = mode == GoldDungeon ? data.GoldChapterLevel : index;
    if (!LevelManger::Instance->loadGameLevel(level)) throw std::runtime_error("there is no such level");
    UIManager::CloseUIAll();
}

Visit::Result Visit::play() const {
    if (!pictures.empty()) Screen::open({.title = "", .size = pictureSize, .offscreen = true});
    // Before startGame(), so that whatever draws from Random on the way in follows the seed too.
    Random::seed(seed);
    startGame();
    own();
    enter();

    const int gold = Payment::GetItem(ItemIdEnum::JinBi).Count;
    Playtester player(kind, seed);
    Result result;
    Ref<Player> hero;
    float life = 0, nextPicture = 0.4f;
    bool wasInRoom = false;
    // A second limit, in frames, because result.seconds stands still until the hero has come. A
    // patience of 100 gives 9000 frames.
    const int frames = int(patience * 60 * 1.5f);
    const auto savePicture = [this](const std::string& moment) {
        Canvas::numberAll();
        Render::picture();
        Screen::savePicture(pictures / fmt::format("{}_{}.png", name(), moment));
    };
    for (int i = 0; i < frames && result.seconds < patience; ++i) {
        LevelManger& level = *LevelManger::Instance;
        constexpr int fromFinisherToFinisher = 900;  // frames
        if (kind == Playtester::Kind::Wild && i % fromFinisherToFinisher == 0)
            level.CurDodgeRate = level.MaxDodgeNum;
        // The opening is watched without keys, but a PanelJuqing on top still needs the Playtester
        // to close it.
        const bool isOpening =
            watchesOpening && !level.isPlayerCome && !UIManager::isOpen(EnumUIType::PanelJuqing);
        if (!isOpening) player.play();
        Frame::step();
        constexpr int second = 60;  // frames
        if (isOpening && !pictures.empty() && i % second == 0)
            savePicture(fmt::format("0opening{:02}", i / second));
        if (!Player::Instance || !level.isPlayerCome) continue;

        // What he lost since the last frame. Who has just come isn't set up yet
        if (hero != Player::Instance) life = 0;
        hero = Player::Instance;
        // Life is 0 for a hero who has just come, so his first frame counts no hit. Falling from
        // 100 to 80 of 200 is one hit and adds 0.1 to lost, however many blows landed in that
        // frame.
        if (hero->curHp < life - 0.5f) {
            ++result.hits;
            result.lost += (life - hero->curHp) / hero->HP;
        }
        // Refilled after the loss is counted: hits and lost still add up, while leastLife sees a
        // full bar.
        if (isImmortal) hero->curHp = hero->HP;
        if (life > 0) result.leastLife = std::min(result.leastLife, std::max(0.f, hero->curHp / hero->HP));
        life = hero->curHp;
        result.seconds = level.curLevelUsedTm;
        result.place = hero->object().position().z;
        // Counts entries, not frames: only the change from outside to inside adds one.
        if (level.isInAttackRoom && !wasInRoom) ++result.room;
        wasInRoom = level.isInAttackRoom;

        if (!pictures.empty() && result.seconds > nextPicture) {
            nextPicture += pictureEvery;
            savePicture(fmt::format("{:03}", int(result.seconds)));
        }
        result.isWon = GameManager::gamestate == GameState::Win;
        if (result.isWon) result.stars = starsOf(level);
        // Needing a revival ends the visit, and it isn't won.
        const bool isDown = UIManager::panelGame && UIManager::panelGame->tfRevive->active();
        if (result.isWon || isDown || GameManager::gamestate == GameState::Failed) break;
    }
    result.gold = Payment::GetItem(ItemIdEnum::JinBi).Count - gold;
    if (result.seconds >= patience) tellWhoIsLeft();
    return result;
}

void Visit::tellWhoIsLeft() const {
    const auto placeOf = [](const Object& object) {
        const vec3 place = object.position();
        return fmt::format("{:.1f} {:.1f} {:.1f}", place.x, place.y, place.z);
    };
    std::string left;
    // The dead are not left out; the state printed with each tells more.
    for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys)
        if (enemy)
            left += fmt::format("; {} ({}) at {}", enumName(enemy->enemyType), enumName(enemy->curStateType),
                                placeOf(enemy->object()));
    Log::error("{}, seed {}: no end, he is at {}{}", name(), seed, placeOf(Player::Instance->object()), left);
}

// Bosses count from 1 here, so index 0 is "boss 1", while the gold dungeon shows its index as it
// is, and none for 0.
std::string Visit::name() const {
    const std::string level = StageProgress::levelName(index);
    if (mode == BossDungeon) return fmt::format("boss {}", index + 1);
    if (mode == GoldDungeon) return index > 0 ? fmt::format("gold {}", index) : "gold";
    return mode == HardMode ? "hard " + level : level;
}
