#pragma once
#include "framework/Game.h"

// A big pet that comes for one blow.
class PetSkill : public Component {
public:
    std::vector<vec3> skillPos;  // where it stands beside a hero who looks to +z, by skill
    FIELDS(skillPos)

    virtual void begin(int skill) = 0;
};
