#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// A reward in a list: its icon and how many there are of it. Pressing it tells what the item is.
class Item : public Component {
public:
    Ref<Image> imgPet;    // the icon
    Ref<Object> imgItem;  // marks fragments
    Ref<Label> textNum;   // the count
    FIELDS(imgPet, imgItem, textNum)

    // A count below 0 shows the icon alone, from then on.
    void SetInit(int itemType, int num);
    void OnButtonClick();
    CALLABLE(OnButtonClick)

private:
    void makeButton();  // of the icon, where the template has none
    int ItemId = 0;
};
