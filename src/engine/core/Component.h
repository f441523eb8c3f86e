#pragma once
#include "engine/core/Entity.h"
#include "engine/core/Routine.h"

namespace engine {

class Object;
enum class Keep;
struct Contact;
struct Type;

// A part of an object's behaviour. The engine calls the virtual functions; one that is not overridden costs
// nothing. They are public, and a class registers itself with COMPONENT in its source file.
class Component : public Entity {
public:
    // Lower numbers get their frame calls first. A class sets its own.
    static constexpr int frameOrder = 0;

    // Once, inside the call that activates the object for the first time.
    virtual void wake() {}
    // Each time the component becomes active, inside the activating call.
    virtual void enable() {}
    // Once, before the component's first frame call: what callers set after creating the object stands by
    // then.
    virtual void firstFrame() {}
    // Before each step of physics; none while game time stands.
    virtual void physicsStep() {}
    virtual void frame() {}
    // After all frame calls, routines, tweens and animators of the frame.
    virtual void lateFrame() {}
    // Each time the component stops being active, inside the call that causes it. All references still hold.
    virtual void disable() {}
    // When the object (not the component alone) stopped being active, after the disable calls of all its
    // components; also for components that are switched off.
    virtual void hidden() {}
    // Once, when the component is destroyed, if it ever woke.
    virtual void destroyed() {}

    // After the object came under another parent, inside that call.
    virtual void parentChanged(Keep kept) {}

    // Contacts of a trigger volume on this object or of the body on it. They reach switched-off components
    // too.
    virtual void contactEnter(const Contact&) {}
    virtual void contactStay(const Contact&) {}
    virtual void contactExit(const Contact&) {}

    Object& object() const { return *object_; }
    const Type& type() const { return *type_; }

    // The component's own switch. Off: no frame calls. Contacts and routines go on.
    bool enabled() const { return enabled_; }
    void setEnabled(bool enabled);
    // Switched on, on an object that is active with all its parents, and woken.
    bool running() const { return running_; }

    // Runs a routine that ends with this component's object. On an inactive object nothing starts.
    RoutineHandle start(Routine routine);
    // The same for a lambda coroutine, whose captures are kept as long as it runs.
    template <class F>
    requires std::is_invocable_r_v<Routine, F&> RoutineHandle start(F function) {
        auto kept = std::make_shared<F>(std::move(function));
        return start(keepWith(kept, (*kept)()));
    }
    void stopRoutines();

private:
    friend class Object;
    friend class World;
    friend class CallList;
    Object* object_ = nullptr;
    const Type* type_ = nullptr;
    long serial_ = 0;              // order of creation
    long activation_ = 0;          // order of the last activation, over all components
    int slots_[3] = {-1, -1, -1};  // place in the call lists: physics step, frame, late frame
    bool enabled_ = true;
    bool running_ = false;
    bool woken_ = false;
    bool hadFirstFrame_ = false;
    bool awaitsFirstFrame_ = false;
};

}  // namespace engine
