#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

enum class LLogType {
    死亡日志 = 1,       // a level was started or ended
    消费日志 = 2,       // diamonds or gold were spent
    产出日志 = 5,       // something was earned
    临时日志 = 6,       // for a passing need
    点击日志 = 7,       // something was pressed
    页面跳转日志 = 8,   // the player moved between screens
    界面展示日志 = 10,  // a screen was shown
};

struct LogField {
    std::string_view name;
    std::string value;
    friend bool operator==(const LogField&, const LogField&) = default;
};

// The log service. Without a publisher's platform the logs end here.
class ILog {
public:
    virtual ~ILog() = default;
    virtual void SendLog(LLogType type, const std::vector<LogField>& fields) {}
};
