#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Maths.h"
#include "engine/core/Type.h"

namespace engine {

enum class Keep { World, Local };  // what of its placement an object keeps under a new parent

// Hears, at most once until it asks for the new place, that an object or one above it moved.
struct MoveListener {
    virtual void objectMoved() = 0;

protected:
    ~MoveListener() = default;
};

// A node of the scene: a name, a place in space, components and child objects.
class Object final : public Entity {
public:
    // --- who and where in the tree
    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }
    std::string path() const;  // names from the root down, for messages
    int layer() const { return layer_; }
    void setLayer(int layer) { layer_ = layer; }  // see Layers
    const std::string& tag() const { return tag_; }
    void setTag(std::string tag) { tag_ = std::move(tag); }

    Ref<Object> parent() const { return parent_; }
    // None makes it a root of the scene.
    void setParent(Ref<Object> parent, Keep keep = Keep::World);
    bool isUnder(const Object& ancestor) const;  // itself included
    const std::vector<Object*>& children() const { return children_; }
    int indexInParent() const;
    void setIndexInParent(int index);  // clamped to the last place
    // By name, or by names joined with "/"; also among inactive children.
    Ref<Object> child(std::string_view path) const;
    // The first below this object with that name, at any depth, nearest level first.
    Ref<Object> descendant(std::string_view name) const;

    // --- activity
    bool active() const { return active_; }  // the own flag
    bool activeInWorld() const;              // with all parents
    void setActive(bool active);
    // Stays, with its children, when its scene goes.
    void keepAcrossScenes() { kept_ = true; }
    // Disable calls run now, the memory goes at the end of the frame. Twice is harmless.
    void destroy();

    // --- components
    template <class T>
    T& add() {
        return static_cast<T&>(add(typeOf<T>()));
    }
    Component& add(const Type& type);
    template <class T>
    Ref<T> get() const {
        for (Component* component : components_)
            if (component->alive())
                if (T* found = castTo<T>(*component)) return found;
        return {};
    }
    template <class T>
    std::vector<Ref<T>> all() const {
        std::vector<Ref<T>> found;
        collect(found, false);
        return found;
    }
    // The nearest upward, this object included; optionally only one that is active and switched on.
    template <class T>
    Ref<T> getUpward(bool runningOnly = false) const {
        for (const Object* object = this; object; object = object->parent_)
            if (Ref<T> found = object->get<T>(); found && (!runningOnly || found->running())) return found;
        return {};
    }
    // The first in this object and below it; inactive objects only on request.
    template <class T>
    Ref<T> getBelow(bool inactiveToo = false) const {
        if (Ref<T> found = get<T>()) return found;
        for (Object* child : children_)
            if (inactiveToo || child->active_)
                if (Ref<T> found = child->getBelow<T>(inactiveToo)) return found;
        return {};
    }
    template <class T>
    std::vector<Ref<T>> allBelow(bool inactiveToo = false) const {
        std::vector<Ref<T>> found;
        collect(found, true, inactiveToo);
        return found;
    }
    // With destroyed ones until the frame's end.
    const std::vector<Component*>& components() const { return components_; }
    static void destroyComponent(Component& component);

    // --- place in space: y up, a level runs along z
    const vec3& localPosition() const { return localPosition_; }
    const quat& localRotation() const { return localRotation_; }
    const vec3& localScale() const { return localScale_; }
    void setLocalPosition(const vec3& position);
    void setLocalRotation(const quat& rotation);
    void setLocalScale(const vec3& scale);
    vec3 position() const { return vec3(worldMatrix()[3]); }
    quat rotation() const;
    vec3 scale() const;  // product of all scales up to the root
    void setPosition(const vec3& position);
    void setRotation(const quat& rotation);
    vec3 localAngles() const { return toAngles(localRotation_); }
    void setLocalAngles(const vec3& degrees) { setLocalRotation(fromAngles(degrees)); }
    vec3 angles() const { return toAngles(rotation()); }
    void setAngles(const vec3& degrees) { setRotation(fromAngles(degrees)); }
    vec3 forward() const { return rotation() * vec3(0, 0, 1); }
    vec3 up() const { return rotation() * vec3(0, 1, 0); }
    vec3 right() const { return rotation() * vec3(1, 0, 0); }
    const mat4& worldMatrix() const;
    vec3 toWorld(const vec3& localPoint) const;
    vec3 toLocal(const vec3& worldPoint) const;
    void addMoveListener(MoveListener& listener) { moveListeners_.push_back(&listener); }
    void removeMoveListener(MoveListener& listener) { std::erase(moveListeners_, &listener); }

private:
    friend class World;
    friend class Component;
    Object() = default;
    ~Object() override;

    template <class T>
    void collect(std::vector<Ref<T>>& found, bool below, bool inactiveToo = false) const {
        for (Component* component : components_)
            if (component->alive())
                if (T* match = castTo<T>(*component)) found.push_back(match);
        if (!below) return;
        for (Object* child : children_)
            if (inactiveToo || child->active_) child->collect(found, true, inactiveToo);
    }
    void attach(Object* parent);
    void detach();
    void markMoved();
    void followActivity();  // runs the calls that a changed flag or parent asks for
    void start();
    void stop();
    void wakeComponents();
    void startComponent(Component& component);
    void stopComponent(Component& component);
    void markDead();
    bool held() const;
    // Empties the actions and events that content knows of: a button's often hold the panel around it.
    void forgetActions();

    std::string name_, tag_;
    Object* parent_ = nullptr;
    std::vector<Object*> children_;
    std::vector<Component*> components_;
    std::vector<MoveListener*> moveListeners_;
    vec3 localPosition_{0}, localScale_{1};
    quat localRotation_{1, 0, 0, 0};
    mutable mat4 world_{1};
    mutable bool moved_ = true;  // world_ is out of date, and so are those of all children
    int layer_ = 0;
    bool active_ = false;
    bool running_ = false;  // its components were enabled and not yet disabled
    bool dying_ = false;
    bool kept_ = false;
};

}  // namespace engine
