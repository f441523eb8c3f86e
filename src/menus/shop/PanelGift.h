#pragma once
#include "framework/Panel.h"
#include "menus/shop/GiftItem.h"

// All gift packs, a page each. Game time stands while it is open.
class PanelGift : public Panel {
public:
    // What a page shows, as Init counts them. Pages without a name show the pack that GiftPack has for them.
    enum Page {
        Newbie = 0,
        LastSlowPage = 5,
        Members = 6,
        Joins = 9,
        Member = 15,
        HeroFragments = 16,
        Creature = 18
    };
    // Offers that follow one another on the first page.
    enum NewbieOffer { Welcome = 1, FirstPet = 2, AllHeroes = 3, Pets = 4 };

    struct GiftPage {
        int kind = 0;
        Ref<Object> page;
        FIELDS(kind, page)
    };
    std::vector<GiftPage> gObjGift;
    std::vector<Ref<Object>> gObjTan;  // the offers of the first page
    Ref<GiftItem> heroFragments;
    FIELDS(gObjGift, gObjTan, heroFragments)

    // Shows a page.
    void Init(int kind) { InitWith(kind, {}); }
    // The same; the action runs when the panel closes. The first page needs to know which offer.
    void InitWith(int kind, Action<> action, int index = 0);
    void InitNewbie(int offer) { InitWith(Newbie, {}, offer); }
    // By the button's number; each belongs to one pack.
    void OnClickReceive(int i);
    void OnClickClose();
    void CheckShopPanel();
    CALLABLE(Init, InitNewbie, OnClickReceive, OnClickClose)

    bool isCanBack = true;  // false while a hero has to be chosen

    void wake() override;
    void enable() override;
    void firstFrame() override;
    void disable() override;
    void destroyed() override { resume(); }
    void OnBack() override { OnClickClose(); }
    void ShowTexts() override { UpdateDisplay(); }

private:
    void UpdateDisplay();
    void receiveNewbie();
    void resume();

    int kind = -1;  // the page shown; -1 none yet
    int index = 0;  // the offer on the first page
    Action<> action;
    bool isPausing = true, isClosing = false;
};
