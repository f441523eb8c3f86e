#pragma once
#include <string>
#include <string_view>

#include "engine/core/Action.h"

// The account service. What stands here is the answer of a game without a publisher's platform.
class IUser {
public:
    virtual ~IUser() = default;

    // --- the player and the build
    virtual std::string getUid() = 0;
    virtual std::string getNickName() = 0;
    virtual std::string getChannelId() { return "9999999"; }
    virtual std::string getHelp() = 0;
    virtual std::string getAbout() = 0;
    virtual void exitGame() = 0;
    virtual void jumpToGP() {}  // the game's page in the store

    // --- codes and mail
    // Asks for a redeem code's reply: empty when nobody knows the code.
    virtual void getCDKey(const std::string& code, engine::Action<const std::string&> callback) = 0;
    // The player has got what the code is good for.
    virtual void codeCounted(const std::string& code) {}
    virtual void showMailDialog() {}
    virtual int getNeverReadMailNum() { return 0; }

    // --- friends and ranks
    virtual bool isInstallFB() { return true; }
    // The callbacks learn how many friends were asked, whether it was shared, and the answers' texts.
    virtual void sendGameRequest(const std::string& message, engine::Action<int> callback) { callback(1); }
    virtual void shareFackbook(engine::Action<bool> callback, const std::string& imagePath) {
        callback(true);
    }
    virtual void uploadRankScore(int score, engine::Action<const std::string&> callback) { callback(""); }
    virtual void getRankData(engine::Action<const std::string&> callback) { callback(""); }

    // --- what the publisher set from afar under a key, else the default
    virtual std::string getRemoteStringParam(std::string_view key, std::string_view otherwise) {
        return std::string(otherwise);
    }
    virtual bool getRemoteBooleanParam(std::string_view key, bool otherwise) { return otherwise; }
    virtual long getRemoteLongParam(std::string_view key, long otherwise) { return otherwise; }
    virtual double getRemoteDoubleParam(std::string_view key, double otherwise) { return otherwise; }
};

// Serves the game from what it brings itself.
class User_Editor : public IUser {
public:
    std::string getUid() override;       // the device's id
    std::string getNickName() override;  // as saved under "nickname", else after the device
    std::string getHelp() override;
    std::string getAbout() override;
    void exitGame() override;  // asks the player, and closes the program
    // The replies stand in content/ConfigData/CDKeys.xml.
    void getCDKey(const std::string& code, engine::Action<const std::string&> callback) override;
    void codeCounted(const std::string& code) override;
};
