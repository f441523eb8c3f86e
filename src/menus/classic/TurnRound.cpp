/*
 * Lays numbered cards out in a ring and turns it under the finger. firstFrame creates the cards
 * and hooks the three drag events. While dragging, turnTo rotates the table and then places the
 * cards again; on release, endDrag picks a whole slot to rest at and a tween calls turnTo until it
 * gets there. angle is what shows now, restAngle where the dial settles, so the two differ during
 * a drag.
 */
#include "menus/classic/TurnRound.h"

#include "engine/animation/Tween.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Label.h"
#include "framework/TolmuDragHandler.h"

COMPONENT(TurnRound, Component)

constexpr float fullTurn = 360;

void TurnRound::firstFrame() {
    constexpr int most = 360;
    // With 0 slots, endDrag would divide by zero.
    if (avaterCount < 1 || avaterCount > most) {
        Log::error("{}: a dial has 1 to {} slots, not {}", object().path(), most, avaterCount);
        avaterCount = std::clamp(avaterCount, 1, most);
    }
    auto& drags = TolmuDragHandler::Get(*transTurnTable);
    drags.onBeginDrag.add({this, &TurnRound::beginDrag});
    drags.onDrag.add({this, &TurnRound::drag});
    drags.onEndDrag.add({this, &TurnRound::endDrag});
    for (int i = 1; i <= avaterCount; ++i) {
        Ref<Object> card = transAvatarItem.create(transAvatarManager);
        if (!card) return;
        card->descendant("Text")->get<Label>()->text = std::to_string(i);
        cards.push_back(card);
    }
    placeCards();
}

void TurnRound::placeCards() {
    std::vector<Ref<Object>> fromTheBack = cards;
    for (size_t i = 0; i < cards.size(); ++i) {
        float way = glm::radians(fullTurn * float(i) / float(cards.size()));
        // Slot 0 is at the bottom, and with 4 slots slot 1 is a quarter turn on, at the right.
        // toWorld adds the dial's own rotation, so the table must be turned before this runs.
        vec3 slot = transTurnTable->toWorld(vec3(std::sin(way), -std::cos(way), 0) * radius);
        cards[i]->setPosition(slot);
        float nearness = std::cos(way + glm::radians(angle));  // 1 in front, -1 at the back
        // With minScale 0.5 a card in front gets 1.25, cut to 1, one at the side 0.75, and one at
        // the back 0.25, raised to 0.5.
        cards[i]->setLocalScale(vec3(std::clamp((minScale + nearness + 1) / 2, minScale, 1.f)));
    }
    // Highest first, so the card in front is moved last. Cards of equal height keep their slot
    // order.
    std::ranges::stable_sort(fromTheBack, std::greater{}, [](auto& card) { return card->localPosition().y; });
    for (auto& card : fromTheBack)
        card->setIndexInParent(int(cards.size()));
}

void TurnRound::turnTo(float to) {
    angle = to;
    transTurnTable->setLocalAngles({0, 0, angle});
    placeCards();
}

// ---------------------------------------------------------------- drags

// Degrees for a way across the screen.
static float turnFor(float pixels) {
    return pixels / Screen::pixelsPerPanelUnit() / glm::pi<float>();
}

void TurnRound::beginDrag(Pointer&) {
    // A tween left from the last release would pull against the finger.
    Tweens::stop(*this);
}

void TurnRound::drag(Pointer& pointer) {
    turnTo(angle + turnFor(pointer.movement.x));
}

void TurnRound::endDrag(Pointer& pointer) {
    float step = fullTurn / float(cards.size()), turned = turnFor(pointer.position.x - pointer.pressedAt.x);
    // Counted from the last resting place over the whole drag. With 4 slots a step is 90 degrees:
    // a turn of 50 goes on to the next slot, one of 40 falls back.
    restAngle += std::nearbyint(turned / step) * step;
    constexpr float seconds = 0.2f;
    Tweens::number(*this, angle, restAngle, seconds, [this](float to) { turnTo(to); });
}
