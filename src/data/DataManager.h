#pragma once
#include "config/HeroRows.h"
#include "config/RewardRows.h"
#include "data/AchievementSaveData.h"
#include "data/DesignRecords.h"
#include "data/EnergyStoneStore.h"
#include "data/HeroBonuses.h"
#include "data/SaveRecords.h"
#include "data/Stored.h"
#include "data/VideoWatchPos.h"
#include "framework/Game.h"

class PanelShowTips;
struct LogData;
class Pool;
struct Equip_Data;
struct Pet_Data;
struct TeachStep;
struct TipInfo;

enum class LanguageEnum {
    English = 0,
    Chinese = 1,
    Chinese_Traditional = 2,
    Japanese = 3,
    Korean = 4,
    Spanish = 5,
    Arabic = 6
};

// All that the player has, has done and has chosen, and what designers set for the whole game. Callers change
// fields and then call SetSaveData. The operations stand in one source file a theme: DataManagerSave.cpp,
// DataManagerGrants.cpp and so on.
class DataManager : public Component {
public:
    static Ref<DataManager> Instance;

    // Loads the save and brings it up to date. InitSet, DayMissionManager and LPomvara must be awake.
    void wake() override;

    // ---------------- the save

    static constexpr int ChapterMaxNum = 40;  // levels of the normal mode, and of the hard one

    std::array<SavePlayer, 5> _savePlayers;      // by hero index
    std::array<PetProperty, 10> _savePets;       // by pet index
    std::array<HallowProperty, 5> _saveHallows;  // by holy item

    int saveRoleLevel = 1;  // the level that all heroes share
    int saveRoleExp = 0;    // toward the next shared level

    // Index of the highest level passed in normal and in hard mode, -1 none. The victory raises them.
    int savePassChapterI = -1, savePassHardChapterI = -1;
    std::array<int, ChapterMaxNum> chapterStars{};      // best stars of each normal level, 0 to 3
    std::array<int, ChapterMaxNum> chapterHardStars{};  // of each hard level
    // Which goals earned them, a bit each, the first goal lowest. 0 where an older save has only their
    // number.
    std::array<int, ChapterMaxNum> chapterGoals{}, chapterHardGoals{};
    std::array<bool, 8> receiveBox{};      // star boxes opened, one a chapter of five levels
    std::array<bool, 8> receiveHardBox{};  // in hard mode

    std::array<int, 2> curPlayerArray{0, -1};   // team: leader and partner, -1 none
    std::array<int, 3> curPetArray{0, -1, -1};  // pets taken along, -1 an empty place

    int controlKind = 0;  // touch controls: 0 not chosen yet, 1 forward pad, 2 cross joystick

    bool isPassStartCG = false;          // the opening has been watched
    bool isNoDead = true;                // the free revive is still to be taken
    bool isBeBite = false;               // these lessons and hints were given: escaping a bite,
    bool isBeSwallow = false;            // escaping the swallowing boss,
    bool isOrganTip = false;             // stage mechanisms,
    bool isNoHpChangePet = false;        // switching to the partner at low health,
    bool isTeachLevelUp = false;         // raising a hero's level,
    std::array<bool, 6> isPlaySkill2{};  // the second skill of each hero
    bool isSetFatal = false;             // the finisher was ready for the first time
    bool isOpenChapter4 = false;         // set by AllUnLock only
    bool isTryUseKestrune = false;       // the companion lent against the swallowing boss was used
    bool isBuyQuanJueSeLiBao = false;    // packs taken: all heroes (they need no trial then),
    bool isBuyOnePercent = false;        // the small pack,
    bool isAllPetBuy = false;            // the pets,
    bool hasCharge = false;              // the first pack,
    bool isVipby = false;                // the silver member pack,
    bool isVipzz = false;                // the gold one
    bool isVip = false;                  // membership, from item 124

    // Writes all of the above. It reaches the disk at the frame's end.
    void SetSaveData();
    // Every hero's level and experience as all heroes share them. Part of each save.
    void ReLoadRoleExp();
    // Marks all levels up to this index as passed, in both modes, and the introduction as done. The caller
    // saves.
    void AllUnLock(int appointChapter);
    // The pet's stars become those it starts with. The caller saves.
    void SetPetStage(int id);

    // ---------------- values outside the save, written at once

    Stored<DateTime> lastTime{"lastTime"};                              // last start of a new day of play
    Stored<int, Daily<PlainStore>> BossChangeNum{"bossChangeNum", 3};   // tries left in the boss dungeon
    Stored<int, Daily<PlainStore>> GoldChangeNum{"GoldChangeNum", 2};   // and in the gold dungeon
    Stored<int, Daily<PlainStore>> curGiftVideoTime{"TodayVideoTime"};  // steps taken on the gift ladder
    Stored<int> isHaveBuyPetUp{"isHaveBuyPetUp"};    // 1: a chosen fragment pack waits for its grant
    Stored<int> TryPetId{"TryPetId", -1};            // pet on trial, -1 none. The result screens end it
    Stored<int> TryPlayerId{"TryPlayerId", -1};      // hero on trial
    Stored<int> isFirstPet{"isFirstPet"};            // 1: the pet choice of the level preparation was opened
    Stored<int> isGoldFirstStar{"isGoldFirstStar"};  // 1: the gold dungeon was started
    Stored<int> isBossFirstStar{"isBossFirstStar"};  // 1: the boss dungeon was started
    Stored<int> isBossFirstHurt{"isBossFirstHurt"};  // roll lesson: 0 not due yet, 1 due, 2 done
    Stored<int> HaoPingTime{"HaoPingTime", 3};       // how often the rating prompt may still open

    // --- the same, for this device only
    Stored<bool, DeviceStore> isHaveBuyHeTi{"isHaveBuyHeTi"};              // packs taken: fusion,
    Stored<bool, DeviceStore> isHaveBuyRennoxGift{"isHaveBuyRennoxGift"};  // creature,
    Stored<bool, DeviceStore> isHaveBuyFirstGift{"isHaveBuyFirstGift"};    // first
    Stored<DateTime, DeviceStore> VipBuyTime{"VipBuyTime"};                // start of the membership
    Stored<DateTime, DeviceStore> VipGetDiamondTime{"VipGetDiamondTime"};  // last daily diamonds of a member

    // --- and only for today. Videos watched:
    Stored<int, DailyStore> curLoginVideoShowCnt{"curLoginVideoShowCnt"};            // for the login reward
    Stored<int, DailyStore> curHaoLiEveryDayShowCnt{"curHaoLiEveryDayShowCnt"};      // for the daily gift
    Stored<int, DailyStore> curCoinVideoShowCnt{"curCoinVideoShowCnt"};              // for want of gold,
    Stored<int, DailyStore> curDiamondVideoShowCnt{"curDiamondVideoShowCnt"};        // diamonds,
    Stored<int, DailyStore> curJieJinVideoShowCnt{"curJieJinVideoShowCnt"};          // crystals,
    Stored<int, DailyStore> curKejiShiVideoShowCnt{"curKejiShiVideoShowCnt"};        // tech stones and genes,
    Stored<int, DailyStore> curXinZhiChenVideoShowCnt{"curXinZhiChenVideoShowCnt"};  // star dust
    Stored<int, DailyStore> curReviveVideoCnt{"curReviveVideoCnt"};                  // for a revive
    Stored<int, DailyStore> curDoubleVideoShowCnt{"curDoubleVideoShowCnt"};          // to double a reward
    Stored<int, DailyStore> curHeroExpVideoCnt{"curHeroExpVideoCnt"};  // for heroes' experience,
    Stored<int, DailyStore> curPetExpVideoCnt{"curPetExpVideoCnt"};    // and a pet's
    // The fragment that the shop gives for nothing: its item id, whether it was drawn, and taken.
    Stored<int, DeviceStore> SuiPian{"SuiPian", 81};
    Stored<bool, DailyStore> isHaveSuiji{"isHaveSuiji"};
    Stored<bool, DailyStore> isHaveBuy{"isHaveBuy"};
    Stored<DateTime, DeviceStore> lastDayShowAd{"lastDayShowAd"};  // the day of these values

    // Starts these again when a new day has begun. Each use of one of them does it by itself.
    void CheckTime();

    // ---------------- grants

    // Gives the player any item. For heroes and pets `cnt` is the number of stars.
    void AddGameItem(int ie, int cnt);
    // The grants that change the save's records: heroes, weapons, skins, pets, holy items, bundles,
    // membership and stamina. Counted items go on to the item store. Saves.
    void ChangeItemCount(int itemId, int count);
    // Fragments for a hero who is owned already, by the stars of the grant.
    int CheckRolePiece(int stage) const;
    // The one place that raises a weapon's stage. The energy stones in it stay in it.
    void RaiseWeaponStage(int playerId, int weaponI, int stage);
    // A hero's own weapon has at least as high a stage as it has stars. The caller saves.
    void RaiseStageToStars(int hero);
    // Shows what was granted.
    void AwardGetShow(const std::vector<itemGet>& ig);
    bool isBuyAllPet() const;     // pets 0 to 2 are owned
    bool isShowBagPoint = false;  // the bag holds something new. The bag clears it
    // The callback hears the item and the change of each count, and no reason.
    static void RegisterItemCountChanged(Action<int, int, const LogData*> callback);

    std::map<int, std::vector<itemGet>> giftDataConfig;  // what each gift holds, from the gift table

    // ---------------- progress

    // Gives the heroes and pets that chapter progress has reached.
    void CheckUnlockRoleOrPet();
    const ItemConditionUnlock* GetCurItemConditionUnlock(int id) const;  // or none

    // Experience that all heroes share. True when they gained a level.
    bool AddCurPlayerExp(int num);
    // Experience of one pet, -1 the current one. True when it gained a level. Nothing once the pet has
    // reached ten levels a star.
    bool AddCurPetExp(int num, int petIndex);

    // Price of the next star of the current hero, the current pet and the weapon that the row belongs to; 0
    // when there is none.
    int GetRoleCostUpNumStart(const Hero_Data& data) const;
    int GetPetCostUpNumStart(const Pet_Data& data) const;
    int GetWeaponCostUpNumStart(const Equip_Data& data) const;
    bool isWeaponCanUpGrade() const;  // the weapon in the current hero's hand is below its level limit
    bool IsSkillCanUpGrade(int curZandor) const;  // one of the hero's three skills is
    bool IsPetCanUpGrade() const;                 // an owned pet is below level 20

    // Star bonuses; entry k is that of star k + 1.
    std::vector<StarProperty> GetCurRoleStarProptyList() const;  // of the current hero
    std::vector<StarProperty> GetCurRoleStarProptyList(int playerId) const;
    std::vector<StarProperty> GetCurPetStarProptyList(int petId) const;
    const DropLibriay* GetDropLibriayById(int DropId) const;  // or none
    std::vector<Skin_Data> GetSkinDataByRoleID(int id) const;

    // --- team
    bool isHavePet() const;
    int SelectLastPet() const;                  // the last pet that the player owns, 0 when there is none
    bool CheckCurPetIsFight(int curPet) const;  // the pet is owned and taken along
    int GetcurPetFightIndex(int curID) const;   // its place in the team, -1 none
    int GetIsPetFightFull() const;              // the first empty place, -1 when all are taken
    // The best team: stars count first, then level, then a hero's power. Not saved.
    void GetTeamRoles();
    void GetTeamPets();

    // --- numbers of heroes, pets and gear in items and tables
    static int GetPlayerItemId(int id);
    static int heroOfItem(int itemId);          // the hero that an item gives, -1 none
    static int petOfItem(int itemId);           // likewise
    static int GetPlayeIndex(int itemId);       // only by a hero's own item
    static int GetPetIdWithItemId(int itemId);  // 0 for what is no pet
    static int GetPlayerTypeId(int id);
    static int GetPlayerSkinLength(int id);
    static int GetUseItemId(int itemType);                 // the item that a kind of price takes
    int GetWeaponItemId(int playerId, int weaponI) const;  // that of a first weapon follows its stage
    static int GetSuiPianItemIdByRoleID(int Id);
    static int GetPetItemId(int id);
    static int GetFragmentId(int petId);
    static int GetHolyItemId(int holyI);
    static int GetSkillDamageId(int playerId, int index) { return 1000 + 7 * playerId + index; }
    static int GetPetSkillDamageId(int petId, int index) { return 10000 + 3 * petId + index; }

    // ---------------- power

    static std::array<int, 5> fighterPower;  // power of each hero as GetPower last found it
    void GetPower();
    StarBonus starBonus(int hero) const;
    StatBonus holyFactors() const;                     // of all owned holy items, on every hero's stats
    StatBonus stoneBonus(int hero, int weapon) const;  // what the energy stones in the weapon add

    // ---------------- achievements

    std::vector<AchievementSaveData> dicAchieve;          // in the order in which menus show them
    AchievementSaveData* GetAchieve(AchievementType id);  // or none
    // Progress of an achievement. The log names one that the table lacks.
    void RaiseAchievement(AchievementType id, int num);
    void SetAchievement(AchievementType id, int value);
    void LoadAchieveData();
    void SortAchieve();                                       // those whose target is reached come first
    const AchievementData* GetAchieveDataById(int id) const;  // or none

    // ---------------- energy stones

    static constexpr int Max_Slot = EnergyStoneStore::slots;  // stone slots of a weapon, 0 to 5
    static constexpr int StoneStar = ItemIdEnum::AttackStone01, StoneEnd = ItemIdEnum::ZhuanShuStone05;

    // Registers more stones of a kind. Whoever raises the item store's count does it too.
    void AddStoneIndex(int itemId, int count = 1) { stones.AddStoneIndex(itemId, count); }
    // Takes one stone for good; false when there is none or a weapon holds it.
    bool UseStone(int cardId, int index) { return stones.UseStone(cardId, index); }
    // The stones that are in no weapon, and with isGetUnEnquip those in weapons behind them. Best first.
    std::vector<EnergyStone> GetAllStone(bool isGetUnEnquip, bool isSortById) {
        return stones.GetAllStone(isGetUnEnquip, isSortById);
    }
    std::vector<EnergyStone> GetNeedStone(int stoneId, int level, bool isUnEquiped) {
        return stones.GetNeedStone(stoneId, level, isUnEquiped);
    }
    // How many stones of a kind weapons hold, and how many of a level are free.
    int GetCountStone(int id) const { return stones.GetCountStone(id); }
    int GetCountStoneByLevel(int id, int level) const { return stones.GetCountStoneByLevel(id, level); }
    // The number of an energy stone's item in the stone table.
    static int GetWeaponEngryStoneId(int itemId);
    // The item of an element's stone, by the element: 1 to 5.
    static int GetWeaponEngryStoneItemId(int id);
    // The stone with this number, if it is in the weapon.
    static std::optional<EnergyStone> GetEquipedStoneByStoneId(int weaponId, int stoneId, int index) {
        return EnergyStoneStore::GetEquipedStoneByStoneId(weaponId, stoneId, index);
    }
    // The stones in a weapon, by slot; `id` is the weapon's item id.
    std::map<int, EnergyStone> GetWeaponStone(int id) { return stones.GetWeaponStone(id); }
    // Keeps a weapon's stones as given and shows the change of power. The caller sets the stones' equip flags
    // before.
    void SetWeaponStone(int id, const std::map<int, EnergyStone>& dic0);
    int GetSlotPos(int id) { return stones.GetSlotPos(id); }  // the first free slot, -1 none

    // ---------------- red points: something can be done there now

    RolePropty_Data GetCurRolePropTy_data(int i) const;  // training row of stat 0 to 4 of the current hero
    bool CheckRolePoint(int num) const;                  // star-up or training; 0 to 4: one stat, -1: any
    bool CheckPetPoint() const;
    bool CheckPetUpStar() const;
    bool CheckWeaponPoint() const;
    bool CheckSkillPoint(int num) const;  // 0 to 2: one skill, -1: any
    bool CheckAchievePoint() const;
    bool CheckDayMissionPoint() const;

    // ---------------- rewarded videos

    bool isTestAd = false;       // for developers: every place offers its video, also when none is left
    bool isLookSuccess = false;  // the last video was watched to its end
    // Videos a day; the screens that offer them compare.
    int loginVideoCntConfig = 1, haoLiEveryDayVideoCntConfig = 20, coinVideoCntConfig = 20,
        diamondVideoCntConfig = 20, JieJinVideoCntConfig = 20, KejiShiVideoCntConfig = 20,
        XinzhiChenVideoCntConfig = 20, reviveVideoCntConfig = 20, doubleVideoCntConfig = 20,
        heroExpVideoCntConfig = 1, petExpVideoCntConfig = 1;

    bool HasAd(VideoWatchPos site) const;  // a video can be offered there now
    bool CheckChanelIsDianXing() const;    // this build has no videos at all
    // Plays a video. Watched to its end it calls `callback` with the place, else `failueAct`. Answers
    // isLookSuccess.
    bool OnVideoGiftPackgeClick(VideoWatchPos pos, Action<VideoWatchPos> callback, Action<> failueAct = {});
    // A video that gives 1000 hero experience at the place of the hero menu.
    void OnClickVideoLevelUp(VideoWatchPos pos);
    // The usual reward of a place.
    void WatchVideoGetAward(VideoWatchPos pos);
    // Where a full-screen advert may stand (places 0 to 10). There is none.
    void OpenScreenAdvertisement(int) {}

    // ---------------- texts

    LanguageEnum CurrentLanguage = LanguageEnum::English;
    std::unordered_map<std::string, std::string> Language;  // text of each key in the current language
    // The key itself when there is no such text.
    std::string GetText(const std::string& str) const;
    void showToast(const std::string& textKey) const;
    void SetGameLanguage(LanguageEnum lan);
    LanguageEnum GetCurrentLanguage() const { return CurrentLanguage; }

    // ---------------- lessons and hints

    // A lesson on one control, unless the hero is in the middle of something. It is lost then.
    void NewSetStartTeach(const TeachStep& step);
    void SetEndTeach();                   // also where none shows
    void ShowFinger(const TipInfo& tip);  // in place of an earlier one
    void HideFinger();
    // The sorting order of the models, particles and trails below an object, hidden ones too: that of the
    // first, or -1 and a line in the log where there are none.
    static int GetSortingOrder(const Object& target);
    static void SetSortingOrder(const Object& target, int sortingOrder);
    Ref<Object> fingerClone;  // the finger now on screen, or none
    // Opens the rating prompt while it may still open.
    void CheckHaoPing();

    // ---------------- what is being played

    int curPlayerI = 0;  // the current hero, in menus and levels
    int curSkinI = 0;    // the skin it wears
    int curPetI = -1;    // the current pet, -1 none

    // --- the chosen level, set before it is loaded
    int selectChapterMode = 0;  // 0 normal, 1 hard, 2 boss dungeon, 3 gold dungeon
    int selectChapterI = -1;    // level index of the normal or hard mode, -1 the introduction
    int SelectBossChapter = 0;  // boss-dungeon level
    int GoldChapterLevel = 0;   // gold-dungeon level
    int selectPlanetI = 0;      // chapter shown by the stage selection
    int curSelectPlane = 0;     // page of the chapter map

    int curSelectIndex = 0, curSelectPetIndex = 0;  // the team place that a chooser fills
    int lastSelectRole = 0, lastSelectPet = 0;      // hero and pet last shown by the menus
    bool isGameRoleTry = false;                     // a hero's trial is being played

    // Waits so many seconds of game time, or of real time when the game is paused as it begins.
    static Routine GameDelayTime(float delaytime);

    // --- counts of the level, started anew by the level controller
    int maxCombo = 0;             // longest combo
    int curReviveNum = 0;         // revives used
    float gameStartTm = 0;        // game time at which it started
    float passGameUseTime = 0;    // seconds it took
    int coinsGetInGame = 0;       // coins picked up
    float damageCount = 0;        // damage dealt to coin monsters
    bool isMeetDif = false;       // started in spite of the warning that the power is too low
    bool hadPassChapter = false;  // the last level was won, dungeons apart,
    bool isHardNext = false;      // so the map goes on in the hard mode,
    bool isNormalChosen = false;  // unless the player has gone back to the normal one there
    int hurtEffectCount = 0;      // hit effects now on enemies

    // --- hints of this run of the game
    bool isFirstHurt = true, isFirstQte = true, isFirstPetSkill = true, isFirstChangePet = true;
    bool isCanSetPetTip = false;

    bool isStopEnterMobileBack = false;  // the back key does nothing
    bool isShowOnLine = false;           // the offline notice was shown
    bool loginChannelSuccess = false;

    // --- the interface root's, for all who need them
    Ref<PanelShowTips> panelShowTips;  // toasts
    Ref<Object> circlePanel;           // covers the screen while the game is busy
    Ref<Pool> UIPool;

    // --- switches that the publisher can set from afar
    bool GeneralControl = false;        // off: the next four are off as well
    bool isCGGift = false;              // a gift page after the opening
    bool isTwoRoleChoose = false;       // the first start lets the player choose between two heroes
    bool isCanChapterBuy = false;       // levels can be swept
    bool isThreePetChoose = false;      // the first pet is chosen among three
    bool isShowSecondPopup = true;      // shop pop-ups open a second page
    bool isjsGiftShowNewImage = true;   // the gift button has its new-mark
    bool isShopShowOnePercent = false;  // the shop has the small pack
    void InitServerData();

    // ---------------- set by designers

    // What a store would sell is handed out, as often as one likes: full levels, gold and diamonds.
    bool isStoreFree = false;

    // Ids in the table of level rewards: a boss level's counts from 1000, a hard one's from 100.
    static constexpr int IndexGoldLevelData = 2000, IndexBossLevelData = 1000, StarHardLevel = 100;

    std::vector<int> roleSkinNum{3, 3, 3, 3, 3};                        // number of skins of each hero
    std::vector<StarProperty> listAllStarPropty, listPetAllStarPropty;  // star bonuses of heroes and of pets
    std::vector<ItemConditionUnlock> roleConditionUnlock;
    std::vector<DropLibriay> listBossDrop;

    std::vector<std::string> ChapterName;  // title key of each chapter

    std::vector<BiontBuffNum> BiontDebuffNums;
    std::vector<HurtEffect> hurtEffects;
    const std::vector<BuffEffect>& getDebuffEffects(BiontType biontType) const;
    Template GetHurtEffect(HurtEffectType hurtEffectType, int hurtEffectI) const;  // unset when there is none
    std::vector<HitAudioClip> HitAudioClips;
    SoundClip GetHitAc(int hitACType) const;  // silence when there is none
    Color normalColor{1, 1, 1, 1};            // tint of an enemy's body, and while it is hit
    Color hurtColor{1, 0.4f, 0.4f, 1};

    std::vector<RoleSkillSprite> playerSkillSprite;  // by hero
    std::vector<std::string> playerSkillDes;         // text keys: hero × 2 + skill - 1, for skills 1 and 2
    std::vector<std::string> petSkillDes;            // by pet

    Template xueHun;                    // healing orb
    Template CoinObj, BoxObj;           // coin and treasure box that enemies drop
    Template BiontHpObj;                // small health bar over an enemy
    Template damageNum, critDamageNum;  // damage numbers over enemies
    Template getHurtPrefab;             // damage the hero takes
    Template HpAddPrefab;               // health the hero gets
    Template TipsPrefab;                // labels such as a miss
    Template timeReduceObj;             // countdown of a grab
    Template upTips;                    // tip after an upgrade
    Template teachFinger;

    FIELDS(isTestAd, isStoreFree, haoLiEveryDayVideoCntConfig, heroExpVideoCntConfig, petExpVideoCntConfig,
           roleSkinNum, listAllStarPropty, listPetAllStarPropty, roleConditionUnlock, listBossDrop,
           ChapterName, BiontDebuffNums, hurtEffects, HitAudioClips, normalColor, hurtColor,
           playerSkillSprite, playerSkillDes, petSkillDes, xueHun, CoinObj, BoxObj, BiontHpObj, damageNum,
           critDamageNum, getHurtPrefab, HpAddPrefab, TipsPrefab, timeReduceObj, upTips, teachFinger)

private:
    // A key of the save and the field that it keeps.
    struct SavedNumber {
        std::string key;
        int* field;
        int otherwise;
        int least, most;  // what the tables and records have room for
    };
    struct SavedFlag {
        std::string key;
        bool* field;
        bool otherwise;
    };
    std::vector<SavedNumber> savedNumbers;
    std::vector<SavedFlag> savedFlags;
    void listSavedValues();
    void SetLoadData();
    void startNewDay();
    void LoadGiftConfig();
    void initLanguage();

    // --- grants
    struct WeaponItem {
        int hero, weapon, stage;
    };
    static std::optional<WeaponItem> weaponOfItem(int itemId);
    static int holyOfItem(int itemId);  // -1 for what is no holy item
    void grantHero(int hero, int stars);
    void grantSkin(int hero, int skin);
    void grantPet(int pet, int stars);
    bool grantPack(int itemId);  // false for what is none
    void grantOther(int itemId, int count);
    void ownHero(int hero);
    void takeBetterWeapon(int hero, int weapon);  // in place of the first one

    struct PetPower;
    int powerOf(int hero, const PetPower& pets) const;
    const Equip_Data& weaponRow(int hero, int weapon) const;  // at its stage and level
    bool isReached(const AchievementSaveData& saved) const;   // the target of the tier

    void showUnlocked(int itemId);

    EnergyStoneStore stones;
};
