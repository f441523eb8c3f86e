#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "menus/heroes/TempUse.h"

// Opens when the player lacks something, and offers ways to get it. Game time stands while it is open.
class PanelTanChu : public Panel {
public:
    // Pages, as Init counts them.
    enum Page { Sweep = 1, Stamina = 3, Shortage = 4 };
    std::vector<Ref<Object>> gObjPopUp;

    // --- stamina
    int staminaPrice = 100, staminaBought = 20;  // diamonds, and points for them
    Ref<Object> objAdd;                          // shows while stamina comes back, with
    Ref<Label> textEnergyTime;                   // the time until the next point
    Ref<Object> objFull;                         // shows when it is full
    Ref<Button> btnBuyEnergy;
    Ref<Object> obj_videoTiliBtn;  // offers a video

    // --- other shortages
    int crystalPrice = 50;  // diamonds for a hero crystal
    Ref<Label> textTitle, textContent;
    Ref<Label> textBtnBuy;     // on the button that leads on
    Ref<Object> obj_videoBtn;  // offers a video, which
    Ref<Label> textVideoTips;  // gives this
    FIELDS(gObjPopUp, staminaPrice, staminaBought, crystalPrice, objAdd, textEnergyTime, objFull,
           btnBuyEnergy, obj_videoTiliBtn, textTitle, textContent, textBtnBuy, obj_videoBtn, textVideoTips)

    void Init(int pageKind);

    // What the player can lack.
    enum Good {
        StarDust = 1,
        Gold = 2,
        Diamonds = 3,
        HeroCrystals = 4,
        PetFragments = 5,
        GameBox = 6,  // the app of a store
        TechStones = 7,
        CrystalShards = 9,
        TechGenes = 10,
        Tickets = 11,
        GoldTickets = 12
    };
    // Offers `num` of a good, or leads to the shop that has it. `action` is how the caller goes on once the
    // player has taken the offer; it runs after the pop-up has closed, and perhaps after the caller has. Of
    // the goods that only the shop has, crystal shards alone run it. Pet fragments need to know which.
    void InitBuy(int buyKind, int num, Action<> action = {}, std::optional<TempUse> fragments = {});

    void OnClickBuyEnergy();
    void OnclickToTiliVideo();
    void OnClickBuy();
    void OnClickToWatchVideo();
    CALLABLE(Init, OnClickBuyEnergy, OnclickToTiliVideo, OnClickBuy, OnClickToWatchVideo)

    void wake() override;
    void frame() override;
    void destroyed() override;

private:
    Routine closeAfterNews();
    void showVideo();
    void nameStep(const char* name, bool buys);       // on the button. Return presses one that doesn't buy
    void onlyTell(const char* message, int missing);  // and lead nowhere
    void offerGold(Action<> action);
    void offerDiamonds(int missing, Action<> action);
    void offerFragments(int missing, const TempUse& fragments);

    int buyKind = 0;
    Action<> showAgain;  // after a free gift: what is still missing, and where it is to be had. Or closes
    Action<> goStep;     // where the button leads, once the pop-up has closed
};
