/*
 * Keeps the tree of objects: who hangs under whom, what runs, how things end and where they are in
 * space. Changes of parent or activity end in followActivity, which compares what should run with
 * running_ and calls start or stop for the branch. Those calls reach components, which may change
 * the tree in turn, so conditions are tested again after them. destroy stops a branch and passes
 * it to World. World matrices are computed when asked for, with moved_ marking the stale ones.
 */
#include "engine/core/Object.h"

#include "engine/core/Log.h"
#include "engine/core/World.h"

namespace engine {
namespace {

// Walks a copy of a list that the calls may change. The copies share one stack, so that nothing is allocated
// once it has grown.
template <class T, class Visit>
void walkCopy(const std::vector<T*>& list, Visit visit) {
    static std::vector<T*> stack;
    // A call may walk another list and push onto the same stack, which can move its memory.
    // Indices stay valid where iterators wouldn't, and each walk takes off only its own part at
    // the end.
    size_t from = stack.size(), to = from + list.size();
    stack.insert(stack.end(), list.begin(), list.end());
    for (size_t i = from; i < to; ++i)
        visit(*stack[i]);
    stack.resize(from);
}

}  // namespace

// --- who and where in the tree

std::string Object::path() const {
    return parent_ ? parent_->path() + "/" + name_ : name_;
}

bool Object::isUnder(const Object& ancestor) const {
    // An object counts as under itself, so setParent also refuses to put one under itself.
    for (const Object* object = this; object; object = object->parent_)
        if (object == &ancestor) return true;
    return false;
}

void Object::attach(Object* parent) {
    parent_ = parent;
    // Objects without a parent are listed in World::roots(). Nothing checks for an earlier entry,
    // so detach has to come first.
    auto& siblings = const_cast<std::vector<Object*>&>(parent ? parent->children_ : World::roots());
    siblings.push_back(this);
}

void Object::detach() {
    auto& siblings = const_cast<std::vector<Object*>&>(parent_ ? parent_->children_ : World::roots());
    std::erase(siblings, this);
    parent_ = nullptr;
}

void Object::setParent(Ref<Object> parent, Keep keep) {
    if (parent && parent->isUnder(*this)) {
        Log::error("{} can't be put under {}, which is part of it", path(), parent->path());
        return;
    }
    if (parent.get() == parent_ || dying_) return;
    // Taken while the old parent still counts; after detach these would give other values.
    vec3 place = position(), size = scale();
    quat turn = rotation();
    detach();
    attach(parent.get());
    if (keep == Keep::World) {
        vec3 outer = parent_ ? parent_->scale() : vec3(1);
        // World scale is the product of the scales above: a size of 3 under a parent of scale 2
        // needs 1.5. Where the parent has 0 there is nothing to divide by, and the size is taken
        // as it is.
        for (int i = 0; i < 3; ++i)
            localScale_[i] = outer[i] != 0 ? size[i] / outer[i] : size[i];
        setRotation(turn);
        setPosition(place);
    }
    // Needed when the local values are kept: they didn't change, but the place in the world did.
    markMoved();
    // By index, as a call may add components and move the vector's memory.
    for (size_t i = 0; i < components_.size(); ++i)
        World::guarded(*components_[i], "parentChanged", [&] { components_[i]->parentChanged(keep); });
    followActivity();
}

int Object::indexInParent() const {
    const auto& siblings = parent_ ? parent_->children_ : World::roots();
    return int(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Object::setIndexInParent(int index) {
    auto& siblings = const_cast<std::vector<Object*>&>(parent_ ? parent_->children_ : World::roots());
    std::erase(siblings, this);
    // Clamped after the removal, so the size itself means the last place: of three siblings two
    // are left, and index 9 becomes 2.
    siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), this);
}

Ref<Object> Object::child(std::string_view path) const {
    size_t slash = path.find('/');
    for (Object* child : children_)
        if (child->name_ == path.substr(0, slash)) {
            if (slash == path.npos) return child;
            // When the rest of the path isn't found here, the search goes on with the next child
            // of the same name. For "Panel/Icon" a second Panel may hold the Icon.
            if (Ref<Object> found = child->child(path.substr(slash + 1))) return found;
        }
    return {};
}

Ref<Object> Object::descendant(std::string_view name) const {
    // Level by level, so the nearest match wins over a deeper one that stands earlier in the tree.
    // The object itself is never the answer.
    std::vector<const Object*> level{this};
    while (!level.empty()) {
        std::vector<const Object*> next;
        for (const Object* object : level)
            for (Object* child : object->children_) {
                if (child->name_ == name) return child;
                next.push_back(child);
            }
        level = std::move(next);
    }
    return {};
}

// --- activity

bool Object::activeInWorld() const {
    for (const Object* object = this; object; object = object->parent_)
        if (!object->active_ || object->dying_) return false;
    return alive();
}

void Object::setActive(bool active) {
    if (active_ == active || dying_) return;
    active_ = active;
    followActivity();
}

void Object::followActivity() {
    bool should = activeInWorld();
    if (should && !running_) start();
    if (!should && running_) stop();
}

void Object::wakeComponents() {
    for (size_t i = 0; i < components_.size(); ++i) {
        Component& component = *components_[i];
        if (component.woken_ || !component.alive()) continue;
        // Set before the call, so that wake isn't called again if it leads back here.
        component.woken_ = true;
        World::guarded(component, "wake", [&] { component.wake(); });
    }
}

void Object::start() {
    running_ = true;
    // All components wake before the first is enabled, so enable can count on its neighbours
    // having woken.
    wakeComponents();
    for (size_t i = 0; i < components_.size() && running_; ++i)
        startComponent(*components_[i]);
    if (!running_) return;
    walkCopy(children_, [this](Object& child) {
        // Earlier calls may have moved this child elsewhere, switched it off or started it
        // already.
        if (running_ && child.parent_ == this && child.active_ && !child.running_ && !child.dying_)
            child.start();
    });
}

// Top down: what the disable calls carry away to other parents goes on living there. One that they switch on
// again keeps running.
void Object::stop() {
    running_ = false;
    for (size_t i = 0; i < components_.size() && !running_; ++i)
        stopComponent(*components_[i]);
    if (running_) return;
    // Reached only when all components have had their disable call. Disabled components that woke
    // once get this call too.
    for (size_t i = 0; i < components_.size(); ++i) {
        Component& component = *components_[i];
        if (component.woken_ && component.alive())
            World::guarded(component, "hidden", [&] { component.hidden(); });
    }
    Routines::cancel(*this);
    walkCopy(children_, [this](Object& child) {
        if (!running_ && child.parent_ == this && child.running_) child.stop();
    });
}

void Object::startComponent(Component& component) {
    if (component.running_ || !component.enabled_ || !component.woken_ || !component.alive()) return;
    // The flag and the list in World come first: if enable switches the component off again,
    // stopComponent finds it running and takes it out properly.
    component.running_ = true;
    World::enlist(component);
    World::guarded(component, "enable", [&] { component.enable(); });
}

void Object::stopComponent(Component& component) {
    if (!component.running_) return;
    component.running_ = false;
    World::delist(component);
    World::guarded(component, "disable", [&] { component.disable(); });
}

// --- end of life

void Object::destroy() {
    if (dying_) return;
    dying_ = true;  // from now on nothing switches it on again
    // Stopped while the handles are still alive, so the disable calls work with a living object.
    if (running_) stop();
    if (!alive()) return;  // its own disable calls destroyed what it hangs under
    World::destroyTree(*this);
}

void Object::markDead() {
    for (Component* component : components_)
        component->handle()->alive = false;
    handle()->alive = false;
    // Calls nothing outside, so the whole branch is dead before anyone can react to it.
    for (Object* child : children_) {
        child->dying_ = true;
        child->markDead();
    }
}

bool Object::held() const {
    // One hold on any object or component in the branch is enough.
    if (handle()->holds > 0) return true;
    for (Component* component : components_)
        if (component->handle()->holds > 0) return true;
    return std::any_of(children_.begin(), children_.end(), [](Object* child) { return child->held(); });
}

void Object::forgetActions() {
    for (Component* component : components_)
        for (const Field& field : component->type().fields())
            if (field.type->follow) field.type->assign(field.in(component), field.type->make().get());
    for (Object* child : children_)
        child->forgetActions();
}

Object::~Object() {
    // An object owns its children and components. It doesn't take itself out of its parent's list,
    // which would disturb this very loop in the parent.
    for (Object* child : children_)
        delete child;
    for (Component* component : components_)
        delete component;
}

// --- components

Component& Object::add(const Type& type) {
    if (!type.make) throw std::logic_error(fmt::format("{} is abstract", type.name));
    Component* component = type.make();
    // Set before wake, which may already ask for its object or type.
    component->object_ = this;
    component->type_ = &type;
    component->serial_ = World::nextSerial();
    components_.push_back(component);
    // In an object that isn't running, the component waits for start() to wake it.
    if (running_) {
        component->woken_ = true;
        World::guarded(*component, "wake", [&] { component->wake(); });
        // wake may have switched the object off.
        if (running_) startComponent(*component);
    }
    return *component;
}

void Object::destroyComponent(Component& component) {
    if (!component.alive()) return;
    // startComponent refuses what hasn't woken. The old value decides whether the destroyed call
    // is due: a component that never woke doesn't get it.
    bool woke = std::exchange(component.woken_, false);  // from now on nothing switches it on again
    component.object().stopComponent(component);
    if (woke) World::guarded(component, "destroyed", [&] { component.destroyed(); });
    if (!component.alive()) return;  // its own calls did it
    component.handle()->alive = false;
    Routines::cancel(component);
    // The component isn't deleted here and its entry in components_ stays for now, which is why
    // the loops over that list ask alive().
    World::buryLater(component);
}

void Component::setEnabled(bool enabled) {
    if (enabled_ == enabled) return;
    enabled_ = enabled;
    // Before add has set object_, only the flag is kept; startComponent looks at it later.
    if (!object_ || !alive()) return;
    if (enabled && object_->running_) object_->startComponent(*this);
    if (!enabled) object_->stopComponent(*this);
}

RoutineHandle Component::start(Routine routine) {
    return Routines::start(*this, std::move(routine));
}
void Component::stopRoutines() {
    Routines::cancel(*this);
}

// --- place in space

void Object::markMoved() {
    // Rests on the rule that everything below a marked object is marked too. worldMatrix keeps it
    // by refreshing the parent before it clears its own mark. Listeners therefore hear of the
    // first move only, until the matrix has been asked for again.
    if (moved_) return;  // its children then are marked already
    moved_ = true;
    for (MoveListener* listener : moveListeners_)
        listener->objectMoved();
    for (Object* child : children_)
        child->markMoved();
}

void Object::setLocalPosition(const vec3& position) {
    localPosition_ = position;
    markMoved();
}

void Object::setLocalRotation(const quat& rotation) {
    localRotation_ = rotation;
    markMoved();
}

void Object::setLocalScale(const vec3& scale) {
    localScale_ = scale;
    markMoved();
}

const mat4& Object::worldMatrix() const {
    if (!moved_) return world_;
    mat4 local = glm::mat4_cast(localRotation_);
    // Scaling the columns of the rotation puts the scale first, then the turn, then the shift in
    // column 3. toLocal undoes them in reverse.
    local[0] *= localScale_.x;
    local[1] *= localScale_.y;
    local[2] *= localScale_.z;
    local[3] = vec4(localPosition_, 1);
    world_ = parent_ ? parent_->worldMatrix() * local : local;
    moved_ = false;
    return world_;
}

quat Object::rotation() const {
    return parent_ ? parent_->rotation() * localRotation_ : localRotation_;
}
vec3 Object::scale() const {
    // Multiplied axis by axis, without regard to rotations in between.
    return parent_ ? parent_->scale() * localScale_ : localScale_;
}

void Object::setPosition(const vec3& position) {
    setLocalPosition(parent_ ? parent_->toLocal(position) : position);
}

void Object::setRotation(const quat& rotation) {
    // World rotation is parent times local, so the parent's inverse goes on the left.
    setLocalRotation(parent_ ? glm::inverse(parent_->rotation()) * rotation : rotation);
}

vec3 Object::toWorld(const vec3& localPoint) const {
    return vec3(worldMatrix() * vec4(localPoint, 1));
}

// Turned back and divided step by step: exact without a matrix inverse, and a flat scale of 0 harms nobody.
vec3 Object::toLocal(const vec3& worldPoint) const {
    // The ancestors are undone first, from the root down. At position (1, 0, 0) with scale 2 and
    // no turn, the world point (5, 0, 0) becomes 4 and then 2; worldMatrix leads back with 2 * 2 +
    // 1 = 5.
    vec3 point = (parent_ ? parent_->toLocal(worldPoint) : worldPoint) - localPosition_;
    point = glm::inverse(localRotation_) * point;
    for (int i = 0; i < 3; ++i)
        if (localScale_[i] != 0) point[i] /= localScale_[i];
    return point;
}

}  // namespace engine
