/*
 * Feeds small scenes with known mistakes to the level checker and compares the faults it reports.
 * Templates are defined in memory as XML, the checker runs on them by name, and matchers look for
 * a telling part of each message. ElementsAre also fixes the number and order of the faults, so a
 * scene must be flawless apart from the mistake under test. The later tests define a level scene
 * first and then a "levels" object that refers to it by chapterName.
 */
#include <gmock/gmock.h>

#include "engine/content/Checker.h"
#include "engine/content/Template.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Wraps the given objects in a scene that already holds "a" and "b", the two doors that the rooms
// name in DoorTFs. The counter gives each call a template name of its own, so no call checks the
// scene of an earlier one.
static std::vector<std::string> faultsOf(const std::string& rooms) {
    static int number = 0;
    std::string name = "Scenes/LevelCheck" + std::to_string(++number);
    Template::define(name, "<scene><object name=\"a\"/><object name=\"b\"/>" + rooms + "</scene>");
    return Checker::runScene(name);
}

TEST(LevelCheck, FindsRoomsThatNeverOpen) {
    constexpr const char* enemy = R"(<Enemys Obj="Prefab/Enemies/EnemyMelee"/>)";
    auto room = [](const std::string& waves) {
        return R"(<object name="room"><EnemyCreat DoorTFs="a, b">)" + waves + "</EnemyCreat></object>";
    };
    EXPECT_THAT(faultsOf(room(std::string(R"(<EnemyWaves creatDelayTm="1">)") + enemy + "</EnemyWaves>")),
                IsEmpty());
    // The controller Rush lacks the state that idleType asks for: "Idle1" is looked up as
    // "ComeIdle1".
    Template::define("Test/Tentacle", R"(<object base="Prefab/Enemies/Enemy" controller="Rush"/>)");
    EXPECT_THAT(
        faultsOf(room(
            R"(<EnemyWaves creatDelayTm="1"><Enemys Obj="Test/Tentacle" enemyCome="DefaultIdle" idleType="Idle1"/></EnemyWaves>)")),
        ElementsAre(HasSubstr("Controllers/Rush.xml has no state \"ComeIdle1\"")));
    EXPECT_THAT(faultsOf(room("")), ElementsAre(HasSubstr("neither waves nor enemies")));
    // The same wave as in the flawless room, but without creatDelayTm.
    EXPECT_THAT(faultsOf(room(std::string("<EnemyWaves>") + enemy + "</EnemyWaves>")),
                ElementsAre(HasSubstr("never come")));
    // The sleeper stands in for waves, so the complaint about an empty room stays away and one
    // fault remains.
    EXPECT_THAT(
        faultsOf(
            R"(<object name="room"><EnemyCreat DoorTFs="a, b"/><BoxCollider isTrigger="true" size="4 4 1"/>
                              <SceneEnemyCreat SceneEnemys="sleeper,0,0,Idle0"/>
                              <object name="sleeper" use="Prefab/Enemies/EnemyMelee" active="false"/></object>)"),
        ElementsAre(HasSubstr("jump over")));
    EXPECT_THAT(faultsOf(R"(<object name="levels"><LevelManger maxEnemyCount="0"/></object>)"),
                ElementsAre(HasSubstr("maxEnemyCount")));
}

TEST(LevelCheck, FindsGoalsOfWavesThatNobodyMeets) {
    // The room has two waves, the second of them empty. A goal of 3 waves therefore gives two
    // faults: 2 is less than 3, and the last wave has nobody in it.
    Template::define("Scenes/LevelCheckLevel", R"(
        <scene>
            <object name="door0"/><object name="door1"/><object name="camera"/>
            <object name="place"><object name="room"><EnemyCreat DoorTFs="door0, door1">
                <EnemyWaves creatDelayTm="1"><Enemys Obj="Prefab/Enemies/EnemyMelee"/></EnemyWaves><EnemyWaves/>
            </EnemyCreat></object></object>
            <object name="scene"><GameSceneManager listReBirthPos="place"><sceneBuildings building="place" BitthPoint="place" cinemaMgr="place" DoorTFs="door0, door1"/></GameSceneManager></object>
        </scene>)");
    EXPECT_THAT(
        faultsOf(R"(<object name="levels"><LevelManger>
                    <levelInfors chapterName="LevelCheckLevel"><levelGoals chapterGoalType="EnemyWaveMutiple" waveMutiple="3"/></levelInfors>
                </LevelManger></object>)"),
        ElementsAre(HasSubstr("2 waves, but its goal is 3"), HasSubstr("its last wave needs an enemy")));
}

TEST(LevelCheck, FindsLevelsThatEndAtOnceOrNever) {
    // Both levels, 0 and 1, get the same building, which is what the last of the four expected
    // faults is about. NoDead as the only goal is met from the start. The room sends one
    // EnemyMelee and no FlyEnemy, so a goal of 1 FlyEnemy can't be reached.
    Template::define("Scenes/LevelCheckGoals", R"(
        <scene>
            <object name="door0"/><object name="door1"/>
            <object name="place"><object name="room"><EnemyCreat DoorTFs="door0, door1">
                <EnemyWaves creatDelayTm="1"><Enemys Obj="Prefab/Enemies/EnemyMelee"/></EnemyWaves>
            </EnemyCreat></object></object>
            <object name="scene"><GameSceneManager listReBirthPos="place">
                <sceneBuildings levelId="{0..1}" building="place" BitthPoint="place" cinemaMgr="place" DoorTFs="door0, door1"/>
            </GameSceneManager></object>
        </scene>)");
    EXPECT_THAT(
        faultsOf(R"(<object name="levels"><LevelManger>
                    <levelInfors chapterName="LevelCheckGoals"><levelGoals chapterGoalType="NoDead"/></levelInfors>
                    <levelInfors chapterName="LevelCheckGoals"><levelGoals chapterGoalType="EnemyMutiple" enemyGoal="FlyEnemy, 1; EnemyNew_01, 0"/></levelInfors>
                </LevelManger></object>)"),
        ElementsAre(HasSubstr("won at once"), HasSubstr("0 FlyEnemy come, but 1 must fall"),
                    HasSubstr("EnemyNew_01, which has no name"), HasSubstr("shares the road of level 0")));
}
