#pragma once

// How a hero's roll answers hits. Times are seconds of real time.
struct RollTimes {
    float first = 0.3f;   // so long it dodges them,
    float second = 0.5f;  // and so much longer lasts the slow motion that a dodge brings,
    float slow = 0.6f;    // with this speed of the game
    float hurt = 0.5f;    // so long after a hit a roll still counters it
    float whole() const { return first + second; }
};
