/*
 * Counts open pauses and tells the engine's clock whether one is left; the normal scale is passed
 * on apart from that.
 */
#include "framework/TimeScale.h"

#include "engine/core/Time.h"

int TimeScale::pauseNum = 0;
float TimeScale::normalTimeScale = 1;

// Two pauses and one resume leave 1, so time still stands. A resume at 0 is ignored and can't
// cancel a later pause.
void TimeScale::SetPause(bool isPause) {
    if (isPause)
        ++pauseNum;
    else if (pauseNum > 0)
        --pauseNum;
    engine::Time::setPaused(pauseNum > 0);
}

void TimeScale::SetNormalTimeScale(float timeScale) {
    normalTimeScale = timeScale;
    engine::Time::setNormalScale(timeScale);
}
