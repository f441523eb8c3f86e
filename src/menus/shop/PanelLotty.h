#pragma once
#include "config/RewardRows.h"
#include "data/Stored.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"

struct LGameEvent;

// A prize of the lottery.
struct LottyItem {
    int ItemId = 0, num = 0;
    float weight01 = 0;  // its share of the draws,
    float weight02 =
        0;  // and once the player has had enough bad luck. That of the last prize grows with the luck
    FIELDS(ItemId, num, weight01, weight02)
};

// A box of the ring, with the prize in it.
class LottyItemObj : public Component {
public:
    Ref<Image> Icon;
    Ref<Label> num, name;
    Ref<Object> obj_isHave;  // the player owns it already
    FIELDS(Icon, num, name, obj_isHave)

    void Init(const LottyItem& prize);
};

// A ring of prizes, paid with tickets: a normal page and an advanced one. What a press draws is granted at
// once; the frame that runs round the ring only shows it.
class PanelLotty : public Panel {
public:
    // What differs between the pages.
    struct Page {
        int ticket;
        int shortage;      // as PanelTanChu counts them
        int threshold;     // luck from which the second weights count
        float luckWeight;  // of the last prize, for each point above it
    };
    enum { Normal, Advanced };

    std::vector<LottyItem> listNomalItems, listAdvanceItems;  // the first one ends a row of bad luck
    std::vector<Ref<LottyItemObj>> ListItem;                  // the ring
    Ref<Object> transparentBox;                               // runs round it
    std::vector<Ref<Image>> img_Papers;                       // tickets of the page
    Ref<Label> txt_NomalPaper, txt_AdvancePaper;              // tickets owned
    Ref<Object> obj_SelectNomal, obj_SelectAdvance;           // mark the page
    Ref<Object> curtain;                                      // catches all touches while the frame runs
    int onceAddLucky = 3;                                     // luck for each press
    int speed = 3;                                            // of the frame, when a press draws several
    FIELDS(listNomalItems, listAdvanceItems, ListItem, transparentBox, img_Papers, txt_NomalPaper,
           txt_AdvancePaper, obj_SelectNomal, obj_SelectAdvance, curtain, onceAddLucky, speed)

    // Draws n times from the page that is shown, for normal tickets or for those of the page.
    void OnclickNormal(int n) { press(Normal, n); }
    void OnclickAdvance(int n) { press(pagIndex, n); }
    void OnclickChangeNomal() { show(Normal); }
    void OnclickChangeAdvance() { show(Advanced); }
    void OnClickBack();
    void RefreshPage();
    CALLABLE(OnclickNormal, OnclickAdvance, OnclickChangeNomal, OnclickChangeAdvance, OnClickBack,
             RefreshPage)

    Stored<int> LuckyNormalCount{"LuckyNormalCount"}, LuckyAdvanceCount{"LuckyAdvanceCount"};

    void enable() override;
    void firstFrame() override;
    void disable() override;
    void OnBack() override {}
    void ShowTexts() override { RefreshPage(); }

private:
    static const Page pages[2];
    std::vector<LottyItem>& prizes() { return pagIndex == Normal ? listNomalItems : listAdvanceItems; }
    Stored<int>& luckOf(int page) { return page == Normal ? LuckyNormalCount : LuckyAdvanceCount; }
    void offerGift();
    void show(int page);
    void press(int payingPage, int n);
    void weighLuck();
    size_t draw();
    Routine run(std::vector<size_t> drawn, std::vector<itemGet> won);
    void itemsChanged(const LGameEvent&);

    int pagIndex = Normal;
    size_t curIndex = 0;  // the prize drawn last: the frame goes on from its box
};
