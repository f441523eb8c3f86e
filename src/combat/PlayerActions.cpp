// His skills.
#include "combat/Player.h"
#include "enemies/Enemy.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "level/GameSceneManager.h"

bool Player::SetSkill(int skill) {
    constexpr int firstPetButton = 3;
    if (!isAble() || stateType == PlayerStateType::Relive || GameManager::gamestate == GameState::Win)
        return false;
    if (skill >= firstPetButton) {
        GameSceneManager::Instance->InstatiatePet(skill - firstPetButton);
        return true;
    }
    switch (stateType) {
        case PlayerStateType::Move:
        case PlayerStateType::Attack:
        case PlayerStateType::Jump:
        case PlayerStateType::Hurt:
            break;
        default:
            return false;
    }
    faceHeldWay();
    startSkillCD(skill);
    CurSkill = skill;
    jumpCount = 0;
    SetAnimation(PlayerStateType::Skill);
    // The one made for his pet goes along with his own.
    if (const int other = getPetSkillId(skill); other != skill) {
        const CommonSkill& joined = skills[size_t(other)];
        joined.MidSkill->object().setActive(true);
        callBigPet(joined);
    }
    return true;
}

void Player::goToKickTarget() {
    constexpr float hiddenTime = 0.1f, above = 0.1f;
    SetBody(false);
    auto arrive = [this] {
        SetBody(true);
        if (isHeld() || stateType == PlayerStateType::Win) return;  // the chain is broken
        if (kickTarget && kickTarget->running()) {
            vec3 place = kickTarget->object().position();
            object().setPosition({object().position().x, place.y + above, place.z});
            ++curKickNum;
        }
        SetAnimation(PlayerStateType::SpecialSkill);  // its steps choose whom to kick next
    };
    // The step that asks may be over by then, the hero is not.
    Tool::SetCoroutine(*this, Action<>(this, arrive), hiddenTime);
}
