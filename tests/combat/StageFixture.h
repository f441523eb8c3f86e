/*
 * Adds a level and a floor to the player fixture, so that a test can place fighters at height 0
 * and run real frames. Tests that need more ground can call floor() again.
 */
#pragma once
#include "../data/PlayerFixture.h"
#include "config/ConstData.h"
#include "engine/content/Resources.h"
#include "engine/core/Layers.h"
#include "engine/Frame.h"
#include "engine/physics/Collider.h"
#include "framework/start/GameManager.h"
#include "level/LevelManger.h"

// A wide floor at height 0, in a level without goals. Tests put fighters on it, and whole frames run.
class StageFixture : public PlayerFixture {
protected:
    StageFixture() {
        Layers::load(Resources::text("Layers").value(), "Layers.xml");
        // Has to precede floor(), which reads GroundLayer from ConstData.
        ConstData::init();
        level = World::create("level").add<LevelManger>();
        // One unit thick with its middle at -0.5, so the top lies at 0; along z it reaches from
        // -50 to 50.
        floor({20, 1, 100}, {0, -0.5f, 0});
    }
    // The game state is static and would otherwise carry over into the next test.
    ~StageFixture() override { GameManager::gamestate = GameState::Logic; }

    static void floor(vec3 size, vec3 middle) {
        Object& object = World::create("floor");
        object.setLayer(ConstData::GroundLayer);
        object.add<BoxCollider>().size = size;
        object.setPosition(middle);
    }
    static void frames(int count) {
        for (int i = 0; i < count; ++i)
            Frame::step();
    }
    // Rounds to the nearest frame, as cutting off could lose one to floating-point error.
    static void seconds(float time) { frames(int(std::lround(time / Time::frameLength))); }

    Ref<LevelManger> level;
};
