/*
 * Fills and stages the screen of a victory. enable records progress and playing time, ends the
 * trials, shows the leader and makes the offers. Then the ways part: the gold dungeon shows its
 * sum and waits for a timer, while other levels run Init, which uncovers goals, stars and goods in
 * turn. Both end by setting isCanClick, and until then OnClickContinue does nothing. OnclickDouble
 * grants the goods of the last victory once more after a video, guarded by isDouble.
 */
#include "battle_ui/PanelSuccess.h"

#include "battle_ui/HeroTitle.h"
#include "battle_ui/ResultOffers.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "data/Payment.h"
#include "data/PlayerScoreManager.h"
#include "data/RatingQuestion.h"
#include "data/ShowGiftBox.h"
#include "data/StageProgress.h"
#include "data/VideoOffer.h"
#include "engine/ui/Format.h"
#include "framework/LateTap.h"
#include "framework/Logment.h"
#include "framework/screens/PanelGetNew.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"
#include "level/Victory.h"

COMPONENT(PanelSuccess, Panel)

void PanelSuccess::enable() {
    Panel::enable();
    DataManager& data = *DataManager::Instance;
    bool isGoldDungeon = data.selectChapterMode == GoldDungeon;
    if (!isGoldDungeon) {  // it lies beside the road: the map goes on where it was
        data.hadPassChapter = true;
        data.isHardNext = data.selectChapterMode == HardMode || StageProgress::isStoryOver();
        data.isNormalChosen = false;
    }
    data.passGameUseTime = float(Time::game()) - data.gameStartTm;
    LevelManger::Instance->EndTrials();

    obj_gold->setActive(isGoldDungeon);
    obj_Nomal->setActive(!isGoldDungeon);
    // The first of the goods is taken as the gold; at throws if there are none.
    if (isGoldDungeon) GoldNum->text = std::to_string(Victory::last().goods.at(0).cnt);
    showLeader();
    if (Player::Instance) Player::Instance->SetAnimation(PlayerStateType::Win);
    SoundManager::self->SetEffectAC(SoundManager::self->ef_win);
    // On a first victory the new pet takes the place of the rating question, the advert and the
    // gift page. On later ones these come only while the story is not over.
    if (Victory::last().isFirst) {
        constexpr int isNew = 1;
        if (auto shown = UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew))
            shown->Init(DisplayItem::Pet, {}, isNew, 0);
    } else if (!StageProgress::isStoryOver()) {
        if (isRatingWaiting) data.CheckHaoPing();
        constexpr int advert = 6, giftPage = 14;
        offerAdvert(advert);
        if (PlayerScoreManager::instance->GetPlayerType() == PlayerType::小额付费用户) offerGifts(giftPage);
    }
    if (isGoldDungeon) {
        offerDouble();
        // Init does not run here, so this timer has to set isCanClick.
        Tool::SetCoroutine(*this, Action<>(this, [this] { isCanClick = true; }), lateTapTm, true);
    } else {
        start(Init());
    }
}

// ---------------------------------------------------------------- what is shown

void PanelSuccess::showLeader() {
    const DataManager& data = *DataManager::Instance;
    int leader = data.curPlayerArray[0];
    const SavePlayer& hero = data._savePlayers.at(size_t(leader));
    img_RoleIcon->sprite = heroPortrait(leader);
    txt_Name->text = heroName(leader);
    txt_Level->text = data.GetText("LEVEL") + std::to_string(hero.level);
    txt_Exp->text = heroExpText(leader);
    roleExpSlider->value = heroExpShare(leader);

    txt_Chapter->object().setActive(data.selectChapterMode != GoldDungeon);
    txt_Chapter->text = data.GetText("GUANKA") + StageProgress::levelName(data.selectChapterI);
}

// Goals, stars, goods, and at last the way on.
Routine PanelSuccess::Init() {
    SoundManager& sound = *SoundManager::self;
    // All parts are hidden before the first wait; otherwise they would stand there finished while
    // another panel is still open.
    for (auto* hidden : {&imgStar, &gObjEffectLeft, &gObjEffectRight})
        for (auto& object : *hidden)
            object->setActive(false);
    for (auto& row : target)
        row->object().setActive(false);
    for (auto& cell : item)
        cell->object().setActive(false);
    for (auto& object : {gObjGet, btnContinue, obj_video})
        object->setActive(false);

    // Not behind the first pet, nor the question that follows him
    co_await until([] {
        return !UIManager::isOpen(EnumUIType::PanelGetNew) && !UIManager::isOpen(EnumUIType::PanelHaoPing);
    });
    size_t goals = showGoals();
    co_await gameSeconds(0.1f);

    // Two stars light imgStar[0] and imgStar[1], 0.2 s apart. The size of the list caps the
    // number.
    for (int k = 0; k < LevelManger::Instance->StarsAchieves && k < int(imgStar.size()); ++k) {
        imgStar[size_t(k)]->setActive(true);
        sound.SetEffectAC(sound.ef_star);
        co_await gameSeconds(0.2f);
    }

    // The left effect shows for 0.25 s, then gives way to the right one and the row. Both effect
    // lists need an entry for each goal, as showGoals limits the count by the rows and not by
    // them.
    for (size_t i = 0; i < goals; ++i) {
        gObjEffectLeft.at(i)->setActive(true);
        co_await gameSeconds(0.25f);
        gObjEffectLeft[i]->setActive(false);
        gObjEffectRight.at(i)->setActive(true);
        target[i]->object().setActive(true);
    }
    co_await gameSeconds(0.1f);

    gObjGet->setActive(true);
    size_t place = 0;
    for (size_t i = 0; i < Victory::last().goods.size() && place < item.size(); ++i) {
        const itemGet& goods = Victory::last().goods[i];
        // Passed over without using a cell: counts 3, 0, 1 fill item[0] and item[1].
        if (goods.cnt == 0) continue;
        co_await gameSeconds(0.15f);
        item[place]->object().setActive(true);
        item[place++]->SetInit(goods.itemEnum, goods.cnt);
    }

    Logment::SetDeathLog(true, DataManager::Instance->coinsGetInGame);
    co_await gameSeconds(0.2f);
    btnContinue->setActive(true);
    offerDouble();
    co_await gameSeconds(lateTapTm);
    // Asked only after the wait, so a panel that came up during the reveal counts too. The gift
    // box is then left out, but the way on opens all the same.
    bool isCovered = UIManager::GetUIObject(EnumUIType::PanelGetNew) ||
                     UIManager::GetUIObject(EnumUIType::PanelGift) || StageProgress::isStoryOver();
    if (!isCovered) ShowGiftBox::self->beShowGiftBox(GiftBoxPathEnum::Path_GameSuccess);
    // The button has been visible for lateTapTm already; taps before this point have no effect.
    isCanClick = true;
}

// Fills a row for each goal, those that were reached first. Answers how many there are.
size_t PanelSuccess::showGoals() {
    const LevelManger& level = *LevelManger::Instance;
    const LevelInfor* stars = level.selectedStars();
    // The smallest of the three sizes keeps every index below within its list. Without selected
    // stars the count is 0, and stars is not read again.
    size_t count = std::min({target.size(), level.starResults.size(), stars ? stars->levelGoals.size() : 0});
    std::vector<size_t> order(count);
    std::iota(order.begin(), order.end(), 0);
    auto isReached = [&](size_t goal) { return level.starResults[goal].isReached; };
    // Each place takes the next reached goal from there on, by a swap. If only goal 2 of three is
    // reached, the order 0, 1, 2 becomes 2, 1, 0: missed goals may change places among themselves.
    for (auto place = order.begin(); place != order.end(); ++place) {
        auto reached = std::find_if(place, order.end(), isReached);
        if (reached != order.end()) std::iter_swap(place, reached);
    }
    for (size_t i = 0; i < count; ++i)
        target[i]->Show(stars->levelGoals[order[i]], level.starResults[order[i]]);
    return count;
}

// ---------------------------------------------------------------- ways on

void PanelSuccess::OnClickContinue() {
    if (isCanClick) LevelManger::Instance->StartGoBackCapter();
}

void PanelSuccess::offerDouble() {
    VideoOffer{VideoWatchPos::DoubleReward}.Show(*obj_video);
}

void PanelSuccess::OnclickDouble() {
    DataManager& data = *DataManager::Instance;
    if (isDouble) return data.showToast("DOUBLE_GIFT_REWARD");
    // With a limit of 3, counts 0 to 2 let the video start, and 3 brings the notice.
    if (data.curDoubleVideoShowCnt >= data.doubleVideoCntConfig)
        return data.showToast("Today_double_awards_exhausted");
    data.OnVideoGiftPackgeClick(VideoWatchPos::DoubleReward,
                                Action<VideoWatchPos>(this, [this](VideoWatchPos place) {
                                    // The exchange tests and sets isDouble in one step, so a
                                    // repeated call grants nothing. An answer for another place
                                    // returns before it and leaves the flag as it was.
                                    if (place != VideoWatchPos::DoubleReward || std::exchange(isDouble, true))
                                        return;
                                    DataManager& data = *DataManager::Instance;
                                    data.curDoubleVideoShowCnt += 1;
                                    VideoOffer{place}.Count(*obj_video);
                                    // A copy, because the entries of count 0 are removed from it
                                    // while the victory keeps its own list. The same entries are
                                    // granted and then shown.
                                    std::vector<itemGet> granted = Victory::last().goods;
                                    std::erase_if(granted, [](auto& item) { return item.cnt == 0; });
                                    for (const itemGet& item : granted)
                                        Payment::AddItem(item.itemEnum, item.cnt);
                                    data.AwardGetShow(granted);
                                }));
}
