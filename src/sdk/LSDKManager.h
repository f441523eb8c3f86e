#pragma once
#include "framework/Game.h"
#include "sdk/LBaseData.h"

enum class LSDKType { None, Qihoo, Baidu, QQ, PPS, AnZhi, Momo, LeTV };

// A store's own services. All stores share this body: none adds a login of its own.
struct LSDKInstance {
    LSDKType type = LSDKType::None;

    void Login() {}
    void ExitGame();
};

// Knows the store that the build is for.
class LSDKManager : public Component {
public:
    static Ref<LSDKManager> Instance;

    std::string scriptDefineSymbol;  // the store's name in any letter case; empty for none
    FIELDS(scriptDefineSymbol)

    LSDKInstance sdkInstance;
    void Initialize();  // chooses sdkInstance and LBaseData::gameChannel
    // The store's name as it is written in a build; empty for the phone carriers and for no store.
    static std::string GetChannelSymbol(LGameChannel channel);

    void wake() override;
};
