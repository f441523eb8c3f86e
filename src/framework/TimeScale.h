#pragma once

// Pauses that nest: game time stands while at least one opener has not resumed it.
class TimeScale {
public:
    static void SetPause(bool isPause);
    static bool GetCurIsPause() { return pauseNum > 0; }
    // The scale that game time has when no pause is open.
    static void SetNormalTimeScale(float timeScale);

    static int pauseNum;           // open pause requests
    static float normalTimeScale;  // 1: as fast as real time
};
