/*
 * Finds colliders by way of a Bullet tree of boxes. The tree yields candidates, which rays, balls
 * and contacts then test against the exact shapes; near returns them untested. Moved colliders
 * wait in a list until a query calls follow, which brings their boxes up to date. step runs the
 * physics steps of the world, then compares what is in each trigger volume with what was there the
 * last time and tells both sides.
 */
#include "engine/physics/Physics.h"

#include <BulletCollision/BroadphaseCollision/btDbvt.h>

#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/World.h"

namespace engine {
namespace {

// The boxes in the tree are this much larger than their colliders, so that small moves leave the tree alone.
constexpr float treeMargin = 0.2f;

struct State {
    btDbvt tree;                 // all active colliders
    std::vector<Collider*> all;  // the same in a row; any of them may become a volume
    // Those whose box may be out of date. One can be listed twice, if its shape was read between
    // two moves.
    std::vector<Collider*> moved;
};
State& state() {
    static State state;
    return state;
}

btVector3 toBullet(const vec3& v) {
    return {v.x, v.y, v.z};
}

btDbvtVolume spaceOf(const Shape& shape) {
    return btDbvtVolume::FromMM(toBullet(shape.lowest()), toBullet(shape.highest()));
}

template <class Visit>
struct Visitor : btDbvt::ICollide {
    explicit Visitor(Visit visit) : visit(visit) {}
    // The data of a leaf is the collider that insert put there.
    void Process(const btDbvtNode* leaf) override { visit(*static_cast<Collider*>(leaf->data)); }
    Visit visit;
};

bool onLayers(const Collider& collider, uint32_t layers) {
    // Bit n of the mask stands for layer n: a mask of 5 lets layers 0 and 2 through.
    return layers >> collider.object().layer() & 1;
}

}  // namespace

// --- the tree follows the colliders

void Physics::insert(Collider& collider) {
    State& s = state();
    btDbvtVolume space = spaceOf(collider.shape());
    space.Expand(btVector3(treeMargin, treeMargin, treeMargin));
    collider.node_ = s.tree.insert(space, &collider);
    s.all.push_back(&collider);
}

void Physics::remove(Collider& collider) {
    State& s = state();
    s.tree.remove(collider.node_);
    collider.node_ = nullptr;
    std::erase(s.all, &collider);
    // Otherwise follow would reach for a node that is gone.
    std::erase(s.moved, &collider);
}

void Physics::moved(Collider& collider) {
    state().moved.push_back(&collider);
}

void Physics::follow() {
    State& s = state();
    for (Collider* collider : s.moved) {
        // Reading the shape also clears the collider's mark, so that its next move is reported
        // again.
        btDbvtVolume space = spaceOf(collider->shape());
        // A box just placed has 0.2 to spare on each side: a move of 0.1 changes nothing in the
        // tree, one of 0.3 does.
        if (!collider->node_->volume.Contain(space)) {
            space.Expand(btVector3(treeMargin, treeMargin, treeMargin));
            s.tree.update(collider->node_, space);
        }
    }
    s.moved.clear();
}

// --- queries

RayHit Physics::ray(const vec3& from, const vec3& direction, float length, uint32_t layers) {
    return cast(from, direction, length, layers, true);
}

RayHit Physics::rayToSolid(const vec3& from, const vec3& direction, float length, uint32_t layers) {
    return cast(from, direction, length, layers, false);
}

RayHit Physics::cast(const vec3& from, const vec3& direction, float length, uint32_t layers,
                     bool volumesToo) {
    RayHit hit;
    float speed = glm::length(direction);
    // Without a direction nothing is hit, and the distance stays 0.
    if (speed <= 0) return hit;
    follow();
    vec3 along = direction / speed;
    // Also the limit for the candidates: it shrinks with each nearer hit. If nothing is hit it
    // keeps the full length, and the point is the end of the ray.
    hit.distance = length;
    Collider* nearest = nullptr;
    Visitor visitor([&](Collider& collider) {
        if (!onLayers(collider, layers) || (collider.isTrigger && !volumesToo)) return;
        // Holds for solids as well as volumes: a ray that starts inside a collider doesn't see it.
        if (collider.shape().contains(from)) return;
        vec3 normal;
        float distance = collider.shape().enteredBy(from, along, normal);
        // Below 0 means that the ray misses the shape. At equal distances the first one visited
        // stays.
        if (distance < 0 || distance > hit.distance || (nearest && distance == hit.distance)) return;
        nearest = &collider;
        hit.distance = distance;
        hit.normal = normal;
    });
    btDbvt::rayTest(state().tree.m_root, toBullet(from), toBullet(from + along * length), visitor);
    if (nearest) hit.collider = nearest;
    hit.point = from + along * hit.distance;
    return hit;
}

// Takes all layers and volumes too. Because of the margin, some of what it finds may lie outside
// the space, so callers must test the shapes themselves.
void Physics::near(const vec3& lowest, const vec3& highest, std::vector<Collider*>& found) {
    follow();
    found.clear();
    Visitor visitor([&](Collider& collider) { found.push_back(&collider); });
    State& s = state();
    s.tree.collideTV(s.tree.m_root, btDbvtVolume::FromMM(toBullet(lowest), toBullet(highest)), visitor);
}

void Physics::inBall(const vec3& center, float radius, uint32_t layers, std::vector<Ref<Collider>>& found) {
    found.clear();
    static std::vector<Collider*> candidates;
    near(center - radius, center + radius, candidates);
    Shape ball = Shape::ball(center, radius);
    for (Collider* collider : candidates)
        if (onLayers(*collider, layers) && overlap(ball, collider->shape())) found.push_back(*collider);
}

// --- contacts

void Physics::step() {
    // While game time stands still there are no physics steps and no contacts, and the volumes
    // remember what was in them.
    if (Time::gameStep() <= 0) return;
    World::runPhysicsSteps();
    tellContacts();
}

// First all contacts are found, then told: what the callbacks move or switch counts from the next step on.
void Physics::tellContacts() {
    enum class Change { Enter, Stay, Exit };
    struct Told {
        Change change;
        Ref<Collider> volume, other;
    };
    static std::vector<Told> told;
    static std::vector<Collider*> candidates;
    State& s = state();
    // No callback runs in this loop, as one that switched a collider on or off would change the
    // very list it goes through.
    for (Collider* volume : s.all) {
        // A collider that is no volume now forgets its contents without an exit. If it becomes one
        // again, what is in it enters anew.
        if (!volume->isTrigger) {
            volume->inside_.clear();
            continue;
        }
        const Shape& shape = volume->shape();
        near(shape.lowest(), shape.highest(), candidates);
        // What remains really overlaps the volume. Volumes don't notice each other, nor colliders
        // of their own object.
        std::erase_if(candidates, [&](Collider* other) {
            return other->isTrigger || &other->object() == &volume->object() ||
                   !Layers::touch(volume->object().layer(), other->object().layer()) ||
                   !overlap(shape, other->shape());
        });
        // What was deactivated leaves without a word.
        std::erase_if(volume->inside_, [&](const Ref<Collider>& other) {
            if (!other || !other->running()) return true;
            if (std::find(candidates.begin(), candidates.end(), other.get()) != candidates.end())
                return false;
            // It still runs but is no longer among the candidates, so it has left.
            told.push_back({Change::Exit, volume, other});
            return true;
        });
        for (Collider* other : candidates) {
            // A body that is inside for three steps gives enter, stay, stay, and then exit in the
            // step that finds it gone.
            bool known =
                std::find(volume->inside_.begin(), volume->inside_.end(), other) != volume->inside_.end();
            told.push_back({known ? Change::Stay : Change::Enter, volume, other});
            if (!known) volume->inside_.push_back(other);
        }
    }

    auto tellObject = [](Change change, const Contact& contact) {
        const auto& components = contact.own->object().components();
        // By index, with the size read each time, since a callback may add components to the list.
        for (size_t i = 0; i < components.size(); ++i) {
            Component& component = *components[i];
            // An earlier callback may have destroyed it.
            if (!component.alive()) continue;
            World::guarded(component, "contact", [&] {
                switch (change) {
                    case Change::Enter:
                        component.contactEnter(contact);
                        break;
                    case Change::Stay:
                        component.contactStay(contact);
                        break;
                    case Change::Exit:
                        component.contactExit(contact);
                        break;
                }
            });
        }
    };
    // Three passes, so that every enter is told before the first stay, and every stay before the
    // first exit.
    for (Change change : {Change::Enter, Change::Stay, Change::Exit})
        for (const Told& contact : told) {
            if (contact.change != change) continue;
            // Each contact is told twice, with the roles swapped, so both objects hear of it.
            // Whether both colliders still run is asked before each telling, because a callback
            // may have switched one off.
            for (auto& [own, other] :
                 {std::pair(contact.volume, contact.other), {contact.other, contact.volume}})
                if (own && other && own->running() && other->running()) tellObject(change, {own, other});
        }
    told.clear();
}

}  // namespace engine
