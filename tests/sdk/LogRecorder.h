#pragma once
#include "sdk/KVOSDK.h"

// Stands in for the log service while it lives, and keeps the logs of one kind.
class LogRecorder {
public:
    explicit LogRecorder(LLogType kind) {
        before_ = std::exchange(KVOSDK::log, std::make_unique<Service>(kind, logs));
    }
    ~LogRecorder() { KVOSDK::log = std::move(before_); }

    std::vector<std::vector<LogField>> logs;

private:
    struct Service : ILog {
        Service(LLogType kind, std::vector<std::vector<LogField>>& logs) : kind(kind), logs(logs) {}
        void SendLog(LLogType type, const std::vector<LogField>& fields) override {
            if (type == kind) logs.push_back(fields);
        }
        LLogType kind;
        std::vector<std::vector<LogField>>& logs;
    };
    std::unique_ptr<ILog> before_;
};
