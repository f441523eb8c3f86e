/*
 * Reckons stamina from the time that has passed on the wall clock instead of counting frames.
 * frame() turns whole intervals since startEnargyTime into points, while updateEnargy and
 * AddEnargy change the amount and then let followClock start or stop the interval. Each of these
 * changes is saved at once, and firstFrame loads what was saved.
 */
#include "framework/EnargyManager.h"

#include "engine/services/Preferences.h"

Ref<EnargyManager> EnargyManager::self;

static constexpr int mostEnargy = 999;  // grants end here

void EnargyManager::firstFrame() {
    self = this;
    getEnargyData();
}

void EnargyManager::frame() {
    if (curEnargy >= MAX_NUM) return;
    if (!beEnaryTime) {
        followClock();
        saveEnargyData();
    }
    long elapsed = Clock::now().secondsSince(startEnargyTime);
    if (elapsed < 0) {  // the clock was set back
        startEnargyTime = Clock::now();
        elapsed = 0;
        saveEnargyData();
    }
    long points = elapsed / REVECT_TIME;
    if (points >= 1) {
        if (curEnargy + points < MAX_NUM) {
            // The start moves on by whole intervals, so that the rest isn't lost: after 700 s at
            // 300 s a point, 2 points come, the start moves by 600 s and 100 s still count.
            startEnargyTime = startEnargyTime.plusSeconds(points * REVECT_TIME);
            curEnargy += int(points);
        } else {
            beEnaryTime = false;
            curEnargy = MAX_NUM;
        }
        saveEnargyData();
    }
    // In the same example 300 × 3 − 700 = 200 s are left.
    subTime = int(REVECT_TIME * (points + 1) - elapsed);
}

bool EnargyManager::updateEnargy(int num) {
    if (num < 0 && curEnargy < 1) return false;
    curEnargy += num;
    followClock();
    saveEnargyData();
    return true;
}

void EnargyManager::AddEnargy(int num) {
    // The cap is the larger of the two, so a MAX_NUM above 999 can still be reached.
    curEnargy = int(std::min<long>(long(curEnargy) + num, std::max(mostEnargy, MAX_NUM)));
    followClock();
    saveEnargyData();
}

// An interval that runs already keeps its start, so spending again doesn't set the wait back.
void EnargyManager::followClock() {
    if (curEnargy >= MAX_NUM) {
        subTime = 0;
        beEnaryTime = false;
    } else if (!beEnaryTime) {
        startEnargyTime = Clock::now();
        beEnaryTime = true;
    }
}

std::string EnargyManager::getSubTime() const {
    return fmt::format("{:02}:{:02}", subTime / 60, subTime % 60);
}

void EnargyManager::getEnargyData() {
    if (!Preferences::has("curEnargy")) {
        curEnargy = MAX_NUM;
        saveEnargyData();
        return;
    }
    curEnargy = std::clamp(Preferences::getInt("curEnargy", MAX_NUM), 0, std::max(mostEnargy, MAX_NUM));
    auto start = DateTime::parse(Preferences::getText("startEnargyTime"));
    // A start that can't be parsed counts as no interval; below MAX_NUM, frame() then begins a new
    // one.
    beEnaryTime = start && Preferences::getText("beEnaryTime") == "1";
    startEnargyTime = start.value_or(Clock::now());
}

void EnargyManager::saveEnargyData() {
    Preferences::setInt("curEnargy", curEnargy);
    Preferences::setText("startEnargyTime", startEnargyTime.text());
    Preferences::setText("beEnaryTime", beEnaryTime ? "1" : "0");
}

COMPONENT(EnargyManager, Component)
