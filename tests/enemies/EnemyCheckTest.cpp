/*
 * Runs the content checker on small templates with planted mistakes and compares its messages, one
 * for each mistake and in order. In the first test a message begins with the line inside the
 * template, so moving a line of the raw string moves the expected number too.
 */
#include <gmock/gmock.h>

#include "engine/content/Checker.h"
#include "engine/content/Template.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// An enemy would stand for good in an attack that its controller can't play.
TEST(EnemyCheck, NamesStrikesWithoutAState) {
    Template::define("Test/Stinger", R"(<object base="Prefab/Enemies/Enemy" controller="EnemyMelee">
        <NormalEnemy enemyType="LandCloseEnemy"><skills MidSkill="whirl"/><skills MidSkill="sting"/></NormalEnemy>
        <object name="attacks{0..2}" active="false"><NormalSkill><SkillSteps skillStepTF="none"/></NormalSkill></object>
        <object name="{whirl|sting}" active="false"><NormalSkill/></object>
    </object>)");
    // The name attacks{0..2} spreads into attacks0 to attacks2, and only the last is reported.
    // Skills count from 0 in the order of their tags, so whirl belongs to Skill0 and sting to
    // Skill1.
    EXPECT_THAT(
        engine::Checker::runTemplate("Test/Stinger"),
        ElementsAre(HasSubstr(":3: attacks2 needs a state \"Attack2\""),
                    HasSubstr(":4: whirl needs when=\"StateI=Skill, SkillI=0\" in the state \"Skill0\""),
                    HasSubstr(":4: sting needs a state \"Skill1\"")));
}

TEST(EnemyCheck, NamesPartsThatItsFigureLacks) {
    Template::define("Test/Blob",
                     R"(<object><Figure/><object name="{Body|ArmR|ArmL|LegR|Danger|Swing}"/></object>)");
    Template::define("Test/Limping", R"(<object base="Prefab/Enemies/Enemy" figure="Test/Blob"/>)");
    EXPECT_THAT(engine::Checker::runTemplate("Test/Limping"),
                ElementsAre(HasSubstr("the figure of Test/Limping.xml has no part LegL")));
}

}  // namespace
