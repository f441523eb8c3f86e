/*
 * Moves an upright capsule and keeps it out of the solids around it. move goes forward in pieces,
 * and after each leaveSolids asks Physics for the colliders nearby and resolves the deepest
 * overlap first, again and again. The object's position is written once, at the end, so until then
 * its shape is the one from before the move.
 */
#include "engine/physics/CharacterController.h"

#include "engine/physics/Physics.h"
#include "engine/physics/SlabCollider.h"

namespace engine {

COMPONENT(CharacterController, Collider)

Shape CharacterController::makeShape() const {
    float scale = std::abs(object().localScale().x);
    // The center turns with the object, but the capsule itself always stands along the world's y.
    vec3 middle = object().position() + object().rotation() * (center * scale);
    float width = radius * scale;
    // From the middle to the center of either round end: height 2 and radius 0.5 give 0.5. At 0
    // the capsule is a ball.
    float half = std::max(height * scale / 2 - width, 0.f);
    return Shape::capsule(middle - vec3(0, half, 0), middle + vec3(0, half, 0), width);
}

// Fast bodies go in pieces of half their radius, so that they don't pass through thin solids.
void CharacterController::move(const vec3& displacement) {
    if (!running()) return;
    grounded_ = false;
    float pieceLength = std::max(shape().radius / 2, 0.01f);
    // With radius 0.5 a piece is at most 0.25 long, so a way of 1 takes 4. No way at all still
    // makes one piece, which finds the ground.
    int pieces = std::max(1, int(std::ceil(glm::length(displacement) / pieceLength)));
    vec3 position = object().position();
    for (int i = 0; i < pieces; ++i) {
        position += displacement / float(pieces);
        grounded_ = leaveSolids(position);
    }
    constexpr float rounding = 1e-5f;  // of whoever turned the way it wants
    if (std::abs(displacement.x) < rounding) position.x = object().position().x;
    object().setPosition(position);
}

// Pushes the body out of what it went into, deepest first; answers whether it stands on something.
bool CharacterController::leaveSolids(vec3& position) {
    static std::vector<Collider*> solids;
    constexpr int mostPushes = 6;
    // Shallower overlaps are left alone, and a solid must be deeper by this much to displace the
    // one found before it.
    constexpr float touching = 1e-4f;
    float flattest = std::cos(glm::radians(slopeLimit));
    float scale = std::abs(object().localScale().x);

    Shape body = shape();
    vec3 toBody = body.center - object().position();
    auto bodyAt = [&](const vec3& place) {
        vec3 half = (body.to - body.from) * 0.5f;
        return Shape::capsule(place + toBody - half, place + toBody + half, body.radius);
    };
    Shape placed = bodyAt(position);
    // Reaches up by one step, because the same list must also show what would block the raised
    // body.
    Physics::near(placed.lowest(), placed.highest() + vec3(0, stepOffset * scale, 0), solids);
    const float soles = body.lowest().y;  // before this move
    std::erase_if(solids, [&](Collider* solid) {
        const auto* slab = castTo<SlabCollider>(*solid);
        return !solid->stops(*this) || (slab && !slab->stopsBodyFrom(soles));
    });

    bool grounded = false;
    for (int i = 0; i < mostPushes; ++i) {
        Push deepest;
        Collider* into = nullptr;
        placed = bodyAt(position);
        for (Collider* solid : solids) {
            Push push = pushOut(placed, solid->shape());
            if (push.depth > deepest.depth + touching) {
                deepest = push;
                into = solid;
            }
        }
        if (!into) break;
        // With depth 0.1 and a normal whose y is 0.8, the body rises by 0.125, just enough to
        // leave the plane.
        if (deepest.normal.y >= flattest) {
            // Straight up, so that nobody slides down a slope he can stand on.
            position.y += deepest.depth / deepest.normal.y;
            grounded = true;
            continue;
        }
        float rise = into->shape().highest().y - placed.lowest().y;
        // With the default 0.3 at scale 1, an edge 0.2 above the soles is climbed and one at 0.4
        // is a wall.
        if (rise > 0 && rise <= stepOffset * scale) {
            vec3 above = position + vec3(0, rise, 0);
            Shape raised = bodyAt(above);
            bool free = std::none_of(solids.begin(), solids.end(), [&](Collider* solid) {
                return pushOut(raised, solid->shape()).depth > touching;
            });
            if (free) {
                position = above;
                grounded = true;
                continue;
            }
        }
        // Takes away only the part of the way that led into the solid; the rest remains as
        // sliding.
        position += deepest.normal * deepest.depth;
    }
    return grounded;
}

}  // namespace engine
