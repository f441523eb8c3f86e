#pragma once
#include "framework/Clock.h"
#include "framework/Game.h"

// The stamina that starting a level costs. It comes back by the wall clock, also while the game is closed.
class EnargyManager : public Component {
public:
    static Ref<EnargyManager> self;

    int MAX_NUM = 50;       // stamina grows back up to here
    int REVECT_TIME = 300;  // seconds a point takes
    FIELDS(MAX_NUM, REVECT_TIME)

    int CurEnargy() const { return curEnargy; }
    // Takes (below 0) or gives stamina. False, and nothing changes, when there is none to take.
    bool updateEnargy(int num);
    // A grant; stamina never exceeds 999.
    void AddEnargy(int num);
    // Time until the next point: "04:59".
    std::string getSubTime() const;

    void firstFrame() override;
    void frame() override;

private:
    void followClock();  // full: the clock rests; else it runs
    void getEnargyData();
    void saveEnargyData();

    int curEnargy = 0;
    int subTime = 0;           // seconds until the next point
    DateTime startEnargyTime;  // when the running interval began
    bool beEnaryTime = false;  // an interval is running
};
