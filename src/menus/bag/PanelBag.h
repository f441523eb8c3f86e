#pragma once
#include "data/LItem.h"
#include "engine/content/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "framework/Panel.h"

// A place in the bag, with an item or empty.
class BagItem : public Component {
public:
    Ref<Image> icon;
    Ref<Label> num;
    Ref<Object> obj_select;   // marks the chosen one
    Ref<Object> obj_suipian;  // marks fragments
    FIELDS(icon, num, obj_select, obj_suipian)

    void Init(const LItem* item);  // none: empty
    void OnclickItem();
    CALLABLE(OnclickItem)

private:
    const LItem* curData = nullptr;
};

// The materials, fragments and gems that the player owns. Tells of each what it is, and leads to where it is
// used. Opens over the hero hub.
class PanelBag : public Panel {
public:
    std::vector<Ref<Object>> list_selects;  // marks of the page buttons
    Ref<Object> obj_suipian;                // belongs to the page of fragments
    Ref<ScrollView> list;
    Ref<Object> rectGrid;  // holds the places
    Template bag_Item;     // one of them

    // --- the chosen item
    Ref<Object> obj_Explain;  // all that is shown of it
    Ref<Image> img_Icon;
    Ref<Label> txt_Name, txt_Explain;
    FIELDS(list_selects, obj_suipian, list, rectGrid, bag_Item, obj_Explain, img_Icon, txt_Name, txt_Explain)

    void OnclickAll() { choosePage(All); }
    void OnclickMaterial() { choosePage(Materials); }
    void OnclickDebris() { choosePage(Fragments); }
    void OnclickGEM() { choosePage(Gems); }
    void OnclickGo();
    void OnClickClose();
    CALLABLE(OnclickAll, OnclickMaterial, OnclickDebris, OnclickGEM, OnclickGo, OnClickClose)

    void ShowDetail(const LItem& item);
    void CloseAllSelect();

    void enable() override;
    void disable() override;
    void OnBack() override {}
    void ShowTexts() override;

private:
    enum Page { All, Materials, Fragments, Gems };
    void choosePage(Page page);
    void showPage(Page page);

    Page pageIndex = All;
    std::vector<Ref<BagItem>> list_Item;  // made when they are first needed
    const LItem* chosen = nullptr;
};
