/*
 * Steps a row of banners by a timer and marks the one in view. A timed step only slides the
 * content; OnvalueChange then works out giftIndex from the scroll position and moves the mark, so
 * that steps and drags share one path.
 */
#include "menus/heroes/GiftStrip.h"

#include "engine/animation/Tween.h"
#include "framework/PanelCall.h"
#include "framework/UIManager.h"

COMPONENT(GiftStrip, Component)

void GiftStrip::firstFrame() {
    initPosX = scro->content->object().localPosition().x;
    RefreshGift();
}

void GiftStrip::frame() {
    curtime += Time::gameStep();
    if (curtime < timeRefresh) return;
    curtime = 0;
    // Wraps around, with three points from 2 to 0. The list must not be empty, since its size is
    // the divisor.
    giftIndex = (giftIndex + 1) % int(ImagePoint.size());
    vec3 goal{initPosX - float(giftIndex) * bannerWidth, 0, 0};
    Tweens::moveLocal(scro->content->object(), goal, 1, X);  // the points follow
}

void GiftStrip::RefreshGift() {
    for (int i = 0; i < int(ImagePoint.size()); ++i)
        ImagePoint[size_t(i)]->setActive(i == giftIndex);
}

void GiftStrip::OnvalueChange() {
    float position = scro->position().x;
    // Each third of the way belongs to one banner: 0.5 gives 1. Past 1 the index stays as it was.
    if (position <= 0.33f)
        giftIndex = 0;
    else if (position <= 0.66f)
        giftIndex = 1;
    else if (position <= 1)
        giftIndex = 2;
    RefreshGift();
}

void GiftStrip::OnclickShowGift(int i) {
    constexpr std::array pages{15, 17, 14};
    if (i >= 0 && i < int(pages.size()))
        PanelCall::giftPage.open(pages[size_t(i)]);
    else
        OnClickGift();
}

void GiftStrip::OnClickGift() {
    UIManager::OpenUI(EnumUIType::PanelGift);
}
