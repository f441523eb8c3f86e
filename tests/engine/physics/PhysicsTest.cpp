/*
 * Builds small worlds of boxes, characters and rigid bodies and checks how they move, touch and
 * are found by rays. Characters move at once when move() is called, and rays see a new position
 * straight away, so those tests run without steps. Contacts and rigid bodies advance in step(),
 * which moves time on, runs the physics and then buries what was destroyed. The fixture loads the
 * layers before each test and empties the world after it.
 */
#include "engine/physics/Physics.h"

#include <gmock/gmock.h>

#include "engine/core/Layers.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SlabCollider.h"

using namespace engine;

namespace {

// Counts the contacts of its object.
class ContactCounter : public Component {
public:
    int entered = 0, stayed = 0, left = 0;
    std::function<void()> onEnter;
    void contactEnter(const Contact&) override {
        ++entered;
        if (onEnter) onEnter();
    }
    void contactStay(const Contact&) override { ++stayed; }
    void contactExit(const Contact&) override { ++left; }
    // Hands over the counts and sets them back to zero, so each check covers just the steps since
    // the one before.
    std::array<int, 3> taken() {
        return {std::exchange(entered, 0), std::exchange(stayed, 0), std::exchange(left, 0)};
    }
};

class PhysicsTest : public testing::Test {
protected:
    void SetUp() override {
        // The player's layer names Enemy as one it passes; Enemy says nothing about the player.
        Layers::load(R"(<Layers><Layer name="Default"/><Layer name="ground"/>
            <Layer name="player" passes="Enemy"/><Layer name="Enemy"/></Layers>)",
                     "test");
    }
    void TearDown() override { World::reset(); }
    static Object& box(const char* name, vec3 position, vec3 size, bool trigger = false) {
        // Created inactive so that size, trigger and place are set before the collider is switched
        // on.
        Object& object = World::createInactive(name);
        object.setPosition(position);
        auto& collider = object.add<BoxCollider>();
        collider.size = size;
        collider.isTrigger = trigger;
        object.setActive(true);
        return object;
    }
    static CharacterController& character(vec3 position) {
        Object& object = World::createInactive("character");
        object.setPosition(position);
        auto& body = object.add<CharacterController>();
        object.setActive(true);
        return body;
    }
    static void step() {
        Time::advance();
        Physics::step();
        // Comes after the physics, so an object destroyed in a contact is still there until the
        // step is through.
        World::bury();
    }
    using Counts = std::array<int, 3>;  // enter, stay, exit
};

TEST_F(PhysicsTest, ASlabLetsBodiesThroughFromBelowAndCarriesThemAsItRises) {
    Object& slab = World::createInactive("slab");
    slab.add<SlabCollider>();
    slab.setLocalScale({4, 0.4f, 4});
    // The slab is 0.4 thick around 2.8, so its top is at 3.
    slab.setPosition({0, 2.8f, 0});
    slab.setActive(true);
    CharacterController& body = character({0, 0, 0});
    auto height = [&] { return body.object().position().y; };
    // 14 moves of 0.25 make 3.5: the body rises through the slab without losing any height. The
    // move down by 1 would end at 2.5, but the top holds it at 3.
    for (int i = 0; i < 14; ++i)
        body.move({0, 0.25f, 0});
    EXPECT_FLOAT_EQ(height(), 3.5f);
    body.move({0, -1, 0});
    EXPECT_NEAR(height(), 3, 0.01f);
    EXPECT_TRUE(body.isGrounded());
    for (int i = 0; i < 10; ++i) {
        slab.setPosition(slab.position() + vec3(0, 0.1f, 0));
        // A move of nothing is enough for the body to be lifted along; ten rises of 0.1 bring the
        // top from 3 to 4.
        body.move({0, 0, 0});
    }
    EXPECT_NEAR(height(), 4, 0.01f);
}

TEST_F(PhysicsTest, RaysFindTheNearestOnTheirLayersAndNeverWhereTheyStart) {
    box("far", {0, 0, 5}, vec3(1));
    Object& wall = box("near", {0, 0, 3}, vec3(1), true);
    box("around", {0, 0, 0}, vec3(2));
    RayHit hit = Physics::ray({0, 0, 0}, {0, 0, 1}, 10);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit.object().name(), "near");
    // The box around z = 3 is 1 deep, so its near face is at 2.5. It is a trigger, and rays find
    // those too.
    EXPECT_NEAR(hit.point.z, 2.5f, 1e-4f);
    wall.setLayer(Layers::number("Enemy"));
    EXPECT_EQ(Physics::ray({0, 0, 0}, {0, 0, 1}, 10, Layers::mask("Default")).object().name(), "far");
    // Ends before the face at 2.5. The box around the start reaches to z = 1, but leaving it is no
    // hit.
    EXPECT_FALSE(Physics::ray({0, 0, 0}, {0, 0, 1}, 1.9f));
    wall.setPosition({0, 0, 100});
    EXPECT_EQ(Physics::ray({0, 0, 0}, {0, 0, 1}, 10).object().name(), "far");
}

TEST_F(PhysicsTest, ContactsUnderTeleportAndSwitching) {
    Object& volume = box("volume", {0, 0, 0}, vec3(2), true);
    auto& counter = volume.add<ContactCounter>();
    CharacterController& body = character({0, -1, 10});
    auto& bodyCounter = body.object().add<ContactCounter>();
    step();
    EXPECT_EQ(counter.taken(), (Counts{0, 0, 0}));

    body.object().setPosition({0, -1, 0});
    EXPECT_EQ(counter.taken(), (Counts{0, 0, 0})) << "told only in the step of physics";
    step();
    EXPECT_EQ(counter.taken(), (Counts{1, 0, 0}));
    step();
    EXPECT_EQ(counter.taken(), (Counts{0, 1, 0}));
    // This counter was not emptied in between, so it holds the enter and the stay of the last two
    // steps.
    EXPECT_EQ(bodyCounter.taken(), (Counts{1, 1, 0}));

    body.object().setActive(false);
    step();
    EXPECT_EQ(counter.taken(), (Counts{0, 0, 0})) << "a deactivated body leaves without a word";
    body.object().setActive(true);
    step();
    // The body never moved, yet it enters anew, because being switched off ended the old contact.
    EXPECT_EQ(counter.taken(), (Counts{1, 0, 0}));
    volume.setActive(false);
    volume.setActive(true);
    // Off and on again between two steps also starts the contact over: an enter, not a stay.
    step();
    EXPECT_EQ(counter.taken(), (Counts{1, 0, 0})) << "a volume switched on around a body";
    counter.setEnabled(false);
    body.object().setPosition({0, -1, 10});
    step();
    EXPECT_EQ(counter.taken(), (Counts{0, 0, 1})) << "contacts reach a component that is switched off";
    Time::setPaused(true);
    body.object().setPosition({0, -1, 0});
    step();
    EXPECT_EQ(counter.taken(), (Counts{0, 0, 0})) << "no physics while game time stands";
}

TEST_F(PhysicsTest, AContactMayDestroyBothSides) {
    Object& volume = box("volume", {0, 0, 0}, vec3(2), true);
    Ref<Object> solid = box("solid", {0, 0, 0}, vec3(1));
    auto& counter = volume.add<ContactCounter>();
    // Both sides of the contact go while its callback is still running. The second step then has
    // to cope without them, and the emptied reference shows that the callback did run.
    counter.onEnter = [&] {
        solid->destroy();
        volume.destroy();
    };
    step();
    step();
    EXPECT_FALSE(solid);
}

TEST_F(PhysicsTest, ACharacterWalksOnTilesClimbsStepsAndStopsAtWalls) {
    for (int i = 0; i < 12; ++i)
        box("tile", {0, -0.5f, float(i)}, vec3(1));
    // Its top is at 0.2, while the tiles have theirs at 0.
    box("step", {0, 0.1f, 4}, {1, 0.2f, 1});
    box("wall", {0, 1, 8}, {1, 2, 1});
    CharacterController& body = character({0, 0.5f, 0});
    float highest = 0;
    int inTheAir = 0;
    // The moves add up to 12 forward, more than the way to the wall, so the character ends up
    // pressed against it.
    for (int i = 0; i < 240; ++i) {
        body.move({0, -0.05f, 0.05f});
        if (i < 20) continue;  // still falling from where it was put
        inTheAir += !body.isGrounded();
        highest = std::max(highest, body.object().position().y);
    }
    // Falling 0.2 from the step at 0.05 a move takes four moves.
    EXPECT_LE(inTheAir, 4) << "only when it leaves the step";
    EXPECT_NEAR(highest, 0.2f, 0.01f);
    EXPECT_NEAR(body.object().position().y, 0, 0.01f);
    EXPECT_NEAR(body.object().position().z, 7, 0.01f) << "half a tile and a radius before the wall";
    body.object().setPosition({0, 5, 2});
    body.move({0, -10, 0});
    EXPECT_NEAR(body.object().position().y, 0, 0.01f) << "a long fall doesn't pass through the floor";
}

TEST_F(PhysicsTest, NothingPushesACharacterOffItsLane) {
    CharacterController& body = character({0, 0, 0});
    // Spans x from -0.1 to 0.3, so the character stands inside it from the start. It must not be
    // pushed aside, and x is compared exactly.
    box("wallAlongItsLane", {0.1f, 1, 0}, {0.4f, 4, 6});
    for (int i = 0; i < 20; ++i)
        body.move({0, 0, 0.05f});
    EXPECT_EQ(body.object().position().x, 0);
}

TEST_F(PhysicsTest, ARigidBodyFallsOntoWhatIsBelow) {
    box("ground", {0, -0.5f, 0}, {10, 1, 10});
    Object& crate = box("crate", {0, 20, 0}, vec3(1));
    auto& body = crate.add<RigidBody>();
    body.useGravity = false;
    step();
    EXPECT_EQ(crate.position().y, 20);
    body.useGravity = true;
    for (int i = 0; i < 180; ++i)
        step();
    // The ground's top is at 0 and the crate is 1 high, so its middle rests at 0.5.
    EXPECT_NEAR(crate.position().y, 0.5f, 1e-3f);
    EXPECT_EQ(body.velocity.y, 0);
}

TEST_F(PhysicsTest, LayersThatPassDoNotTouch) {
    Object& wall = box("wall", {0, 1, 2}, vec3(2));
    wall.setLayer(Layers::number("Enemy"));
    CharacterController& body = character({0, 0, 0});
    body.object().setLayer(Layers::number("player"));
    body.move({0, 0, 3});
    // The wall fills z from 1 to 3; a character that touched it would stop short.
    EXPECT_FLOAT_EQ(body.object().position().z, 3);
}

}  // namespace
