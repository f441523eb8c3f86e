/*
 * Builds small roads from templates and checks where their parts, floors and scenery end up. The
 * layout is done while a road is created, so what it writes to or clears away has to exist before.
 * Expected values follow from the lengths and heights in the templates. The last test steps frames
 * by hand instead, since recorded scenery is built over time.
 */
#include "level/road/Road.h"

#include <gmock/gmock.h>

#include "engine/core/World.h"
#include "engine/Frame.h"
#include "level/GameSceneManager.h"
#include "level/road/GroundBoard.h"
#include "level/scenery/DoRecord.h"

using testing::ElementsAre;

TEST(RoadTest, PartsStandInARowAndTheRestFollows) {
    // Has to stand before the road is created, for the road's parts enter their places in its
    // listReBirthPos, which is counted at the end.
    GameSceneManager::Instance = World::createInactive("scene").add<GameSceneManager>();
    Ref<Object> road = Template::define("RoadTest", R"(<object base="Level/Road">
            <object name="way" use="Level/Way" length="10"/>
            <object name="heal" use="Level/Heal" at="0 0 1"/>
            <object name="gap" use="Level/Gaps/Gap" length="3"/>
            <object name="last" use="Level/Way" length="20"/>
        </object>)")
                           .create();
    auto z = [&](const char* part) { return World::find(part)->position().z; };
    // The row starts at 4. The way of 10 ends at 14, where the gap begins; the heal sits 1 further
    // and takes no length. The gap of 3 ends at 17, and the last way at 37, with EndPoint 6 behind
    // that.
    EXPECT_FLOAT_EQ(z("StartPoint"), 4);
    EXPECT_FLOAT_EQ(z("heal"), 15);
    EXPECT_FLOAT_EQ(z("gap"), 14);
    EXPECT_FLOAT_EQ(z("last"), 17);
    EXPECT_FLOAT_EQ(z("EndPoint"), 43);
    EXPECT_FLOAT_EQ(z("right"), 53);

    std::vector<std::pair<float, float>> floors;
    for (auto& board : road->allBelow<GroundBoard>())
        if (!board->isBottom) floors.push_back({board->pointLeft().z, board->pointRight().z});
    // Floors run on beyond both ends of the row and are joined where parts touch; only the gap
    // from 14 to 17 splits them.
    EXPECT_THAT(floors, ElementsAre(std::pair(-20.f, 14.f), std::pair(17.f, 73.f)));
    EXPECT_EQ(GameSceneManager::Instance->listReBirthPos.size(), 2u);
}

TEST(RoadTest, ItGoesOnAtAnotherHeightBehindALift) {
    Ref<Object> road = Template::define("RaisedRoad", R"(<object base="Level/Road">
            <object name="lift" use="Level/Heights/Elevator" high="5"/>
            <object name="room" use="Level/Way" length="20"><Stretch hasOwnTile="true"/></object>
            <object name="drop" use="Level/Heights/Drop" deep="-2"/>
            <object name="last" use="Level/Way" length="20"/>
        </object>)")
                           .create();
    // Heights add up along the row: 5 up by the lift, then 2 down by the drop gives 3, which the
    // end keeps.
    EXPECT_EQ(World::find("room")->position().y, 5);
    EXPECT_EQ(World::find("EndPoint")->position().y, 3);
    EXPECT_EQ(Road::heightAt(0), 0);
    EXPECT_EQ(Road::heightAt(12), 5);
    std::vector<vec3> floors;
    for (auto& board : road->allBelow<GroundBoard>())
        floors.push_back(board->pointLeft());
    // The raised floor begins at 11, so height 12 above already answers 5. The room is 20 long,
    // and the next floor begins at 31.
    EXPECT_THAT(floors, ElementsAre(vec3(0, 0, -20), vec3(0, 5, 11), vec3(0, 3, 31)));
}

// One large thing a screen; but what a finisher brings down stays, and no lamp stands behind a house.
TEST(RoadTest, ThePlacesThingsGiveWayToItsOwnSightsAndBuildings) {
    // The place has to be there first, because creating the road is what switches its things off.
    // The name pattern yields wreck0 at 24 and wreck1 at 36.
    Ref<Object> place = Template::define("PlaceBesideRoad", R"(<object>
            <object name="landmarks">
                <object name="wreck{0..1}" at="-2 0 {24|36}"><Mesh/></object><object name="ruin" at="-2 0 24"><BoxCollider/></object>
            </object>
            <object name="roadside"><object name="stone" at="-1 0 24"><Mesh/></object><object name="lamp" at="-1 0 61"><Mesh/></object></object>
        </object>)")
                            .create();
    Template::define("RoadWithSights", R"(<object base="Level/Road">
            <object name="sight" at="-6 0 16"><Mesh/></object>
            <object name="way" use="Level/Way" length="80"><object name="house" use="Level/Buildings/House" at="-2 0 56"/></object>
        </object>)")
        .create();
    std::vector<std::string> left;
    for (Object* group : place->children())
        for (Object* thing : group->children())
            if (thing->active()) left.push_back(thing->name());
    // wreck0 is 8 from the sight at 16 and goes, while wreck1 is 20 away. The ruin has a collider
    // and stays. The house stands at 4 + 56 = 60, so the lamp at 61 goes.
    EXPECT_THAT(left, ElementsAre("wreck1", "ruin", "stone"));
}

// A level begins when none are left.
TEST(RoadTest, SceneryComesOneModelAFrameAndUnknownOnesAreLeftOut) {
    constexpr int unknown = 1, dune = 1138, pillar = 1150;
    Object& scenery = World::create("scenery");
    auto& records = scenery.add<DoRecord>();
    // Each record's z is its model number, which lets the check below tell the models apart by
    // position.
    for (int model : {pillar, unknown, dune, pillar})
        records.recordDataList.push_back({model, vec3(0, 0, float(model))});
    std::vector<int> left;
    for (int frame = 0; frame < 3; ++frame) {
        Frame::step();
        left.push_back(records.GetRemainCount());
    }
    // Four records, one of them unknown, leave three to build, so 2 remain after the first frame.
    // The unknown one costs no frame of its own.
    EXPECT_THAT(left, ElementsAre(2, 1, 0));
    ASSERT_EQ(scenery.children().size(), 3u);
    // The dune is built last, although it was recorded before the second pillar.
    EXPECT_FLOAT_EQ(scenery.children()[2]->position().z, dune);
}
