/*
 * Shows the goals and the team of a lost level and makes offers on top. InitDisplay copies the
 * team from DataManager before ShowTexts draws it, so later refreshes still show those who fought.
 * enable offers an advert at once and starts offerLater for the gifts.
 */
#include "battle_ui/PanelFailure_New.h"

#include "battle_ui/ResultOffers.h"
#include "data/DataManager.h"
#include "data/PlayerScoreManager.h"
#include "data/ShowGiftBox.h"
#include "level/LevelManger.h"

COMPONENT(PanelFailure_New, LostLevel)

void PanelFailure_New::enable() {
    LostLevel::enable();
    constexpr int advert = 7;
    offerAdvert(advert);
    start(offerLater());
}

// Nobody should read his defeat behind a gift, nor meet one on his way on.
Routine PanelFailure_New::offerLater() {
    constexpr int membership = 15;
    constexpr float readingTime = 2;  // seconds
    for (double end = Time::real() + readingTime; Time::real() < end; co_await nextFrame()) {
        // Looked at in each frame of the two seconds: a panel scaled to 0 or an open PanelLoading
        // ends the routine without an offer.
        bool isLeft = object().localScale() == vec3(0) || UIManager::isOpen(EnumUIType::PanelLoading);
        if (isLeft) co_return;
    }
    const bool isMembershipOffered = PlayerScoreManager::instance->GetPlayerType() >= PlayerType::默认用户 &&
                                     !DataManager::Instance->isVip;
    if (isMembershipOffered)
        offerGifts(membership);
    else
        ShowGiftBox::self->beShowGiftBox(GiftBoxPathEnum::Path_GameFalied);
}

void PanelFailure_New::InitDisplay() {
    const DataManager& data = *DataManager::Instance;
    team = data.curPlayerArray;
    ShowTexts();

    const LevelInfor* stars = LevelManger::Instance->selectedStars();
    size_t goals = stars ? stars->levelGoals.size() : 0;
    // This relies on the order of the modes: those up to HardMode show the goals.
    obj_StarParent->setActive(data.selectChapterMode <= HardMode);
    for (size_t i = 0; i < target.size(); ++i) {
        target[i]->object().setActive(i < goals);
        if (i < goals) target[i]->Show(stars->levelGoals[i], {});
    }
}

void PanelFailure_New::ShowTexts() {
    for (size_t place = 0; place < roleArrays.size(); ++place) {
        // A negative entry is an empty place; it is hidden, and Init is not called for it.
        roleArrays[place]->obj_curRole->setActive(team.at(place) >= 0);
        if (team[place] >= 0) roleArrays[place]->Init(team[place]);
    }
}
