#include "../GameRun.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Screen.h"
#include "framework/Tool.h"

namespace {

class StandingMenus : public GameRun {
protected:
    // Some pictures, for what grows or fades in to end.
    static void draw(int pictures) {
        for (int i = 0; i < pictures; ++i) {
            run(0.1f);
            Frame::step(Frame::Picture::Draw);
        }
    }
};

// Whatever lies below them: emptied once, all that shows is drawn anew, and the next picture may find the
// atlas full again.
TEST_F(StandingMenus, none_empties_the_atlas) {
    startInMainMenu();
    enterHub();
    for (glm::ivec2 size : {glm::ivec2(1280, 720), {1920, 1080}, {3840, 2160}}) {
        ASSERT_TRUE(Screen::open({.title = "", .size = size, .offscreen = true}));
        for (EnumUIType menu :
             {EnumUIType::PanelShop, EnumUIType::PanelBag, EnumUIType::PanelDayMisson,
              EnumUIType::PanelAchieve, EnumUIType::PanelLotty, EnumUIType::PanelGift, EnumUIType::PanelSkin,
              EnumUIType::PanelWeapon, EnumUIType::PanelSelectMap, EnumUIType::PanelSelectLevel,
              EnumUIType::PanelBoss_new, EnumUIType::PanelGameSetting}) {
            UIManager::OpenUI(menu);
            draw(4);
            const int before = Atlas::timesEmptied();
            draw(2);
            EXPECT_EQ(Atlas::timesEmptied(), before) << enumName(menu) << " at " << size.x << " × " << size.y;
            UIManager::CloseUI(menu);
        }
    }
}

// One that opens in the middle of a frame would lack its numbers, and its hero his stance.
TEST_F(StandingMenus, are_whole_when_they_are_first_seen) {
    startInMainMenu();
    ASSERT_TRUE(Screen::open({.title = "", .size = {1280, 720}, .offscreen = true}));
    constexpr EnumUIType hub = EnumUIType::PanelSelectZandor;
    Tool::SetCoroutine(
        *DataManager::Instance, [] { UIManager::OpenUI(hub); }, 0.1f);
    std::vector<uint8_t> before;
    while (!isOpen(hub)) {
        before = Screen::pixels();
        Frame::step(Frame::Picture::Draw);
    }
    EXPECT_TRUE(Screen::pixels() == before);
    Frame::step(Frame::Picture::Draw);
    EXPECT_FALSE(Screen::pixels() == before);
}

}  // namespace
