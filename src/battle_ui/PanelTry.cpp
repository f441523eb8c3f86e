#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "engine/input/Keys.h"
#include "framework/start/GameManager.h"
#include "level/GameSceneManager.h"

// Offers another hero for the rest of the level, stronger than a beginner's. The fight goes on; nobody has to
// answer. It comes once for each hero.
class PanelTry : public Panel {
public:
    std::vector<Ref<Object>> Allroles;  // their pictures, by hero
    Ref<Object> card;                   // all that shows
    FIELDS(Allroles, card)

    void Init(int roleId) {
        if (!GameSceneManager::Instance->GetIsCanTemUse(roleId)) return Close();
        curRoleId = roleId;
        for (size_t i = 0; i < Allroles.size(); ++i)
            Allroles[i]->setActive(int(i) == roleId);
    }

    // Not in a pause, nor in the middle of what only the hero himself can end.
    void OnclickTry() {
        constexpr int leastLevel = 10, leastStars = 3;
        const Player& now = *Player::Instance;
        if (Time::paused() || now.beDead() || now.isHeld() || !now.isCanBeInterrupt()) return;
        Close();
        DataManager& data = *DataManager::Instance;
        SavePlayer& hero = data._savePlayers.at(size_t(curRoleId));
        hero.isUse = true;
        data.SetSaveData();
        data.isGameRoleTry = true;

        const WeaponProperty& weapon = hero.saveWeapons.at(size_t(hero.weaponI));
        UIManager::panelGame->startTrial({.RoleID = curRoleId,
                                          .level = std::max(hero.level, leastLevel),
                                          .roleStageI = std::max(hero.stageI, leastStars),
                                          .weaponID = hero.weaponI,
                                          .weaponLv = weapon.weaponLevel,
                                          .weaponStageI = weapon.weaponStageI});
    }
    CALLABLE(Init, OnclickTry)

    void enable() override {}  // the back key stays the fight's: it pauses
    void frame() override {
        if (!UIManager::panelGame || GameManager::isLevelOver()) return Close();
        // It waits while the scene alone is to be seen, or a switch has its place.
        const GamePanel& panel = *UIManager::panelGame;
        const bool isFree = std::ranges::all_of(panel.AllUI, [](auto& shown) { return shown->active(); }) &&
                            !panel.tfPause->active() && !panel.tfExit->active();
        card->setActive(isFree && !panel.OrganRect->active());
        if (card->active() && Keys::pressed("T")) OnclickTry();
    }

private:
    int curRoleId = 0;  // whom it offers
};
COMPONENT(PanelTry, Panel)
