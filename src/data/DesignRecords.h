#pragma once
#include <string>
#include <vector>

#include "data/BuffEffect.h"
#include "engine/draw/Sprite.h"
#include "engine/services/SoundClip.h"
#include "framework/Game.h"

// What designers set on the player-data object, in content/Managers/DataManager.xml.

enum class BiontType { Player = 0, NormalEnemy = 1, Boss = 2, Pet = 3 };

enum class ProptyType { None = 0, ROLE_PROPETRY03 = 1, ROLE_PROPETRY04 = 2, ROLE_PROPETRY05 = 3 };

// What a star of a hero or pet gives.
struct StarProperty {
    int roleId = 0;  // hero index or pet id
    int Star = 0;
    float addNum = 0;                    // factor on all stats
    ProptyType type = ProptyType::None;  // one more stat that grows, and by how many percent points
    float addPropty = 0;
    FIELDS(roleId, Star, addNum, type, addPropty)
};

// When chapter progress gives a hero or pet.
struct ItemConditionUnlock {
    int itemid = 0;
    int unlockStageI = 1;   // stars it comes with
    int unlockChapter = 0;  // given once savePassChapterI has reached this level index
    FIELDS(itemid, unlockStageI, unlockChapter)
};

struct DropItem {
    int dropId = 0;  // item id
    int dropNum = 1;
    float dropWeight = 1;  // chance against the other items of the library
    FIELDS(dropId, dropNum, dropWeight)
};

// What a boss of the boss dungeon may drop.
struct DropLibriay {
    int LibriayId = 0;  // the number in the table of level rewards
    int IconId = 0;     // item whose icon stands for the library
    std::vector<DropItem> listItem;
    FIELDS(LibriayId, IconId, listItem)
};

// The debuffs as they work on one kind of fighter.
struct BiontBuffNum {
    BiontType biontType = BiontType::Player;
    std::vector<BuffEffect> BuffEffects;
    FIELDS(biontType, BuffEffects)
};

struct HurtEffect {
    HurtEffectType hurtEffectType = HurtEffectType::None;
    std::vector<Template> effects;  // the hit names one by its place
    FIELDS(hurtEffectType, effects)
};

struct HitAudioClip {
    int hitACType = 0;  // 0 to 19
    SoundClip hitAC;
    FIELDS(hitACType, hitAC)
};

struct RoleSkillSprite {
    std::vector<const Sprite*> normalSkillSprites;  // by skill slot
    std::vector<const Sprite*> petWithSkillSprite;  // by pet
    FIELDS(normalSkillSprites, petWithSkillSprite)
};
