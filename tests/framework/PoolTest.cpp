/*
 * Checks the two pools that hand out objects and take them back: ResourcePool, which knows its
 * templates from a list in a text file, and Pool, which is given its targets directly. An object
 * of ResourcePool counts as free once it is inactive, so the tests give one back by hiding it. The
 * fixture writes the list into a folder of its own and points Resources there before the pool
 * reads it. The order in which objects were handed out decides which one comes next.
 */
#include "framework/Pool.h"

#include <gmock/gmock.h>

#include <fstream>

#include "engine/content/Operations.h"
#include "engine/content/Resources.h"
#include "framework/ResourcePool.h"

namespace {

class PoolTest : public testing::Test {
protected:
    PoolTest() {
        Template::define("Prefab/Fx/Hit", R"(<object scale="2"/>)");
        Template::define("Prefab/Other/Hit", "<object/>");
        Template::define("Prefab/Loose", "<object/>");
        std::filesystem::create_directories(folder);
        // The list mixes both kinds of line ends and holds an empty line, a second entry with the
        // short name Hit, and one without a template.
        std::ofstream(folder / "PrefabName.txt") << "Fx/Hit\r\nOther/Hit\nLost\n\n";
        Resources::setRoot(folder);
        pool.init();
        pool.init();  // a second scene asks for it too
    }
    ~PoolTest() override {
        // The root is put back first, so that Resources never points to a folder that is gone.
        Resources::setRoot(content);
        std::filesystem::remove_all(folder);
    }
    Ref<Object> hit(vec3 place = vec3(0), Ref<Object> parent = {}) {
        // The rotation is w first: {1, 0, 0, 0} turns nothing.
        return pool.Spawn("Prefab/Fx/Hit", place, {1, 0, 0, 0}, parent);
    }
    // Members are set before the constructor's body runs, so this still holds the real root.
    std::filesystem::path content = Resources::root();
    // The process number keeps test runs at the same time out of each other's folder.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("pool{}", getpid());
    ResourcePool& pool = ResourcePool::Instance();
};

}  // namespace

TEST_F(PoolTest, HiddenObjectsAreUsedAgain) {
    auto first = hit({1, 2, 3}), second = hit();
    EXPECT_EQ(first->name(), "Hit0");
    EXPECT_EQ(second->name(), "Hit1");
    EXPECT_EQ(first->position(), vec3(1, 2, 3));
    EXPECT_EQ(first->parent()->name(), "Fx/Hit");
    first->setActive(false);
    EXPECT_EQ(hit({4, 5, 6}), first);
    EXPECT_TRUE(first->active());
    EXPECT_EQ(first->position(), vec3(4, 5, 6));
    // Hiding gives both back at once. The first was handed out again after the second, so the
    // second is next.
    pool.SetHideAll();
    EXPECT_FALSE(first->active() || second->active());
    EXPECT_EQ(hit(), second);  // the one used longest ago
}

TEST_F(PoolTest, ComesHomeFromItsBearer) {
    Object& bearer = World::create("bearer");
    bearer.setPosition({0, 0, 5});
    auto effect = hit({0, 1, 5}, bearer);
    // The place is meant in the world: under a bearer at z 5 it must not be added to the bearer's
    // own.
    EXPECT_EQ(effect->position(), vec3(0, 1, 5));
    // Coming home from a mirrored parent could leave a mirrored or shrunk effect; the scale must
    // be the template's 2 again.
    bearer.setLocalScale({-1, 1, 1});  // it turned round
    effect->setActive(false);
    EXPECT_EQ(hit(), effect);
    EXPECT_EQ(effect->parent()->name(), "Fx/Hit");
    EXPECT_EQ(effect->scale(), vec3(2));

    // One that ended with its bearer is made anew.
    auto lost = hit(vec3(0), bearer);
    bearer.destroy();
    // From here on the lost object is really gone, and its Ref is empty.
    World::bury();
    effect->setActive(false);
    EXPECT_TRUE(hit());
    // The call before took the effect, so this one finds nothing free and makes a new object. It
    // gets the name Hit1 again, as the one that bore it ended with its bearer; were that one still
    // alive, the empty name expected here would fail.
    EXPECT_EQ(hit()->name(), lost ? "" : "Hit1");
}

TEST_F(PoolTest, WhatIsNotListedIsMadeNew) {
    Object& parent = World::create("parent");
    auto loose = pool.Spawn("Prefab/Loose", {0, 1, 0}, {1, 0, 0, 0}, parent);
    ASSERT_TRUE(loose);
    EXPECT_EQ(loose->parent(), &parent);
    EXPECT_EQ(loose->position(), vec3(0, 1, 0));
    // The second of a short name is not listed.
    EXPECT_FALSE(pool.Spawn("Prefab/Other/Hit", vec3(0))->get<PoolSign>());
    // This one is in the list but has no template; the next is in neither. Both give an empty Ref.
    EXPECT_FALSE(pool.Spawn("Prefab/Lost", vec3(0)));
    EXPECT_FALSE(pool.Spawn("Prefab/Nowhere", vec3(0)));
}

TEST_F(PoolTest, MadeAheadOfUse) {
    pool.StartPreSpawn(0.05f);
    auto made = [] { return World::find("Fx/Hit")->children().size(); };
    std::vector<size_t> course;
    for (int i = 0; i < 5; ++i) {
        // The routine waits by the game's time, so time must move on before the routines run.
        Time::advance();
        Routines::run();
        course.push_back(made());
    }
    // After the wait one object is made in a frame, until there are two.
    EXPECT_THAT(course, testing::ElementsAre(0, 0, 1, 2, 2));
}

TEST_F(PoolTest, ALaterSceneSaysHowItIsFilled) {
    Ref<Object> scene =
        Template::define("Scene", "<object><ResourcePool PreSpawnNumWithFrame='2'/></object>").create();
    // The call is run by name on the new scene's object, yet it fills the pool that is already
    // there, at the new scene's pace: both objects in a single frame.
    OperationCall("ResourcePool.StartPreSpawn(0)").run(*scene);
    Time::advance();
    Routines::run();
    EXPECT_EQ(World::find("Fx/Hit")->children().size(), 2u);
}

TEST_F(PoolTest, PiecesAreGivenBackOrDestroyed) {
    // Created inactive, so that the pool finds its targets when it wakes.
    Object& root = World::createInactive("UI");
    Pool& pieces = root.add<Pool>();
    pieces.targets.emplace_back().Obj = "Prefab/Loose";
    root.setActive(true);
    auto piece = pieces.SetSpawn("Prefab/Loose", vec3(0), {1, 0, 0, 0}, World::create("panel"), false);
    // The last argument says whether the piece is handed out active.
    EXPECT_FALSE(piece->active());
    piece->setActive(true);
    Pool::SetRecycleOrDestroy(*piece);
    // Its home bears the last part of the path as its name.
    EXPECT_EQ(piece->parent()->name(), "Loose");
    EXPECT_EQ(pieces.SetSpawn("Prefab/Loose", vec3(0), {1, 0, 0, 0}, {}, true), piece);

    Ref<Object> other = World::create("other");
    // An object that no pool has made has no home to go to, so it is destroyed.
    Pool::SetRecycleOrDestroy(*other);
    EXPECT_FALSE(other);
}
