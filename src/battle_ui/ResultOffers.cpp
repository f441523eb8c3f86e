/*
 * Decides at a level's end whether an advert or a gift page opens.
 */
#include "battle_ui/ResultOffers.h"

#include "data/DataManager.h"
#include "data/PlayerScoreManager.h"
#include "framework/PanelCall.h"
#include "framework/UIManager.h"

void offerAdvert(int place) {
    constexpr std::array<int, 3> levelsBetween{1, 3, 5};  // by kind of player; all others see none
    DataManager& data = *DataManager::Instance;
    // A negative type would become a huge index and fail the bounds check. Kind 1 sees an advert
    // at 6 but not at 7, since 7 % 3 is 1.
    size_t kind = size_t(PlayerScoreManager::instance->GetPlayerType());
    if (kind < levelsBetween.size() && data.selectChapterI % levelsBetween[kind] == 0)
        data.OpenScreenAdvertisement(place);
}

void offerGifts(int page) {
    if (UIManager::HasUI(EnumUIType::PanelGift)) PanelCall::giftPage.open(page);
}
