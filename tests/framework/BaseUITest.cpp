/*
 * Opens game panels through UIManager and clicks through them, then checks the message centre, the
 * state machine and the effect values on their own. Panels need the GameStart component and a step
 * before the first is opened, and time to become ready, which stepSeconds() gives them. The other
 * tests use no fixture and call their classes directly.
 */
#include "framework/unused/BaseUI.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "framework/EffectValueConfig.h"
#include "framework/unused/MessageCenter.h"
#include "framework/unused/StateMachine.h"
#include "PanelFixture.h"

namespace {

using BaseUITest = PanelFixture;

TEST_F(BaseUITest, AMessageLiesOnTopAndRunsItsAction) {
    World::create("start").add(*Type::find("GameStart"));
    step();
    UIManager::OpenUI(EnumUIType::One);
    step();
    auto orderOf = [](EnumUIType panel) {
        return UIManager::GetUIObject(panel)->get<Canvas>()->sortingOrder;
    };
    int order = orderOf(EnumUIType::One);
    EXPECT_EQ(World::find("parent")->allBelow<Button>(true).size(), 12u);
    Hand::click("Good");
    // Gives the message panel time to reach the Ready state that is checked below.
    stepSeconds(0.3f);
    EXPECT_EQ(World::find("Text")->get<Label>()->text, "Fire Soul");
    EXPECT_EQ(UIManager::GetUI<BaseUI>(EnumUIType::Msg)->mObjectState(), EnumObjectState::Ready);
    // One above the panel below it, so that the message covers it. Opened by code further down, it
    // gets the same order before any step.
    EXPECT_EQ(orderOf(EnumUIType::Msg), order + 1);
    Hand::click("Close");
    EXPECT_FALSE(isOpen(EnumUIType::Msg));

    int closed = 0;
    UIManager::OpenUI(EnumUIType::Msg,
                      std::vector<std::any>{std::string("Hello"), Action<>([&] { ++closed; })});
    EXPECT_EQ(orderOf(EnumUIType::Msg), order + 1);
    stepSeconds(0.3f);
    Hand::click("Close");
    EXPECT_EQ(closed, 1);
}

TEST(MessageCenterTest, TellsEachListenerOnceAsLongAsItListens) {
    int heard = 0;
    MessageEvent listener([&](const Message& message) { heard += std::any_cast<int>(message.Content); });
    MessageCenter::AddListener("news", listener);
    // Adding the same listener twice counts once, and removing it once is enough: one message of 5
    // is heard, not 10, and the second not at all.
    MessageCenter::AddListener("news", listener);
    Message{"news", {}, 5, {}}.Send();
    MessageCenter::RemoveListener("news", listener);
    Message{"news", {}, 5, {}}.Send();
    EXPECT_EQ(heard, 5);
}

TEST(StateMachineTest, ChangesOnceBetweenTwoUpdates) {
    std::string log;
    struct State : IStateAction<std::string> {
        char name;
        explicit State(char name) : name(name) {}
        // Entering writes the state's letter and leaving writes a dash, so the log shows each
        // change in order.
        void Enter() override { *Target += name; }
        void Execute() override {}
        void Exit() override { *Target += '-'; }
    };
    struct A : State {
        A() : State('a') {}
    } a;
    struct B : State {
        B() : State('b') {}
    } b;
    StateMachine<std::string> machine(log);
    machine.SetCurrentState(a);
    machine.ChangeState(&b);
    // Ignored, since the machine has already changed since its last update. Otherwise the log
    // would have a further -a.
    machine.ChangeState(&a);
    machine.SMUpdate();
    // After the update a change is allowed again, and the state before b was a. The log grows from
    // a to a-b and then to a-b-a.
    machine.RevertToPreviousState();
    EXPECT_EQ(log, "a-b-a");
    EXPECT_TRUE(machine.IsCurrentState(a));
}

TEST(EffectValueConfigTest, SetsPropertiesOfTheirKind) {
    Component& effect = World::create("camera").add(*Type::find("EdgeEffect"));
    // Gives the address of the property inside the effect. The casts below must name the field's
    // real type, as nothing checks them.
    auto valueOf = [&](const char* property) { return effect.type().field(property)->in(&effect); };
    EffectValueConfig{"width", FieldReader<EffectValue>::read("float 0.5")}.setOn(effect);
    EffectValueConfig{"color", FieldReader<EffectValue>::read("color 0.1 0.2 0.3 1")}.setOn(effect);
    // A colour does not fit a property that holds a number, so this must leave the width at 0.5.
    EffectValueConfig{"width", FieldReader<EffectValue>::read("color 1 1 1 1")}.setOn(effect);
    EXPECT_EQ(*static_cast<float*>(valueOf("width")), 0.5f);
    EXPECT_EQ(*static_cast<Color*>(valueOf("color")), Color(0.1f, 0.2f, 0.3f, 1));
    EXPECT_THROW(FieldReader<EffectValue>::read("shade 1"), FieldError);
}

}  // namespace
