/*
 * Works out how many videos an offer has left, shows that on its button and pays the reward. The
 * limit of the place comes from KVOSDK; offers with `taken` and `most` also keep a daily share of
 * their own in DataManager. Those two are member pointers, so the constants can be built before
 * DataManager exists.
 */
#include "data/VideoOffer.h"

#include "framework/TxtChange.h"
#include "sdk/KVOSDK.h"

using Data = DataManager;

const VideoOffer VideoOffer::heroExp{VideoWatchPos::PanelSelectRole, &Data::curHeroExpVideoCnt,
                                     &Data::heroExpVideoCntConfig};
const VideoOffer VideoOffer::petExp{VideoWatchPos::PanelSelectRole, &Data::curPetExpVideoCnt,
                                    &Data::petExpVideoCntConfig};
const VideoOffer VideoOffer::dailyGift{VideoWatchPos::HaoLiEveryDayVideo, &Data::curHaoLiEveryDayShowCnt,
                                       &Data::haoLiEveryDayVideoCntConfig};

int VideoOffer::left() const {
    const Data& data = *Data::Instance;
    const int ofPlace = KVOSDK::videosLeft(int(place));
    // The smaller limit wins: 5 allowed, 2 taken and 1 left at the place gives 1. A share already
    // used up gives 0, not less.
    return taken ? std::clamp(data.*most - data.*taken, 0, ofPlace) : ofPlace;
}

std::string VideoOffer::leftText() const {
    return fmt::format(" ({})", left());
}

void VideoOffer::Show(Object& button, bool isOffered) const {
    // An offer without a share of its own stays visible as long as HasAd agrees, whatever left()
    // says.
    button.setActive(isOffered && Data::Instance->HasAd(place) && (!taken || left() > 0));
    Count(button);
}

void VideoOffer::Count(const Object& button) const {
    Ref<TxtChange> text = button.getBelow<TxtChange>(true);
    text->addition = leftText();
    text->Read();
}

void VideoOffer::Take(Action<> reward) const {
    Data& data = *Data::Instance;
    if (taken && left() == 0) return data.showToast("TODAY_MOST_PLAY");
    // The offer is copied into the callback, as it may be gone by the time that runs. The use is
    // counted there, before the reward, and not at the click.
    data.OnVideoGiftPackgeClick(place, {&data, [=, &data, *this](VideoWatchPos) {
                                            if (taken) (data.*taken) += 1;
                                            reward();
                                        }});
}
