#pragma once

// The piece of gear that hubs show for the current hero: a weapon that he lacks, then a holy item that the
// player lacks; his own weapon once there is neither.
struct WantedGear {
    bool isHoly = false;
    int index = 0;

    // Weapons count from the last one down to `worstWeapon`.
    static WantedGear of(int worstWeapon);

    int itemId() const;
    void show() const;  // in its menu
};
