#include <gmock/gmock.h>

#include "engine/content/Checker.h"
#include "engine/content/Template.h"

namespace {

// An enemy would stand for good in an attack that its controller can't play.
TEST(EnemyCheck, NamesStrikesWithoutAState) {
    Template::define("Test/Stinger", R"(<object base="Prefab/Enemies/Enemy" controller="EnemyMelee">
        <NormalEnemy><skills MidSkill="whirl"/><skills MidSkill="sting"/></NormalEnemy>
        <object name="attacks{0..2}" active="false"><NormalSkill><SkillSteps skillStepTF="none"/></NormalSkill></object>
        <object name="{whirl|sting}" active="false"><NormalSkill/></object>
    </object>)");
    using testing::HasSubstr;
    EXPECT_THAT(engine::Checker::runTemplate("Test/Stinger"),
                testing::ElementsAre(HasSubstr(":3: attacks2 needs a state \"Attack2\""),
                                     HasSubstr(":4: sting needs a state \"Skill1\"")));
}

}  // namespace
