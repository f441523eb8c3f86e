#pragma once
#include <cstdint>

// Constants that several parts of the game share.
struct ConstData {
    // Layers by their names in content/Layers.xml, and their masks for rays.
    static int PlayerLayer, GroundLayer, EnemyLayer, BoardLayer, PetLayer, ShieldLayer;
    static uint32_t DefaultLayerMask, GroundLayerMask, BoardLayerMask, VehicleLayerMask, BridgeLayerMask,
        ShieldLayerMask;
    // Looks the layers up; after content/Layers.xml was read.
    static void init();

    static constexpr float RoleMaxSpeeY = 30;  // the fastest a fighter rises or falls, units a second
    // How an enemy is held: by the finisher, or by a skill.
    static constexpr int EnemyFatalCatchedType = 0;
    static constexpr int EnemySkillCatchedType = 1;
};
