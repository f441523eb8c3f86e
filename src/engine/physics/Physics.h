#pragma once
#include "engine/physics/Collider.h"

namespace engine {

struct RayHit {
    Ref<Collider> collider;
    vec3 point{0};
    vec3 normal{0};
    float distance = 0;
    explicit operator bool() const { return bool(collider); }
    Object& object() const { return collider->object(); }
};

// Rays, queries and contacts among all active colliders.
class Physics {
public:
    static constexpr uint32_t allLayers = ~0u;

    // The nearest collider on the layers of the mask. Volumes count; one that holds the ray's start does not.
    static RayHit ray(const vec3& from, const vec3& direction, float length, uint32_t layers = allLayers);
    // The same, through all volumes.
    static RayHit rayToSolid(const vec3& from, const vec3& direction, float length, uint32_t layers);
    // Everything that reaches into a ball.
    static void inBall(const vec3& center, float radius, uint32_t layers, std::vector<Ref<Collider>>& found);
    // Everything that may reach into the space between two corners; fills `found` anew.
    static void near(const vec3& lowest, const vec3& highest, std::vector<Collider*>& found);

    // The frame's step of physics: physics-step calls, then contacts: enter, stay, exit.
    static void step();

private:
    friend class Collider;
    static void insert(Collider& collider);
    static void remove(Collider& collider);
    static void moved(Collider& collider);
    static void follow();  // brings moved colliders to their new place
    static RayHit cast(const vec3& from, const vec3& direction, float length, uint32_t layers,
                       bool volumesToo);
    static void tellContacts();
};

}  // namespace engine
