/*
 * Leads a NormalSkill by hand through the times of a clip and checks which of its objects show.
 * playTo() writes a time into the fighter's animaInfo and runs one step, so the skill sees just
 * the times a test names, also ones that jump ahead or go back. The steps switch on "first" and
 * "last", and these in turn switch "sword" and "belt", which is what an interruption has to put
 * back.
 */
#include "combat/SkillControl.h"
#include "CombatFixture.h"

namespace {

// Lets a test say whether the clip that plays belongs to the fighter's state.
struct Fighter : RoleBase {
    bool inState = true;
    bool isNameWithCurStateStype() override { return inState; }
};

class NormalSkillTest : public CombatFixture {
protected:
    NormalSkillTest() {
        // The skill is created inactive and starts when the constructor switches it on. The sword
        // begins hidden and the belt shown; "first" reverses both, "last" brings back just the
        // belt.
        Template::define("skill", R"xml(
            <object active="false">
                <NormalSkill>
                    <SkillSteps StartWithAnim="0.2" isAutoHide="true" HideWithAnim="0.4" skillStepTF="first"/>
                    <SkillSteps StartWithAnim="0.5" isAutoHide="true" HideWithAnim="0.9" skillStepTF="last"/>
                </NormalSkill>
                <object name="first" active="false">
                    <ControlObjInBody>
                        <effectCtls effect="sword" show="true"/>
                        <effectCtls effect="belt" show="false"/>
                    </ControlObjInBody>
                </object>
                <object name="last" active="false">
                    <ControlObjInBody><effectCtls effect="belt" show="true"/></ControlObjInBody>
                </object>
                <object name="sword" active="false"/>
                <object name="belt"/>
            </object>)xml");
        skill = Template("skill").create<NormalSkill>(fighter.object());
        skill->object().setActive(true);
    }
    bool shown(const char* name) { return skill->object().child(name)->active(); }
    void playTo(float time) {
        fighter.animaInfo.time = time;
        step();
    }

    Fighter& fighter = World::create("fighter").add<Fighter>();
    Ref<NormalSkill> skill;
};

}  // namespace

TEST_F(NormalSkillTest, OneStepStartsEachFrame) {
    playTo(0.1f);
    EXPECT_FALSE(shown("first"));
    // 0.6 is past both starts, 0.2 and 0.5, but one step begins per frame. The same time once more
    // starts the second and hides the first, whose end at 0.4 is over.
    playTo(0.6f);
    EXPECT_TRUE(shown("first"));
    EXPECT_FALSE(shown("last"));
    playTo(0.6f);
    EXPECT_FALSE(shown("first"));
    EXPECT_TRUE(shown("last"));
    playTo(0.95f);
    EXPECT_FALSE(skill->object().active());
}

TEST_F(NormalSkillTest, WaitsForTheFightersState) {
    fighter.inState = false;
    // Taken as the skill's own time, 37 would be beyond all marks and end it at once.
    playTo(37);  // the animator still plays what came before
    EXPECT_TRUE(skill->object().active());
    EXPECT_FALSE(shown("first"));
    fighter.inState = true;
    playTo(0.2f);
    EXPECT_TRUE(shown("first"));
}

// The fighter has not looked at his new clip yet.
TEST_F(NormalSkillTest, StandsInAPause) {
    Time::setPaused(true);
    playTo(0.6f);
    EXPECT_FALSE(shown("first"));
    Time::setPaused(false);
    playTo(0.2f);
    EXPECT_TRUE(shown("first"));
}

TEST_F(NormalSkillTest, StartsAnewWhenUsedAgain) {
    playTo(0.2f);
    skill->object().setActive(false);
    EXPECT_FALSE(shown("first"));
    skill->object().setActive(true);
    // The time goes back to 0.1, before the first start, so nothing may be left of the step that
    // ran earlier.
    playTo(0.1f);
    EXPECT_FALSE(shown("first"));
    playTo(0.2f);
    EXPECT_TRUE(shown("first"));
    EXPECT_FALSE(shown("last"));
}

TEST_F(NormalSkillTest, EndsWithTheAnimationWhenNotAllStepsStarted) {
    // At 1 the clip is over. One frame cannot start both steps, so the skill must not wait for the
    // second.
    playTo(1);
    EXPECT_FALSE(skill->object().active());
}

TEST_F(NormalSkillTest, InterruptPutsBackWhatItChanged) {
    playTo(0.2f);
    ASSERT_TRUE(shown("sword"));
    ASSERT_FALSE(shown("belt"));
    skill->InterruptSkill();
    EXPECT_FALSE(shown("sword"));
    EXPECT_TRUE(shown("belt"));
}

TEST_F(NormalSkillTest, InterruptLeavesWhatEndedByItself) {
    playTo(0.2f);
    Object& sword = *skill->object().child("sword");
    // Switching the sword off ends the step's hold on it; what is switched on afterwards is not
    // the skill's to undo.
    sword.setActive(false);
    sword.setActive(true);  // somebody else's doing
    skill->InterruptSkill();
    EXPECT_TRUE(sword.active());
}

TEST_F(NormalSkillTest, InterruptLeavesWhatALaterStepPutBack) {
    playTo(0.2f);
    ASSERT_FALSE(shown("belt"));
    // The belt is now as it was before the skill. Undoing the last change alone would hide it
    // again.
    playTo(0.5f);
    ASSERT_TRUE(shown("belt"));
    skill->InterruptSkill();
    EXPECT_TRUE(shown("belt"));
}

TEST_F(NormalSkillTest, FightersEndTheirSlotsWhole) {
    CommonSkill slot;
    slot.PreSkill = skill;
    // A middle part without steps, to show that both parts of a slot are ended, and that the sword
    // shown by the first is put back, too.
    slot.MidSkill = World::create("middle", fighter.object()).add<NormalSkill>();
    fighter.skills = {slot};
    playTo(0.2f);
    fighter.SkillReduction();
    EXPECT_FALSE(skill->object().active());
    EXPECT_FALSE(slot.MidSkill->object().active());
    EXPECT_FALSE(shown("sword"));
}
