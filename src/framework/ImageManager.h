#pragma once
#include <string_view>

#include "engine/draw/Sprite.h"

// The pictures that many menus share, from content/Sprites/Items.xml. A missing one is none, with a line in
// the log.
class ImageManager {
public:
    static const engine::Sprite* spItem(int itemId);
    static const engine::Sprite* spSkin(int hero, int skin);  // a hero's portrait
    static const engine::Sprite* spPetRect(int petId);
    // Of a hero, by its rock-paper-scissors property.
    static const engine::Sprite* spRoleType(int type);
    static const engine::Sprite* GetSprite(std::string_view name);
};
