#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "level/LevelInfor.h"
#include "Playtester.h"

// What a player owns by the time a level's turn comes: a row of players.tsv, which play_through.py writes.
struct Owned {
    int isHard, index;
    int level;                                          // of all heroes
    int life, attack, critRate, critDamage, dodgeRate;  // training of the first hero
    int weapon, stars;                                  // his
    int pet;                                            // level of all pets
    int skills;
    int passed;  // normal levels up to this one are won by then

    static const Owned& at(ChapterMode mode, int index);
};

// A level that is played once.
struct Visit {
    ChapterMode mode = NormalMode;
    int index = 0;   // of the level, or the stage. In the gold dungeon how many chapters he has won
    int behind = 0;  // the player is only as strong as so many levels earlier
    Playtester::Kind kind = Playtester::Kind::Skilled;
    uint32_t seed = 1;
    bool isImmortal = false;         // to see whether there is a way at all
    float patience = 600;            // seconds of game time after which it has no end
    std::filesystem::path pictures;  // a folder, or none
    float pictureEvery = 5;          // seconds of game time
    glm::ivec2 pictureSize{1280, 720};
    bool watchesOpening = false;  // else he skips it

    struct Result {
        bool isWon = false;
        float seconds = 0;
        int hits = 0;         // that took hit points
        float lost = 0;       // what they took, in lives
        float leastLife = 1;  // share
        int stars = 0;        // a bit for each
        float place = 0;      // where along the road it ended
        int room = 0;         // how many rooms had closed
        int gold = 0;         // that he earned: coins, and the reward of a victory
    };
    Result play() const;

    std::string name() const;  // "3-2", "hard 3-2", "boss 3", "gold 3"

private:
    void own() const;  // what a player has by then
    void chooseTeam(const Owned& owned) const;
    void enter() const;
    void tellWhoIsLeft() const;
};
