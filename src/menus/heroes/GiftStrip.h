#pragma once
#include "engine/ui/ScrollView.h"
#include "framework/Game.h"

// Three banners side by side, one in view. They step by themselves, a finger may drag them, and each opens a
// page of gifts.
class GiftStrip : public Component {
public:
    Ref<ScrollView> scro;
    std::vector<Ref<Object>> ImagePoint;  // marks the banner in view
    float timeRefresh = 4;                // seconds from one step to the next
    float bannerWidth = 314;              // panel units
    FIELDS(scro, ImagePoint, timeRefresh, bannerWidth)

    void OnvalueChange();
    void OnclickShowGift(int i);
    void OnClickGift();  // all of them
    CALLABLE(OnvalueChange, OnclickShowGift, OnClickGift)

    void firstFrame() override;
    void frame() override;

private:
    void RefreshGift();

    float initPosX = 0;  // of the content, for the first banner
    int giftIndex = 0;
    float curtime = 0;  // since the last step
};
