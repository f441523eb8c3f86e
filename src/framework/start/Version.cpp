/*
 * Adjusts what surrounds a panel once it has opened. HideButton gets the panel's type and from the
 * page lists decides on the showroom, the top bar and the objects that a reduced build hides.
 * Pages get the bar through OpenTop, which refuses in a level; the shop goes past that check and
 * notes where the bar lay, and LowerTop uses this note when the shop closes. Jump changes the way
 * between menus in reduced build 1.
 */
#include "framework/start/Version.h"

#include "battle_ui/GamePanel.h"
#include "data/DataManager.h"
#include "data/StageProgress.h"
#include "framework/screens/TopCompent.h"
#include "level/LevelInfor.h"
#include "menus/heroes/SelectManager.h"

bool Version::IsApply = false, Version::IsApply2 = false;
bool Version::hadPassMain = false, Version::hadFilishComein = false;
EnumUIType Version::curUIType = EnumUIType::None;
std::string Version::uiName;

namespace {

using enum EnumUIType;

// Only these change curUIType, and with it whether the showroom is on. PanelWeapon is not among
// them, so opened from PanelSelectZandor it leaves the showroom standing.
constexpr EnumUIType mainPages[] = {
    PanelMain,       PanelSelectZandor, PanelSelectPet, PanelSelectChapter_New, ::EnumUIType::GamePanel,
    PanelSevenLogin, PanelPassCG};

// Independent of mainPages: PanelSelectPet is in both, so it sets curUIType and brings the bar.
// HideButton asks this list before pagesWithoutTop, so a page entered in both would get the bar.
constexpr EnumUIType pagesWithTop[] = {PanelSelectZandor, PanelSelectPet,   PanelSelectChapter_New,
                                       PanelWeapon,       PanelHoly,        PanelSkill_New,
                                       PanelSelectMap,    PanelSelectLevel, PanelLevelPrepare,
                                       PanelBoss_new,     PanelGold_new,    PanelChapterGoal_New};

// Whole screens without the top bar. What is in neither list opens over a page and leaves the bar as it is.
constexpr EnumUIType pagesWithoutTop[] = {PanelMain,
                                          PanelGameSetting,
                                          PanelBossChallenge,
                                          PanelParadiseLost,
                                          PanelPetUpdate,
                                          PanelLackFragment,
                                          ::EnumUIType::GamePanel,
                                          PanelSuccess_New,
                                          PanelFailure_New,
                                          PanelSevenLogin,
                                          PanelLoading,
                                          PanelJuqing,
                                          PanelChangeMode,
                                          PanelPassCG,
                                          PanelSuitUp,
                                          PanelPetUpdate2,
                                          One,
                                          Msg,
                                          PanelBossResult_New,
                                          PanelTry,
                                          GameBoxPanel,
                                          Panelrole_shiyong,
                                          PanelGetPet};

// What the reduced builds don't have, by the names of the objects: neither has dungeons, the first one no
// sweeps and star boxes either. Older screens that share a panel's number have names of their own.
using Hidden = std::map<EnumUIType, std::vector<const char*>>;
const Hidden hiddenInApply{
    {PanelMain, {"btnEmail", "btnActivity"}},
    {PanelSelectZandor, {"giftStrip", "tabStars", "goLeftDown", "dungeons"}},
    {PanelSelectLevel, {"btnBox"}},
    {PanelLevelPrepare, {"btnSweep"}},
    {PanelSelectChapter_New,
     {"btnGold", "btnRes", "btnBox", "btnBossChallenge", "btnParadiseLost", "leftDown"}},
    {PanelChapterGoal_New, {"btnSweep", "box"}},
    {::EnumUIType::GamePanel, {"btnAutomatic"}},
};
// Looked up apart from the table above. Were both flags set, both would apply, and hiding an
// object twice changes nothing.
const Hidden hiddenInApply2{
    {PanelSelectChapter_New, {"btnGold", "btnRes", "btnBossChallenge", "btnParadiseLost", "leftDown"}},
    {PanelSelectPet, {"pet4", "gObjLeftDown"}},
    {PanelSelectZandor, {"goLeftDown", "dungeons"}},
};

bool isOneOf(std::span<const EnumUIType> pages, EnumUIType uiType) {
    return std::ranges::find(pages, uiType) != pages.end();
}

// Only switches objects off, and nothing here switches them on again. A panel that isn't open or
// has no entry is left alone, and a name that isn't found in the panel is skipped.
void hide(const Hidden& hidden, EnumUIType uiType) {
    auto names = hidden.find(uiType);
    Ref<Object> panel = UIManager::GetUIObject(uiType);
    if (names == hidden.end() || !panel) return;
    for (const char* name : names->second)
        if (Ref<Object> object = panel->descendant(name)) object->setActive(false);
}

// The bar's place among the panels, before the shop brought it to the front. Nowhere: only the shop shows it.
constexpr int nowhere = -1;
// Written by bringTopToShop and read by LowerTop, so it has a meaning only between the opening and
// the closing of the shop.
int placeOfTop = 0;

// Over the page that was just opened. Pop-ups that open later lie over the bar.
void raiseTop() {
    if (Ref<Object> top = UIManager::GetUIObject(Top))
        top->setIndexInParent(int(top->parent()->children().size()));
}

// uiName must be set before this is called: it is copied into the bar here, and the bar logs its
// clicks under that name.
void showTop() {
    if (Ref<TopCompent> top = UIManager::OpenUI<TopCompent>(Top)) top->nowType = Version::uiName;
    raiseTop();
}

// Who buys must see what he has: the shop has the bar also in a level.
void bringTopToShop() {
    Ref<Object> shop = UIManager::GetUIObject(PanelShop), top = UIManager::GetUIObject(Top);
    if (!shop) return;
    if (!top) {
        // No page has named the bar yet, so the panel before the shop gives the name for the logs.
        Version::uiName = UIManager::beforePanelName;
        placeOfTop = nowhere;
    } else if (int place = top->indexInParent(); place < shop->indexInParent()) {
        // With the bar at 2 and the shop at 5, 2 is kept and LowerTop puts the bar back there. If
        // the bar already lies in front of the shop, the earlier value stays, so a second call for
        // the same shop doesn't take the front for the old place.
        placeOfTop = place;
    }
    showTop();
}

}  // namespace

void Version::HideButton(EnumUIType uiType) {
    if (isOneOf(mainPages, uiType)) curUIType = uiType;
    // Goes by curUIType and not by uiType, so a pop-up over the hero or pet page doesn't switch
    // the showroom off.
    if (SelectManager::self)
        SelectManager::self->object().setActive(curUIType == PanelSelectZandor ||
                                                curUIType == PanelSelectPet);

    if (isOneOf(pagesWithTop, uiType)) {
        uiName = UIManager::curPanelName;
        OpenTop();
    } else if (isOneOf(pagesWithoutTop, uiType)) {
        UIManager::CloseUI(Top);
    } else if (uiType == PanelShop) {
        bringTopToShop();
    }

    if (IsApply2) hide(hiddenInApply2, uiType);
    if (UIManager::panelGame) UIManager::panelGame->AllPressUp();
    if (IsApply) hide(hiddenInApply, uiType);
}

void Version::OpenTop() {
    // The failure screen counts as part of the level here. The shop isn't held back by this, as it
    // calls showTop directly.
    if (UIManager::GetUIObject(::EnumUIType::GamePanel) || UIManager::GetUIObject(PanelFailure_New)) return;
    showTop();
}

void Version::LowerTop() {
    // The bar was opened for the shop alone, so it closes with it.
    if (placeOfTop == nowhere)
        UIManager::CloseUI(Top);
    else if (Ref<Object> top = UIManager::GetUIObject(Top))
        top->setIndexInParent(placeOfTop);
}

// True tells the caller that the way is taken care of, also for a kind other than 1 and 2, where
// nothing opens.
bool Version::Jump(int kind) {
    if (!IsApply) return false;
    if (kind == 2) UIManager::OpenUI(PanelSelectZandor);
    if (kind == 1) {
        DataManager& data = *DataManager::Instance;
        const StageProgress progress(NormalMode);
        // The next level is chosen before its panel opens, so that the panel finds the choice
        // already made.
        data.selectPlanetI = progress.nextChapter();
        data.selectChapterI = progress.nextLevel();
        UIManager::OpenUI(PanelChapterGoal_New);
        // PanelChapterGoal_New is no main page, so HideButton leaves the showroom as it was; its
        // parts are switched off here instead.
        if (Ref<SelectManager> showroom = SelectManager::self) {
            showroom->CloseRole();
            for (auto& part : {showroom->cameraTf, showroom->bg, showroom->tai})
                part->setActive(false);
        }
        // The first pet is selected and brought to the first hero's level. Its stage follows the
        // hero's too, but stops at maxStars when the hero's is higher.
        data.curPetI = 0;
        data._savePets[0].petLevel = data._savePlayers[0].level;
        data._savePets[0].petStageI = std::min(data._savePlayers[0].stageI, PetProperty::maxStars);
    }
    return true;
}
