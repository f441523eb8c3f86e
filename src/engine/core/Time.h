#pragma once

namespace engine {

// Game time and real time. Both advance in fixed steps of the logic frame, so that a run repeats exactly;
// real time goes on in a pause.
class Time {
public:
    static constexpr float frameLength = 1.f / 60;  // seconds of real time in one logic frame

    // Seconds of game time since the start, and those that this frame adds: 0 while paused.
    static double game();
    static float gameStep();
    // Seconds of real time since the start, and those that this frame adds.
    static double real();
    static float realStep();
    // Logic frames since the start.
    static long frame();

    // Game time has one owner: 0 while paused, else the normal scale times the slow motion in force. So no
    // slow motion can end a pause. All three count from the next frame on.
    static void setPaused(bool paused);
    static bool paused();
    static void setNormalScale(float scale);
    static float normalScale();
    static void setSlowMotion(float factor);  // 1: none
    static float slowMotion();
    static float scale();

    // Called by the frame, first of all.
    static void advance();
    // For tests, and for a new run: both clocks, the frame counter and all scales.
    static void reset(double game = 0, double real = 0, long frame = 0);
};

}  // namespace engine
