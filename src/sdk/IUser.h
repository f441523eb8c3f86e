#pragma once
#include <string>
#include <string_view>

#include "engine/core/Action.h"

// The account service.
class IUser {
public:
    virtual ~IUser() = default;
    virtual std::string getChannelId() = 0;
    virtual std::string getUid() = 0;
    // Asks for a redeem code's reply: empty when nobody knows the code.
    virtual void getCDKey(const std::string& code, engine::Action<const std::string&> callback) = 0;
    virtual void showMailDialog() = 0;
    virtual int getNeverReadMailNum() = 0;
    virtual std::string getHelp() = 0;
    virtual std::string getAbout() = 0;
    virtual void jumpToGP() = 0;
    virtual void exitGame() = 0;
    // What the publisher set from afar under this key, else the default.
    virtual std::string getRemoteStringParam(std::string_view key, std::string_view otherwise) = 0;
};

// Serves the game from what it brings itself.
class User_Editor : public IUser {
public:
    std::string getChannelId() override { return "9999999"; }
    std::string getUid() override;  // the device's id
    // The replies stand in content/ConfigData/CDKeys.xml.
    void getCDKey(const std::string& code, engine::Action<const std::string&> callback) override;
    void showMailDialog() override {}
    int getNeverReadMailNum() override { return 0; }
    std::string getHelp() override;
    std::string getAbout() override;
    void jumpToGP() override {}
    void exitGame() override;  // closes the program
    std::string getRemoteStringParam(std::string_view, std::string_view otherwise) override {
        return std::string(otherwise);
    }
};
