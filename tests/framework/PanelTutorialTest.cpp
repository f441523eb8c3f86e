/*
 * Checks lessons that stop the game and lift one control out of its menu into PanelTutorial, so
 * that the player must press it. A lesson begins with NewSetStartTeach and ends by a click on the
 * control, by SetEndTeach or with the death of the menu. At its end the control must be back in
 * its old place among its siblings and the pause be gone. The last two tests cover the finger with
 * its bubble and the layer of PanelTip.
 */
#include "framework/screens/PanelTutorial.h"

#include "engine/draw/Scenery.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "framework/EventTriggerListener.h"
#include "framework/TimeScale.h"
#include "framework/unused/PanelTip.h"
#include "PanelFixture.h"

// A menu with three buttons side by side; the middle one takes half of the menu's width.
class Lesson : public PanelFixture {
protected:
    // The control's size is half of its parent's width and its place is off the centre, so both
    // would change if it were moved under another parent without care.
    Lesson() {
        menu = Template::define("LessonMenu", R"(
            <object size="400 200"><object name="row" size="100% 60">
                <object name="one" anchor="left" size="80 60"/>
                <object name="two" at="10 4" size="50% 60"><Image/><Button/><EventTriggerListener/></object>
                <object name="three" anchor="right" size="80 60"/>
            </object></object>)")
                   .create(UIManager::mParent());
        button = menu->descendant("two");
        EventTriggerListener::Get(*button).onClick.add([this] { ++presses; });
        step();
    }
    void teach(TeachEnum lesson = TeachEnum::GamePanel_Attack) {
        TeachStep teaching;
        teaching.teachEnum = lesson;
        teaching.TeachTF = button;
        data->NewSetStartTeach(teaching);
    }
    Ref<Object> menu, button;
    int presses = 0;
};

TEST_F(Lesson, LiftsItsControlAndPutsItBack) {
    Area& area = Area::of(*button);
    vec3 place = area.centre();
    teach();
    EXPECT_TRUE(TimeScale::GetCurIsPause());
    EXPECT_EQ(button->parent(), UIManager::GetUIObject(EnumUIType::PanelTutorial));
    // Half of the menu's 400 are 200; under the panel the control must keep this size and not take
    // half of the panel.
    EXPECT_EQ(area.size(), vec2(200, 60));
    EXPECT_LT(glm::distance(area.centre(), place), 1e-3f);
    pressBack();  // only the control ends it
    Hand::click(*button);
    EXPECT_EQ(presses, 1);

    // The place to go back to must still be the one in the menu, not one taken from the first
    // lesson.
    teach(TeachEnum::GamePanel_Skill0);  // another one on the same control
    data->SetEndTeach();
    EXPECT_FALSE(TimeScale::GetCurIsPause());
    EXPECT_FALSE(isOpen(EnumUIType::PanelTutorial));
    // Second of three: at the end of the row it would have index 2.
    EXPECT_EQ(button->indexInParent(), 1);
    EXPECT_EQ(area.offset(), vec2(10, 4));
    EXPECT_EQ(area.size(), vec2(200, 60));
    // Ending once more, with no lesson open, must pass without a fault.
    data->SetEndTeach();
}

TEST_F(Lesson, LiftsTheModelsOnItsControlWhenAsked) {
    auto& model = World::create("model", button).add<SpriteRenderer>();
    model.sortingOrder = 3;
    // A model that is hidden when the lesson starts must be lifted as well, since it may be shown
    // during it.
    model.object().setActive(false);
    TeachStep teaching{.teachEnum = TeachEnum::GamePanel_Attack, .TeachTF = button, .setSortingOrder = true};
    data->NewSetStartTeach(teaching);
    Ref<Object> lesson = UIManager::GetUIObject(EnumUIType::PanelTutorial);
    // Sprites are sorted apart from the interface; one above the lesson's canvas keeps the model
    // in front of it.
    EXPECT_EQ(model.sortingOrder, lesson->getUpward<Canvas>()->sortingOrder + 1);
    data->SetEndTeach();
    EXPECT_EQ(model.sortingOrder, 3);
    // A control without models on it answers -1.
    EXPECT_EQ(PanelTutorial::GetSortingOrder(*menu->descendant("one")), -1);
}

TEST_F(Lesson, EndsWithTheMenuThatGaveIt) {
    teach();
    // The control hangs under the lesson at this moment, not under the menu, and must be destroyed
    // all the same. If the lesson stayed, nothing could end its pause.
    menu->destroy();
    step(2);
    EXPECT_FALSE(isOpen(EnumUIType::PanelTutorial));
    EXPECT_FALSE(TimeScale::GetCurIsPause());
    EXPECT_FALSE(button);
}

TEST_F(Lesson, WithoutAStageOpensNothing) {
    // There is no stage for this lesson, so the game must not be paused for a panel that never
    // opens.
    teach(TeachEnum::DogBite);
    EXPECT_FALSE(isOpen(EnumUIType::PanelTutorial));
    EXPECT_FALSE(TimeScale::GetCurIsPause());
}

TEST_F(Lesson, AFingerLeavesWithItsBubble) {
    TipInfo info;
    info.FingerParent = button;
    info.TipParent = menu;
    info.tip = "Hello";
    info.destoryTm = 1;
    data->teachFinger = "UI/Finger";
    data->ShowFinger(info);
    ASSERT_TRUE(data->fingerClone);
    // The row and the bubble; after the given second the row is left alone, and the finger is gone
    // too.
    EXPECT_EQ(menu->children().size(), 2u);
    stepSeconds(1.1f);
    EXPECT_FALSE(data->fingerClone);
    EXPECT_EQ(menu->children().size(), 1u);
}

TEST_F(Lesson, ALayerPassesClicksOn) {
    Ref<PanelTip> layer = Template("Unused/PanelTip").create<PanelTip>(UIManager::mParent());
    step();
    Hand::press(Hand::placeOf(*button));
    Hand::release();
    EXPECT_EQ(presses, 1);
    layer->isAutoHide = true;
    // This waits out the tenth of a second in which a second press is lost, so that the count
    // stays at 1 because of isAutoHide alone.
    stepSeconds(0.2f);
    Hand::press(Hand::placeOf(*button));
    Hand::release();
    EXPECT_EQ(presses, 1);
}
