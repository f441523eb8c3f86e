#pragma once
#include <set>

#include "battle_ui/BtnControlGame.h"
#include "battle_ui/GamePanelRecords.h"
#include "battle_ui/MonsterBloodBar.h"
#include "battle_ui/PetCard.h"
#include "battle_ui/QteMonsterBloodBar.h"
#include "battle_ui/SkillButton.h"
#include "combat/AttackBuff.h"
#include "combat/RollTimes.h"
#include "engine/content/Template.h"
#include "engine/ui/Group.h"
#include "framework/Panel.h"
#include "framework/screens/TeachStep.h"
#include "level/LevelInfor.h"

// The panel of a running level: it shows how the hero fares, and what the player presses there reaches him.
// UIManager::panelGame is the open one. Each heading below has a source file of its own; GamePanel.cpp has
// the panel's life and its frame.
class GamePanel : public Panel {
public:
    static constexpr int frameOrder = 1;  // after the heroes: keys meet them as they are now

    // ================================================================ heroes and pets: GamePanelDisplay.cpp

    std::vector<Ref<Object>> AllUI;      // groups that are hidden while the scene alone is to be seen
    Ref<Label> textHeroName;             // name and level of the hero in control
    Ref<Slider> imgHp;                   // his hit points
    std::vector<Ref<Image>> imgHeadZor;  // his portrait, and a small one of the other hero
    Ref<Object> obj_SecondRole;          // around the small portrait: shown with a partner
    Ref<Image> imgMapZor;                // the hero on the mini-map
    std::vector<Ref<PetCard>> petCards;  // by place in the team
    bool isHasPet = false;               // a pet is chosen and owned. The first pet's pop-up sets it, too

    std::vector<Ref<SkillButton>> skillButtons;  // by the number that OnClickSkill takes
    Ref<SkillButton> thirdSkill;
    const Sprite* lockSprite = nullptr;  // icon of an empty place for a pet
    Ref<Object> objSkill2Around;         // points at the second skill, once a hero

    Ref<Slider> imgKO;                  // the finisher's gauge,
    Ref<Label> textKO;                  // in percent
    Ref<Object> effectBtnKO;            // shown while the finisher is ready
    std::vector<Ref<Object>> effectKO;  // by hero: the word that his finisher begins with
    float koWordDelayTime = 0;          // until that word, in seconds; above 3.5 there is none
    Ref<Object> obj_QteLock;            // shown while the hero has too few stars for it

    Ref<Group> gObjEnergyBar;          // energy for double taps, beside the hero
    Ref<Slider> imgEnergyBar;          // 0 to 1
    float addBarPersent = 0;           // comes back each second
    float consumePersent = 0;          // a double tap takes it
    std::vector<AttackBuff> buffs;     // what weakens heroes for a while,
    std::vector<Ref<Object>> btnBuff;  // the icon of each, while it does,
    std::vector<Ref<Object>> imgBuff;  // and what it means, while the icon is held

    // What is seen without the controls: they are back when all of it is over.
    enum class Scene { Finisher, BossComes, LastBlow, Cutscene, Story, Storm, Death, Result, OfContent };
    void showAlone(Scene scene, bool isAlone);
    void HideAllUI(bool isHideAll) { showAlone(Scene::OfContent, isHideAll); }
    // Portraits, locks and icons, after something about the team has changed.
    void UpdateDisplay();
    void KOWord();          // a finisher begins,
    void HideKoWorld();     // and ends
    bool isEnergyEnough();  // shows the bar, and takes the energy of a double tap. False: there isn't enough
    void OnClickBuff(int i);

    // ================================================================ goal, time, alerts:
    // GamePanelAlerts.cpp

    Ref<Object> normalAlarm;  // what the level asks
    Ref<Label> textNormalAlarm;
    Ref<Object> clock;         // around the next one: it shows over the offer to get up, too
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
    Ref<Slider> imgStruggleRate;

    std::string GetGoal() const;
    void WinTips();
    void SetShowWinEffect(bool isHideAll);
    void SetStruggleTip(bool isSet);
    void UpdateStruggle(float rate);

    // ================================================================ a boss comes: GamePanelBoss.cpp

    std::vector<BossPortrait> bossPortraits;
    Ref<Object> goMonstHp;  // his bar, in the mini-map's place
    Ref<Label> textMonsterName;
    Ref<Image> imgMonst;
    Ref<MonsterBloodBar> mBloodBar;
    Ref<Object> gObjGameMap;
    Ref<Object> bossAlarm;    // the warning,
    Ref<Object> ginsengOn;    // and his name:
    Ref<Slider> imgBackName;  // a band that sweeps in,
    Ref<Label> monsterName;
    Ref<Image> imgMonsterName;

    // Shows the hit points of a boss each frame. At 0 or without a boss the mini-map comes back.
    void UpdateMonsterHp(bool isExist, float monsterCurHp, float monsterMaxHp, EnemyType enemyType);
    void BossAlarm();
    void BossName(EnemyType enemyType, float time, float hideTime);
    void EndBossName();  // he is about to fight: the whole interface is back
    const Sprite* bossPortrait(EnemyType enemyType) const;  // or none

    // ================================================================ controls: GamePanelControls.cpp

    Ref<BtnControlGame> buttons;
    std::vector<Ref<Object>> controlPad;  // the pad, and the joystick
    float btnPetTime = 120;               // from one call of a pet to the next, in seconds
    float petStayTime = 30;               // how long a pet stays; from the table of the present pet

    // --- the roll, in seconds of real time. The first four stand in for the hero's own: see RollTimes
    float timeFirst = RollTimes().first, timeSecond = RollTimes().second, timeSlow = RollTimes().slow,
          hurtTime = RollTimes().hurt;
    float RollCdTime = 1;   // from one roll to the next
    float curRollTime = 0;  // until the next roll
    Ref<SkillButton> rollButton;
    Ref<Slider> rollSlider;  // what is left of a slow motion

    // 0 and 1 are the hero's skills; 2, 4 and 5 call the pets of the team, 3 the first one once more.
    void OnClickSkill(int i);
    void OnClickThirdSkill();
    void OnClickJump();
    void OnclickRoll();
    void OnClickKO();
    void RefreshSkillCd();    // the hero got up again: his skills are ready
    void OnClickSwitchPad();  // from the pad to the joystick, and back
    void OnClickForward();    // the pad, from the next level on
    void OnClickCross();      // the joystick
    void showPad(int kind);   // 2 the joystick, else the pad
    // Lets go of all that is held, and forgets what the hero was asked for too soon.
    void AllPressUp();

    // What the player asks of the hero. What he can't do yet waits, the most urgent first. Skills follow one
    // another; of other kinds the last press counts, and a strike waits only while nothing else could come.
    enum class Urgency { Strike, Skill, Dodge, Change };
    struct Wish {
        Urgency urgency;
        std::function<bool()> deed;           // true when it is settled: done, or not to be had
        const float* cooldown = &noCooldown;  // seconds until he may: in the last one a press counts
        float left = patience;                // seconds of game time: then it is forgotten
    };
    void ask(Wish wish);
    bool strike();  // false when he can't now

    // ================================================================ the other hero: GamePanelHeroes.cpp

    float changeRoleCd = 0;  // from one change to the next, in seconds
    Ref<SkillButton> switchButton;
    std::vector<int> changeLevel;             // levels of the present pet for two and for three marks
    std::vector<Ref<Object>> imgChangeTimes;  // these marks
    Ref<Object> effectCallPet;                // the call that stops the game until he is there
    bool isTeachChangePet = false;            // the lesson on changing was answered in this level
    bool isInShiYong = false;                 // a hero on trial is in control

    void OnClickSwitchRole();
    // Gives control to the other hero of the team, where he may take it.
    void SetChangePlayer(bool isHaveChangeCD);
    void SetChangePlayerMiddle();  // once the call is over
    void BackZandor() { SetChangePlayer(false); }
    void InitChangePet();
    void ChangePlayer(int i);                          // that hero takes over, on trial,
    void startTrial(const AppointRoleProperty& lent);  // as strong as this says
    void Change2Pet(int petI);  // so does the partner that comes with a pet, against the boss that swallows

    // ================================================================ the QTE that ends a boss:
    // GamePanelQte.cpp

    // --- taps, while game time stands. Who misses a button has lost the chance
    std::vector<QTEButtonTime> qteButtonTime;
    Template buttonQTE;
    Ref<Object> tfQteArea;                     // where they show
    std::vector<CurrentButton> currentButton;  // those of the present QTE
    Ref<Object> btnQte, qteTips;               // over the frozen picture, and what to do
    std::vector<Ref<Object>> otherButton;      // hidden meanwhile. Pets wait while the first one is
    Ref<Object> qteFalseRect;                  // one was missed

    // --- the storm: each tap is a blow
    bool beQTE = false;                    // it rages,
    float QTETime = 6;                     // for so many seconds of game time,
    float curQTETm = 0;                    // and has until now
    float QTEDelayCountTime = 1;           // the way up, in seconds of real time: then taps count
    Ref<Object> rtSky;                     // takes them
    std::vector<Ref<Object>> effectClick;  // where one was: the first; one of the others for dark heroes
    Ref<Object> damage;                    // its number
    Ref<Object> gObjSpeedLine, qteClickTip;
    std::vector<ShouGan> shouGans;  // fewest taps first
    float reduce = 0.5f;            // speed lost in a second
    Ref<QteMonsterBloodBar> qmbb;

    void SetQte(bool isStart);  // a boss offers it, or has fallen in it
    void SetQte();              // all buttons are hit: up into the sky
    void HitQteButton(int id);
    Ref<Object> openQteButton() const;  // the one that has waited longest, or none
    void QTEFail();
    void OnClickSky();

    // ================================================================ death and return: GamePanelDeath.cpp

    Ref<Object> tfRevive;  // offers to get up again
    Ref<Label> countDown;  // 9 to 1
    Ref<Object> obj_freeReviveBtn_watchVideo;
    std::vector<int> revivePrices;          // diamonds: of the first return in a level, and so on
    Ref<Label> textRevive, obj_reviveCost;  // what it costs
    Ref<Object> objDeadUpgrade;
    bool isRevive = false;           // he got up again since he died last
    bool isCanSetDeadTeach = false;  // this time it is free

    void ChargingBeforeDead();  // the hero has died
    void Dead();                // the offer; again, when a menu that it led to closes
    void EndOffer();            // he got up, or the level is lost
    void OnClickRevive();
    void OnClickToReviveByWatchVideo();
    void OnClickUpgrade();

    // ================================================================ pause and leaving: GamePanelPause.cpp

    Ref<Object> tfPause;
    Ref<Object> tfExit;        // asks whether to leave
    bool isClickExit = false;  // yes

    void OnClickPause();  // not in the middle of a skill
    void PauseGame();
    void OnClickPauseContinue();
    void OnClickPauseExit();
    void OnClickExitGiveUp();
    void OnClickExitSure();
    void OnClickChangeMode();  // which control moves the hero
    void OnBack() override;

    // ================================================================ lessons: GamePanelLessons.cpp

    TeachStep tutorialForward, tutorialAttack, tutorialSkill0, tutorialPetTime;
    TeachStep tutorialQteBtn0, tutorialQteBtn1, turorialQteAttack;
    bool isInAttack = false;               // that on striking has begun
    void SetSkill0Teach();                 // that on the first skill is due
    void SetPetTime();                     // the partner stepped in for a hero who was nearly dead
    void SetTeach(TriggerTeachEnum kind);  // the hero came to a place that teaches something
    void LendPet();                        // for a player without any: the first one, in this level

    // --- a switch on the road that the hero stands at
    Ref<Object> OrganRect;                 // its button
    TipInfo tipInfoOrgan;                  // points at that
    void SetOrganTip();                    // once a player
    void SetOrganActive(Action<> action);  // shows the button, while the game waits
    void OrganButtonClick();

    // ================================================================ set by designers

    FIELDS(
        // heroes and pets
        AllUI, textHeroName, imgHp, imgHeadZor, obj_SecondRole, petCards, skillButtons, thirdSkill,
        lockSprite, objSkill2Around, imgKO, textKO, effectBtnKO, effectKO, koWordDelayTime, obj_QteLock,
        gObjEnergyBar, imgEnergyBar, addBarPersent, consumePersent, buffs, btnBuff, imgBuff, imgMapZor,
        // goal, time, alerts
        normalAlarm, textNormalAlarm, clock, gObjWatch, gObjWatchRed, textWatch, imgRed, redPercent,
        flashSpeed, gObjGo, objWinTips, winEffectRect, objStruggleTip, imgStruggleRate,
        // a boss comes
        bossPortraits, goMonstHp, textMonsterName, imgMonst, mBloodBar, gObjGameMap, bossAlarm, ginsengOn,
        imgBackName, monsterName, imgMonsterName,
        // controls
        buttons, controlPad, btnPetTime, timeFirst, timeSecond, timeSlow, hurtTime, RollCdTime, rollButton,
        rollSlider,
        // the other hero
        changeRoleCd, switchButton, changeLevel, imgChangeTimes,
        // the QTE that ends a boss
        qteButtonTime, buttonQTE, tfQteArea, btnQte, qteTips, otherButton, qteFalseRect, QTETime,
        QTEDelayCountTime, rtSky, effectClick, damage, gObjSpeedLine, qteClickTip, shouGans, reduce, qmbb,
        // death and return, pause
        tfRevive, countDown, obj_freeReviveBtn_watchVideo, textRevive, obj_reviveCost, revivePrices,
        objDeadUpgrade, tfPause, tfExit,
        // lessons
        tutorialForward, tutorialAttack, tutorialSkill0, tutorialPetTime, tutorialQteBtn0, tutorialQteBtn1,
        turorialQteAttack, OrganRect, tipInfoOrgan)
    OPTIONAL_FIELDS(effectCallPet)
    CALLABLE(HideAllUI, OnClickBuff, OnClickSkill, OnClickThirdSkill, OnClickJump, OnclickRoll, OnClickKO,
             OnClickSwitchPad, OnClickForward, OnClickCross, OnClickSwitchRole, SetChangePlayerMiddle,
             BackZandor, OnClickSky, OnClickRevive, OnClickToReviveByWatchVideo, OnClickUpgrade, OnClickPause,
             OnClickPauseContinue, OnClickPauseExit, OnClickExitGiveUp, OnClickExitSure, OnClickChangeMode,
             OrganButtonClick)

    void enable() override;
    void firstFrame() override;
    void frame() override;
    void disable() override;
    void ShowTexts() override { UpdateDisplay(); }

private:
    // --- steps of a frame
    void walk();
    void followWishes();
    void pressByKeys();
    void pointOutSecondSkill();
    void ReduceCD();
    void sendPetsHome();
    void UdateQTERun();
    void UpdatePoint();
    void showPets();
    void UpdateWatch();
    void UpdateTutorial();
    void UpdateRedAlert();
    void UpdateEnergyBar();
    void UpdateBuff();
    void NoEnemy();
    void CheckEndCG();
    void UpdateReviveBtn();

    std::set<Scene> scenesAlone;  // the present ones

    // --- goal, time, alerts
    void startWatch();
    Routine MoveNormalAlarm();
    bool hasWatch = false;    // the level has a time limit,
    float totalTime = 0;      // of so many seconds
    float noEnemyTime = 0;    // seconds without an enemy
    bool isRedRising = true;  // the picture's edge grows redder

    // --- a boss comes
    Routine showAlarm();
    Routine showName(float hideTime);
    void hideName();
    RoutineHandle bossName;  // the one that shows his name
    float monsterCurHp = 0;  // shown last

    // --- controls. Cooldowns in seconds, by skill button; the last one is the third skill's
    static constexpr size_t cooldowns = 7;
    std::array<float, cooldowns> skillCD{};     // of the main hero, and of pets
    std::array<float, cooldowns> skillPetCD{};  // of his partner
    std::array<float, 3> petCurStayTime{};      // how long each pet of the team has been out
    bool isWalking = false;                     // a direction is held
    bool isSteering = false;                    // the ride: only the joystick steers
    float& cooldown(size_t button);
    bool canCallPet(int place) const;  // a place of the team
    bool roll();
    bool useSkill(int i);
    // What waits. Any later it would surprise: the enemy has struck by then, or gone.
    static constexpr float patience = 0.75f, noCooldown = 0;
    std::vector<Wish> wishes;
    double tapEnd = 0;  // game time: then a tapped direction is forgotten
    bool isComboOver() const;
    static bool isUnstoppable();  // the hero gets up, comes in or shows a skill: that time doesn't count
    static bool isBusy();         // the hero, with what is soon over
    static bool isForgotten();    // what was pressed too soon
    void showCooldowns();

    // --- the other hero
    void SetChangePlayerTail();
    float changeCd = 0;  // until the next change, in seconds

    // --- the QTE that ends a boss
    Routine ChangeButton();
    void placeQteButton(const QTEButtonTime& button, SideRandom& places);
    void teachQteButton();
    static void teachInQte(const TeachStep& step);
    void endTaps();
    void openSky();
    float GetSpeedAdd() const;
    void SetQTEEnd();
    std::vector<QTEButtonTime> qteScript;  // the buttons of the present one
    bool isQteTaps = false;                // game time stands for it
    bool isQteLesson = false;              // the player's first: buttons wait for him
    RoutineHandle qteMark;                 // hides that one was missed
    int clickNum = 0;                      // taps since lastClickTm
    double lastClickTm = 0;                // when his speed was set last, in game time,
    double lastClickScreenTm = 0;          // and when the last tap was
    SideRandom blows{11};

    // --- lessons that wait until the hero stands free
    bool isCheckForward = false, isCheckAttack = false, isCheckSkill0 = false;
    bool isSkill0Taught = false;  // until then beginners don't see the button
    bool isFreeForLesson() const;
    void teach(const TeachStep& step);
    Action<> activeOrgan;  // what the switch does

    // --- energy for double taps
    void placeEnergyBar();
    float energyBarTime = 0;      // until it hides, in seconds
    bool energyReturn = false;    // the last one was paid for: what comes back meanwhile
    float energyUncountTime = 0;  // waits here until the bar hides

    // --- death and return
    Routine StartCoutine();
    bool canGetUp() const;
    void getUp();
    void buyRevive();
    int revivePrice() const;  // the last one stays
    RoutineHandle countdown;  // the one that runs
    int reviveTime = 1;       // which return comes next, from 1 on
};
