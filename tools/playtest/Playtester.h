#pragma once
#include <map>
#include <string>
#include <vector>

#include "framework/Game.h"

class Enemy;
class EnemyStrike;
class GamePanel;

// Plays levels by keys, as players do. Call play() before each frame.
class Playtester {
public:
    enum class Kind {
        Striker,  // runs and strikes
        Skilled,  // also rolls at two of three blows that he sees coming, and uses all that he has
        Wild      // runs, strikes, and presses whatever there is at any moment
    };
    Playtester(Kind kind, uint32_t seed) : kind(kind), chance(seed) {}

    void play();

private:
    // --- keys
    void hold(std::string_view key, bool isHeld);
    void tap(std::string_view key);
    void letGo();  // of all that are held
    static bool isTurn(int frames) { return Time::frame() % frames == 0; }
    std::vector<std::string> tapped;         // they come up again in the next frame
    std::map<std::string, bool> heldBefore;  // keys that hold() was asked for

    // --- what lies over the level
    bool answerPanels();
    bool playDuel(GamePanel& panel);
    int lessonKey = 0;  // of those that a lesson may ask for, the next to try

    // --- on the road
    void goOn();
    bool isGapAhead(float side) const;
    bool waitForDanger(float side);
    bool leaveDanger();
    bool isOverIsland(float side) const;
    bool waitForLand(float side);
    void jumpOverGap(float side);
    void run(float side);
    bool isRunningUp(float side);
    float stoodAt = 0;      // height of the last ground below him
    float landless = 0;     // seconds before a wide gap
    float waited = 0;       // seconds before something dangerous
    float stuck = 0;        // seconds without getting on
    float backWay = 1;      // seconds that he goes back next
    float farthest = -1e9;  // that he came along the road,
    float reached = -1e9;   // and that he came since he turned back

    // --- fights
    Ref<Enemy> nearest() const;
    void fight(const Enemy& enemy);
    bool ringBell();
    void useAll(const Enemy& enemy);
    void useAnything();
    bool seesBlow();
    struct Blow {
        float time = 0;  // of its clip, when it was looked at last
        bool isSeen = false, isAnswered = false;
    };
    std::map<const Enemy*, Blow> blows;

    // --- the ride
    enum class Escape { None, Jump, Duck };
    struct Shot {
        vec3 place{0};  // seen from him, when it was looked at last
        bool isSeen = false;
    };
    void drive();
    bool isTargetHigh() const;
    Escape escapeFromShots();
    std::map<const EnemyStrike*, Shot> shots;
    std::vector<std::pair<float, std::string>> obstacles;  // where along the road, and of what kind
    Ref<Object> road;                                      // theirs

    const Kind kind;
    SideRandom chance;
};
