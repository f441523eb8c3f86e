#include "../combat/CombatFixture.h"
#include "battle_ui/Damage.h"
#include "engine/content/Template.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "framework/Pool.h"

namespace {

// A camera that looks at the origin from the side, and the interface's pool.
class CombatNumbersTest : public CombatFixture {
protected:
    CombatNumbersTest() {
        camera.setPosition({10, 0, 0});
        camera.setRotation(lookRotation({-1, 0, 0}));
        camera.add<Camera>();
        Object& canvas = World::createInactive("Canvas");
        canvas.add<Canvas>();
        pool = canvas.add<Pool>();
        pool->targets.emplace_back().Obj = "UI/Combat/Damage";
        canvas.setActive(true);
        Object& uiCamera = World::createInactive("UICamera");
        uiCamera.setPosition(Canvas::centre - vec3(0, 0, 100));
        uiCamera.add<Camera>().orthographic = true;
        uiCamera.setActive(true);
    }
    Ref<Damage> spawn() {
        return pool->SetSpawn("UI/Combat/Damage", vec3(0), {1, 0, 0, 0}, {}, true)->get<Damage>();
    }
    Object& camera = World::create("Main Camera");
    Ref<Pool> pool;
};

}  // namespace

TEST_F(CombatNumbersTest, ShowsWholeNumbersUpToFiveDigits) {
    struct Case {
        int number;
        const char* text;
    };
    for (auto [number, text] : {Case{7, "7"}, Case{99999, "99999"}, Case{100000, "99999"}}) {
        auto shown = spawn();
        shown->SetNum(number);
        EXPECT_EQ(shown->label->text, text);
        EXPECT_TRUE(shown->object().active());
    }
    auto nothing = spawn();
    nothing->SetNum(0);
    EXPECT_FALSE(nothing->object().active());
}

TEST_F(CombatNumbersTest, StandsOverTheEnemyForAMoment) {
    auto left = enemyAt(-3), right = enemyAt(3);
    auto first = spawn(), second = spawn();
    first->SetEnemyNum(*left, 5);
    second->SetEnemyNum(*right, 5);
    vec3 a = first->object().position() - Canvas::centre, b = second->object().position() - Canvas::centre;
    EXPECT_LT(a.x, -1);
    EXPECT_NEAR(b.x, -a.x, 0.01f);
    EXPECT_GT(a.y, 1);

    Time::setPaused(true);  // it goes all the same
    step(60);
    EXPECT_FALSE(first->object().active());
    EXPECT_EQ(spawn(), first);
}

TEST_F(CombatNumbersTest, NeighboursOfOneBlowCanBeReadApart) {
    auto first = spawn(), second = spawn(), third = spawn();
    first->SetEnemyNum(*enemyAt(2), 105);
    second->SetEnemyNum(*enemyAt(2.5f), 107);
    third->SetEnemyNum(*enemyAt(3), 109);
    float a = first->object().position().y, b = second->object().position().y,
          c = third->object().position().y;
    EXPECT_GT(b - a, 0.8f);
    EXPECT_GT(c - b, 0.8f);
}
