#pragma once
#include <string>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

// All objects of the loaded scenes, and the calls that their components get in a frame.
class World {
public:
    // An empty object, active at once.
    static Object& create(std::string name, Ref<Object> parent = {});
    // The same, but inactive: whoever builds it adds components and children and activates it when it is
    // whole.
    static Object& createInactive(std::string name, Ref<Object> parent = {});
    // Wakes the object's components, and those of its active children, without enabling any: for pools.
    static void wakeOnly(Object& object);

    // Activates several objects as one: from the first call on, lookups find them all.
    static void activate(const std::vector<Ref<Object>>& objects);

    static const std::vector<Object*>& roots();
    // Among active objects.
    static Ref<Object> find(std::string_view name);
    static Ref<Object> findTagged(std::string_view tag);
    // Among active objects; inactive ones only on request.
    template <class T>
    static Ref<T> find(bool inactiveToo = false) {
        for (Object* root : roots())
            if (root->active() || inactiveToo)
                if (Ref<T> found = root->getBelow<T>(inactiveToo)) return found;
        return {};
    }
    template <class T>
    static std::vector<Ref<T>> all(bool inactiveToo = false) {
        std::vector<Ref<T>> found;
        for (Object* root : roots())
            if (root->active() || inactiveToo)
                for (auto& one : root->allBelow<T>(inactiveToo))
                    found.push_back(one);
        return found;
    }

    // --- steps of the frame, called by Frame
    static void runFirstFrames();
    static void runPhysicsSteps();
    static void runFrames();
    static void runLateFrames();
    static void bury();  // frees what was destroyed

    // Destroys all that is not kept across scenes. Kept objects below others become roots.
    static void clearScene();
    // Destroys everything, and frees it: for tests and the end of the program.
    static void reset();

    // Calls a callback of a component; what it throws becomes one line in the log, and the frame goes on.
    template <class F>
    static void guarded(const Component& component, const char* callback, F&& call) {
        try {
            call();
        } catch (const std::exception& e) {
            report(component, callback, e.what());
        }
    }
    static void report(const Component& component, const char* callback, const char* cause);

private:
    friend class Object;
    friend class Component;
    static long nextSerial();
    static void destroyTree(Object& object);
    static void announceEnd(Object& object);
    static void buryLater(Component& component);
    static void enlist(Component& component);
    static void delist(Component& component);
};

}  // namespace engine
