/*
 * Puts the goals of a level and their results into the player's words. The kind of goal picks a
 * text key, DataManager gives the text, and the numbers are filled in. Lists of enemies are put
 * together piece by piece instead, because places differ in order and blanks. An empty string
 * means that a place has nothing to say about a goal, and the function for several goals leaves
 * such a goal out.
 */
#include "level/GoalText.h"

#include "data/DataManager.h"
#include "engine/ui/Format.h"
#include "level/LevelManger.h"

static std::string text(std::string_view key) {
    return DataManager::Instance->GetText(std::string(key));
}

std::string_view enemyNameKey(EnemyType enemyType) {
    // Kinds may share a key, as Tyrvane and SablethornBoss do, so a key doesn't identify a kind.
    // The values are literals, so the returned view stays valid.
    static const std::map<EnemyType, const char*> textKeys{
        {EnemyType::ChuShou, "Enemy1"},
        {EnemyType::Tyrvane, "Enemy2"},
        {EnemyType::SablethornBoss, "Enemy2"},
        {EnemyType::Olverast, "Enemy3"},
        {EnemyType::Kelbrant, "Enemy4"},
        {EnemyType::FlyEnemy, "Enemy5"},
        {EnemyType::LandCloseEnemy, "Enemy6"},
        {EnemyType::Garrowmere, "Enemy7"},
        {EnemyType::Spider, "Enemy8"},
        {EnemyType::SmallSpider, "Enemy9"},
        {EnemyType::Pellgrane, "Enemy10"},
        {EnemyType::Holvaren, "Enemy11"},
        {EnemyType::Sablethorn, "Enemy12"},
        {EnemyType::Tamberic, "Enemy13"},
        {EnemyType::Durmoth, "The_ultimate_body"},
        {EnemyType::SpeicalDurmoth_New, "The_ultimate_body"},
        {EnemyType::Ombrekk, "Body_Gorrel"},
        {EnemyType::Nethrax, "Enemy14"},
        {EnemyType::Quellox, "Dark_Gorrel"},
        {EnemyType::Vintrel, "Enemy15"},
        {EnemyType::SmallChuShou, "Enemy17"},
        {EnemyType::HolvarenBoss, "Man_of_Steel"},
        {EnemyType::LandCloseEnemyBoss, "Enemy16"},
        {EnemyType::IceDragon, "Polar_Ice"},
    };
    auto key = textKeys.find(enemyType);
    return key == textKeys.end() ? "" : key->second;
}

// Two words with one blank between them: some texts end with one already.
static void addWord(std::string& line, const std::string& word) {
    if (!line.ends_with(' ')) line += ' ';
    line += word;
}

// A list goes on.
static void addListSign(std::string& line) {
    // In results a single enemy ends with a blank: "Spider " loses it here, so that the sign
    // follows the name directly.
    if (line.ends_with(' ')) line.pop_back();
    line += text("LIST_SIGN");
}

static std::string kills(const LevelGoal& goal, GoalPlace place) {
    bool isBoss = goal.chapterGoalType == ChapterGoalType::BossMutiple;
    std::string line = text(place == GoalPlace::Result ? (isBoss ? "KILL_BOSS" : "Kill_monster")
                                                       : (isBoss ? "Beat" : "Kill"));
    std::string before;
    for (const EnemyGoal& enemy : goal.enemyGoal) {
        std::string name = LevelManger::EnemyName(enemy.enmeyType);
        // Names are compared, not kinds, and only with the entry just before. Ordinary enemies
        // that repeat stay in the list.
        if (isBoss && name == before) continue;  // he rises again, by the same name
        // An empty `before` marks the first entry, which gets no sign.
        if (!before.empty()) addListSign(line);
        before = name;
        std::string count = std::to_string(enemy.enemyMount);
        // Here the number stands behind the name, and a single enemy has none. The other places
        // put it in front, with blanks or without, and leave it out for bosses.
        if (place == GoalPlace::Result)
            line += enemy.enemyMount == 1 ? name + ' ' : format(text("Pair"), name, enemy.enemyMount);
        else if (place == GoalPlace::Banner)
            line += isBoss ? name : count + text("Zhi") + name;
        else if (isBoss)
            addWord(line, name);
        else
            for (const std::string& word : {count, text("Zhi"), name})
                addWord(line, word);
    }
    return line;
}

static int percent(float share) {
    constexpr float rounding = 0.001f;  // 0.29 is a little less than 29 %
    // The conversion cuts off the rest: 0.295 gives 29, not 30.
    return int(share * 100 + rounding);
}

std::string goalText(const LevelGoal& goal, GoalPlace place) {
    switch (goal.chapterGoalType) {
        case ChapterGoalType::TimeLimit:
            return format(text("Clearance_within_seconds"), int(goal.limitTm));
        case ChapterGoalType::EnemyMutiple:
        case ChapterGoalType::BossMutiple:
            return kills(goal, place);
        case ChapterGoalType::Revive:
            // A reviveCount of 3 is shown as 2, the highest number that still meets the goal.
            return format(text("The_number_exceed"), goal.reviveCount - 1);  // so many lose it
        case ChapterGoalType::HpHave:
            return format(text("The_blood_volume"), percent(goal.hpSurplus));
        case ChapterGoalType::EnemyWaveMutiple:
            return format(text("Kill_wave_monster"), goal.waveMutiple);
        case ChapterGoalType::Combo:
            return format(text("The_number_reaches"), goal.comboCount);
        case ChapterGoalType::NoDead:
            return text("Clearance_without_resurrection");
        case ChapterGoalType::Rechive:
            return text("Arrival_end");
        case ChapterGoalType::EnemyKillCnt:
            return format(text("Destroy_monsters"), goal.enemyKillCnt);
        case ChapterGoalType::Guard:
            // Told on the banner only. Elsewhere it is empty, and the list below passes over it.
            return place == GoalPlace::Banner ? text("Guarding_spaceship") : "";
        default:
            return "";
    }
}

std::string goalText(const std::vector<LevelGoal>& goals, GoalPlace place) {
    std::string line;
    for (const LevelGoal& goal : goals) {
        std::string next = goalText(goal, place);
        // Skipped before a sign is added, so an empty goal leaves no stray sign at the start, in
        // the middle or at the end.
        if (next.empty()) continue;
        // From the second text on, a sign comes first and the text's first letter becomes small.
        // The cast there matters: tolower must not get a negative value, which a plain char can
        // hold.
        if (!line.empty()) {
            addListSign(line);
            next[0] = char(std::tolower(uint8_t(next[0])));  // one sentence
        }
        line += next;
    }
    return line;
}

std::string resultText(const LevelGoal& goal, const GoalResult& result) {
    int count = int(result.count);
    switch (goal.chapterGoalType) {
        case ChapterGoalType::TimeLimit:
            // Rounded up: 73.2 seconds show as 74. Cut off, they would read 73 and seem to keep a
            // limit of 73.
            return format(text("Second"), int(std::ceil(result.count)));
        case ChapterGoalType::Revive:
            return format(text("Time"), count);
        case ChapterGoalType::HpHave:
            // The same rounding as in goalText, so that goal and result agree when they are equal.
            return format("{0}%", percent(result.count));
        case ChapterGoalType::EnemyWaveMutiple:
            return format(text("Wave"), count);
        case ChapterGoalType::Combo:
            return format(text("Combo_reached"), count);
        default:
            // The remaining kinds have no number to show, only whether they were reached.
            return text(result.isReached ? "Succ" : "Fail");
    }
}
