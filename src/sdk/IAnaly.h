#pragma once
#include <string>

// The analytics service. Without a publisher's platform the events end here.
class IAnaly {
public:
    virtual ~IAnaly() = default;
    virtual void SendLog(const std::string& category, const std::string& action, const std::string& label) {}
    virtual void SendStreamEvent(const std::string& eventName, const std::string& param,
                                 const std::string& newUserEvent) {}
};
