/*
 * Keeps the roots of the object trees and the lists of components to be called in one
 * function-local state. Enabled components get a fresh activation number and enter the lists that
 * their type asks for, which the run methods then work through. Destruction takes two steps:
 * callbacks are told and the pointers set aside first, and bury() later deletes what nobody holds
 * any more. clearScene() and reset() destroy in the same way, but reset() spares no kept object
 * and deletes at once, held or not.
 */
#include "engine/core/World.h"

#include "engine/core/CallList.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace engine {
namespace {

struct WorldState {
    std::vector<Object*> roots;
    std::vector<Component*> awaitingFirstFrame;
    CallList physicsSteps{0}, frames{1}, lateFrames{2};
    std::vector<Object*> graves;        // destroyed, freed at the frame's end unless somebody holds them
    std::vector<Component*> deadParts;  // destroyed components of objects that live on
    // Both counters are raised before use, so the first number given is 1; reset() lets them run
    // on.
    long lastSerial = 0;
    long lastActivation = 0;
};
WorldState& worldState() {
    static WorldState state;
    return state;
}

}  // namespace

const std::vector<Object*>& World::roots() {
    return worldState().roots;
}
long World::nextSerial() {
    return ++worldState().lastSerial;
}

// The layer is copied from the parent only here, at creation. The caller gets a reference but no
// ownership: bury() or reset() deletes the object.
Object& World::createInactive(std::string name, Ref<Object> parent) {
    auto* object = new Object;
    object->name_ = std::move(name);
    if (parent) object->layer_ = parent->layer_;
    object->attach(parent.get());
    return *object;
}

Object& World::create(std::string name, Ref<Object> parent) {
    Object& object = createInactive(std::move(name), parent);
    object.setActive(true);
    return object;
}

void World::wakeOnly(Object& object) {
    object.wakeComponents();
    for (size_t i = 0; i < object.children_.size(); ++i)
        if (object.children_[i]->active_) wakeOnly(*object.children_[i]);
}

void World::activate(const std::vector<Ref<Object>>& objects) {
    for (auto& object : objects)
        if (object) object->active_ = true;
    // A second pass, since a lookup made while the first object follows its activity would miss
    // those whose flag is not set yet.
    for (auto& object : objects)
        if (object) object->followActivity();
}

// The nearest to the roots.
template <class Matches>
static Ref<Object> findActive(Matches matches) {
    // A copy of the roots serves as the queue of a breadth-first search: with roots A and B, and C
    // below A, the order is A, B, C. An inactive object hides all that is below it.
    std::vector<Object*> open = World::roots();
    for (size_t i = 0; i < open.size(); ++i) {
        if (!open[i]->active()) continue;
        if (matches(*open[i])) return open[i];
        open.insert(open.end(), open[i]->children().begin(), open[i]->children().end());
    }
    return {};
}

Ref<Object> World::find(std::string_view name) {
    return findActive([name](const Object& object) { return object.name() == name; });
}

Ref<Object> World::findTagged(std::string_view tag) {
    return findActive([tag](const Object& object) { return object.tag() == tag; });
}

// --- who gets which call

void World::enlist(Component& component) {
    WorldState& s = worldState();
    component.activation_ = ++s.lastActivation;
    const Type& type = component.type();
    if (type.callsPhysicsStep) s.physicsSteps.add(component);
    if (type.callsFrame) s.frames.add(component);
    if (type.callsLateFrame) s.lateFrames.add(component);
    // Enabled, disabled and enabled again before its first frame, a component still waits only
    // once.
    if (type.callsFirstFrame && !component.hadFirstFrame_ && !component.awaitsFirstFrame_) {
        component.awaitsFirstFrame_ = true;
        s.awaitingFirstFrame.push_back(&component);
    }
}

// The row for first frames is left alone: runFirstFrames() drops those that don't run, bury()
// those that are dead.
void World::delist(Component& component) {
    WorldState& s = worldState();
    s.physicsSteps.remove(component);
    s.frames.remove(component);
    s.lateFrames.remove(component);
}

void World::runFirstFrames() {
    auto& waiting = worldState().awaitingFirstFrame;
    while (!waiting.empty()) {
        // Sought anew in each round, because a first frame may enlist others: with 3 and 7
        // waiting, 3 may add 5, which then comes before 7 in this same call.
        auto first = std::min_element(waiting.begin(), waiting.end(),
                                      [](Component* a, Component* b) { return a->serial_ < b->serial_; });
        Component& component = **first;
        // Taken out before the call, which may add to the vector and so invalidate the iterator.
        waiting.erase(first);
        component.awaitsFirstFrame_ = false;
        if (!component.running()) continue;  // enabling it again puts it back into the row
        // Set before the call, so that a component that throws or is enabled again in it gets no
        // second first frame.
        component.hadFirstFrame_ = true;
        guarded(component, "firstFrame", [&] { component.firstFrame(); });
    }
}

void World::runPhysicsSteps() {
    worldState().physicsSteps.run(worldState().lastActivation, "physicsStep",
                                  [](Component& c) { c.physicsStep(); });
}

void World::runFrames() {
    worldState().frames.run(worldState().lastActivation, "frame", [](Component& c) { c.frame(); });
}

void World::runLateFrames() {
    worldState().lateFrames.run(worldState().lastActivation, "lateFrame",
                                [](Component& c) { c.lateFrame(); });
}

// --- end of life

void World::destroyTree(Object& object) {
    // Comes first, so that the callbacks still find the tree alive and in its place.
    announceEnd(object);
    object.markDead();
    object.detach();
    worldState().graves.push_back(&object);
}

void World::announceEnd(Object& object) {
    for (size_t i = 0; i < object.components_.size(); ++i) {
        Component& component = *object.components_[i];
        if (component.woken_ && component.alive())
            guarded(component, "destroyed", [&] { component.destroyed(); });
    }
    for (size_t i = 0; i < object.children_.size(); ++i)
        announceEnd(*object.children_[i]);
}

void World::buryLater(Component& component) {
    worldState().deadParts.push_back(&component);
}

void World::bury() {
    WorldState& s = worldState();
    if (s.graves.empty() && s.deadParts.empty()) return;
    // Must precede the deleting below, as this row holds plain pointers and asks each component
    // whether it is alive.
    std::erase_if(s.awaitingFirstFrame, [](Component* component) { return !component->alive(); });
    // Runs before the objects are freed, because it reads each part and its object.
    for (size_t i = 0; i < s.deadParts.size();) {
        Component* part = s.deadParts[i];
        if (!part->object().alive()) {  // goes with its object
            s.deadParts.erase(s.deadParts.begin() + long(i));
        } else if (part->handle()->holds > 0) {
            ++i;
        } else {
            s.deadParts.erase(s.deadParts.begin() + long(i));
            std::erase(part->object().components_, part);
            delete part;
        }
    }
    // Freeing one may release the last hold on another: those wait for the next frame.
    std::vector<Object*> graves = std::exchange(s.graves, {});
    for (Object* object : graves) {
        // The object's own actions may be what holds it, so the holds are looked at again
        // afterwards.
        if (object->held()) object->forgetActions();
        if (object->held())
            s.graves.push_back(object);
        else
            delete object;
    }
}

void World::clearScene() {
    // The walk stops at a kept object, so whatever is below it stays with it.
    std::vector<Object*> kept, open = roots();
    for (size_t i = 0; i < open.size(); ++i) {
        if (open[i]->kept_)
            kept.push_back(open[i]);
        else
            open.insert(open.end(), open[i]->children_.begin(), open[i]->children_.end());
    }
    for (Object* object : kept)
        object->setParent({});
    // One after the other: disable calls may carry out of their tree what goes, too.
    auto next = [] { return std::ranges::find(roots(), false, [](Object* root) { return root->kept_; }); };
    // Searched from the start each time, since destroying changes the roots and invalidates the
    // iterator.
    for (auto root = next(); root != roots().end(); root = next())
        (*root)->destroy();
}

void World::reset() {
    WorldState& s = worldState();
    while (!s.roots.empty())
        s.roots.back()->destroy();
    Routines::reset();
    // Emptied before anything is deleted, so that no pointers to freed components remain.
    s.awaitingFirstFrame.clear();
    s.deadParts.clear();
    for (Object* object : std::exchange(s.graves, {}))
        delete object;
    // Deleting may send further objects to the graves; each is taken off before it is deleted,
    // until none is left.
    while (!s.graves.empty()) {
        Object* object = s.graves.back();
        s.graves.pop_back();
        delete object;
    }
    s.physicsSteps.clear();
    s.frames.clear();
    s.lateFrames.clear();
}

void World::report(const Component& component, const char* callback, const char* cause) {
    Log::error("{} {}.{}: {}", component.object().path(), component.type().name, callback, cause);
}

}  // namespace engine
