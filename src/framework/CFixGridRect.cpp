#include "engine/animation/Tween.h"
#include "engine/ui/ScrollView.h"
#include "framework/Game.h"

// On a horizontal ScrollView with things of one width: lets it come to rest at the edge of one.
class CFixGridRect : public PointerTarget {
public:
    float itemWidth = 0;  // with the space between two, panel units
    FIELDS(itemWidth)

    void firstFrame() override {
        if (itemWidth <= 0) Log::error("{}: 请设置Item的宽度", object().path());
    }
    void dragBegin(Pointer&) override { snap.stop(); }
    void dragEnd(Pointer&) override {
        ScrollView& scroll = *object().get<ScrollView>();
        scroll.stop();
        float room = scroll.content->size().x - Area::of(object()).size().x;  // how far it can scroll
        float from = scroll.position().x;
        bool isPulledPastEnd = from < 0 || from > 1;
        if (itemWidth <= 0 || room <= 0 || isPulledPastEnd) return;
        float items = std::ceil(from * room / itemWidth - 0.5f);  // half an item stays with the one before
        constexpr float seconds = 0.2f;
        snap = Tweens::number(*this, from, std::min(items * itemWidth / room, 1.f), seconds,
                              [&scroll](float to) { scroll.setHorizontalPosition(to); });
    }

private:
    Tween snap;
};
COMPONENT(CFixGridRect, PointerTarget)
