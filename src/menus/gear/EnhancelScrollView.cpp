/*
 * Lays cards round a ring and turns it by tap, button or finger. `shown` is how far the ring has
 * turned, in cards; move() sets a new `target`, frame() glides there within `duration`, and
 * place() turns `shown` into positions, sizes, colours and drawing order. Only `center` is wrapped
 * to the number of cards, the other two run on. Init() has to come first, as the rest divides by
 * that number.
 */
#include "menus/gear/EnhancelScrollView.h"

COMPONENT(EnhanceItem, Component)
COMPONENT(EnhancelScrollView, PointerTarget)

// Cards go by a smooth step across the ring: in its middle so much faster than one that is even.
static constexpr float steepest = 1.5f;

void EnhanceItem::OnClickScrollViewItem() {
    object().getUpward<EnhancelScrollView>()->SetHorizontalTargetItemIndex(scrollViewItemIndex);
}

void EnhancelScrollView::Init(int count, int middle) {
    for (auto& card : scrollViewItems)
        card->object().destroy();
    scrollViewItems.clear();
    for (int i = 0; i < count; ++i) {
        scrollViewItems.push_back(obj_skin.create<EnhanceItem>(m_ScrollView));
        scrollViewItems.back()->scrollViewItemIndex = i;
    }
    center = middle;
    shown = from = target = float(middle);
    // A full duration means at rest; at 0 a move would run and taps would be ignored.
    currentDuration = duration;
    place();
}

void EnhancelScrollView::step(int way) {
    int count = int(scrollViewItems.size());
    SetHorizontalTargetItemIndex((center + way + count) % count);
}

// The shorter way round.
void EnhancelScrollView::SetHorizontalTargetItemIndex(int index) {
    if (isDragged || currentDuration < duration || index == center) return;
    int count = int(scrollViewItems.size());
    // With 5 cards, from 4 to 0 is (0 - 4 + 5) % 5 = 1; from 0 to 4 is 4, more than 2, so -1.
    int way = (index - center + count) % count;
    if (way > count / 2) way -= count;
    move(way);
}

void EnhancelScrollView::move(int way) {
    const int count = int(scrollViewItems.size());
    center = ((center + way) % count + count) % count;
    from = shown;
    target += float(way);
    currentDuration = 0;
    // Told as the move starts, not when it ends; gliding back to the same card tells nothing.
    if (way != 0) chosen(center);
}

void EnhancelScrollView::dragBegin(Pointer&) {
    isDragged = currentDuration >= duration;
}

void EnhancelScrollView::drag(Pointer& pointer) {
    if (!isDragged) return;
    // With 150 units and 5 cards: 150 * 1.5 / 5 = 45 units for one card.
    const float way = posCurveFactor * steepest / float(scrollViewItems.size());  // of a card in the middle
    shown -= pointer.movementOn(Area::of(object())).x / way;
    place();
}

// To the nearest card, and at least to the next one when they were clearly moved.
void EnhancelScrollView::dragEnd(Pointer&) {
    if (!std::exchange(isDragged, false)) return;
    constexpr float clearly = 0.15f;  // cards
    const float moved = shown - target;
    int way = int(std::lround(moved));
    // 0.6 of a card has rounded to 1; 0.2 rounds to 0 but passes 0.15, so it becomes 1; 0.1 glides
    // back.
    if (way == 0 && std::abs(moved) > clearly) way = moved > 0 ? 1 : -1;
    move(way);
}

void EnhancelScrollView::frame() {
    if (isDragged || currentDuration >= duration) return;
    currentDuration = std::min(currentDuration + Time::gameStep(), duration);
    shown = glm::mix(from, target, currentDuration / duration);
    place();
}

void EnhancelScrollView::place() {
    constexpr Color plain{1, 1, 1, 1}, grey{0.5f, 0.5f, 0.5f, 1};
    constexpr float smallest = 0.5f;
    for (auto& card : scrollViewItems) {
        // Round the ring from 0 to 1; the middle is at a half.
        float turn = 0.5f + (float(card->scrollViewItemIndex) - shown) / float(scrollViewItems.size());
        // With 5 cards and `shown` at 0, card 4 gets 0.5 + 0.8 = 1.3, wrapped to 0.3: left of the
        // middle.
        turn -= std::floor(turn);
        float size = glm::mix(smallest, 1.f, glm::smoothstep(0.f, 0.5f, std::min(turn, 1 - turn)));
        float way = glm::smoothstep(0.f, 1.f, turn) - 0.5f;
        card->object().setLocalPosition({way * posCurveFactor, 0, 0});
        card->object().setLocalScale({size, size, 1});
        card->mImage->color = card->scrollViewItemIndex == center ? plain : grey;
    }
    // The largest is drawn last.
    std::vector<Object*> order;
    for (auto& card : scrollViewItems)
        order.push_back(&card->object());
    std::ranges::stable_sort(order, {}, [](const Object* card) { return card->localScale().x; });
    for (size_t i = 0; i < order.size(); ++i)
        order[i]->setIndexInParent(int(i));
}
