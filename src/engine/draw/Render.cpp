/*
 * Paints one picture from what all cameras see. Components enter and leave two lists as they are
 * switched on and off; for each camera gather() picks and sorts from them into items, and
 * drawScene() or drawInterface() goes through these. The items, brush and canvas are shared by all
 * steps, so brush.begin() must come before clearing and painting, which use its view. Brush and
 * canvas are flushed in turn, and the order of the flushes decides what lies over what.
 */
#include "engine/draw/Render.h"

#include "engine/core/World.h"
#include "engine/draw/Brush.h"
#include "engine/draw/Canvas2D.h"
#include "engine/draw/Nearer.h"
#include "engine/draw/Paper.h"
#include "engine/draw/Scenery.h"
#include "engine/draw/Screen.h"
#include "engine/draw/ScreenEffect.h"

namespace engine {

COMPONENT(Drawn, Component)
COMPONENT(Renderer, Drawn)
COMPONENT(Nearer, Component)

static std::vector<Drawn*> drawn;  // running ones, in the order they were switched on
static std::vector<Nearer*> nearer;

void Drawn::enable() {
    drawn.push_back(this);
}

void Drawn::disable() {
    std::erase(drawn, this);
}

void Nearer::enable() {
    nearer.push_back(this);
}

void Nearer::disable() {
    std::erase(nearer, this);
}

namespace {

struct Item {
    Drawn* drawn;
    Renderer* renderer;  // none for a canvas
    int order, within;
    size_t turn = 0;  // among equals: which was switched on first
};
std::vector<Item> items;
Brush brush;
Canvas2D canvas;

// A renderer without a sorting order of its own takes that of the canvas it hangs under. A canvas within a
// canvas that has none either is drawn with the outer one.
Item placed(Drawn* one, Renderer* renderer) {
    Item item{one, renderer, one->sortingOrder, one->orderWithin};
    if (!renderer || one->sortingOrder != 0) return item;
    // Goes from the object itself outwards and takes over each canvas's order until one is not 0.
    // For a canvas of order 0 within one of order 5 that gives 5; if all have 0, orderWithin of
    // the outermost stays.
    for (Ref<Object> object = &one->object(); object; object = object->parent())
        for (Component* component : object->components())
            if (Drawn* around = castTo<Drawn>(*component); around && !castTo<Renderer>(*component)) {
                item.order = around->sortingOrder;
                item.within = around->orderWithin;
                if (around->sortingOrder != 0) return item;
            }
    return item;
}

void gather(const Camera& camera) {
    items.clear();
    for (Drawn* one : drawn) {
        Renderer* renderer = castTo<Renderer>(*one);
        if (!camera.layers.holds(one->object().layer())) continue;
        // Canvases count for orthographic cameras only; drawScene() depends on this when it uses
        // item.renderer without asking.
        if (renderer ? !renderer->visible : !camera.orthographic) continue;
        if (camera.orthographic && renderer && renderer->stage() == Renderer::Stage::Backdrop) continue;
        items.push_back(camera.orthographic ? placed(one, renderer)
                                            : Item{one, renderer, one->sortingOrder, 0});
    }
    // std::sort may swap equals, so the turn settles them.
    for (size_t i = 0; i < items.size(); ++i)
        items[i].turn = i;
    auto place = [](const Item& item) {
        // false sorts before true: at equal orders a canvas comes under the renderers.
        return std::tuple(item.order, item.within, item.renderer != nullptr, item.turn);
    };
    std::sort(items.begin(), items.end(), [&](const Item& a, const Item& b) { return place(a) < place(b); });
}

// Looked up for each picture: what clings to somebody comes and goes.
float closenessOf(const Drawn& one) {
    constexpr float least = 0.2f;
    float closeness = 1;
    for (const Nearer* around : nearer) {
        if (around->by <= 0 || !one.object().isUnder(around->object())) continue;
        const View& view = brush.view();
        const float distance = glm::dot(around->object().position() - view.eye, view.forward);
        // With by at 2, a distance of 10 gives 0.8. At 2 or nearer it gives 0, which the least
        // value lifts to 0.2. The smallest of several wins.
        closeness = std::min(closeness, 1 - around->by / std::max(distance, around->by));
    }
    return std::max(closeness, least);
}

void paint(const Item& item) {
    // Set for each item anew, since the brush is shared.
    brush.closeness = closenessOf(*item.drawn);
    World::guarded(*item.drawn, "paint", [&] { item.renderer->paint(brush); });
}
void draw(const Item& item) {
    World::guarded(*item.drawn, "draw", [&] { item.drawn->draw(canvas); });
}

// False when there is none. It covers the whole picture.
bool paintSky(const Camera& camera) {
    Ref<Sky> sky = camera.object().get<Sky>();
    if (!sky) sky = World::find<Sky>();
    if (!sky || !sky->visible) return false;
    brush.beginBackdrop();
    sky->paint(brush);
    brush.endBackdrop();
    return true;
}

void clearPicture(const Camera& camera) {
    const bool keeps = camera.clear == Camera::Clear::Depth || camera.clear == Camera::Clear::Nothing;
    // On an empty picture there is nothing to keep, so it is filled whole. Otherwise Depth, or a
    // painted sky, clears the depths alone; without a sky the background fills in.
    if (keeps && Paper::isEmpty()) return Paper::clear(&palette::ink);
    if (camera.clear == Camera::Clear::Nothing) return;
    const bool isCovered = keeps || (camera.clear == Camera::Clear::Sky && paintSky(camera));
    Paper::clear(isCovered ? nullptr : &camera.background);
}

// The scene: the backdrop, solids, then what lies over them.
void drawScene() {
    auto stage = [](Renderer::Stage wanted) {
        for (const Item& item : items)
            if (item.renderer->stage() == wanted) paint(item);
    };
    brush.beginBackdrop();
    stage(Renderer::Stage::Backdrop);
    brush.endBackdrop();
    stage(Renderer::Stage::Solid);
    // The solids must be painted before the soft things that lie over them.
    brush.flushSolids();
    stage(Renderer::Stage::Soft);
    brush.flushFlats(true);
    canvas.begin(brush.view(), true);
    for (const Item& item : items)
        draw(item);
    canvas.flush();
}

// The interface: all in one row, back to front. Solids of one sorting order hide each other by their
// distance.
void drawInterface() {
    canvas.begin(brush.view(), false);
    bool solids = false, depthUsed = false;
    int order = 0;
    auto endSolids = [&] {
        if (!std::exchange(solids, false)) return;
        // Solids of a later group would otherwise be hidden by nearer ones of an earlier group.
        // The first group skips this.
        if (depthUsed) Paper::clear(nullptr);
        depthUsed = true;
        brush.flushSolids();
    };
    for (const Item& item : items) {
        if (item.order != std::exchange(order, item.order)) endSolids();
        if (item.renderer && item.renderer->stage() == Renderer::Stage::Solid) {
            // What the canvas holds so far belongs under this item.
            canvas.flush();
            paint(item);
            solids = true;
            continue;
        }
        endSolids();
        if (item.renderer) {
            canvas.flush();
            paint(item);
            brush.flushFlats(false);
        }
        draw(item);
    }
    // The last group has no item after it to end it.
    endSolids();
    canvas.flush();
}

}  // namespace

bool Render::picture() {
    if (!Screen::isOpen()) return false;
    Paper::begin(Screen::size());
    for (Camera* camera : Camera::all()) {
        brush.begin(camera->view());
        clearPicture(*camera);
        gather(*camera);
        if (camera->orthographic)
            drawInterface();
        else
            drawScene();
        // Effects work on what was painted so far, in the order of the components; each is flushed
        // before the next.
        for (Component* component : camera->object().components())
            if (ScreenEffect* effect = castTo<ScreenEffect>(*component); effect && effect->running()) {
                effect->apply(brush);
                brush.flushFlats(false);
            }
    }
    return Paper::end();
}

}  // namespace engine
