/*
 * Shows the star reward of the chosen chapter and pays it out once. The chapter and mode in
 * DataManager select both the reward list and the progress, so normal and hard mode have boxes of
 * their own. enable() fills in the items, UpdateBox() the state, and OnClickReceive() does the
 * payment.
 */
#include "menus/front/StarBox.h"

#include "data/Payment.h"
#include "data/StageProgress.h"
#include "engine/content/Checker.h"
#include "engine/ui/Format.h"
#include "level/LevelInfor.h"
#include "menus/Menus.h"

COMPONENT(StarBox, Component)

static Checker::AtLeast boxes(StageProgress::chapters, &StarBox::boxItem, "boxItem");
static Checker::AtLeast hardBoxes(StageProgress::chapters, &StarBox::boxHardItem, "boxHardItem");

const StarBox::BoxItem& StarBox::selected() const {
    const DataManager& data = *DataManager::Instance;
    // A chapter without an entry throws here rather than giving a wrong reward.
    return (data.selectChapterMode == NormalMode ? boxItem : boxHardItem).at(size_t(data.selectPlanetI));
}

void StarBox::OnClickBox() {
    logPress(LoggedPage::Levels, "宝箱按钮");
    object().setActive(true);
}

void StarBox::OnClickBoxBack() {
    object().setActive(false);
}

void StarBox::enable() {
    back.push(*this, [this] {
        playClick();
        OnClickBoxBack();
    });
    const auto& rewards = selected().reward;
    for (size_t i = 0; i < item.size(); ++i) {
        item[i]->object().setActive(i < rewards.size());
        if (i < rewards.size()) item[i]->SetInit(rewards[i].itemEnum, rewards[i].cnt);
    }
    UpdateBox();
}

void StarBox::UpdateBox() {
    const DataManager& data = *DataManager::Instance;
    StageProgress progress = StageProgress::selected();
    // The texts below depend on missing. If fullStars were 15, 12 stars would fill the bar to 0.8,
    // show 12/15 and name 3 as missing.
    int stars = progress.chapterStars(data.selectPlanetI), missing = StageProgress::fullStars - stars;
    bool isTaken = progress.isBoxTaken(data.selectPlanetI);

    imgPercent->set(float(stars) / StageProgress::fullStars);
    textStarCount->text = missing > 0 ? fmt::format("{}/{}", stars, StageProgress::fullStars) : "";
    textCue->text = missing > 0 ? format(data.GetText("Rewards_by_stars"), missing)
                                : data.GetText(isTaken ? "Reward_received" : "Click_OK_reward");
    textReceive->text = data.GetText(missing > 0 ? "Not_available" : isTaken ? "HAVEGET" : "Available");
    // Too few stars and a box already taken look equally dull; only a full box that still waits is
    // gold.
    bool isDull = missing > 0 || isTaken;
    notNow->setActive(isDull);
    textReceive->color = isDull ? dullInk : goldInk;
}

void StarBox::OnClickReceive() {
    DataManager& data = *DataManager::Instance;
    StageProgress progress = StageProgress::selected();
    OnClickBoxBack();
    // The box closes on each click, but only a waiting one goes on to pay. This keeps a reward
    // from being paid twice.
    if (!progress.isBoxWaiting(data.selectPlanetI)) return;

    // The box is marked before the payment, and the one save below stores the mark and the items
    // together.
    progress.takeBox(data.selectPlanetI);
    for (const itemGet& reward : selected().reward)
        Payment::AddItem(reward.itemEnum, reward.cnt);
    data.SetSaveData();
    data.AwardGetShow(selected().reward);
    // Comes last, so whoever redraws on this call finds the box marked and the items paid.
    taken();
}
