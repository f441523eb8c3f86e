#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"

// Who offers a hero or pet; logs name it.
enum class PanelType {
    PanelSelectZandor = 2,
    PanelSelectPet = 3,
    PanelSkill = 4,
    PanelWeapon = 5,
    PanelChapterGoal = 9
};

// Sells a hero or a pet that the player doesn't own yet.
class PanelIsBuy : public Panel {
public:
    Ref<Label> textBuy;      // whom
    Ref<Image> imgHead;      // his portrait
    Ref<Object> diamondBuy;  // the price, if there is one
    Ref<Label> diamondBuyText;
    FIELDS(textBuy, imgHead, diamondBuy, diamondBuyText)

    enum Kind { Hero = 1, Pet = 2 };
    // Asks the player, or (isDisplay false) buys at once. `action` runs when he has got it. What he owns
    // already isn't sold.
    void SetBuy(Kind kind, int index, Action<> action, bool isDisplay, PanelType panelType);

    // Sells it without a question, and without this panel.
    static void Sell(Kind kind, int index, Action<> action);
    static int priceOf(Kind kind, int index);  // diamonds; 0 when it is given away
    static bool isSold(Kind kind, int index);  // else he is had another way, such as for fragments

    void OnclickBuy();
    CALLABLE(OnclickBuy)

private:
    Kind kind = Hero;
    int index = 0;
    Action<> action;
    PanelType panelType{};
};
