#pragma once

// What a hit may leave on a fighter for a while.
enum class AttackBuff {
    None = 0,
    AttackFire = 1,
    AttackTosic = 2,
    AttackIce = 3,
    AttackThunder = 4,
    AttackSlowDown = 5,
    Dizziness = 6
};
