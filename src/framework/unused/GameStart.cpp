#include "engine/core/Type.h"
#include "framework/Game.h"
#include "framework/unused/TestGood.h"

// For trials: reads all tables that can be read again, and registers the test goods.
class GameStart : public Component {
public:
    void firstFrame() override {
        LoadXml::LoadAllXml();
        constexpr int first = 10001, last = 10012;
        for (int id = first; id <= last; ++id)
            GoodManager::AddGood(std::make_shared<TestGood>(id));
    }
};
COMPONENT(GameStart, Component)
