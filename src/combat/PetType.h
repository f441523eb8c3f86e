#pragma once

// Pets by their number in the save and the tables.
enum class PetType {
    Brukka = 0,
    Grovath = 1,
    Kestrune = 2,
    Tormak = 3,
    Tessivar = 4,
    Drellmar = 5,
    Pet06 = 6,
    Pet07 = 7,
    Pet08 = 8,
    Pet09 = 9
};

// Where a pet looks that a skill summons.
enum class PetDir { FaceToPlayer = 0, SameDirWithPlayer = 1, FaceToScreen = 2 };
