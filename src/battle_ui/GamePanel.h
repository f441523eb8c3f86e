#pragma once
#include "enemies/EnemyType.h"
#include "engine/ui/Slider.h"
#include "framework/UIManager.h"

// The panel of a running level: what the player presses there reaches the hero through it.
// UIManager::panelGame is the open one.
class GamePanel : public Component {
public:
    // --- the roll, in seconds of real time. Heroes use these defaults where no panel is open
    static constexpr float defaultTimeFirst = 0.3f, defaultTimeSecond = 0.5f, defaultTimeSlow = 0.6f,
                           defaultHurtTime = 0.5f;
    float timeFirst = defaultTimeFirst;    // how long a roll dodges hits
    float timeSecond = defaultTimeSecond;  // the rest of its slow motion
    float timeSlow = defaultTimeSlow;      // speed of the game meanwhile
    float hurtTime = defaultHurtTime;      // how long after a hit a roll still counters it
    float RollCdTime = 1;                  // from one roll to the next
    FIELDS(timeFirst, timeSecond, timeSlow, hurtTime, RollCdTime)
    float curRollTime = 0;  // until the next roll

    Ref<Slider> rollSlider;   // what is left of a slow motion
    Ref<Object> obj_QteLock;  // shown while the finisher is locked
    OPTIONAL_FIELDS(rollSlider, obj_QteLock)

    // --- pressed by the player
    void OnClickSkill(int i);  // button 0 to 5: two skills, then pets
    void OnclickRoll();
    void OnClickKO();
    CALLABLE(OnClickSkill, OnclickRoll, OnClickKO)
    // Lets go of all that is held.
    void AllPressUp();

    // --- asked for by the hero
    void ChargingBeforeDead();  // it died: it is revived
    // Gives control to the other hero of the team. There is none yet, and no buttons to hide.
    void SetChangePlayer(bool isHaveChangeCD) {}
    void KOWord() {}
    void HideKoWorld() {}
    void HideAllUI(bool isHideAll) {}
    void SetRollingTeach() {}
    void SetPetTime() {}
    void SetStruggleTip(bool isSet) {}

    // --- asked for by rooms and enemies
    void BossAlarm() {}
    void BossName(EnemyType enemyType, float time, float hideTime) {}
    void UpdateMonsterHp(bool isExist, float curHp, float maxHp, EnemyType enemyType) {}
    void SetQte(bool isStart) {}
    void SetSkill0Teach() {}

    void enable() override;
    void frame() override;
    void disable() override;

private:
    void pressByKeys();

    static constexpr int skillButtons = 6;
    std::array<float, skillButtons> skillCD{};  // until each button works again, in seconds
};
