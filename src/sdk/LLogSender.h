#pragma once
#include <string>

struct LogData;

// Writes the logs of play, screens and spending. They go to the log service.
class LLogSender {
public:
    static void Initialize();  // from now on every spend of diamonds or gold is logged

    static void sendPlayLog(bool won, int reviveCount, float distance, int score, float playTime, int coins);
    static void SendPageLog(bool isPage, const std::string& from, const std::string& to,
                            const std::string& mark);
    static void sendConsumeLog(int count, int itemId, const LogData* record);
};
