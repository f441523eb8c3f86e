/*
 * Queues messages and shows them as toasts from the interface pool. ShowWordTips adds a word and
 * switches the object on; frame() then starts one toast at a time, and each toast's callback
 * returns it to the pool. When the last toast is gone the object switches itself off, and
 * disable() clears what is left for the next start.
 */
#include "framework/PanelShowTips.h"

#include "framework/Pool.h"
#include "framework/ShowWordTips.h"
#include "framework/UIManager.h"
#include "framework/UIStart.h"

COMPONENT(PanelShowTips, Component)

const PanelShowTips::Place& PanelShowTips::place() const {
    using enum EnumUIType;
    // The lists are asked first, so a shop that is open during a fight gives the lists' place.
    for (EnumUIType list : {PanelShop, PanelLotty, PanelDayMisson, PanelBag})
        if (UIManager::isOpen(list)) return inLists;
    return UIManager::isOpen(GamePanel) ? inFight : inMenus;
}

void PanelShowTips::ShowWordTips(const std::string& word) {
    if (isSaid(word)) return;
    Area::of(object()).setOffset(place().end);
    object().setActive(true);
    words.push_back(word);
}

bool PanelShowTips::isSaid(const std::string& word) const {
    auto isRead = [&](const Ref<Object>& toast) {
        return toast && toast->active() && toast->get<::ShowWordTips>()->isRead(word);
    };
    return std::ranges::count(words, word) || std::ranges::any_of(specialAniList, isRead);
}

void PanelShowTips::frame() {
    // This must come before hideWithTheLast() below: with a first word waiting and no toast up
    // yet, the object would switch itself off and the word would be lost.
    if (!words.empty() && Time::game() >= showWordTm) {
        showWordTm = Time::game() + showWordCD;
        showNext();
    }
    // Whoever empties the pool hides toasts, too.
    std::erase_if(specialAniList, [](auto& toast) { return !toast || !toast->active(); });
    hideWithTheLast();
}

// What still waits goes with the last toast: in a pause its turn would never come, and it would hold up all
// that follows.
void PanelShowTips::hideWithTheLast() {
    if (specialAniList.empty()) object().setActive(false);
}

void PanelShowTips::showNext() {
    std::string word = std::move(words.front());
    words.pop_front();
    Ref<Object> toast = UIStart::instance->UIPool->SetSpawn(showWordTips, object().position(),
                                                            quat(1, 0, 0, 0), object(), true);
    // The word has left the queue already, so without a toast it is dropped.
    if (!toast) return;
    // The new toast isn't in the list yet, so just the older ones make room.
    for (auto& risen : specialAniList)
        risen->get<::ShowWordTips>()->MakeRoom();
    specialAniList.push_back(toast);
    const Place& here = place();
    toast->get<::ShowWordTips>()->ShowWordTip(word, here.rise, here.widest, [this, toast] {
        std::erase(specialAniList, toast);
        Pool::SetRecycleOrDestroy(*toast);
        hideWithTheLast();
    });
}

void PanelShowTips::HideAll() {
    // The member is emptied before the loop, so nothing that recycling sets off can change the
    // list being walked.
    for (auto& toast : std::exchange(specialAniList, {}))
        if (toast) Pool::SetRecycleOrDestroy(*toast);
    object().setActive(false);
}

void PanelShowTips::disable() {
    words.clear();
    // Back to 0, so that the next first word starts in its first frame. Otherwise one that came
    // within showWordCD of the last toast's start would still be waiting when hideWithTheLast()
    // finds no toast.
    showWordTm = 0;
}
