#pragma once
#include "battle_ui/BtnControlGame.h"
#include "battle_ui/GamePanelRecords.h"
#include "battle_ui/PetCard.h"
#include "battle_ui/SkillButton.h"
#include "combat/RollTimes.h"
#include "engine/ui/Group.h"
#include "framework/Panel.h"

enum class EnemyType;
enum class TriggerTeachEnum;

// The panel of a running level: it shows how the hero fares, and what the player presses there reaches him.
// UIManager::panelGame is the open one. Each heading below has a source file of its own; GamePanel.cpp has
// the panel's life and its frame.
class GamePanel : public Panel {
public:
    static constexpr int frameOrder = 1;  // after the heroes: keys meet them as they are now

    // ================================================================ heroes and pets: GamePanelDisplay.cpp

    std::vector<Ref<Object>> AllUI;       // hidden while the scene alone is to be seen
    Ref<Label> textHeroName;              // name and level of the hero in control
    Ref<Slider> imgHp;                    // his hit points
    std::vector<Ref<Image>> imgHeadZor;   // his portrait, and a small one of the other hero
    std::vector<const Sprite*> spZandor;  // portraits, by hero × 3 + skin
    Ref<Object> obj_SecondRole;           // around the small portrait: shown with a partner
    std::vector<Ref<Image>> imgHeadPet;   // both portraits of the present pet
    std::vector<Ref<PetCard>> petCards;   // by place in the team
    std::vector<const Sprite*> spPet;     // pet icons, by pet
    bool isHasPet = false;                // a pet is chosen and owned. The first pet's pop-up sets it, too

    std::vector<Ref<SkillButton>> skillButtons;  // two skills, then pets: see OnClickSkill
    const Sprite* lockSprite = nullptr;          // icon of an empty place for a pet
    Ref<Object> objSkill2Around;                 // points at a hero's second skill, once a hero

    Ref<Slider> imgKO;                     // the finisher's gauge,
    Ref<Label> textKO;                     // in percent
    std::vector<Ref<Object>> effectBtnKO;  // by hero: shown while the finisher is ready
    std::vector<Ref<Object>> effectKO;     // by hero: the word that a finisher begins with
    float koWordDelayTime = 0;             // until that word, in seconds; above 3.5 there is none
    Ref<Object> obj_QteLock;               // shown while the hero has too few stars for it

    Ref<Group> gObjEnergyBar;          // energy for rushes, over the hero
    Ref<Slider> imgEnergyBar;          // 0 to 1
    float addBarPersent = 0;           // comes back each second
    float consumePersent = 0;          // a rush takes it
    std::vector<Ref<Object>> imgBuff;  // what the hero's buffs do, while their icons are held

    void HideAllUI(bool isHideAll);
    void UpdatePoint();
    void UpdateDisplay();
    void UpdateDisplay2(int index, int level);  // for a hero on trial
    void SetPetHead();
    void ChangeSkillImg();
    void KOWord() {}
    void HideKoWorld() {}
    bool isEnergyEnough();  // shows the bar, and takes the energy of a rush. False: there isn't enough
    void OnClickBuff(int i);

    // ================================================================ goal, time, alerts:
    // GamePanelAlerts.cpp

    Ref<Object> normalAlarm;  // what the level asks
    Ref<Label> textNormalAlarm;
    Ref<Object> gObjWatch;     // the time that is left,
    Ref<Object> gObjWatchRed;  // soon over
    Ref<Label> textWatch;
    Ref<Group> imgRed;           // the picture's red edge
    int redPercent = 0;          // it flashes below so many percent of the hit points,
    int flashSpeed = 0;          // changing its opacity by so much a second
    Ref<Object> gObjGo;          // nobody is left here: go on
    Ref<Object> objWinTips;      // says that it is won
    Ref<Object> winEffectRect;   // around the last blow of a victory
    Ref<Object> objStruggleTip;  // asks for taps, while the hero is held
    Ref<Image> imgStruggleRate;

    void WinTips();
    void SetShowWinEffect(bool isHideAll);
    void SetStruggleTip(bool isSet) {}
    void UpdateStruggle(float rate);

    // ================================================================ a boss comes: GamePanelBoss.cpp

    Ref<Object> goMonstHp;  // his bar, in the mini-map's place
    Ref<Label> textMonsterName;
    Ref<Image> imgMonst;
    Ref<Object> gObjGameMap;
    Ref<Object> bossAlarm;   // the warning,
    Ref<Object> ginsengOn;   // and his name
    Ref<Image> imgBackName;  // sweeps in behind it

    void UpdateMonsterHp(bool isExist, float monsterCurHp, float monsterMaxHp, EnemyType enemyType) {}
    void BossAlarm() {}
    void BossName(EnemyType enemyType, float time, float hideTime) {}

    // ================================================================ what the player presses:
    // GamePanelControls.cpp

    Ref<BtnControlGame> buttons;
    std::vector<Ref<Object>> controlPad;  // the pad, and the joystick
    float btnPetTime = 120;               // from one call of a pet to the next, in seconds
    float petStayTime = 30;               // how long a pet stays; from the table of the present pet

    // --- the roll, in seconds of real time. The first four stand in for the hero's own: see RollTimes
    float timeFirst = RollTimes().first, timeSecond = RollTimes().second, timeSlow = RollTimes().slow,
          hurtTime = RollTimes().hurt;
    float RollCdTime = 1;    // from one roll to the next
    float curRollTime = 0;   // until the next roll
    Ref<Image> imgRollCD;    // shows that,
    Ref<Label> textRollCD;   // in whole seconds
    Ref<Slider> rollSlider;  // what is left of a slow motion

    // Skill buttons: 0 and 1 are the hero's skills; 2, 4 and 5 call the pets of the team, 3 the first once
    // more.
    void OnClickSkill(int i);
    void OnClickThirdSkill();
    void OnClickJump();
    void OnclickRoll();
    void OnClickKO();
    void RefreshSkillCd();  // all skills are ready: the hero got up again
    void OnClickSwitchPad();
    void OnClickForward();
    void OnClickCross();
    // Lets go of all that is held.
    void AllPressUp();

    // ================================================================ the other hero: GamePanelHeroes.cpp

    float changeRoleCd = 0;  // from one change to the next, in seconds
    float changeCd = 0;      // until the next one
    Ref<Image> imgChangeCd;
    Ref<Label> txt_changeCd;
    std::vector<int> changeLevel;  // levels of the present pet for two and for three marks
    std::vector<Ref<Image>> imgChangeTimes, imgChangeTotalTimes;
    std::vector<const Sprite*> spChangeTimes, spChangeTotalTimes;
    Ref<Object> effectCallPet;
    bool isTeachChangePet = false;  // the lesson on changing was answered in this level
    bool isInShiYong = false;       // a hero on trial is in control:
    int shiyongIndex = 0;           // this one
    bool isShiYongKestrune = false;

    void OnClickSwitchRole();
    // Gives control to the other hero of the team, where he may take it.
    void SetChangePlayer(bool isHaveChangeCD) {}
    void SetChangePlayerMiddle();
    void BackZandor();
    void InitChangePet();
    void ChangePlayer(int i);   // a hero on trial takes over
    void Change2Pet(int petI);  // a pet on trial, against the boss that swallows

    // ================================================================ the QTE that ends a boss:
    // GamePanelQte.cpp

    std::vector<QTEButtonTime> qteButtonTime;
    static std::vector<CurrentButton> currentButton;
    std::vector<Ref<Object>> otherButton;  // hidden meanwhile. Pets wait while the first one is
    bool beQTE = false;                    // the storm of blows runs

    void SetQte(bool isStart) {}

    // ================================================================ death and return: GamePanelDeath.cpp

    Ref<Object> tfRevive;                // offers to get up again
    std::vector<Ref<Object>> countDown;  // digits 0 to 9
    Ref<Object> obj_freeReviveBtn_watchVideo;
    Ref<Label> textRevive;
    Ref<Label> obj_reviveCost;
    Ref<Object> objDeadUpgrade;
    bool isRevive = false;           // he got up again since he died last
    bool isCanSetDeadTeach = false;  // this time it is free

    void ChargingBeforeDead();  // the hero has died
    void Dead();                // the offer; again, when a menu that it led to closes
    void OnClickRevive();
    void OnClickToReviveByWatchVideo();
    void OnClickUpgrade();

    // ================================================================ pause and leaving: GamePanelPause.cpp

    Ref<Object> tfPause;
    Ref<Object> tfExit;        // asks whether to leave
    bool isClickExit = false;  // yes

    void OnClickPause();
    void PauseGame();
    void OnClickPauseContinue();
    void OnClickPauseExit();
    void OnClickExitGiveUp();
    void OnClickExitSure();
    void OnBack() override;

    // ================================================================ lessons: GamePanelTeach.cpp

    bool isInAttack = false;  // that on striking has begun
    Ref<Object> OrganRect;    // the button of a switch that the hero stands at,
    Action<> activeOrgan;     // and what it does
    void SetSkill0Teach() {}
    void SetRollingTeach() {}
    void SetFreeRevive();
    void SetQteBtn1();
    void SetPetTime() {}
    void SetDogBite();
    void SetOmbrekkSwallow();
    void SetTeach(TriggerTeachEnum kind);
    void SetPetSkillTeach();
    void SetChangePetTeach();
    void SetOrganTip();
    void SetOrganActive(Action<> action);
    void OrganButtonClick();

    // ================================================================ set by designers

    FIELDS(timeFirst, timeSecond, timeSlow, hurtTime, RollCdTime, AllUI, imgHp, imgKO, textKO, effectBtnKO,
           obj_QteLock, textWatch, objWinTips)
    OPTIONAL_FIELDS(
        // heroes and pets
        textHeroName, imgHeadZor, spZandor, obj_SecondRole, imgHeadPet, petCards, spPet, skillButtons,
        lockSprite, objSkill2Around, effectKO, koWordDelayTime, gObjEnergyBar, imgEnergyBar, addBarPersent,
        consumePersent, imgBuff,
        // goal, time, alerts
        normalAlarm, textNormalAlarm, gObjWatch, gObjWatchRed, imgRed, redPercent, flashSpeed, gObjGo,
        winEffectRect, objStruggleTip, imgStruggleRate,
        // a boss comes
        goMonstHp, textMonsterName, imgMonst, gObjGameMap, bossAlarm, ginsengOn, imgBackName,
        // what the player presses
        buttons, controlPad, btnPetTime, imgRollCD, textRollCD, rollSlider,
        // the other hero
        changeRoleCd, imgChangeCd, txt_changeCd, changeLevel, imgChangeTimes, imgChangeTotalTimes,
        spChangeTimes, spChangeTotalTimes, effectCallPet,
        // the QTE
        qteButtonTime, otherButton,
        // death and return
        tfRevive, countDown, obj_freeReviveBtn_watchVideo, textRevive, obj_reviveCost, objDeadUpgrade,
        // pause and leaving, lessons
        tfPause, tfExit, OrganRect)
    CALLABLE(OnClickSkill, OnclickRoll, OnClickKO)

    void enable() override;
    void firstFrame() override;
    void frame() override;
    void disable() override;

private:
    void pressByKeys();

    static constexpr int skillButtonCount = 6;
    std::array<float, skillButtonCount> skillCD{};  // until each button works again, in seconds
    std::array<float, 2> thirdSkillCD{};  // the same for the main hero's third skill and his partner's
};
