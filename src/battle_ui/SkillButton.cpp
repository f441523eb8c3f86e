#include "battle_ui/SkillButton.h"

COMPONENT(SkillButton, Component)
