/*
 * Holds the rules by which the player advances: unlocks by chapter, levels from experience, star
 * prices and level limits, followed by lookups in lists set by designers. Experience and unlocks
 * change the saved data and store it, while the price and limit methods only read. Most of these
 * work on the current hero or pet, so curPlayerI and curPetI must be right before the call.
 * Lookups that find nothing return null, zero or an empty value.
 */
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/Numbers.h"
#include "data/PetExperience.h"

// ---------------------------------------------------------------- unlocks

void DataManager::CheckUnlockRoleOrPet() {
    // Items are granted first and shown afterwards, so every unlock is in the data before the
    // first display starts.
    std::vector<int> unlocked;
    for (const ItemConditionUnlock& unlock : roleConditionUnlock) {
        int hero = heroOfItem(unlock.itemid), pet = petOfItem(unlock.itemid);
        if (hero < 0 && pet < 0) continue;  // the content checker names it
        bool isHave = hero >= 0 ? _savePlayers[hero].isHave : _savePets[pet].isHave;
        // Passing exactly the required chapter is enough. Owned ones are skipped, otherwise each
        // call would pay out fragments for them again.
        if (isHave || unlock.unlockChapter > savePassChapterI) continue;
        // The stage goes in as the count, which ChangeItemCount reads as the stars of the new hero
        // or pet.
        AddGameItem(unlock.itemid, unlock.unlockStageI);
        unlocked.push_back(unlock.itemid);
    }
    for (int itemId : unlocked)
        showUnlocked(itemId);
}

// The pointer leads into roleConditionUnlock and is null for an item without a condition.
const ItemConditionUnlock* DataManager::GetCurItemConditionUnlock(int id) const {
    auto found = std::ranges::find(roleConditionUnlock, id, &ItemConditionUnlock::itemid);
    return found == roleConditionUnlock.end() ? nullptr : &*found;
}

// ---------------------------------------------------------------- experience

// Takes level after level off the experience. At the last level of the table it stays.
template <class Row>
static bool gainLevels(const ConfigMap<Row>& levels, int& level, int& exp) {
    int before = level;
    for (;;) {
        const Row* row = levels.find(level);
        // Stops at a missing row, a cost of zero or less, too little experience, or when no next
        // level exists. With costs of 100 and 150 at levels 1 and 2, 270 experience leads from
        // level 1 to level 3 with 20 left. At the last level the experience stays and goes on
        // piling up.
        if (!row || row->needExp <= 0 || exp < row->needExp || !levels.find(level + 1)) return level > before;
        exp -= row->needExp;
        ++level;
    }
}

bool DataManager::AddCurPlayerExp(int num) {
    saveRoleExp = sumWithinLimits(saveRoleExp, num);
    // The player's own level uses the table of hero 0, whichever hero is selected.
    bool isUp = gainLevels(ConfigData::Instance().roleConfigData[0], saveRoleLevel, saveRoleExp);
    // The level is set as an absolute value, so repeating it does no harm.
    SetAchievement(AchievementType::LEVEL_BREAK, saveRoleLevel);
    SetSaveData();
    return isUp;
}

bool DataManager::AddCurPetExp(int num, int petIndex) {
    // An index of -1 stands for the current pet. If there is none either, nothing is gained.
    int petI = petIndex == -1 ? curPetI : petIndex;
    if (petI < 0) return false;
    PetProperty& pet = _savePets[petI];
    // The check comes before the sum, so a pet that can't gain keeps its experience untouched.
    if (!gainsExp(pet)) return false;
    pet.curPetExp = sumWithinLimits(pet.curPetExp, num);
    bool isUp = gainLevels(ConfigData::Instance().petConfigData[petI], pet.petLevel, pet.curPetExp);
    SetSaveData();
    return isUp;
}

// ---------------------------------------------------------------- prices and limits

// Star prices stand in a row as "20;40;60", that of the first star first.
static int starPrice(const std::string& prices, int place) {
    std::optional<std::vector<int>> list = readNumberList(prices, ';');
    // A list that can't be read and a place outside it both give a price of 0, so callers can't
    // tell a missing price from a free star.
    return list && place >= 0 && place < int(list->size()) ? (*list)[place] : 0;
}

int DataManager::GetRoleCostUpNumStart(const Hero_Data& data) const {
    // Hero stages start at 1, so a hero at stage 2 pays the price at place 1, which is 40 in the
    // example above.
    return starPrice(data.costTechnologyStone, _savePlayers[curPlayerI].stageI - 1);
}

int DataManager::GetPetCostUpNumStart(const Pet_Data& data) const {
    return curPetI < 0 ? 0 : starPrice(data.costTechnologyStone, _savePets[curPetI].petStageI - 1);
}

int DataManager::GetWeaponCostUpNumStart(const Equip_Data& data) const {
    // Weapon rows are numbered three to a hero: id 7 is weapon 1 of hero 2. Weapon stars are used
    // as the place directly, without the shift that heroes and pets need.
    return starPrice(data.costTechnologyStone,
                     _savePlayers[data.id / 3].saveWeapons[data.id % 3].weaponStars);
}

bool DataManager::isWeaponCanUpGrade() const {
    int weaponI = _savePlayers[curPlayerI].weaponI;
    // The limit belongs to the row of the present stage and level, so it can change as the
    // weapon's stage rises.
    return _savePlayers[curPlayerI].saveWeapons[weaponI].weaponLevel <
           weaponRow(curPlayerI, weaponI).levelLimit;
}

bool DataManager::IsSkillCanUpGrade(int curZandor) const {
    for (int skill = 0; skill < 3; ++skill) {
        int level = _savePlayers[curZandor].saveSkills[skill].skillLevel;
        // Skills are numbered like weapons, three to a hero, so skill 1 of hero 2 is table 7. One
        // skill below its limit is enough.
        if (level < ConfigData::Instance().skillUpConfigData[curZandor * 3 + skill][level].levelLimit)
            return true;
    }
    return false;
}

bool DataManager::IsPetCanUpGrade() const {
    constexpr int lastPaidLevel = 20;  // from there on only experience raises a pet
    return std::ranges::any_of(
        _savePets, [](const PetProperty& pet) { return pet.isHave && pet.petLevel < lastPaidLevel; });
}

const Equip_Data& DataManager::weaponRow(int hero, int weapon) const {
    const WeaponProperty& saved = _savePlayers[hero].saveWeapons[weapon];
    // The table goes by weapon number, then stage, then level. The saved stage and level must have
    // a row there.
    return ConfigData::Instance().equipConfigData[hero * 3 + weapon][saved.weaponStageI][saved.weaponLevel];
}

// ---------------------------------------------------------------- lists that designers set

static std::vector<StarProperty> starsOf(const std::vector<StarProperty>& all, int roleId) {
    std::vector<StarProperty> stars;
    // Copying keeps the order of the full list. starBonus and GetPower take positions in the
    // result as star numbers, so the designers' list must be sorted by star for each owner.
    std::ranges::copy_if(all, std::back_inserter(stars), [=](auto& star) { return star.roleId == roleId; });
    return stars;
}

std::vector<StarProperty> DataManager::GetCurRoleStarProptyList() const {
    return starsOf(listAllStarPropty, curPlayerI);
}
std::vector<StarProperty> DataManager::GetCurRoleStarProptyList(int playerId) const {
    return starsOf(listAllStarPropty, playerId);
}
std::vector<StarProperty> DataManager::GetCurPetStarProptyList(int petId) const {
    return starsOf(listPetAllStarPropty, petId);
}

const DropLibriay* DataManager::GetDropLibriayById(int DropId) const {
    // The first match wins when an id stands there twice. The pointer is good only as long as
    // listBossDrop stays unchanged.
    auto found = std::ranges::find(listBossDrop, DropId, &DropLibriay::LibriayId);
    return found == listBossDrop.end() ? nullptr : &*found;
}

std::vector<Skin_Data> DataManager::GetSkinDataByRoleID(int id) const {
    std::vector<Skin_Data> skins;
    for (auto& [skinId, skin] : ConfigData::Instance().skinConfigData)
        if (skin.playerId == id) skins.push_back(skin);
    return skins;
}

const std::vector<BuffEffect>& DataManager::getDebuffEffects(BiontType biontType) const {
    // The method returns a reference, so the empty result must outlive the call.
    static const std::vector<BuffEffect> none;
    auto found = std::ranges::find(BiontDebuffNums, biontType, &BiontBuffNum::biontType);
    return found == BiontDebuffNums.end() ? none : found->BuffEffects;
}

SoundClip DataManager::GetHitAc(int hitACType) const {
    auto found = std::ranges::find(HitAudioClips, hitACType, &HitAudioClip::hitACType);
    return found == HitAudioClips.end() ? SoundClip() : found->hitAC;
}

Routine DataManager::GameDelayTime(float delaytime) {
    // Game time stands still at a scale of 0, so a wait in game seconds would not end while
    // paused. The clock is chosen once, when the wait begins, and a later pause does not switch
    // it.
    co_await (Time::scale() == 0 ? realSeconds(delaytime) : gameSeconds(delaytime));
}

Template DataManager::GetHurtEffect(HurtEffectType hurtEffectType, int hurtEffectI) const {
    auto found = std::ranges::find(hurtEffects, hurtEffectType, &HurtEffect::hurtEffectType);
    // An unknown type and an index outside its effects both end in an empty Template.
    bool isThere = found != hurtEffects.end() && hurtEffectI >= 0 && hurtEffectI < int(found->effects.size());
    return isThere ? found->effects[hurtEffectI] : Template();
}
