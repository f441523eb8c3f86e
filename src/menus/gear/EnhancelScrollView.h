#pragma once
#include "engine/content/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerTarget.h"
#include "framework/Game.h"

// A card of the carousel.
class EnhanceItem : public Component {
public:
    Ref<Image> mImage;
    Ref<Label> txt_name;
    Ref<Object> obj_lock;
    FIELDS(mImage, txt_name, obj_lock)

    int scrollViewItemIndex = 0;
    void OnClickScrollViewItem();
    CALLABLE(OnClickScrollViewItem)
};

// Cards on a ring: the chosen one stands in the middle, large and in full colour, the next one to its right.
// They follow a finger that drags them. While they move by themselves nothing else can be chosen.
class EnhancelScrollView : public PointerTarget {
public:
    Template obj_skin;           // a card
    Ref<Object> m_ScrollView;    // holds them
    float posCurveFactor = 150;  // how far apart the outermost are, in panel units
    float duration = 0.2f;       // seconds of a move
    Event<int> chosen;
    FIELDS(obj_skin, m_ScrollView, posCurveFactor, duration, chosen)

    std::vector<Ref<EnhanceItem>> scrollViewItems;

    void Init(int count, int middle);
    void SetHorizontalTargetItemIndex(int index);
    void OnBtnLeftClick() { step(-1); }
    void OnBtnRightClick() { step(1); }
    CALLABLE(OnBtnLeftClick, OnBtnRightClick)

    void dragBegin(Pointer&) override;
    void drag(Pointer& pointer) override;
    void dragEnd(Pointer&) override;
    void frame() override;

private:
    void step(int way);
    void move(int way);
    void place();

    int center = 0;
    float shown = 0, from = 0, target = 0;  // cards that have passed the middle
    float currentDuration = 0;              // of the running move
    bool isDragged = false;
};
