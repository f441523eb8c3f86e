/*
 * Fills the shared layer numbers and ray masks by looking up their names. Until init has run they
 * are all zero, so it must come before their first use; ConfigData::wake calls it ahead of loading
 * the tables. Ground, board and shield are kept in both forms.
 */
#include "config/ConstData.h"

#include "engine/core/Layers.h"

using engine::Layers;

int ConstData::PlayerLayer, ConstData::GroundLayer, ConstData::EnemyLayer, ConstData::BoardLayer,
    ConstData::PetLayer, ConstData::ShieldLayer;
uint32_t ConstData::DefaultLayerMask, ConstData::GroundLayerMask, ConstData::BoardLayerMask,
    ConstData::VehicleLayerMask, ConstData::BridgeLayerMask, ConstData::ShieldLayerMask;

void ConstData::init() {
    PlayerLayer = Layers::number("player");
    GroundLayer = Layers::number("ground");
    EnemyLayer = Layers::number("Enemy");
    BoardLayer = Layers::number("board");
    PetLayer = Layers::number("Pet");
    ShieldLayer = Layers::number("Shield");
    DefaultLayerMask = Layers::mask("Default");
    GroundLayerMask = Layers::mask("ground");
    BoardLayerMask = Layers::mask("board");
    VehicleLayerMask = Layers::mask("Vehicle");
    BridgeLayerMask = Layers::mask("Bridge");
    ShieldLayerMask = Layers::mask("Shield");
}
