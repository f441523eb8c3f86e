#pragma once
#include <string>

#include "sdk/ILog.h"

struct LogData;

// Writes the logs of play, screens and spending. They go to the log service.
class LLogSender {
public:
    static void Initialize();  // from now on every spend of diamonds or gold is logged

    static void SendStartGameLog();  // a level starts
    static void sendPlayLog(bool won, int reviveCount, float distance, int score, float playTime, int coins);
    static void SendPageLog(bool isPage, const std::string& from, const std::string& to,
                            const std::string& mark);
    static void sendConsumeLog(int count, int itemId, const LogData* record);

    // The publisher's switches: {"status": 1, "data": [1, 0, …]}, one for each kind of log. All are on
    // before.
    static void onGotInitLog(const std::string& answer);
    static bool IsLogOn(LLogType kind);
    // What a spend was for, as "type_item"; "-1_-1" for none.
    static std::string GetData(const LogData* record);
};
