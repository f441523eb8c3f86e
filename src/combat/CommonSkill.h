#pragma once
#include "combat/NormalSkill.h"
#include "combat/PetType.h"

// A skill slot: one skill in up to three stages, each with an animation of its own.
struct CommonSkill {
    bool isHavePre = false;
    Ref<NormalSkill> PreSkill;
    Ref<NormalSkill> MidSkill;  // its number and cooldown stand for the slot
    bool isHaveEnd = false;
    Ref<NormalSkill> EndSkill;

    // --- a big pet that joins in
    bool isSetPetSkillWhenStart = false;
    PetType petType = PetType::Brukka;
    PetDir petDir = PetDir::FaceToPlayer;
    int petSkillIndex = 0;     // which of its skills it plays
    bool isPetQStart = false;  // a step of the skill calls it

    FIELDS(isHavePre, PreSkill, MidSkill, isHaveEnd, EndSkill, isSetPetSkillWhenStart, petType, petDir,
           petSkillIndex, isPetQStart)
};

// The skill of a hero's finisher.
struct KOSkill {
    Ref<NormalSkill> normalSkill;
    FIELDS(normalSkill)
};
