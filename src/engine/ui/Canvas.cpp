/*
 * Fits outermost canvases to the screen, draws the object trees below them and finds what lies
 * under a pixel. Drawing and hit testing walk the tree by the same rules: inactive children are
 * left out, and a child canvas with a sorting order of its own is left to its own turn. They
 * differ in one way: the shrinking of buttons and the opacity of groups change the picture but not
 * the hits. The list of enabled canvases is shared by all, and numberAll must sort it before
 * orderWithin can be relied on.
 */
#include "engine/ui/Canvas.h"

#include "engine/core/Object.h"
#include "engine/draw/Canvas2D.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Appear.h"
#include "engine/ui/Area.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"
#include "engine/ui/Mask.h"
#include "engine/ui/PointerTarget.h"

namespace engine {
COMPONENT(Canvas, Drawn)

namespace {

// The enabled ones, in tree order only after numberAll; enable adds at the end.
std::vector<Canvas*> canvases;

Rect grown(const Rect& rect, float margin) {
    return {rect.min - margin, rect.max + margin};
}

// Whether a comes before b in the tree; a parent comes before its children.
bool beforeInTree(const Object* a, const Object* b) {
    // Kept between calls so that a sort doesn't allocate anew for each comparison. Each call
    // overwrites them, so calls must not overlap.
    static std::vector<const Object*> pathA, pathB;
    auto fill = [](std::vector<const Object*>& path, const Object* object) {
        path.clear();
        for (; object; object = object->parent().get())
            path.push_back(object);
        std::reverse(path.begin(), path.end());
    };
    fill(pathA, a);
    fill(pathB, b);
    size_t level = 0;
    while (level < pathA.size() && level < pathB.size() && pathA[level] == pathB[level])
        ++level;
    // One path is the beginning of the other, so the shorter belongs to the ancestor. The same
    // object twice gives false, which std::sort requires.
    if (level == pathA.size() || level == pathB.size()) return pathA.size() < pathB.size();
    return pathA[level]->indexInParent() < pathB[level]->indexInParent();
}

}  // namespace

void Canvas::wake() {
    Area::of(object());
    fitScreen();
}

void Canvas::enable() {
    Drawn::enable();
    canvases.push_back(this);
    fitScreen();
}

void Canvas::disable() {
    Drawn::disable();
    std::erase(canvases, this);
}

bool Canvas::outermost() const {
    Ref<Object> parent = object().parent();
    return !parent || !parent->getUpward<Canvas>();
}

void Canvas::fitScreen() {
    if (!outermost()) return;
    vec2 size = Screen::panelSize();
    // Done before the early return below, so a camera that joins later is set too, even if the
    // screen keeps its size. 540 panel units high give a half height of 540 / 2 / 27 = 10.
    for (Camera* camera : Camera::all())
        if (camera->orthographic && camera->layers.holds(object().layer()))
            camera->halfHeight = size.y / 2 / panelUnitsPerWorldUnit;
    // From here on only when the size has changed: a move or scale set from outside lasts until
    // then.
    if (size == fittedTo_) return;
    fittedTo_ = size;
    object().setPosition(centre);
    // Divides the parent's scale out, so that a panel unit measures 1/27 in the world under any
    // parent. With a parent scaled by 2, the local scale becomes 1/54.
    vec3 around = object().parent() ? object().parent()->scale() : vec3(1);
    object().setLocalScale(vec3(1 / panelUnitsPerWorldUnit) / around);
    Area& area = Area::of(object());
    area.setPivot(vec2(0.5f));
    area.setSize(size);
}

// --- drawing

void Canvas::numberAll() {
    std::sort(canvases.begin(), canvases.end(),
              [](Canvas* a, Canvas* b) { return beforeInTree(&a->object(), &b->object()); });
    for (size_t i = 0; i < canvases.size(); ++i)
        canvases[i]->orderWithin = int(i);
}

void Canvas::draw(Canvas2D& canvas) {
    // A part of another canvas is reached by the drawTree of the one around it; drawing it here as
    // well would show it twice.
    if (!partOfAnother()) drawTree(object(), canvas, mat4(1));
}

// `bend` changes how a part of the tree looks without moving its objects.
void Canvas::drawTree(const Object& object, Canvas2D& canvas, mat4 bend) const {
    // Restored at the end, so that fading this object doesn't reach its later siblings.
    const float alphaAround = canvas.alpha();
    int masks = 0;
    auto grow = [&](float size) {
        if (size == 1) return;
        // The bend is applied after the world matrix, so it scales in world space, around this
        // middle and in x and y alone. As each call has its own copy, children inherit it and
        // siblings don't.
        vec3 middle = Area::of(const_cast<Object&>(object)).centre();
        bend =
            bend * glm::translate(glm::scale(glm::translate(mat4(1), middle), vec3(size, size, 1)), -middle);
    };

    // What holds for all of the object
    for (Component* component : object.components()) {
        // A pass of its own before anything is drawn: a Group or Button that stands after the
        // Graphic in the list still has to fade or shrink it.
        if (!component->running()) continue;
        if (auto* group = castTo<Group>(*component)) {
            canvas.setAlpha(canvas.alpha() * group->alpha);
        } else if (auto* button = castTo<Button>(*component)) {
            canvas.setAlpha(canvas.alpha() * button->opacity());
            grow(button->pressSize());
        } else if (auto* appear = castTo<Appear>(*component)) {
            grow(appear->size());
        }
    }
    // Nothing below could show at zero, as alpha is only multiplied on the way down, so the whole
    // branch is skipped.
    if (canvas.alpha() > 0) {
        // Itself
        bool placed = false;
        for (Component* component : object.components()) {
            if (!component->running()) continue;
            auto* graphic = castTo<Graphic>(*component);
            auto* mask = castTo<Mask>(*component);
            if (!graphic && !mask) continue;
            // Once per object, and only if it has something to draw. It must come before the first
            // draw or mask, whose rectangles are in the object's own units.
            if (!std::exchange(placed, true)) canvas.place(bend * object.worldMatrix());
            Rect rect = Area::of(component->object()).rect();
            if (graphic) graphic->draw(canvas, rect);
            // Pushed after this component's own drawing. It clips the graphics that follow on the
            // object and all its children, which is why it is popped only after them.
            if (mask) canvas.pushMask(grown(rect, mask->margin));
            masks += mask != nullptr;
        }
        // What is in it
        for (Object* child : object.children()) {
            if (!child->active()) continue;
            Ref<Canvas> canvasThere = child->get<Canvas>();
            if (!canvasThere || canvasThere->partOfAnother()) drawTree(*child, canvas, bend);
        }
    }
    while (masks-- > 0)
        canvas.popMask();
    canvas.setAlpha(alphaAround);
}

// --- fingers

Ref<Camera> Canvas::cameraOf(const Object& object) {
    const auto& cameras = Camera::all();
    // From the back, so the last fitting camera in the list wins.
    for (size_t i = cameras.size(); i-- > 0;)
        if (cameras[i]->orthographic && cameras[i]->layers.holds(object.layer())) return cameras[i];
    return {};
}

vec3 Canvas::fromScreen(vec2 pixel, const Object& object) {
    Ref<Camera> camera = cameraOf(object);
    if (!camera) {  // as the interface's camera would show it
        vec2 fromMiddle = (pixel - vec2(Screen::size()) * 0.5f) / Screen::pixelsPerPanelUnit();
        return centre + vec3(fromMiddle / panelUnitsPerWorldUnit, object.position().z);
    }
    Camera::Ray ray = camera->ray(pixel);
    vec3 across = object.forward();
    float approach = glm::dot(ray.direction, across);
    if (std::abs(approach) < 1e-6f) return object.position();  // seen from its edge
    // Where the ray meets the object's plane: the distance from the ray's start to the plane,
    // divided by how fast the ray approaches it.
    return ray.from + ray.direction * (glm::dot(object.position() - ray.from, across) / approach);
}

vec2 Canvas::toScreen(const vec3& world, const Object& object) {
    if (Ref<Camera> camera = cameraOf(object)) return vec2(camera->toScreen(world));
    return vec2(world - centre) * panelUnitsPerWorldUnit * Screen::pixelsPerPanelUnit() +
           vec2(Screen::size()) * 0.5f;
}

void Canvas::findHits(vec2 pixel, std::vector<Ref<Object>>& hits) {
    hits.clear();
    // The tree may have changed since the last picture, and a stale order would put the wrong
    // canvas on top.
    numberAll();
    static std::vector<const Canvas*> order;
    // Sorted as a copy, because the shared list has to stay in tree order.
    order.assign(canvases.begin(), canvases.end());
    std::sort(order.begin(), order.end(), [](const Canvas* a, const Canvas* b) {
        return std::pair(a->sortingOrder, a->orderWithin) < std::pair(b->sortingOrder, b->orderWithin);
    });
    for (const Canvas* canvas : order) {
        if (canvas->partOfAnother()) continue;
        const Object& object = canvas->object();
        vec3 world = fromScreen(pixel, object);
        // hitTree takes the point in the units of the object's parent and goes on to the object's
        // own by itself.
        canvas->hitTree(object, object.parent() ? object.parent()->toLocal(world) : world, hits);
    }
    std::reverse(hits.begin(), hits.end());
}

// Collects in the order of drawing. `point` is in the units around the object.
void Canvas::hitTree(const Object& object, vec3 point, std::vector<Ref<Object>>& hits) const {
    // Undoes position, rotation and scale, in that order. With position 100, no rotation and scale
    // 2, a point at 140 becomes 20.
    point = glm::inverse(object.localRotation()) * (point - object.localPosition());
    for (int i = 0; i < 3; ++i)
        if (object.localScale()[i] != 0) point[i] /= object.localScale()[i];
    bool takes = false;
    Ref<Area> area;
    for (Component* component : object.components()) {
        if (!component->running()) continue;
        if (auto* found = castTo<Area>(*component)) {
            area = found;
        } else if (auto* group = castTo<Group>(*component)) {
            // Leaves out the children along with the object.
            if (!group->touchable) return;
        } else if (auto* graphic = castTo<Graphic>(*component)) {
            takes = takes || graphic->touchable;
        } else if (castTo<PointerTarget>(*component)) {
            takes = true;
        }
    }
    // An object without an area can't be hit itself, but its children are still looked at.
    if (area) {
        Rect rect = area->rect();
        if (takes && rect.holds(vec2(point))) hits.push_back(&const_cast<Object&>(object));
        // Outside the mask the children are cut off in the picture, so they can't be hit either.
        // The object itself was already judged by its own rectangle, without the margin.
        if (Ref<Mask> mask = object.get<Mask>(); mask && !grown(rect, mask->margin).holds(vec2(point)))
            return;
    }
    for (Object* child : object.children()) {
        if (!child->active()) continue;
        Ref<Canvas> canvasThere = child->get<Canvas>();
        if (!canvasThere || canvasThere->partOfAnother()) hitTree(*child, point, hits);
    }
}

}  // namespace engine
