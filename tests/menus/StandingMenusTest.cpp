#include "../GameRun.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Screen.h"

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

}  // namespace
