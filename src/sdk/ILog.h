#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

enum class LLogType {
    死亡日志 = 1,      // a level was started or ended
    消费日志 = 2,      // diamonds or gold were spent
    页面跳转日志 = 8,  // the player moved between screens
};

struct LogField {
    std::string_view name;
    std::string value;
    friend bool operator==(const LogField&, const LogField&) = default;
};

// The log service.
class ILog {
public:
    virtual ~ILog() = default;
    virtual void SendLog(LLogType type, const std::vector<LogField>& fields) = 0;
};

// Sends nothing anywhere: the logs end here.
class Log_Editor : public ILog {
public:
    void SendLog(LLogType, const std::vector<LogField>&) override {}
};
