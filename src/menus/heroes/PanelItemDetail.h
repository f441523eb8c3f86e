#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"

// Tells what an item is.
class PanelItemDetail : public Panel {
public:
    Ref<Image> icon;
    Ref<Object> imgItem;  // marks fragments
    Ref<Label> txt_Name, txt_Des;
    FIELDS(icon, imgItem, txt_Name, txt_Des)

    void Init(int itemId);
};
