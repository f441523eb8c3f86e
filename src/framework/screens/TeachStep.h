#pragma once
#include "engine/services/SoundClip.h"
#include "framework/Game.h"

// Lessons by their number. A name begins with the panel whose control is taught.
enum class TeachEnum {
    PanelSelectZandor_StartGameCG = 0,
    GamePanel_Forward = 1,
    GamePanel_Corss = 2,
    GamePanel_Attack = 3,
    PanelSelectZandor_StartGameNormal = 4,
    PanelSelectChapter_SelectStar = 5,
    PanelChapterGoal_Next = 6,
    PanelGift_Reward = 7,
    GamePanel_Skill0 = 8,
    GamePanel_QteStart = 9,
    GamePanel_ClimbForward = 10,
    GamePanel_ClimbCorss = 11,
    GamePanel_PetSkill = 12,
    GamePanel_ChangePet = 13,
    PanelSelectZandor_Upgrade0 = 14,
    PanelSelectZandor_Upgrade1 = 15,
    GamePanel_ReviveUpgrade = 16,
    PanelZandorUpdate2_Upgrade = 17,
    GamePanel_FreeRevive = 18,
    GamePanel_QteBtn0 = 19,
    GamePanel_QteBtn1 = 20,
    DogBite = 21,
    OmbrekkSwallow = 22,
    PetTime = 23,
    GamePanel_QteAttack = 24,
    GamePanel_Rolling = 25,
    PanelSelectZandor_UpgradeStar0 = 26,
    PanelSelectZandor_UpgradeStar1 = 27,
    PanelSelectZandor_UpSkill0 = 28,
    PanelSkillUp_UpSkill1 = 29,
    PanelSkillUp_UpSkill2 = 30,
    PanelSkillUp_UpSkill3 = 31,
    PanelSkillUp_UpSkill4 = 32,
    PanelSelectChapter_Gold0 = 33,
    PanelSelectChapter_Res0 = 34,
    PanelBoss_Res1 = 35,
    PanelGold_Gold1 = 36,
    PanelWeapon_TeachStone0 = 37,
    PanelWeapon_TeachStone1 = 38,
    PanelWeapon_TeachStone2 = 39,
    PanelWeapon_TeachStone3 = 40,
    PanelWeapon_TeachStone4 = 41,
    PanelSelectZandor_StarGame0 = 42,
    PanelSelectChapter_StarGame1 = 43,
    PanelPanelChapterGoal_StarGame2 = 44,
    PanelSuccess_StarGame3 = 45,
    PanelZandorUpdate_TeachBack = 46
};

// A lesson, as the panel that gives it knows it: which control it is about. What the player reads stands in
// the stage of the same number in UI/PanelTutorial. DataManager::NewSetStartTeach shows it.
struct TeachStep {
    TeachEnum teachEnum{};
    Ref<Object> TeachTF;  // the control
    // Under what, and behind which sibling, it is put back; without that sibling it comes first. Where the
    // parent is left out it goes back to its old place.
    Ref<Object> OriginalParentTF, OriginalTopTF;
    bool setSortingOrder = false;  // models, particles or trails on it are lifted, too,
    int oriSortingOrder = 0;       // from this sorting order
    FIELDS(teachEnum, TeachTF, setSortingOrder)
    OPTIONAL_FIELDS(OriginalParentTF, OriginalTopTF)
};

// A finger that points at something, while everything else goes on. DataManager::ShowFinger shows it.
struct TipInfo {
    Ref<Object> FingerParent;  // it points at the middle of this
    bool showLight = false;    // with a glow
    std::string tip;           // key of what a bubble says; empty: there is none
    Ref<Object> TipParent;     // holds the bubble,
    Ref<Object> TipBrother;    // right behind this sibling
    vec2 tipPos{0};            // from the middle of its parent
    float destoryTm = -1;      // seconds until the finger leaves by itself; 0 or less: it stays
    SoundClip audioClip;       // what the bubble says aloud
    FIELDS(FingerParent, showLight, tip, TipParent, tipPos, destoryTm, audioClip)
    OPTIONAL_FIELDS(TipBrother)
};
