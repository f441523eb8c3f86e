#pragma once
#include "engine/content/Template.h"
#include "framework/Game.h"

enum class GameState { Logic = 0, ChooseRole = 1, Pause = 2, GameRun = 3, Loading = 4, Win = 5, Failed = 6 };

// What the game is at, its first screen, and the week of login rewards.
class GameManager : public Component {
public:
    static Ref<GameManager> Instance;
    static inline GameState gamestate = GameState::Logic;
    // The level is won or lost.
    static bool isLevelOver() { return gamestate == GameState::Win || gamestate == GameState::Failed; }

    bool VersionApply = false, Version2Apply = false;  // this is reduced build 1, or 2: see Version
    Template obj_Select;                               // what stands behind the main menu
    FIELDS(VersionApply, Version2Apply, obj_Select)

    // A model of the showroom plays its entrance: the hero menu's buttons wait.
    bool AnimaPlayStopBtn = false;

    // What stands behind the main menu. It goes with its scene.
    void ReloadSelectGround();
    void HideSelectGround();

    void initPool();  // readies the pool of the levels' objects
    CALLABLE(initPool)

    // --- the week of login rewards. Days are counted in the year, from 1; 0 is none
    static constexpr int loginDays = 7;
    int saveGetLoginRewardNum = 0;    // rewards taken, 0 to 7
    int saveGetLoginRewardDay = 0;    // day of the last one
    int curRewardDayNum = 0;          // number of the reward that the login shows as current
    bool beGetFirstSevenDay = false;  // a further week runs
    void getSevelLoginData();
    void saveSevenLoginData();
    // A reward is due. Reads what is saved.
    bool showSevenLogin();

    void wake() override;
    void firstFrame() override;

private:
    Ref<Object> selectGround;
};
