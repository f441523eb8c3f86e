#pragma once
#include "data/DataManager.h"

// A free gift as a screen offers it. Its place gives some a day, whoever asks. Two places are shared by two
// offers each, which have a part of their own.
struct VideoOffer {
    VideoWatchPos place;
    Stored<int, DailyStore> DataManager::*taken = nullptr;  // of this part today,
    int DataManager::*most = nullptr;                       // and how many it has

    static const VideoOffer heroExp, petExp, dailyGift;

    int left() const;              // today
    std::string leftText() const;  // " (3)", to stand behind the offer's name

    // Shows its button while there is one left.
    void Show(Object& button, bool isOffered = true) const;
    // The button says how many are left.
    void Count(const Object& button) const;
    void Take(Action<> reward) const;
};
