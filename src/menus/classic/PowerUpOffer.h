#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/screens/DisplayItem.h"

// The next thing that makes the player's heroes and pets stronger, with its model and the button that gives
// it: somebody at full level, or somebody new.
class PowerUpOffer : public Component {
public:
    Ref<DisplayItem> model;
    Ref<Label> RoleName;
    Ref<Object> btnLevelUp;
    Ref<Label> textLevelBtn;  // on it, or
    Ref<Object> yjmjObj;      // the mark of the full level, or
    Ref<Object> imaDiamond;   // a price in diamonds,
    Ref<Label> textDiamond;   // which is this
    Event<> changed;          // the player has taken something
    FIELDS(model, RoleName, btnLevelUp, textLevelBtn, yjmjObj, imaDiamond, textDiamond, changed)

    void UpdatePropel();
    void OnClickLevelUp();
    void OnClickLevelMax();  // the current hero at full level
    CALLABLE(UpdatePropel, OnClickLevelUp, OnClickLevelMax)

private:
    struct Offer {
        enum Kind { None, FullLevel, Unlock } kind = None;
        DisplayItem::Kind role = DisplayItem::Hero;
        int index = 0;  // of the hero or pet
    };
    Offer next() const;
    void giveFullLevel(const Offer& offer);
    void sell(const Offer& offer);

    // Who was just unlocked comes next, whatever else there is.
    std::optional<Offer> maxAction;
};
