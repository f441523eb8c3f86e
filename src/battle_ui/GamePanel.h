#pragma once
#include "enemies/EnemyType.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Panel.h"

// The panel of a running level: it shows how the hero fares, and what the player presses there reaches him.
// UIManager::panelGame is the open one.
class GamePanel : public Panel {
public:
    // --- the roll, in seconds of real time. Heroes use these defaults where no panel is open
    static constexpr float defaultTimeFirst = 0.3f, defaultTimeSecond = 0.5f, defaultTimeSlow = 0.6f,
                           defaultHurtTime = 0.5f;
    float timeFirst = defaultTimeFirst;    // how long a roll dodges hits
    float timeSecond = defaultTimeSecond;  // the rest of its slow motion
    float timeSlow = defaultTimeSlow;      // speed of the game meanwhile
    float hurtTime = defaultHurtTime;      // how long after a hit a roll still counters it
    float RollCdTime = 1;                  // from one roll to the next
    float curRollTime = 0;                 // until the next roll

    // --- what it shows
    std::vector<Ref<Object>> AllUI;  // hidden while the scene alone is to be seen
    Ref<Slider> imgHp;               // the controlled hero's hit points
    Ref<Slider> imgKO;               // the finisher's gauge,
    Ref<Label> textKO;               // in percent
    Ref<Object> effectBtnKO;         // shown while the finisher is ready
    Ref<Object> obj_QteLock;         // shown while the hero has too few stars for it
    Ref<Label> textWatch;            // how long the level has taken
    Ref<Object> objWinTips;          // says that it is won
    Ref<Object> winEffectRect;       // around the last blow of a victory
    Ref<Slider> rollSlider;          // what is left of a slow motion
    FIELDS(timeFirst, timeSecond, timeSlow, hurtTime, RollCdTime, AllUI, imgHp, imgKO, textKO, effectBtnKO,
           obj_QteLock, textWatch, objWinTips)
    OPTIONAL_FIELDS(winEffectRect, rollSlider)

    // --- pressed by the player
    void OnClickSkill(int i);  // button 0 to 5: two skills, then pets
    void OnclickRoll();
    void OnClickKO();
    CALLABLE(OnClickSkill, OnclickRoll, OnClickKO)
    void OnBack() override;  // leaves the level
    // Lets go of all that is held.
    void AllPressUp();

    // --- asked for by the hero
    void ChargingBeforeDead();  // he has died
    // Gives control to the other hero of the team. There is none yet, and no buttons to hide.
    void SetChangePlayer(bool isHaveChangeCD) {}
    void KOWord() {}
    void HideKoWorld() {}
    void SetRollingTeach() {}
    void SetPetTime() {}
    void SetStruggleTip(bool isSet) {}

    // --- asked for by rooms, enemies and the level
    void HideAllUI(bool isHideAll);
    void SetShowWinEffect(bool isHideAll);
    void WinTips();
    void BossAlarm() {}
    void BossName(EnemyType enemyType, float time, float hideTime) {}
    void UpdateMonsterHp(bool isExist, float curHp, float maxHp, EnemyType enemyType) {}
    void SetQte(bool isStart) {}
    void SetSkill0Teach() {}

    void enable() override;
    void firstFrame() override;
    void frame() override;
    void disable() override;

private:
    void pressByKeys();
    void UpdatePoint();

    static constexpr int skillButtons = 6;
    std::array<float, skillButtons> skillCD{};  // until each button works again, in seconds
};
