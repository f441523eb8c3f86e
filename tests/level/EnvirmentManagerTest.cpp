/*
 * Changes a sky's fog through its manager and checks which fog ResumeFog brings back. New values
 * are read after a few frames.
 */
#include "level/scenery/EnvirmentManager.h"

#include <gtest/gtest.h>

#include "engine/content/Template.h"
#include "engine/Frame.h"

TEST(EnvirmentManagerTest, TheFogBeforeTheLastChangeComesBack) {
    Ref<Object> scene =
        Template::define(
            "Foggy", "<object><Sky fog='true' fogStart='10'/><EnvirmentManager sceneParents='.'/></object>")
            .create();
    const Sky& sky = *scene->get<Sky>();
    EnvirmentManager& manager = *scene->get<EnvirmentManager>();
    auto settle = [] {
        for (int frame = 0; frame < 3; ++frame)
            Frame::step();
    };
    settle();
    manager.SetFog({.isOpen = true, .startDis = 3}, 0);
    settle();
    EXPECT_FLOAT_EQ(sky.fogStart, 3);
    manager.ResumeFog();
    settle();
    EXPECT_FLOAT_EQ(sky.fogStart, 10);

    // Not one that has ended by itself.
    manager.SetFog({.isOpen = true, .startDis = 3}, 0);
    manager.Rest(0);
    // Rest has already ended the fog that starts at 3, so resuming must leave the one at 10
    // instead of fetching the 3.
    manager.ResumeFog();
    settle();
    EXPECT_FLOAT_EQ(sky.fogStart, 10);

    manager.SwitchFog(false);
    // Fog that is switched off stays off, whatever is resumed.
    manager.ResumeFog();
    EXPECT_FALSE(sky.fog);
}
