/*
 * Checks the numbers shown in a fight: what they say, where they stand, how long they last, and
 * that they don't cover one another or the top bar. The fixture builds a side camera, a canvas and
 * a pool. The tests spawn numbers from that pool, give them a value and often an enemy, let frames
 * pass and then compare places. Spent numbers are handed out again, so tests with several rounds
 * wait until the old ones are gone.
 */
#include "../combat/CombatFixture.h"
#include "battle_ui/Damage.h"
#include "battle_ui/GetHurt.h"
#include "battle_ui/QteMonsterBloodBar.h"
#include "engine/content/Template.h"
#include "engine/draw/Camera.h"
#include "engine/Frame.h"
#include "engine/ui/Canvas.h"
#include "framework/Pool.h"
#include "level/camera/CameraManager.h"

namespace {

// A camera that looks at the origin from the side, and the interface's pool.
class CombatNumbersTest : public CombatFixture {
protected:
    // Looking from +x towards the origin turns the world's z into left and right on the screen,
    // which the tests rely on when they place enemies by z. The canvas gets its pool and both
    // targets before it becomes active.
    CombatNumbersTest() {
        camera.setPosition({10, 0, 0});
        camera.setRotation(lookRotation({-1, 0, 0}));
        camera.add<Camera>();
        Object& canvas = World::createInactive("Canvas");
        canvas.add<Canvas>();
        pool = canvas.add<Pool>();
        pool->targets.emplace_back().Obj = "UI/Combat/Damage";
        pool->targets.emplace_back().Obj = "UI/Combat/HpAdd";
        canvas.setActive(true);
        Object& uiCamera = World::createInactive("UICamera");
        uiCamera.setPosition(Canvas::centre - vec3(0, 0, 100));
        uiCamera.add<Camera>().orthographic = true;
        uiCamera.setActive(true);
    }
    Ref<Damage> spawn() {
        return pool->SetSpawn("UI/Combat/Damage", vec3(0), {1, 0, 0, 0}, {}, true)->get<Damage>();
    }
    static void frames(int count) {
        for (int i = 0; i < count; ++i)
            Frame::step();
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
    // 100000 has six digits and is shown as 99999, the highest number with five.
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
    // Places are measured from the middle of the canvas. The enemies at z -3 and 3 stand equally
    // far from the camera's axis, so the two x must have opposite signs and the same size.
    vec3 a = first->object().position() - Canvas::centre, b = second->object().position() - Canvas::centre;
    EXPECT_LT(a.x, -1);
    EXPECT_NEAR(b.x, -a.x, 0.01f);
    EXPECT_GT(a.y, 1);

    Time::setPaused(true);  // it goes all the same
    step(60);
    EXPECT_FALSE(first->object().active());
    // The pool hands out the spent object again, not a new one.
    EXPECT_EQ(spawn(), first);

    // A close-up has a camera of its own.
    Object& rig = World::createInactive("rig");
    World::create("levels", rig).add<Camera>();
    rig.add<CameraManager>();
    rig.setActive(true);
    for (bool isCloseUp : {false, true}) {
        CameraManager::Instance->setCameraShow(!isCloseUp);
        auto shown = spawn();
        shown->SetEnemyNum(*left, 5);
        EXPECT_EQ(shown->object().active(), !isCloseUp);
    }
}

// Of one blow that strikes three, and of quick blows that strike one.
TEST_F(CombatNumbersTest, NumbersKeepTheirDistance) {
    for (float between : {0.f, 0.05f, 0.3f}) {
        std::vector<Ref<Damage>> shown;
        auto enemy = enemyAt(2), neighbour = enemyAt(2.5f);
        for (int i = 0; i < 5; ++i) {
            shown.push_back(spawn());
            // 105, 107 and 109 go to the neighbour, 106 and 108 to the enemy. With 0 between them
            // no frame passes, so all five come at once, as from a single blow.
            shown.back()->SetEnemyNum(i % 2 ? *enemy : *neighbour, 105 + i);
            frames(int(between / Time::frameLength));
        }
        frames(5);
        for (auto& one : shown)
            for (auto& other : shown) {
                if (one == other || !one->object().active() || !other->object().active()) continue;
                EXPECT_GT(std::abs(one->object().position().y - other->object().position().y), 0.8f);
            }
        frames(60);
    }
}

// A blow at several enemies gives him back something for each.
TEST_F(CombatNumbersTest, WhatTheHeroGetsBackStandsSideBySide) {
    for (int between : {0, 6, 18}) {
        for (int i = 0; i < 4; ++i) {
            pool->SetSpawn("UI/Combat/HpAdd", vec3(0), {1, 0, 0, 0}, {}, true)->get<GetHurt>()->SetImaNum(79);
            frames(between);
        }
        // Looks again every 3 frames until none is left, so the numbers are compared throughout
        // their life and not just at one moment.
        for (auto all = pool->object().allBelow<GetHurt>(); !all.empty();
             frames(3), all = pool->object().allBelow<GetHurt>())
            for (auto& one : all)
                for (auto& other : all) {
                    if (one == other) continue;
                    // The distance is turned into panel units to match textSize. Middles that are
                    // further apart than a text is wide mean that the texts don't overlap.
                    const vec2 way = (one->label->object().position() - other->label->object().position()) *
                                     Canvas::panelUnitsPerWorldUnit;
                    EXPECT_GT(std::abs(way.x), one->label->textSize().x) << between;
                }
    }
}

// Of many blows only the latest few are told, and none over the bars at the upper edge.
TEST_F(CombatNumbersTest, LeaveTheTopBarFree) {
    constexpr float topBar = 126;
    // 270 - 126 leaves 144 panel units above the middle, turned into world units here.
    const float ceiling = Canvas::centre.y + (270 - topBar) / Canvas::panelUnitsPerWorldUnit;
    auto enemy = enemyAt(0);
    for (float height : {-4.f, 0.f, 6.f}) {
        enemy->object().setPosition({0, height, 0});
        Ref<Damage> latest;
        for (int i = 0; i < 9; ++i) {
            latest = spawn();
            latest->SetEnemyNum(*enemy, 100 + i);
            frames(2);
        }
        frames(5);
        auto seen = pool->object().allBelow<Damage>();
        EXPECT_LE(seen.size(), 4u);
        EXPECT_TRUE(latest->object().active());
        for (auto& one : seen)
            EXPECT_LE(one->object().position().y, ceiling + 0.01f);
        frames(60);
    }
}

TEST(QteNumbers, AreFarLargerThanTheDamage) {
    auto& bar = World::create("bar").add<QteMonsterBloodBar>();
    struct Case {
        float hurt;
        int least;
    };
    // Each result may lie anywhere in a range of 100: 9.9 gives 190 to 289. It needn't grow with
    // the hurt, since 500 may give less than 499 does.
    for (auto [hurt, least] :
         {Case{9.9f, 190}, Case{49, 396}, Case{99, 498}, Case{499, 1099}, Case{500, 1000}}) {
        int shown = bar.FixHurt(hurt);
        EXPECT_GE(shown, least) << hurt;
        EXPECT_LT(shown, least + 100) << hurt;
    }
    // A plain TEST has no fixture to end with, so it resets the world itself.
    World::reset();
}
