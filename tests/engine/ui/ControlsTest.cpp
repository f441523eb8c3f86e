/*
 * Works the controls as a player would, with clicks, drags, the wheel and typed letters, and
 * checks their values and the events they send. Hand and Fingers take places in screen pixels, two
 * to a panel unit, which is why distances are doubled. Typed text and values set by code show
 * their effect after the next Frame::step().
 */
#include "engine/ui/Button.h"
#include "engine/ui/Format.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "InterfaceTest.h"

using namespace engine;

namespace {

class ControlsTest : public InterfaceTest {};

TEST_F(ControlsTest, AButtonAnswersUnlessItOrItsGroupIsOff) {
    show(R"(<object name="panel" size="300 300"><Group/>
        <object name="ok" size="100 50"><Button/></object></object>)");
    int clicks = 0, sounds = 0;
    Ref<Button> button = find<Button>("ok");
    button->clicked.add([&] { ++clicks; });
    Button::anyClicked().add([&](Button&) { ++sounds; });
    Hand::click("ok");
    EXPECT_EQ(clicks, 1);
    button->interactable = false;
    Hand::click("ok");
    button->interactable = true;
    find<Group>("panel")->answers = false;
    Hand::click("ok");
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(sounds, 1);
    // The event is shared by all buttons and outlives the test, while its listener refers to a
    // local counter.
    Button::anyClicked().clear();
}

TEST_F(ControlsTest, TogglesOfAGroupPutEachOtherOut) {
    show(R"(<object name="group" size="300 100"><ToggleGroup/>
        <object name="a" size="50 50" at="-100 0"><Toggle on="true" mark="markA"/><object name="markA"/></object>
        <object name="b" size="50 50" at="100 0"><Toggle mark="markB"/><object name="markB"/></object></object>)");
    std::string told;
    find<Toggle>("a")->changed.add([&](bool on) { told += on ? "+a" : "-a"; });
    find<Toggle>("b")->changed.add([&](bool on) { told += on ? "+b" : "-b"; });
    Hand::click("b");
    Hand::click("b");  // one stays on
    // The toggle that goes out is told before the one that comes on, and the second click on b
    // tells nobody anything.
    EXPECT_EQ(told, "-a+b");
    // World::find passes over objects that are switched off, so this says that the mark is hidden.
    EXPECT_FALSE(World::find("markA"));
    EXPECT_TRUE(World::find("markB"));
}

TEST_F(ControlsTest, ASliderFollowsTheFingerAndShowsWhatCodeSets) {
    show(R"(<object name="volume" size="200 40"><Slider highest="10" wholeNumbers="true" fill="bar"/>
        <object name="bar" size="200 10"><Image fillWay="Horizontal"/></object></object>)");
    Ref<Slider> slider = find<Slider>("volume");
    vec2 middle = Hand::placeOf(slider->object());
    // 62 units right of the middle of a bar of 200 is 162 / 200 * 10 = 8.1, which whole numbers
    // round to 8.
    Hand::drag(middle, middle + vec2(2 * 62, 0));
    EXPECT_EQ(slider->value, 8);
    slider->value = 3;
    // The value is a plain field, so the bar catches up in the frame: 3 / 10 = 0.3.
    Frame::step();
    EXPECT_FLOAT_EQ(find<Image>("bar")->fillAmount, 0.3f);
}

TEST_F(ControlsTest, AListRunsOnAndSpringsBack) {
    show(R"(<object name="list" size="200 200"><ScrollView content="content"/>
        <object name="content" size="200 600" anchor="top"/></object>)");
    Ref<ScrollView> list = find<ScrollView>("list");
    // 1 is the top of the list and 0 its bottom.
    EXPECT_EQ(list->position().y, 1);
    int changes = 0;
    list->changed.add([&](vec2) { ++changes; });
    vec2 middle = Hand::placeOf(list->object());
    Hand::press(middle);
    for (int i = 1; i <= 5; ++i)
        Hand::move(middle + vec2(0, 40 * i));  // 100 panel units in all
    EXPECT_EQ(changes, 5);
    float dropped = list->position().y;
    // 600 of content in a window of 200 leaves 400 to scroll, so 100 units are a quarter of the
    // way.
    EXPECT_NEAR(dropped, 0.75f, 1e-4f);
    Hand::release();
    for (int i = 0; i < 20; ++i)
        Frame::step();
    // The list runs on after the finger has let go.
    EXPECT_LT(list->position().y, dropped);

    list->setVerticalPosition(0);
    Hand::press(middle);
    Hand::move(middle + vec2(0, 200));
    // Past the end the content follows with resistance: the same 100 units would otherwise give
    // -0.25.
    EXPECT_LT(list->position().y, 0);
    EXPECT_GT(list->position().y, -0.25f);  // less than the finger moved
    Hand::release();
    for (int i = 0; i < 120; ++i)
        Frame::step();
    // Springing back has to end exactly at 0, not merely close to it.
    EXPECT_EQ(list->position().y, 0);
    Fingers::move(Fingers::mouse, middle);
    Fingers::turnWheel({0, 2});
    Frame::step();
    // Two turns of the wheel move 0.3 * 400 = 120 units, 60 for each.
    EXPECT_NEAR(list->position().y, 0.3f, 1e-4f);
    int settled = changes;
    Frame::step();
    // A list at rest must not go on reporting changes.
    EXPECT_EQ(changes, settled);
}

TEST_F(ControlsTest, AnInputFieldTakesChineseUpToItsLimit) {
    show(R"(<object name="code" size="200 40"><InputField limit="4" label="letters" placeholder="hint"/>
        <object name="letters" size="200 40"><Label/></object><object name="hint" size="200 40"><Label/></object></object>)");
    show(R"(<object name="elsewhere" size="50 50" at="300 0"><Button/></object>)");
    Ref<InputField> field = find<InputField>("code");
    std::string finished;
    field->finished.add([&](std::string text) { finished = text; });
    Typing::insert("lost");  // nobody writes yet
    // Lets the typed text go by before the field is clicked; it must not turn up there later.
    Frame::step();
    Hand::click("code");
    Typing::insert("兑换a码b");
    Frame::step();
    // The limit counts letters, not bytes, so the fifth one is dropped.
    EXPECT_EQ(field->text, "兑换a码");
    // Left puts the mark before the last letter, so Backspace takes the a and the new letter lands
    // in its place.
    Typing::stroke({Typing::Edit::Left, {}});
    Typing::stroke({Typing::Edit::Backspace, {}});
    Typing::insert("新");
    Frame::step();
    EXPECT_EQ(find<Label>("letters")->text, "兑换新码");
    EXPECT_FALSE(World::find("hint"));
    Hand::click("elsewhere");
    EXPECT_EQ(finished, "兑换新码");
    EXPECT_FALSE(field->writing());
}

TEST(Format, TakesTooFewAndTooManyValues) {
    EXPECT_EQ(format("{0} / {1}", 3, 0.1f), "3 / 0.1");
    // A place without a value stays as it is written, and values without a place are ignored.
    EXPECT_EQ(format("{1}{0}", "a"), "{1}a");
    EXPECT_EQ(format("Lv", 1, 2), "Lv");
    // 2.25 is exact in binary and lies halfway, so it goes to the even digit: 2.2, not 2.3.
    EXPECT_EQ(format("{0:F1} {x} {", 2.25), "2.2 {x} {");
    // Joined, these are 20000000, 0.000001 and 0: no exponents, and no sign on a zero.
    EXPECT_EQ(shortest(20000000.f) + shortest(0.000001f) + shortest(-0.f), "200000000.0000010");
}

}  // namespace
