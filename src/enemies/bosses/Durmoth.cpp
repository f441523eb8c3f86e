/*
 * Adds two things to a boss: a leap back from blows, and a second form that may rise at his end.
 * AttackToSet starts the leap, and isBackJumpSuccess then steers the next choice of a skill.
 * leaveSpoils brings in the second form instead of the usual spoils.
 */
#include "enemies/bosses/Durmoth.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/services/Sound.h"
#include "framework/ResourcePool.h"
#include "level/LevelManger.h"

COMPONENT(Durmoth, Boss)
COMPONENT(DurmothCore, Boss)

void Durmoth::SubInit() {
    isBackJumpSuccess = false;
    SpecialDurmoth_New.prepare();  // it rises in the middle of the fight
}

// ---------------------------------------------------------------- leaps back

bool Durmoth::isUntouchable() const {
    return Boss::isUntouchable() || curStateType == StateType::BackJump;
}

bool Durmoth::AttackToSet(AttackParam&) {
    Ref<Player> hero = Player::Instance;
    bool isBusy = curStateType == StateType::Attack || curStateType == StateType::Skill ||
                  curStateType == StateType::Controlled || IsFrozen() || HasDebuff(AttackBuff::Dizziness);
    bool isFree = isGravity && !isBusy && !isAdsorptionState && !isInQte();
    // At a backJumpRate of 0.25 the draws 0 to 24 go on to the leap, and 25 to 99 do not.
    if (!hero || !isFree || Random::range(0, 100) >= int(backJumpRate * 100)) return true;
    vec3 ahead = object().forward();
    // Positive only if the hero is on the side he faces: facing -1 along z, with the hero at 3 and
    // himself at 5, it gives 2.
    if ((hero->object().position().z - object().position().z) * ahead.z <= 0) return true;
    AddForce(ahead * -backJumpForce.z + vec3(0, backJumpForce.y, 0));
    ChangeState(StateType::BackJump);
    return false;
}

int Durmoth::drawSkill() const {
    return isBackJumpSuccess ? 0 : Boss::drawSkill();
}

void Durmoth::ChoseNextSkill() {
    Boss::ChoseNextSkill();
    if (isBackJumpSuccess && !skills.empty()) curSkillCD = 0;
    // Cleared last, as drawSkill and the test above read it: one leap favours one choice.
    isBackJumpSuccess = false;
}

// ---------------------------------------------------------------- his second form

void Durmoth::leaveSpoils() {
    LevelManger& level = *LevelManger::Instance;
    // Reads and clears the flag in one step, so the same request can't raise a second core.
    if (!std::exchange(level.isShowJijiaBoss, false)) return Boss::leaveSpoils();
    vec3 middle = animatorTF ? animatorTF->position() : object().position();
    Ref<Object> core = ResourcePool::Instance().Spawn(SpecialDurmoth_New, middle + SpecialDurmoth_Pos,
                                                      fromAngles({0, 90, 0}));
    if (Ref<Enemy> risen = core ? core->get<Enemy>() : nullptr) {
        EnemyClass entry;
        entry.enemyLevel = this->level;
        entry.enemyBuffLevel = buffLevel;
        risen->SpawnInit(entry);
    }
    const LevelInfor* record = level.playedLevel();
    if (DataManager::Instance->selectChapterMode == NormalMode && record &&
        record->level_bgfightBoss.size() > 1)
        Sound::music().play(record->level_bgfightBoss[1]);
}
