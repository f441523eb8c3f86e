#pragma once

// What a spend was for, as the consumption log tells it.
struct LogData {
    int pageName = 0;   // the screen on which it happened
    int type = 0;       // why: 1 is a purchase
    int forItemId = 0;  // what the player got for it
    int itemCount = 0;

    // A page below 1 stands for the screen that is open.
    static LogData Get(int type, int forItemId, int count, int pageName);
    // The developers' log says what is missing.
    static bool IsNullOrEmpty(const LogData* record);
};
