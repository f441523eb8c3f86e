/*
 * Renders small scenes and checks the colours of single pixels, or compares whole pictures. A test
 * sets up a side or a flat camera, adds boxes and canvases, and calls draw(), which renders and
 * copies the pixels into the fixture. Colours are then looked up by place, counted from the lower
 * left as the cameras do, so they are only as fresh as the last draw(). Later tests cover text
 * that overfills its textures, partial repainting and a change of size.
 */
#include <gmock/gmock.h>

#include "engine/core/Time.h"
#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas2D.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Render.h"
#include "engine/draw/Scenery.h"
#include "engine/draw/Screen.h"
#include "engine/draw/ScreenEffect.h"

namespace engine {
namespace {

const Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, white{1, 1, 1, 1};

// A stand-in for a canvas: draws what a test hands it.
class Painting : public Drawn {
public:
    // Has to be set before the next picture: calling an empty std::function throws.
    std::function<void(Canvas2D&)> paint;
    void draw(Canvas2D& canvas) override { paint(canvas); }
};
COMPONENT(Painting, Drawn)

struct PictureTest : testing::Test {
    void SetUp() override {
        ASSERT_TRUE(Screen::open({"test", size, true}));
        // The fog is shared by the scene and would tint the colours, so each test starts with the
        // default.
        Fog::scene() = {};
    }
    void TearDown() override { World::reset(); }

    // As in the levels: at +x, looking toward -x.
    Camera& sideCamera() {
        Object& object = World::create("Main Camera");
        object.setPosition({10, 0, 0});
        object.setRotation(lookRotation({-1, 0, 0}));
        Camera& camera = object.add<Camera>();
        // Clears to black, so a pixel that nothing covers reads as 0, 0, 0.
        camera.clear = Camera::Clear::Color;
        camera.background = {0, 0, 0, 1};
        return camera;
    }
    // Four units high, so that a unit is 50 pixels.
    Camera& flatCamera() {
        Object& object = World::create("camera");
        object.setPosition({0, 0, -10});
        Camera& camera = object.add<Camera>();
        camera.orthographic = true;
        // At 300 by 200 pixels the view reaches from -3 to 3 across and from -2 to 2 up, with the
        // world's middle at pixel (150, 100).
        camera.halfHeight = 2;
        camera.clear = Camera::Clear::Color;
        camera.background = {0, 0, 0, 1};
        return camera;
    }
    Mesh& box(vec3 at, vec3 extent, const Color& color, Ref<Object> parent = {}) {
        Object& object = World::create("box", parent);
        object.setPosition(at);
        Mesh& mesh = object.add<Mesh>();
        mesh.size = extent;
        mesh.color = color;
        // Without light the colour arrives in the picture as it was set, so it can be compared
        // directly.
        mesh.lit = false;
        return mesh;
    }
    Painting& painting(int order, std::function<void(Canvas2D&)> paint) {
        Painting& made = World::create("canvas").add<Painting>();
        made.sortingOrder = order;
        made.paint = std::move(paint);
        return made;
    }

    void draw() {
        Render::picture();
        pixels = Screen::pixels();
    }
    // From the lower left corner, as cameras count.
    Color at(vec2 place) const {
        // Rows are stored from the top down, four bytes a pixel, so the height is flipped: place
        // (60, 100) is row 99 and starts at byte (99 * 300 + 60) * 4 = 119040. The place must lie
        // inside the picture, as nothing checks it.
        const uint8_t* pixel = &pixels[size_t((size.y - 1 - int(place.y)) * size.x + int(place.x)) * 4];
        return {float(pixel[0]) / 255, float(pixel[1]) / 255, float(pixel[2]) / 255, 1};
    }

    const glm::ivec2 size{300, 200};
    std::vector<uint8_t> pixels;
};

// Adds up the differences of the three channels and ignores alpha. The tolerance takes in
// rounding: 128 / 255 against 0.5 is off by about 0.006 in all.
MATCHER_P(IsColor, wanted, "") {
    *result_listener << fmt::format("{:.2f} {:.2f} {:.2f}", arg.r, arg.g, arg.b);
    return std::abs(arg.r - wanted.r) + std::abs(arg.g - wanted.g) + std::abs(arg.b - wanted.b) < 0.05f;
}

TEST_F(PictureTest, SceneStandsTheRightWayRound) {
    Camera& camera = sideCamera();
    Mesh& ahead = box({0, 2, 3}, vec3(1), red);
    Mesh& behind = box({0, -2, -3}, vec3(1), blue);
    draw();
    vec3 redAt = camera.toScreen(ahead.object().position()),
         blueAt = camera.toScreen(behind.object().position());
    EXPECT_GT(redAt.x, blueAt.x) << "+z is on the right";
    EXPECT_GT(redAt.y, blueAt.y);
    EXPECT_THAT(at(redAt), IsColor(red));
    EXPECT_THAT(at(blueAt), IsColor(blue));

    Camera::Ray ray = camera.ray(vec2(redAt));
    // Stretches the ray until it has gone 10 units toward -x, from the camera at 10 to the box's
    // middle at 0.
    vec3 hit = ray.from + ray.direction * (10 / -ray.direction.x);
    EXPECT_LT(glm::distance(hit, ahead.object().position()), 0.01f);
}

TEST_F(PictureTest, MirroredFigureIsNotInsideOut) {
    sideCamera();
    Mesh& shell = box({0, 0, 0}, vec3(2), red);
    // A negative scale turns the winding of the triangles round. If culling ignored that, the near
    // sides would vanish and the blue box inside would show.
    shell.object().setLocalScale({-1, 1, 1});
    box({0, 0, 0}, vec3(1), blue);
    draw();
    EXPECT_THAT(at(vec2(size) / 2.f), IsColor(red));
}

TEST_F(PictureTest, FigureTintsAndHidesItsParts) {
    sideCamera();
    Object& body = World::create("body");
    Figure& figure = body.add<Figure>();
    // White, so that the figure's tint alone decides the colour.
    box({0, 0, 0}, vec3(2), white, &body);
    figure.material.set("_TintColor", red);
    draw();
    EXPECT_THAT(at(vec2(size) / 2.f), IsColor(red));
    figure.visible = false;
    draw();
    EXPECT_THAT(at(vec2(size) / 2.f), IsColor(Color{0, 0, 0, 1}));
}

// Close up: hidden edges don't show through as specks, and there is ink where two parts of one colour meet.
TEST_F(PictureTest, JoinedPartsHaveCleanLines) {
    Camera& camera = sideCamera();
    box({6, 0, 0}, vec3(1), red);
    box({6, 0.4f, 0}, {0.99f, 1, 0.99f}, red);  // its lower end, at -0.1, lies just below the surface
    // Turned by 45 degrees, its front edge reaches x = 6.77, past the first box's face at 6.5. It
    // breaks through that face at about z = 0.33.
    Mesh& corner = box({6.2f, 0, 0.6f}, vec3(0.8f), red);
    corner.object().setLocalAngles({0, 45, 0});
    draw();
    // Looks at a point on the front face at x = 6.5. The faces are fully red, so a clearly darker
    // red means an ink line.
    auto isInk = [&](float z, float y) { return at(vec2(camera.toScreen({6.5f, y, z}))).r < 0.6f; };
    // Follows the hidden lower end of the second box, which must leave no dark speck on the face.
    for (float z = -0.35f; z < 0.2f; z += 0.01f)
        EXPECT_FALSE(isInk(z, -0.1f)) << z;
    int lines = 0;
    // Counts only the steps from light to dark, so a line several samples wide counts once.
    for (float z = 0.1f; z < 0.8f; z += 0.01f)
        lines += isInk(z, -0.2f) && !isInk(z - 0.01f, -0.2f);
    EXPECT_EQ(lines, 2) << "where it comes out, and its own edge";
}

TEST_F(PictureTest, ModelsStandBetweenCanvases) {
    flatCamera();
    Rect left{{-2, -1}, {0, 1}}, right{{0, -1}, {2, 1}};
    painting(1, [&](Canvas2D& canvas) { canvas.rect(left, green), canvas.rect(right, green); });
    painting(3, [&](Canvas2D& canvas) { canvas.rect(right, blue); });
    // Far behind both canvases in the world: only the order counts.
    box({0, 0, 5}, {3, 1, 1}, red).sortingOrder = 2;
    draw();
    // The box covers pixels 75 to 225 across. At 100 it lies over the green of order 1, at 200 the
    // blue of order 3 lies over it, and at 60 it doesn't reach.
    EXPECT_THAT(at({100, 100}), IsColor(red));
    EXPECT_THAT(at({200, 100}), IsColor(blue));
    EXPECT_THAT(at({60, 100}), IsColor(green));
}

TEST_F(PictureTest, MasksFillsAndOpacity) {
    flatCamera();
    painting(1, [&](Canvas2D& canvas) {
        canvas.place(glm::translate(mat4(1), vec3(-3, -2, 0)));  // the picture's lower left corner
        canvas.pushMask({{0, 0}, {2, 1}});
        // Masks cut each other: only x from 1 to 2 and y from 0 to 1 is left of the red, which is
        // pixels 50 to 100 by 0 to 50.
        canvas.pushMask({{1, 0}, {3, 4}});
        canvas.rect({{0, 0}, {6, 4}}, red);
        canvas.popMask();
        canvas.popMask();
        // Both masks are off again, so this one is cut by its fill alone: half of 3 to 5 ends at
        // 4, or pixel 200.
        canvas.rect({{3, 0}, {5, 1}}, green, {Fill::Way::Horizontal, 0.5f});
        canvas.rect({{0, 2}, {2, 4}}, blue, {Fill::Way::Radial, 0.75f});
        // Counts for what is drawn after it: white at half strength over black gives 0.5.
        canvas.setAlpha(0.5f);
        canvas.rect({{4, 2}, {6, 4}}, white);
    });
    draw();
    const struct {
        vec2 place;
        Color wanted;
        const char* what;
    } cases[] = {
        {{75, 25}, red, "inside both masks"},
        {{25, 25}, {0, 0, 0}, "outside the inner mask"},
        {{75, 75}, {0, 0, 0}, "outside the outer mask"},
        {{175, 25}, green, "filled half"},
        {{225, 25}, {0, 0, 0}, "empty half"},
        {{75, 175}, blue, "first quarter of the sweep"},
        {{25, 125}, blue, "third quarter of the sweep"},
        {{25, 175}, {0, 0, 0}, "last quarter of the sweep"},
        {{250, 150}, {0.5f, 0.5f, 0.5f}, "half clear"},
    };
    for (const auto& one : cases)
        EXPECT_THAT(at(one.place), IsColor(one.wanted)) << one.what;
}

// More letters than the textures hold at once: the first ones must still be right.
TEST_F(PictureTest, LettersSurviveFullTextures) {
    flatCamera();
    Text first, rest;
    TextStyle huge{.size = 2000, .bold = true, .wraps = false};
    first.set("攻", huge, {0, 0});
    std::string many;
    // Writes each code point as three UTF-8 bytes by hand, which fits the range from 0x800 to
    // 0xFFFF: 0x4E00 becomes E4 B8 80.
    for (char32_t code = 0x4E00; code < 0x4E00 + 130; ++code)
        many += {char(0xE0 | code >> 12), char(0x80 | (code >> 6 & 63)), char(0x80 | (code & 63))};
    rest.set(many, huge, {0, 0});
    bool all = false;
    painting(1, [&](Canvas2D& canvas) {
        canvas.place(glm::scale(glm::translate(mat4(1), vec3(-2, 0, 0)), vec3(1 / 1080.f)));
        canvas.text(first, {0, 0}, white);
        // Drawn about 37 units below the origin, far outside the view, so these letters fill the
        // textures without showing.
        if (all) canvas.text(rest, {0, -40000}, white);
    });
    draw();
    std::vector<uint8_t> alone = pixels;
    // Alpha gives one byte of 255 for each pixel, so only what goes beyond that comes from the
    // white letter.
    EXPECT_GT(std::count(alone.begin(), alone.end(), 255), size.x * size.y + 1000) << "the letter shows";
    all = true;
    draw();
    auto looksSame = [](uint8_t one, uint8_t other) { return std::abs(one - other) < 8; };
    EXPECT_TRUE(std::ranges::equal(pixels, alone, looksSame));
}

// Only what changed is painted anew. It must look as if all of it were.
TEST_F(PictureTest, KeptPartsFollowEachChange) {
    Camera& camera = sideCamera();
    camera.clear = Camera::Clear::Sky;
    Sky& sky = camera.object().add<Sky>();
    Mesh& near = box({0, -2, -3}, vec3(1), red);
    Mesh& far = box({-3, -2, -3}, vec3(3), blue);
    near.ink = far.ink = 1;
    Camera& front = flatCamera();
    // Clears depth but not colour, so the canvas is laid over the side camera's picture.
    front.clear = Camera::Clear::Depth;
    front.depth = 1;
    front.layers = LayerMask();
    camera.layers = LayerMask();
    Rect shade{{-1, -1}, {1, 1}};
    Color shadeColor{0, 1, 0, 0.5f};
    Painting& canvas = painting(1, [&](Canvas2D& canvas) { canvas.rect(shade, shadeColor); });
    auto& grey = camera.object().add<GreyEffect>();
    grey.setEnabled(false);

    // Each change builds on the ones before it, so their order matters.
    const struct {
        const char* what;
        std::function<void()> change;
    } cases[] = {
        {"nothing", [] {}},
        {"a part moves",
         [&] {
             near.object().setPosition({0, 1, 2});
         }},
        {"another one shows through", [&] { near.visible = false; }},
        {"it comes back in another colour", [&] { near.visible = true, near.color = white; }},
        {"a shade grows over both", [&] { shade.max.x = 2; }},
        {"it gets denser", [&] { shadeColor.a = 0.9f; }},
        {"it hides all",
         [&] {
             // Covers the whole 6 by 4 view at full strength, so nothing below can show.
             shade = {{-3, -2}, {3, 2}}, shadeColor.a = 1;
         }},
        {"what moved below it comes out",
         [&] {
             // The box moves and is drawn while fully covered. Taking the shade off the right
             // half, where +z lies, must then show it at its new place, not the old one.
             near.object().setPosition({0, 1, 1});
             draw();
             shade.max.x = 0;
         }},
        {"it goes", [&] { canvas.object().setActive(false); }},
        {"the sky turns", [&] { sky.top = red; }},
        {"all turns grey", [&] { grey.setEnabled(true); }},
        {"and coloured again", [&] { grey.setEnabled(false); }},
        {"the camera moves",
         [&] {
             camera.object().setPosition({10, 0, 1});
         }},
    };
    draw();
    for (const auto& one : cases) {
        // Copied before the change, since a change may itself call draw().
        std::vector<uint8_t> before = pixels;
        one.change();
        draw();
        std::vector<uint8_t> kept = pixels;
        // The first case must leave every byte as it was, and each other case must alter at least
        // one.
        EXPECT_EQ(kept != before, &one != cases) << one.what;
        // Going to another size and back forces a full repaint, which is then the measure for the
        // picture that was painted in part.
        Screen::resize(size * 2);
        draw();
        Screen::resize(size);  // nothing is left of the last picture
        draw();
        int most = 0;
        for (size_t i = 0; i < pixels.size(); ++i)
            most = std::max(most, std::abs(pixels[i] - kept[i]));
        // Two steps of 255 are allowed for rounding.
        EXPECT_LE(most, 2) << one.what;
    }
}

TEST_F(PictureTest, TakesAnotherSize) {
    Screen::resize({480, 200});
    EXPECT_EQ(Screen::size(), glm::ivec2(480, 200));
    sideCamera().background = red;
    Render::picture();
    pixels = Screen::pixels();
    // Put back before the ASSERT, which leaves the test at once if it fails.
    Screen::resize(size);
    ASSERT_EQ(pixels.size(), 480 * 200 * 4u);
    // The red byte of the last pixel, four bytes before the end.
    EXPECT_EQ(pixels[pixels.size() - 4], 255) << "up to the last pixel";
}

}  // namespace
}  // namespace engine
