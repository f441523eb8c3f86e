/*
 * Builds objects from XML templates and checks names, places, bound fields and event calls. The
 * fixture defines a Button template and collects the log; a test defines further templates on top
 * of it, creates one and looks at the result. TestPanel writes down what is called on it, so
 * clicking a TestButton shows whether the call written in the template reached the right panel
 * with the right arguments.
 */
#include "engine/content/Template.h"

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "engine/ui/Area.h"

using namespace engine;

namespace {

// What a panel of the game looks like to the content format.
struct Reward {
    // The count is 1 unless a row gives one, as the shorter rows of the tests expect.
    int item = 0, count = 1;
    Ref<Object> mark;
    FIELDS(item, count, mark)
};
struct TestButton : Component {
    std::string text;
    Event<> clicked;
    Event<float> moved;
    FIELDS(text, clicked, moved)
};
struct TestPanel : Component {
    // PanelWeek gives no value for this field or for day: they are filled with the objects of the
    // same name, and day takes day0, day1 and day2 in order.
    Ref<TestButton> btnClose;
    std::vector<Ref<TestButton>> day;
    std::vector<Reward> rewards;
    Ref<Object> hint;
    Template cell;
    std::vector<std::string> calls;
    // A reference listed here has to be found, or set to "none" or an empty list. The hint is
    // optional: the faulty template leaves it out without a message.
    FIELDS(btnClose, day, rewards, cell)
    OPTIONAL_FIELDS(hint)

    void Close() { calls.push_back("close"); }
    void Choose(int day) { calls.push_back(fmt::format("day {}", day)); }
    void Move(int axis, float value) { calls.push_back(fmt::format("move {} {}", axis, value)); }
    void Show(Ref<Object> page) { calls.push_back("show " + page->name()); }
    CALLABLE(Close, Choose, Move, Show)

    void wake() override { calls.push_back(btnClose ? "woken whole" : "woken open"); }
};
struct SpecialTestPanel : TestPanel {};

COMPONENT(TestButton, Component)
COMPONENT(TestPanel, Component)
COMPONENT(SpecialTestPanel, TestPanel)

class TemplateTest : public testing::Test {
protected:
    TemplateTest() {
        Log::written().add(listener);
        // The params line gives the defaults. Whoever uses the template overrides them with
        // attributes of the same name, which then replace the words in braces.
        Template::define("Button", R"xml(
            <object size="160 56">
                <params text="OK" click=""/>
                <TestButton text="{text}" clicked="{click}"/>
                <object name="glow" active="false"/>
            </object>)xml");
    }
    ~TemplateTest() override {
        // The listener is a member, so it must leave the log before the fixture goes.
        Log::written().remove(listener);
        World::reset();
    }
    std::vector<std::string> log;
    Action<Log::Level, const std::string&> listener{
        [this](Log::Level, const std::string& message) { log.push_back(message); }};
};

}  // namespace

TEST_F(TemplateTest, PanelIsBoundWhenItWakes) {
    // Ranges in one element run together: the copies get the texts Day 1 to Day 3 and the offsets
    // -100, 0 and 100, and empty braces stand for the copy's own number. The reward's mark names a
    // path to an object that is written further down.
    Template::define("PanelWeek", R"xml(
        <object>
            <TestPanel cell="Button" hint="none">
                <rewards item="5" count="100" mark="day2/glow"/>
                <rewards item="6"/>
            </TestPanel>
            <object name="window" at="1 2 3" rotate="0 90 0" scale="2">
                <object name="btnClose" use="Button" at="4 5" click="Close"/>
                <object name="day{0..2}" use="Button" text="Day {1..3}" at="{-100..100} 0"
                        click="TestPanel.Choose({})"/>
            </object>
        </object>)xml");
    auto panel = Template("PanelWeek").create<TestPanel>();
    ASSERT_TRUE(panel);
    EXPECT_THAT(log, testing::IsEmpty());
    // The panel's references were already bound when it was woken.
    EXPECT_EQ(panel->calls.front(), "woken whole");
    EXPECT_EQ(panel->object().name(), "PanelWeek");
    EXPECT_EQ(panel->cell, Template("Button"));

    ASSERT_EQ(panel->day.size(), 3u);
    EXPECT_EQ(panel->day[2]->text, "Day 3");
    EXPECT_EQ(panel->day[2]->object().get<Area>()->offset(), vec2(100, 0));
    EXPECT_EQ(panel->day[2]->object().get<Area>()->size(), vec2(160, 56));
    EXPECT_EQ(panel->day[1]->object().get<Area>()->offset(), vec2(0, 0));

    ASSERT_EQ(panel->rewards.size(), 2u);
    EXPECT_EQ(panel->rewards[0].count, 100);
    EXPECT_EQ(panel->rewards[0].mark, panel->day[2]->object().child("glow"));
    EXPECT_FALSE(panel->rewards[0].mark->active());
    EXPECT_FALSE(panel->rewards[1].mark);

    auto window = panel->object().child("window");
    EXPECT_EQ(window->localPosition(), vec3(1, 2, 3));
    EXPECT_EQ(window->localScale(), vec3(2));

    // Drops the note from waking, so just the clicks are compared.
    panel->calls.clear();
    panel->day[1]->clicked();
    panel->btnClose->clicked();
    EXPECT_THAT(panel->calls, testing::ElementsAre("day 1", "close"));

    // Another instance is bound to itself.
    auto other = Template("PanelWeek").create<TestPanel>();
    other->btnClose->clicked();
    // The click on the second panel's button must not reach the first, which still has its two
    // calls.
    EXPECT_EQ(panel->calls.size(), 2u);
    EXPECT_EQ(other->calls.back(), "close");
}

TEST_F(TemplateTest, ComponentsRunAlongWithTheirRepeatedObject) {
    // The object's texts are a list of words and the part's are a range; both run along with the
    // copies. The part changes the button that is there, so each tab ends with one component and
    // the text 5 or 6.
    Template::define("Tabs", R"xml(
        <object>
            <object name="tab{0..1}"><TestButton text="{GET|GO}"/></object>
            <part name="tab{0..1}"><TestButton text="{5..6}"/></part>
        </object>)xml");
    auto tabs = Template("Tabs").create();
    for (int i : {0, 1}) {
        auto tab = tabs->child(fmt::format("tab{}", i));
        EXPECT_EQ(tab->components().size(), 1u);
        EXPECT_EQ(tab->get<TestButton>()->text, std::to_string(5 + i));
    }
}

TEST_F(TemplateTest, TemplatesChangeWhatTheyBuildOn) {
    // Builds on Button and fills its text from a param of its own, so a user of this template sets
    // the word and the exclamation mark stays.
    Template::define("LoudButton", R"xml(
        <object base="Button" text="{word}!"><params word="CLOSE"/></object>)xml");
    // Even the component's class is a param here, so a template built on this one can put a
    // derived panel in its place.
    Template::define("Window", R"xml(
        <object abstract="true">
            <params kind="TestPanel" title="TITLE"/>
            <component class="{kind}" hint="none"><rewards item="1"/></component>
            <object name="head">
                <object name="label"><TestButton text="{title}"/></object>
                <object name="btnClose" use="LoudButton"/>
            </object>
            <object name="foot"><TestButton text="foot"/></object>
        </object>)xml");
    // Names SpecialTestPanel as the kind and then addresses that same component to set its fields.
    // Parts reach inherited objects, by path or by name alone, to change them, add to them or
    // remove them.
    Template::define("Shop", R"xml(
        <object base="Window" kind="SpecialTestPanel" title="SHOP">
            <SpecialTestPanel day="btnClose, btnClose" rewards="7,70; 8"/>
            <part name="head/btnClose" at="9 9" word="X"><object name="extra"/></part>
            <part name="foot"><TestButton remove="true"/></part>
            <part name="glow" remove="true"/>
        </object>)xml");
    Template::define("BigShop", R"xml(<object base="Shop" title="BIG" size="900 500"/>)xml");
    auto panel = Template("BigShop").create<SpecialTestPanel>();
    ASSERT_TRUE(panel);
    EXPECT_THAT(log, testing::IsEmpty());
    // The word X, given three templates up from the button's own text, passes through LoudButton.
    EXPECT_EQ(panel->btnClose->text, "X!");
    // The root is named after the template that was created, not after one of its bases.
    EXPECT_EQ(panel->object().name(), "BigShop");
    EXPECT_EQ(panel->object().get<Area>()->size(), vec2(900, 500));
    // BigShop's title wins over SHOP, which in turn had replaced TITLE.
    EXPECT_EQ(panel->object().child("head/label")->get<TestButton>()->text, "BIG");
    EXPECT_EQ(panel->btnClose->object().get<Area>()->offset(), vec2(9, 9));
    EXPECT_TRUE(panel->btnClose->object().child("extra"));
    // The part named glow gave no path, yet it found the one inside the close button.
    EXPECT_FALSE(panel->btnClose->object().child("glow"));
    // Only the component was removed; the foot itself is still there to be asked.
    EXPECT_FALSE(panel->object().child("foot")->get<TestButton>());
    // The two rows replace the one from Window. "7,70" fills item and count, and "8" the item
    // alone, so its count stays 1.
    ASSERT_EQ(panel->rewards.size(), 2u);
    EXPECT_EQ(panel->rewards[0].count, 70);
    EXPECT_EQ(panel->rewards[1].count, 1);
}

TEST_F(TemplateTest, OperationsGetArgumentsAndTheEventsData) {
    Template::define("Controls", R"xml(
        <object>
            <TestPanel btnClose="none" day="" hint="none"/>
            <object name="slider"><TestButton moved="TestPanel.Move(1); Show(page)"/></object>
            <object name="page"/>
            <object name="outside"><TestButton clicked="SpecialTestPanel.Close"/></object>
        </object>)xml");
    auto panel = Template("Controls").create<TestPanel>();
    ASSERT_TRUE(panel);
    panel->calls.clear();
    // Move gets the 1 from the template and then the event's 0.5. Show has its argument already, a
    // page found by name, and takes nothing from the event.
    panel->object().child("slider")->get<TestButton>()->moved(0.5f);
    EXPECT_THAT(panel->calls, testing::ElementsAre("move 1 0.5", "show page"));
    EXPECT_THAT(log, testing::IsEmpty());

    // What the template lacks is looked for among the active objects, at the time of the call.
    auto outside = panel->object().child("outside")->get<TestButton>();
    // The template's own panel is a plain TestPanel and does not answer to the derived name, so
    // this click only logs a line.
    outside->clicked();
    EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("SpecialTestPanel.Close")));
    // The same button works from now on, without being bound anew.
    auto& special = World::create("elsewhere").add<SpecialTestPanel>();
    outside->clicked();
    EXPECT_EQ(special.calls.back(), "close");
}

TEST_F(TemplateTest, FaultsAreNamedWithTheirPlace) {
    Template::define("Faulty", R"xml(<object colour="red" layer="nowhere">
        <TestPanel btnClose="btnOpen" cell="None" count="5" day="">
            <rewards item="x" size="2"/>
        </TestPanel>
        <Pannel/>
        <object name="a" use="Missing"/>
        <object name="b" use="Button" click="TestPanel.Choose" txt="GO"/>
        <object name="c" use="Button" click="TestPanel.Open"/>
        <object name="d" use="Button"><object name="glow"/></object>
        <object name="e" use="Faulty"/>
        <part name="f"/>
    </object>)xml");
    EXPECT_TRUE(Template("Faulty").create());  // what is sound stands
    auto has = [](const char* line, const char* cause) {
        return testing::AllOf(testing::StartsWith(std::string("Faulty:") + line + ":"),
                              testing::HasSubstr(cause));
    };
    // Messages that name another place are left out of the comparison.
    std::erase_if(log, [](const std::string& line) { return !line.starts_with("Faulty:"); });
    EXPECT_THAT(log, testing::UnorderedElementsAre(
                         has("1", "colour"), has("1", "nowhere"), has("2", "TestButton \"btnOpen\""),
                         has("2", "\"None\""), has("2", "count"), has("3", "\"x\""), has("3", "size"),
                         has("5", "Pannel"), has("6", "\"Missing\""), has("7", "Choose needs a whole number"),
                         has("7", "txt"), has("8", "Open"), has("9", "\"glow\""), has("10", "itself"),
                         has("11", "\"f\"")));
    EXPECT_FALSE(Template("Nowhere").create());
}
