/*
 * Activates a troop with and without a place that has a Livery, and checks that the Livery's
 * colour replaces the Dress colour at each appearance and that the old colour returns once the
 * place is gone.
 */
#include <gmock/gmock.h>

#include "engine/content/Template.h"
#include "engine/core/World.h"
#include "engine/draw/Mesh.h"

using namespace engine;

// The pool keeps them from level to level.
TEST(LiveryTest, TroopsWearTheColourOfThePlaceInWhichTheyAppear) {
    Ref<Object> troop = Template::define("DressedTroop", R"(<object><Dress color="#4A3560"/>
            <Mesh color="#5A3E6B"/><object name="blade" active="false"><Mesh color="#4A3560"/></object>
        </object>)")
                            .create();
    // The blade's mesh has the same colour as the Dress, #4A3560, the body's has another, so only
    // the blade may change.
    const Ref<Mesh> body = troop->get<Mesh>(), blade = troop->child("blade")->get<Mesh>();
    const Color bodyColor = body->color, own = blade->color;
    auto appear = [&] {
        troop->setActive(false);
        troop->setActive(true);
    };
    const Color green{0, 1, 0, 1};
    Ref<Object> marsh =
        Template::define("GreenPlace", R"(<object><Livery color="#00FF00"/></object>)").create();
    appear();
    EXPECT_EQ(blade->color, green);
    EXPECT_EQ(body->color, bodyColor);
    marsh->destroy();
    appear();
    EXPECT_EQ(blade->color, own);
}
