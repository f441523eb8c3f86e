/*
 * Plays the fight panel with an acting hero behind it, and checks that it shows his state and
 * passes on touches and keys. The fixture sets up sounds, a level with a time limit and a canvas
 * before it creates the panel. The tests then work in two directions: they change the hero, the
 * level or the game state and read the panel some frames later, or they move a finger with Hand or
 * press a key and read what reaches the pad and the hero.
 */
#include "battle_ui/GamePanel.h"

#include "../combat/HeroFixture.h"
#include "../Hand.h"
#include "battle_ui/BiontHp.h"
#include "battle_ui/Combo.h"
#include "battle_ui/MovePads.h"
#include "engine/draw/Screen.h"
#include "engine/input/Keys.h"
#include "engine/ui/Canvas.h"
#include "framework/SoundManager.h"

class FightPanel : public HeroFixture {
protected:
    FightPanel() {
        SoundManager::self = World::create("sounds").add<SoundManager>();
        LevelGoal toTheEnd, inTime;
        toTheEnd.chapterGoalType = ChapterGoalType::Rechive;
        inTime.chapterGoalType = ChapterGoalType::TimeLimit;
        inTime.limitTm = 240;
        level->levelInfors = {LevelInfor{.levelGoals = {toTheEnd, inTime}}};
        data->selectChapterI = 0;
        canvas = Template::define("FightCanvas", R"(<object name="Canvas" layer="UI"><Canvas/></object>)")
                     .create();
        panel = Template("UI/GamePanel").create<GamePanel>(canvas);
        frames(2);
    }
    // The digits that show, and "*" behind each that pops.
    std::string combo(int num) {
        // The level's best is raised first, but by this line never above 120, so combo(500) shows
        // 120.
        level->curPlayerMaxComboNum = std::max(level->curPlayerMaxComboNum, std::min(num, 120));
        Combo::self->SetConboNum(num);
        frames(2);
        std::string shown;
        // imgNum begins with the last digit, so each further one is put in front. From 10 to 11
        // the last digit changes and the first doesn't, which reads "11*".
        if (Combo::self->goNum->active())
            for (auto& digit : Combo::self->imgNum)
                if (digit->object().active())
                    shown = digit->text + (digit->object().localScale().x > 1 ? "*" : "") + shown;
        // Lets the pop die down, so that the next call sees just the digits that its own count
        // changes.
        seconds(0.3f);
        return shown;
    }
    Ref<Object> canvas;
    Ref<GamePanel> panel;
};

TEST_F(FightPanel, ShowsHealthGaugeAndTime) {
    hero->curHp = 25;
    level->CurDodgeRate = 37.5f;
    level->curLevelUsedTm = 137.5f;
    frames(1);
    EXPECT_FLOAT_EQ(panel->imgHp->value, 0.25f);
    EXPECT_FLOAT_EQ(panel->imgKO->value, 0.375f);
    EXPECT_EQ(panel->textKO->text, "37.5%");
    // 240 - 137.5 leaves 102.5 seconds, shown as 01:42.
    EXPECT_EQ(panel->textWatch->text, "01:42");
    level->CurDodgeRate = 150;
    frames(1);
    EXPECT_EQ(panel->textKO->text, "100%");
    // By its share, 1 of 100, the bar would be filled to just 0.01.
    hero->curHp = 1;
    frames(1);
    EXPECT_GT(panel->imgHp->value, 0.05f) << "who lives shows a bit of colour";
}

TEST_F(FightPanel, TheFinisherIsLockedForHeroesWithFewStars) {
    level->CurDodgeRate = level->MaxDodgeNum;
    for (int count : {2, 3}) {
        hero->roleStageI = count;
        panel->UpdateDisplay();
        frames(1);
        EXPECT_EQ(panel->obj_QteLock->active(), count < 3);
        EXPECT_EQ(panel->effectBtnKO->active(), count >= 3);
    }
}

TEST_F(FightPanel, TheComboPopsWhereItChangesAndHides) {
    EXPECT_EQ(combo(9), "9*");
    EXPECT_EQ(combo(10), "1*0*");
    EXPECT_EQ(combo(11), "11*");
    EXPECT_EQ(combo(11), "11");
    EXPECT_EQ(combo(500), "1*2*0*");  // never more than the level's best
    EXPECT_EQ(combo(0), "");
    struct Moving : Component {
        int begun = 0;
        void enable() override { ++begun; }
    };
    // Added while combo(0) keeps the number hidden. The first 3 shows it and begins once, the
    // second 3 changes nothing, and 4 begins it again, which makes 2.
    const Moving& moving = Combo::self->goNum->add<Moving>();
    combo(3), combo(3), combo(4);
    EXPECT_EQ(moving.begun, 2) << "what moves on it begins anew with each count";
    combo(0);
    EXPECT_EQ(combo(5), "5*");
    seconds(level->PlayerComoIntervalTm);
    EXPECT_FALSE(Combo::self->goNum->active());
}

TEST_F(FightPanel, AnEnemysBarFollowsItUntilTheLevelIsOver) {
    Object& camera = World::create("Main Camera");
    camera.setPosition({10, 2, 0});
    camera.setAngles({0, -90, 0});
    camera.add<Camera>();
    auto bar = Template("UI/Combat/BiontHp").create<BiontHp>(canvas);
    hero->curHp = 40;
    bar->setFatherTF(hero, 2);
    frames(1);
    EXPECT_FLOAT_EQ(bar->HpIma->fillAmount, 0.4f);
    GameManager::gamestate = GameState::Win;
    frames(1);
    EXPECT_FALSE(bar->object().active());
}

// But the one that frees him can always be seen.
TEST_F(FightPanel, ControlsFadeWhereTheyCoverTheRoad) {
    floor({20, 4, 100}, {0, -2, 0});
    Object& camera = World::create("Main Camera");
    camera.setAngles({0, -90, 0});
    camera.add<Camera>();
    // Half a second gives the fade time to work before the opacity is read from the group that
    // holds the attack button.
    auto opacityAt = [&](float height) {
        camera.setPosition({11, height, 0});
        seconds(0.5f);
        return panel->buttons->btnAttack->getUpward<Group>()->alpha;
    };
    constexpr float overEarth = 3.2f, overRoad = 6;
    EXPECT_EQ(opacityAt(overEarth), 1);
    EXPECT_LT(opacityAt(overRoad), 0.5f);
    panel->SetStruggleTip(true);
    EXPECT_EQ(opacityAt(overRoad), 1);
}

TEST_F(FightPanel, TheEdgeOfTheSceneIsRedWhileAWeakHeroFights) {
    hero->curHp = 10;
    seconds(0.3f);
    EXPECT_GT(panel->imgRed->alpha, 0);
    GameManager::gamestate = GameState::Win;
    seconds(1);
    EXPECT_EQ(panel->imgRed->alpha, 0);
}

// Each half of a control, wherever it hangs. He runs that way.
TEST_F(FightPanel, PadsKnowLeftFromRight) {
    for (const char* name : {"controlPad0", "controlPad1", "Unused/JoyStic"}) {
        // showPad counts from 1 while the names count from 0: controlPad1 needs showPad(2).
        panel->showPad(std::string_view(name).ends_with("1") ? 2 : 1);
        Ref<Object> control = World::find(name);
        // A control that can't be found is built from its own template, so that it is tested as
        // well.
        if (!control) control = Template(name).create(canvas);
        frames(1);
        Ref<MovePad> pad = control->getBelow<MovePad>();
        vec2 middle = Hand::placeOf(pad->object());
        for (int side : {-1, 1}) {
            Hand::press(middle);
            // The finger goes 20 and then 40 pixels to one side; the 3 upwards mustn't disturb the
            // direction.
            Hand::move(middle + vec2(20 * side, 3));
            Hand::move(middle + vec2(40 * side, 3));
            EXPECT_EQ(pad->direction(), side) << name;
            EXPECT_EQ(hero->bePointMoveRight, side > 0) << name;
            EXPECT_EQ(hero->bePointMoveLeft, side < 0) << name;
            Hand::release();
            EXPECT_EQ(pad->direction(), 0) << name;
        }
    }
}

// In panel units from its middle. Who was made to let go presses anew.
TEST_F(FightPanel, TheJoystickFollowsAFingerThatIsNotTooFar) {
    panel->showPad(2);
    frames(1);
    Ref<MovePad> pad = panel->controlPad[1]->getBelow<MovePad>();
    const vec2 middle = Hand::placeOf(pad->object());
    // Hand works in pixels, so distances in panel units are multiplied by this. A finger 290 units
    // from the middle is still followed, one at 310 isn't: the last direction stays.
    const float pixels = Screen::pixelsPerPanelUnit();
    Hand::press(middle - vec2(30, 0) * pixels);
    Hand::move(middle + vec2(290, 0) * pixels);
    EXPECT_EQ(pad->direction(), 1);
    Hand::move(middle + vec2(0, 310) * pixels);
    Hand::move(middle - vec2(310, 0) * pixels);
    EXPECT_EQ(pad->direction(), 1);
    panel->AllPressUp();
    // The finger is back within reach, yet after AllPressUp it no longer steers without a new
    // press.
    Hand::move(middle - vec2(30, 0) * pixels);
    EXPECT_EQ(pad->direction(), 0);
    Hand::release();
}

// Nobody can take over: the combo goes on.
TEST_F(FightPanel, TheKeyOfAFallenPartnerDoesNothing) {
    data->curPlayerArray = {0, 1};
    auto& scene = World::createInactive("scene").add<GameSceneManager>();
    GameSceneManager::Instance = scene;
    panel->UpdateDisplay();
    for (bool isAlive : {true, false}) {
        scene.nowPet = World::createInactive("partner").add<Player>();
        scene.nowPet->curHp = isAlive ? 1 : 0;
        // An attack is waiting while he performs a skill. With a living partner Q clears it; with
        // one at 0 hit points it must still be waiting afterwards.
        hero->SetAnimation(PlayerStateType::Skill);
        hero->willAttack = true;
        Keys::press("Q");
        frames(1);
        Keys::release("Q");
        frames(1);
        EXPECT_EQ(hero->willAttack, !isAlive);
    }
}
