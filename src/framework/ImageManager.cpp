/*
 * Builds sprite names from numbers and looks them up under "Items/"; the getters by number all end
 * in GetSprite.
 */
#include "framework/ImageManager.h"

#include <fmt/format.h>

const engine::Sprite* ImageManager::GetSprite(std::string_view name) {
    return engine::Sprite::find(fmt::format("Items/{}", name));
}

const engine::Sprite* ImageManager::spItem(int itemId) {
    return GetSprite(fmt::format("Item{}", itemId));
}

const engine::Sprite* ImageManager::spSkin(int hero, int skin) {
    constexpr int firstSkin = 141, skinsOfOne = 3;  // item ids
    // Hero 2 with skin 1 is 141 + 2 × 3 + 1 = 148, so "Items/Item148".
    return spItem(firstSkin + hero * skinsOfOne + skin);
}

const engine::Sprite* ImageManager::spPetRect(int petId) {
    return GetSprite(fmt::format("Pet{}", petId));
}

const engine::Sprite* ImageManager::spRoleType(int type) {
    return GetSprite(fmt::format("RoleType{}", type));
}
