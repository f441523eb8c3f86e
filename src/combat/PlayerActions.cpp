// Skills, kicks, coins, and the finisher with its gauge.
#include "combat/Player.h"
#include "combat/PlayerManager.h"
#include "data/DataManager.h"
#include "data/Payment.h"
#include "enemies/Enemy.h"
#include "framework/ResourcePool.h"
#include "framework/start/GameManager.h"
#include "framework/Tool.h"
#include "level/CameraManager.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"

// ================================================================ skills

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
    CurSkill = getPetSkillId(skill);
    jumpCount = 0;
    if (skills.at(size_t(CurSkill)).isSetPetSkillWhenStart)
        SetPetSkill();
    else
        SetAnimation(PlayerStateType::Skill);
    return true;
}

void Player::SetPetSkill() {
    SetAnimation(PlayerStateType::Skill);
    const CommonSkill& skill = skills.at(size_t(CurSkill));
    if (!skill.isPetQStart)
        PlayerManager::Instance->SetWithPetSkill(skill.petSkillIndex, skill.petDir, false);
}

int Player::getPetSkillId(int id) const {
    constexpr int petButton = 2;
    if (id != petButton) return id;
    for (size_t i = petButton; i < skills.size(); ++i)
        if (skills[i].isSetPetSkillWhenStart && int(skills[i].petType) == DataManager::Instance->curPetI)
            return int(i);
    return id;
}

// ================================================================ kicks

void Player::GetLeastHpEnemy() {
    constexpr float roomToDoor = 4;
    kickTarget = nullptr;
    auto enemies = LevelManger::Instance->LevelEnemys;
    std::erase_if(enemies, [](auto& enemy) { return !enemy || !enemy->GetIsCanBeKicked(); });
    std::stable_sort(enemies.begin(), enemies.end(), [](auto& a, auto& b) { return a->curHp < b->curHp; });
    for (auto& enemy : enemies) {
        if (!enemy->JudgeIsCanBeKicked(isLookRight, roomToDoor)) continue;
        kickTarget = enemy;
        enemy->isKickTarget = true;
        ChangeRotation(!isLookRight);
        return;
    }
}

void Player::goToKickTarget() {
    constexpr float hiddenTime = 0.1f, above = 0.1f;
    SetBody(false);
    auto arrive = [this] {
        SetBody(true);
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

// ================================================================ coins

void Player::SetAddCoin(int num) {
    ++DataManager::Instance->coinsGetInGame;
    Payment::AddItem(ItemIdEnum::JinBi, num);
    vec3 crown = object().position() + vec3(0, characterControllerHeight, 0);
    if (CoinAddEffect) ResourcePool::Instance().Spawn(CoinAddEffect, crown);
}

// ================================================================ the finisher

bool Player::BeCanUseFatalSkill() const {
    const LevelManger& level = *LevelManger::Instance;
    bool isFull = level.CurDodgeRate >= level.MaxDodgeNum;
    return (isFull || useFatalOnRate) && curSpecialType == SpecialType::None;
}

void Player::SetFatalSkill() {
    if (!isAble() || GameManager::gamestate == GameState::Win) return;
    if (stateType != PlayerStateType::Move && stateType != PlayerStateType::ComeIn &&
        stateType != PlayerStateType::Jump)
        return;
    SetInitFatalSkill();
    jumpCount = 0;
    SetAnimation(PlayerStateType::FatalSkill);
    LevelManger& level = *LevelManger::Instance;
    ++level.KOCounts;
    ++level.curLevelUseFatalSkillCnt;
}

void Player::SetInitFatalSkill() {
    useFatalOnRate = false;
    LevelManger::Instance->CurDodgeRate = 0;
}

void Player::CheckUseFatalOnRate() {
    const LevelManger& level = *LevelManger::Instance;
    if (level.CurDodgeRate >= level.MaxDodgeNum) return;
    if (useFatalOnRate) {
        curFatalOnRateShowTime -= Time::gameStep();
        useFatalOnRate = curFatalOnRateShowTime > 0;
        if (useFatalOnRate) return;
    }
    auto isWeakInSight = [&](const Ref<Enemy>& enemy) {
        return enemy && enemy->curHp > 0 && enemy->curHp < UseFatalOnEnemyHpRate * enemy->HP &&
               CameraManager::Instance->CheckIsOutOfCamera(enemy->object());
    };
    if (std::none_of(level.LevelEnemys.begin(), level.LevelEnemys.end(), isWeakInSight)) return;
    if (KillRate * 100 <= float(Random::range(1, 100))) return;
    useFatalOnRate = true;
    curFatalOnRateShowTime = FatalOnRateShowTime;
}

void Player::SetDynamicBuilding(Ref<DynamicBuilding> db) {
    DestroyDynamicBuilding(db);
    dynamicBuildings.push_back(db);
}

void Player::DestroyDynamicBuilding(Ref<DynamicBuilding> db) {
    std::erase(dynamicBuildings, db);
}
