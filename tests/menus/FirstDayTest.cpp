/*
 * Measures whether everything that is free on the first day gets a new player too far ahead. Two
 * runs start from the same wiped save: one only turns its diamonds into levels, the other first
 * presses each free offer it finds in the menus. The second may end at most two levels higher. Its
 * lead is then added to what players usually own at four later levels, where a scripted fight must
 * still take at least 1.5 blows for each fallen enemy.
 */
#include "../level/LevelRun.h"
#include "config/ConfigData.h"
#include "data/Payment.h"
#include "framework/EventTriggerListener.h"
#include "menus/shop/ShopGood.h"
#include "menus/shop/ShopItem.h"
#include "playtest/Visit.h"

// A new player after his first victory, who takes whatever the menus offer for nothing.
class FirstDay : public LevelRun {
protected:
    // Asked for anew on each use, because the tests restart the program and a kept reference could
    // belong to the run before.
    static DataManager& data() { return *DataManager::Instance; }
    // Wipes the save while no program runs, then books the first level's rewards by hand: its
    // experience and the smallest amount of each good. Both runs therefore start with equal means.
    static void begin() {
        endProgram();
        Preferences::deleteAll();
        startInMainMenu();
        data().isHaveBuyFirstGift = false;
        const StageProduce_Data& goods = ConfigData::Instance().levelProduceConfigData[0][1];
        data().savePassChapterI = 0;
        data()._savePets[0].isHave = true;
        data().AddCurPlayerExp(goods.firstPassExp);
        for (const ItemList& good : goods.produces)
            data().AddGameItem(good.id, good.minNum);
        goToHub();
    }
    // The hub may greet him with news or gifts on top, which would cover the buttons, so these are
    // closed after it has settled.
    static void goToHub() {
        UIManager::CloseUIAll();
        UIManager::OpenUI(EnumUIType::PanelSelectZandor);
        run(0.8f);
        for (EnumUIType news : {EnumUIType::PanelGetNew, EnumUIType::PanelGift, EnumUIType::PanelGift_Video})
            UIManager::CloseUI(news);
    }

    // Presses whatever says that it is free, until nothing does.
    static void takeAll() {
        // Path and text of the last press are kept. If the same button comes up again with the
        // same text, the press changed nothing and the search ends, while a changed text counts as
        // progress. After twenty presses a button that is still free fails the test.
        std::string last;
        for (int left = 20; Ref<Object> button = freeButton(); --left) {
            if (left == 0) GTEST_FAIL() << button->path() << " gives without end";
            std::string pressed = button->path() + textOn(*button);
            if (pressed == last) return;  // refused
            last = pressed;
            Hand::press(Hand::placeOf(*button));
            Hand::release();
            run(0.9f);
            closeNews();
        }
    }
    static std::string textOn(const Object& button) {
        // In the shop the price stands on the tile, not on the pressed button, so it is read from
        // there.
        if (Ref<ShopItem> tile = button.getUpward<ShopItem>()) return tile->textPrice->text;
        std::string text;  // some buttons have an empty label, too
        for (const Ref<Label>& label : button.allBelow<Label>())
            text += label->text;
        return text;
    }
    static Ref<Object> freeButton() {
        for (const auto& control : World::all<EventTriggerListener>()) {
            Object& button = control->object();
            // "Free" may be part of a longer text, but "Claim" and "Available" must be the whole
            // of it. A text that ends with "(0)" is free with no turns left, and is passed over.
            const std::string text = textOn(button);
            const bool isFree = text.find("Free") != text.npos || text.find("free") != text.npos ||
                                text == "Claim" || text == "Available";
            if (!isFree || text.ends_with("(0)")) continue;
            std::vector<Ref<Object>> hits;
            Canvas::findHits(Hand::placeOf(button), hits);
            if (!hits.empty() && hits[0]->isUnder(button)) return Ref<Object>(button);
        }
        return {};
    }

    static int countOf(int item) { return int(Payment::GetItem(item).Count); }

    // Diamonds become gold at the shop, and all of it goes into levels.
    static int levelForGold() {
        // Whole purchases only: 130 diamonds at a price of 50 would buy twice and leave 30. The
        // exchange is booked directly in the data, without visiting the shop.
        const ShopGood& gold = *ShopGood::of(ItemIdEnum::JinBi5000);
        const int times = countOf(gold.currency) / gold.price;
        data().AddGameItem(gold.currency, -times * gold.price);
        data().AddGameItem(gold.goods.itemEnum, times * gold.goods.cnt);
        goToHub();
        click("btnLevelUp");
        run(1);
        // The pop-up about missing gold is the sign that all of it is spent. The pause keeps a
        // press from coming too soon after the last.
        while (!isOpen(EnumUIType::PanelTanChu)) {
            run(0.8f);
            click("btnLevelUp");
        }
        return data().saveRoleLevel;
    }

    // How many blows an enemy of the level stands from him, on the average.
    static float blowsFor(int level) {
        // The fixed seed makes the fight repeatable, and without pets the hero's own strength
        // decides it.
        Random::seed(1);
        data().savePassChapterI = level - 1;
        data().curPetArray = {-1, -1, -1};
        data().curPetI = -1;
        enterLevel(level);
        Playtester player(Playtester::Kind::Striker, 1);
        std::map<const Enemy*, float> life;
        int blows = 0, fallen = 0;
        constexpr int enough = 10;
        playUntil("a fight", 90, [&] {
            player.play();
            // Refilled at each step so that he doesn't die before enough enemies have fallen.
            if (Player::Instance) Player::Instance->curHp = Player::Instance->HP;
            for (const Ref<Enemy>& enemy : LevelManger::Instance->LevelEnemys) {
                // A new enemy enters with his present health and so counts as unhurt. Each step in
                // which health drops is one blow, however many hits fell in it: 30, 20, 0 makes
                // two blows and one fallen.
                float& before = life.try_emplace(&*enemy, enemy->curHp).first->second;
                if (enemy->curHp < before) {
                    ++blows;
                    fallen += enemy->curHp <= 0;
                }
                before = enemy->curHp;
            }
            return fallen >= enough;
        });
        // Blows on enemies who still stand count too: 18 blows with 10 fallen give 1.8. The
        // maximum avoids a division by zero.
        return float(blows) / float(std::max(fallen, 1));
    }
};

TEST_F(FirstDay, first_day) {
    begin();
    const int modest = levelForGold();
    begin();
    for (const char* way : {"btnLevelUp", "btnSkill", "btnWeapon", "btnPet", "btnHoly", "btnDayMission",
                            "btnAchievement", "btnShouchong", "btnVip", "btnVideoGift", "btnShop", "btnGold",
                            "btnDiamond", "btnGoldLevel", "btnResLevel"}) {
        // Each way starts from the hub, whose own free buttons are emptied first. The panel and
        // its tabs follow, and a tab that doesn't exist is skipped.
        goToHub();
        takeAll();
        click(way);
        playUntil(way, 10, [] { return !isOpen(EnumUIType::PanelLoading); });
        run(1);
        takeAll();
        for (const char* tab : {"tab1", "tab2"}) {
            if (!World::find(tab)) continue;
            click(tab);
            run(0.3f);
            takeAll();
        }
    }
    const int greedy = levelForGold();
    EXPECT_LE(greedy, modest + 2);

    // He goes on as others do, with what he is ahead.
    const int weaponLead = data()._savePlayers[0].saveWeapons[0].weaponLevel - 1;
    for (int level : {1, 4, 5, 9}) {
        const Owned& usual = Owned::at(NormalMode, level);
        SavePlayer& hero = data()._savePlayers[0];
        // The usual level plus the lead from the gifts, but never below what he already has. With
        // greedy 5, modest 4 and a usual level of 6 he gets 7.
        data().saveRoleLevel = std::max(greedy, usual.level + greedy - modest);
        hero.lifeLevel = usual.life;
        hero.atkLevel = usual.attack;
        hero.critRateLevel = usual.critRate;
        hero.critDamageLevel = usual.critDamage;
        hero.stageI = std::max(hero.stageI, usual.stars);
        hero.saveWeapons[0].weaponLevel = usual.weapon + weaponLead;
        data().SetSaveData();
        EXPECT_GE(blowsFor(level), 1.5f) << "level " << level;
        startProgram();
        waitFor(EnumUIType::PanelMain);
    }
}
