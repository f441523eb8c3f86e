#pragma once

class Enemy;
class RoleBase;

// What all bosses share that fly: they stay in the picture, below the bars at its upper edge.
struct Flyer {
    float ceiling = 2.5f;  // its feet are so high above the ground at most

    static float height(const RoleBase& role);  // above the ground below it
    // Blows from below drive it up. A QTE is fought in the sky.
    void keepBelowCeiling(Enemy& self) const;
    virtual ~Flyer() = default;
};
