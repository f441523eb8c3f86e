/*
 * Plays whole levels to their end and checks what the player keeps, pays and sees: victory,
 * revival, defeat, leaving by the pause menu, and the gold dungeon. The tests share the live
 * singletons: DataManager holds the saved progress and the team, LevelManger the running level,
 * and UIManager the panels. Progress and team are set before enterLevel(), and the changes to the
 * running level come after it. The helpers win() and die() drive the hero by polling until the
 * wanted state is reached.
 */
#include "battle_ui/GamePanel.h"
#include "battle_ui/PanelFailure.h"
#include "config/ConfigData.h"
#include "data/GoldWorth.h"
#include "data/ShowGiftBox.h"
#include "level/GameSceneManager.h"
#include "level/SpaceShip.h"
#include "LevelRun.h"
#include "menus/shop/PanelTanChu.h"

class LevelEnd : public LevelRun {
protected:
    // To the end of the road, past enemies who fall at once.
    static void win() {
        // The condition is polled until the state is Win, so enemies of later rooms are felled as
        // they appear and a box that opens on the way is dealt with. D stays down throughout and
        // has to be released afterwards.
        Keys::press("D");
        playUntil("victory", 200, [] {
            followStory();
            LevelManger::Instance->BossKillAllEnemy();
            if (isOpen(EnumUIType::GameBoxPanel)) openBox();
            return GameManager::gamestate == GameState::Win;
        });
        Keys::release("D");
    }

    // He stands before an enemy until a blow fells him.
    static void die() {
        playUntil("death", 240, [] {
            Player& hero = *Player::Instance;
            // A cap of a fifth of HP, renewed on each poll, lets a blow soon kill him, yet the
            // death still comes from a real hit.
            hero.curHp = std::min(hero.curHp, hero.HP * 0.2f);
            constexpr float reach = 2;
            const auto& enemies = LevelManger::Instance->LevelEnemys;
            const vec3 place = hero.object().position();
            // An enemy more than 2 away along z brings him to 1 before it: with the enemy at z 10
            // and the hero at 4, he is set to 9. A nearer one leaves him where he is. With no
            // enemies the Ref is empty and the && stops before it is used.
            if (const Ref<Enemy> enemy = enemies.empty() ? Ref<Enemy>() : enemies[0];
                enemy && std::abs(enemy->object().position().z - place.z) > reach)
                hero.object().setPosition({place.x, place.y, enemy->object().position().z - 1});
            return UIManager::panelGame->tfRevive->active();
        });
        run(0.6f);
    }
    static void openBox() {
        run(0.5f);
        picture("box");
        click("btnVideo");
        playUntil("what was in the box", 10, [] { return !isOpen(EnumUIType::GameBoxPanel); });
    }
};

// The program ends in the moment of the victory: banner and result were never shown.
TEST_F(LevelEnd, keeps_a_victory_from_its_first_moment) {
    // With 2 passed, a victory in level 3 has to raise the progress to 3.
    DataManager::Instance->savePassChapterI = 2;
    enterLevel(3);
    ASSERT_FALSE(HasFailure());
    win();
    // The restart follows the Win state directly, without waiting for a panel, so all that is read
    // below must have been saved by then.
    startProgram();
    waitFor(EnumUIType::PanelMain);
    // Taken after the restart, so that it names the instance of the new run.
    const DataManager& data = *DataManager::Instance;
    EXPECT_EQ(data.savePassChapterI, 3);
    EXPECT_GT(data.chapterStars[3], 0);
    EXPECT_TRUE(data.saveRoleLevel > 1 || data.saveRoleExp > 0);
    for (const ItemList& drop : ConfigData::Instance().levelProduceConfigData.find(3, 4)->produces)
        EXPECT_GE(count(drop.id), drop.minNum) << "item " << drop.id;
}

// Free, for diamonds that he gets on the way, and not at all.
TEST_F(LevelEnd, dies_and_returns) {
    DataManager& data = *DataManager::Instance;
    data.savePassChapterI = 2;  // beginners are spared
    enterLevel(3);
    ASSERT_FALSE(HasFailure());
    Keys::press("D");
    playUntil("a fight", 20, [] { return !LevelManger::Instance->LevelEnemys.empty(); });
    Keys::release("D");
    run(1);
    pressBack();
    run(0.5f);
    picture("pause");
    pressBack();
    EXPECT_FALSE(Time::paused());

    auto isBack = [] { return GameManager::gamestate == GameState::GameRun && Player::Instance->beMove; };
    die();
    picture("death_free");
    EXPECT_EQ(textOf("textRevive"), "First revive free");
    pressBack();  // the seconds wait
    const std::string left = textOf("countDown");
    run(2);
    picture("death_pause");
    EXPECT_EQ(textOf("countDown"), left);
    pressBack();
    // A little over a second, so a countdown in whole seconds must show another number.
    run(1.1f);
    EXPECT_NE(textOf("countDown"), left);
    pressKey("Return");  // it spends nothing
    playUntil("his return", 5, isBack);
    EXPECT_FALSE(data.isNoDead);
    EXPECT_EQ(Player::Instance->curHp, Player::Instance->HP);

    die();
    picture("death_paid");
    EXPECT_EQ(textOf("textRevive"), "Revive: 100");
    // Spends all but 95, which is 5 less than the price of 100.
    Payment::UseItem(ItemIdEnum::ZuanShi, count(ItemIdEnum::ZuanShi) - 95, ItemIdEnum::ZuanShi);
    click("btnRevive");
    waitFor(EnumUIType::PanelTanChu);
    run(0.5f);
    picture("death_too_poor");
    EXPECT_TRUE(Time::paused());
    click("btnBuyCoin");  // it only says so
    EXPECT_TRUE(UIManager::panelGame->tfRevive->active());
    EXPECT_FALSE(isOpen(EnumUIType::PanelShop));
    // With the store free, the same two buttons now buy the diamonds and finish the return.
    data.isStoreFree = true;
    click("btnRevive");
    click("btnBuyCoin");
    playUntil("his return", 5, isBack);
    int diamonds = count(ItemIdEnum::ZuanShi);
    // 95 were left, 200 were bought and 100 paid, which makes 195.
    EXPECT_EQ(diamonds, 95 + 200 - 100);

    die();
    // Nobody answers this third offer, so the defeat has to come by itself.
    playUntil("defeat", 12, [] { return isOpen(EnumUIType::PanelFailure_New); });
    run(1);
    EXPECT_FALSE(isOpen(EnumUIType::PanelGift));
    picture("defeat");
    // With the second above this makes 2.5 seconds of defeat: the gift must be absent after 1 and
    // open by now.
    run(1.5f);
    EXPECT_TRUE(isOpen(EnumUIType::PanelGift)) << "once he has seen his defeat he is offered membership";
    UIManager::CloseUI(EnumUIType::PanelGift);
    EXPECT_EQ(GameManager::gamestate, GameState::Failed);
    data.isStoreFree = false;
    // The same button as during the fight, where it left the shop closed; now that the level is
    // over it leads there.
    UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu)->InitBuy(PanelTanChu::Gold, 5);
    click("btnBuyCoin");
    EXPECT_TRUE(isOpen(EnumUIType::PanelShop)) << "nothing goes on that he would leave for it";
    run(0.3f);
    picture("defeat_shop");
    pressBack();
    run(0.3f);
    picture("defeat_after_shop");
    leaveResult();
    // A defeat leaves the saved progress as it was, and the visit to the shop cost nothing.
    EXPECT_EQ(data.savePassChapterI, 2);
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), diamonds);
}

// His enemies fight on, and the clock of 6-1 shows what he would pay for.
TEST_F(LevelEnd, sells_no_return_to_a_lost_level) {
    DataManager& data = *DataManager::Instance;
    data.savePassChapterI = 30;
    data.isVip = true;  // no gift covers the way on
    // Each case pairs a level with the way it is lost by its own rule: 17 by the death of its
    // ship, 25 by its clock.
    struct Case {
        int level;
        void (*lose)();
    };
    for (auto [number, lose] : {Case{17,
                                     [] {
                                         SpaceShip& ship = *LevelManger::Instance->spaceShip;
                                         ship.ReceiveAttack(Strike::plain(ship.HP));
                                     }},
                                Case{25, [] { LevelManger::Instance->curLevelUsedTm = 151; }}}) {
        enterLevel(number);
        ASSERT_FALSE(HasFailure());
        // The same value that dies_and_returns finds after the free return, so a return here would
        // have to be paid from the 500 diamonds.
        data.isNoDead = false;
        have(ItemIdEnum::ZuanShi, 500);
        // The order matters: the hero dies first, the offer opens, and only then is the level lost
        // behind it.
        Player::Instance->curHp = 0;
        playUntil("the offer", 10, [] { return UIManager::panelGame->tfRevive->active(); });
        run(0.6f);
        picture(fmt::format("death_in{}", number));
        EXPECT_EQ(bool(World::find("textWatch")), number == 25);
        lose();
        // No frame passes between the loss and this request to revive. The single step after it
        // must open the defeat and remove the offer.
        UIManager::panelGame->OnClickRevive();
        Frame::step();
        EXPECT_TRUE(isOpen(EnumUIType::PanelFailure_New)) << number;
        EXPECT_FALSE(World::find("tfRevive")) << number;
        click("btnRepeat");
        EXPECT_FALSE(isOpen(EnumUIType::PanelLoading)) << "the tap was meant for an enemy";
        // Longer than the nine seconds an offer lasts, so a countdown still running behind the
        // defeat would show itself. The diamonds must still be 500 after it.
        run(10);
        picture(fmt::format("lost_while_dead_in{}", number));
        EXPECT_EQ(count(ItemIdEnum::ZuanShi), 500);
        EXPECT_EQ(GameManager::gamestate, GameState::Failed);
        leaveResult();
        EXPECT_FALSE(Time::paused());
    }
}

// In 7-4 nobody may fall.
TEST_F(LevelEnd, only_the_main_hero_loses_a_level_by_his_death) {
    DataManager& data = *DataManager::Instance;
    data.savePassChapterI = 32;
    data.isVip = true;  // no gift covers the way on
    data.CheckUnlockRoleOrPet();
    data.curPlayerArray = {0, 1};
    // Death by a lingering effect: the fire is applied first, then health is set to 1 so that the
    // burning itself kills. DodgeRate is 0, or the hero might escape the hit and never burn.
    const auto burn = [] {
        AttackParam fire = Strike::plain(1, HurtType::None);
        fire.attackbuff = AttackBuff::AttackFire;
        fire.buffLevel = 1;
        Player::Instance->DodgeRate = 0;
        Player::Instance->ReceiveAttack(fire);
        Player::Instance->curHp = 1;
    };
    // Death by one blow, far beyond any health he has here.
    const auto strike = [] { Player::Instance->ReceiveAttack(Strike::plain(1e7)); };
    // Each way of dying is tried twice, on the main hero and on his partner, as the two could
    // reach the defeat by different paths. The plus turns each lambda into a plain function
    // pointer, so that both fit one list.
    for (void (*die)() : {+burn, +strike}) {
        enterLevel(33);
        ASSERT_FALSE(HasFailure());
        LevelManger::Instance->HaveUsePetAttack = true;  // he comes for a weak hero only once
        die();
        playUntil("defeat", 10, [] { return isOpen(EnumUIType::PanelFailure_New); });
        run(1);
        picture("lost_by_death");
        EXPECT_EQ(GameManager::gamestate, GameState::Failed);
        EXPECT_FALSE(LevelManger::Instance->CurIsUsePet) << "his partner stays away";
        leaveResult();

        // The second round has the partner in control when the same death strikes. The main hero
        // must then take over and the level go on.
        enterLevel(33);
        click("switchButton");
        playUntil("the partner", 5, [] { return LevelManger::Instance->CurIsUsePet; });
        run(3);
        die();
        playUntil("the main hero", 10, [] { return !LevelManger::Instance->CurIsUsePet; });
        run(3);
        EXPECT_EQ(GameManager::gamestate, GameState::GameRun);
    }
}

// Also by what ends the level: whoever pressed them in the last of the nine seconds would wait for ever.
TEST_F(LevelEnd, panels_that_close_let_the_game_go_on) {
    enterLevel(1);
    ASSERT_FALSE(HasFailure());
    for (EnumUIType panel :
         {EnumUIType::GameBoxPanel, EnumUIType::PanelZandorUpdate2, EnumUIType::GamePanel}) {
        // The game panel is already there in a running level, so it pauses through PauseGame();
        // the other two pause by being opened. Whichever way the pause began, closing the panel
        // must end it.
        if (panel == EnumUIType::GamePanel)
            UIManager::panelGame->PauseGame();
        else
            UIManager::OpenUI(panel);
        EXPECT_TRUE(Time::paused()) << enumName(panel);
        UIManager::CloseUI(panel);
        EXPECT_FALSE(Time::paused()) << enumName(panel);
    }
}

// Whom a level or the menus lent is gone when the player has left it.
TEST_F(LevelEnd, returns_the_team_after_a_trial) {
    DataManager& data = *DataManager::Instance;
    enterLevel();
    ASSERT_FALSE(HasFailure());
    // Hero 3 and pet 4 are set up as lent: each is noted as on trial and put in the team's place
    // at once.
    data.TryPlayerId = data.curPlayerArray[0] = 3;
    data.TryPetId = data.curPetI = 4;
    data._savePets[4].isTempUse = true;
    // On top of the trial the level itself appoints role 2, so leaving has two changes of hero to
    // undo.
    GameSceneManager::Instance->ChangePlayer({.RoleID = 2, .level = 10});
    run(1);
    // He leaves through the pause menu, so neither victory nor defeat does the tidying up.
    pressBack();
    click("btnPauseExit");
    click("btnExitSure");
    waitFor(EnumUIType::PanelSelectZandor);

    // Hero 0 is back in front and in the first place of the team, and -1 means no pet and no
    // trial.
    EXPECT_EQ(data.curPlayerI, 0);
    EXPECT_EQ(data.curPlayerArray[0], 0);
    EXPECT_EQ(data.curPetI, -1);
    EXPECT_EQ(data.TryPlayerId, -1);
    EXPECT_FALSE(data._savePets[4].isTempUse);
    EXPECT_FALSE(LevelManger::Instance->isUseAppointRole);
    EXPECT_FALSE(Time::paused());
}

// In 4-1 the second hero of the team enters first: his finisher, his fall, the return of both, and a victory.
TEST_F(LevelEnd, the_partner_begins) {
    DataManager& data = *DataManager::Instance;
    data.savePassChapterI = 14;
    data.CheckUnlockRoleOrPet();
    data._savePlayers[1].stageI = 3;
    auto inControl = [] { return Player::Instance->GetRoleID(); };
    // -1 leaves the second place empty, so hero 0 has to begin in spite of the level's rule.
    data.curPlayerArray = {0, -1};
    enterLevel(15);
    ASSERT_FALSE(HasFailure());
    EXPECT_EQ(inControl(), 0) << "he has no partner";

    data.curPlayerArray = {0, 1};
    enterLevel(15);
    ASSERT_FALSE(HasFailure());
    EXPECT_EQ(inControl(), 1);
    picture("partner_begins");
    Keys::press("D");
    playUntil("a fight", 60, [] {
        followStory();
        return LevelManger::Instance->isInAttackRoom && !LevelManger::Instance->LevelEnemys.empty();
    });
    Keys::release("D");
    run(1);

    // Fills the gauge at once, so the finisher needs no fight to earn it.
    LevelManger::Instance->CurDodgeRate = 100;
    click("btnKO");
    playUntil("his finisher", 3, [] { return Player::Instance->stateType == PlayerStateType::FatalSkill; });
    run(0.8f);
    picture("partner_finisher");
    playUntil("its end", 10, [] { return Player::Instance->stateType == PlayerStateType::Move; });
    EXPECT_EQ(inControl(), 1);

    // The first fall only changes the hero in control. The second, with nobody left to follow,
    // brings the offer.
    Player::Instance->curHp = 0;
    playUntil("the main hero", 5, [&] { return inControl() == 0; });
    run(1);
    picture("main_hero_takes_over");
    Player::Instance->curHp = 0;
    playUntil("the offer to get up", 10, [] { return UIManager::panelGame->tfRevive->active(); });
    run(0.6f);
    picture("both_down");
    click("btnRevive");
    playUntil("their return", 5,
              [] { return GameManager::gamestate == GameState::GameRun && Player::Instance->beMove; });
    // One payment has to raise both: the hero out of control must have health again, or the switch
    // below would fail.
    EXPECT_GT(GameSceneManager::otherHero()->curHp, 0);
    // Waits out the pause between two changes of hero, so that the button works.
    run(UIManager::panelGame->changeRoleCd);
    click("switchButton");
    run(0.5f);
    EXPECT_EQ(inControl(), 1);

    Keys::press("D");
    playUntil("victory", 200, [] {
        followStory();
        LevelManger::Instance->BossKillAllEnemy();
        Player::Instance->curHp = Player::Instance->HP;  // the ground strikes, too
        if (isOpen(EnumUIType::GameBoxPanel)) leaveBox();
        return GameManager::gamestate == GameState::Win;
    });
    Keys::release("D");
    waitFor(EnumUIType::PanelSuccess_New);
    run(2);
    picture("partner_wins");
    leaveResult();
    // The partner won the level, but outside it hero 0 is selected again.
    EXPECT_EQ(data.curPlayerI, 0);
    EXPECT_EQ(data.savePassChapterI, 15);
}

TEST_F(LevelEnd, gold_dungeon_pays_by_damage) {
    DataManager& data = *DataManager::Instance;
    // The dungeon is started by hand here: panels closed, the "Data" scene loaded, the mode
    // chosen, then its level 0.
    UIManager::CloseUIAll();
    Scenes::load("Data");
    run(0.1f);
    data.savePassChapterI = 1;
    data.selectChapterMode = GoldDungeon;
    ASSERT_TRUE(LevelManger::Instance->loadGameLevel(0));
    waitForHero();
    int before = count(ItemIdEnum::JinBi);
    // Half of the damage that earns the full reward must pay the minimum plus half of the
    // addition. If the minimum were 100 and the addition 50, he would get 125.
    data.damageCount = GoldWorth::now().goldDamageMax / 2;
    // Running the clock to 90 ends the dungeon, and it ends in success, not in defeat.
    LevelManger::Instance->curLevelUsedTm = 90;
    waitFor(EnumUIType::PanelSuccess_New);
    click("btnContinue");
    EXPECT_FALSE(isOpen(EnumUIType::PanelLoading)) << "the tap was meant for an enemy";
    run(1);
    picture("gold");
    EXPECT_EQ(count(ItemIdEnum::JinBi) - before,
              GoldWorth::now().goldRewardMinNum + GoldWorth::now().goldRewardAddNum / 2);
    // A dungeon pays gold but must not move the progress of the story.
    EXPECT_EQ(data.savePassChapterI, 1);
    leaveResult();
}

TEST_F(LevelEnd, an_older_screen_tells_of_the_hero) {
    enterLevel(1);
    ASSERT_FALSE(HasFailure());
    // The panel is made straight from its template, as UIManager isn't asked to open it. Level 1
    // has only just begun, so its first goal must read as missed.
    Ref<PanelFailure> panel = Template("Unused/PanelFailure").create<PanelFailure>(UIManager::mParent());
    run(2);
    picture("older_defeat");
    EXPECT_EQ(panel->target.at(0)->textStatistics->text, "Missed");
    click("btnRepeat");
    waitFor(EnumUIType::PanelSelectZandor);
}

// Members see what the publisher's rules name, once they have seen their defeat.
TEST_F(LevelEnd, rules_offer_gifts_to_members) {
    enterLevel(1);
    ASSERT_FALSE(HasFailure());
    DataManager::Instance->isVip = true;
    // The rule is set before the defeat opens. For a member too, the gift is absent after 1 second
    // and there by 2.5.
    ShowGiftBox::self->GetShowGiftBoxData("3_4_100_1");
    UIManager::OpenUI(EnumUIType::PanelFailure_New);
    run(1);
    EXPECT_FALSE(isOpen(EnumUIType::PanelGift));
    run(1.5f);
    EXPECT_TRUE(isOpen(EnumUIType::PanelGift));
}
